/*
 * Runs the view manager on a test stage, with panels from a sample package and scenes built by
 * hand. The stage is made anew before each test, and the tests move its time on in small steps, so
 * that they can look at a panel in the middle of its transition. The sample panels differ in
 * layer, in whether they cover what lies below, and in the length of their transitions.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../tests/support/testStage';
import { startViews } from '../../../tests/support/testViews';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Global } from '../../core/Global';
import { ResolutionAdapterMode } from '../../core/GlobalBase';
import { Camera } from '../../platform/engine/Camera';
import { LAYER } from '../../platform/engine/LAYER';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { bound, view } from '../view';
import { FguiViewLayer } from './FguiViewLayer';
import { fitScreen } from './fitScreen';
import { PanelBase } from './PanelBase';
import { PanelStype } from './PanelStype';
import { registerView } from './registerView';
import { SceneBase } from './SceneBase';
import { ViewManager } from './ViewManager';

@view
class PanelPlain extends bound(PanelBase, 'ui://sample/PanelPlain') {}

@view
class PanelFull extends bound(PanelBase, 'ui://sample/PanelFull') {
  override _getPanelStyle() {
    return PanelStype.full;
  }
  override isHideAllBottomPanel() {
    return true;
  }
}

/**
 * Covers the screen like its parent class, but lies on a higher layer and has no transitions in
 * the package, so it comes and goes without a wait.
 */
@view
class PanelTop extends bound(PanelFull, 'ui://sample/PanelTop') {
  override getFguiViewLayer() {
    return FguiViewLayer.tip;
  }
}

const SAMPLE = {
  name: 'sample',
  items: [
    { name: 'PanelPlain', size: [400, 200] as [number, number] },
    {
      name: 'PanelFull',
      size: [720, 1280] as [number, number],
      transitions: { in: { length: 0.3 }, out: { length: 0.2 } },
    },
    { name: 'PanelTop', size: [720, 1280] as [number, number] },
  ],
};

let stage: TestStage;
beforeEach(() => {
  // Spies on the console that one test leaves behind would otherwise reach into the next.
  vi.restoreAllMocks();
  stage = startViews({ packages: [SAMPLE], views: [PanelPlain, PanelFull, PanelTop] });
});
const open = (name: string) => {
  const panel = ViewManager.openPanelNamed<PanelBase>(name);
  // Time enough to load, but less than the 0.3 seconds in which PanelFull comes in.
  stage.host.advance(0.1);
  return panel!;
};
/**
 * The stack from bottom to top, such as ['PanelPlain hidden', 'PanelFull'].
 */
const shown = () =>
  ViewManager.getPanels().map((panel) => `${panel.viewName}${panel.visible ? '' : ' hidden'}`);

// Columns after the mode: window size, the expected rectangle of the panels, the full width, and
// the policy. A window of 1080 by 2400 has the ratio 0.45, and 720 / 0.45 gives the height 1600.
// One of 500 by 1500 would need 2160, so the height stops at 1680.
test.each([
  ['a long phone', 'edge', 1080, 2400, 720, 1600, 720, 'fixedWidth'],
  ['as designed', 'edge', 720, 1280, 720, 1280, 720, 'fixedWidth'],
  ['the longest without edges', 'edge', 720, 1680, 720, 1680, 720, 'fixedWidth'],
  ['longer still', 'edge', 500, 1500, 720, 1680, 720, 'showAll'],
  ['the widest without edges', 'edge', 960, 1280, 960, 1280, 960, 'fixedHeight'],
  ['a tablet on its side', 'edge', 2048, 1536, 960, 1280, 1706.67, 'showAll'],
  ['the same, filled', 'extension', 2048, 1536, 1706.67, 1280, 1706.67, 'fixedHeight'],
] as const)('%s gets its design area', (_name, mode, w, h, width, height, fullWidth, policy) => {
  const config = { ...Global.RESOLUTION_CONFIG, adapterMode: ResolutionAdapterMode[mode] };
  const fit = fitScreen(config, w / h);
  expect(fit.policy).toBe(policy);
  // Rounded to two decimals, since 1280 * 2048 / 1536 is 1706.666 and so on.
  expect([fit.width, fit.height, fit.fullWidth].map((n) => Math.round(n * 100) / 100)).toEqual([
    width,
    height,
    fullWidth,
  ]);
});

