/*
 * Drives guides and their overlay through real panels on a simulated stage whose clock moves when
 * a test advances it. `load` builds the guide table and the stage, swaps the record store for
 * `record` and `saved`, and lets the manager load; a test then clicks, sends events or calls the
 * manager, and reads the running step, the overlay and what was saved. The manager's state is
 * static, so each `load` also resets it. The overlay tests open PanelGuide by hand, with an empty
 * guide table, and check positions in numbers.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../tests/support/testStage';
import { startViews } from '../../../tests/support/testViews';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { links } from '../../core/links';
import { Camera } from '../../platform/engine/Camera';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { GButton } from '../../platform/toolkit/GButton';
import type { PackageForm } from '../../platform/toolkit/PackageForm';
import { bound, view } from '../view';
import { PanelBase } from '../views/PanelBase';
import { PanelStype } from '../views/PanelStype';
import { ViewManager } from '../views/ViewManager';
import { Guide } from './Guide';
import { GuideManager } from './GuideManager';
import { type GuideRow, GuideType, MaskType } from './guideTypes';
import { PanelGuide } from './PanelGuide';

@view
class PanelBag extends bound(PanelBase, 'ui://sample/PanelBag', {
  CC_buttonA: [GButton, 'onClickA'],
  CC_buttonB: [GButton, 'onClickB'],
}) {
  /**
   * Collects the clicks in order, so a blocked click shows as a missing letter.
   */
  clicks = '';
  override _getPanelStyle() {
    return PanelStype.full;
  }
  onClickA() {
    this.clicks += 'a';
  }
  onClickB() {
    this.clicks += 'b';
  }
}
const SAMPLE: PackageForm = {
  name: 'sample',
  items: [
    {
      name: 'PanelBag',
      size: [720, 1280],
      children: [
        { name: 'CC_buttonA', kind: 'button', text: 'a', box: [100, 200, 100, 60] },
        { name: 'CC_buttonB', kind: 'button', text: 'b', box: [100, 400, 100, 60] },
      ],
    },
  ],
};

/**
 * Target and event addresses use the name without the `CC_` prefix, as the fields `buttonA` and
 * `buttonB` do.
 */
const A = 'view://PanelBag/buttonA';
const B = 'view://PanelBag/buttonB';
const clicked = (name: string) => `event://PanelBag/button${name}/click`;
/** Click A, then B. */
const TWO_STEPS: Partial<GuideRow>[] = [
  {
    nodeUrls: [A],
    completeEvents: [clicked('A')],
    startEvents: ['event://PanelBag/open'],
    cancelEvents: ['event://PanelBag/leave'],
  },
  { nodeUrls: [B], completeEvents: [clicked('B')] },
];

let stage: TestStage;
/**
 * What the manager reads as its stored record. It is looked up at each read, so a test can replace
 * it and call `onLoad` again.
 */
let record: any;
const saved: any[] = [];

/**
 * Builds full table rows from partial ones. A row's own fields come last and win over the
 * defaults, which are a black mask with a hole and a clicking finger. Steps count from 1 in the
 * table, whereas the running step index counts from 0.
 */
function load(guides: Record<number, Partial<GuideRow>[]>): void {
  const datas = Object.fromEntries(
    Object.entries(guides).map(([id, rows]) => [
      id,
      rows.map((row, i) => ({
        id: Number(id),
        step: i + 1,
        desc: '',
        maskType: 1,
        guideType: 1,
        nodeUrls: [],
        ...row,
      })),
    ]),
  );
  stage = startViews({
    packages: [SAMPLE],
    views: [PanelBag, PanelGuide],
    tables: { guide_db: { rule: 'ma', name: 'guide_db', datas, fieldName_2_type: { id: 'I' } } },
  });
  Object.assign(FrameworkAdapter, {
    Guide_new: (id: number) => new Guide(id),
    RecordManager_getData: () => record,
    RecordManager_setData: (_key: string, value: unknown) => saved.push(value),
  });
  // The manager outlives a single test; without this, a guide left running would keep the next
  // test's guide from starting.
  Object.assign(GuideManager, { guides: new Map(), runningGuide: undefined, bDisableGuide: false });
  // Loading reads the stored record, so the adapter above has to be in place first.
  GuideManager.onLoad();
}
beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // Handlers of an earlier test's guides would otherwise still react to the events of this one.
  ViewManager.allEventHandlers.clear();
  saved.length = 0;
  record = undefined;
});
/**
 * Opening the bag raises the event that starts a guide made of TWO_STEPS.
 */
