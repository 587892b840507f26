import { param } from '../param';
import { RestoringProp } from './RestoringProp';

/** The blood vial. While the hero has it, healing beyond his health partly becomes a shield. */
export class PropXuePing extends RestoringProp {
  @param(3) shieldRatio = 0;
  protected readonly prefab = 'game/effProp/prop1';
  protected readonly sound = 'blood_vial';

  protected restore(ratio: number, scale: number): void {
    this.role.recoverHp(this.role.HP * this.copyScaled(ratio) * scale);
  }

  getShieldRatio(): number {
    return this.shieldRatio;
  }
}
