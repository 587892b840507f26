/*
 * Describes one swing for IceCombo: the stance ends with 0.6 of the clip left, the blow falls at
 * 0.4.
 */
import { param } from '../param';
import { IceCombo, type Swing } from './IceCombo';

/** The ice spikes. */
export class SkillWBossBingTu extends IceCombo {
  @param(3) override damageFactor = 0;
  @param(4) override stanceValue = 0;
  protected readonly swings: Swing[] = [
    {
      clip: 'skill3',
      effect: 'skill3',
      stanceUntil: 0.6,
      waits: [0.4],
      shape: 'W_BOSS_SKILL_3',
      draw: '冰突',
      factor: () => this.damageFactor,
    },
  ];
}
