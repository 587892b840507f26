import type { FactorRule } from '../FactorRule';
import { param } from '../param';
import { SkillBase } from '../SkillBase';

/** Armour break: the boss hits harder at whoever has a shield. */
export class skillWBossPoJia extends SkillBase {
  @param(0) damageRatio = 0;
  protected override factors: FactorRule[] = [
    { when: (target) => target.getShield() > 0, value: () => this.damageRatio },
  ];
}
