/*
 * Strings a backward hop, a lunge, a blow and the finish together from the helpers of
 * `BackJumpCast`.
 */
import type { BTNode } from '../../actors/tree/BTNode';
import { param } from '../param';
import { BackJumpCast, type Lunge } from './BackJumpCast';

const JUMP_DISTANCE = 400;
const LUNGE: Lunge = { clip: 'skill3_2', flight: [0.25, 0.32], hitAt: 0.7 };

/** Jumps back and lunges in again. */
export class SkillMonsterHouTiaoChongCi extends BackJumpCast {
  @param(1) override damageFactor = 0;
  protected override readonly effect = { prefab: 'game/effMonsterAtk/boss_04_skill3_d', anim: 'skill3_2' };

  protected override firstBlowS(): number {
    // `hitAt` is the share of the clip still left at the blow, so 1 - 0.7 = 0.3 of the lunge clip
    // passes before it.
    return this.secondsOf('skill3') + this.secondsOf(LUNGE.clip, 1 - LUNGE.hitAt);
  }

  protected steps(): BTNode[] {
    const lunge = () => {
      if (this.beginLunge(LUNGE)) this.playAtkEff();
    };
    // `fly` runs in both waits, before and after the blow, so that the strike does not cut the
    // movement short.
    return [
      ...this.jumpSteps(() => this.hopBack('skill3', JUMP_DISTANCE, [0.45, 0.8])),
      this.once(lunge),
      this.until(LUNGE.hitAt, this.fly),
      this.once(() => this.strike('BOSS_4_SKILL_3')),
      this.until(0, this.fly),
      this.once(() => this.finish()),
    ];
  }
}
