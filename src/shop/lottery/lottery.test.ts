/*
 * Plays the lottery hub from outside, in a game booted for each test: taps go to panel paths, time
 * is advanced by hand, and the expectations read tips, texts, red points, open panels and the
 * commands sent. Troubles set on the server or the SDK make an answer late or refuse it, so that
 * the moments between a tap and its prize can be tested. Managers are imported inside the tests
 * that need them, after the game has booted.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { bootGame, type Game, type GameOptions, RETURNING } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';

/** A Wednesday, far from any change of a round in every zone. */
const NOON = Date.parse('2027-03-03T12:00:00+08:00');
const HUB = 'PanelLottery';
const [MIRACLE, SOUL, PET, SKIN2] = ['Skin', 'Wuhun', 'Pet', 'Skin2'].map((page) => `${HUB}.page${page}`);
const GOT = 'PanelGetItemDialog';

/**
 * The options are spread after the default time, so a test can bring its own now.
 */
async function inHub(options: GameOptions = { account: 'veteran' }): Promise<Game> {
  const game = await bootGame({ now: NOON, ...options });
  await enterHub(game);
  return game;
}

/**
 * Kept apart from the boot because a restarted game has to walk into the hub again.
 */
async function enterHub(game: Game): Promise<void> {
  game.enter();
  game.dismissNotices();
  game.tap('PanelMain.buttonLottery');
  game.untilPanels('PanelMain', HUB);
  game.host.advance(0.5);
}

/** A player for whom the wheels have just opened, with nothing but his free draws. */
const beginner = (more: GameOptions = {}): GameOptions => ({
  role: { ...RETURNING, mgrGameStage: { curStageId: 7, stageRevengeCount: 1 } },
  ...more,
});

/**
 * Joins the texts found at a path without a separator, so one expected string can run across
 * several labels.
 */
const text = (game: Game, path: string) => game.screen.textsOf(path).join('');
const isOpen = (game: Game, panel: string) => game.screen.panels().includes(panel);
/**
 * Counts requests and not successes: a draw that the server refuses is counted too.
 */
const sent = (game: Game, cmd: string) => game.sent.filter((one) => one === cmd).length;
const isRed = (game: Game, path: string) => !!game.screen.placeOf(`${path}.CustomRedPoint`);

/**
 * The pause after each tap is short enough that the next tap can still fall into a running draw,
 * which several tests rely on.
 */
function tapAndWait(game: Game, ...paths: string[]): void {
  for (const path of paths) {
    game.tap(path);
    game.host.advance(0.6);
  }
}

/** Waits for the got-item dialog and taps it away. */
function collect(game: Game): { itemId: string; amount: number }[] {
  game.until(() => isOpen(game, GOT));
  // The items are read while the dialog is still open, since the tap below closes it.
  const { items } = (game.screen.objectAt(GOT) as any).context;
  game.host.advance(0.6);
  game.host.tap(10, 10);
  game.until(() => !isOpen(game, GOT));
  game.host.advance(0.6);
  return items;
}
const collectIds = (game: Game) => collect(game).map(({ itemId }) => itemId);

