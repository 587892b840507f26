/*
 * Fits the shared dungeon manager to the chaos dungeon: it names the record fields, adds the
 * settlement command, tip and panel to CHAOS_DUNGEON, and registers the class in links as the
 * module loads. Code that goes through links therefore needs this module loaded first.
 */
import { Panels } from '../../config/Panels';
import { links } from '../../core/links';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { ownRole } from '../../role/ownRole';
import { type DungeonConfig, DungeonManagerBase } from './DungeonManagerBase';
import { CHAOS_DUNGEON, isChaosStagePassed } from './dungeonRules';

declare module '../../net/Protocol' {
  interface Protocol {
    chaos_dungeons_add_ad_ticket(param: Empty): void;
  }
  interface RoleRecords {
    mgrChaosDungeons: RoleRecordOf<typeof mgrChaosDungeons>;
  }
}

export class mgrChaosDungeons extends DungeonManagerBase {
  /**
   * isChaosStagePassed reads the record under this same key, so the two must change together.
   */
  static override readonly RECORD_KEY: string = 'mgrChaosDungeons';

  static override readonly recordFields = kept(this, { curLevel: 'serverRole', curSelectLevel: 'localRole' });

  /**
   * Built anew at each read, so Panels and CHAOS_DUNGEON are not touched while the modules load.
   */
  static override get config(): DungeonConfig {
    return {
      ...CHAOS_DUNGEON,
      command: CLIENT_2_SERVER_CMD.CHAOS_DUNGEONS_END_LEVEL,
      bWaits: true,
      timeoutTip: '结算超时',
      panel: Panels.PanelStageChaos,
    };
  }

  static isChaosDungeonStage(stageId: number): boolean {
    return this.stageId2Level.has(stageId);
  }

  static isLevelPassedByStageId(stageId: number): boolean {
    return isChaosStagePassed(ownRole, stageId);
  }
}

declare module '../../core/links' {
  interface Links {
    mgrChaosDungeons: typeof mgrChaosDungeons;
  }
}
links.mgrChaosDungeons = mgrChaosDungeons;
