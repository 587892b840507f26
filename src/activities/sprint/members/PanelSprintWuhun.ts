/*
 * Binds the shared sprint panel to the wuhun sprint's layout.
 */
import { bound, view } from '../../../ui/view';
import { SprintPanel } from '../SprintPanel';

@view
export class PanelSprintWuhun extends bound(SprintPanel, 'ui://petSprint/PanelSprintWuhun') {}
