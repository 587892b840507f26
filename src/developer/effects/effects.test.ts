/*
 * Runs the effect components and drawing spaces in a headless engine. Each test builds loose
 * nodes, puts a component on one or makes a space around a camera, and reads back what became of
 * bones, tracks, cameras, sprites and layers. A new host starts before each test and is stopped
 * after it. What depends on a frame is read after host.frames or host.advance; the other effects
 * are expected at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { nodeAt, put, runningSkeleton } from '../../../tests/support/looseNodes';
import { Camera, CLEAR_FLAG } from '../../platform/engine/Camera';
import { frame } from '../../platform/engine/frame';
import { ccInstantiate } from '../../platform/engine/instantiate';
import { Material } from '../../platform/engine/Material';
import { RenderTexture } from '../../platform/engine/RenderTexture';
import { Sprite } from '../../platform/engine/Sprite';
import { Texture } from '../../platform/engine/Texture';
import { type HeadlessHost, startHeadless } from '../../platform/headless/startHeadless';
import { ComponentCalcGunAngle } from './ComponentCalcGunAngle';
import { ComponentLight } from './ComponentLight';
import { ComponentShadowFollow } from './ComponentShadowFollow';
import { DrawEraseSpace } from './DrawEraseSpace';
import { DrawMaskSpace } from './DrawMaskSpace';
import { Snapshot } from './Snapshot';

/**
 * The layer checks mean something only while loose nodes start on a layer other than this bit.
 */
const OWN_LAYER = 1 << 9;

let host: HeadlessHost;
beforeEach(() => {
  host = startHeadless({ assets: { brush: { width: 30, height: 20 } } });
});
afterEach(() => host.stop());

// x and y are the target's offset from the pivot. At (50, 50) the target stands at 45 degrees and
// the gun turns by half of that, 22.5. At (200, 1) half the angle would be about 0.14, which
// toBeCloseTo would not accept as 0, so so small an angle has to be dropped entirely.
test.each([
  { name: 'straight ahead', x: 200, y: 0, turn: 0 },
  { name: 'nearly ahead', x: 200, y: 1, turn: 0 },
  { name: 'at the pivot', x: 0, y: 0, turn: 0 },
  { name: 'above on the right', x: 50, y: 50, turn: 22.5 },
  { name: 'above on the left', x: -50, y: 50, turn: -22.5 },
])('a target $name turns the gun by $turn', ({ x, y, turn }) => {
  const skeleton = runningSkeleton();
  const pointB = nodeAt(300, 300);
  // pointC hangs below pointB, 10 to its right, so the line from B to C points straight along x.
  const points = { pointB, pointC: nodeAt(10, 0, pointB), targetNode: nodeAt(300 + x, 300 + y) };
  put(ComponentCalcGunAngle, { skeleton, ...points }).updateRotate();
  expect(skeleton.bones[0].rotation).toBeCloseTo(turn);
});

test('a light gives its material to the sprite', () => {
  const sprite = put(Sprite);
  const { material } = put(ComponentLight, { material: new Material('lit') }, sprite.node);
  host.frames();
  expect(sprite.sharedMaterial).toBe(material);
});

test("a shadow plays the body's animation behind it, never before its start", () => {
  const [entity, shadow] = [runningSkeleton(), runningSkeleton()];
  shadow.animation = 'idle';
  entity.timeScale = 2;
  // The lag counts at the body's speed. After 0.1 s the shadow would be at (0.1 - 0.2) * 2, below
  // zero, so it waits at 0. After 0.5 s it is at (0.5 - 0.2) * 2 = 0.6.
  const follow = put(ComponentShadowFollow, { entity, shadow, timeOffSet: -0.2, bShowShadow: true });
  host.advance(0.1);
  expect(shadow.getCurrent(0)).toMatchObject({ name: 'run', loop: true, trackTime: 0 });
  host.advance(0.4);
  expect(shadow.getCurrent(0)!.trackTime).toBeCloseTo(0.6);
  entity.clearTrack(0);
  host.frames();
  expect(shadow.getCurrent(0)).toBeNull();
  follow.bShowShadow = false;
  host.frames();
  expect(shadow.node.active).toBe(false);
});

