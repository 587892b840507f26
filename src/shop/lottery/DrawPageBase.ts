import { SOUND_ID } from '../../config/Const';
import { Timer } from '../../core/flow/Timer';
import { mgrSound } from '../../core/managers/mgrSound';
import type { ItemStack } from '../../items/itemTypes';
import type { GObject } from '../../platform/toolkit/GObject';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { RoundWheelManagerBase } from './RoundWheelManagerBase';
import type { DrawDone } from './WheelManagerBase';

export const RED_POINT_GAP_S = 0.1;

/** A page on which one draw at a time is asked for, played and shown. No prize goes unshown. */
export abstract class DrawPageBase<Result> extends CustomComponentBase {
  protected abstract get manager(): typeof RoundWheelManagerBase;

  round = 0;
  /** A draw waits for its answer. */
  bLottery = false;
  /** A draw's animation is playing. */
  bEffIng = false;
  private unshown: ItemStack[] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    Timer.callLoop(RED_POINT_GAP_S, () => this.onTick(), this.node);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.showRewards();
  }

  onClickSkip(): void {
    if (!this.isDrawing()) this.manager.doEffectChange(() => this.refreshSkip());
  }

  /** Until the player has seen his prize, the dialog of which may still have to load. */
  protected isDrawing(): boolean {
    return this.bLottery || this.bEffIng || mgrTip.isShowingGotItem();
  }

  protected draw(ask: (callback: DrawDone<Result>) => void): void {
    if (this.isDrawing()) return;
    this.bLottery = true;
    ask((ok, results) => {
      this.bLottery = false;
      const rewards = results.flatMap((result) => this.rewardsOf(result));
      // The result of a free draw can come during another draw.
      if (this.isDisposed || this.bEffIng || this.unshown.length) mgrTip.addGotItemTips(rewards);
      else if (ok) this.present(results, rewards);
      else this.onRefused();
    });
  }

  protected showRewards(): void {
    mgrTip.setRevealing(this, false);
    mgrTip.addGotItemTips(this.unshown);
    this.unshown = [];
  }

  /** Effects float above all panels, so a page that the player has left shows none. */
  protected showEffect(prefab: string, at: GObject, lifeS: number): void {
    if (this.node.activeInHierarchy) mgrTip.showEffect(prefab, at, undefined, lifeS);
  }

  protected onDrawn(_results: readonly Result[]): void {}
  protected onRefused(): void {}

  protected abstract rewardsOf(result: Result): ItemStack[];
  /** It has to clear `bEffIng` and to call `showResult`. */
  protected abstract playDraw(results: readonly Result[]): void;
  /** It has to call `showRewards`. */
  protected abstract showResult(): void;
  protected abstract refreshSkip(): void;
  protected abstract onTick(): void;

  private present(results: readonly Result[], rewards: ItemStack[]): void {
    this.unshown = rewards;
    this.onDrawn(results);
    if (this.manager.isJumpEff() || !this.node.activeInHierarchy) {
      this.showResult();
      return;
    }
    this.bEffIng = true;
    mgrTip.setRevealing(this, true);
    mgrSound.playSound(SOUND_ID.gacha);
    this.playDraw(results);
  }
}