test('the veteran draws ten times on each wheel, wins the grand prizes, and finds it all after a restart', async () => {
  const game = await inHub();
  expect([isRed(game, `${HUB}.buttonPageSkin`), isRed(game, `${HUB}.buttonPagePet`)]).toEqual([false, true]);
  // The second tap on the ten-draw button falls into the running draw and must send nothing, hence
  // the count of 1 below.
  tapAndWait(game, `${MIRACLE}.buttonFive`, `${MIRACLE}.buttonFive`, `${MIRACLE}.buttonJumpEff`);
  expect([isOpen(game, GOT), sent(game, 'wheel_lottery')]).toEqual([false, 1]);
  expect(collectIds(game)).toEqual(expect.arrayContaining(['skin_5']));
  expect(game.screen.objectAt(MIRACLE)).toMatchObject({
    bTakedBigReward: true,
    ctrlBJumpEff: { selectedIndex: 0 },
  });
  tapAndWait(game, `${MIRACLE}.buttonReward1`, `${MIRACLE}.buttonReward3`);
  expect([game.tips, collect(game)]).toMatchObject([['已领取'], [{ itemId: '520', amount: 3 }]]);

  tapAndWait(game, `${HUB}.buttonPageWuhun`, `${SOUL}.buttonLotteryFive`);
  expect(collectIds(game)).toContain('wuhun_2');
  expect(game.screen.objectAt(SOUL)).toMatchObject({ showBig: { playing: true } });
  tapAndWait(game, `${SOUL}.buttonSkip`, `${SOUL}.buttonReward5`);
  expect(game.tips.at(-1)).toBe('未到领取条件');

  tapAndWait(game, `${HUB}.buttonPagePet`, `${PET}.buttonLotteryFive`);
  expect(collect(game)).toHaveLength(10);
  tapAndWait(game, `${HUB}.buttonPageSkin2`);
  // The answer takes 800 ms and the second tap comes after 600 ms, so it meets a draw that is
  // still unanswered.
  game.server.troubles.set('skin2_wheel_lottery', { late: 800, times: 1 });
  tapAndWait(game, `${SKIN2}.buttonLottery`, `${SKIN2}.buttonLottery`);
  const prizes = collectIds(game);
  expect([isOpen(game, GOT), sent(game, 'skin2_wheel_lottery')]).toEqual([false, 1]);
  // The late draw has already given one prize; the loop goes on until there are ten.
  while (prizes.length < 10) {
    game.tap(`${SKIN2}.buttonLottery`);
    prizes.push(...collectIds(game));
  }
  // Ten different ids among ten prizes show that this wheel gives nothing twice, and so the grand
  // prize must be among them.
  expect([new Set(prizes).size, prizes.includes('skin_6')]).toEqual([10, true]);
  tapAndWait(game, `${SKIN2}.buttonLottery`);
  expect([game.tips.at(-1), text(game, `${SKIN2}.labelCost`), isRed(game, `${SKIN2}.buttonLottery`)]).toEqual(
    ['所有奖励已领取', '14', false],
  );

  await game.restart();
  await enterHub(game);
  expect(text(game, `${SKIN2}.labelCost`)).toBe('14');
  tapAndWait(game, `${HUB}.buttonPageWuhun`);
  expect(text(game, `${SOUL}.labelLotteryCount`)).toBe('83');
  // The dialog has to be open within the 0.6 seconds of the tap, without the animation: the skip
  // chosen before the restart still holds.
  tapAndWait(game, `${SOUL}.buttonLotteryOnce`);
  expect(isOpen(game, GOT)).toBe(true);
  expect(game.errors).toEqual([]);
});

test('without its animation a wheel waits too until the player has seen his prize, whose dialog may have to load', async () => {
  const game = await inHub();
  tapAndWait(game, `${HUB}.buttonPageSkin`, `${MIRACLE}.buttonJumpEff`);
  // Holding back the dialog's package keeps the prize unseen although the draw is answered, so the
  // second tap must still be ignored.
  game.host.assets.hold('fgui/gotItem');
  tapAndWait(game, `${MIRACLE}.buttonOne`, `${MIRACLE}.buttonOne`);
  game.host.assets.release('fgui/gotItem');
  collect(game);
  expect([isOpen(game, GOT), sent(game, 'wheel_lottery')]).toEqual([false, 1]);
});

