/*
 * Shows skin1 sprint gifts with the shared gift row's logic.
 */
import { bound, view } from '../../../ui/view';
import { SprintGiftRow } from '../SprintGiftRow';

@view
export class CustomSprintSkin1Gift extends bound(SprintGiftRow, 'ui://petSprint/CustomSprintSkin1Gift') {}
