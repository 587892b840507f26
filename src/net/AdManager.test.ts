/*
 * Tests AdManager and StatisticalManager against a linked host that records the requests it gets.
 * The guide flag, the item counts and the open panels are plain variables that the replaced
 * functions read on each call, so a test changes the world by assigning to them. Before each test
 * they are reset and the managers loaded anew, since the managers keep their state in static
 * fields. Reading the recorded requests through shownAds or posted empties the record, so each
 * check sees just what came since the last one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startLink, type TestLink } from '../../tests/support/testLink';
import { db } from '../config/db';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { FrameworkAdapter } from '../core/FrameworkAdapter';
import { links } from '../core/links';
import { FrameworkInitializer } from '../entries/boot/FrameworkInitializer';
import { Initializer } from '../entries/boot/Initializer';
import { mgrItems } from '../items/mgrItems';
import { AdManager } from './AdManager';
import { CopManager } from './CopManager';
import { StatisticalManager } from './StatisticalManager';

let link: TestLink;
let bGuide: boolean;
let items: Record<string, number>;
/** The open panels, from the bottom up. */
let panels: string[];

/**
 * The prefix reward_ makes this a reward ad for AdManager.
 */
const AD = 'reward_test';
/**
 * Copies a real row and replaces the given fields, so the rest of the columns keep valid values.
 */
const event = (more: object) => ({ ...db.get_from_ad_event_db('reward_stage_double'), ...more }) as any;

beforeEach(() => {
  link = startLink();
  bGuide = false;
  items = {};
  panels = [];
  FrameworkInitializer.adapterFrameworkManager();
  Initializer.adapterFrameworkManager();
  // Set after both initializers, so that neither can overwrite it.
  FrameworkAdapter.GuideManager_hasGuideRunning = () => bGuide;
  // Items that a test does not name count as 0, which also means that no views are left for an
  // event limited by such an item.
  vi.spyOn(mgrItems, 'getItemAmount').mockImplementation((id: string) => items[id] ?? 0);
  Object.assign(links, {
    GuideManager: { hasGuideRunning: () => bGuide },
  });
  Object.assign(links.ViewManager, {
    isPanelViewName: (name: string) => name.startsWith('Panel'),
    getPanels: () => panels.map((viewName) => ({ viewName })),
    getPanelByViewName: () => undefined,
  });
  // The table outlives a test, so the row is written afresh here and undoes what the gate tests
  // put in its place.
  Object.assign(db.get_ad_event_db(), { [AD]: event({ id: AD, rewrds: [['2', 5]] }) });
  // Without this, a cooldown begun in one test would still be running in the next.
  AdManager.lastOpenTimes.clear();
  // Custom ads are off so that the banner test sees no requests but those for the banner.
  AdManager.setbCustomAdEnabled(false);
  CopManager.onLoad();
  StatisticalManager.onLoad();
  AdManager.onLoad();
});
afterEach(() => {
  link.game.close();
  link.host.stop();
  vi.restoreAllMocks();
});

/** What the host was asked to show and to take away. */
function shownAds(): string[] {
  // Cuts '/c/openAdv' down to 'open' and '/c/closeAdv' down to 'close', which gives lines such as
  // 'open 2001 inter'. Other requests taken out here are dropped.
  const ads = link.sdk.requests.splice(0).filter(({ cmd }) => cmd.endsWith('Adv'));
  return ads.map(({ cmd, data }) => `${cmd.slice(3, -3)} ${data.advId} ${data.type}`);
}

test.each([
  { name: 'an unknown event', id: 'nothing', may: false },
  { name: 'no conditions', may: true },
  { name: 'a chance of 0', row: { ratioCopId: 'test_ratio', ratioCopIndex: 1 }, may: false },
  { name: 'a chance of 100', row: { ratioCopId: 'test_ratio', ratioCopIndex: 0 }, may: true },
  { name: 'no views left', row: { remainCountItemId: '5' }, may: false },
  { name: 'views left', row: { remainCountItemId: '5' }, tickets: 1, may: true },
  { name: 'a guide', guide: true, may: false },
  {
    name: 'a guide that lets it pass',
    row: { ratioCopId: 'a_reward_ad_ratios' },
    guide: true,
    allowed: true,
    may: true,
  },
])('the gate: $name', ({ id = AD, row = {}, tickets = 0, guide = false, allowed = false, may }) => {
  // Index 0 of test_ratio is a chance of 100 and index 1 a chance of 0, so neither row depends on
  // luck. The guide's tunable is 100 throughout, which leaves the guide alone to decide.
  CopManager.setRemoteCops({ test_ratio: [100, 0], a_reward_ad_ratios: '100;100' });
  Object.assign(db.get_ad_event_db(), { [AD]: event({ ratioCopId: '', ratioCopIndex: 0, ...row }) });
  items['5'] = tickets;
  bGuide = guide;
  AdManager.setRewardAdStateInGuide(allowed);
  expect(AdManager.checkCanOpen(id)).toBe(may);
});

