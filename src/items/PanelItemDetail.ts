/*
 * Shows one item with its description, held amount and sources, and offers to merge it when the
 * context asks for that and a recipe exists. `fillData` draws it all from the context's item id,
 * on loading and again after a merge that leaves material over. The amount to make is kept in
 * `mergeAmount`: the buttons change it through `setMergeAmount`, which also moves the slider,
 * while a drag goes through `showMerge` alone. A merge passes the cost check first, then goes to
 * the server, and its outcome is shown from `onOk`.
 */
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { formatSigal2Chinese } from '../core/helpers/numbers';
import { clamp } from '../core/helpers/values';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { GButton } from '../platform/toolkit/GButton';
import { GSlider } from '../platform/toolkit/GSlider';
import { GTextField } from '../platform/toolkit/GTextField';
import { UI_EVENT } from '../platform/toolkit/uiEvents';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { shrinkToList } from '../ui/dialogs/shrinkToList';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, FLAG, listOf, own, pages, view } from '../ui/view';
import { FguiViewLayer } from '../ui/views/FguiViewLayer';
import { PopupBase } from '../ui/views/PopupBase';
import { CustomItem } from './CustomItem';
import { heldAmountOf } from './heldAmount';
import { mgrItems } from './mgrItems';
import { showQualityName } from './qualityLook';
import { CustomAccessItem } from './sources/CustomAccessItem';
import { isSourceOpen } from './sources/itemSources';

declare module '../ui/view' {
  interface Contexts {
    PanelItemDetail: {
      /**
       * Also the key of the recipe, so for a merge this is the material and not the result.
       */
      itemId: string;
      /** The sources have no buttons. */
      bNotShowGo?: boolean;
      /** Called when the player follows a source, before the panel closes. */
      fOnJump?: (() => void) | null;
      /**
       * Asks for the merge page, which still appears only if the item has a recipe.
       */
      bShowMerge?: boolean;
      /** No item can be used from here, so it shows the plain page. */
      bShowUse?: boolean;
    };
  }
}
declare module '../net/Protocol' {
  interface Protocol {
    /** `amount` counts the items to be made. */
    item_merge(param: { itemId: string; amount: number }): void;
  }
}

