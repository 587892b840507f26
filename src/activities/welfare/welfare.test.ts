/*
 * Plays the welfare features through a booted game: taps on the panels, a clock that is moved on,
 * and a server whose sent commands, tips and paid items are then checked. Signing in, the online
 * minutes and the daily energy each have tests across a change of day. The channel passed to
 * `start` decides whether ads, sharing or neither is on offer.
 */
import { expect, test } from 'vitest';
import { tapThrough } from '../../../tests/support/accountTaps';
import { bootGame, type Game, type GameOptions, RETURNING } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';
import { closeGotItems, sleepUntil } from '../../../tests/support/rewards';

/**
 * Milliseconds, with a fixed offset so that the machine's time zone does not matter. Records hold
 * seconds, hence the division by 1000 further down.
 */
const at = (time: string): number => Date.parse(`2024-03-${time}+08:00`);
/**
 * The inner spread keeps the other fields of `mgrGameStage`, which a shallow spread of the role
 * alone would drop.
 */
const SIGNING = { ...RETURNING, mgrGameStage: { ...RETURNING.mgrGameStage, curStageId: 3 } };

async function start(options: GameOptions): Promise<Game> {
  // The options come last, so a test can replace the role and even clear it with `undefined`.
  const game = await bootGame({ role: SIGNING, now: at('07T10:00:00'), ...options });
  game.enter();
  return game;
}

/**
 * Nodes count from 1 and the manager's indices from 0: `nodeDay1` shows index 0.
 */
const day = (n: number, child: string): string => `PanelSevenDaySignIn.nodeDay${n}.${child}`;

async function openSignIn(game: Game): Promise<void> {
  tapThrough(game, 'PanelMain.buttonSign');
  game.host.advance(1);
}

test('a player signs in on two days running, catches up with an extra reward, and a restart keeps it', async () => {
  const game = await start({});
  await openSignIn(game);
  // The first two taps are refused, as day 1 is not signed and day 2 is not due; only the third
  // one pays.
  tapThrough(game, day(1, 'buttonSpecial'), day(2, 'buttonNormal'), day(1, 'buttonNormal'));
  expect(closeGotItems(game)).toEqual({ 1: 100, 101: 10 });
  tapThrough(game, day(1, 'buttonNormal'));

  sleepUntil(game, at('08T05:00:01'));
  tapThrough(game, day(2, 'buttonNormal'));
  expect(closeGotItems(game)).toEqual({ 1: 60, 17: 3 });
  // The extra rewards go in order, so the one of day 2 is refused until that of day 1 is taken.
  tapThrough(game, day(2, 'buttonSpecial'), day(1, 'buttonSpecial'));
  expect(closeGotItems(game)).toMatchObject({ 13: 5 });
  expect(game.tips).toEqual(['请先签到！', '未到时间', '已签到', '请先领取上一个奖励']);
  // `isStale` answers false as long as nothing was ever signed, so opening the panel on the first
  // day needs no sync.
  expect(game.sent.filter((cmd) => cmd === 'sign_sync')).toHaveLength(1);

  await game.restart();
  game.enter();
  const { mgrSevenDaySignIn: signing } = await import('./mgrSevenDaySignIn');
  // Pairs of sign state and extra state. Both days are signed, the extra cursor stands at index 1,
  // and index 2 is open for neither.
  expect([0, 1, 2].map((i) => [signing.getSignState(i), signing.getExtraState(i)])).toEqual([
    [2, 2],
    [2, 1],
    [0, 0],
  ]);
  // The red point is 0 although an extra reward is still waiting.
  expect([signing.getRedPointAmount(), game.errors]).toEqual([0, []]);
});

test('after the seventh day a round of the later kind begins, and a refused claim keeps the record', async () => {
  // The seventh day, index 6, was signed an hour before the start, and the extra rewards from
  // index 3 on were not taken.
  const signInRecord = {
    lastSignTime: at('07T09:00:00') / 1000,
    lastSignIndex: 6,
    extraSignIndex: 3,
    currentRound: 1,
  };
  const game = await start({ role: { ...SIGNING, mgrSevenDaySignIn: { signInRecord } } });
  const { mgrSevenDaySignIn: signing } = await import('./mgrSevenDaySignIn');
  sleepUntil(game, at('10T12:00:00'));
  game.server.troubles.set('sign_in', { refuse: true, times: 1 });
  expect(game.answerOf((done) => signing.doSignIn(0, done))).toEqual([false]);
  // The new round puts the extra cursor back to 0, so the rewards left over from the old one are
  // gone. The refused signing still counts as due.
  expect([signing.getCurTurnType(), signing.getExtraCursorSignIdx(), signing.getRedPointAmount()]).toEqual([
    'CIRCLE',
    0,
    1,
  ]);
});