test('while one wheel turns the others draw, and who comes back to it draws there again only after its prize', async () => {
  const game = await inHub();
  // Each tap comes 0.6 seconds after the last, so all three wheels have a draw under way before
  // the first prize is collected.
  tapAndWait(game, `${MIRACLE}.buttonOne`, `${HUB}.buttonPageWuhun`, `${SOUL}.buttonLotteryOnce`);
  tapAndWait(game, `${HUB}.buttonPageSkin2`, `${SKIN2}.buttonLottery`);
  const draws = () =>
    ['wheel_lottery', 'wuhun_wheel_lottery', 'skin2_wheel_lottery'].map((cmd) => sent(game, cmd));
  expect(draws()).toEqual([1, 1, 1]);
  for (const _ of draws()) expect(collect(game)).toHaveLength(1);
  // The first wheel draws for the second time, the player leaves and returns, and his tap there
  // must not send a third request.
  tapAndWait(game, `${HUB}.buttonPageSkin`, `${MIRACLE}.buttonOne`, `${HUB}.buttonPageWuhun`);
  tapAndWait(game, `${HUB}.buttonPageSkin`, `${MIRACLE}.buttonOne`);
  expect(collect(game)).toHaveLength(1);
  expect([isOpen(game, GOT), draws(), game.errors]).toEqual([false, [2, 1, 1], []]);
});

test('what a won skin adds to the fight power is told after the prizes', async () => {
  const game = await inHub();
  const { mgrTip } = await import('../../ui/feedback/mgrTip');
  const told = vi.spyOn(mgrTip, 'showFightPower');
  game.tap(`${MIRACLE}.buttonFive`);
  game.until(() => isOpen(game, GOT));
  // With the dialog left open for two seconds, the gain in fight power must still be untold; it
  // follows once the prizes are tapped away.
  game.host.advance(2);
  expect(told).not.toHaveBeenCalled();
  expect(collectIds(game)).toContain('skin_5');
  game.host.advance(1);
  expect(told).toHaveBeenCalledOnce();
});

test('free draws come after an ad, twice a day; an ad that is cancelled, refused or slow locks nothing', async () => {
  const game = await inHub(beginner());
  const left = () => text(game, `${SOUL}.labelRestAdCount`) + text(game, `${SOUL}.labelMaxAdCount`);
  tapAndWait(game, `${HUB}.buttonPageWuhun`, `${SOUL}.buttonLotteryOnce`);
  expect([game.tips, text(game, `${SOUL}.buttonLotteryFive`)]).toEqual([['消耗不足！'], '180']);

  // One ad is broken off by the player and the next is refused by the server; neither may use up
  // one of the two free draws.
  game.hostScreen.bCompletes = false;
  tapAndWait(game, `${SOUL}.buttonLotteryAd`);
  game.hostScreen.bCompletes = true;
  game.server.troubles.set('ad_start', { refuse: true, times: 1 });
  tapAndWait(game, `${SOUL}.buttonLotteryAd`);
  expect([left(), isOpen(game, GOT)]).toEqual(['2/2', false]);
  game.tap(`${SOUL}.buttonLotteryAd`);
  expect(collect(game)).toHaveLength(1);
  // While the ad takes 20 seconds to open, the page must answer other taps: the paid draw is
  // turned down for its cost and not for being busy.
  game.sdk.troubles.set('/c/openAdv', { late: 20_000, times: 1 });
  tapAndWait(game, `${SOUL}.buttonLotteryAd`, `${SOUL}.buttonLotteryOnce`);
  expect(game.tips.at(-1)).toBe('消耗不足！');
  game.until(() => isOpen(game, GOT), 30);
  expect(collect(game)).toHaveLength(1);
  tapAndWait(game, `${SOUL}.buttonLotteryAd`, `${HUB}.buttonPageSkin`);
  expect([game.tips.at(-1), isRed(game, `${HUB}.buttonPageWuhun`)]).toEqual(['今日广告次数已用完！', false]);

  // One day later both free draws are back, while the count of draws made stays at 2.
  game.host.clock.pass(86_400_000);
  game.until(() => isRed(game, `${HUB}.buttonPageWuhun`));
  tapAndWait(game, `${HUB}.buttonPageWuhun`);
  expect([left(), text(game, `${SOUL}.labelLotteryCount`)]).toEqual(['2/2', '2']);
});

