/*
 * Checks that the battle data fits together: rooms can be walked, monsters have prefabs, and
 * skeletons have clip lengths. The path tests build a PathfindingSystem in the room's size and
 * load its mesh before asking for polygons or paths.
 */
import { expect, test } from 'vitest';
import { PathfindingSystem } from '../../src/battle/collision/navmesh/PathfindingSystem';
import { monstersOf } from '../../src/battle/runtime/stageRooms';
import { effectSkeletons } from '../art/effectClips';
import { packBattle } from './packBattle';
import { PREFABS, serverData } from './prefabs';
import { ROOMS } from './rooms';
import { SKELETONS } from './skeletons';

test.each(Object.entries(ROOMS))(
  '%s can be walked from end to end, and its monsters stand on it',
  (_, room) => {
    const paths = new PathfindingSystem(room.map.width, room.map.height);
    paths.setNavigationData(room.navigation!);
    const { startPos, endPos } = room.pathPoints;
    const above = { ...endPos, y: 310 };
    for (const goal of [endPos, above, ...monstersOf(room)]) {
      expect(paths.findPolygon(goal as never)?.bObstacle).toBe(false);
      const way = paths.findPath(startPos as never, goal as never);
      // A path that stops short of the goal fails here, and so does an empty one, whose last point
      // is undefined.
      expect(way.at(-1)).toMatchObject({ x: goal.x, y: goal.y });
    }
    for (const { actorResData } of monstersOf(room))
      expect(PREFABS).toHaveProperty([actorResData.prefabUrl!]);
  },
);

test('a rock is walked around', () => {
  const room = ROOMS['map/room1'];
  const paths = new PathfindingSystem(room.map.width, room.map.height);
  paths.setNavigationData(room.navigation!);
  expect(paths.findPolygon({ x: 340, y: 310 } as never)?.bObstacle).toBe(true);
  // A straight walk needs no more than its two ends, so a third point means a bend.
  expect(paths.findPath({ x: 0, y: 310 } as never, { x: 700, y: 310 } as never).length).toBeGreaterThan(2);
});

test('every skeleton of a prefab has its clip lengths', () => {
  // The clip lengths are stored by skeleton id, so two paths with one id would leave the count
  // below short.
  const { spineTime } = serverData();
  for (const { skeleton } of Object.values(PREFABS))
    if (skeleton) expect(SKELETONS).toHaveProperty([skeleton]);
  // No two of them share an id.
  expect(Object.keys(spineTime)).toHaveLength(Object.keys({ ...effectSkeletons(), ...SKELETONS }).length);
  expect(packBattle().every(({ data }) => data)).toBe(true);
});
