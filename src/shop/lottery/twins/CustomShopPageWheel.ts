/*
 * The page plays a paid or free draw as a light that runs over twelve slots. `onDrawn` picks the
 * slot to stop on, `playDraw` runs the light there, and `showResult` settles the page and shows
 * the rewards. The slot ids and `bTakedBigReward` are shared by these steps, so the taken marks
 * are renewed only when the page is filled or a result is shown, not in mid-spin.
 */
import { range } from '../../../config/enumerations';
import { Panels } from '../../../config/Panels';
import { AdManager } from '../../../net/AdManager';
import { tween } from '../../../platform/engine/Tween';
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, own, pages, view } from '../../../ui/view';
import { ViewManager } from '../../../ui/views/ViewManager';
import { CustomShopWheel1 } from './CustomShopWheel1';
import { CustomShopWheel2 } from './CustomShopWheel2';
import { mgrWheel } from './mgrWheel';
import { bestSlotIdOf, spinOver } from './spin';
import { TwinPageBase } from './TwinPageBase';
import { MIRACLE_WHEEL, SLOT_COUNT, slotOf, slotsOf, type TwinResult } from './twinWheels';

const SPIN_S = 3;
const REWARD = own(() => CustomShopWheel2);
const SLOT = own(() => CustomShopWheel1);

/** The miracle wheel: a light runs round its twelve slots and stops on the best prize. */
@view
export class CustomShopPageWheel extends bound(TwinPageBase, 'ui://wheel/CustomShopPageWheel', {
  CC_buttonAd: [GButton, 'onClickAd'],
  CC_buttonFive: [GButton, 'onClickMultiple'],
  CC_buttonJumpEff: [GButton, 'onClickSkip'],
  CC_buttonOne: [GButton, 'onClickOnce'],
  CC_buttonRatio: [GButton, 'onClickRatio'],
  CC_buttonReward1: REWARD,
  CC_buttonReward2: REWARD,
  CC_buttonReward3: REWARD,
  CC_buttonReward4: REWARD,
  CC_buttonReward5: REWARD,
  CC_ctrlBJumpEff: pages(2),
  CC_labelLucky: GTextField,
  CC_labelTimes: GTextField,
  CC_midItem1: SLOT,
  CC_midItem2: SLOT,
  CC_midItem3: SLOT,
  CC_midItem4: SLOT,
  CC_midItem5: SLOT,
  CC_midItem6: SLOT,
  CC_midItem7: SLOT,
  CC_midItem8: SLOT,
  CC_midItem9: SLOT,
  CC_midItem10: SLOT,
  CC_midItem11: SLOT,
  CC_midItem12: SLOT,
  CC_nodeEffectNode: GComponent,
}) {
  /** Slot ids; 0 before the first spin. */
  lotteryFinalId = 0;
  curSelectId = 0;
  /**
   * `light` sets this and `curSelectId` to the same slot, so both marks move together.
   */
  curRewardId = 0;
  /** Whether the grand prize was won before the draw that is being played, so that a spin can stop on it. */
  bTakedBigReward = false;

  protected get manager(): typeof mgrWheel {
    return mgrWheel;
  }

  protected get drawButtons(): [GButton, GButton] {
    return [this.buttonOne, this.buttonFive];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    AdManager.onAdUiShow(MIRACLE_WHEEL.adEventId);
  }

  onClickRatio(): void {
    ViewManager.openPanel(Panels.PanelShopWheelDetail, { round: this.round });
  }

  /**
   * Runs after `fillData` has set `round` and `baseConfig`; `isTaken` needs both to find the grand
   * prize's slot.
   */
  protected fillOwn(): void {
    for (const [id, slot] of this.slots) slot.fillId(this.round, id);
    this.markTaken();
  }

  protected override refresh(): void {
    super.refresh();
    this.labelLucky.text = String(mgrWheel.getBaodiCount());
    this.labelTimes.text = String(mgrWheel.getLotteryCount());
    this.light(this.curSelectId);
  }

  protected refreshSkip(): void {
    this.ctrlBJumpEff.selectedIndex = Number(mgrWheel.isJumpEff());
  }

  protected override onDrawn(results: readonly TwinResult[]): void {
    // The results may hold several prizes, as in a multiple draw, but the light can stop on one
    // slot only.
    this.lotteryFinalId = bestSlotIdOf(MIRACLE_WHEEL, this.round, results);
    super.onDrawn(results);
  }

  protected playDraw(): void {
    // Slots with a grand prize that was taken earlier are left out, so the light skips them.
    const slotIds = slotsOf(MIRACLE_WHEEL, this.round).flatMap(({ id }) => (this.isTaken(id) ? [] : id));
    // `curSelectId` is 0 before the first spin, and slot ids start at 1, so the first run starts
    // from slot 1.
    const slotAt = spinOver(slotIds, this.curSelectId || 1, this.lotteryFinalId);
    // One tween does two jobs: it stretches the effect node from 0 to full width, and its progress
    // decides which slot is lit.
    tween(this.nodeEffectNode)
      .set({ scaleX: 0 })
      .to(SPIN_S, { scaleX: 1 }, { onUpdate: (_, progress) => this.light(slotAt(progress)) })
      .call(() => {
        this.bEffIng = false;
        this.showResult();
      })
      .start();
  }

  protected showResult(): void {
    // Must come before `refresh`, which lights `curSelectId` again: this call moves that id to the
    // final slot.
    this.light(this.lotteryFinalId);
    this.refresh();
    this.markTaken();
    this.showRewards();
  }

  private get slots(): [id: number, slot: CustomShopWheel1][] {
    // The cast gives the key a single literal type, which works because all the slots are bound to
    // the same class.
    return range(1, SLOT_COUNT).map((id) => [id, this[`midItem${id as 1}`]]);
  }

  private light(slotId: number): void {
    this.curSelectId = this.curRewardId = slotId;
    for (const [id, slot] of this.slots) {
      slot.fillSelect(id === this.curSelectId);
      slot.fillReward(id === this.curRewardId);
    }
  }

  private markTaken(): void {
    // Set first, because `isTaken` reads it for the slots in the next line.
    this.bTakedBigReward = mgrWheel.isTakedBigReward(this.round);
    for (const [id, slot] of this.slots) slot.fillTaked(this.isTaken(id));
  }

  private isTaken(slotId: number): boolean {
    return (
      this.bTakedBigReward &&
      slotOf(MIRACLE_WHEEL, this.round, slotId)?.itemId === this.baseConfig?.bigRewardItemId
    );
  }
}
