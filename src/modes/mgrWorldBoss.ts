import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';

declare module '../net/Protocol' {
  interface RoleRecords {
    mgrWorldBoss: RoleRecordOf<typeof mgrWorldBoss>;
  }
}

/** How far the player has come against the boss that all players fight. */
export class mgrWorldBoss extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrWorldBoss';

  /** The best percentage of each phase in which the boss has HP of his own. */
  static maxWorldBossPhaseProgress: Record<number, number> = {};
  /** The best damage of the current period. */
  static historyDamage = 0;
  /** Of the run that goes on, or the last one. */
  static curChallengingPhase = 1;

  static override readonly recordFields = kept(this, { maxWorldBossPhaseProgress: 'serverRole' });

  static getMaxWorldBossPhaseProgress(phase: number): number {
    return this.maxWorldBossPhaseProgress[phase] ?? 0;
  }
}