test('a resized window moves the layers and panels at once, a minimised one moves nothing', () => {
  const panel = open('PanelPlain');
  const full = open('PanelFull');
  const told = vi.fn();
  MsgHandler.registerListeners(null, { [BaseMsg.VIEW_MANAGER_RESULATION_CHANGED]: told });
  stage.host.resize(2048, 1536);
  // The stage has not moved on since the resize, so the event alone has done the work, without the
  // check made at each frame.
  expect(told).toHaveBeenCalledOnce();
  // A panel of 400 by 200 in the middle of 960 by 1280: (960 - 400) / 2 is 280, and (1280 - 200) /
  // 2 is 540.
  expect([panel.x, panel.y]).toEqual([280, 540]);
  expect([full.width, full.height]).toEqual([960, 1280]);
  const root = ViewManager.getLayerRoot(FguiViewLayer.panel)!;
  // Half of what the full width has over the panels' rectangle: (1706.67 - 960) / 2.
  expect(root.x).toBeCloseTo(373.33);
  const shade = panel.graphShadow!;
  // The shade reaches past the rectangle of the panels to the edge of the screen.
  expect(shade.localToGlobal().x).toBeCloseTo(0);
  expect(shade.width).toBeCloseTo(1706.67);
  expect(ViewManager.convertAdapterPosToFullPos({ x: 400, y: 10 }).x).toBeCloseTo(26.67);

  // A size of zero is passed over, both by the event and by the check at the next frame, and the
  // old width stays.
  stage.host.resize(0, 0);
  stage.host.advance(0.1);
  expect(ViewManager.width).toBe(960);
});

describe('panels', () => {
  test('one of a name is open at a time, but for those that are exempt', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    const first = open('PanelFull');
    expect(ViewManager.openPanelNamed('PanelFull')).toBeUndefined();
    expect(warn).toHaveBeenCalledWith('单例弹窗模式下，尝试打开多个PanelFull失败，已有');
    first.close();
    // The first one is still on its way out, which takes 0.2 seconds. A closing panel does not
    // count against the new one, so two are on the layer.
    expect(open('PanelFull')).toBeDefined();
    expect(ViewManager.getPanels()).toHaveLength(2);
    // PanelPrompt may be open more than once, so none of the three is refused.
    for (const _ of [1, 2, 3]) ViewManager.openPanel('PanelPrompt');
    expect(ViewManager.findPanel('PanelPrompt')).toHaveLength(3);

    expect(ViewManager.openPanelNamed('PanelNone', { a: 1 })).toBeUndefined();
    expect(warn).toHaveBeenLastCalledWith(
      'ViewManager.openPanel panelClass not found! viewName=[PanelNone] context=[{"a":1}]',
    );
  });

  test('what a covering panel hides comes back as soon as it starts to close', () => {
    open('PanelPlain');
    const full = open('PanelFull');
    // Only 0.1 of the 0.3 seconds have passed, so the panel below can still be seen.
    expect(shown()).toEqual(['PanelPlain', 'PanelFull']);
    stage.host.advance(0.4);
    expect(shown()).toEqual(['PanelPlain hidden', 'PanelFull']);
    const top = open('PanelTop');
    expect(shown()).toEqual(['PanelPlain hidden', 'PanelFull hidden', 'PanelTop']);
    expect(ViewManager.getTopPanelViewName()).toBe('PanelTop');
    top.close();
    // PanelTop has no transition out and is gone at once. PanelFull shows again and goes on hiding
    // what is below it.
    expect(shown()).toEqual(['PanelPlain hidden', 'PanelFull']);
    full.close();
    // PanelFull is still there, closing, but hides nothing any more.
    expect(shown()).toEqual(['PanelPlain', 'PanelFull']);
    stage.host.advance(0.3);
    expect(shown()).toEqual(['PanelPlain']);
  });

  test('closing all reaches every layer, and spares those that are named', () => {
    for (const name of ['PanelPlain', 'PanelTop', 'PanelPrompt']) open(name);
    ViewManager.closeAllPanelsFliter(['PanelTop'], true);
    expect(shown()).toEqual(['PanelTop']);
    ViewManager.closeAllPanels();
    expect(shown()).toEqual([]);
    // Asked for without making it: no panel of this test has used that layer.
    expect(ViewManager.getLayerRoot(FguiViewLayer.warp, true)).toBeUndefined();
    // Roots stay when their panels are gone, and are listed from the highest down.
    expect(ViewManager.getLayerRoots().map(({ name }) => name)).toEqual(['screenEdge', 'tip', 'panel']);
  });
});