test('a beginner chooses his up item, earns bells by the daily offers and a task, and hatches one', async () => {
  const game = await inHub(beginner());
  const [CHOICE, TASKS] = ['PanelPetWheelUpChoose', 'PanelPetWheelTask'];
  // A draw without an up item leads to the chooser, and confirming there without a choice gives
  // only a tip.
  tapAndWait(game, `${HUB}.buttonPagePet`, `${PET}.buttonLotteryOnce`, `${CHOICE}.buttonSure`);
  tapAndWait(game, `${CHOICE}.list.children.1`, `${CHOICE}.buttonSure`);
  expect(game.tips).toEqual(['暂未选定当期up', '尚未选择', '设定up物品成功']);
  expect([isOpen(game, CHOICE), text(game, `${PET}.labelBigName`)]).toEqual([false, '石磐·裂地斩']);

  // This ad and the two in the task dialog make up the three that the task about ads asks for.
  tapAndWait(game, `${HUB}.buttonPageSkin`, `${MIRACLE}.buttonAd`);
  collect(game);
  tapAndWait(game, `${HUB}.buttonPagePet`, `${PET}.buttonTask`);
  // One claim is refused, yet both taps must end with the item in hand.
  game.server.troubles.set('pet_wheel_ad_get_daily_reward', { refuse: true, times: 1 });
  for (const _ of [1, 2]) {
    game.tap(`${TASKS}.buttonAd`);
    expect(collectIds(game)).toEqual(['522']);
  }
  tapAndWait(game, `${TASKS}.buttonAd`, `${TASKS}.buttonCost`);
  expect([text(game, `${TASKS}.labelAdCount`), ...game.tips.slice(-2)]).toEqual([
    '0/2',
    '广告次数已用完，请明日再来！',
    '消耗不足！',
  ]);
  game.tap(`${TASKS}.list.children.2.buttonTake`);
  collect(game);
  expect(text(game, `${TASKS}.list.children.2`)).toContain('观看任意广告3/3次已领取');
  game.host.tap(10, 10);
  game.host.advance(1);
  expect([isRed(game, `${PET}.buttonTask`), text(game, `${PET}.buttonLotteryOnce`)]).toEqual([false, '3/1']);
  game.tap(`${PET}.buttonLotteryOnce`);
  expect(collect(game)).toHaveLength(1);

  // Seven days later another round runs: the chosen item no longer holds, so the page falls back
  // to its general name, and the daily tasks have something to claim again.
  game.host.clock.pass(7 * 86_400_000);
  game.until(() => text(game, `${PET}.labelBigName`) === '升格之魂');
  game.until(() => isRed(game, `${PET}.buttonTask`));
  expect(game.errors).toEqual([]);
});

test('in New York the pet page stays usable for the hours in which the round there is behind the server’s', async () => {
  vi.stubEnv('TZ', 'America/New_York');
  onTestFinished(() => void vi.unstubAllEnvs());
  // A time without an offset is read in the stubbed zone, so the stub must come first. 20:00 on
  // Sunday in New York is 08:00 on Monday at +08:00, where the new week has begun.
  const game = await inHub({ account: 'veteran', now: Date.parse('2027-07-04T20:00') });
  const syncsIn = (seconds: number) => {
    const before = sent(game, 'pet_wheel_info_sync_request');
    game.host.advance(seconds);
    return sent(game, 'pet_wheel_info_sync_request') - before;
  };
  tapAndWait(game, `${HUB}.buttonPagePet`, `${PET}.buttonBaoDiB`);
  // The rounds disagree, so the page keeps asking for the record. The bubble must stay open
  // although the same record arrives again and again.
  expect(syncsIn(5)).toBeGreaterThan(0);
  expect(game.screen.placeOf(`${PET}.nodeBaoDiB`)).not.toBeNull();

  const { mgrPetWheel } = await import('./pet/mgrPetWheel');
  const luck = text(game, `${PET}.labelProgress`);
  tapAndWait(game, `${PET}.buttonLotteryOnce`);
  // A record that arrives in the middle of a draw must not change the luck on the screen; the new
  // number may show only with the prize.
  mgrPetWheel.onWheelInfoSync({});
  expect(text(game, `${PET}.labelProgress`)).toBe(luck);
  expect(collect(game)).toHaveLength(1);
  expect(text(game, `${PET}.labelProgress`)).not.toBe(luck);

  // At 05:00 on Monday by local time the rounds agree again, and the requests must stop.
  game.host.clock.pass(Date.parse('2027-07-05T05:00') - game.host.clock.now);
  game.host.advance(2);
  expect([syncsIn(5), game.tips]).toEqual([0, []]);
});

