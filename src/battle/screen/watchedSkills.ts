import type { SkillBase } from '../skills/SkillBase';

// What the screen reads of the skills that have a gauge or a mark on it.

export interface DragonSoul extends SkillBase {
  readonly curLongHunLayer: number;
  /** Seconds in the first phase. */
  readonly passedTime: number;
  isInWait(): boolean;
  isInPhase1(): boolean;
  getPhase1NeedLayer(): number;
  getPhase2NeedTime(): number;
}

export interface DemonBlade extends SkillBase {
  isCreateYaoDao(): boolean;
  getTotalAtkCount(): number;
  getPhase2NeedCount(): number;
}

export interface BossRage extends SkillBase {
  readonly bInKuangBao: boolean;
}

export interface WorldBossRage extends SkillBase {
  readonly curPhase: number;
}
