/*
 * Puts the treasure sprint's layout under the shared gift row.
 */
import { bound, view } from '../../../ui/view';
import { SprintGiftRow } from '../SprintGiftRow';

@view
export class CustomSprintTreasureGift extends bound(
  SprintGiftRow,
  'ui://petSprint/CustomSprintTreasureGift',
) {}