/** What an item is and where it comes from; a material can be merged here. Several may lie upon each other. */
@view
export class PanelItemDetail extends bound(PopupBase, 'ui://panelItemDetail/PanelItemDetail', {
  CC_buttonAdd: [GButton, 'onClickAdd'],
  CC_buttonMerge: [GButton, 'onClickMerge'],
  CC_buttonMinus: [GButton, 'onClickMinus'],
  CC_ctrlHaveSource: FLAG,
  CC_ctrlType: pages('plain', 'merge'),
  CC_labelDesc: GRichTextField,
  CC_labelHave: GTextField,
  CC_labelMaterialCount: GTextField,
  CC_labelMergeCount: GTextField,
  CC_labelMergedName: GTextField,
  CC_labelName: GTextField,
  CC_listAccess: listOf(() => CustomAccessItem),
  CC_nodeItem: own(() => CustomItem),
  CC_sliderMerge: GSlider,
}) {
  override PANEL_NAME = '物品详情弹窗';
  /** How many items are to be made. */
  mergeAmount = 1;

  override getFguiViewLayer(): FguiViewLayer {
    return FguiViewLayer.tip;
  }
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listAccess.setVirtual();
    this.sliderMerge.on(UI_EVENT.STATUS_CHANGED, () => {
      // A knob at 2.6 counts as 3 in the labels and stays at 2.6 itself. NaN is skipped, because
      // rounding would pass it on to `showMerge`.
      const { value } = this.sliderMerge;
      if (!Number.isNaN(value)) this.showMerge(Math.round(value));
    });
    // When the finger lifts, the knob moves to the whole number that the labels already show.
    this.sliderMerge.on(UI_EVENT.TOUCH_END, () => this.setMergeAmount(this.mergeAmount));
    this.fillData();
    // This needs the page and the list that `fillData` has just set. The merge page and an item
    // without sources are not shrunk.
    if (this.ctrlType.selectedPage === 'plain' && this.listAccess.numItems)
      shrinkToList(this, this.listAccess);
  }

  fillData(): void {
    const { itemId } = this.context;
    const item = db.get_from_item_db(itemId);
    showItemName(this.labelName, itemId);
    this.labelDesc.text = item?.desc ?? '';
    this.labelHave.text = `拥有:${formatSigal2Chinese(heldAmountOf(itemId))}`;
    this.nodeItem.fillData({ itemId });

    const ways = item?.access ?? [];
    // Open sources come first and closed ones after them, both in the table's order: of A, B and C
    // with B closed, the list is A, C, B. `includes` can compare by identity because `filter`
    // keeps the same tuples.
    const open = ways.filter((way) => isSourceOpen(...way));
    const sorted = [...open, ...ways.filter((way) => !open.includes(way))];
    this.listAccess.fill(sorted, (cell, [kind, param]) => cell.fillData(kind, param, this));
    this.ctrlHaveSource.selectedPage = `${ways.length > 0}`;

    this.ctrlType.selectedPage = this.context.bShowMerge && this.recipe ? 'merge' : 'plain';
    // A merge may have used up material since the amount was chosen, so it is clamped again: 5
    // wanted with enough for 3 becomes 3.
    this.setMergeAmount(this.mergeAmount);
  }

  /**
   * The two buttons check no bounds, since `showMerge` clamps what they ask for.
   */
  onClickAdd(): void {
    this.setMergeAmount(this.mergeAmount + 1);
  }
  onClickMinus(): void {
    this.setMergeAmount(this.mergeAmount - 1);
  }

  onClickMerge(): void {
    const { recipe, mergeAmount: amount } = this;
    if (!recipe) {
      this.close();
      return;
    }
    const { itemId, needAmount, mergedItemId } = recipe;
    // The check covers the whole batch: 3 items at 4 material each ask for 12. If it fails,
    // nothing is sent.
    if (!mgrTip.checkCostEnough([[itemId, amount * needAmount]], () => this.close())) return;
    // `amount` was read before the request, so the tip names what was sent even if the slider has
    // moved since.
    const onOk = (): void => {
      mgrTip.addGotItemTip(mergedItemId, amount);
      // The panel may be gone by the time the answer comes. The tip is still due then, but there
      // is nothing left to redraw.
      if (this.isDisposed) return;
      if (mgrItems.getItemAmount(itemId) > 0) this.fillData();
      else this.close();
    };
    request(
      CLIENT_2_SERVER_CMD.ITEM_MERGE,
      { itemId, amount },
      { exclusive: true, failTip: '合成失败', onOk },
    );
  }

  /**
   * Null when the item cannot be merged, so each user of the recipe has to handle that.
   */
  private get recipe(): Row<'item_merge_db'> | null {
    return db.get_from_item_merge_db(this.context.itemId, true);
  }

  /**
   * How many items the held material is enough for: 7 held at 3 each give 2.
   */
  private get mergeableAmount(): number {
    const { recipe } = this;
    return recipe ? Math.floor(mgrItems.getItemAmount(recipe.itemId) / recipe.needAmount) : 0;
  }

  /**
   * `showMerge` runs first so that the slider receives the clamped amount, and the new maximum is
   * set before the value that must fit it.
   */
  private setMergeAmount(wanted: number): void {
    this.showMerge(wanted);
    this.sliderMerge.max = this.mergeableAmount;
    this.sliderMerge.value = this.mergeAmount;
  }

  /** Leaves the slider's knob under the finger. */
  private showMerge(wanted: number): void {
    const { recipe } = this;
    if (!recipe) return;
    // With 9 wanted, enough material for 4 and 3 needed for each, the amount becomes 4 and the
    // material label reads 12.
    this.mergeAmount = clamp(wanted, 1, this.mergeableAmount);
    this.labelMaterialCount.text = String(this.mergeAmount * recipe.needAmount);
    this.labelMergeCount.text = `x${this.mergeAmount}`;
    showItemName(this.labelMergedName, recipe.mergedItemId);
  }
}

/**
 * An unknown id empties the label and leaves its quality look as it was.
 */
function showItemName(label: GTextField, itemId: string): void {
  const item = db.get_from_item_db(itemId);
  label.text = item?.name ?? '';
  if (item) showQualityName(label, item.quality);
}
