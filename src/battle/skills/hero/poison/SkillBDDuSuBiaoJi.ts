/*
 * Gathers stacks in onUpdate up to a maximum, spends them in onAttackBeforeEffect as marks on the
 * target, and shows both stock and progress on an icon.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Toxin mark: stacks gather with time, and each direct blow spends one to mark its target. */
export class SkillBDDuSuBiaoJi extends SkillBase {
  /** Seconds for one stack. */
  @param(0) gap = 0;
  @param(1) maxStacks = 0;

  curStacks = 0;
  passedTime = 0;

  override onUpdate(dt: number): void {
    // The timer stands still at the maximum, so after a spent stack the next one takes a full gap.
    if (this.curStacks >= this.maxStacks) return;
    this.passedTime += dt;
    if (this.passedTime < this.gap) return;
    this.passedTime = 0;
    this.curStacks++;
  }

  override onAttackBeforeEffect(target: FightActor, { hurtTypes }: FightParams): void {
    if (this.curStacks <= 0 || !hurtTypes.includes('DIRECT_DAMAGE')) return;
    this.curStacks--;
    this.actor.addAbnormalDebuffToEnemy('DU_SU_BIAO_JI', target, 1);
  }

  override updateShowBuffParams(): void {
    const { curStacks, passedTime, gap } = this;
    // The share of the gap that has passed, 2 of 8 seconds being 0.25. A gap of 0 fails the test
    // and avoids a division by zero.
    const rest = passedTime < gap ? passedTime / gap : 0;
    this.showIcon('du_su_biao_ji', { value: curStacks, bActive: curStacks > 0, rest });
  }
}
