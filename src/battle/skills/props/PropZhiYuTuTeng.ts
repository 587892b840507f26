import { PROP_ID } from '../../../config/Const';
import type { FactorRule } from '../FactorRule';
import { param } from '../param';
import { PlantedProp } from './PlantedProp';
import { standsIn } from './standsIn';

const TICK_S = 1;

/** The healing totem restores health and mana to the hero beside it, and strengthens his skills. */
export class PropZhiYuTuTeng extends PlantedProp {
  /** These two are shares of the missing health and mana. */
  @param(1) recoverHpRatio = 0;
  @param(2) recoverMpRatio = 0;
  @param(4) angerLimitReduceRatio = 0;
  @param(5) skillDamageRatio = 0;
  @param(6) recoverIncreaseRatio = 0;
  protected readonly propId = PROP_ID.ZhiYuTuTeng;
  protected readonly sound = 'healing_totem';
  private bInside = false;
  private passedTickTime = 0;

  protected override adds = {
    ANGER_LIMIT_REDUCE_RATIO: () => this.whileInside(this.angerLimitReduceRatio),
    RECOVER_HP_INCREASE_RATIO: () => this.whileInside(this.recoverIncreaseRatio),
    RECOVER_MP_INCREASE_RATIO: () => this.whileInside(this.recoverIncreaseRatio),
  };
  protected override factors: FactorRule[] = [
    {
      when: (_target, { skillType }) => this.checkInside() && this.skillDamageRatio > 0 && !!skillType,
      value: () => this.skillDamageRatio,
    },
  ];

  override onUpdate(dt: number): void {
    if (!this.checkInside()) return;
    this.passedTickTime += dt;
    if (this.passedTickTime <= TICK_S) return;
    this.passedTickTime = 0;
    const { role } = this;
    role.recoverHp(this.copyScaled(this.recoverHpRatio) * (role.HP - role.hp));
    role.recoverMp(this.copyScaled(this.recoverMpRatio) * (role.MP - role.mp));
  }

  private checkInside(): boolean {
    const bInside = standsIn(this.role, this.controller.totems);
    if (bInside !== this.bInside) {
      this.bInside = bInside;
      this.markAttributes();
    }
    return bInside;
  }

  /** Does not call `checkInside`: the HUD reads attributes too, at moments that a re-run does not have. */
  private whileInside(value: number): number {
    return value > 0 && this.bInside ? value : 0;
  }
}
