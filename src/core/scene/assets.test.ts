/*
 * Checks the asset loaders against a headless host whose pictures, skeleton and prefab are
 * declared up front. A load is requested, `host.settle()` lets the answers arrive, and then the
 * tests read the node, the callbacks and the reference counts. Holding back one address lets a
 * test choose the order in which answers come in.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { assets } from '../../platform/engine/assets';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Skeleton } from '../../platform/engine/Skeleton';
import { Sprite } from '../../platform/engine/Sprite';
import { Transform2D } from '../../platform/engine/Transform2D';
import { skeletonForm } from '../../platform/headless/HeadlessAssets';
import { type HeadlessHost, startHeadless } from '../../platform/headless/startHeadless';
import {
  getSkeketonAnimationDuration,
  getSkinIndex,
  loadPrefab,
  loadRes,
  loadSkeleton,
  loadSpriteFrame,
  loadSpriteFrameKeepHeight,
  loadSpriteFrameKeepSize,
  setSkeletonMix,
} from './assets';

let host: HeadlessHost;

// Each test gets its own host with the same four assets. The console is silenced because failed
// loads, which several tests provoke on purpose, write warnings.
beforeEach(() => {
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  host = startHeadless({
    assets: {
      a: { width: 200, height: 100 },
      b: { width: 50, height: 50 },
      hero: skeletonForm({ clips: { run: 0.5, idle: 1, atk: 2, die: 3 }, skins: ['plain', 'gold'] }),
      box: new SceneNode('box'),
    },
  });
});
afterEach(() => {
  host.stop();
  vi.restoreAllMocks();
});

/**
 * The default size of 30 by 40 differs from both pictures, so a kept size can be told from a
 * loaded one.
 */
function spriteOf(width = 30, height = 40): Sprite {
  const node = new SceneNode();
  node.addComponent(Transform2D).setContentSize(width, height);
  return node.addComponent(Sprite);
}

// Picture "a" is 200 by 100. Keeping the height of 40 gives a width of 200 * 40 / 100 = 80.
test.each([
  [loadSpriteFrame, 200, 100],
  [loadSpriteFrameKeepSize, 30, 40],
  [loadSpriteFrameKeepHeight, 80, 40],
] as const)('%o sizes the node', (load, width, height) => {
  const sprite = spriteOf();
  load(sprite, 'a');
  host.settle();
  expect([sprite.node.width, sprite.node.height]).toEqual([width, height]);
});

test('the picture asked for last stays, whatever arrives late, and its count ends with the node', () => {
  const sprite = spriteOf();
  const done = vi.fn();
  // With "a" held back, the later request for "b" is answered first. When "a" is released, the
  // sprite's `_url_` already names "b", so the late picture is dropped.
  host.assets.hold('a/spriteFrame');
  loadSpriteFrame(sprite, 'a', done);
  loadSpriteFrame(sprite, 'b', done);
  host.settle();
  host.assets.release('a/spriteFrame');
  host.settle();
  const picture = assets.get('b/spriteFrame', 'spriteFrame')!;
  expect(sprite.spriteFrame).toBe(picture);
  // A failed load leaves the picture and its count alone, yet `done` still runs: once each for
  // "a", "b" and "gone".
  loadSpriteFrame(sprite, 'gone', done);
  host.settle();
  expect(done).toHaveBeenCalledTimes(3);
  expect(picture.refCount).toBe(1);
  sprite.node.destroy();
  expect(picture.refCount).toBe(0);
  // The sprite's node is destroyed by now. The callback still comes, but the picture is neither
  // shown nor counted.
  loadSpriteFrame(sprite, 'a', done);
  host.settle();
  expect(done).toHaveBeenCalledTimes(4);
  expect(assets.get('a/spriteFrame', 'spriteFrame')!.refCount).toBe(0);
});

test('a skeleton wears its last skin, idles, and blends every two clips but the death', () => {
  const skeleton = new SceneNode().addComponent(Skeleton);
  loadSkeleton(skeleton, 'hero');
  host.settle();
  expect([skeleton.skin, skeleton.animation]).toEqual(['gold', 'idle']);
  // An unknown skin gives index 0, the same as the first skin, so the result can't tell whether a
  // skin exists.
  expect([getSkinIndex(skeleton, 'gold'), getSkinIndex(skeleton, 'none')]).toEqual([1, 0]);
  expect([
    getSkeketonAnimationDuration(skeleton, 'atk'),
    getSkeketonAnimationDuration(skeleton, 'fly'),
  ]).toEqual([2, 0]);
  // Without "die" three clips remain, which make three pairs and six directed mixes. That is below
  // the block size of 64, so one task sets them, and they are expected right after the call
  // without settling the host.
  const mixes = vi.spyOn(skeleton, 'setMix');
  setSkeletonMix(skeleton);
  expect(mixes.mock.calls.map(([from, to]) => `${from}-${to}`).join(' ')).toBe(
    'run-idle idle-run run-atk atk-run idle-atk atk-idle',
  );
});

test('a prefab is held by what is made of it, and a resource that is there answers at once', () => {
  const made: (SceneNode | null)[] = [];
  loadPrefab('box', (node) => made.push(node));
  loadPrefab('none', (node) => made.push(node));
  host.settle();
  // The second entry is null because "none" doesn't exist, so reading its address gives undefined.
  expect(made.map((node) => node?._url_)).toEqual(['box', undefined]);
  const prefab = assets.get('box', 'prefab')!;
  expect(prefab.refCount).toBe(1);
  made[0]!.destroy();
  expect(prefab.refCount).toBe(0);
  const answer = vi.fn();
  loadRes('box', 'prefab', answer);
  // There is no `settle` before this check: a resource that is already loaded must be handed over
  // before `loadRes` returns.
  expect(answer).toHaveBeenCalledExactlyOnceWith(null, prefab);
  loadRes('none', 'json', answer);
  host.settle();
  expect(answer).toHaveBeenLastCalledWith(expect.any(Error), null);
});