describe('scenes', () => {
  @view
  class SceneSample extends bound(SceneBase, 'scene/SceneSample', {
    CC_nodeHero: SceneNode,
    CC_eye: Camera,
  }) {
    seconds = 0;
    override update(dt: number) {
      this.seconds += dt;
    }
  }
  const sceneWith = (...children: SceneNode[]) => {
    const root = new SceneNode('SceneSample');
    for (const child of children) root.addChild(child);
    return root;
  };

  test('a scene binds its nodes by name, the later of two, and open panels stay', () => {
    const panel = open('PanelPlain');
    const deep = new SceneNode('deep');
    // Lies deeper and later in the tree than its namesake, and is the one that the view gets.
    deep.addChild(new SceneNode('CC_nodeHero'));
    stage.host.assets.add(
      'scenes/SceneSample',
      sceneWith(new SceneNode('CC_nodeHero'), deep, new SceneNode('CC_eye')),
    );
    // Without a registered class the scene would load, but no view would be made for it.
    registerView(SceneSample);
    const launched = vi.fn();
    ViewManager.enterScene('SceneSample', launched);
    stage.host.advance(0.1);
    expect(launched).toHaveBeenCalledWith(null, scenes.current);
    expect(ViewManager.isSceneRunning('SceneSample')).toBe(true);
    const found = ViewManager.findNode<SceneSample>('view://SceneSample')!;
    expect(found.nodeHero.parent?.name).toBe('deep');
    expect(found.eye).toBeInstanceOf(Camera);
    // The view is updated along with the scene.
    expect(found.seconds).toBeGreaterThan(0);
    expect(panel.onScreen).toBe(true);

    const closed = vi.fn();
    ViewManager.registerViewEvent('event://SceneSample/close', closed);
    ViewManager.enterScene('SceneEmpty');
    // Entering another scene ends the view of the old one, which triggers its close event.
    stage.host.advance(0.1);
    expect(closed).toHaveBeenCalledOnce();
  });

  test('a scene that cannot be loaded is told, and a camera of its own that draws the interface is stopped', () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    stage.host.assets.fail('scenes/SceneGone');
    const launched = vi.fn();
    ViewManager.enterScene('SceneGone', launched);
    stage.host.advance(0.1);
    expect(launched.mock.calls[0][0]).toBeInstanceOf(Error);

    const eye = new SceneNode('eye');
    // Draws the interface layer as well as its own. Below, that layer is taken out of its
    // visibility and the camera is switched off.
    eye.addComponent(Camera).visibility = LAYER.DEFAULT | LAYER.UI_2D;
    stage.host.assets.add('scenes/SceneSample', sceneWith(eye));
    ViewManager.enterScene('SceneSample');
    stage.host.advance(0.1);
    expect(error).toHaveBeenCalledTimes(2);
    const camera = scenes.current.getChildByName('eye')!.getComponent(Camera)!;
    expect([camera.enabled, camera.visibility]).toEqual([false, LAYER.DEFAULT]);
  });

  test('the screen is cleared by a camera of our own only while the scene has none that does', () => {
    // Finds the manager's own cameras by a part of their name, and tells whether each is on.
    const clearing = () =>
      Camera.all.filter(({ node }) => node.name.includes('CLEAR')).map(({ enabled }) => enabled);
    stage.host.advance(0.1);
    expect(clearing()).toEqual([true]);
    const eye = new SceneNode('eye');
    eye.addComponent(Camera);
    scenes.current.addChild(eye);
    stage.host.advance(0.1);
    // The scene's camera does the clearing now, so the other one is switched off but kept.
    expect(clearing()).toEqual([false]);
  });
});
