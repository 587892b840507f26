import { ITEM_ID } from '../../config/Const';
import type { ItemStack } from '../../items/itemTypes';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GList } from '../../platform/toolkit/GList';
import { view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import { showRewards } from './rewards';

/** What the run has gathered so far. The battle stands still until it closes. */
@view('ui://gameBag/PanelGameBag', { CC_listItems: GList, CC_nodeNoneReward: GComponent })
export class PanelGameBag extends PanelBase {
  declare context: { accumulateDropItems: readonly ItemStack[] };
  declare listItems: GList;
  declare nodeNoneReward: GComponent;

  override useOpenTween(): boolean {
    return true;
  }
  override isClickShadowClose(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { accumulateDropItems } = this.context;
    this.nodeNoneReward.visible = accumulateDropItems.length === 0;
    const shown = accumulateDropItems.filter(({ itemId }) => itemId !== ITEM_ID.EXP);
    showRewards(this.listItems, shown, { bOhter: true });
  }
}
