/*
 * Runs views against a simulated stage, with two small packages and a clock that moves only when a
 * test advances it. The first group follows loading: the queue of waiting calls, the binding of
 * children, failures and early disposal. Then come clicks and the press animation, and last the
 * counting that decides when a package is released. Handlers of the sample panel write to a shared
 * log, from which the tests read what ran and in which order.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../tests/support/testStage';
import { startViews } from '../../../tests/support/testViews';
import { TaskManager } from '../../core/flow/TaskManager';
import { GButton } from '../../platform/toolkit/GButton';
import { GController } from '../../platform/toolkit/GController';
import { GImage } from '../../platform/toolkit/GImage';
import { GTextField } from '../../platform/toolkit/GTextField';
import type { PackageForm } from '../../platform/toolkit/PackageForm';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import { GLabel } from '../controls/GLabel';
import { bound, own, view } from '../view';
import { CustomComponentBase } from './CustomComponentBase';
import { CustomLabelBase } from './CustomLabelBase';
import { FguiViewBase } from './FguiViewBase';
import { PanelBase } from './PanelBase';
import { packageReferences } from './packageReferences';
import { ViewManager } from './ViewManager';

const log: string[] = [];

@view
class CustomPart extends bound(CustomComponentBase, 'ui://parts/CustomPart', { CC_labelName: GTextField }) {
  /**
   * Decorated like the panel's methods, so a call made before the widget has loaded waits.
   */
  @CustomComponentBase.requireResourceLoaded
  fillData(text: string) {
    this.labelName.text = text;
  }
}
@view
class CustomTag extends bound(CustomLabelBase, 'ui://parts/CustomTag') {}

/**
 * Each member pairs a child's name with its type and, where given, the name of the click handler;
 * own takes a function, so the class is looked up later.
 */
@view
class PanelSample extends bound(PanelBase, 'ui://sample/PanelSample', {
  CC_labelName: GTextField,
  CC_ctrlPage: GController,
  CC_buttonOk: [GButton, 'onClickOk'],
  CC_buttonPicture: [GImage, 'onClickPicture'],
  CC_labelSilent: [GLabel, 'onClickPicture'],
  CC_part: own(() => CustomPart),
}) {
  override onResourceLoaded() {
    super.onResourceLoaded();
    log.push('loaded');
  }
  @FguiViewBase.requireResourceLoaded
  say(text: string) {
    log.push(text);
  }
  onClickOk() {
    log.push('ok');
  }
  onClickPicture() {
    log.push('picture');
  }
}

/**
 * Most named children lie one level down in the plain component 'inner', so binding has to search
 * through it. CC_part has a CC_labelName of its own, which must not be mistaken for the panel's.
 */
const SAMPLE: PackageForm = {
  name: 'sample',
  items: [
    {
      name: 'PanelSample',
      size: [600, 400],
      data: { page: 1, title: 'from the package' },
      children: [
        { name: 'CC_part', src: 'ui://parts/CustomPart', box: [0, 0, 100, 50], data: { kind: 'small' } },
        {
          name: 'inner',
          box: [0, 100, 400, 200],
          children: [
            { name: 'CC_labelName', kind: 'text', text: 'outer', box: [0, 0, 100, 30] },
            { name: 'CC_buttonOk', kind: 'button', text: 'ok', box: [0, 40, 100, 60], clickInterval: 1 },
            { name: 'CC_buttonPicture', kind: 'image', box: [200, 40, 100, 60], pivot: [0.5, 0.5] },
            { name: 'CC_labelSilent', kind: 'label', text: 'x', box: [320, 40, 60, 60] },
          ],
        },
      ],
      controllers: { CC_ctrlPage: ['a', 'b'] },
    },
  ],
};
/**
 * CustomPart has default data, kind and size, which the data at its place in the panel replaces as
 * a whole: there its context is { kind: 'small' }, without a size.
 */
const PARTS: PackageForm = {
  name: 'parts',
  items: [
    {
      name: 'CustomPart',
      size: [100, 50],
      data: { kind: 'any', size: 3 },
      children: [{ name: 'CC_labelName', kind: 'text', text: 'part' }],
    },
    { name: 'CustomTag', type: 'label', size: [100, 50], children: [{ name: 'title', kind: 'text' }] },
  ],
};

let stage: TestStage;
beforeEach(() => {
  vi.restoreAllMocks();
  log.length = 0;
  // These references are shared by the whole module, so switches and counts of one test would
  // otherwise reach the next.
  Object.assign(packageReferences, { enabled: false, releaseAll: false });
  for (const known of [packageReferences.counts, packageReferences.lasting, packageReferences.kept])
    known.clear();
  stage = startViews({ packages: [SAMPLE, PARTS], views: [PanelSample, CustomPart, CustomTag] });
});
/**
 * Returns the panel after 0.6 seconds of stage time, more than a load takes here.
 */
