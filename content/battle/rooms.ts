import type { FightPos, MapActorRecord, RoomJson } from '../../src/battle/runtime/RoomJson';
import { navigationMesh } from './navigationMesh';

const HEIGHT = 1680;
const HIDE = 0;
const WAIT = 2;

export interface MonsterPlan {
  prefab: string;
  x: number;
  y: number;
  id?: string;
  /** Comes out of hiding that many seconds after its wave has started; otherwise it stands there waiting. */
  after?: number;
}

interface RoomPlan {
  width: number;
  background: string;
  /** Walkable everywhere but here. */
  rock?: { left: number; right: number; bottom: number; top: number };
  fights: { x: number; range: number; waves: MonsterPlan[][] }[];
}

const melee = (x: number, y: number, after?: number) => ({ prefab: 'game/monster/mon01_d', x, y, after });
const soldier = (x: number, y: number, after?: number) => ({ prefab: 'game/monster/mon14_d', x, y, after });
const archer = (x: number, y: number, after?: number) => ({ prefab: 'game/monster/mon02_d', x, y, after });

/** By the name under which `room_module_db` reads them. */
const PLANS: Readonly<Record<string, RoomPlan>> = {
  'map/room1': {
    width: 1920,
    background: 'game/bg/map1/ground1',
    rock: { left: 260, right: 420, bottom: 200, top: 420 },
    fights: [
      {
        x: -200,
        range: 200,
        waves: [[melee(120, 40)], [melee(200, -60, 1), archer(320, 60, 1)]],
      },
      { x: 420, range: 200, waves: [[melee(500, 60, 0), melee(540, -80, 1), archer(600, 0, 2)]] },
    ],
  },
  'map/room2': {
    width: 2880,
    background: 'game/bg/map1/ground2',
    fights: [
      {
        x: -500,
        range: 300,
        waves: [
          [melee(-100, 80), melee(-60, -80)],
          [{ prefab: 'game/monster/elite01_d', x: 100, y: 0, id: 'elite', after: 0 }, archer(260, 100, 1)],
        ],
      },
      { x: 500, range: 300, waves: [[archer(900, 60), archer(900, -60), soldier(760, 0, 1)]] },
    ],
  },
  'map/room3': {
    width: 1920,
    background: 'game/bg/map1/ground3',
    fights: [
      {
        x: 0,
        range: 300,
        waves: [[{ prefab: 'game/monster/boss01_d', x: 380, y: 0, id: 'boss', after: 1 }]],
      },
    ],
  },
  'map/room4': {
    width: 1920,
    background: 'game/bg/map1/ground3',
    fights: [
      {
        x: 0,
        range: 300,
        waves: [[{ prefab: 'game/monster/w_boss_01_d', x: 380, y: 0, id: 'boss', after: 1 }]],
      },
    ],
  },
  /** Training grounds place their monsters themselves. */
  'map/training': { width: 1920, background: 'game/bg/map1/ground1', fights: [] },
};

export function roomOf({ width, background, rock, fights }: RoomPlan): RoomJson {
  let uid = 0;
  const monster = ({ prefab, x, y, id = 'monster', after }: MonsterPlan): MapActorRecord => ({
    uid: ++uid,
    category: null,
    id,
    actorResData: { name: id, prefabUrl: prefab, components: [] },
    x,
    y,
    scaleX: -1,
    state: after === undefined ? WAIT : HIDE,
    delayTime: after ?? 0,
  });
  const fightPoses: FightPos[] = fights.map(({ x, range, waves }, i) => ({
    name: `fightPos${i + 1}`,
    x,
    y: 0,
    range,
    waves: waves.map((wave) => wave.map(monster)),
  }));
  const [right, top] = [width / 2, HEIGHT / 2];
  return {
    map: { width, height: HEIGHT, x: 0, y: 0 },
    fightPoses,
    actors: [
      {
        uid: ++uid,
        category: 'BACKGROUND',
        id: '',
        actorResData: {
          name: 'ground',
          prefabUrl: '',
          components: [{ type: 1, data: { url: background } }],
        },
        x: 0,
        y: 0,
        zIndex: 1,
        scaleX: 1,
        scaleY: 1,
        width,
        height: HEIGHT,
        anchorX: 0.5,
        anchorY: 0.5,
      },
    ],
    pathPoints: {
      startPos: { name: 'startPos', x: 260 - right, y: 0 },
      endPos: { name: 'endPos', x: right - 130, y: 0 },
    },
    roadPath: null,
    navigation: rock
      ? navigationMesh(
          [-right, rock.left, rock.right, right],
          [-top, rock.bottom, rock.top, top],
          (column, row) => column === 1 && row === 1,
        )
      : navigationMesh([-right, right], [-top, top]),
  };
}

export const ROOMS: Readonly<Record<string, RoomJson>> = Object.fromEntries(
  Object.entries(PLANS).map(([path, plan]) => [path, roomOf(plan)]),
);
