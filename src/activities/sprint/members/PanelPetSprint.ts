/*
 * Binds the shared sprint panel to the pet layout, whose extra wheel button calls onClickClose.
 */
import { GButton } from '../../../platform/toolkit/GButton';
import { bound, view } from '../../../ui/view';
import { SprintPanel } from '../SprintPanel';

@view
export class PanelPetSprint extends bound(SprintPanel, 'ui://petSprint/PanelPetSprint', {
  CC_buttonWheel: [GButton, 'onClickClose'],
}) {}
