/*
 * Puts the wuhun sprint's layout under the shared gift row.
 */
import { bound, view } from '../../../ui/view';
import { SprintGiftRow } from '../SprintGiftRow';

@view
export class CustomSprintWuhunGift extends bound(SprintGiftRow, 'ui://petSprint/CustomSprintWuhunGift') {}