test.each([
  { when: 'before the answer', tab: 'Skin', button: 'buttonOne', cmd: 'wheel_lottery', late: 2000 },
  { when: 'during the spin', tab: 'Skin', button: 'buttonOne', cmd: 'wheel_lottery', late: 0 },
  {
    when: 'while the soul gathers',
    tab: 'Wuhun',
    button: 'buttonLotteryOnce',
    cmd: 'wuhun_wheel_lottery',
    late: 0,
  },
  { when: 'while the egg rocks', tab: 'Pet', button: 'buttonLotteryOnce', cmd: 'pet_wheel_lottery', late: 0 },
])(
  'a refused draw frees the page, and who leaves $when still sees his prize once',
  async ({ tab, button, cmd, late }) => {
    const game = await inHub();
    const draw = `${HUB}.page${tab}.${button}`;
    // The first draw is refused once. The second can be sent only if that refusal has freed the
    // page, which makes two requests in all.
    game.server.troubles.set(cmd, { refuse: true, times: 1 });
    tapAndWait(game, `${HUB}.buttonPage${tab}`, draw);
    game.server.troubles.set(cmd, { late });
    game.tap(draw);
    // The player leaves after 0.2 seconds: before the answer if it takes 2000 ms, and otherwise
    // while the animation plays.
    game.host.advance(0.2);
    game.tap(`${HUB}.buttonClose`);
    expect(collect(game)).toHaveLength(1);
    // Four more seconds give a second dialog time to appear, if the prize were shown twice.
    game.host.advance(4);
    expect([game.screen.panels(), sent(game, cmd), game.errors]).toEqual([['PanelMain'], 2, []]);
  },
);

test('the first skin-2 draw is free, and one that he cannot pay leads to the gifts of its sprint', async () => {
  const game = await inHub(beginner());
  tapAndWait(game, `${HUB}.buttonPageSkin2`);
  game.tap(`${SKIN2}.buttonLottery`);
  collect(game);
  // The free draw is spent, so this one is stopped before a request is sent, and the gifts open in
  // place of a tip.
  game.tap(`${SKIN2}.buttonLottery`);
  game.until(() => isOpen(game, 'PanelSprintSkin2'));
  expect([sent(game, 'skin2_wheel_lottery'), game.tips]).toEqual([1, []]);
});

test('a wheel whose record is old asks again after a failure, and a closed skin-2 wheel leads to the pets', async () => {
  const closed = { activityStageNew: 'WAITING', activityPeriodNew: 1, lotteryCount: 0 };
  const game = await bootGame({
    now: NOON,
    role: { ...RETURNING, mgrWuHunLottery: { round: 0 } },
    commands: { skin2_wheel_info_sync_request: () => closed as never },
  });
  // The stored round 0 is out of date and the first request fails, so round 1 can come only from a
  // second request.
  game.server.troubles.set('wuhun_wheel_info_sync_request', { refuse: true, times: 1 });
  game.enter();
  const { mgrWuHunLottery } = await import('./twins/mgrWuHunLottery');
  game.until(() => mgrWuHunLottery.getRound() === 1);
  const { mgrSkin2Wheel } = await import('./skin2/mgrSkin2Wheel');
  // The closed stage is handed over directly, so that the manager knows it before the hub opens on
  // this wheel.
  mgrSkin2Wheel.onInfoSync(closed as never);
  await openPanel(game, HUB, { param: 'SKIN2' });
  expect(game.readPrompt()).toEqual(['当前活动尚未开启', '确定']);
  tapAndWait(game, 'PanelPrompt.button1');
  expect([PET, `${HUB}.buttonPageSkin2`].map((path) => !!game.screen.placeOf(path))).toEqual([true, false]);
});
