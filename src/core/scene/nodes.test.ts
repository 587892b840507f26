/*
 * Checks the node helpers: tree walks, combined opacity, touch handlers, coordinate conversion,
 * and the jump and punch movements. The first tests work on bare nodes, while those that need a
 * screen size or passing time start a headless host and stop it at the end. `QuickTween` is
 * imported only for its effect, as it puts the `qt` builders on the nodes.
 */
import { expect, test } from 'vitest';
import { NODE_EVENT } from '../../platform/engine/NODE_EVENT';
import { Opacity2D } from '../../platform/engine/Opacity2D';
import { TouchNodeEvent } from '../../platform/engine/PointerEvents';
import { SceneNode } from '../../platform/engine/SceneNode';
import { startHeadless } from '../../platform/headless/startHeadless';
import './QuickTween';
import {
  calcRecursiveOpacity,
  convertFguiPosToScreenPos,
  convertScreenPosToFguiPos,
  recursionChildren,
  registerPointerHandler,
  registerTouchHandler,
} from './nodes';
import { jumpTo } from './tweens';

/**
 * Builds a root with children "a" and "c", and "b" below "a". A parent has to come before its
 * children in the list, because it is looked up by path: "a/b" finds "a" and adds "b" to it.
 */
function treeOf(): SceneNode {
  const root = new SceneNode('root');
  for (const path of ['a', 'a/b', 'c']) {
    const parent = path.includes('/') ? root.getChildByPath(path.slice(0, path.lastIndexOf('/')))! : root;
    parent.addChild(new SceneNode(path.slice(path.lastIndexOf('/') + 1)));
  }
  return root;
}

test('a walk visits parents first, or children first', () => {
  const visited: string[] = [];
  recursionChildren(treeOf(), (node) => visited.push(node.name));
  recursionChildren(treeOf(), (node) => visited.push(node.name), true);
  // Parents first gives a, b, c; children first gives b, a, c. The root itself is not visited in
  // either order.
  expect(visited.join('')).toBe('abcbac');
});

test('opacities multiply on the way up', () => {
  const parent = new SceneNode();
  const child = new SceneNode();
  child.parent = parent;
  for (const node of [parent, child]) node.addComponent(Opacity2D).opacity = 128;
  // 128 / 255 * 128 is about 64.25, so the result stays on the scale up to 255.
  expect(calcRecursiveOpacity(child)).toBeCloseTo(64.25, 2);
});

test.each([
  { name: 'one touch', register: registerTouchHandler, all: false, heard: 'began0 moved0 ended0 began1' },
  {
    name: 'all touches',
    register: registerPointerHandler,
    all: true,
    heard: 'BEGIN0 BEGIN1 MOVE0 MOVE1 END0 END1 BEGIN1',
  },
])('a handler follows $name, also the one with id 0', ({ register, all, heard }) => {
  // Touches 0 and 1 take turns in each phase. The single-touch handler stays with touch 0 until it
  // ends and ignores touch 1 meanwhile. Id 0 is the delicate one, as a plain truth test would take
  // it for no touch.
  const node = new SceneNode();
  const events: string[] = [];
  const note = (event: { name: string; touchId?: number }) => events.push(event.name + event.touchId);
  register(node, note as never, all);
  for (const type of [NODE_EVENT.TOUCH_START, NODE_EVENT.TOUCH_MOVE, NODE_EVENT.TOUCH_END]) {
    for (const touchId of [0, 1]) node.dispatchEvent(Object.assign(new TouchNodeEvent(type), { touchId }));
  }
  // A new start of touch 1 shows that the handler is free again after the first touch has ended.
  node.dispatchEvent(Object.assign(new TouchNodeEvent(NODE_EVENT.TOUCH_START), { touchId: 1 }));
  expect(events.join(' ')).toBe(heard);
});

test('places go from the interface to the screen and back', () => {
  const host = startHeadless({ width: 1440, height: 2960 });
  const at = convertFguiPosToScreenPos({ x: 0, y: 0 });
  // The interface counts y downwards and the screen upwards. Its 1280 units span the pixels from
  // 2760 down to 200, a factor of 2, which leaves 200 pixels of the 2960 free at each end.
  expect([at.x, at.y]).toEqual([0, 2760]);
  const back = convertScreenPosToFguiPos({ x: 0, y: 200 });
  expect([back.x, back.y]).toEqual([0, 1280]);
  host.stop();
});

test('jumps come down on their target', () => {
  const host = startHeadless();
  const hopper = new SceneNode();
  const jumper = new SceneNode();
  hopper.setPosition(10, 20);
  const hops = jumpTo(hopper, 1, 110, 20, 80, 2).start();
  const jump = jumper.qtJumpPosition({ x: 100, y: 0, z: 0 }, 50, 2, 1);
  host.advance(0.25);
  // After a quarter of the time the hopper has covered 25 of its 100 units in x and is at the top
  // of the first of two hops, 20 + 80. The jumper hasn't moved, since its builder doesn't start
  // it.
  expect([hopper.x, Math.round(hopper.y), jumper.x]).toEqual([35, 100, 0]);
  jump.start();
  let top = 0;
  for (let i = 0; i < 70; i++) {
    host.frames();
    top = Math.max(top, jumper.y);
  }
  expect([hopper.x, hopper.y, hops.running]).toEqual([110, 20, false]);
  expect([jumper.x, jumper.y]).toEqual([100, 0]);
  // The comparison is loose because no frame has to fall exactly on the peak.
  expect(top).toBeCloseTo(50, 0);
  host.stop();
});

test('a punch swings back to where it began, and one axis leaves the others alone', () => {
  const host = startHeadless();
  const node = new SceneNode();
  node.setPosition(5, 6, 7);
  node.qtPunchPosition({ x: 10, y: 0, z: 0 }, 1, { vibrato: 6 }).start();
  // Looks early in the punch, while the node is still swinging out in the direction of the punch.
  host.frames(5);
  expect(node.x).toBeGreaterThan(5);
  host.advance(1.2);
  // Built only after the punch has finished, because the builder takes x and z from where the node
  // is at the call.
  node.qtPositionY(60, 0.1).start();
  host.advance(0.2);
  expect([node.x, node.y, node.z]).toEqual([5, 60, 7]);
  host.stop();
});
