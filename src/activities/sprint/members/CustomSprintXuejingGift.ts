/*
 * The xuejing sprint's gift row, whose behaviour is all inherited.
 */
import { bound, view } from '../../../ui/view';
import { SprintGiftRow } from '../SprintGiftRow';

@view
export class CustomSprintXuejingGift extends bound(SprintGiftRow, 'ui://petSprint/CustomSprintXuejingGift') {}
