/*
 * Fills the two month cards and the three ticket packs, and turns the page according to whether
 * the player holds a privilege card. Everything goes through one fill, which runs at loading,
 * after either of two messages and at the change of day. The parts keep their own click handling,
 * so this page does no buying itself.
 */
import { GOD_CARD_LEVEL, PAY_CATEGORY } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { GTransition } from '../../platform/toolkit/GTransition';
import { bound, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomPayCard } from './CustomPayCard';
import { CustomPayLvl } from './CustomPayLvl';
import { mgrGodCard } from './mgrGodCard';

/** The month cards, and the packs of ad-free tickets for those who have no privilege card. */
@view
export class CustomPayPage1 extends bound(CustomComponentBase, 'ui://pay/CustomPayPage1', {
  CC_nodeMonthCardPlus: own(() => CustomPayCard),
  CC_nodeMonthCard: own(() => CustomPayCard),
  CC_nodePayLvl1: own(() => CustomPayLvl),
  CC_nodePayLvl2: own(() => CustomPayLvl),
  CC_nodePayLvl3: own(() => CustomPayLvl),
  CC_ctrlGodCard: pages(2),
  CC_transIn1: GTransition,
  CC_transIn2: GTransition,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fill();
    MsgHandler.registerListeners(this, {
      [MESSAGE.ON_PAY_CARD_REFRESH]: this.fill,
      [MESSAGE.MSG_GOD_CARD_UPDATE_UI]: this.fill,
    });
    // What a card lets the player claim depends on the day, so an open page must be filled again
    // when the next one begins.
    mgrGameTimer.onEachNextDay(() => this.fill(), this.node);
  }

  private fill(): void {
    this.nodeMonthCardPlus.fillData(PAY_CATEGORY.MONTH_CARD_PLUS);
    this.nodeMonthCard.fillData(PAY_CATEGORY.MONTH_CARD);
    // The const assertion keeps the numbers literal, so that the built names are checked as
    // nodePayLvl1 to nodePayLvl3.
    for (const n of [1, 2, 3] as const) this[`nodePayLvl${n}`].fillData(PAY_CATEGORY.BUY, n);
    const bPrivileged = mgrGodCard.getGodCardLevel() !== GOD_CARD_LEVEL.none;
    this.ctrlGodCard.selectedIndex = Number(bPrivileged);
    // Each fill plays the transition again, including those that a message or a new day causes.
    (bPrivileged ? this.transIn2 : this.transIn1).play();
  }
}
