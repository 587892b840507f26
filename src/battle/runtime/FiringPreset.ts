import type { XY } from '../../platform/math/points';
import type { MapActorRecord } from './RoomJson';

/** What a developer has set up in the sandbox. */
export interface FiringSetup {
  /** The hero's position. */
  pos: XY;
  monsterDatas: MapActorRecord[];
  /** Values that replace the hero's base attributes. */
  changedAttributes: Record<string, number>;
  /** The attributes that the info box watches. */
  showAttributes: string[];
}

export interface FiringPreset extends FiringSetup {
  /** The id of the account role that belongs to it. */
  uid: number;
  name: string;
}

export function firingMonsterRecord(stageId: number, id: string, prefabUrl: string): MapActorRecord {
  const actorResData = { name: 'firing_monster', components: [], prefabUrl };
  return { uid: 0, category: null, id, actorResData, x: 0, y: 0, stageId };
}

export function builtInSetup(): FiringSetup {
  const monster = {
    ...firingMonsterRecord(1, 'monster101', 'game/monster/mon01_d'),
    uid: 10000,
    x: 237,
    y: -73.50781249999989,
    scaleX: 1,
    scaleY: 1,
    width: 60,
    height: 149,
    anchorX: 0.5,
    anchorY: 0.1,
  };
  return { pos: { x: -60, y: -75 }, monsterDatas: [monster], changedAttributes: {}, showAttributes: [] };
}
