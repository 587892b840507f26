/*
 * Sets up small prefab documents in memory and checks the node trees that PrefabJsonParser makes
 * of them. The battle data is set anew before every test and each parser gets its own id counter,
 * so no test depends on another. The checks cover ids, components, world coordinates and printing,
 * and what comes back when a prefab, a root or a clip is missing.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { mathTables } from '../../../content/battle/mathTables';
import { _GameContext } from './_GameContext';
import { LogicComponentFactory } from './LogicComponentFactory';
import { LogicGenericComponent } from './LogicGenericComponent';
import { LogicSkeleton } from './LogicSkeleton';
import { LogicTransform } from './LogicTransform';
import { LogicUUID } from './LogicUUID';
import { PrefabJsonParser } from './PrefabJsonParser';
import { QVMath } from './QVMath';

// The sine and arctangent tables are empty until this call, so it has to come before any angle is
// worked out.
QVMath.setServerMathData(mathTables());

/**
 * References in a prefab document are places in its array: at(3) means the record with index 3.
 */
const at = (id: number) => ({ __id__: id });

// In mon the root is record 2: record 1 has no _parent at all, and the parser looks for null.
// References 98 and 99 lead past the end of the array and must be passed over without using up an
// id.
beforeEach(() => {
  _GameContext.serverJsonData = {
    uuid: { 'a1/b2': 'Painter' },
    spineTime: { s1: { _url_: '2d/mon', idle: 1.5 } },
    prefab: {
      mon: [
        { __type__: 'PrefabInfo' },
        { __type__: 'Node', _name: 'noRoot' },
        {
          __type__: 'Node',
          _name: 'mon',
          _parent: null,
          _children: [at(3), at(99), at(4)],
          _components: [at(5)],
          _lscale: { x: -1, y: 2, z: 1 },
        },
        {
          __type__: 'Node',
          _name: 'body',
          _parent: at(2),
          _components: [at(6), at(98), at(7)],
          _lpos: { x: 10, y: 5, z: 0 },
          _euler: { x: 0, y: 0, z: 90 },
        },
        { __type__: 'Node', _parent: at(2), _active: false, _lrot: { x: 0, y: 0, z: 1, w: 0 } },
        { __type__: 'Transform2D', width: 80, height: 120, anchorX: 0.5, anchorY: 0 },
        { __type__: 'Skeleton', _skeletonData: { __uuid__: 's1' }, _enabled: false },
        { __type__: 'a1/b2', node: at(3), brush: 3 },
      ],
      hollow: [{ __type__: 'Node', _name: 'noRoot' }],
    },
  };
});

test('nodes draw ids before their children, and components come as their classes', () => {
  const ids = new LogicUUID();
  // Takes id 1, so the root gets 2 and shows that the parser continues the sequence it is handed.
  ids.getUUID();
  const { node } = new PrefabJsonParser(ids, 'mon');
  const [body, unnamed] = node!.children;
  expect([node, body, unnamed].map((n) => [n!.name, n!.uuid, n!.active])).toEqual([
    ['mon', '2', true],
    ['body', '3', true],
    ['Unnamed', '4', false],
  ]);
  expect(node!.getComponent(LogicTransform)).toMatchObject({ width: 80, height: 120, anchorY: 0, node });
  const skeleton = node!.getComponentInChildren(LogicSkeleton)!;
  expect([skeleton.skeletonData, String(skeleton), skeleton.node]).toEqual([
    's1',
    'Skeleton (disabled)',
    body,
  ]);
  const painter = body.getComponent(LogicGenericComponent)!;
  // The type id a1/b2 becomes Painter through the uuid table, and the reference to the node is
  // left out of the properties.
  expect([painter.getClassName(), painter.getProperties()]).toEqual([
    'Painter',
    { __type__: 'a1/b2', brush: 3 },
  ]);
  expect(String(LogicComponentFactory.createComponent('unknown/id'))).toBe('unknown/id (enabled)');
});

test('points go through turn, mirror and place of every parent', () => {
  const { node } = new PrefabJsonParser(new LogicUUID(), 'mon');
  const [body] = node!.children;
  node!.setPosition(100, 100);
  // The point (4, 0) turned by 90° is (0, 4); the body's place makes it (10, 9), the root's scale
  // of -1 and 2 makes it (-10, 18), and the root's place (90, 118).
  expect(body.convertToWorldSpaceAR({ x: 4, y: 0 }, { x: 0, y: 0 })).toEqual({ x: 90, y: 118 });
  expect(body.getWorldScale({ x: 0, y: 0 })).toEqual({ x: -1, y: 2 });
  node!.destroy();
  expect([node!.isValid, body.isValid]).toEqual([false, false]);
});

test('a node without angles is turned by its rotation', () => {
  const unnamed = new PrefabJsonParser(new LogicUUID(), 'mon').getChildByName('Unnamed')!;
  // z 1 and w 0 is a half turn about the z axis; without _euler the angle has to come from it.
  expect(unnamed.angle).toBeCloseTo(180);
  expect(unnamed.rotation).toMatchObject({ z: 1, w: expect.closeTo(0) });
});

test('the tree is listed and printed in the order of its building', () => {
  const parser = new PrefabJsonParser(new LogicUUID(), 'mon');
  expect(parser.getAllNodes().map(({ name }) => name)).toEqual(['mon', 'body', 'Unnamed']);
  expect(parser.printTree().split('\n')).toEqual([
    'mon',
    '  - LogicTransform (enabled)',
    '  body',
    '    - Skeleton (disabled)',
    '    - Painter (enabled)',
    '  Unnamed',
  ]);
});

test('what is missing is told and yields nothing', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(new PrefabJsonParser(new LogicUUID(), 'nowhere').node).toBeNull();
  expect(log).toHaveBeenCalledWith('缺少预制体: nowhere');
  expect(new PrefabJsonParser(new LogicUUID(), 'hollow').node).toBeNull();
  expect(error).toHaveBeenCalledWith('Root node not found', 'hollow');
  // Forgets the errors logged so far, so that the check below speaks only for the clip lookups: a
  // known skeleton without that clip gives 0 and no error.
  error.mockClear();
  expect(_GameContext.getSpineAnimTime('s1', 'idle')).toBe(1.5);
  expect(_GameContext.getSpineAnimTime('s1', 'none')).toBe(0);
  expect(error).not.toHaveBeenCalled();
  expect(_GameContext.getSpineAnimTime(_GameContext.getSpineUUID('2d/none'), 'idle')).toBe(0);
  expect(log).toHaveBeenLastCalledWith('缺少spine时间数据: null');
});