const open = (context?: Record<string, unknown>) => {
  const panel = ViewManager.openPanelNamed<PanelSample>('PanelSample', context)!;
  stage.host.advance(0.6);
  return panel;
};

describe('loading', () => {
  test('calls wait for it in their order, and children are bound through plain components only', () => {
    const panel = ViewManager.openPanelNamed<PanelSample>('PanelSample', { page: 7 })!;
    panel.say('one');
    panel.say('two');
    // Both calls were made before the load, so they are queued and nothing has run yet.
    expect(log).toEqual([]);
    stage.host.advance(0.1);
    expect(log).toEqual(['loaded', 'one', 'two']);
    expect([panel.labelName.text, panel.part.labelName.text]).toEqual(['outer', 'part']);
    expect(panel.part).toBeInstanceOf(CustomPart);
    panel.ctrlPage.selectedPage = 'b';
    // The opener's context wins over the package's data: page is 7 instead of 1, while title is
    // filled in from the package.
    expect(panel.context).toEqual({ page: 7, title: 'from the package' });
    expect(panel.part.context).toEqual({ kind: 'small' });
    panel.part.fillData('filled');
    expect(panel.part.labelName.text).toBe('filled');
    panel.close();
    // A call on a closed panel is dropped without an error, so the log still ends with 'two'.
    panel.say('gone');
    expect(log.at(-1)).toBe('two');
  });

  test('a view that is closed meanwhile is never built', () => {
    packageReferences.enabled = true;
    // Holding the asset keeps the load under way until the panel has been disposed.
    stage.host.assets.hold('fgui/sample');
    const panel = ViewManager.openPanelNamed<PanelSample>('PanelSample')!;
    panel.say('never');
    panel.dispose();
    stage.host.assets.release('fgui/sample');
    stage.host.advance(0.1);
    expect(log).toEqual([]);
    // A load that ends after its view has gone must not leave a reference, or the package could
    // never be released.
    expect(packageReferences.counts.size).toBe(0);
  });

  test('its own loads come before and after the package, and end with the view', () => {
    const late = new TaskManager('late');
    let finish = () => {};
    // This task ends only when the test calls finish, which holds the view between being built and
    // being loaded.
    late.addCall((done) => (finish = done));
    vi.spyOn(PanelSample.prototype, 'createPreloadTaskManager').mockImplementation(
      () => new TaskManager('early'),
    );
    vi.spyOn(PanelSample.prototype, 'onPreloadRes').mockImplementation((tasks) =>
      tasks.addCall((done) => {
        log.push('early');
        done();
      }),
    );
    vi.spyOn(PanelSample.prototype, 'createCustomLoadTaskManager').mockImplementation(() => late);
    const panel = open();
    // The children are bound by now, yet 'loaded' is missing: onResourceLoaded waits for the
    // custom tasks.
    expect(log).toEqual(['early']);
    expect(panel.labelName.text).toBe('outer');
    panel.dispose();
    // The late task ends after the disposal and must no longer set off onResourceLoaded.
    finish();
    stage.host.advance(0.1);
    expect(log).toEqual(['early']);
  });

  test('a package that cannot be loaded leaves an empty view that works on, and is asked for again', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    stage.host.assets.fail('fgui/sample', 'offline');
    const panel = open();
    // The failed load still counts as finished, so onResourceLoaded runs and close is not left
    // waiting; bound members are undefined.
    expect(log).toEqual(['loaded']);
    expect(panel.labelName).toBeUndefined();
    expect(warn).toHaveBeenCalledWith('ViewBase._loadResource com not found!', 'CC_labelName', 'GTextField');
    panel.close();
    expect(ViewManager.getPanels()).toEqual([]);
    expect(warn).toHaveBeenCalledWith(
      'FguiViewBase.constructFromUrl loadPackage error:',
      new Error('offline'),
    );
    // The failure is not remembered, so the next panel loads the package afresh.
    stage.host.assets.mend('fgui/sample');
    expect(open().labelName.text).toBe('outer');
  });

  test('what it is given meanwhile stays on top, and a waiting call that throws stops no other', () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const panel = ViewManager.openPanelNamed<PanelSample>('PanelSample')!;
    // Added before the package's children exist, the badge must still end up last, both in the
    // toolkit's list and among the scene nodes.
    const badge = panel.addChild(new GImage());
    panel.waitResourceLoaded(() => {
      throw new Error('broken');
    });
    panel.say('next');
    stage.host.advance(0.1);
    expect([panel.children.at(-1), panel.container.children.at(-1)]).toEqual([badge, badge.node]);
    expect([log.at(-1), error.mock.calls.length]).toEqual(['next', 1]);
  });

  test('a widget on another control of the toolkit is a view as well', () => {
    UIPackage.add(PARTS);
    const tag = stage.open<CustomTag>('ui://parts/CustomTag');
    // The title setter reaches the text child named 'title' of the label.
    tag.title = '标签';
    expect([tag.isResourceLoaded(), tag.title, ViewManager.findNode('view://CustomTag')]).toEqual([
      true,
      '标签',
      tag.node,
    ]);
  });
});

