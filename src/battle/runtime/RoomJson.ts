import type { ACTOR_CATEGORY, MONSTER_STATE } from '../../config/Const';
import type { MonsterResultInfo } from './PlayerSnapShot';
import type { XY } from './points';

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
  /** Put on after loading; a summoned monster has none. */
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

/** The walkable mesh of a room; its records refer to each other by place, −1 for none. */
export interface NavigationData {
  allPointDatas: XY[];
  allEdgeDatas: { START: number; END: number; LEFT_TRI: number; RIGHT_TRI: number }[];
  allTriangleDatas: {
    pointA: number;
    pointB: number;
    pointC: number;
    edge1: number;
    edge2: number;
    edge3: number;
    bObstacle: boolean;
    centerOfGravity: XY;
  }[];
  allPolygonDatas: {
    triangles: number[];
    points: number[];
    neighbours: number[];
    edges: number[];
    bObstacle: boolean;
    centerOfGravity: XY;
  }[];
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
