/*
 * Runs tips, reward dialogs, queued panels, badges, toasts, flying icons, effects and pools on a
 * test stage. The tests move time on with stage.host.advance and then look at the open panels or
 * at the children of the tip layer. mgrTip and mgrPanelQueue are shared by the whole module, so
 * beforeEach builds a new stage and then calls their onLoad again.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../tests/support/testStage';
import { startViews } from '../../../tests/support/testViews';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { links } from '../../core/links';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Skeleton } from '../../platform/engine/Skeleton';
import { skeletonForm } from '../../platform/headless/HeadlessAssets';
import type { PackageForm } from '../../platform/toolkit/PackageForm';
import { bound, view } from '../view';
import { CustomComponentBase } from '../views/CustomComponentBase';
import { FguiViewLayer } from '../views/FguiViewLayer';
import { PanelBase } from '../views/PanelBase';
import { ViewManager } from '../views/ViewManager';
import type { ViewContext } from '../views/viewTypes';
import { CustomFightPowerChange } from './CustomFightPowerChange';
import { CustomMsgTip } from './CustomMsgTip';
import { GuideManager } from './GuideManager';
import { mgrPanelQueue } from './mgrPanelQueue';
import { mgrTip } from './mgrTip';
import { SparkCustomPool } from './SparkCustomPool';
import { SparkNodePool } from './SparkNodePool';

// The panels that come by themselves belong to features; here only their names count.
const panelOf = (name: string): typeof PanelBase => {
  // The class is called Panel each time; the tests find it by the last part of its url.
  @view
  class Panel extends bound(PanelBase, `ui://sample/${name}`) {}
  return Panel;
};
const NAMES = [
  'PanelMain',
  'PanelGetItemDialog',
  'PanelUnlockNewPlayMethod',
  'PanelFirstChargeGift',
  'PanelSubscribe',
  'PanelItemDetail',
];
const SAMPLE: PackageForm = { name: 'sample', items: NAMES.map((name) => ({ name, size: [300, 200] })) };

let stage: TestStage;
beforeEach(() => {
  // Comes before the new spies, or it would undo them too. It also takes back what an earlier test
  // mocked, such as openPanel.
  vi.restoreAllMocks();
  stage = startViews({
    packages: [SAMPLE],
    views: [...NAMES.map(panelOf), CustomMsgTip],
    tables: {
      item_db: {
        rule: 'm',
        name: 'item_db',
        fieldName_2_type: { id: 'S', name: 'S' },
        datas: { gold: { id: 'gold', name: '金币' }, gem: { id: 'gem', name: '宝石' } },
      },
    },
  });
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // One test sets a running guide; if it failed halfway, the guide would hold back panels in the
  // tests after it.
  GuideManager.runningGuide = undefined;
  mgrPanelQueue.onLoad();
  mgrTip.onLoad();
});
const names = () =>
  ViewManager.getPanels().map(({ viewName, context }): [string, ViewContext] => [viewName, context]);
const tips = () =>
  (ViewManager.getLayerRoot(FguiViewLayer.tip)?.children ?? [])
    .filter((child) => child instanceof CustomMsgTip)
    .map((tip) => tip.context.text);
/**
 * The short advance gives the next panel in the queue time to open.
 */
const closeTop = () => {
  ViewManager.getTopPanel()!.close();
  stage.host.advance(0.05);
};

test('messages come one a second, and none twice while it waits', () => {
  // The first text is shown at once and so no longer waits; the second is therefore queued, and
  // just the third is dropped.
  for (const text of ['满了', '满了', '满了', '看广告，再看广告']) mgrTip.showMsgTip(text);
  // From here the first 看广告 in a text becomes 看造物. The result differs from the message already
  // waiting, so it is queued once, and its repetition is dropped.
  links.mgrAccount.isNoAd = () => true;
  mgrTip.showMsgTip('看广告，再看广告');
  mgrTip.showMsgTip('看广告，再看广告');
  const seen: string[] = [];
  // Looks 0.1 seconds after each full second and takes the newest tip. The four messages come at
  // 0, 1, 2 and 3 seconds; the last is still there at 4.1 and gone at 5.1.
  for (let second = 0; second < 6; second++) {
    stage.host.advance(0.1);
    seen.push(tips().at(-1) ?? '');
    stage.host.advance(0.9);
  }
  // The last one stays until it has flown off.
  const last = '看造物，再看广告';
  expect(seen).toEqual(['满了', '满了', '看广告，再看广告', last, last, '']);
  // The line has run empty, so this message needs no advance to appear.
  mgrTip.showMsgTip('又一条');
  expect(tips()).toEqual(['又一条']);
});

