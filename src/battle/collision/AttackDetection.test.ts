/*
 * Drives an attack's detection by hand with update calls and watches which windows query for
 * targets, hit and count. The helper supplies the table row and an owner whose query answers at
 * once, so everything a window causes can be checked right after the update.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { DETECTION_GROUP } from '../../config/Const';
import { db } from '../../config/db';
import { MsgHandler } from '../../core/bus/MsgHandler';
import type { FightActor } from '../actors/fight/FightActor';
import { AttackDetection } from './AttackDetection';

const TARGETS = ['a target'];

afterEach(() => vi.restoreAllMocks());

/** An attack over these windows whose every query finds TARGETS. */
function attack(windows: [number, string, number][] | null, duration = 1, more: object = {}) {
  // Null windows make the row itself null, which stands for an unknown row.
  const row = windows && {
    detectionProgress: windows,
    detectionGroup: 'ENEMY',
    attackType: 'GROUP',
    triggerMessage: 'SHAKE',
    messageParam: 'hard',
  };
  // Replaced by plain assignment, which restoreAllMocks does not undo; each call of attack sets
  // its own row.
  (db as any).get_from_collision_detection_db = () => row;
  // The sixth argument is the callback that receives the targets found.
  const query = vi.fn((...args: any[]) => args[5](TARGETS));
  const owner = {
    position: { x: 0, y: 0 },
    forward: -1,
    controller: { tryDetectionWithShape: query },
    ...more,
  };
  const hits = vi.fn();
  const counts = vi.fn();
  const detection = new AttackDetection('row', owner as unknown as FightActor, duration, hits, counts);
  return { detection, owner, query, hits, counts };
}

test('windows fire at their share of the clip, one an update, counted from the one before', () => {
  const { detection, hits } = attack(
    [
      [0, 'A', 1],
      [0.5, 'B', 2],
      [0.5, 'C', 3],
    ],
    2,
  );
  // The clip lasts 2 s, so share 0.5 means 1 s. The first window fires at 0.1 s; the second needs
  // 1 s from there and comes with the fourth update. The third has the same share, so it follows
  // one update later.
  const fired = [0.1, 0.5, 0.4, 0.1, 0.1, 9].map((dt) => {
    detection.update(dt);
    return hits.mock.calls.length;
  });
  expect(fired).toEqual([1, 1, 1, 2, 3, 3]);
  expect(hits.mock.calls).toEqual([1, 2, 3].map((param) => [TARGETS, param, 'GROUP']));
});

test('a window asks at the owner place of that moment, with the facing of the start, and sends its message', () => {
  const { detection, owner, query } = attack([[0.5, 'BLOW', 1]], 0);
  const send = vi.spyOn(MsgHandler, 'sendMsg');
  // Both changes come after the detection is built: the query must show the new place but the old
  // facing, -1.
  owner.forward = 1;
  owner.position.x = 70;
  detection.update(0.5);
  const [group, position, facing, shape, percent] = query.mock.calls[0];
  expect([group, position.x, facing, shape, percent]).toEqual([DETECTION_GROUP.ENEMY, 70, -1, 'BLOW', 100]);
  expect(send).toHaveBeenCalledWith('SHAKE', 'hard');
});

test('a dead owner counts windows but hits nobody; after destroy nothing fires', () => {
  const { detection, hits, counts } = attack(
    [
      [0, 'A', 1],
      [0.1, 'A', 1],
    ],
    1,
    { bDead: true },
  );
  detection.update(0.1);
  expect([counts.mock.calls, hits.mock.calls]).toEqual([[[1]], []]);
  detection.destroy();
  // Long enough for the second window, which would raise the count if destroy had not stopped it.
  detection.update(9);
  expect(counts).toHaveBeenCalledTimes(1);
});

test('an unknown row costs one log line and no window', () => {
  // Catches the log line, so that it can be counted and stays out of the test output.
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { detection, query } = attack(null);
  detection.update(9);
  expect([log.mock.calls.length, query.mock.calls.length]).toEqual([1, 0]);
});
