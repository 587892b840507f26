import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Toxin execution: a poison tick kills an enemy that has little hp left. */
export class SkillBDDuSuZhanSha extends SkillBase {
  @param(0) killHpPercent = 0;

  isTargetKill(enemy: FightActor): boolean {
    return enemy.hp <= enemy.HP * this.killHpPercent;
  }
}
