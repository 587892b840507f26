/*
 * Fills the shop page for gem and rune boxes with levels, experience and prices, lights its red
 * points and passes a tapped draw on to `drawBoxes`. The flag `bInOpen` blocks a second draw
 * meanwhile: `onClickDraw` raises it, and an empty answer, the message of opened boxes or the
 * closing of the dialog lowers it. Drawn items are handed to PanelOpenBox, and the page hears of
 * the end through the message bus, which also makes it refill its numbers.
 */
import { ITEM_ID } from '../../config/Const';
import { Panels } from '../../config/Panels';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import type { ItemStack } from '../../items/itemTypes';
import { mgrGame } from '../../login/mgrGame';
import type { Skeleton } from '../../platform/engine/Skeleton';
import { GButton } from '../../platform/toolkit/GButton';
import type { GObject } from '../../platform/toolkit/GObject';
import { GTextField } from '../../platform/toolkit/GTextField';
import { ownRole } from '../../role/ownRole';
import type { GEvent } from '../../ui/controls/GEvent';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { adChannelPage } from '../adChannel';
import { BOX_DRAWS, DRAW_BUTTONS, drawBoxes, drawOfButton, fillDrawButton } from './boxDraws';
import { mgrBoxLottery } from './mgrBoxLottery';

/**
 * Pairs a category with the digit that ends the names of its nodes: ['RUNE', 2] leads to
 * `labelLevel2`, `progressLevel2` and `buttonAdOpen2`. The digits stay literal types, so the names
 * built from them are still checked.
 */
const KINDS = [
  ['GEMSTONE', 1],
  ['RUNE', 2],
] as const;
/**
 * Seconds that `playOpen` waits before it shows the prizes. It is a fixed time, not the measured
 * length of the animation.
 */
const OPENING_S = 1.2;

/** The main shop's page of gem boxes and rune boxes. */
@view
export class CustomShopPageBox extends bound(CustomComponentBase, 'ui://shop/CustomShopPageBox', {
  ...DRAW_BUTTONS,
  CC_buttonLock: GButton,
  CC_buttonQuestion1: [GButton, 'onClickGemRates'],
  CC_buttonQuestion2: [GButton, 'onClickRuneRates'],
  CC_ctrlRuneLock: pages('locked', 'open'),
  CC_labelLevel1: GTextField,
  CC_labelLevel1Progress: GTextField,
  CC_labelLevel2: GTextField,
  CC_labelLevel2Progress: GTextField,
  CC_nodeCoinBar: own(() => CustomCoinBar),
  CC_progressLevel1: GProgressBar,
  CC_progressLevel2: GProgressBar,
}) {
  /** From the tap until the draw has failed or its boxes are open. */
  bInOpen = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const endOpening = (): void => {
      this.bInOpen = false;
      this.fillData();
    };
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_OPEN_SHOP_BOX_SUC]: endOpening,
      // The ads of a new day come by themselves.
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        // The counter ids are looked up anew for each message, because they come from the config
        // row of the kind's current level. Changes of other items do not refill the page.
        if (KINDS.some(([category]) => itemId === mgrBoxLottery.getAdCountItemId(category))) this.fillData();
      },
      // PanelGetItemDialog only causes a refill. Its closing says nothing about a draw that is
      // still running, so `bInOpen` stays as it is.
      [BaseMsg.VIEW_MANAGER_VIEW_CLOSE]: ({ viewName }) => {
        // The dialog can be closed before its opening has ended, and even before its draw is answered.
        if (viewName === Panels.PanelOpenBox) endOpening();
        else if (viewName === Panels.PanelGetItemDialog) this.fillData();
      },
    });
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(): void {
    this.ctrlRuneLock.selectedPage = ownRole.holds(mgrGame.baseConfig.runeUnlockCondition)
      ? 'open'
      : 'locked';
    this.nodeCoinBar.fillData(ITEM_ID.DIAMOND);
    for (const [category, column] of KINDS) {
      const { level, exp } = mgrBoxLottery.getData(category);
      // Without a config row the need falls back to 0, so the label and the bar can still be
      // filled.
      const needExp = mgrBoxLottery.getConfig(category)?.needExp ?? 0;
      this[`labelLevel${column}`].text = `${level}级`;
      // With 40 of 100 points and a further level in the table the label reads "40/100". On the
      // last level it reads 'max', while the bar below still gets the plain numbers.
      this[`labelLevel${column}Progress`].text = mgrBoxLottery.hasNextLevel(category, level)
        ? `${exp}/${needExp}`
        : 'max';
      this[`progressLevel${column}`].max = needExp;
      this[`progressLevel${column}`].value = exp;
      this[`buttonAdOpen${column}`].getController('ctrlChannel')!.selectedPage = adChannelPage();
    }
    for (const draw of BOX_DRAWS) fillDrawButton(this[draw.button], draw);
  }

  override update(): void {
    // The red point takes a number, so true is passed as 1 and false as 0. As this runs in
    // `update`, the points follow the held keys without a message of their own.
    const mark = (button: GButton, bLit: boolean) => mgrTip.addRedPoint(button, Number(bLit), -15, 10, 0.9);
    for (const [category, column] of KINDS) {
      mark(this[`buttonOneOpen${column}`], mgrBoxLottery.hasSingleRedPoint(category));
      mark(this[`buttonTenOpen${column}`], mgrBoxLottery.hasTenRedPoint(category));
    }
  }

  /** Opens a box on the page itself, without the dialog. */
  playOpen(box: Skeleton, shownAfter: GObject, itemDatas: readonly ItemStack[]): void {
    box.setAnimation(0, 'open', false);
    const end = (): void => {
      // This way of opening neither sends MSG_OPEN_SHOP_BOX_SUC nor shows PanelOpenBox, so the
      // listeners above would not lower the flag for it.
      this.bInOpen = false;
      shownAfter.visible = true;
      mgrTip.addGotItemTips(itemDatas);
    };
    Timer.callLater(OPENING_S, end, this.node);
  }

  onClickDraw({ currentNode }: GEvent): void {
    if (this.bInOpen) {
      mgrTip.showMsgTip('开启中');
      return;
    }
    const draw = drawOfButton(this, currentNode);
    // It has to be raised before `drawBoxes`, which can call back before it returns, for example
    // when the cost cannot be paid. Raised afterwards, it would overwrite the false from the
    // callback and the page would go on refusing taps.
    this.bInOpen = true;
    drawBoxes(this, draw, (itemDatas) => {
      // An empty list frees the page at once. Otherwise the flag stays up until the dialog reports
      // the end or is closed. The type sent along lets the dialog find the same entry of BOX_DRAWS
      // again.
      this.bInOpen = itemDatas.length > 0;
      if (this.bInOpen) ViewManager.openPanel(Panels.PanelOpenBox, { boxPanelType: draw.type, itemDatas });
    });
  }

  onClickGemRates(): void {
    ViewManager.openPanel(Panels.PanelBoxDropInfo, { category: 'GEMSTONE' });
  }

  onClickRuneRates(): void {
    ViewManager.openPanel(Panels.PanelBoxDropInfo, { category: 'RUNE' });
  }
}