describe('what the player has got', () => {
  const dialog = () => names().find(([name]) => name === 'PanelGetItemDialog')?.[1];

  test('grants of one frame share a dialog, and those made meanwhile the next one', () => {
    const kept = { itemId: 'gold', amount: 5 };
    // The two params are separate objects with equal contents, and 1 and 2 still add up to 3. The
    // grant without a param keeps its own entry.
    mgrTip.addGotItemTip('gold', 1, { from: 'a' });
    mgrTip.addGotItemTip('gold', 2, { from: 'a' });
    mgrTip.addGotItemTip('gold', 3);
    stage.host.advance(0.1);
    expect(dialog()).toEqual({
      items: [
        { itemId: 'gold', amount: 3, param: { from: 'a' } },
        { itemId: 'gold', amount: 3, param: undefined },
      ],
    });
    // A dialog is open, so these grants wait. The 5 and the 1 join to 6, but the caller's own
    // object must keep its 5.
    mgrTip.addGotItemTips([kept]);
    mgrTip.addGotItemTip('gold', 1);
    mgrTip.addGotItemTipsInArr([
      ['gem', 1],
      ['gem', 1],
    ]);
    expect(kept.amount).toBe(5);
    closeTop();
    expect(dialog()).toEqual({ items: [{ itemId: 'gold', amount: 6 }] });
    closeTop();
    // The two gems given as an array stay two entries and are not added up.
    expect(dialog()?.items).toHaveLength(2);
    expect(mgrTip.isShowingGotItem()).toBe(true);
    closeTop();
    expect([names(), mgrTip.isShowingGotItem()]).toEqual([[], false]);
  });

  test('neither an unknown item, a refused dialog nor a change of roles stops those that follow', () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    mgrTip.addGotItemTips([{ itemId: 'unknown', amount: 1 }]);
    expect(mgrTip.isShowingGotItem()).toBe(false);
    // Refuses one dialog. The grant of 1 is lost with it, and the grant of 2 must still open its
    // own.
    vi.spyOn(ViewManager, 'openPanel').mockReturnValueOnce(undefined);
    mgrTip.addGotItemTips([{ itemId: 'gold', amount: 1 }]);
    mgrTip.addGotItemTips([{ itemId: 'gold', amount: 2 }]);
    expect(dialog()?.items[0].amount).toBe(2);

    // One more waits in the queue behind the dialog of another feature when the player changes roles.
    closeTop();
    mgrPanelQueue.tryAddPanel('GOTITEM', 'PanelSubscribe');
    mgrTip.addGotItemTips([{ itemId: 'gold', amount: 3 }]);
    // Loading the queue again plays the change of roles: the waiting grant of 3 must not show up,
    // and the new one of 4 must.
    mgrPanelQueue.onLoad();
    ViewManager.closeAllPanels();
    mgrTip.addGotItemTips([{ itemId: 'gold', amount: 4 }]);
    stage.host.advance(0.1);
    expect(dialog()?.items[0].amount).toBe(4);
  });
});

describe('panels that come by themselves', () => {
  const add = (name: string, context?: object, id?: string) =>
    mgrPanelQueue.tryAddPanel('FUNCTION', name as 'PanelMain', context, null, id);
  // Prefers the id in the context, so that two panels of the same name can be told apart.
  const open = () => names().map(([name, context]) => context.id ?? name);

  test('open one after another, the most important first', () => {
    // Opens first because nothing else is there yet. The others are sorted while they wait, which
    // is why PanelItemDetail, added last, comes second. The second entry with the id pet is
    // dropped, leaving five panels from six calls; pet and rune are equally important and keep
    // their order.
    add('PanelSubscribe');
    add('PanelFirstChargeGift');
    add('PanelUnlockNewPlayMethod', { id: 'pet' }, 'pet');
    add('PanelUnlockNewPlayMethod', { id: 'pet again' }, 'pet');
    add('PanelUnlockNewPlayMethod', { id: 'rune' }, 'rune');
    add('PanelItemDetail');
    const order: string[] = [];
    for (let i = 0; i < 5; i++) {
      stage.host.advance(0.1);
      order.push(...open());
      closeTop();
    }
    expect(order).toEqual(['PanelSubscribe', 'PanelItemDetail', 'pet', 'rune', 'PanelFirstChargeGift']);
  });

  test('wait while the player is guided or elsewhere; rewards do not', () => {
    // An empty object is enough to count as a running guide. It holds back the FUNCTION panel but
    // not the GOTITEM one.
    GuideManager.runningGuide = {} as never;
    add('PanelSubscribe');
    mgrPanelQueue.tryAddPanel('GOTITEM', 'PanelGetItemDialog', { items: [] });
    expect(open()).toEqual(['PanelGetItemDialog']);
    GuideManager.runningGuide = undefined;
    const main = ViewManager.openPanel('PanelMain')!;
    stage.host.advance(0.1);
    // With the main panel hidden, even an explicit processQueue must leave PanelSubscribe waiting.
    // A context with bImmediatelyOpen passes by this rule.
    main.hide();
    mgrPanelQueue.processQueue();
    expect(open()).not.toContain('PanelSubscribe');
    add('PanelUnlockNewPlayMethod', { id: 'now', bImmediatelyOpen: true });
    expect(open()).toContain('now');
  });
});

