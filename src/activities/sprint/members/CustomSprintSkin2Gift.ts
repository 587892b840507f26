/*
 * Shows skin2 sprint gifts with the shared gift row's logic.
 */
import { bound, view } from '../../../ui/view';
import { SprintGiftRow } from '../SprintGiftRow';

@view
export class CustomSprintSkin2Gift extends bound(SprintGiftRow, 'ui://petSprint/CustomSprintSkin2Gift') {}
