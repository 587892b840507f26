/*
 * Opens panels on a simulated stage and checks where they lie, when they count as open, which taps
 * they accept and how they close. PanelSample reads its behaviour from the context it is opened
 * with, so one class serves as page, dialog or notice; PanelMoving adds transitions. The open
 * helper lets the stage settle, after which tests advance the clock by hand, and many expectations
 * hang on fractions of a second.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../tests/support/testStage';
import { startViews } from '../../../tests/support/testViews';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { links } from '../../core/links';
import { Rect } from '../../platform/math/Rect';
import type { GList } from '../../platform/toolkit/GList';
import type { PackageForm } from '../../platform/toolkit/PackageForm';
import { bound, view } from '../view';
import { CustomPanelBase } from './CustomPanelBase';
import { PanelStype } from './PanelStype';
import { ViewManager } from './ViewManager';

@view
class PanelSample extends bound(CustomPanelBase, 'ui://sample/PanelSample') {
  /**
   * Only narrows the type; declare creates no field that could overwrite the context set by the
   * base.
   */
  declare context: { full?: boolean; tween?: boolean; closes?: boolean };
  override PANEL_NAME = '样品';
  override _getPanelStyle() {
    return this.context.full ? PanelStype.full : PanelStype.dialog;
  }
  override useOpenTween() {
    return !!this.context.tween;
  }
  override isClickShadowClose() {
    return !!this.context.closes;
  }
  override isAllowClickShadowCloseWhenOpening() {
    // The base returns true here; with false, a tap on the shade during the opening transition
    // does nothing.
    return false;
  }
}
@view
class PanelMoving extends bound(PanelSample, 'ui://sample/PanelMoving') {}

/**
 * PanelSample is anchored at its middle, so its x is the centre and not the left edge.
 */
const SAMPLE: PackageForm = {
  name: 'sample',
  items: [
    { name: 'Row', size: [100, 50], opaque: true },
    {
      name: 'PanelSample',
      size: [400, 200],
      pivot: [0.5, 0.5],
      anchor: true,
      children: [{ name: 'rows', kind: 'list', row: 'ui://sample/Row', box: [0, 0, 100, 100] }],
    },
    {
      name: 'PanelMoving',
      size: [800, 200],
      transitions: { in: { length: 0.5 }, idle: { length: 1, times: -1 }, out: { length: 0.2 } },
    },
  ],
};

let stage: TestStage;
beforeEach(() => {
  // The registry is static and would carry panels over from the test before.
  CustomPanelBase.views.clear();
  stage = startViews({ packages: [SAMPLE], views: [PanelSample, PanelMoving] });
});
const open = (context: object = {}, name = 'PanelSample', ...rest: any[]) => {
  const panel = ViewManager.openPanelNamed<PanelSample>(name, context, ...rest)!;
  stage.host.settle();
  stage.host.settle();
  return panel;
};

test('a full panel takes the safe area, a dialog the middle, and the shade behind it the screen', () => {
  FrameworkAdapter.getSafeAreaRect = () => new Rect(-10, 50, 800, 1190);
  const full = open({ full: true });
  // The area spans x from -10 to 790 and y from 50 to 1240. Cut to the screen, that leaves 0 to
  // 720, and a height of 1240 - 50 = 1190.
  expect([full.left, full.top, full.width, full.height]).toEqual([0, 50, 720, 1190]);
  // The shade is a child of the panel, so it has to be moved back by the panel's offset to reach
  // the corner.
  expect(full.graphShadow!.localToGlobal()).toMatchObject({ x: 0, y: 0 });
  full.close();
  const dialog = open();
  // Centred on 360, a width of 400 starts at 360 - 200 = 160.
  expect([dialog.left, dialog.top, dialog.x]).toEqual([160, 540, 360]);
  expect(dialog.graphShadow!.localToGlobal()).toMatchObject({ x: 0, y: 0 });
  dialog.close();
  // Wider than the screen, it sticks out evenly: (720 - 800) / 2 = -40.
  expect(open({}, 'PanelMoving').left).toBe(-40);
});

test('with its own transition a panel is open at the end of it, without one at once', () => {
  const calls: string[] = [];
  const note = (name: string) => () => calls.push(name);
  // After the context come onOpened, immediately and onOpening.
  const moving = open({}, 'PanelMoving', note('opened'), false, note('opening'));
  expect([calls, moving.bOpening, moving.graphShadow!.alpha]).toEqual([['opening'], true, 0]);
  // Past the 0.5 s of the transition "in", after which "idle" takes over.
  stage.host.advance(0.6);
  expect([calls, moving.bOpening]).toEqual([['opening', 'opened'], false]);
  expect(moving.graphShadow!.alpha).toBeCloseTo(moving.getShadowAlpha());
  expect(moving.getTransition('idle')!.playing).toBe(true);
  const plain = open({}, 'PanelSample', note('plain'));
  expect([calls.at(-1), plain.graphShadow!.alpha]).toEqual(['plain', plain.getShadowAlpha()]);
});

test('a panel that grows into place covers the screen all the while', () => {
  const panel = open({ tween: true });
  // Twenty frames of 1/60 s make 0.33 s, just beyond the 0.3 s of growth. Each is checked, as
  // panel and shade scale against each other: at the start 0.5 * 2 = 1.
  for (const _ of Array(20)) {
    const { x, y } = panel.graphShadow!.localToGlobal();
    expect(x).toBeLessThan(0.01);
    expect(y).toBeLessThan(0.01);
    stage.host.advance(1 / 60);
  }
  expect([panel.scaleX, panel.left, panel.bOpening]).toEqual([1, 160, false]);
});

