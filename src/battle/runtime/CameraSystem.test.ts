/*
 * Drives the camera of a plain battle and checks where the view settles, how it shakes and whether
 * the nearer view shown to the player keeps the hero in sight. `viewOf` starts a battle, runs it
 * briefly, pauses it and places hero and enemies by hand, so that the tests decide what moves.
 * `shownView` builds on it with a second camera that has a mocked drawn node. The tests then call
 * `update` directly and read the positions.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  fightPos,
  monster,
  type PlainMonster,
  registerPlainClasses,
  room,
  run,
  startBattle,
} from '../../../tests/support/plainBattle';
import { CameraSystem } from './CameraSystem';

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  registerPlainClasses();
});

/** A hero at the middle of a wide room that looks left, and enemies at these places. */
function viewOf(places: number[], width = 3000) {
  const big = room(fightPos(places.map((x) => monster('mon', { x })).reverse()));
  big.map.width = width;
  const battle = startBattle({ rooms: [big] });
  run(battle, 3);
  battle.bGamePause = true;
  battle.role.setPosition(0, 0);
  battle.role.forward = -1;
  (battle.enemies.items as unknown as PlainMonster[]).forEach((enemy, i) => {
    enemy.setPosition(places[i], 0);
    enemy.active = true;
  });
  const settle = () => {
    // The view nears its goal gradually, so it gets many updates, and rounding removes what is
    // left.
    for (let i = 0; i < 500; i++) battle.cameraSystem.update(0);
    return Math.round(battle.cameraSystem.nodePos.x);
  };
  return { battle, camera: battle.cameraSystem, settle };
}

// The hero looks left, so an empty room gives -150 and enemies on the right turn it to 150. The
// narrow room starts at -300; with half a screen of 360 its left edge holds the view at 60.
test.each([
  { name: 'ahead without enemies', places: [], x: -150 },
  { name: 'to the enemies on the right', places: [100, 300], x: 150 },
  { name: 'to the nearer side', places: [100, -400], x: 150 },
  { name: 'straight at a hero between enemies', places: [100, -100], x: 0 },
  { name: 'where it did when both sides are far', places: [400, -400], x: 150 },
  { name: 'at the edge of a room narrower than the screen', places: [], width: 600, x: 60 },
])('the view looks $name', ({ places, width, x }) => {
  const { settle, camera } = viewOf(places, width);
  camera.cameraRoleOffsetX = 150;
  expect(settle()).toBeCloseTo(x);
});

test('shakes of one kind add up, draw twice an offset, and end on the target', () => {
  const { battle, camera, settle } = viewOf([]);
  settle();
  const draws = vi.spyOn(battle.gameContext.qvMath, 'random');
  camera.addDitheringInfo(0.05, 5, 30, 5, 10, 10);
  camera.addDitheringInfo(0.05, 5, 30, 5, 10, 10);
  const shifts: number[] = [];
  for (let i = 0; i < 19; i++) {
    // The clock moves 0.06 a round, more than the 0.05 between two offsets, so each update draws a
    // new one.
    battle.gameLogicTime += 0.06;
    camera.update(0);
    expect(Math.abs(camera.nodePos.y)).toBeGreaterThanOrEqual(5);
    expect(Math.abs(camera.nodePos.y)).toBeLessThanOrEqual(10);
    // The settled view is at -150, so adding 150 leaves the bare offset.
    shifts.push(Math.abs(camera.nodePos.x + 150));
  }
  // 19 offsets at two draws each make 38. One request of 10 would have ended sooner, so the two
  // did add up.
  expect([Math.min(...shifts) >= 5, Math.max(...shifts) <= 30, draws.mock.calls.length]).toEqual([
    true,
    true,
    38,
  ]);
  expect(camera.isCameraAttachedTarget()).toBe(false);
  camera.update(0);
  expect(camera.nodePos).toEqual({ x: -150, y: 0 });
  expect(camera.isCameraAttachedTarget()).toBe(true);
});

/** The view of a hero in a room without enemies, with a camera that shows it. */
function shownView() {
  const { battle } = viewOf([]);
  const drawn = { orthoHeight: 0, node: { setPosition: vi.fn() }, screenToWorld: vi.fn() };
  const camera = new CameraSystem(drawn, battle);
  camera.initCameraRect();
  camera.setCameraFollowTarget(battle.role);
  return { battle, drawn, camera };
}

test('the player looks from nearer, and still sees a hero at the end of the room', () => {
  const { battle, drawn, camera } = shownView();
  battle.role.setPosition(-1450, 0);
  for (let i = 0; i < 500; i++) camera.update(0);
  const { nodePos, shownPos } = camera;
  const half = battle.halfWidth * camera.shownScale;
  // The hero stands 50 from the left wall at -1500. Both views stop with their left edge on that
  // wall, and the smaller half width puts the shown centre closer to it.
  expect([nodePos.x, shownPos.x]).toEqual([-1500 + battle.halfWidth, -1500 + half]);
  expect(drawn.node.setPosition).toHaveBeenLastCalledWith(shownPos.x, shownPos.y);
});

test('the player never loses sight of a hero whom a charge throws far', () => {
  const { battle, camera } = shownView();
  for (let i = 0; i < 500; i++) camera.update(0);
  const offsets: number[] = [];
  // The hero moves 450 in 30 updates. The offset is taken at each one, because the view lags
  // during the charge and its final place would hide the worst moment.
  for (let step = 1; step <= 30; step++) {
    battle.role.setPosition(step * 15, 0);
    camera.update(0);
    offsets.push(Math.abs(battle.role.x - camera.shownPos.x));
  }
  // Half the body is subtracted, so the whole hero has to stay in view, not just his middle.
  const halfBody = 40;
  expect(Math.max(...offsets)).toBeLessThan(battle.halfWidth * camera.shownScale - halfBody);
});
