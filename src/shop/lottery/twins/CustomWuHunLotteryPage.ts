/*
 * The page plays a draw as a charge effect followed by a burst, then shows the rewards. When the
 * reward dialog closes and the last draw shown held the featured soul, a further transition plays
 * with a shake. `showResult` keeps the items for that check, since the close message brings only a
 * view name. The page also opens a tip for either of the soul's two skills.
 */
import { ITEM_ID } from '../../../config/Const';
import { db } from '../../../config/db';
import { Panels } from '../../../config/Panels';
import { BaseMsg } from '../../../core/bus/BaseMsg';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import type { ItemStack } from '../../../items/itemTypes';
import { mgrItems } from '../../../items/mgrItems';
import { AdManager } from '../../../net/AdManager';
import { tween } from '../../../platform/engine/Tween';
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GTransition } from '../../../platform/toolkit/GTransition';
import { GRichTextField } from '../../../ui/controls/GRichTextField';
import { shake } from '../../../ui/shake';
import { bound, own, pages, view } from '../../../ui/view';
import { ViewManager } from '../../../ui/views/ViewManager';
import { CustomWuHunLuckItem } from './CustomWuHunLuckItem';
import { mgrWuHunLottery } from './mgrWuHunLottery';
import { TwinPageBase } from './TwinPageBase';
import { SOUL_WHEEL } from './twinWheels';

const CHARGE = '2d/animNode/prefab/517_huli_xuli';
const BURST = '2d/animNode/prefab/517_huli_baokai';
const CHARGE_S = 0.8;
/**
 * Counted from the burst, not from the start of the draw: the rewards appear after 0.8 + 0.5 = 1.3
 * s.
 */
const RESULT_AFTER_S = 0.5;
const BURST_S = 2;
const SKILL_TIP_TYPE = 3;
const REWARD = own(() => CustomWuHunLuckItem);