test("a snapshot's camera follows its settings and the node's size, while its texture stays", () => {
  const node = nodeAt();
  // An empty node still gets a texture of 1 by 1, since the sides are raised to at least 1.
  node.transform2D!.setContentSize(0, 0);
  node.transform2D!.setAnchorPoint(0, 1);
  const snapshot = put(Snapshot, { priority: 70000 }, node);
  const camera = snapshot.camera!;
  const texture = camera.targetTexture;
  expect([camera.priority, camera.clearFlags]).toEqual([65535, CLEAR_FLAG.DEPTH_ONLY]);
  Object.assign(snapshot, { priority: 3.7, isRefresh: true });
  expect([camera.priority, camera.clearFlags]).toEqual([3, CLEAR_FLAG.SOLID_COLOR]);
  node.transform2D!.setContentSize(200, 80);
  // With the anchor at the top left, the middle lies at 200 * (0.5 - 0) = 100 and 80 * (0.5 - 1) =
  // -40. Half the height is 40, and far is the whole of it.
  expect([camera.node.x, camera.node.y, camera.orthoHeight, camera.far]).toEqual([100, -40, 40, 80]);
  expect(snapshot.sprite!.spriteFrame!.texture).toBe(texture);
  expect(texture).toMatchObject({ width: 1, height: 1 });

  // The copy brings its camera child along, and loading has to find that one instead of making a
  // second, hence one child.
  const copy = ccInstantiate(node);
  node.parent!.addChild(copy);
  expect([copy.childCount, copy.getComponent(Snapshot)!.camera!.priority]).toEqual([1, 3]);
  snapshot.destroy();
  // A destroyed snapshot no longer listens for the node's size, so far stays at 80.
  node.height = 500;
  expect([camera.targetTexture, texture!.destroyed, camera.far]).toEqual([null, true, 80]);
});

test("children are on a snapshot's layer only while they are below it and it is enabled", () => {
  const node = nodeAt();
  const first = nodeAt(0, 0, node);
  const snapshot = put(Snapshot, { layer: OWN_LAYER }, node);
  const later = [nodeAt(0, 0, node), nodeAt(0, 0, node), nodeAt(0, 0, node)];
  const onOwnLayer = () => [first, ...later].map(({ layer }) => layer === OWN_LAYER);
  later[1].removeFromParent();
  later[2].parent = nodeAt();
  expect(onOwnLayer()).toEqual([true, true, false, false]);
  snapshot.enabled = false;
  // The node is added while the snapshot is off, when the handler must leave its layer alone.
  later[1].parent = node;
  expect(onOwnLayer()).toEqual([false, false, false, false]);
});

test('an erasing space draws the source with its own copy of the material', () => {
  const given = new Material('erase');
  const space = new DrawEraseSpace(put(Camera, { visibility: OWN_LAYER }), given);
  const [erase, target] = [new Texture(10, 30), new RenderTexture(64, 48)];
  space.setDrawParam(new Texture(64, 48), erase, target);
  const { node, drawnMaterial } = space.sprite;
  expect([node.layer, node.width, node.height, space.camera.orthoHeight]).toEqual([OWN_LAYER, 64, 30, 24]);
  expect([drawnMaterial!.name, drawnMaterial!.getProperty('eraseTexture')]).toEqual(['erase', erase]);
  // The given material stays without properties, so the erase texture was set on a copy and does
  // not reach other users of the original.
  expect([given.properties.size, space.camera.targetTexture]).toEqual([0, target]);
  space.clear();
  expect(space.camera.targetTexture).toBeNull();
});

test('a brush keeps its mirroring through every factor, 0 included', () => {
  const space = new DrawMaskSpace(put(Camera));
  space.setBrush('brush', 1, 1);
  host.frames();
  expect([space.brush.width, space.brush.height]).toEqual([30, 20]);
  // The order 2, 0, 1 matters: a sign taken from the current scale would be lost at 0, and the
  // last step would no longer give -1.
  const scaleAt = (brushScale: number) => {
    space.brushScale = brushScale;
    return `${space.brush.scaleX},${space.brush.scaleY}`;
  };
  expect([2, 0, 1].map(scaleAt)).toEqual(['2,-2', '0,0', '1,-1']);
  space.setBrush('brush', 1, 1);
  // This follows the named brush without a frame between them. The width must still be 50 after
  // the frames, not the 30 of the asset.
  space.setBrushWithTexture(new RenderTexture(8, 8), 50);
  host.frames();
  expect([scaleAt(3), space.brush.width]).toEqual(['3,3', 50]);
});

test('a stamp is seen by exactly one drawn frame', () => {
  const space = new DrawMaskSpace(put(Camera));
  const seen: boolean[] = [];
  // Notes for each drawn frame whether the stamp was visible: once before the draw, then for the
  // two frames after it.
  frame.draw = () => seen.push(space.brush.active);
  const done = vi.fn();
  host.frames();
  space.draw(done);
  host.frames(2);
  expect(seen).toEqual([false, true, false]);
  expect(done).toHaveBeenCalledOnce();
});
