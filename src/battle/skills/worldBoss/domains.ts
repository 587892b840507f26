import { param } from '../param';
import { SkillBase } from '../SkillBase';

// The world boss's domains sit on the heroes for the whole battle. Each cuts a share off some attributes.

export class skillWBossHuanShuLingYu extends SkillBase {
  @param(0) speedRatio = 0;
  @param(1) rapidRatio = 0;
  @param(2) evasionRatio = 0;
  protected override scales = {
    SPEED: () => -this.speedRatio,
    RAPID: () => -this.rapidRatio,
    PARRY: () => -this.evasionRatio,
  };
}

export class skillWBossRuanGuLingYu extends SkillBase {
  @param(0) critRateReduceRatio = 0;
  @param(1) critDamageReduceRatio = 0;
  protected override scales = {
    CRITICAL_RATIO: () => -this.critRateReduceRatio,
    CRITICAL_DAMAGE: () => -this.critDamageReduceRatio,
  };
}

export class skillWBossShanShenLingYu extends SkillBase {
  @param(0) angerGetReduceRatio = 0;
  protected override scales = { ANGER_GET_RATIO: () => -this.angerGetReduceRatio };
}

/** The hero also asks it whenever mana is restored to him, and his hand for the price of every prop. */
export class skillWBossShiXinLingYu extends SkillBase {
  @param(0) recoverReduceRatio = 0;
  @param(1) propCostRatio = 0;
  protected override scales = { MP_RECOVER_SPEED: () => -this.recoverReduceRatio };

  getRecoverReduceRatio(): number {
    return this.recoverReduceRatio;
  }
  getPropCostRatio(): number {
    return this.propCostRatio;
  }
}
