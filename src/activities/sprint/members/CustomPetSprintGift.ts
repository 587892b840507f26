/*
 * Gives the shared gift row its pet sprint layout.
 */
import { bound, view } from '../../../ui/view';
import { SprintGiftRow } from '../SprintGiftRow';

@view
export class CustomPetSprintGift extends bound(SprintGiftRow, 'ui://petSprint/CustomPetSprintGift') {}
