/*
 * Binds the shared sprint panel to the rune sprint's layout.
 */
import { bound, view } from '../../../ui/view';
import { SprintPanel } from '../SprintPanel';

@view
export class PanelSprintRune extends bound(SprintPanel, 'ui://petSprint/PanelSprintRune') {}
