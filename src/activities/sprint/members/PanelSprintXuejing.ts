/*
 * Binds the shared sprint panel to the xuejing sprint's layout.
 */
import { bound, view } from '../../../ui/view';
import { SprintPanel } from '../SprintPanel';

@view
export class PanelSprintXuejing extends bound(SprintPanel, 'ui://petSprint/PanelSprintXuejing') {}