test('a group shares its cooldown, which begins with the opening', () => {
  CopManager.setRemoteCops({ a_ad_cds: '0;30' });
  AdManager.openAdEvent('trigger_PanelMain');
  // Opening the ad of PanelMain has started the 30 seconds of PanelShop as well, so the next
  // opening sends nothing to the host.
  expect(AdManager.getRemainCd('trigger_PanelShop')).toBe(30);
  AdManager.openAdEvent('trigger_PanelShop');
  expect(shownAds()).toEqual(['open 2001 inter']);

  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  // In debug mode the reason is logged and the ad opens in spite of the cooldown, which also
  // starts the 30 seconds again.
  AdManager.bDebug = true;
  AdManager.openAdEvent('trigger_PanelShop');
  AdManager.bDebug = false;
  expect(shownAds()).toHaveLength(1);
  expect(log).toHaveBeenCalledWith('  未通过检测:', 'cd中');

  link.host.advance(31);
  expect(AdManager.checkCanOpen('trigger_PanelShop')).toBe(true);

  // The device's clock is set back, which must not add to the cooldown.
  AdManager.openAdEvent('trigger_PanelShop');
  // One hour back. The distance to the last opening is taken without its sign, 3600 seconds
  // against a cooldown of 30, so nothing remains.
  link.host.clock.now -= 3_600_000;
  expect(AdManager.getRemainCd('trigger_PanelShop')).toBe(0);
});

test('the result finds its caller once, and items come from the server only', () => {
  const ends: unknown[] = [];
  const open = (): void =>
    AdManager.openAdEvent(AD, { a: 1, b: null }, true, (ok, got) => ends.push([ok, got]));
  open();
  // Opened twice before an answer comes: each opening has its own serial number, so each callback
  // runs once.
  open();
  link.host.advance(0.1);
  expect(ends).toEqual([
    [true, [['2', 5]]],
    [true, [['2', 5]]],
  ]);
  const [{ data }] = link.sdk.requests.filter(({ cmd }) => cmd === '/c/openAdv');
  // The null value of b has been left out, and the event and serial number were added.
  expect(JSON.parse(data.userData)).toEqual({ a: 1, adEventId: AD, serialNumber: expect.any(Number) });

  // The host now leaves the opening unanswered, so that the test can send the results itself.
  link.sdk.troubles.set('/c/openAdv', { drop: true });
  open();
  // The statistics event follows the opening, so the opening is the last request but one.
  const { userData } = link.sdk.requests.at(-2)!.data;
  // Both messages report a failure for the same opening. The first uses up the callback and the
  // second finds none, hence a single [false, []].
  for (const cmd of ['/c/openAdvResult', '/c/rewardAdvResult']) link.sdk.tell(cmd, { code: 0, userData });
  link.host.advance(0.1);
  expect(ends.slice(2)).toEqual([[false, []]]);
});

test('the banner belongs to the topmost panel that has a say in it', () => {
  const rows = db.get_panel_db() as Record<string, any>;
  // Mode 1 shows the panel's own ad, 0 wants none, and -1 leaves the decision to the panels below,
  // as does a panel without a row.
  const row = (deamonAdMode: number, deamonAdEventId = '') => ({
    triggerAdMode: 0,
    deamonAdMode,
    deamonAdEventId,
  });
  Object.assign(rows, { PanelA: row(1, 'deamon_PanelMain'), PanelB: row(-1), PanelC: row(0) });
  const open = (viewName: string): void => {
    panels.push(viewName);
    MsgHandler.sendMsg(BaseMsg.VIEW_MANAGER_VIEW_OPEN, { viewName });
  };
  const close = (): void => {
    MsgHandler.sendMsg(BaseMsg.VIEW_MANAGER_VIEW_CLOSE, { viewName: panels.pop() });
    // Longer than the tick of 1/60 second by which AdManager delays its refresh after a close.
    link.host.advance(0.05);
  };
  open('PanelA');
  expect([shownAds(), AdManager.currDeamonAdOwnerViewName]).toEqual([['open 3001 banner'], 'PanelA']);
  open('PanelB');
  open('PanelUnknown');
  expect(shownAds()).toEqual([]);
  open('PanelC');
  expect(shownAds()).toEqual(['close 3001 banner']);
  close();
  // PanelC is gone, and PanelUnknown and PanelB have no say, so PanelA decides again.
  expect(shownAds()).toEqual(['open 3001 banner']);
  for (let i = 0; i < 3; i++) close();
  expect(shownAds()).toEqual(['close 3001 banner']);
});

test('statistics: texts all the way, the guide last, and some things once only', () => {
  const posted = (): string[][] =>
    link.sdk.requests.splice(0).flatMap(({ cmd, data }) => (cmd === '/c/postMegadata' ? [data] : []));
  StatisticalManager.commonEvent(72015, AD);
  // From here on the last text of each post changes from '0' to '1'.
  bGuide = true;
  MsgHandler.sendMsg(BaseMsg.VIEW_MANAGER_VIEW_OPEN, { viewName: 'PanelMain' });
  StatisticalManager.onStageEnd(5);
  StatisticalManager.onSubItemAmount('2', 30, 2009);
  expect(posted()).toEqual([
    ['commonEvent', '72015', AD, '', '0'],
    ['levelStart', '31101', '0', '1'],
    ['levelComplete', '5', '0', '0', '0', '0', '0', '0', '0', '1'],
    ['coinChange', '2', '0', '30', '2009', '1'],
  ]);
  // State 1 comes twice but is posted once. State 2 is not posted again even after onLoad, so two
  // posts remain in all.
  for (const state of [1, 2, 1]) StatisticalManager.commonEventStateOnce(5, state);
  StatisticalManager.onLoad();
  StatisticalManager.commonEventStateOnce(5, 2);
  expect(posted()).toHaveLength(2);
});
