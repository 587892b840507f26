/*
 * Adds a drawn number of poison layers, bounded by minLayerNum and maxLayerNum, to an enemy whom
 * the weapon skill hands over.
 */
import { ABNORMAL_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The cut poisons, sometimes deeply. */
export class SkillWeaponGuiYingShanDu extends SkillBase {
  @param(0) minLayerNum = 0;
  @param(1) maxLayerNum = 0;

  tryAddPoisonLayer(enemy: FightActor): void {
    const { maxLayerNum, minLayerNum, role } = this;
    const draw = 'SkillWeaponGuiYingShanDu.tryAddPoisonLayer';
    // The draw settles how many layers there are; no separate chance decides whether to poison.
    const layers = role.gameContext.qvMath.random_a2b(minLayerNum, maxLayerNum, draw);
    role.addAbnormalDebuffToEnemy(ABNORMAL_STATE.POISONING, enemy, layers);
  }
}
