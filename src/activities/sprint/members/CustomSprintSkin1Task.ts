/*
 * Shows skin1 sprint tasks with the shared task row's logic.
 */
import { bound, view } from '../../../ui/view';
import { SprintTaskRow } from '../SprintTaskRow';

@view
export class CustomSprintSkin1Task extends bound(SprintTaskRow, 'ui://petSprint/CustomSprintSkin1Task') {}