/**
 * The default place lies outside the dialogs, whose top edge is at 540, so the tap lands on the
 * shade.
 */
const clickBeside = (x = 20, y = 20) => {
  stage.press(x, y);
  stage.release(x, y);
};

/** Each taps the shade, which closes the dialog; the finger had tapped (20, 20) before. */
test.each([
  { name: 'a second tap on what the dialog covers is none', at: [60, 50], afterS: 0.3, closes: false },
  { name: 'nor when a slow device draws it', at: [20, 20], afterS: 0.9, frameS: 0.6, closes: false },
  { name: 'half a second later it is', at: [20, 20], afterS: 0.6, closes: true },
  { name: 'a tap elsewhere counts at once', at: [20, 100], afterS: 0, closes: true },
  { name: 'nobody means what has just come by itself', restS: 2, at: [20, 100], afterS: 0.2, closes: false },
  { name: 'he soon does', restS: 2, at: [20, 100], afterS: 0.4, closes: true },
  { name: 'also where he has tapped before', restS: 2, at: [20, 20], afterS: 0.4, closes: true },
])('$name', ({ restS = 0.1, at: [x, y], afterS, frameS, closes }) => {
  const below = open({ closes: false });
  stage.host.advance(0.5);
  clickBeside();
  // After 0.1 s the dialog still passes as called by the tap; after 2 s it counts as having come
  // by itself and must first have been seen for a moment.
  stage.host.advance(restS);
  // Opened immediately, so that no running transition keeps the shade from closing it.
  const dialog = open({ closes: true }, 'PanelMoving', null, true);
  stage.host.advance(afterS, frameS);
  clickBeside(x, y);
  expect([below.bClosing, dialog.bClosing]).toEqual([false, closes]);
});

test.each([
  { name: 'a new dialog lets its list be scrolled, and its rows take no tap', context: {}, taps: 0 },
  { name: 'nor do those of a notice that fills the screen', context: { full: true, closes: true }, taps: 0 },
  { name: 'a page takes taps at once', context: { full: true }, taps: 1 },
])('$name', ({ context, taps }) => {
  // No finger has touched the stage yet, so the panel counts as uncalled and its style decides
  // whether it takes taps.
  const panel = open(context);
  const tapped = vi.fn();
  panel.onClick(tapped);
  const rows = panel.getChild('rows') as GList;
  // Nine rows of 50 make 450 in a list 100 high, which leaves room to scroll.
  rows.numItems = 9;
  stage.click(rows);
  expect(tapped).toHaveBeenCalledTimes(taps);
  const { x, y } = rows.localToGlobal(10, 90);
  // Only the click is cancelled when the touch begins, so dragging still works: 60 up gives posY
  // 60.
  stage.drag(x, y, x, y - 60);
  expect(rows.scrollPane!.posY).toBe(60);
});

test('a click beside it closes a panel once it is open, and its owner is told once', () => {
  const panel = open({ closes: true }, 'PanelMoving');
  const closed = vi.fn();
  panel.onClose(closed);
  clickBeside();
  // Still within the 0.5 s of the opening transition.
  expect(panel.bClosing).toBe(false);
  stage.host.advance(0.6);
  clickBeside();
  // The panel is closing, but its owner hears of it only when the transition "out" has ended.
  expect([panel.bClosing, closed.mock.calls.length]).toEqual([true, 0]);
  // A second close returns at once, even with immediately set, so the callback cannot run twice.
  panel.close(true);
  stage.host.advance(0.3);
  expect([closed.mock.calls.length, panel.isDisposed]).toEqual([1, true]);

  const firm = open();
  clickBeside();
  expect(firm.bClosing).toBe(false);
});

test('opened and closed before it has loaded, it opens and goes', () => {
  const calls: string[] = [];
  const panel = ViewManager.openPanelNamed<PanelSample>('PanelSample', null, () => calls.push('opened'))!;
  // Both open and close wait for the load and then run in the order of the calls.
  panel.onClose(() => calls.push('closed')).close();
  expect(calls).toEqual([]);
  stage.host.advance(0.1);
  expect(calls).toEqual(['opened', 'closed']);
});

test('panels are known by their display name, and tell once of each advertisement', () => {
  // Allows two panels under the same display name at once.
  ViewManager.setCanOpenMultiPanel('PanelSample', true);
  const [first, second] = [open(), open()];
  // The second panel keeps the name in the registry.
  first.close();
  expect([CustomPanelBase.isOpen('样品'), CustomPanelBase.B_HAVE_VIEWS, second.isNew()]).toEqual([
    true,
    true,
    true,
  ]);
  // Beyond the 500 ms for which a panel is new.
  stage.host.advance(0.6);
  expect(second.isNew()).toBe(false);
  links.AdManager = { onAdUiShow: vi.fn() };
  // The repeated 'a' is held back by the panel's own set of ads.
  for (const ad of ['a', 'a', 'b']) second.onAdUiShow(ad);
  expect(vi.mocked(links.AdManager.onAdUiShow).mock.calls).toEqual([['a'], ['b']]);
  second.close();
  expect([CustomPanelBase.isOpen('样品'), CustomPanelBase.B_HAVE_VIEWS]).toEqual([false, false]);
});
