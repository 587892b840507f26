/*
 * Runs the room components on a headless host and checks the nodes they leave or the shapes they
 * draw. `place` starts the host and puts a component under the current scene, so a test calls it
 * before it makes other nodes. `host.frames` then lets the components start and update, and
 * `afterEach` stops the host.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { Component } from '../../../platform/engine/Component';
import { Graphics } from '../../../platform/engine/Graphics';
import { Prefab } from '../../../platform/engine/Prefab';
import { SceneNode } from '../../../platform/engine/SceneNode';
import { scenes } from '../../../platform/engine/scenes';
import { Transform2D } from '../../../platform/engine/Transform2D';
import { type HeadlessHost, startHeadless } from '../../../platform/headless/startHeadless';
import { ComAddMapAttackRangeShow } from './ComAddMapAttackRangeShow';
import { ComponentMonsterGenerator } from './ComponentMonsterGenerator';
import { MapAttackChildRangeShow } from './MapAttackChildRangeShow';
import { MapAttackRangeShow } from './MapAttackRangeShow';
import { MapController } from './MapController';
import { MapLayout } from './MapLayout';
import { MapPrefabZIndex } from './MapPrefabZIndex';

let host: HeadlessHost;
afterEach(() => {
  host.stop();
  vi.restoreAllMocks();
});

function childOf(parent: SceneNode, x = 0, y = 0): SceneNode {
  const node = new SceneNode('child');
  node.addComponent(Transform2D);
  node.setPosition(x, y);
  parent.addChild(node);
  return node;
}

/**
 * The values are set before the first frame runs, so `start` and `update` already see them.
 */
function place<T extends Component>(type: new () => T, values: Partial<T> = {}): T {
  host = startHeadless();
  return Object.assign(childOf(scenes.current).addComponent(type), values);
}

const shapesOf = (node: SceneNode) =>
  node.getComponent(Graphics)!.calls.filter(([name]) => name === 'rect' || name === 'circle');

// `names` runs row by row, and `last` is where the final piece stands. 1100 / 512 rounds up to
// three columns, while a height of 100 gives a single row, which takes the top pieces.
test.each([
  { size: [1000, 600], names: 'leftTop rightTop leftBottom rightBottom', last: [512, -512] },
  { size: [512, 1536], names: 'leftTop left leftBottom', last: [0, -1024] },
  { size: [1100, 100], names: 'leftTop top rightTop', last: [1024, 0] },
])('a layout of $size has only its pieces as children', ({ size: [width, height], names, last }) => {
  const { node } = place(MapLayout);
  host.frames();
  // A stray child, which the layout for the new size has to sweep away.
  childOf(node);
  node.transform2D!.setContentSize(width, height);
  host.frames();
  expect(node.children.map(({ name }) => name).join(' ')).toBe(names);
  expect(node.children.at(-1)!.position.equals({ x: last[0], y: last[1], z: 0 } as never)).toBe(true);
});

test('ranges are drawn for the children, and a child that has its own keeps it', () => {
  const { node } = place(ComAddMapAttackRangeShow);
  node.addComponent(MapAttackChildRangeShow).range = 70;
  const [bare, own] = [childOf(node, 10, 20), childOf(node)];
  own.addComponent(MapAttackRangeShow);
  // Being inactive, it must add no circle to the parent's drawing.
  childOf(node).active = false;
  host.frames(2);
  // Forces a second drawing: the lower edge moves from -200 to -200 + 50 = -150, and the side
  // stays 400.
  bare.getComponent(MapAttackRangeShow)!.offSetY = 50;
  host.frames();
  expect(shapesOf(bare)).toEqual([['rect', -200, -150, 400, 400]]);
  expect(shapesOf(own).join(' ')).toBe('circle,0,0,5 circle,0,0,300');
  expect(shapesOf(node).join(' ')).toBe('circle,10,20,5 circle,10,20,70 circle,0,0,5 circle,0,0,70');
});

test("a generator's preview follows its switch and its prefab", () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const generator = place(ComponentMonsterGenerator, { monsterPrefab: new Prefab(new SceneNode('boar')) });
  const fromNode = (generator.fromNode = childOf(generator.node));
  const shownAfter = (change: Partial<ComponentMonsterGenerator>) => {
    Object.assign(generator, change);
    // Two frames, since a change of prefab destroys in one and creates in the next.
    host.frames(2);
    return fromNode.children.map(({ name }) => name);
  };
  expect(shownAfter({})).toEqual([]);
  expect(shownAfter({ bPreview: true })).toEqual(['boar']);
  expect(shownAfter({ monsterPrefab: new Prefab(new SceneNode('wolf')) })).toEqual(['wolf']);
  // A second child makes the generator remove both. The removed preview is still remembered, so
  // none appears until the switch goes off and on.
  childOf(fromNode);
  expect(shownAfter({})).toEqual([]);
  shownAfter({ bPreview: false });
  expect(shownAfter({ bPreview: true })).toEqual(['wolf']);
});

test('children are put on whole units with the lower in front, and their children beside them', () => {
  const { node } = place(MapPrefabZIndex, { bHaveChild: false });
  // Math.round takes -2.5 to -2. The inner child keeps its place in the world as it moves up, so
  // it lands at -2 + 5 = 3 and 10 + 100 = 110.
  childOf(childOf(node, -2.5, 10.4), 5, 100);
  // The first zIndex comes from the unrounded y, 100000 - 10.4; a later frame makes it 99990.
  host.frames(3);
  expect(node.children.map(({ x, y, zIndex }) => [x, y, zIndex])).toEqual([
    [3, 110, 99890],
    [-2, 10, 99990],
  ]);
});

test('a layer of background fills the two fields that the camera sees, with copies that it uses again', () => {
  const map = place(MapController, { layerRunScale: [0.5] });
  const root = childOf(map.node);
  Object.assign(map, { layerRoots: [root], layerPrefabs: [childOf(root)] });
  // A step of 500 at half speed is 250 units, less than a field, so at most one new field appears
  // at a time and three copies are enough.
  for (let cameraX = 8000; cameraX >= 2000; cameraX -= 500) map.updateWithCameraX(cameraX, 1);
  const filled = [...map.filed2Node[0]].map(([field, { x }]) => [field, x]);
  expect([root.x, root.childCount, Object.fromEntries(filled)]).toEqual([1000, 3, { 1: 960, 2: 1920 }]);
});
