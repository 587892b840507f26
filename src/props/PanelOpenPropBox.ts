/*
 * Shows the cards of a draw and lets the player draw again without leaving the panel. The three
 * buttons meet in `draw`, whose answer goes to `showCards`, the same method that shows the cards
 * the panel was opened with. `showCards` also refreshes both coin bars, the buttons and the
 * guarantee text, as a draw can change them all.
 */
import { ITEM_ID } from '../config/Const';
import { CustomCoinBar } from '../items/CustomCoinBar';
import { CustomItem } from '../items/CustomItem';
import { fitItems } from '../items/fitItems';
import type { ItemStack } from '../items/itemTypes';
import { GButton } from '../platform/toolkit/GButton';
import { GTextField } from '../platform/toolkit/GTextField';
import { type DrawPlan, drawBoxes, fillDrawButton } from '../shop/boxes/boxDraws';
import { boxGuaranteesOf } from '../shop/boxes/boxRules';
import { mgrBoxLottery } from '../shop/boxes/mgrBoxLottery';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, listOf, own, view } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';

declare module '../ui/view' {
  interface Contexts {
    PanelOpenPropBox: { itemDatas: ItemStack[] };
  }
}

const CATEGORY = 'PROP';

/** The cards of a draw of prop boxes, and buttons to draw again. */
@view
export class PanelOpenPropBox extends bound(PopupBase, 'ui://mainProp/PanelOpenPropBox', {
  CC_buttonAd: [GButton, 'onClickAd'],
  CC_buttonOne: [GButton, 'onClickOne'],
  CC_buttonTen: [GButton, 'onClickTen'],
  CC_labelGuarantee: GTextField,
  CC_listItem: listOf(() => CustomItem),
  CC_nodeDiamondBar: own(() => CustomCoinBar),
  CC_nodeStarBar: own(() => CustomCoinBar),
}) {
  override PANEL_NAME = '打开箱子界面';
  private bDrawing = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.showCards(this.context.itemDatas);
  }

  onClickAd(): void {
    this.draw('ad');
  }

  onClickOne(): void {
    this.draw('one');
  }

  onClickTen(): void {
    this.draw('ten');
  }

  private draw(way: DrawPlan['way']): void {
    if (this.bDrawing) {
      mgrTip.showMsgTip('开启中，请稍后');
      return;
    }
    // Set before the call: if the answer came at once, setting it afterwards would leave the
    // buttons blocked.
    this.bDrawing = true;
    drawBoxes(this, { category: CATEGORY, way }, (itemDatas) => {
      this.bDrawing = false;
      // An empty answer keeps the earlier cards on show, but the buttons are free again.
      if (itemDatas.length) this.showCards(itemDatas);
    });
  }

  private showCards(itemDatas: readonly ItemStack[]): void {
    // Each stack is copied to add the click handler, so the drawn data stays unchanged.
    this.listItem.fill(itemDatas, (cell, item) =>
      cell.fillData({ ...item, fOnClick: () => cell.showDetail() }),
    );
    fitItems(this.listItem);
    this.nodeStarBar.fillData(ITEM_ID.STAR);
    this.nodeDiamondBar.fillData(ITEM_ID.DIAMOND);
    fillDrawButton(this.buttonAd, { category: CATEGORY, way: 'ad' });
    fillDrawButton(this.buttonOne, { category: CATEGORY, way: 'one' });
    fillDrawButton(this.buttonTen, { category: CATEGORY, way: 'ten' });

    const level = mgrBoxLottery.getConfig(CATEGORY);
    const [big] = level ? boxGuaranteesOf(level) : [];
    // The first guarantee alone is told. With 50 boxes needed and a counter at 12, 38 are left;
    // with no guarantee or none left the label is empty.
    const left = big && big.boxes - mgrBoxLottery.getData(CATEGORY)[big.counter];
    this.labelGuarantee.text = left ? `再开${left}次必得大奖` : '';
  }
}
