/*
 * Shows the item stacks handed in through the context as a list, with a separate node for a run
 * that has gathered nothing yet.
 */
import { ITEM_ID } from '../../config/Const';
import { CustomItem } from '../../items/CustomItem';
import type { ItemStack } from '../../items/itemTypes';
import { GComponent } from '../../platform/toolkit/GComponent';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { showRewards } from './rewards';

declare module '../../ui/view' {
  interface Contexts {
    PanelGameBag: { accumulateDropItems: readonly ItemStack[] };
  }
}

/** What the run has gathered so far. The battle stands still until it closes. */
@view
export class PanelGameBag extends bound(PopupBase, 'ui://gameBag/PanelGameBag', {
  CC_listItems: listOf(() => CustomItem),
  CC_nodeNoneReward: GComponent,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { accumulateDropItems } = this.context;
    this.nodeNoneReward.visible = accumulateDropItems.length === 0;
    // Experience is left out of the list. The filter builds a new array, so the list that the
    // caller passed in keeps its experience entry.
    const shown = accumulateDropItems.filter(({ itemId }) => itemId !== ITEM_ID.EXP);
    showRewards(this.listItems, shown, { bOhter: true });
  }
}