const openBag = () => {
  const panel = ViewManager.openPanelNamed<PanelBag>('PanelBag')!;
  stage.host.advance(0.6);
  return panel;
};
const overlay = () => ViewManager.getPanelByViewName<PanelGuide>('PanelGuide');

describe('a guide', () => {
  test('starts by itself, follows its steps and is kept as completed', () => {
    load({ 110: TWO_STEPS });
    const bag = openBag();
    expect([GuideManager.getRunnungGuideId(), GuideManager.getRunningStepIndex()]).toEqual([110, 0]);
    expect(ViewManager.getPanels().map(({ viewName }) => viewName)).toEqual(['PanelBag', 'PanelGuide']);
    // Only what the hole shows can be touched.
    stage.click(bag.buttonB);
    expect(bag.clicks).toBe('');
    stage.click(bag.buttonA);
    stage.host.advance(0.1);
    expect([bag.clicks, GuideManager.getRunningStepIndex()]).toEqual(['a', 1]);
    // The table row calls its targets `nodeUrls`, the context `ndoeUrls`; both spellings matter.
    expect(overlay()!.context).toMatchObject({ id: 110, stepIndex: 1, ndoeUrls: [B] });
    stage.click(bag.buttonB);
    stage.host.advance(0.1);
    expect([GuideManager.hasGuideRunning(), GuideManager.isGuideCompleted(110), overlay()]).toEqual([
      false,
      true,
      undefined,
    ]);
    // One save for the whole guide: finishing the first step alone stores nothing.
    expect(saved).toEqual([{ completedGuideIds: [110], manualMarkCompleteGuideIds: {} }]);
    ViewManager.closeAllPanels();
    // The start event comes again, but a completed guide does not answer it.
    openBag();
    expect(GuideManager.hasGuideRunning()).toBe(false);
  });

  test('is cancelled by its events, by the loss of its target, and begins anew', () => {
    load({ 110: TWO_STEPS });
    const bag = openBag();
    stage.click(bag.buttonA);
    stage.host.advance(0.1);
    expect(GuideManager.getRunningStepIndex()).toBe(1);
    // Cancelled at index 1, the guide has to come back at index 0 instead of resuming where it
    // stopped.
    GuideManager.cancelGuide(110);
    stage.host.advance(0.1);
    GuideManager.tryStartGuide(110);
    stage.host.advance(0.1);
    expect(GuideManager.getRunningStepIndex()).toBe(0);
    // The leave event is listed in the first step's row, which is the step running now.
    ViewManager.triggerViewEvent(bag, null, 'leave');
    stage.host.advance(0.1);
    expect([GuideManager.hasGuideRunning(), overlay()]).toEqual([false, undefined]);

    GuideManager.tryStartGuide(110);
    stage.host.advance(0.1);
    // Closing the bag takes the target away in the middle of a step, which has to end the guide
    // and its overlay.
    bag.close(true);
    stage.host.advance(0.1);
    // The empty `saved` shows that a cancelled guide is not recorded.
    expect([GuideManager.hasGuideRunning(), overlay(), saved]).toEqual([false, undefined, []]);
  });

  test('that was completed from outside begins with the events of its first step again', () => {
    load({ 110: TWO_STEPS });
    const bag = openBag();
    stage.click(bag.buttonA);
    stage.host.advance(0.1);
    // At this point the guide waits for a click on B. The new run must listen for A again; if it
    // still waited for B, the click below would leave the index at 0.
    GuideManager.completeGuide(110);
    GuideManager.tryStartGuide(110);
    stage.host.advance(0.1);
    stage.click(bag.buttonA);
    expect(GuideManager.getRunningStepIndex()).toBe(1);
  });

  test('tells of its steps, and may mark itself before its end', () => {
    load({
      120: [
        {
          startMsg: ['STEP', 'one'],
          endMsg: ['STEP', 'done'],
          completeEvents: ['event://PanelGuide/mask/click'],
          bManualMarkComplete: true,
          statistics: 5,
          statisticsNext: 6,
        },
        { startMsg: 'STEP' },
      ],
    });
    const told: unknown[] = [];
    const caller = { bCallerValid: true };
    // Notes the step number if the data has one, otherwise the data itself, so plain messages and
    // step events fit in one list.
    const note = (name: string) => (data: any) => told.push(`${name} ${data?.step ?? data}`);
    MsgHandler.registerListeners(caller, {
      STEP: note('step'),
      [BaseMsg.GUIDE_STEP_START]: note('start'),
      [BaseMsg.GUIDE_STEP_END]: note('end'),
    });
    links.StatisticalManager = { onStageStart: note('open'), onStageEnd: note('close') } as never;
    GuideManager.tryStartGuide(120);
    stage.host.advance(0.1);
    // This step has no target; a click on the mask completes it.
    stage.click(overlay()!.maskBlack);
    stage.host.advance(0.1);
    caller.bCallerValid = false;
    // The order is part of the contract: a step opens its statistics, sends its start message and
    // then reports its start. At its end it reports that, closes 5, opens 6 and sends its end
    // message, all before the second step begins. "step undefined" comes from the bare 'STEP',
    // which carries no data.
    expect(told).toEqual([
      ...['open 5', 'step one', 'start 1', 'end 1', 'close 5', 'open 6', 'step done'],
      ...['step undefined', 'start 2'],
    ]);
    // The guide counts as completed while its second step is still open, and it is stored under
    // the manual marks, not among the completed ids.
    expect([GuideManager.isGuideCompleted(120), saved]).toEqual([
      true,
      [{ completedGuideIds: [], manualMarkCompleteGuideIds: { 120: true } }],
    ]);
  });
});

