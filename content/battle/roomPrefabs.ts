/*
 * Turns every room plan into a tree of nodes for the room editor and packs these trees together
 * with the editor's own root scene. Each plan first goes through `roomOf`, so the editor gets the
 * same fights, waves and monster records as the room's file. `roomPrefabOf` then hangs them under
 * `bg`, `actors`, `pathPoints` and `colliders`. Obstacles come straight from the plan, because
 * `roomOf` doesn't read them.
 */
import type { MapActorRecord } from '../../src/battle/runtime/RoomJson';
import type { PackedResource } from '../PackedResource';
import { type NodePlan, recordsOf, ref } from '../scenes';
import { PREFABS } from './prefabs';
import { PLANS, type RoomPlan, roomOf } from './rooms';

/** No other camera sees it, and the editor's camera sees nothing else. */
const EDITOR_LAYER = 1 << 30;

/**
 * The refs are paths through the children's names below, so renaming a child means changing its
 * ref too.
 */
const GAME_ROOT: NodePlan = {
  name: 'GameRoot',
  layer: EDITOR_LAYER,
  components: {
    ComponentGameEditor: {
      camera: ref('camera/Camera'),
      root: ref('root'),
      graphics: ref('graphics/Graphics'),
    },
  },
  children: [
    {
      name: 'camera',
      at: [0, 0, 1000],
      components: {
        Camera: { priority: 1, visibility: EDITOR_LAYER, clearColor: { r: 40, g: 38, b: 48, a: 255 } },
      },
    },
    { name: 'root', layer: EDITOR_LAYER },
    { name: 'graphics', layer: EDITOR_LAYER, components: { Graphics: {} } },
  ],
};

function monsterNode(monster: MapActorRecord, originX: number): NodePlan {
  const { id, actorResData, x, y, scaleX, state, delayTime } = monster;
  // `roomOf` gives each monster a prefab URL. It must also be a key of `PREFABS`, or reading
  // `.skeleton` throws.
  const prefab = actorResData.prefabUrl!;
  const skeletonData = { __path__: PREFABS[prefab].skeleton, __kind__: 'skeleton' };
  // Records count x from the middle of the room, but the node hangs under its fight position. A
  // boar at 120 in the fight at -200 gets 120 - (-200) = 320. Fight positions have y 0, so y stays
  // as it is.
  return {
    name: actorResData.name,
    prefab,
    at: [x - originX, y],
    bMirrored: scaleX === -1,
    components: { ComponentMonster: { monsterId: id, state, delayTime } },
    children: [{ name: 'default', components: { Skeleton: { skeletonData, animation: 'idle' } } }],
  };
}

/** The room as the room editor shows it and reads it. */
export function roomPrefabOf(name: string, plan: RoomPlan): NodePlan {
  const { map, fightPoses, pathPoints } = roomOf(plan);
  const Transform2D = { width: map.width, height: map.height };
  const spriteFrame = { __path__: `${plan.background}/spriteFrame`, __kind__: 'spriteFrame' };
  const ground = { name: 'ground', components: { Transform2D, Sprite: { spriteFrame } } };
  const positions = fightPoses.map(
    ({ name, x, range, waves }): NodePlan => ({
      name,
      at: [x, 0],
      components: { MapAttackRangeShow: { range } },
      children: waves.map((wave, i) => ({
        name: `wave${i + 1}`,
        children: wave.map((monster) => monsterNode(monster, x)),
      })),
    }),
  );
  // A plan without obstacles still gets its `colliders` node, only with no children.
  const colliders = (plan.obstacles ?? []).map((corners, i) => ({
    name: `collider${i + 1}`,
    components: { SparkPolygonCollider2D: { points: corners.map(([x, y]) => ({ x, y })) } },
  }));
  return {
    name,
    children: [
      { name: 'bg', components: { Transform2D }, children: [ground] },
      { name: 'actors', children: positions },
      {
        name: 'pathPoints',
        children: Object.values(pathPoints).map(({ name, x, y }) => ({ name, at: [x, y] })),
      },
      { name: 'colliders', children: colliders },
    ],
  };
}

/** Only the room editor loads these. */
export function packRoomPrefabs(): PackedResource[] {
  const prefab = (path: string, root: NodePlan): PackedResource => ({
    path,
    kind: 'prefab',
    data: recordsOf(root),
  });
  return [
    prefab('game/GameRoot', GAME_ROOT),
    ...Object.entries(PLANS).map(([path, plan]) => {
      // Relies on every key of `PLANS` starting with `map/`: `map/room1` becomes `room1` and is
      // packed as `map/prefab/room1`.
      const name = path.slice('map/'.length);
      return prefab(`map/prefab/${name}`, roomPrefabOf(name, plan));
    }),
  ];
}