/** The martial-soul wheel: the soul that it features gathers power, and bursts. */
@view
export class CustomWuHunLotteryPage extends bound(TwinPageBase, 'ui://wuHunLottery/CustomWuHunLotteryPage', {
  CC_buffDesc: GComponent,
  CC_buttonLotteryAd: [GButton, 'onClickAd'],
  CC_buttonLotteryFive: [GButton, 'onClickMultiple'],
  CC_buttonLotteryOnce: [GButton, 'onClickOnce'],
  CC_buttonRate: [GButton, 'onClickRate'],
  CC_buttonReward1: REWARD,
  CC_buttonReward2: REWARD,
  CC_buttonReward3: REWARD,
  CC_buttonReward4: REWARD,
  CC_buttonReward5: REWARD,
  CC_buttonSkip: [GButton, 'onClickSkip'],
  CC_buttonWuHunSkill1: [GButton, 'onClickSkill1'],
  CC_buttonWuHunSkill2: [GButton, 'onClickSkill2'],
  clock: GTransition,
  CC_ctrlGet: pages(2),
  CC_ctrlSkip: pages(2),
  CC_ctrlTipType: pages(4),
  CC_effNode: GComponent,
  CC_labelCurDesc: GRichTextField,
  CC_labelLotteryCount: GTextField,
  CC_labelLuckValue: GTextField,
  showBig: GTransition,
}) {
  /** The items of the last draw that was shown. */
  lotteryResult: readonly ItemStack[] = [];
  /**
   * 0 means that no skill tip is open.
   */
  curSkillIdx: 0 | 1 | 2 = 0;

  protected get manager(): typeof mgrWuHunLottery {
    return mgrWuHunLottery;
  }

  protected get drawButtons(): [GButton, GButton] {
    return [this.buttonLotteryOnce, this.buttonLotteryFive];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [BaseMsg.VIEW_MANAGER_VIEW_CLOSE]: ({ viewName }) => this.onViewClosed(viewName),
    });
  }

  onClickRate(): void {
    ViewManager.openPanel(Panels.PanelWuHunLotteryRateDetail, { round: this.round });
  }

  onClickSkill1(): void {
    this.toggleSkill(1);
  }

  onClickSkill2(): void {
    this.toggleSkill(2);
  }

  protected fillOwn(): void {
    // The ad entry is reported as shown only if a free draw can be made at the time the page is
    // filled.
    if (mgrWuHunLottery.isCanAdLottery()) AdManager.onAdUiShow(SOUL_WHEEL.adEventId);
  }

  protected override refresh(): void {
    super.refresh();
    this.labelLuckValue.text = `幸运值：${mgrWuHunLottery.getBaodiCount()}/${this.baseConfig?.baodiCount}`;
    this.labelLotteryCount.text = String(mgrWuHunLottery.getLotteryCount());
  }

  /**
   * The pages run the other way round from the miracle wheel's: 0 while the animation is skipped,
   * 1 while it plays.
   */
  protected refreshSkip(): void {
    this.ctrlSkip.selectedIndex = Number(!mgrWuHunLottery.isJumpEff());
  }

  protected override onTick(): void {
    super.onTick();
    this.markButton(this.buttonLotteryAd, mgrWuHunLottery.isCanAdLottery());
    // Page 1 while the player owns none of the featured soul, page 0 from the first one on.
    this.ctrlGet.selectedIndex = Number(mgrItems.getItemAmount(ITEM_ID.WU_HUN_2) <= 0);
  }

  protected playDraw(): void {
    this.showEffect(CHARGE, this.effNode, CHARGE_S);
    tween(this.effNode)
      .delay(CHARGE_S)
      .call(() => {
        this.showEffect(BURST, this.effNode, BURST_S);
        // The end of this transition clears `bEffIng`, while the tween shows the rewards on its
        // own timing; neither waits for the other.
        this.clock.play(() => {
          this.bEffIng = false;
        });
      })
      .delay(RESULT_AFTER_S)
      .call(() => this.showResult())
      .start();
  }

  protected showResult(): void {
    this.refresh();
    this.showRewards();
    // Flattens the draws into one list: two draws with 1 and 2 item stacks give 3 entries.
    // `onViewClosed` searches it for the soul.
    this.lotteryResult = this.lotteryResults.flatMap(({ rewards }) => rewards);
  }

  /** Hears also of the page's own children, which close one by one when the hub does. */
  private onViewClosed(viewName: string): void {
    // The message comes for views anywhere in the game, so it is ignored while the page has no
    // config or its node is not active.
    if (!this.baseConfig || !this.node?.activeInHierarchy) return;
    // Prices and the free-draw count are renewed after any view closes, not just the reward
    // dialog.
    this.refreshCosts();
    this.refreshAdCount();
    if (
      viewName === Panels.PanelGetItemDialog &&
      this.lotteryResult.some(({ itemId }) => itemId === ITEM_ID.WU_HUN_2)
    )
      this.showBig.play(() => shake(this, 15, 0.5));
  }

  private toggleSkill(skill: 1 | 2): void {
    // A second click on the same skill closes the tip, and a click on the other one switches it:
    // from 1, skill 1 gives 0 and skill 2 gives 2.
    this.curSkillIdx = this.curSkillIdx === skill ? 0 : skill;
    this.buffDesc.visible = !!this.curSkillIdx;
    // The closed tip keeps its old text and position, which are set again before it is next of
    // use.
    if (!this.curSkillIdx) return;
    const { x, y, height } = this[`buttonWuHunSkill${skill}`];
    this.ctrlTipType.selectedIndex = SKILL_TIP_TYPE;
    this.labelCurDesc.text = db.get_from_wuhun_db(ITEM_ID.WU_HUN_2)?.[`skillDesc${skill}`] ?? '';
    // Sets the tip half a button height off the button's own y: y 600 and height 80 give 560.
    this.buffDesc.setPosition(x, y - height / 2);
  }
}
