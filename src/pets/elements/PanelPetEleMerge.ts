/*
 * Lets the player put souls into two slots and merge them, one pair at a time or all at once. The
 * slots' contents live in `mgrPet`, not in the page: each tap asks `mgrPet` for a change, and
 * `draw` reads the result back after a success. The main button changes its role with the slots,
 * filling them while one is free and merging once both are taken.
 */
import { CustomItem } from '../../items/CustomItem';
import { mgrItems } from '../../items/mgrItems';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GEvent } from '../../ui/controls/GEvent';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, own, view } from '../../ui/view';
import { mgrPet } from '../mgrPet';
import { PetPage } from '../PetPage';

/** The station that turns souls into element bases. It has two slots. */
@view
export class PanelPetEleMerge extends bound(PetPage, 'ui://petGe/PanelPetEleMerge', {
  CC_buttonMerge: [GButton, 'onClickMerge'],
  CC_buttonOneKey: [GButton, 'onClickOneKey'],
  CC_comItem1: own(() => CustomItem),
  CC_comItem2: own(() => CustomItem),
  CC_listItems: listOf(() => CustomItem),
  CC_nodeAdd1: GComponent,
  CC_nodeAdd2: GComponent,
}) {
  override PANEL_NAME = '宠物基石合成界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listItems.on(GEvent.CLICK_ITEM, ({ cellData }: CustomItem) => {
      // A negative index means that no slot is free, and the tap on the item is then ignored.
      const idx = mgrPet.getCanUseMaterialIdx();
      if (cellData && idx >= 0) mgrPet.doPetEleMergeAdd(cellData.itemId, idx, this.redrawOnSuccess);
    });
    this.draw();
  }

  onClickMerge(): void {
    // Tests the same condition as the title set in `draw`, so the two must change together or the
    // button would do something other than it says.
    if (mgrPet.getCanUseMaterialIdx() < 0) mgrPet.doPetEleMerge(this.redrawOnSuccess);
    else mgrPet.doPetEleOneKeyAdd(this.redrawOnSuccess);
  }

  onClickOneKey(): void {
    // The count is fixed for the text when the prompt opens. With 3 merges and a `mergeNeedCount`
    // of 2, it announces 6 souls for 3 bases.
    const count = mgrPet.calcCanMergeCount();
    const text = `是否一键合成元素基石？将消耗${count * mgrPet.baseConfig.mergeNeedCount}升格之魂获得${count}个元素基石。`;
    mgrTip.alertPrompt2('', text, '确定', '取消', () => mgrPet.doPetEleOneKeyMerge(this.redrawOnSuccess));
  }

  protected draw(): void {
    ([1, 2] as const).forEach((n, idx) => {
      // Slot numbers in the view start at 1, those in the merge data at 0: `comItem1` shows entry
      // 0.
      const itemId = mgrPet.getEleMergeData()[idx];
      const cell = this[`comItem${n}`];
      // The item and the add sign stand in the same place, so exactly one of them is visible.
      cell.visible = !!itemId;
      this[`nodeAdd${n}`].visible = !itemId;
      if (itemId)
        cell.fillData({ itemId, fOnClick: () => mgrPet.doPetEleMergeRemove(idx, this.redrawOnSuccess) });
    });
    // Lists every usable soul from the config, including those the role holds none of.
    this.listItems.fill(mgrPet.baseConfig.mergeCostItems, (cell, itemId) =>
      cell.fillData({ itemId, amount: mgrItems.getItemAmount(itemId) }),
    );
    this.buttonMerge.title = mgrPet.getCanUseMaterialIdx() < 0 ? '合 成' : '一键放入';
  }
}