test('a badge follows its amount, and is made only when there is something to tell', () => {
  const target = ViewManager.openPanel('PanelMain')!;
  stage.host.advance(0.1);
  expect(mgrTip.addRedPoint(target, 0)).toBeUndefined();
  const badge = mgrTip.addRedPoint(target, 2)!;
  // The panel is 300 wide, so the badge sits 10 in from its right edge and 10 below its top.
  expect([badge.parent, badge.x, badge.y, badge.visible]).toEqual([target, 290, 10, true]);
  // An amount of 0 makes no badge, but one that exists is returned and hidden rather than removed.
  expect(mgrTip.addRedPoint(target, 0)).toBe(badge);
  expect(badge.visible).toBe(false);
  target.visible = false;
  expect(mgrTip.addRedPoint(target, 1)).toBeUndefined();
});

test('the fight-power toast is one, counts to the new value, and keeps clear of screens that ask for it', () => {
  mgrTip.registerFightPowerOffsetY('PanelBlacksmith', 150);
  mgrTip.registerFightPowerOffsetY('equipment_detail', 160);
  mgrTip.showFightPower(12345, 23456);
  stage.host.advance(0.1);
  const toasts = () =>
    ViewManager.getLayerRoot(FguiViewLayer.tip)!.children.filter(
      (child): child is CustomFightPowerChange => child instanceof CustomFightPowerChange,
    );
  const [toast] = toasts();
  // 万 stands for 10,000: 12345 reads 1.23万, and the gain of 23456 - 12345 = 11111 reads +1.11万.
  // The label still shows the old value here and reaches 2.35万 later.
  expect([toast!.labelCur.text, toast!.labelAdd.text]).toEqual(['1.23万', '+1.11万']);
  expect(toast!.y).toBeCloseTo(0.35 * 1280 - toast!.height / 2 - 150);
  stage.host.advance(1.1);
  expect(toast!.labelCur.text).toBe('2.35万');
  // Leaving the offset out and passing null both take a registration back, so the toast returns to
  // its place without the 150.
  mgrTip.registerFightPowerOffsetY('PanelBlacksmith');
  mgrTip.registerFightPowerOffsetY('equipment_detail', null);
  mgrTip.showFightPower(200, 100);
  expect([toasts().length, toast!.labelMinus.text, toast!.getController('state')!.selectedPage]).toEqual([
    1,
    '-100',
    'minus',
  ]);
  expect(toast!.y).toBeCloseTo(0.35 * 1280 - toast!.height / 2);
  stage.host.advance(3);
  expect(toasts()).toEqual([]);
});

test('the first thing that is missing is named, with a way to get it', () => {
  // There are 5 gold and no gems. An amount equal to the price is enough; in the second call gold
  // is short as well, for the 9, but gem comes first and is the one named.
  Object.assign(links, { mgrItems: { getItemAmount: (id: string) => (id === 'gold' ? 5 : 0) } });
  expect(mgrTip.checkCostEnough([['gold', 5]])).toBe(true);
  expect(
    mgrTip.checkCostEnough([
      ['gold', 5],
      ['gem', 1],
      ['gold', 9],
    ]),
  ).toBe(false);
  expect(names()).toMatchObject([['PanelItemDetail', { itemId: 'gem' }]]);
  expect(tips()).toEqual(['【宝石】不足！']);
});

