/*
 * Drives what both wheel pages share: draw buttons, prices, free-draw count, reward cells and the
 * progress bar. `fillData` must run first, since it sets the round and config that the rest reads.
 * A draw goes through the manager, and `onDrawn` keeps its results and refreshes the page; the
 * subclass supplies the animation and its own widgets. Item and currency messages renew only the
 * parts that they affect.
 */
import { range } from '../../../config/enumerations';
import type { Row } from '../../../config/tables';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { CustomCoinBar } from '../../../items/CustomCoinBar';
import type { ItemStack } from '../../../items/itemTypes';
import { mgrItemRecover } from '../../../items/mgrItemRecover';
import { AdManager } from '../../../net/AdManager';
import type { GButton } from '../../../platform/toolkit/GButton';
import { GImage } from '../../../platform/toolkit/GImage';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { own, pages, withChildren } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { AD_CHANNEL, adChannelPage } from '../../adChannel';
import { DrawPageBase } from '../DrawPageBase';
import { showDrawPrice } from '../drawCosts';
import type { AddRewardCellBase } from './AddRewardCellBase';
import type { TwinManagerBase } from './TwinManagerBase';
import { addRewardOf, baseConfigOf, freeDrawItemOf, type TwinResult } from './twinWheels';

/**
 * Serves as the number of reward cells and as the id of the reward that marks a full progress bar.
 */
const LAST_REWARD = 5;
const POINT_SCALE = 0.9;

/** What the pages of the miracle wheel and the martial-soul wheel have in common. */
export abstract class TwinPageBase extends withChildren(DrawPageBase<TwinResult>, {
  CC_ctrlBLastDay: pages(2),
  CC_ctrlChannel: AD_CHANNEL,
  CC_labelMaxAdCount: GTextField,
  CC_labelRestAdCount: GTextField,
  CC_nodeCoinBar: own(() => CustomCoinBar),
  CC_spriteProgress: GImage,
}) {
  protected abstract override get manager(): typeof TwinManagerBase;
  protected abstract get drawButtons(): [single: GButton, multiple: GButton];

  baseConfig: Row<'wheel_base_config_db'> | null = null;
  lotteryResults: readonly TwinResult[] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The cell is passed whole, so `claim` reads the `rewardId` it has at the click, not the one
    // at loading.
    for (const cell of this.rewardCells) cell.onClick(() => this.claim(cell));
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        // Two separate checks, as one item could be both the price and the free-draw item. Before
        // a config is set, the first matches nothing.
        if (itemId === this.baseConfig?.consumeOneTimes[0]) this.refreshCosts();
        if (itemId === freeDrawItemOf(this.manager.wheel)) this.refreshAdCount();
      },
      [MESSAGE.MSG_PAY_CURRENCY_UPDATE_UI]: () => this.refreshCosts(),
    });
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(hub: { onClickClose(): void }): void {
    this.round = this.manager.getCurTimeRound();
    this.baseConfig = baseConfigOf(this.manager.wheel, this.round);
    // Without a config nothing below can be filled, so the player gets a prompt whose button
    // closes the hub.
    if (!this.baseConfig) {
      mgrTip.alertPrompt('提示', '当前活动尚未开启', '确定', () => hub.onClickClose());
      return;
    }
    this.ctrlBLastDay.selectedIndex = 0;
    this.nodeCoinBar.fillData(this.baseConfig.consumeOneTimesSecondary[0], true);
    this.fillOwn();
    // Reward ids start at 1, so the first cell gets id 1. This comes before `refresh`, which asks
    // for claim states and red points by the stored id.
    for (const [i, cell] of this.rewardCells.entries()) cell.fillId(this.round, i + 1);
    this.refresh();
    this.ctrlChannel.selectedPage = adChannelPage();
  }

  onClickOnce(): void {
    this.draw((callback) => this.manager.doLottery(this.round, false, callback));
  }

  onClickMultiple(): void {
    this.draw((callback) => this.manager.doLottery(this.round, true, callback));
  }

  onClickAd(): void {
    this.draw((callback) => {
      this.manager.doLotteryAd(callback);
      // Paid draws need not wait for a slow host.
      this.bLottery = false;
    });
  }

  /** Fills what only this page has, when it is selected. */
  protected abstract fillOwn(): void;

  protected refresh(): void {
    this.refreshRewards();
    this.refreshCosts();
    this.refreshAdCount();
    this.refreshSkip();
    // Updates the red points at once with the rest.
    this.onTick();
  }

  protected rewardsOf({ rewards }: TwinResult): ItemStack[] {
    return rewards;
  }

  protected override onDrawn(results: readonly TwinResult[]): void {
    // Kept before the refresh, so the results are in place for the animation and the reward
    // display.
    this.lotteryResults = results;
    this.refresh();
  }

  protected override onRefused(): void {
    this.refreshAdCount();
  }

  protected onTick(): void {
    const { manager, round } = this;
    this.ctrlBLastDay.selectedIndex = 0;
    // Relies on the order of `drawButtons`: index 0 is the single draw, index 1 the multiple one.
    for (const [i, button] of this.drawButtons.entries())
      this.markButton(button, manager.hasRedPoint(i > 0, round));
    for (const cell of this.rewardCells)
      mgrTip.addRedPoint(cell, Number(manager.canTakeAddReward(round, cell.rewardId)), -10, 10, POINT_SCALE);
  }

  protected markButton(button: GButton, bRed: boolean): void {
    mgrTip.addRedPoint(button, Number(bRed), -15, 10, POINT_SCALE);
  }

  protected refreshCosts(): void {
    // Messages can call this before `fillData` has found a config.
    if (!this.baseConfig) return;
    for (const [i, button] of this.drawButtons.entries()) showDrawPrice(button, this.baseConfig, i > 0);
  }

  protected refreshAdCount(): void {
    const { wheel } = this.manager;
    this.labelRestAdCount.text = String(AdManager.getRemainCount(wheel.adEventId));
    this.labelMaxAdCount.text = `/${mgrItemRecover.getRecoverMaxAmount(freeDrawItemOf(wheel) ?? '')}`;
  }

  /** Each page binds its own kind of cells. */
  private get rewardCells(): AddRewardCellBase[] {
    // The fields are bound in the subclasses, so this class can reach them only by name. A
    // subclass has to bind `buttonReward1` to `buttonReward5`.
    return range(1, LAST_REWARD).map((n) => Reflect.get(this, `buttonReward${n}`) as AddRewardCellBase);
  }

  private claim({ rewardId }: AddRewardCellBase): void {
    // A refused or failed claim leaves the cells as they are.
    this.manager.doTakeAddReward(this.round, rewardId, (ok) => ok && this.refreshRewards());
  }

  private refreshRewards(): void {
    // A claim's reply may arrive after the page is gone.
    if (this.isDisposed) return;
    const { manager, round } = this;
    for (const cell of this.rewardCells) cell.refreshTaked(round);
    const full = addRewardOf(manager.wheel, round, LAST_REWARD)?.needCount;
    // With 50 draws for the last reward, 20 draws fill 0.4 of the bar and 60 are capped at 1. A
    // missing or zero `needCount` gives 0 and avoids the division.
    this.spriteProgress.fillAmount = full
      ? Math.min(1, Math.max(0, manager.getRestLotteryCount(round) / full))
      : 0;
  }
}
