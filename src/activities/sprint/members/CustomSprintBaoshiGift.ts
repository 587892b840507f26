/*
 * Ties the shared gift row to the baoshi sprint's layout.
 */
import { bound, view } from '../../../ui/view';
import { SprintGiftRow } from '../SprintGiftRow';

@view
export class CustomSprintBaoshiGift extends bound(SprintGiftRow, 'ui://petSprint/CustomSprintBaoshiGift') {}
