/*
 * Binds the shared sprint panel to the treasure sprint's layout.
 */
import { bound, view } from '../../../ui/view';
import { SprintPanel } from '../SprintPanel';

@view
export class PanelSprintTreasure extends bound(SprintPanel, 'ui://petSprint/PanelSprintTreasure') {}
