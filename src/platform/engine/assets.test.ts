/*
 * Checks the shared asset cache against a headless host whose answers arrive only when a test
 * moves it on. Each test puts raw data behind a path, asks `assets` for it, lets the host run with
 * `settle`, `advance` or `frames`, and then reads the cache. The prefab tests go on to
 * `ccInstantiate` and look at the nodes it builds. Reading before the host has run would find
 * nothing, so the order of these steps matters.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { skeletonForm } from '../headless/HeadlessAssets';
import { type HeadlessHost, startHeadless } from '../headless/startHeadless';
import { assets } from './assets';
import type { JsonAsset } from './dataAssets';
import { ccInstantiate } from './instantiate';
import { SceneNode } from './SceneNode';
import { Skeleton } from './Skeleton';
import { Sprite } from './Sprite';
import { Transform2D } from './Transform2D';

/**
 * Each `__id__` is an index into this array: 1 is `body`, 2 is `default`, 4 is the skeleton. The
 * socket's target, 1, thus points from the child back up to the root. `__path__` and `__kind__`
 * are what the cache loads before it calls the prefab ready.
 */
const prefab = [
  { __type__: 'Prefab' },
  {
    __type__: 'Node',
    _name: 'body',
    _parent: null,
    _children: [{ __id__: 2 }],
    _components: [{ __id__: 3 }],
  },
  {
    __type__: 'Node',
    _name: 'default',
    _parent: { __id__: 1 },
    _lpos: { x: 3, y: 4, z: 0 },
    _components: [{ __id__: 4 }],
  },
  { __type__: 'Transform2D', node: { __id__: 1 }, width: 30, height: 60, anchorX: 0.5, anchorY: 0 },
  {
    __type__: 'Skeleton',
    node: { __id__: 2 },
    _skeletonData: { __uuid__: 'hero', __path__: 'spine/hero', __kind__: 'skeleton' },
    color: { r: 0, g: 0, b: 0, a: 255 },
    sockets: [{ path: 'root', target: { __id__: 1 } }],
  },
];

let host: HeadlessHost;
beforeEach(() => {
  host = startHeadless({
    assets: {
      doc: { a: 1 },
      raw: new Uint8Array(2),
      pic: { width: 8, height: 4 },
      body: prefab,
      'spine/hero': skeletonForm({ id: 'hero' }),
    },
  });
});

describe('assets', () => {
  test('answer once, never inside the call, with one object for all who ask', () => {
    const got: unknown[] = [];
    assets.load('doc', 'json', (_, asset) => got.push(asset));
    assets.load('doc', 'json', (_, asset) => got.push(asset));
    expect(got).toEqual([]);
    host.settle();
    // By now the document is held, so this takes the cached path, which still answers through a
    // timer: the count stays at 2 until the next `settle`.
    assets.load('doc', 'json', (_, asset) => got.push(asset));
    expect(got).toHaveLength(2);
    host.settle();
    // Three answers shrink to a set of one only if all are the same object.
    expect(new Set(got)).toEqual(new Set([assets.get('doc', 'json')]));
    expect((got[0] as JsonAsset).json).toEqual({ a: 1 });
    expect(host.assets.requests).toEqual(['doc']);
  });

  test('can come late, in another order, or not at all', () => {
    const got: string[] = [];
    const ask = (path: string) => assets.load(path, 'any', (error) => got.push(error ? `no ${path}` : path));
    host.assets.hold('doc');
    host.assets.delay('raw', 0.5);
    // Asked as doc, raw, nowhere, but answered in reverse: the unknown path fails, `raw` comes
    // after 0.5 of the 1 second, and `doc` waits for its release.
    for (const path of ['doc', 'raw', 'nowhere']) ask(path);
    host.advance(1);
    host.assets.release('doc');
    host.advance(0.1);
    expect(got).toEqual(['no nowhere', 'raw', 'doc']);
  });

  test('leave the cache after the frame when their count falls back to 0, and only then', () => {
    assets.load('doc', 'json');
    assets.load('pic/spriteFrame', 'spriteFrame');
    host.frames(2);
    const doc = assets.get('doc', 'json')!;
    // The count goes 1, 0, 1. Touching 0 only notes the asset for the end of the frame, where a
    // count of 1 keeps it.
    doc.addRef().decRef().addRef();
    host.frames();
    expect(assets.get('doc', 'json')).toBe(doc);
    doc.decRef();
    expect(assets.get('doc', 'json')).toBe(doc);
    host.frames();
    expect(assets.get('doc', 'json')).toBeNull();
    // Its count never rose, so it never fell back to 0 and nothing marked it for dropping.
    expect(assets.get('pic/spriteFrame', 'spriteFrame')).toMatchObject({ width: 8, height: 4 });
  });
});

describe('prefabs', () => {
  test('come with all they speak of, and their copies speak of themselves', () => {
    assets.load('body', 'prefab');
    host.settle();
    const first = ccInstantiate(assets.get('body', 'prefab')!);
    // The second round copies a copy, so links must be remapped from live nodes as well as from
    // prefab data.
    for (const node of [first, ccInstantiate(first)]) {
      expect([node.name, node.width, node.height, node.transform2D!.anchorY]).toEqual(['body', 30, 60, 0]);
      const skeleton = node.getChildByName('default')!.getComponent(Skeleton)!;
      // Assets are shared between copies, whereas the socket's target below must be each copy's
      // own root.
      expect(skeleton.skeletonData).toBe(assets.get('spine/hero', 'skeleton'));
      expect(skeleton.skeletonData!.uuid).toBe('hero');
      expect(skeleton.color.r).toBe(0);
      expect(skeleton.sockets[0].target).toBe(node);
      expect(skeleton.node.position).toMatchObject({ x: 3, y: 4 });
    }
  });

  test('keep the data of components that nobody knows, with one warning', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    host.assets.add('odd', [
      { __type__: 'Node', _name: 'odd', _parent: null, _components: [{ __id__: 1 }, { __id__: 2 }] },
      { __type__: 'Unheard', value: 5 },
      { __type__: 'Transform2D', width: 7 },
    ]);
    assets.load('odd', 'prefab');
    host.settle();
    const odd = assets.get('odd', 'prefab')!;
    ccInstantiate(odd);
    // With the line above this makes three instantiations, yet the warning may come only once.
    const node = ccInstantiate(ccInstantiate(odd));
    expect(node.components[0]).toMatchObject({ typeName: 'Unheard', data: { value: 5 } });
    expect(node.width).toBe(7);
    expect(warn).toHaveBeenCalledOnce();
    warn.mockRestore();
  });

  test('can be a node made by hand', () => {
    const template = new SceneNode('made');
    template.addComponent(Transform2D).setContentSize(5, 6);
    template.addComponent(Sprite).flipX = true;
    // The host hands over a live node instead of an array, and the prefab maker wraps either.
    host.assets.add('made', template);
    assets.load('made', 'prefab');
    host.settle();
    const node = ccInstantiate(assets.get('made', 'prefab')!);
    expect(node).not.toBe(template);
    expect([node.width, node.getComponent(Sprite)!.flipX]).toEqual([5, true]);
  });
});