test('clicks reach the handlers of buttons, not more often than their pause allows', () => {
  const panel = open();
  const sound = vi.fn();
  ViewManager.setButtonClickSoundHandler(sound);
  ViewManager.registerViewEvent('event://PanelSample/buttonOk/click', () => log.push('event'));
  log.length = 0;
  stage.click(panel.buttonOk);
  // The button's clickInterval is 1 second: the click after 0.5 s is dropped, sound included, and
  // the one after 0.5 + 0.6 = 1.1 s counts.
  stage.host.advance(0.5);
  stage.click(panel.buttonOk);
  // The registered view event runs before the panel's own handler.
  expect([log, sound.mock.calls.length]).toEqual([['event', 'ok'], 1]);
  stage.host.advance(0.6);
  stage.click(panel.buttonOk);
  expect(log).toHaveLength(4);
  stage.click(panel.labelSilent);
  stage.click(panel.buttonPicture);
  // Two accepted clicks gave two entries each and the picture adds a fifth; the label adds none,
  // although a handler is named for it.
  expect([log.at(-1), log.length]).toEqual(['picture', 5]);
});

test('what is no button shrinks under the finger, and its sound comes at once', () => {
  const { buttonPicture: picture } = open();
  const sound = vi.fn();
  ViewManager.setButtonClickSoundHandler(sound);
  // The picture measures 100 by 60, so this is its middle, which stays under the finger while it
  // shrinks around its centre.
  const { x, y } = picture.localToGlobal(50, 30);
  stage.press(x, y);
  expect(sound).toHaveBeenCalledOnce();
  // Just longer than the single 'down' step of 0.1 s.
  stage.host.advance(0.12);
  expect(picture.scaleX).toBeCloseTo(0.85);
  stage.move(x + 200, y);
  // Sliding off plays 'cancel', which takes 0.15 + 0.1 = 0.25 s.
  stage.host.advance(0.3);
  expect(picture.scaleX).toBeCloseTo(1);
  stage.move(x, y);
  stage.host.advance(0.12);
  expect(picture.scaleX).toBeCloseTo(0.85);
  stage.release(x, y);
  // Letting go plays 'up', which takes 0.1 + 0.075 + 0.03 = 0.205 s.
  stage.host.advance(0.25);
  expect(picture.scaleX).toBeCloseTo(1);
});

describe('packages', () => {
  const loaded = () => ['sample', 'parts'].filter((name) => UIPackage.getByName(name));

  test('one goes with the last view that shows something of it', () => {
    // Only 'fgui/base' is listed to stay, so both sample packages may go.
    FguiViewBase.openGUIPackageAutoRelease(['fgui/base']);
    ViewManager.setCanOpenMultiPanel('PanelSample', true);
    const panels = [open(), open()];
    // Two panels hold the packages, so the first close leaves one holder and nothing is released.
    panels[0].close();
    expect(loaded()).toEqual(['sample', 'parts']);
    panels[1].close();
    expect(loaded()).toEqual([]);
    // The count is 0 already, and one more removal leaves it there instead of at -1.
    FguiViewBase.remPackageReferenceByName('sample');
    expect(packageReferences.counts.get('sample')).toBe(0);
  });

  test('one that is kept stays until a battle begins, and comes back after it', () => {
    FguiViewBase.openGUIPackageAutoRelease([]);
    // The mark keeps the package past its last view, but not past remPackageNoneReferenced.
    FguiViewBase.markOutKeepGUIPackage(['fgui/sample']);
    open().close();
    expect(loaded()).toEqual(['sample']);
    FguiViewBase.remPackageNoneReferenced();
    expect(loaded()).toEqual([]);
    FguiViewBase.preloadPackageNoneReferenced();
    stage.host.advance(0.1);
    expect(loaded()).toEqual(['sample']);
    // The packages whose pictures the view shows had gone too, and come with the next view.
    open().close();
    // With this switch on, the mark no longer helps and the package goes with its last view.
    FguiViewBase.bRealAutoReleaseGUIPackage = true;
    open().close();
    expect(loaded()).toEqual([]);
  });
});
