/*
 * Draws the chance for each strike, fits the duration to the enemy's resistance and raises that
 * resistance after a success.
 */
import { CONTROL_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { resistedDuration } from '../../../effects/resistedDuration';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Paralysis: a strike may numb its enemy, each time for less long. */
export class SkillBDMaBi extends SkillBase {
  @param(0) ratio = 0;
  @param(1) duration = 0;
  @param(2) numbResistance = 0;

  tryNumbEnemy(enemy: FightActor): void {
    if (!this.chance('麻痹', this.ratio)) return;
    console.log('麻痹抗性', enemy.numbResistance);
    const seconds = resistedDuration(this.duration, enemy.numbResistance);
    // A duration of 0 or a refused control ends here, so a failed attempt does not make the enemy
    // more resistant.
    if (!seconds || !this.actor.addControlToEnemy(CONTROL_STATE.NUMB, enemy, seconds)) return;
    enemy.numbResistance += this.numbResistance;
  }
}
