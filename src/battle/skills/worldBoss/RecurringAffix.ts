import { SkillBase } from '../SkillBase';

/** An affix that acts by itself whenever its cooldown is over, whatever the boss is doing. */
export abstract class RecurringAffix extends SkillBase {
  protected abstract recur(): void;

  override isCanTrigger(): boolean {
    return false;
  }

  override onUpdate(): void {
    if (!this.bCanTrigger) return;
    this.resetCd();
    this.recur();
  }
}
