/*
 * Binds the shared sprint panel to the skin1 sprint's layout.
 */
import { bound, view } from '../../../ui/view';
import { SprintPanel } from '../SprintPanel';

@view
export class PanelSprintSkin1 extends bound(SprintPanel, 'ui://petSprint/PanelSprintSkin1') {}
