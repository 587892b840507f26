/*
 * Lists three swings without a stance for IceCombo, each blow falling with 0.4 of its clip left.
 */
import { param } from '../param';
import { IceCombo, type Swing } from './IceCombo';

/**
 * The number n picks clip, effect and draw together: 2 gives skill4_2.
 */
function swing(n: number, shape: string, factor: () => number): Swing {
  return { clip: `skill4_${n}`, effect: `skill4_${n}`, waits: [0.4], shape, draw: `三连击${n}`, factor };
}

/** Three strikes in a row. */
export class SkillWBossSanLianJi extends IceCombo {
  @param(3) damageFactor1 = 0;
  @param(4) damageFactor2 = 0;
  @param(5) damageFactor3 = 0;
  protected readonly swings = [
    swing(1, 'W_BOSS_1', () => this.damageFactor1),
    swing(2, 'W_BOSS_1', () => this.damageFactor2),
    swing(3, 'W_BOSS_SKILL_4_3', () => this.damageFactor3),
  ];
}
