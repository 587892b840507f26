import type { SOUND_ID } from '../../../config/Const';
import { param } from '../param';
import { LastingProp } from './LastingProp';

/** Gives a share of something at once, and then a little of it every second. */
export abstract class RestoringProp extends LastingProp {
  @param(0) immediateRatio = 0;
  @param(1) tickRatio = 0;
  @param(2) override duration = 0;
  @param(4) strengthenScale = 0;
  protected abstract readonly prefab: string;
  protected abstract readonly sound: SOUND_ID;

  /** Restores the share, multiplied by `scale`. */
  protected abstract restore(ratio: number, scale: number): void;

  override triggerSkill(): boolean {
    this.restore(this.immediateRatio, this.bStrengthen ? this.strengthenScale : 1);
    this.start();
    this.playPorpEff();
    this.playSound(this.sound);
    return super.triggerSkill();
  }

  protected override tick(): void {
    if (this.tickRatio > 0) this.restore(this.tickRatio, 1);
  }

  override playPorpEff(): void {
    this.playEffect({ prefab: this.prefab, anim: 'skill', offsetY: this.role.height / 2 });
  }
}
