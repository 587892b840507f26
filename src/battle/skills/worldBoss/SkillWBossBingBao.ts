/*
 * Lists two swings for IceCombo: the first blow falls with 0.35 of its clip left, after a stance
 * that ends at 0.6.
 */
import { param } from '../param';
import { IceCombo, type Swing } from './IceCombo';

const shape = 'W_BOSS_SKILL_5';

/** The ice burst: two blows on the ground. */
export class SkillWBossBingBao extends IceCombo {
  @param(3) damageFactor1 = 0;
  @param(4) damageFactor2 = 0;
  @param(5) override stanceValue = 0;
  protected override readonly effectCategory = 'EFFECT_BACK';
  protected readonly swings: Swing[] = [
    {
      clip: 'skill5',
      effect: 'skill5_1',
      stanceUntil: 0.6,
      waits: [0.35],
      shape,
      draw: '冰爆1',
      // A function, so the factor is read at the blow, not when the list is built.
      factor: () => this.damageFactor1,
    },
    {
      clip: 'skill5_2',
      effect: 'skill5_2',
      waits: [0.6, 0.35],
      shape,
      draw: '冰爆2',
      factor: () => this.damageFactor2,
    },
  ];
}
