/*
 * Answers whether a hit may execute a common or elite target; it only decides, and deals no blow
 * itself.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import { isCommonOrElite } from './bladeChecks';

/** A slash may execute a weakened enemy that is no boss. */
export class skillWuHunYaoDaoSuo2 extends SkillBase {
  @param(0) killRatio = 0;
  @param(1) killThreshold = 0;

  tryTriggerKill(target: FightActor): boolean {
    if (!isCommonOrElite(target)) return false;
    // Drawn before the hp is compared, so a healthy target uses up a draw too.
    const draw = this.actor.gameContext.qvMath.random('妖刀-触发斩杀');
    return draw <= this.killRatio && target.hp <= target.HP * this.killThreshold;
  }
}
