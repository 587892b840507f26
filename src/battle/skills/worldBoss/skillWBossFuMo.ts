import { db } from '../../../config/db';
import type { FightActor } from '../../actors/fight/FightActor';
import { param } from '../param';
import { SkillBase } from '../SkillBase';

/** Enchantment: any attack of the boss may leave a layer of his element's abnormal state. */
export class skillWBossFuMo extends SkillBase {
  @param(0) negativeProb = 0;

  override onAttackAfterEffect(target: FightActor): void {
    if (!this.chance('附魔-增加负面', this.negativeProb)) return;
    const { actor } = this;
    const row = db.get_from_attack_attribute_db(actor.attackAttributeType, true);
    if (row) actor.addAbnormalDebuffToEnemy(row.abnormalState, target, 1);
  }
}
