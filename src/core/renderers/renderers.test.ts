/*
 * Exercises the renderer components on a headless host, and the atlas cutter on plain text. Nodes
 * and components are put together by hand, then host.frames() lets start and update run before the
 * outcome is read. The batcher tests share the scene that model() builds, while the light is
 * judged by the material its sprite draws with.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { nodeAt, put } from '../../../tests/support/looseNodes';
import { flags } from '../../platform/engine/flags';
import { Label } from '../../platform/engine/Label';
import { Material } from '../../platform/engine/Material';
import { Sprite } from '../../platform/engine/Sprite';
import { type HeadlessHost, startHeadless } from '../../platform/headless/startHeadless';
import { Vec3 } from '../../platform/math/Vec3';
import { Mesh } from '../../platform/meshes/Mesh';
import { MeshRenderer } from '../../platform/meshes/MeshRenderer';
import { MeshDynamicBatcher } from './MeshDynamicBatcher';
import { QVSpriteLight } from './QVSpriteLight';
import { SpineTools } from './SpineTools';
import { UIMeshRendererExt } from './UIMeshRendererExt';

let host: HeadlessHost;
beforeEach(() => {
  host = startHeadless();
  // Besides keeping the output quiet, these spies record the calls that the batcher tests check.
  for (const level of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  host.stop();
  vi.restoreAllMocks();
});

describe('the batcher of meshes', () => {
  const sharedMaterial = new Material('stone');
  const mesh = new Mesh([new Vec3(0, 0), new Vec3(1, 0), new Vec3(0, 1)]);
  // The triangle 0,0 1,0 0,1 taken twice: moved by 10 in x, then doubled and moved by 20 in y. The
  // hidden third part adds nothing.
  const MERGED = '10,0 11,0 10,1 0,20 2,20 0,22';

  function model() {
    const root = nodeAt(300, 400);
    // The root's place and scale must not show in the result: in world space the first corner
    // would be 340,400 instead of 10,0.
    root.setScale(4, 4);
    const parts = [nodeAt(10, 0, root), nodeAt(0, 20, root), nodeAt(5, 5, root)].map((node) =>
      put(MeshRenderer, { mesh, sharedMaterial }, node),
    );
    parts[1].node.setScale(2, 2);
    parts[2].node.active = false;
    const batcher = put(MeshDynamicBatcher, { labelInfo: put(Label) }, root);
    // A function, because the merged mesh exists only after a frame; it gives undefined when there
    // is no renderer or no mesh.
    const merged = () =>
      root
        .getComponent(MeshRenderer)
        ?.mesh?.corners.map(({ x, y }) => `${x},${y}`)
        .join(' ');
    return { batcher, parts, merged };
  }

  test("without a configuration it merges what is shown, in its node's own space", () => {
    const { batcher, parts, merged } = model();
    // Outside the editor this press does nothing, so start still finds an empty list and merges
    // the live renderers, as the label's text shows.
    batcher.trigger1 = true;
    host.frames();
    expect([merged(), parts[0].enabled, batcher.labelInfo!.text]).toEqual([
      MERGED,
      false,
      '动态合批，用时：0',
    ]);
  });

  test.each([
    { native: true, wanted: MERGED, verdict: '成功' },
    { native: false, wanted: undefined, verdict: '失败' },
  ])('a configuration keeps the places of its making (native: $native)', ({ native, wanted, verdict }) => {
    flags.native = native;
    const { batcher, parts, merged } = model();
    batcher.buildDynamicBatchConfig();
    // Moved after the configuration was made: the merged corners still begin at x 10, not 99.
    parts[0].node.x = 99;
    host.frames();
    // The parts are off in both cases, as they are disabled before the merge is tried.
    expect([merged(), parts[0].enabled]).toEqual([wanted, false]);
    expect(batcher.getComponent(MeshRenderer)!.sharedMaterial).toBe(sharedMaterial);
    expect(console.log).toHaveBeenLastCalledWith(`基于静态配置的合批${verdict}，用时：0ms`);
  });

  test('a configuration leaves out what lies below an editor-only node, and can be taken back', () => {
    const { batcher, parts } = model();
    parts[1].node.parent = parts[0].node;
    parts[0].node.bEditorOnly = true;
    batcher.buildDynamicBatchConfig();
    // parts[0] counts although its own node is editor-only; parts[1] now lies below that node and
    // parts[2] is inactive, which leaves 1.
    expect([batcher.dynamicMeshCount, parts[0].bEditorOnly]).toEqual([1, true]);
    batcher.recoverBatch();
    expect([batcher.dynamicMeshCount, batcher.getComponent(MeshRenderer)]).toEqual([0, null]);
    expect([parts[0].bEditorOnly, parts[0].node.bEditorOnly]).toEqual([false, false]);
  });

  test('meshes of two materials stay apart, and no success is reported', () => {
    const { batcher, parts, merged } = model();
    parts[1].sharedMaterial = new Material('wood');
    batcher.buildDynamicBatchConfig();
    host.frames();
    // The refused build left the list empty, so start tried the live way, which failed as well;
    // the parts stay enabled and are drawn singly.
    expect([batcher.dynamicMeshCount, merged(), parts[0].enabled]).toEqual([0, undefined, true]);
    expect(console.error).toHaveBeenCalledTimes(2);
    expect(console.log).toHaveBeenLastCalledWith('运行时动态合批失败，用时：', 0);
  });
});

test.each([
  { sortEnable: true, priority: 7 },
  { sortEnable: false, priority: 0 },
])('with sortEnable $sortEnable a node of priority 7 has $priority', ({ sortEnable, priority }) => {
  const node = nodeAt();
  // Has to be set before the component is put on, since onLoad is what clears it.
  node.zIndex = 7;
  expect(put(UIMeshRendererExt, { sortEnable }, node).node.zIndex).toBe(priority);
});

test("a light reaches its own sprite's material at start, when set, and each frame in a preview", () => {
  const sprite = put(Sprite, { sharedMaterial: new Material('lit') });
  const light = put(QVSpriteLight, { intensity: 0.5 }, sprite.node);
  const after = (values: Partial<QVSpriteLight>) => {
    Object.assign(light, values);
    host.frames();
    return sprite.drawnMaterial!.getProperty<number[]>('pointLightParam')![3];
  };
  // Without bInEdit the assigned 2 does not reach the material, so 0.5 stays; switching the
  // preview on brings it there in the next frame.
  expect([after({}), after({ intensity: 2 }), after({ bInEdit: true })]).toEqual([0.5, 0.5, 2]);
  light.setIntensity(3);
  expect(sprite.drawnMaterial!.getProperty('pointLightParam')).toEqual([0, 0, 0, 3]);
  // The value goes to the sprite's own material instance, so the shared one stays without
  // properties.
  expect(sprite.sharedMaterial!.properties.size).toBe(0);
});

test('an atlas text keeps the named pages in their order, with the regions of the prefix', () => {
  // Five lines for a page and seven for a region, the fixed counts by which the atlas text is cut.
  const page = (name: string, size: number) => `${name}\nsize: ${size}\nformat\nfilter\nrepeat`;
  const region = (name: string) => `${name}\n rotate\n xy\n size\n orig\n offset\n index`;
  // hat/early stands before any page and is dropped, and hats/other fails the prefix "hat/". a.png
  // comes twice: the later head with size 3 wins, while the regions of both are kept. The \r\n
  // line ends must vanish as well.
  const atlas = [
    region('hat/early'),
    page('a.png', 1),
    region('hat/top'),
    region('hats/other'),
    '',
    page('b.png', 2),
    region('hat/rim'),
    page('a.png', 3),
    region('hat/band'),
  ]
    .join('\n')
    .replaceAll('\n', '\r\n');
  const names = ['b.png', 'gone.png', 'a.png'];
  const atlasText = [
    page('b.png', 2),
    region('hat/rim'),
    '\n',
    page('a.png', 3),
    region('hat/top'),
    region('hat/band'),
    '\n',
  ].join('\n');
  expect(SpineTools.sortAtlasTextByTextures(atlas, names, 'hat')).toBe(atlasText);
  // Textures go by index with their names, so 2 falls out together with gone.png.
  expect(SpineTools.processDynamicTextureInfo([1, 2, 3], names, atlas, 'hat')).toEqual({
    textures: [1, 3],
    textureNames: ['b.png', 'a.png'],
    atlasText,
  });
});
