/*
 * Moves the clock over five o'clock, when days, weeks and rounds end, and checks what is renewed,
 * how often the server is asked and what open screens show. `inChina` gives an instant in the
 * server's zone and `onDevice` one in the zone of `TZ`, which therefore has to be stubbed before
 * the first `onDevice` call and the boot. The long test claims what is daily, crosses a boundary
 * and claims it again; in between, `backgroundOf` shows whether the managers have fallen silent.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { bootGame, type Game } from '../support/bootGame';
import { leavePanel } from '../support/leavePanel';
import { enterAsVeteran, press } from '../support/modeGame';
import { closeGotItems, sleepUntil } from '../support/rewards';

/**
 * Three taps take 1.02 seconds, which keeps the player just under three commands a second.
 */
const TAP_GAP_S = 0.34;
const FREE_GIFT = 'sprint_xuejing_gift_1';
const TASK = 'sprint_xuejing_task_1';

const inChina = (time: string) => Date.parse(`2026-${time}+08:00`);
/**
 * Without an offset the time is read as local: in Guadalcanal, at UTC+11, 05:00 comes three hours
 * before 05:00 in China.
 */
const onDevice = (time: string) => Date.parse(`2026-${time}`);

afterEach(() => vi.unstubAllEnvs());

/**
 * Merges the modules into one object; if two exported the same name, the later one would win.
 */
async function managers() {
  return {
    ...(await import('../../src/activities/schedule/mgrActivity')),
    ...(await import('../../src/activities/sprint/members/mgrPetSprint')),
    ...(await import('../../src/activities/sprint/members/mgrSprintWuhun')),
    ...(await import('../../src/activities/sprint/members/mgrSprintXuejing')),
    ...(await import('../../src/activities/welfare/mgrSevenDaySignIn')),
    ...(await import('../../src/net/request')),
    ...(await import('../../src/shop/lottery/skin2/mgrSkin2Wheel')),
    ...(await import('../../src/shop/store/mgrShop')),
  };
}

/** What the managers ask by themselves in ten seconds. */
function backgroundOf(game: Game): string[] {
  const before = game.sent.length;
  game.host.advance(10);
  return game.sent.slice(before);
}

test('a record that the server cannot renew yet is asked for ever more rarely, until it can', async () => {
  vi.stubEnv('TZ', 'Pacific/Guadalcanal');
  const game = await bootGame({ account: 'veteran', now: onDevice('06-29T04:59') });
  game.enter();
  const { mgrSkin2Wheel } = await managers();
  const round = mgrSkin2Wheel.activityPeriodNew;
  // The first minute reaches 05:00 on the device, while the server is still three hours short of
  // it.
  game.host.advance(60);
  const before = game.sent.length;
  game.host.advance(600);
  const asked = game.sent.slice(before);
  expect(new Set(asked).size).toBeGreaterThan(1);
  // Over ten minutes this allows fewer than 30 requests for each command on average, so about 20
  // seconds or more between two.
  expect(asked.length / new Set(asked).size).toBeLessThan(30);

  game.host.clock.pass(inChina('06-29T04:59:50') - game.host.clock.now);
  game.host.advance(40);
  expect(mgrSkin2Wheel.activityPeriodNew).toBe(round + 1);
});

test('a server that is busy at five o’clock is not flooded, renews every record once it has time, without a word to who asks for nothing', async () => {
  vi.stubEnv('TZ', 'Asia/Shanghai');
  const game = await bootGame({ account: 'veteran', now: inChina('06-29T04:59:50') });
  game.enter();
  game.server.troubles.set('*', { refuse: true });
  game.host.advance(60);
  expect(backgroundOf(game).length).toBeLessThan(25);
  expect(game.tips).toEqual([]);
  game.server.troubles.set('*', null);
  // Ten seconds to catch up; in the ten after them nothing may be asked.
  game.host.advance(10);
  expect(backgroundOf(game)).toEqual([]);
});