// The tip tells which way was tried: a share on the first channel, and on the second the ad that
// stands in for it.
test.each([
  { channel: 'weixin', tip: '分享失败' },
  { channel: 'game4399', tip: '视频触发失败！' },
] as const)(
  'on $channel a shared extra reward is not paid when the player backs out',
  async ({ channel, tip }) => {
    // Index 2 is signed and next in line for its extra reward. A `lastSignTime` of 0 also keeps
    // `isStale` false.
    const signInRecord = { lastSignTime: 0, lastSignIndex: 3, extraSignIndex: 2, currentRound: 1 };
    const game = await start({ channel, role: { ...SIGNING, mgrSevenDaySignIn: { signInRecord } } });
    await openSignIn(game);
    game.hostScreen.bCompletes = false;
    tapThrough(game, day(3, 'buttonSpecial'));
    expect(game.tips).toContain(tip);
    expect(game.sent).not.toContain('sign_extra');
    game.hostScreen.bCompletes = true;
    tapThrough(game, day(3, 'buttonSpecial'));
    expect(closeGotItems(game)).toMatchObject({ 205: 1 });
  },
);

test('without ads, minutes of play are paid, and a new day offers the rewards again', async () => {
  const game = await start({ channel: 'taptap' });
  const row = (i: number): string => `PanelOnlineReward.listReward.children.${i}`;
  tapThrough(game, 'PanelMain.buttonOnline', row(0));
  expect([0, 1].map((i) => game.screen.textsOf(`${row(i)}.labelTime`).length)).toEqual([1, 0]);
  // On each of the two days sixty seconds are enough for the first row, which then pays once and
  // refuses the second tap.
  for (const wakeAt of ['07T11:00:00', '08T06:00:00']) {
    sleepUntil(game, at(wakeAt));
    game.host.advance(60);
    tapThrough(game, row(0));
    expect(closeGotItems(game)).toEqual({ 5: 1 });
    tapThrough(game, row(0));
  }
  // The first tip comes from the tap before any minute was played, the other two from the repeated
  // tap of each day.
  expect(game.tips).toEqual(['未到领取时间', '已领取', '已领取']);
});

test('the online button can be reached while the secret realm is open', async () => {
  const game = await start({ channel: 'taptap', account: 'veteran', role: undefined });
  tapThrough(game, 'PanelMain.buttonOnline');
  expect(game.screen.panels()).toEqual(['PanelMain', 'PanelOnlineReward']);
});

test('with ads, nothing is counted or shown', async () => {
  const game = await start({});
  // One second more than a full minute, so a running counter would have sent its command.
  game.host.advance(61);
  expect([game.sent.includes('add_online_minute'), game.screen.placeOf('PanelMain.buttonOnline')]).toEqual([
    false,
    null,
  ]);
});

test('energy is given once in each of the three times of a day', async () => {
  const game = await start({ channel: 'qq' });
  // Columns are the time, whether the gift is paid, and hours and minutes to the next one. The
  // times of day change at 06:00, 12:00 and 18:00, so 02:00 still belongs to the gift taken at
  // 23:00. A little time passes while tapping, hence 05:59 rather than 06:00.
  for (const [time, bGiven, countdown] of [
    ['07T11:59:00', true, '00:00'],
    ['07T12:00:00', true, '05:59'],
    ['07T23:00:00', true, '06:59'],
    ['08T02:00:00', false, '03:59'],
    ['08T06:00:01', true, '05:59'],
  ] as const) {
    sleepUntil(game, at(time));
    tapThrough(game, 'PanelMain.buttonEnergy');
    if (bGiven) expect(closeGotItems(game)).toEqual({ 2: 500, 3: 30 });
    expect(game.screen.textsOf('PanelMain.buttonEnergy.labelTime')[0].slice(0, 5), time).toBe(countdown);
  }
  await openPanel(game, 'PanelEnergyGift');
  tapThrough(game, 'PanelEnergyGift.buttonReceive');
  // One tip is from the tap at 02:00, the other from the panel, which closes even though the claim
  // is refused.
  expect([game.tips, game.screen.panels()]).toEqual([
    Array(2).fill('当前时间段已领取，请稍后再来'),
    ['PanelMain'],
  ]);
});

test('one channel hides the energy on the day of the role’s creation', async () => {
  const game = await start({ channel: 'weixin' });
  expect(game.screen.placeOf('PanelMain.buttonEnergy')).toBeNull();
  // The button is back at 05:00, an hour before the energy's own day begins.
  sleepUntil(game, at('08T05:00:00'));
  expect(game.screen.placeOf('PanelMain.buttonEnergy')).not.toBeNull();
});
