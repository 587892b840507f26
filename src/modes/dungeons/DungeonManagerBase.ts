/*
 * Keeps the progress on a ladder of dungeon levels and carries a run from the ticket check to the
 * return to the panel. Everything hangs on `curLevel`: levels below it are cleared, it is open
 * itself, and those above are locked. `loadRecord` has to come first, as it sets the default
 * choice and the lookup from stage to level. `start` makes the checks, `run` hands the callbacks
 * to `runMode`, and the server's reply moves `curLevel` on.
 */
import { db } from '../../config/db';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { mgrItems } from '../../items/mgrItems';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { type ModeRun, openCamp, type RunEnd, runMode } from '../runMode';
import type { Dungeon } from './dungeonRules';

/**
 * Adds the two commands to the shared protocol by declaration merging, so that they are typed
 * where requests are made.
 */
declare module '../../net/Protocol' {
  interface Protocol {
    chaos_dungeons_end_level(param: LevelEnd): LevelEndReply;
    element_dungeons_end_level(param: LevelEnd): LevelEndReply;
  }
}

interface LevelEnd extends Pick<RunEnd, 'wuHunUseCount' | 'killRoomMonsterIdxes'> {
  level: number;
  rewards: ItemStack[];
  multiple: number;
  verifyData?: RunEnd['verifyData'];
}

export interface LevelEndReply {
  curLevel: number;
  /** The run has opened the next level. */
  bAddLv: boolean;
  bWin: boolean;
  resultRewards: ItemStack[];
}

type EndCommand = 'chaos_dungeons_end_level' | 'element_dungeons_end_level';

/** What differs between the dungeons. One that waits for the verification also sends `verifyData`. */
export interface DungeonConfig
  extends Dungeon,
    Pick<ModeRun<EndCommand>, 'command' | 'bWaits' | 'timeoutTip' | 'failTip'> {
  readonly panel: 'PanelStageChaos' | 'PanelStageElement';
}

/** What is left of the experience for each level that the player is above a stage. */
const EXP_PUNISH = 0.8;

/** A ladder of levels. Entering one costs a ticket, and clearing it opens the next. */
export class DungeonManagerBase extends WillResetRecordManager {
  /** The lowest level not yet cleared. */
  static curLevel = 1;
  /** 0 until the player has chosen one; a load makes that the current level. */
  static curSelectLevel = 0;
  /**
   * Replaced and not changed in place: an assignment through `this` lands on the subclass, so each
   * dungeon gets its own map, while `set` on this one would reach all that still inherit it.
   */
  static stageId2Level = new Map<number, number>();

  /**
   * A subclass has to override this; the base has no dungeon of its own.
   */
  static get config(): DungeonConfig {
    throw new Error(`${this.RECORD_KEY} does not say which dungeon it is`);
  }

  static override loadRecord(): void {
    super.loadRecord();
    // After the load, since the default is the loaded `curLevel`. Only 0 is replaced, so a choice
    // already made stays.
    this.curSelectLevel ||= this.curLevel;
    this.stageId2Level = new Map(this.config.levels().map(({ stageId, level }) => [stageId, level]));
  }

  /** The highest level that is cleared; 0 while none is. */
  static getCurLevel(): number {
    return this.curLevel - 1;
  }

  static getLevelByStageId(stageId: number): number | undefined {
    return this.stageId2Level.get(stageId);
  }

  static getStageIdByLevel(level: number): number | undefined {
    return this.config.levels().find((row) => row.level === level)?.stageId;
  }

  static isLevelUnlock(level: number): boolean {
    return level <= this.curLevel;
  }

  static isStageUnlock(stageId: number): boolean {
    // A stage that is not on the ladder counts as level Infinity and is therefore locked.
    return this.isLevelUnlock(this.getLevelByStageId(stageId) ?? Infinity);
  }

  static isLevelPassed(level: number): boolean {
    return level < this.curLevel;
  }

  static hasNextLevel(): boolean {
    return this.getStageIdByLevel(this.curLevel + 1) !== undefined;
  }

  static getExpPunish(stageId: number): number {
    // With `curLevel` 5, a stage of level 3 keeps 0.8 ** 2 = 0.64 of its experience. The current
    // level, higher ones and unknown stages keep all of it.
    return EXP_PUNISH ** Math.max(this.curLevel - (this.getLevelByStageId(stageId) ?? this.curLevel), 0);
  }

  static isHaveTicket(count = 1): boolean {
    return mgrItems.getItemAmount(this.config.ticketId()) >= count;
  }

  static hasRedPoint(): boolean {
    return this.isHaveTicket() && mgrPlayMethod.isPlayMethodUnlocked(this.config.feature);
  }

  /** The last level once all are cleared. */
  static getSelectLevel(): number {
    // With ten levels all cleared, `curLevel` is 11 and the size of the map brings the answer back
    // to 10. Before a load the map is empty and the answer is 0.
    return Math.min(this.curSelectLevel, this.curLevel, this.stageId2Level.size);
  }

  static isLevelSelected(level: number): boolean {
    return this.getSelectLevel() === level;
  }

  static selectLevel(level: number): boolean {
    // A refused level leaves the choice and the record as they were.
    if (!this.isLevelUnlock(level)) return false;
    this.curSelectLevel = level;
    this.saveRecord();
    return true;
  }

  static start(level: number, multiple: number): void {
    // A level without a stage gets the same tip as a locked one. The tickets needed equal
    // `multiple`, so a triple run asks for three.
    const stageId = this.getStageIdByLevel(level);
    if (!stageId || !this.isLevelUnlock(level)) mgrTip.showMsgTip('未解锁');
    else if (!this.isHaveTicket(multiple)) mgrTip.showMsgTip('门票不足');
    else this.run(level, stageId, multiple);
  }

  private static run(level: number, stageId: number, multiple: number): void {
    const { mode, command, bWaits, timeoutTip, failTip, panel } = this.config;
    runMode({
      stageId,
      mode,
      title: db.get_from_stage_db(stageId)?.name ?? '',
      multiple,
      command,
      bWaits,
      timeoutTip,
      failTip,
      // Without `bWaits` the spread of `false` adds nothing, so the `verifyData` key is absent and
      // not merely undefined.
      payload: ({ drops, wuHunUseCount, killRoomMonsterIdxes, verifyData }) => ({
        level,
        rewards: drops,
        wuHunUseCount,
        killRoomMonsterIdxes,
        multiple,
        ...(bWaits && { verifyData }),
      }),
      take: ({ curLevel = this.curLevel, bAddLv, bWin, resultRewards }) => {
        // Must precede `selectLevel`, which refuses locked levels: going from 4 to 5, level 5
        // opens only through this assignment. A reply without `curLevel` keeps the old one.
        this.curLevel = curLevel;
        if (bAddLv) this.selectLevel(curLevel);
        return { bWin, accumulateDropItems: resultRewards };
      },
      goBack(outcome) {
        openCamp();
        // With no outcome the panel opens without a context, so it is told of neither a win nor a
        // loss.
        ViewManager.openPanel(panel, outcome && { bWin: outcome.bWin });
      },
    });
  }
}