test('the record says what is over; guides that repeat are never over, and a role switch reads anew', () => {
  record = { completedGuideIds: [110, 130], manualMarkCompleteGuideIds: { 140: true } };
  load({ 110: TWO_STEPS, 130: [{ bRepeat: true }], 140: [{}], 150: TWO_STEPS });
  const over = () => [110, 130, 140, 150, 999].filter((id) => GuideManager.isGuideCompleted(id));
  // 130 is in the record but repeats, so it is not over; 140 is over through its manual mark; 999
  // has no table row.
  expect(over()).toEqual([110, 140]);
  // A value that is not a list must be read as no completed guides.
  record = { completedGuideIds: 7 };
  GuideManager.onLoad();
  expect(over()).toEqual([]);
  record = { completedGuideIds: [150] };
  GuideManager.onLoad();
  // Loading replaces what was known: 110 from the first record is no longer over.
  expect(over()).toEqual([150]);
  GuideManager.manualMarkComplete(110);
  expect(saved).toEqual([{ completedGuideIds: [150], manualMarkCompleteGuideIds: { 110: true } }]);
  // Both 110 and 150 start when the bag opens; the manual mark and the record hold them back.
  openBag();
  expect(GuideManager.hasGuideRunning()).toBe(false);
});

test('only one runs, and none once guides are switched off', () => {
  load({ 110: [{}], 120: [{}] });
  GuideManager.tryStartGuide(120);
  // 120 is running, so 110 is refused; 999 is unknown and changes nothing.
  GuideManager.tryStartGuide(110);
  GuideManager.tryStartGuide(999);
  expect(GuideManager.getRunnungGuideId()).toBe(120);
  MsgHandler.sendMsg(BaseMsg.GUIDE_DISABLE);
  GuideManager.tryStartGuide(110);
  // Switching guides off ends the running one as well as refusing new ones.
  expect(GuideManager.getRunnungGuideId()).toBeUndefined();
});

