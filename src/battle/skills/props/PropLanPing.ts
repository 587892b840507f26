/*
 * Restores mana through the shared restoring steps, and keeps one flag that lowers the price of
 * the next prop until that prop is used.
 */
import { param } from '../param';
import { RestoringProp } from './RestoringProp';

/** The blue vial. The prop after it costs less, however long that takes. */
export class PropLanPing extends RestoringProp {
  @param(3) discountRatio = 0;
  protected readonly prefab = 'game/effProp/prop3';
  protected readonly sound = 'blue_bottle';
  private bDiscount = false;

  protected restore(ratio: number, scale: number): void {
    this.role.recoverMp(this.role.MP * this.copyScaled(ratio) * scale);
  }

  override triggerSkill(): boolean {
    this.bDiscount = true;
    return super.triggerSkill();
  }

  isCanReduceNextPropMpCost(): boolean {
    return this.discountRatio > 0 && this.bDiscount;
  }
  getNextPropMpCost(cost: number): number {
    // With a ratio of 0.1 a cost of 30 becomes 27; asking for the price leaves the flag set.
    return this.isCanReduceNextPropMpCost() ? cost - cost * this.discountRatio : cost;
  }
  useReduceNextPropMpCost(): void {
    if (this.isCanReduceNextPropMpCost()) this.bDiscount = false;
  }
}
