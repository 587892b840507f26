/*
 * Binds the shared sprint panel to the baoshi sprint's layout.
 */
import { bound, view } from '../../../ui/view';
import { SprintPanel } from '../SprintPanel';

@view
export class PanelSprintBaoshi extends bound(SprintPanel, 'ui://petSprint/PanelSprintBaoshi') {}