// West of China the device's rounds turn after the server's, east of it before, and until then every sprint asks now and then.
test.each([
  { zone: 'Asia/Shanghai', bTapping: false },
  { zone: 'Asia/Shanghai', bTapping: true },
  { zone: 'America/New_York', bTapping: true },
  { zone: 'Pacific/Guadalcanal', bTapping: true },
])(
  'a day, a week and a round end under a player in $zone (tapping: $bTapping)',
  async ({ zone, bTapping }) => {
    vi.stubEnv('TZ', zone);
    const game = await bootGame({ account: 'veteran', now: inChina('06-27T20:00') });
    game.enter();
    const {
      mgrActivity,
      mgrPetSprint,
      mgrSevenDaySignIn,
      mgrShop,
      mgrSkin2Wheel,
      mgrSprintWuhun,
      request,
      mgrSprintXuejing: sprint,
    } = await managers();

    const answers: number[] = [];
    /** The player is there for both sides' 05:00, and may send three commands a second meanwhile. */
    const walkOver = (date: string) => {
      // The set merges the two instants where they coincide, as in Shanghai; in New York the
      // second comes twelve hours later. The default sort compares strings, which is right for
      // numbers of equal length.
      for (const time of [...new Set([inChina(`${date}T05:00`), onDevice(`${date}T05:00`)])].sort()) {
        // Forty steps of 0.34 seconds make 13.6, so they run from 3 seconds before the hour to
        // about 10 after it.
        game.host.clock.pass(time - 3000 - game.host.clock.now);
        for (let tap = 0; tap < 40; tap++) {
          if (bTapping) request('share_simple', {}, { done: (_, code) => answers.push(code) });
          game.host.advance(TAP_GAP_S);
        }
      }
      game.host.advance(5);
      expect(backgroundOf(game)).toEqual([]);
    };
    // Demands exactly one answer, and a good one, so each claim is also proof that it was open.
    const get = (ask: (done: (ok: boolean) => void) => unknown) => {
      expect(game.answerOf(ask)).toEqual([true]);
      closeGotItems(game);
    };
    // Run again after each boundary, it shows by its success that the claims of the day before
    // were reset.
    const useUpTheDay = () => {
      get((done) => sprint.doGetGift(FREE_GIFT, done));
      expect(sprint.isHaveFreeGift()).toBe(false);
      get((done) => mgrSevenDaySignIn.doSignIn(mgrSevenDaySignIn.getCursorSignIdx(), done));
      get((done) => mgrShop.buyShop('goods_starShop_4', 1, done));
    };
    // The first item is limited by the day and the second by the week: the counts go from 1 and 1
    // to 0 and 1, then to 0 and 0.
    const bought = () => ['goods_starShop_4', 'goods_starShop_3'].map((id) => mgrShop.getShopBuyCount(id));

    // Saturday.
    useUpTheDay();
    get((done) => mgrShop.buyShop('goods_starShop_3', 1, done));
    get((done) => sprint.doGetTaskReward(TASK, done));
    const week = mgrActivity.getCurWeekIdx();
    const wheelRound = mgrSkin2Wheel.activityPeriodNew;
    expect([mgrPetSprint.hasBoxRedPoint(), mgrSprintWuhun.isActivityOpen(), bought()]).toEqual([
      true,
      false,
      [1, 1],
    ]);

    // The day's end brings back what is daily, and nothing else.
    walkOver('06-28');
    expect([sprint.isObtainainedTaskReward(TASK), mgrActivity.weekTrigIdxes, bought()]).toEqual([
      true,
      [week],
      [0, 1],
    ]);
    expect(game.screen.placeOf('PanelMain.buttonBuff1CL')).not.toBeNull();
    useUpTheDay();

    // The week ends, and with it the buff and a round of the wheel. One sprint closes, one opens, one begins anew.
    walkOver('06-29');
    expect([mgrActivity.weekTrigIdxes, mgrSkin2Wheel.activityPeriodNew, bought()]).toEqual([
      [week + 1],
      wheelRound + 1,
      [0, 0],
    ]);
    expect([mgrPetSprint.hasBoxRedPoint(), mgrSprintWuhun.hasBoxRedPoint()]).toEqual([false, true]);
    expect([sprint.bTaskTakedIds, sprint.giftTakedInRoundObj, sprint.getTaskState(TASK)]).toEqual([
      [],
      {},
      2,
    ]);
    expect(game.screen.placeOf('PanelMain.buttonBuff1CL')).toBeNull();
    useUpTheDay();

    // Makes sure that the check of the codes has answers to look at when there was tapping.
    expect(answers.length > 0).toBe(bTapping);
    expect(answers.filter((code) => code !== 0)).toEqual([]);
    expect([game.tips.filter((tip) => tip.includes('频率')), game.errors]).toEqual([[], []]);
  },
);

/** The way to a screen, and on it what a new day or round brings anew. */
const DAILY: readonly (readonly [claim: string, ...way: string[]])[] = [
  ['PanelPay.page1.nodeMonthCard.buttonGet', 'PanelMain.buttonPay'],
  ['PanelPay.buttonDailyGift', 'PanelMain.buttonPay', 'PanelPay.buttonGift'],
  ['PanelVip.buttonDaily', 'PanelMain.buttonVip'],
  ['PanelSevenDaySignIn.nodeDay3.buttonNormal', 'PanelMain.buttonSign'],
  ['PanelLottery.pageSkin2.buttonLottery', 'PanelMain.buttonLottery', 'PanelLottery.buttonPageSkin2'],
  [
    'PanelPetWheelTask.buttonCost',
    'PanelMain.buttonLottery',
    'PanelLottery.buttonPagePet',
    'PanelLottery.pagePet.buttonTask',
  ],
  [
    'PanelMainShop.nodePage.pageBox.buttonAdOpen1',
    'PanelMain.buttonShop',
    'PanelMainShop.nodePage.buttonBoxPage',
  ],
  ['PanelSeekTreasure.buttonAd', 'PanelMain.buttonExplore', 'PanelMainCamp.nodePage.buttonTreasureHunt'],
];
const ROUND_MS = 14 * 86_400_000;

test('a screen that stands open over the end of a day or a round shows what it would show anew', async () => {
  const game = await enterAsVeteran({}, { now: inChina('06-28T20:00') });
  let roundEnd = inChina('06-29T05:00');
  for (const [claim, ...way] of DAILY) {
    const look = () => game.screen.textsOf(claim.split('.')[0]).join();
    const leave = () => {
      while (game.screen.panels().length > 1) leavePanel(game);
    };
    press(game, ...way, claim);
    game.host.advance(2);
    leave();
    press(game, ...way);
    const used = look();
    // The panel stays open during the sleep; closing and opening it again below gives the text to
    // compare with.
    sleepUntil(game, roundEnd);
    const shown = look();
    leave();
    press(game, ...way);
    expect([claim, shown]).toEqual([claim, look()]);
    // Without this, a screen that never renews would pass by being equally stale both times.
    expect(shown).not.toBe(used);
    leave();
    roundEnd += ROUND_MS;
    // Nine hours before 05:00 is 20:00, the hour at which the first row began.
    sleepUntil(game, roundEnd - 9 * 3_600_000);
    leave();
  }
});
