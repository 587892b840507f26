/*
 * Gives a buff to the other monsters in range, and triggers only when there is at least one. The
 * stance ends with 0.8 of the clip left and the rally comes at 0.34 left, when 0.66 has played.
 * The rally searches anew, so it reaches those in range at that moment.
 */
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import type { BTNode } from '../../actors/tree/BTNode';
import { ensureBuff } from '../../effects/ensureBuff';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

/** Rallies the other monsters nearby: all get the same one of three buffs. */
export class SkillMonsterGuWu extends MonsterCast {
  @param(0) range = 0;
  @param(1) speedBuffId = '';
  @param(2) damageBuffId = '';
  @param(3) recoverBuffId = '';
  @param(4) stanceValue = 0;
  protected override readonly effect = { prefab: 'game/effMonsterAtk/s_mon_02_skill_d', anim: 'skill' };

  override isCanTrigger(): boolean {
    return (
      this.bCanTrigger && !!this.controller.getEnemyByPriority(this.monster, this.range, false, this.isOther)
    );
  }
  /**
   * Keeps the monster itself out of both searches, so it can neither trigger the cast alone nor
   * receive the buff.
   */
  private readonly isOther = (other: MonsterBase): boolean => other !== this.monster;

  protected steps(): BTNode[] {
    const begin = () => {
      if (this.windUp('skill1', this.stanceValue)) this.playAtkEff();
    };
    return [
      this.once(begin),
      ...this.holdStance(0.8),
      this.until(0.34),
      this.once(() => this.rally()),
      this.until(0),
      this.once(() => this.finish()),
    ];
  }

  private rally(): void {
    const { monster } = this;
    const allies = this.controller.getEnemiesByRange(monster, this.range, false, this.isOther);
    const buffIds = [this.speedBuffId, this.damageBuffId, this.recoverBuffId];
    // Drawn once before the loop, which is why all allies share the result.
    const buffId = monster.gameContext.qvMath.randomOne(buffIds, '鼓舞增益buff') ?? '';
    for (const ally of allies) ensureBuff(ally, buffId, { source: monster, again: 'refresh' });
  }
}
