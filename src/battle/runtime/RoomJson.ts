import type { ACTOR_CATEGORY, MONSTER_STATE } from '../../config/Const';
import type { XY } from '../../platform/math/points';
import type { NavigationData } from '../collision/navmesh/NavigationData';
import type { MonsterResultInfo } from './PlayerSnapShot';

/** What an actor is built from: a prefab, or plain components when it has none. */
export interface ActorResData {
  name: string;
  prefabUrl: string | null;
  components: { type: number; data: any }[];
}

/** An actor as the room files, and code that makes more of them, describe it. */
export interface MapActorRecord {
  uid?: number;
  /** A monster has none: its row in `monster_prefab_db` says it. */
  category: ACTOR_CATEGORY | null;
  id: string;
  actorResData: ActorResData;
  x: number;
  y: number;
  zIndex?: number;
  scaleX?: number;
  scaleY?: number;
  width?: number;
  height?: number;
  anchorX?: number;
  anchorY?: number;
  state?: MONSTER_STATE;
  /** Whole seconds after the start of its wave at which a hidden monster comes. */
  delayTime?: number;
  /** Added after the room has loaded; a summoned monster has none. */
  monsterResultInfo?: MonsterResultInfo;
  /** Only on records that the training ground makes. */
  stageId?: number;

  _g_monsterPrefabPath?: string;
  _g_monsterX?: number;
  _g_monsterY?: number;
  _g_monsterAmount?: number;
  _g_monsterFirstGap?: number;
  _g_monsterTimeGap?: number;
  _g_monsterState?: string;
  _g_monsterCategory?: ACTOR_CATEGORY;
  _g_monsterId?: string;
  _g_relateKey?: string;
}

export interface FightPos extends XY {
  name: string;
  /** The fight starts when the hero is this near. */
  range: number;
  waves: MapActorRecord[][];
}

export interface PathPoint extends XY {
  name: string;
}

export interface RoadSegment {
  type: number;
  elements: { uid: number; type: number; pos: XY; lastUid: number; nextUid: number }[];
}

/** A room file. Its middle is the origin; the hero walks from "startPos" to "endPos". */
export interface RoomJson {
  map: { width: number; height: number; x: number; y: number };
  fightPoses: FightPos[];
  actors: MapActorRecord[];
  pathPoints: Record<string, PathPoint>;
  roadPath: RoadSegment | null;
  navigation: NavigationData | null;
}