describe('the overlay', () => {
  // Opens the overlay without a running guide; the given fields replace the defaults.
  const show = (context: object) => {
    const panel = ViewManager.openPanelNamed<PanelGuide>('PanelGuide', {
      maskType: MaskType.black_holeCanClick,
      guideType: GuideType.click,
      ndoeUrls: [A],
      tipContent: '点这里',
      ...context,
    })!;
    stage.host.advance(0.05);
    return panel;
  };
  beforeEach(() => load({}));

  test('a tip stands beside its target, whole on the screen', () => {
    openBag();
    const places = ['top', 'right', 'bottom', 'leftTop'].map((tipDir) => {
      const { tip } = show({ tipDir, ndoeUrls: [B] });
      const { x, y, width, height } = tip;
      ViewManager.closePanel('PanelGuide', true);
      return [x, Math.round(y), width, height];
    });
    const [, , width, height] = places[0];
    // B covers x 100 to 200 and y 400 to 460, and the gap is 10. Centred above B, a tip 500 wide
    // would start at 150 - 250 = -100, so it is pushed to 10. On the right it starts at 200 + 10 =
    // 210 and ends at 710, just inside the 720 wide screen.
    expect(places.map(([x, y]) => [x, y])).toEqual([
      [10, 400 - 10 - height!],
      [210, 430 - height! / 2],
      [10, 470],
      [10, 400 - 10 - height!],
    ]);
    expect(width).toBe(500);
  });

  // A and B together span y 200 to 460, hence the height of 260. In the last case the offset moves
  // the hole 5 right and 3 up: x is 100 - 8 + 5 = 97. The second extension of 0 still gives 1
  // above and below, so y is 200 - 3 - 1 = 196 and the height 262.
  test.each([
    { ext: undefined, offset: undefined, area: [100, 200, 100, 260] },
    { ext: [8], offset: undefined, area: [92, 192, 116, 276] },
    { ext: [8, 0], offset: [5, 3], area: [97, 196, 116, 262] },
  ])('the hole covers both targets, grown by $ext', ({ ext, offset, area }) => {
    openBag();
    const { graphHole } = show({ ndoeUrls: [A, B], nodeAreaExt: ext, nodeAreaOffset: offset });
    const { x, y } = graphHole!.localToGlobal();
    expect([x, y, graphHole!.width, graphHole!.height].map(Math.round)).toEqual(area);
  });

  test('it finds its targets in a wide window too, and covers all of it', () => {
    const bag = openBag();
    stage.host.resize(2048, 1536);
    const panel = show({});
    // The finger's own point (50, 50) has to lie on the middle of the button, which is 100 by 60.
    const at = panel.fingerClick.localToGlobal(50, 50);
    const middle = bag.buttonA.localToGlobal(50, 30);
    expect([at.x, at.y]).toEqual([expect.closeTo(middle.x), expect.closeTo(middle.y)]);
    expect(panel.graphHole!.localToGlobal().x).toBeCloseTo(bag.buttonA.localToGlobal().x);
    // The height of 1536 shows 1280 units, a factor of 1.2, so the window is 2048 / 1.2 = 1706.67
    // units wide.
    expect([panel.maskBlackHole.localToGlobal().x, panel.maskBlackHole.width]).toEqual([
      expect.closeTo(0),
      expect.closeTo(1706.67),
    ]);
  });

  test('the dragging finger goes from the first target to the second, again and again', () => {
    openBag();
    const { fingerDrag } = show({ guideType: GuideType.drag, ndoeUrls: [A, B] });
    const from = fingerDrag.y;
    stage.host.advance(0.2);
    // The way from A's middle at 230 to B's at 430 is 200 long. Covering 80 in 0.2 s means 400 a
    // second, so the finger has arrived after 0.5 s.
    expect(fingerDrag.y - from).toBeCloseTo(80, 0);
    stage.host.advance(0.3);
    expect(fingerDrag.y).toBeCloseTo(430);
    stage.host.advance(0.35);
    // Being above 300 again shows that the finger has started over instead of resting at its goal.
    expect(fingerDrag.y).toBeLessThan(300);
  });

  test('a target in the scene is found through its camera, and without one the middle serves', () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const eye = new SceneNode('eye');
    eye.setPosition(1000, 1000);
    const camera = eye.addComponent(Camera);
    scenes.current.addChild(eye);
    const hero = new SceneNode('hero');
    hero.setPosition(1100, 1200);
    scenes.current.addChild(hero);
    const panel = show({});
    // The hero stands 100 right of and 200 above the camera, and the screen's middle is (360,
    // 640). This method's y runs down, giving 640 - 200 = 440; in `calcBounds` it runs up, giving
    // 840. The width is 0 because the hero has no size.
    expect(panel.calcNodeCenterPos(hero, camera)).toEqual({ x: expect.closeTo(460), y: expect.closeTo(440) });
    expect(panel.calcBounds([hero], camera)).toMatchObject({
      x: expect.closeTo(460),
      y: expect.closeTo(840),
      width: 0,
    });
    expect(panel.calcBounds([hero], undefined)).toMatchObject({ x: 360, y: 640, width: 0, height: 0 });
    // The lookup without a camera is the one that reports an error.
    expect(error).toHaveBeenCalledOnce();
    MsgHandler.sendMsg('MSG_CANCEL_GUIDE');
    expect(panel.isDisposed).toBe(true);
  });
});
