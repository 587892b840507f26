import type { BTNode } from '../../actors/tree/BTNode';
import { type Leap, LeapCast } from './LeapCast';

/** Winds up, is beside the enemy in an instant, and slams the ground. */
export class SkillMonsterZaDi extends LeapCast {
  protected readonly row: Leap = {
    clip: 'skill1_3',
    flight: (clipS) => [0, 0.08 * clipS],
    hitAt: 0.9,
    shape: 'BOSS_1_SKILL_1',
  };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/boss_01_skill1_d', anim: 'skill1' };

  get moveDuration(): number {
    const [start, end] = this.moveTimePeriod;
    return end - start;
  }

  protected override firstBlowS(): number {
    return this.secondsOf('skill1_1') + super.firstBlowS();
  }

  protected override steps(): BTNode[] {
    return [this.once(() => this.windUp('skill1_1')), this.until(0), ...super.steps()];
  }

  /** The leap is aimed here once: the enemy may still step aside. */
  protected override begin(): void {
    const clipS = this.play(this.row.clip);
    const target = this.faceEnemy();
    if (!target) return;
    this.startMove(this.row.flight(clipS));
    this.leapTo(target);
    this.playAtkEff();
  }

  override doAtkMove(dt: number): void {
    this.move(dt);
  }
}
