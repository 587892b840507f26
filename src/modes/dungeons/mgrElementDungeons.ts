/*
 * Fits the shared dungeon manager to the element dungeon by adding its settlement command, tip and
 * panel to ELEMENT_DUNGEON, and enters the class in links when the module is loaded.
 */
import { Panels } from '../../config/Panels';
import { links } from '../../core/links';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { type DungeonConfig, DungeonManagerBase } from './DungeonManagerBase';
import { ELEMENT_DUNGEON } from './dungeonRules';

declare module '../../net/Protocol' {
  interface RoleRecords {
    mgrElementDungeons: RoleRecordOf<typeof mgrElementDungeons>;
  }
}

export class mgrElementDungeons extends DungeonManagerBase {
  static override readonly RECORD_KEY: string = 'mgrElementDungeons';

  static override readonly recordFields = kept(this, { curLevel: 'serverRole', curSelectLevel: 'localRole' });

  /**
   * No bWaits is set, unlike in the chaos dungeon, so a battle that the server is still verifying
   * counts as a failure at once and shows failTip.
   */
  static override get config(): DungeonConfig {
    return {
      ...ELEMENT_DUNGEON,
      command: CLIENT_2_SERVER_CMD.ELEMENT_DUNGEONS_END_LEVEL,
      failTip: '结算失败',
      panel: Panels.PanelStageElement,
    };
  }

  static isElementDungeonStage(stageId: number): boolean {
    return this.stageId2Level.has(stageId);
  }
}

declare module '../../core/links' {
  interface Links {
    mgrElementDungeons: typeof mgrElementDungeons;
  }
}
links.mgrElementDungeons = mgrElementDungeons;
