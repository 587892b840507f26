/*
 * Runs the dialog in which the player earns items for the pet wheel. Claims, ads and purchases go
 * to mgrPetWheel with a callback that redraws the part concerned, and a newly arrived record
 * redraws all three. The counts shown are read from the manager each time; the dialog keeps none
 * of its own.
 */
import { E_BASE_TASK_STATE } from '../../../activities/tasks/baseTaskTypes';
import { ChannelManager } from '../../../channel/ChannelManager';
import { db } from '../../../config/db';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { CustomItem } from '../../../items/CustomItem';
import { AdManager } from '../../../net/AdManager';
import { GButton } from '../../../platform/toolkit/GButton';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, listOf, own, view } from '../../../ui/view';
import { PopupBase } from '../../../ui/views/PopupBase';
import { AD_CHANNEL, adChannelPage } from '../../adChannel';
import { CustomPetWheelTask } from './CustomPetWheelTask';
import { mgrPetWheel } from './mgrPetWheel';
import { SHARE_TASK } from './petWheelRules';

/** The day's ways to draws: tasks, an ad and a purchase. */
@view
export class PanelPetWheelTask extends bound(PopupBase, 'ui://petWheel/PanelPetWheelTask', {
  CC_buttonAd: [GButton, 'onClickAd'],
  CC_buttonCost: [GButton, 'onClickCost'],
  CC_ctrlChannel: AD_CHANNEL,
  CC_labelAdCount: GTextField,
  CC_labelCostCount: GTextField,
  CC_labelCostNeed: GTextField,
  CC_list: listOf(() => CustomPetWheelTask),
  CC_loaderCost: GLoader,
  CC_nodeItemAd: own(() => CustomItem),
  CC_nodeItemCost: own(() => CustomItem),
}) {
  override PANEL_NAME = '宠物抽奖任务';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.setVirtual();
    // The order is settled once, on opening. Later redraws go through list.refresh, so a task that
    // has just been claimed keeps its place until the dialog is opened anew.
    this.list.fill(listedTaskIds(), (row, taskId) => {
      row.setCbTake((id) =>
        mgrPetWheel.doGetDailyTaskReward(
          id,
          this.thenRedraw(() => this.list.refresh()),
        ),
      );
      row.fillData(taskId);
    });
    this.ctrlChannel.selectedPage = adChannelPage();
    this.showAdOffer();
    this.showPurchase();
    MsgHandler.registerListeners(this, {
      // Progress in the tasks touches neither the ad offer nor the purchase, so the list alone is
      // redrawn.
      [MESSAGE.MSG_BASE_TASK_UPDATE]: () => this.list.refresh(),
      [MESSAGE.MSG_PET_WHEEL_UPDATE_UI]: () => {
        this.list.refresh();
        this.showAdOffer();
        this.showPurchase();
      },
    });
  }

  onClickAd(): void {
    mgrPetWheel.doAdGetDailyReward(this.thenRedraw(() => this.showAdOffer()));
  }

  onClickCost(): void {
    mgrPetWheel.doBuyDailyReward(this.thenRedraw(() => this.showPurchase()));
  }

  /**
   * Wraps a redraw for use as a callback. The answer can come after the dialog is closed, when its
   * parts must not be touched, and a refusal has changed nothing to show.
   */
  private thenRedraw(redraw: () => void): (ok: boolean) => void {
    return (ok) => ok && !this.isDisposed && redraw();
  }

  private showAdOffer(): void {
    // The order of the values in this config entry is fixed: event, daily limit, item, amount.
    const [adEventId, limit, itemId, amount] = mgrPetWheel.baseConfig.taskRewardAdAbount;
    // Shows what is left and not what is used: with a limit of 2 and one ad seen it reads 1/2.
    this.labelAdCount.text = `${limit - mgrPetWheel.getTaskInfos().adCount}/${limit}`;
    this.nodeItemAd.fillData({ itemId, amount, fOnClick: () => this.nodeItemAd.showDetail() });
    AdManager.onAdUiShow(adEventId);
  }

  private showPurchase(): void {
    // Unlike the ad's entry, this one begins with the item to pay and its price.
    const [costId, cost, limit, itemId, amount] = mgrPetWheel.baseConfig.taskRewardBuyAbount;
    this.labelCostCount.text = `${limit - mgrPetWheel.getTaskInfos().buyCount}/${limit}`;
    this.loaderCost.url = db.get_from_item_db(costId)?.icon;
    // The price is shown without its sign, whichever way the config writes it.
    this.labelCostNeed.text = String(Math.abs(cost));
    this.nodeItemCost.fillData({ itemId, amount, fOnClick: () => this.nodeItemCost.showDetail() });
  }
}

/** What can be claimed comes first, and what has been claimed last. */
function listedTaskIds(): string[] {
  // Finished gives -1, claimed 1 and the rest 0. The sort is stable, so tasks of equal rank stay
  // in the order of the table.
  const rankOf = (taskId: string) => {
    const state = mgrPetWheel.getDailyTaskState(taskId);
    return Number(state === E_BASE_TASK_STATE.GetedReward) - Number(state === E_BASE_TASK_STATE.Finished);
  };
  // Tasks of sharing are left out where the channel does not allow it, as they could not be done
  // there.
  return Object.values(db.get_pet_wheel_task_db())
    .filter(({ type }) => type !== SHARE_TASK || ChannelManager.channelInfo.isShareEnabled)
    .map(({ id }) => id)
    .sort((a, b) => rankOf(a) - rankOf(b));
}
