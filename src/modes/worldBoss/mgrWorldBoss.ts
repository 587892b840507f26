import { _GameContext } from '../../battle/runtime/_GameContext';
import { GAME_MODE } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { openOrApologise } from '../../ui/feedback/openOrApologise';

declare module '../../net/Protocol' {
  interface RoleRecords {
    mgrWorldBoss: RoleRecordOf<typeof mgrWorldBoss>;
  }
}

const isForRole = (entryId: string): boolean => !!db.get_from_world_boss_entry_db(entryId, true)?.bForRole;

/** How far the player has come against the boss that all players fight. */
export class mgrWorldBoss extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrWorldBoss';

  /** The best percentage of each phase in which the boss has HP of his own. */
  static maxWorldBossPhaseProgress: Record<number, number> = {};
  /** The best damage of the current period. */
  static historyDamage = 0;
  /** Of the run that goes on, or the last one. */
  static curChallengingPhase = 1;
  /** The week's affixes for the boss and domains for the hero, in the server's order. */
  static bossEntries: string[] = [];

  static override readonly recordFields = kept(this, { maxWorldBossPhaseProgress: 'serverRole' });

  /** It does not ask for the week's boss yet, since the game has no screen that would show him. */
  static openPanelWorldBoss(): void {
    openOrApologise(Panels.PanelWorldBoss);
  }

  static getMaxWorldBossPhaseProgress(phase: number): number {
    return this.maxWorldBossPhaseProgress[phase] ?? 0;
  }

  /** The domains weigh on the hero only while he fights the boss. */
  static getRoleEntry(): string[] {
    return _GameContext.curStageData?.mode === GAME_MODE.WORLD_BOSS ? this.bossEntries.filter(isForRole) : [];
  }
  static getCurBossEntries(): string[] {
    return this.bossEntries.filter((entryId) => !isForRole(entryId));
  }
}