test('an icon flies from one point of the screen to another, and its node is used again', () => {
  const template = new SceneNode('coinFly');
  for (const name of ['icon', 'label']) template.addChild(new SceneNode(name));
  stage.host.assets.add('game/coinFly', template);
  const layer = ViewManager.getLayerRoot(FguiViewLayer.tip)!;
  const flying = () => layer.node.children.filter(({ name }) => name === 'coinFly');
  mgrTip.itemFlyTo('', { x: 100, y: 200 }, { x: 600, y: 900 }, '+5');
  stage.host.advance(0.32);
  const [node] = flying();
  // A precision of -1 allows a difference of just under 5. The node's y counts upwards, so 200
  // down the screen is -200.
  expect([node!.x, node!.y]).toEqual([expect.closeTo(100, -1), expect.closeTo(-200, -1)]);
  stage.host.advance(0.46);
  expect(node!.x).toBeGreaterThan(400);
  stage.host.advance(0.1);
  expect(flying()).toEqual([]);
  mgrTip.itemFlyTo('', { x: 100, y: 200 }, { x: 600, y: 900 }, '+5');
  // Finding the very same node shows that it was kept after the first flight and not cloned again.
  expect(flying()).toEqual([node]);
});

test('the banner of a result is one, ignores calls while it loads, and hides after its clip', () => {
  const clips = { chenggong: 1, shibai: 2 };
  stage.host.assets.add('2d/spine/jiesuan_d/jiesuan', skeletonForm({ clips }));
  const banners = () => ViewManager.getLayerRoot(FguiViewLayer.tip)!.node.getComponentsInChildren(Skeleton);
  const shown = () => banners().map(({ animation, node }) => [animation, node.y, node.active]);
  mgrTip.showSettlementSkeleton(true);
  // Comes while the skeleton is still loading and is ignored, so the banner plays chenggong.
  mgrTip.showSettlementSkeleton(false);
  stage.host.advance(0.5);
  expect(shown()).toEqual([['chenggong', -640, true]]);
  // The 100 raises the banner from -640 to -540. The clip shibai lasts 2 seconds: the banner is
  // still active after 1.9 and hidden after 2.1, but its node remains for the next result.
  mgrTip.showSettlementSkeleton(false, 100);
  stage.host.advance(1.9);
  expect(shown()).toEqual([['shibai', -540, true]]);
  stage.host.advance(0.2);
  expect(shown()).toEqual([['shibai', -540, false]]);
});

test('an effect above a view goes with the view', () => {
  const panel = ViewManager.openPanel('PanelMain')!;
  stage.host.assets.add('game/glow', new SceneNode('glow'));
  stage.host.advance(0.1);
  mgrTip.showEffect('game/glow', panel, { x: 10, y: 20 });
  mgrTip.showLocalEffect('game/glow', panel);
  stage.host.advance(0.05);
  const layer = ViewManager.getLayerRoot(FguiViewLayer.tip)!.node;
  const effect = layer.getChildByName('glow')!;
  // The effect hangs on the tip layer, not on the panel, so its place is the panel's plus the
  // offset, with y turned round for the node.
  expect([effect.x, effect.y]).toEqual([panel.x + 10, -panel.y - 20]);
  expect(panel.node.getChildByName('glow')).toBeTruthy();
  mgrTip.showLocalEffect(null, panel);
  expect(panel.node.getChildByName('glow')).toBeNull();
  panel.close();
  stage.host.advance(0.2);
  // Although it is no child of the panel, the effect must be destroyed when the panel closes.
  expect(effect.isValid).toBe(false);
});

test('pools give the oldest back first, and report what is not theirs', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const nodes = new SparkNodePool(new SceneNode('template'));
  const [a, b] = [nodes.get(), nodes.get()];
  // Both nodes are out, so this reports the first error and destroys nothing; a can still be put
  // back. The second put of a fails because it is no longer handed out, and b fails because it has
  // been destroyed.
  nodes.destroy();
  nodes.put(a);
  nodes.put(a);
  b.destroy();
  nodes.put(b);
  expect(error.mock.calls.flat()).toEqual([
    '部分节点未被回收, 未被回收的内容将不会被销毁!',
    '该节点不是该池子的对象!',
    '该节点已被销毁!',
  ]);
  expect(nodes.get()).toBe(a);

  @view
  class CustomSample extends bound(CustomComponentBase, 'ui://sample/CustomSample') {}
  const widgets = new SparkCustomPool(CustomSample);
  const widget = widgets.get();
  widgets.put(widget);
  widgets.put(widget);
  expect(error).toHaveBeenLastCalledWith('该组件已在该池子中!');
  expect(widgets.get()).toBe(widget);
  // The one idle widget has just been taken, so the pool must make another.
  expect(widgets.get()).not.toBe(widget);
  MsgHandler.removeAllListeners(widget);
});
