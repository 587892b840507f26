import type { SkillBase } from '../skills/SkillBase';

// What the screen reads of the skills that have a gauge or a mark on it.

export interface BossRage extends SkillBase {
  readonly bInKuangBao: boolean;
}
