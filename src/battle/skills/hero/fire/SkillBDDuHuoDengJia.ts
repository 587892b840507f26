import type { ABNORMAL_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

const DRAW = '毒火等价';

/** Poison-fire equivalence: new poison may also burn, and a new burn may also poison. The added layer starts no chain. */
export class SkillBDDuHuoDengJia extends SkillBase {
  @param(0) poisonAddBurnRatio = 0;
  @param(1) burnAddPoisonRatio = 0;

  override onAddAbnormalAfter(state: ABNORMAL_STATE, enemy: FightActor): void {
    if (state === 'POISONING' && this.chance(DRAW, this.poisonAddBurnRatio)) {
      this.actor.addAbnormalDebuffToEnemy('BURN', enemy, 1, true);
    } else if (state === 'BURN' && this.chance(DRAW, this.burnAddPoisonRatio)) {
      this.actor.addAbnormalDebuffToEnemy('POISONING', enemy, 1, true);
    }
  }
}
