/*
 * The rune sprint's gift row; SPRINTS overrides giftRow with this spelling.
 */
import { bound, view } from '../../../ui/view';
import { SprintGiftRow } from '../SprintGiftRow';

@view
export class CustomSprintRueGift extends bound(SprintGiftRow, 'ui://petSprint/CustomSprintRueGift') {}
