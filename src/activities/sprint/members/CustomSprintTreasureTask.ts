/*
 * Puts the treasure sprint's layout under the shared task row.
 */
import { bound, view } from '../../../ui/view';
import { SprintTaskRow } from '../SprintTaskRow';

@view
export class CustomSprintTreasureTask extends bound(
  SprintTaskRow,
  'ui://petSprint/CustomSprintTreasureTask',
) {}
