import type { GList } from '../../platform/toolkit/GList';
import type { PanelBase } from '../views/PanelBase';

/** Gives up the room that a list doesn't need. The panel is drawn for a full list, which takes what its height leaves. */
export function shrinkToList(panel: PanelBase, { height, scrollPane }: GList): void {
  panel.height -= Math.max(0, height - (scrollPane?.contentHeight ?? height));
  panel.adapterResolution();
}
