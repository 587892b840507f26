/*
 * Shows the skin wheel's page: the period, the price of the next draw, the prizes with their won
 * marks and the hero wearing the big reward. State lives in mgrSkin2Wheel, and fillData redraws
 * from it on loading, on the manager's update message and after a draw. The figure and the price
 * list are built once, since draws do not change them. The cost and the red point also refresh on
 * their own, through item changes and a timer.
 */
import { spanText } from '../../../activities/schedule/activityTexts';
import { mgrActivity } from '../../../activities/schedule/mgrActivity';
import { ACTIVITY_ID } from '../../../config/Const';
import { db } from '../../../config/db';
import { range } from '../../../config/enumerations';
import { Panels } from '../../../config/Panels';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { Timer } from '../../../core/flow/Timer';
import { DAY_S } from '../../../core/helpers/calendar';
import { CustomCoinBar } from '../../../items/CustomCoinBar';
import { Figure } from '../../../looks/Figure';
import { mgrClothing } from '../../../looks/mgrClothing';
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { mgrRole } from '../../../role/mgrRole';
import { ownRole } from '../../../role/ownRole';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { bound, listOf, own, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { ViewManager } from '../../../ui/views/ViewManager';
import { RED_POINT_GAP_S } from '../DrawPageBase';
import { CustomSkin2WheelPrice } from './CustomSkin2WheelPrice';
import { mgrSkin2Wheel } from './mgrSkin2Wheel';
import { PRIZE_COUNT, priceOf, shownDrawOf } from './skin2Rules';

/** The hero in the skin that can be won, amid the ten prizes. */
@view
export class CustomPageSkin2Wheel extends bound(CustomComponentBase, 'ui://skin2/CustomPageSkin2Wheel', {
  CC_buttonDetail: [GButton, 'onClickDetail'],
  CC_buttonLottery: [GButton, 'onClickLottery'],
  CC_com1: GComponent,
  CC_com2: GComponent,
  CC_com3: GComponent,
  CC_com4: GComponent,
  CC_com5: GComponent,
  CC_com6: GComponent,
  CC_com7: GComponent,
  CC_com8: GComponent,
  CC_com9: GComponent,
  CC_com10: GComponent,
  CC_labelCost: GTextField,
  CC_labelTime: GTextField,
  CC_listPrice: listOf(() => CustomSkin2WheelPrice),
  CC_loaderIconCost: GLoader,
  CC_nodeCoinBar: own(() => CustomCoinBar),
  CC_nodeSpineRoot: GComponent,
}) {
  /**
   * Also serves as the mark that fillOnce has run.
   */
  private figure: Figure | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fillData();
    Timer.callLoop(RED_POINT_GAP_S, () => this.refreshRedPoint(), this.node);
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        // Changes to items other than the draw's currency leave the cost alone.
        if (itemId === shownDrawOf(ownRole)?.cost[0]) this.showCost();
      },
      [MESSAGE.MSG_SKIN2_WHEEL_UPDATE_UI]: () => this.fillData(),
    });
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(_hub?: unknown): void {
    const period = mgrSkin2Wheel.getActivityPeriod();
    const { beginTime, endTime } = mgrActivity.getActivityTimeByPeriod(ACTIVITY_ID.WHEEL_SKIN2, period);
    // The shown end is one day before endTime: an end at midnight on the 8th reads as the 7th.
    this.labelTime.text = spanText(beginTime, endTime - DAY_S);
    this.showCost();
    for (const prizeId of range(1, PRIZE_COUNT)) this.showPrize(prizeId);
    this.refreshRedPoint();
    // Later refreshes skip this, so the figure is not created again on the same root.
    if (!this.figure) this.fillOnce();
  }

  onClickLottery(): void {
    // No draw starts while a tip for won items is still on screen. The callback runs on failure
    // too, and skips the refresh if the page has been disposed meanwhile.
    if (!mgrTip.isShowingGotItem()) mgrSkin2Wheel.doLottery(() => this.isDisposed || this.fillData());
  }

  onClickDetail(): void {
    ViewManager.openPanel(Panels.PanelSkin2WheelDetail);
  }

  private fillOnce(): void {
    const draws = Object.values(db.get_skin2_wheel_weight_db());
    // Lists the draws of the weight table, so the player sees what each one costs.
    this.listPrice.fill(draws, (row, { id }, index) => row.fillData(id, index));
    const skinId = db.get_from_skin2_wheel_reward_db(mgrSkin2Wheel.getBigRewardId())?.itemId;
    this.figure = new Figure(this.nodeSpineRoot);
    // skinId stands after the spread so that it overrides the skin the player wears.
    this.figure.show({ ...mgrClothing.getOwnClothing(), skinId, profession: mgrRole.getProfession() });
  }

  private showCost(): void {
    const draw = shownDrawOf(ownRole);
    // Without a draw to show, the earlier cost stays as it is.
    if (!draw) return;
    const [itemId, amount] = priceOf(draw);
    this.nodeCoinBar.fillData(itemId);
    this.loaderIconCost.url = db.get_from_item_db(itemId)?.icon;
    this.labelCost.text = String(amount);
  }

  private showPrize(prizeId: number): void {
    // Prize 3 goes into com3; the cast merely lets the computed name pass the type check.
    const box = this[`com${prizeId as 1}`];
    const prize = db.get_from_skin2_wheel_reward_db(prizeId);
    // A prize without a row leaves the icon and the label empty.
    box.getChild('icon')!.icon = (prize && db.get_from_item_db(prize.itemId)?.icon) ?? '';
    box.getChild('label')!.text = String(prize?.itemCount ?? '');
    // Page 1 marks a prize already won, page 0 one still to be had.
    box.getController('ctrlBGet')!.selectedIndex = Number(mgrSkin2Wheel.isTakedReward(prizeId));
  }

  private refreshRedPoint(): void {
    mgrTip.addRedPoint(this.buttonLottery, Number(mgrSkin2Wheel.hasRedPoint()));
  }
}
