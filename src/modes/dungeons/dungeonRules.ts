/*
 * Describes the two dungeons as objects of the same shape and turns a stage id into a level, so
 * that a passed stage can be judged from a given role's record. The tables are read through
 * functions, thus at the time of the call and not when the module loads.
 */
import { GAME_MODE } from '../../config/Const';
import { db } from '../../config/db';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import type { RoleState } from '../../role/RoleState';

export interface DungeonLevel {
  readonly level: number;
  readonly stageId: number;
}

/** What client and server both know of a dungeon. */
export interface Dungeon {
  readonly mode: GAME_MODE;
  readonly feature: PLAY_METHOD;
  /** From level 1 up, without gaps. */
  levels(): DungeonLevel[];
  ticketId(): string;
}

export const CHAOS_DUNGEON: Dungeon = {
  mode: GAME_MODE.CHAOS_DUNGEONS,
  feature: PLAY_METHOD.CHAOS_DUNGEONS,
  levels: () => Object.values(db.get_chaos_dungeons_db()),
  ticketId: () => db.get_from_chaos_dungeons_base_config_db(1)!.ticketId,
};

export const ELEMENT_DUNGEON: Dungeon = {
  mode: GAME_MODE.ELEMENT_DUNGEONS,
  feature: PLAY_METHOD.ELEMENT_DUNGEONS,
  levels: () => Object.values(db.get_element_dungeons_db()),
  ticketId: () => db.get_from_element_dungeons_base_config_db(1)!.ticketId,
};

/** Infinity for a stage that is not the dungeon's. */
export function levelOf(dungeon: Dungeon, stageId: number): number {
  return dungeon.levels().find((row) => row.stageId === stageId)?.level ?? Infinity;
}

/**
 * With a curLevel of 3, levels 1 and 2 count as passed and 3 does not. A role without the field
 * starts at 1, so nothing is passed, and the Infinity of a foreign stage is never below it.
 */
export function isChaosStagePassed(role: RoleState, stageId: number): boolean {
  return levelOf(CHAOS_DUNGEON, stageId) < (role.record('mgrChaosDungeons').curLevel ?? 1);
}
