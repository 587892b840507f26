import { param } from '../param';
import { IceCombo, type Swing } from './IceCombo';

/** The ice blade. Its wait is over before it begins, so the blow falls two steps after the stance has ended. */
export class SkillWBossBingDao extends IceCombo {
  @param(3) override damageFactor = 0;
  @param(4) override stanceValue = 0;
  protected readonly swings: Swing[] = [
    {
      clip: 'skill1',
      effect: 'skill1',
      stanceUntil: 0.5,
      waits: [0.8],
      shape: 'W_BOSS_1',
      draw: '冰刀',
      factor: () => this.damageFactor,
    },
  ];
}
