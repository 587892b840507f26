/*
 * Runs the developers' sample components on a headless host, whose frames, time, screen size and
 * keys the tests drive by hand. Before each test a host is started and the console's log and warn
 * are silenced; some tests read those calls back as their result. Where a test depends on a
 * component's start, it lets a frame pass first.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { packScenes } from '../../../content/scenes';
import { put } from '../../../tests/support/looseNodes';
import { startViews } from '../../../tests/support/testViews';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Label } from '../../platform/engine/Label';
import { Sprite } from '../../platform/engine/Sprite';
import { SpriteFrame } from '../../platform/engine/SpriteFrame';
import { scenes } from '../../platform/engine/scenes';
import { screen } from '../../platform/engine/screen';
import { Texture } from '../../platform/engine/Texture';
import { type HeadlessHost, startHeadless } from '../../platform/headless/startHeadless';
import { Rect } from '../../platform/math/Rect';
import { ViewManager } from '../../ui/views/ViewManager';
import { NodeTestViewBase } from './NodeTestViewBase';
import { SceneDevtest } from './SceneDevtest';
import { SpriteSlice } from './SpriteSlice';
import { TestMove } from './TestMove';
import { test_resolution } from './test_resolution';

let host: HeadlessHost;
beforeEach(() => {
  host = startHeadless();
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  host.stop();
  vi.restoreAllMocks();
});

test('in the empty scene the sample view logs its life, and hears its message only meanwhile', () => {
  const assets = Object.fromEntries(packScenes().map(({ path, data }) => [path, data]));
  host = startViews({ assets, views: [SceneDevtest] }).host;
  ViewManager.enterScene('SceneDevtest');
  host.advance(0.1);
  expect(scenes.current.children.some((node) => node instanceof SceneDevtest)).toBe(true);

  // Clearing here drops whatever entering the scene may have logged, so the list below holds the
  // sample's calls alone.
  const log = vi.mocked(console.log).mockClear();
  const sample = new NodeTestViewBase({ name: 'probe' });
  scenes.current.addChild(sample);
  MsgHandler.sendMsg('MSG_TEST_MSG_SYSTEM', 1);
  // One frame passes, hence the single update with 1/60 in the list.
  host.frames();
  sample.destroy();
  // Sent after destruction: a listener left behind would add a line with 2.
  MsgHandler.sendMsg('MSG_TEST_MSG_SYSTEM', 2);
  expect(log.mock.calls).toEqual([
    ['NodeTestViewBase.onResourceLoaded name=[probe]'],
    ['NodeTestViewBase.onMsgTestMsgSystem', 1],
    ['NodeTestViewBase.update', 1 / 60],
    ['NodeTestViewBase.onDestroy'],
  ]);
});

test('a picture is cut into blocks from its bottom left', () => {
  // The default of 3 columns stays, so 300 by 200 with 2 rows gives 6 blocks of 100 by 100. The
  // lowest left one sits at x = -1 * 110 and y = -0.5 * 110.
  const { node } = put(SpriteSlice, { sourceSpriteFrame: new SpriteFrame(new Texture(300, 200)), row: 2 });
  const empty = put(SpriteSlice);
  host.frames();
  const block = node.getChildByName('block_0_0')!;
  expect([node.childCount, empty.node.childCount, block.x, block.y]).toEqual([6, 0, -110, -55]);
  expect(block.getComponent(Sprite)!.spriteFrame!.rect).toEqual(new Rect(0, 100, 100, 100));
});

// Where the design has the screen's own ratio, full equals it. At 1080 by 2640 a width of 720
// needs a height of 1760, more than the design's 1680, so the two differ.
test.each([
  { size: [1080, 2400], design: '720*1600', full: '720*1600', policy: 'fixedWidth' },
  { size: [1080, 2520], design: '720*1680', full: '720*1680', policy: 'fixedWidth' },
  { size: [1080, 2640], design: '720*1680', full: '720*1760', policy: 'showAll' },
  { size: [1536, 2048], design: '960*1280', full: '960*1280', policy: 'fixedHeight' },
  { size: [2048, 2048], design: '960*1280', full: '1280*1280', policy: 'showAll' },
])('a screen of $size is laid out in $design', ({ size, design, full, policy }) => {
  host.resize(size[0], size[1]);
  const labelInfo = put(Label);
  put(test_resolution, { labelInfo }).updateResulation();
  expect(screen.policy).toBe(policy);
  // The first three lines, with the heading, the window's size and the configured minimum, are
  // skipped.
  expect(labelInfo.text.split('\n').slice(3)).toEqual([
    `适配分辨率:${design}`,
    `实际分辨率：${full}`,
    '适配方案：edge',
  ]);
});

test('keys are logged until the resolution sample ends', () => {
  const sample = put(test_resolution);
  // The frame lets start run, which adds the key listeners.
  host.frames();
  host.key(65);
  sample.destroy();
  host.key(66);
  expect(vi.mocked(console.warn).mock.calls).toEqual([
    ['key-down', 65],
    ['key-up', 65],
  ]);
});

test('the moving sample goes to and fro', () => {
  const { node } = put(TestMove);
  host.frames();
  // 5 seconds reach 50, 10 more reach -50, and the last 5 are the first leg of the repeat.
  const places = [5, 10, 5].map((seconds) => {
    host.advance(seconds, 0.5);
    return [node.x, node.y];
  });
  expect(places).toEqual([
    [50, 50],
    [-50, -50],
    [50, 50],
  ]);
  expect(Reflect.get(globalThis, 'testNode')).toBe(node);
});
