/*
 * Plays the world boss screen of a booted game by taps and passing time, and checks the texts,
 * item counts and panels that come of it. Tests that need a running game start from atTheBoss,
 * which boots, enters and opens the screen before it hands back its helpers. A test bends the
 * outcome through the saved role, the clock, replaced server commands or troubles set on the
 * server. The last two tests need no game and call the score display and the bar arithmetic
 * directly.
 */
import { expect, test } from 'vitest';
import { worldBossCommands } from '../../../stand-ins/game-server/commands/worldBoss';
import { bootGame, type Game, type GameOptions } from '../../../tests/support/bootGame';
import { db } from '../../config/db';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { showBossScore } from './bossScore';
import { barsBrokenBy, isForRole } from './worldBossRules';

/**
 * Midweek, so neither the settlement on Monday nor the change of boss on Tuesday is near. The
 * written offset fixes the instant whatever the time zone of the machine.
 */
const WEDNESDAY = '2024-05-01T12:00:00+08:00';
const TICKET = '551';
const DREAM_COIN = '511';
const BARELY_AWAKE = { level: 1, awakeningLevel: 2 };

/**
 * The options are spread last, so a test can replace the account or the clock. The taps made here
 * already use up simulated seconds, which is why later checks of countdowns leave the seconds
 * open.
 */
async function atTheBoss(options: GameOptions = {}) {
  const game = await bootGame({ account: 'veteran', now: WEDNESDAY, ...options });
  game.enter();
  game.dismissNotices();
  const { mgrWorldBoss } = await import('./mgrWorldBoss');
  const { mgrItems } = await import('../../items/mgrItems');
  const { mgrGameStage } = await import('../../battle/stage/mgrGameStage');
  // A bare name is looked up in PanelWorldBoss, while a path that starts with Panel is taken
  // whole. The second that passes after the tap gives requests and panels time to finish; a test
  // that needs two taps at the same moment calls game.tap itself.
  const tap = (path: string): void => {
    game.tap(path.startsWith('Panel') ? path : `PanelWorldBoss.${path}`);
    game.host.advance(1);
  };
  tap('PanelMain.buttonExplore');
  tap('PanelMainCamp.nodePage.buttonWorldBoss');
  // Joined into one string, so a field without texts reads as '' and can be compared like the
  // others.
  const text = (field: string) => game.screen.textsOf(`PanelWorldBoss.${field}`).join('');
  const held = (itemId: string) => mgrItems.getItemAmount(itemId);
  const enterBattle = () => {
    tap('buttonEnterChange');
    game.untilPanels('PanelGame');
    return mgrGameStage.curPlayerSnapData!;
  };
  return { game, tap, text, held, enterBattle, mgrWorldBoss };
}

/**
 * The last panel in the list is the one on top.
 */
const untilTop = (game: Game, name: string) => game.until(() => game.screen.panels().at(-1) === name, 600);

test("a kill with the week's entries at work opens the next phase, and is paid and ranked as the re-run saw it", async () => {
  const { game, tap, text, held, enterBattle, mgrWorldBoss } = await atTheBoss({
    role: {
      mgrWorldBoss: { curWorldBossPhase: 1, maxWorldBossPhaseProgress: {}, obtainFirstRewardPhasees: [] },
      rankResults: { 2: {} },
    },
    commands: {
      // The client's report reaches the server's command with a false damage of 1 and phase 8. The
      // rank of 1重境：100% and the step to phase 2 further down can then come only from what the
      // server worked out itself.
      world_boss_end: (call, param) =>
        worldBossCommands.world_boss_end!(call, { ...param, damage: 1, phase: 8 }),
    },
  });
  const [tickets, coins, diamonds] = [TICKET, DREAM_COIN, '1'].map(held);
  // The order matters: the middle entry is the domain, which the check in battle expects on the
  // hero, while the outer two must be on the boss.
  const [affix, domain, exposure] = mgrWorldBoss.bossEntries;
  tap('buttonSkillBoss2');
  expect(text('labelSkillName')).toBe(db.get_from_world_boss_entry_db(domain)!.name);
  // A second tap on the same button closes the tip again, hence the '' expected for nodeSkillTip.
  tap('buttonSkillBoss2');
  tap('buttonFirstReward');
  tap('buttonQuickChange');
  expect([text('nodeSkillTip'), game.tips]).toEqual([
    '',
    ['击败boss可领取首通奖励', '至少有一次挑战记录后可快速讨伐！'],
  ]);

  enterBattle();
  const battle = (game.screen.objectAt('PanelGame') as any).gameController;
  // The panel can be up before the boss is there, so wait for him before looking at the entries.
  game.until(() => battle.worldBoss);
  const has = (fighter: any) => [affix, domain, exposure].map((id) => !!fighter.getEntryObj(id));
  expect([has(battle.worldBoss), has(battle.role)]).toEqual([
    [true, false, true],
    [false, true, false],
  ]);
  untilTop(game, 'PanelGameSettlement');
  game.host.advance(2);
  expect(game.screen.textsOf('PanelGameSettlement.labelCurProgress')).toEqual(['100%']);
  tap('PanelGameSettlement.buttonOk');
  game.untilPanels('PanelMain', 'PanelMainCamp', 'PanelWorldBoss');
  game.host.advance(1);
  expect([text('nodePhase'), held(TICKET), held(DREAM_COIN)]).toEqual([
    '2重境讨伐进度0%',
    tickets - 1,
    coins + 20,
  ]);

  tap('buttonRank');
  expect(game.screen.textsOf('PanelWorldBossRank.itemMy').join('')).toContain('1重境：100%');
  tap('PanelWorldBossRank.buttonClose');
  // After the kill the screen stands at phase 2. One step left leads back to phase 1, whose first
  // reward pays 100 diamonds and is then no longer on offer.
  tap('buttonLeft');
  tap('buttonFirstReward');
  expect([held('1'), mgrWorldBoss.isCanObtainFirstReward(1), game.errors]).toEqual([
    diamonds + 100,
    false,
    [],
  ]);
});

test('the endless phase ends with the hero, and its damage is the record that a quick attack pays by', async () => {
  // Phase 9 is BOSS_SCORE.endlessPhase, and the low level of the hero brings the fight to its end.
  const { game, tap, text, held, enterBattle, mgrWorldBoss } = await atTheBoss({
    role: { mgrWorldBoss: { curWorldBossPhase: 9 }, mgrRole: BARELY_AWAKE },
  });
  const before = held(DREAM_COIN);
  enterBattle();
  const { mgrRole } = await import('../../role/mgrRole');
  // Something makes him stronger while he is still there.
  mgrRole.setRoleDataDirty(true);
  untilTop(game, 'PanelGameSettlement');
  game.host.advance(2);
  const paid = held(DREAM_COIN) - before;
  expect(game.screen.placeOf('PanelGameSettlement.nodeNewHistory')).toBeTruthy();
  tap('PanelGameSettlement.buttonOk');
  untilTop(game, 'PanelWorldBoss');
  // The recalculation forced during the battle must not leave the domain on the hero once he is
  // back, or it would weigh on him elsewhere.
  expect(mgrRole.getBatchData().entryIds.filter(isForRole)).toEqual([]);
  // In the endless phase the score on the board is the damage itself, so it can be compared with
  // historyDamage directly.
  const own = game.server.leaderboard('2').find(({ uid }) => uid === 'veteran_1');
  expect([own?.score, text('labelDamageHistory')]).toEqual([
    mgrWorldBoss.historyDamage,
    expect.stringContaining('万'),
  ]);

  tap('buttonQuickChange');
  untilTop(game, 'PanelGameSettlement');
  // The quick attack pays the same amount as the fight did, so two payments have come in. It sets
  // no new record, so the mark for one is absent.
  expect([held(DREAM_COIN), game.screen.placeOf('PanelGameSettlement.nodeNewHistory'), game.errors]).toEqual([
    before + 2 * paid,
    null,
    [],
  ]);
});

// The client asks three times at most. With 2 waits the third answer is the real result and the
// settlement opens; with 3 the last try is spent too, and the player lands on the main panel
// without a tip or an error.
test.each([
  { waits: 2, ends: 'PanelGameSettlement' },
  { waits: 3, ends: 'PanelMain' },
])('a run that is left, whose verifying takes $waits answers, ends on $ends', async ({ waits, ends }) => {
  let asked = 0;
  const { game, enterBattle } = await atTheBoss({
    commands: {
      world_boss_end(call, param) {
        if (++asked > waits) return worldBossCommands.world_boss_end!(call, param);
        call.code = SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING;
        return null as never;
      },
    },
  });
  enterBattle();
  game.host.advance(10);
  (game.screen.objectAt('PanelGame') as any).gameController.exitGame(true);
  untilTop(game, ends);
  expect([asked, game.tips, game.errors]).toEqual([3, [], []]);
});

test('tickets go with quick attacks and come with ads, and a start that fails costs none', async () => {
  const { game, tap, text, held } = await atTheBoss();
  const tickets = held(TICKET);
  // One refusal only, so the taps that follow meet a willing server.
  game.server.troubles.set('game_stage_start', { refuse: true, times: 1 });
  tap('buttonEnterChange');
  expect([held(TICKET), game.screen.panels().at(-1)]).toEqual([tickets, 'PanelWorldBoss']);
  tap('buttonQuickChange');
  tap('PanelGameSettlement.buttonOk');
  // The quick attack takes one ticket. The ad then gives it back and uses up one of its two views,
  // from (2/2) to (1/2).
  expect([text('labelCoin'), text('buttonAdTicket')]).toEqual([`${tickets - 1}`, '(2/2)']);
  tap('buttonAdTicket');
  expect([text('labelCoin'), text('buttonAdTicket')]).toEqual([`${tickets}`, '(1/2)']);
});

test('a second quick attack waits until the player has seen what the first one brought', async () => {
  const { game, tap, held } = await atTheBoss();
  const tickets = held(TICKET);
  // With its assets held back, the settlement panel cannot open, so the second tap falls between
  // the first answer and its display. One ticket gone shows that the second tap did nothing.
  game.host.assets.hold('fgui/gameSettlement');
  tap('buttonQuickChange');
  tap('buttonQuickChange');
  game.host.assets.release('fgui/gameSettlement');
  game.host.advance(1);
  expect([held(TICKET), game.screen.panels().at(-1)]).toEqual([tickets - 1, 'PanelGameSettlement']);
});

test('a quick attack beside an attack is ignored, and one that is answered late does not cover a battle', async () => {
  const { game, tap, held, mgrWorldBoss } = await atTheBoss();
  const tickets = held(TICKET);
  // Tapped without letting time pass, so the quick attack comes while the start of the battle is
  // still under way.
  game.tap('PanelWorldBoss.buttonEnterChange');
  tap('buttonQuickChange');
  game.untilPanels('PanelGame');
  tap('PanelGame.buttonSetting');
  tap('PanelGameSetting.button1');
  tap('PanelGameSettlement.buttonOk');
  expect(held(TICKET)).toBe(tickets - 1);

  // The answer is delayed until a battle has begun. The quick attack still costs its ticket, but
  // its settlement must not open over PanelGame.
  game.server.troubles.set('world_boss_quick_start', { late: 1500, times: 1 });
  mgrWorldBoss.quickStart(1);
  const { mgrGameStage } = await import('../../battle/stage/mgrGameStage');
  mgrGameStage.tryStartStage(1, 1);
  game.untilPanels('PanelGame');
  game.host.advance(2);
  expect([game.screen.panels(), held(TICKET)]).toEqual([['PanelGame'], tickets - 2]);
});

// A current phase of 4 opens at 3 with a way to the right, and 10 opens at 9, the last one,
// without it.
test.each([
  { name: 'a phase above his awakening', current: 4, opens: '3', right: true },
  { name: 'all phases cleared', current: 10, opens: '9', right: false },
])('with $name the screen opens one below', async ({ current, opens, right }) => {
  const { game, text, mgrWorldBoss } = await atTheBoss({
    role: { mgrWorldBoss: { curWorldBossPhase: current } },
  });
  expect([text('labelPhase'), !!game.screen.placeOf('PanelWorldBoss.buttonRight')]).toEqual([opens, right]);
  // The current phase fails on its own condition, and the one after it because its predecessor is
  // not beaten, which gives the two tips in this order.
  expect([mgrWorldBoss.start(current), mgrWorldBoss.start(current + 1)]).toEqual([false, false]);
  expect(game.tips).toEqual([right ? '觉醒等级不足' : '阶段配置不存在', '需要先击败前一阶段']);
});

test('with Monday the settlement begins, in which nobody fights', async () => {
  const { game, text, held, mgrWorldBoss } = await atTheBoss({ now: '2024-05-05T23:59:00+08:00' });
  const tickets = held(TICKET);
  expect(text('labelWaitSettlementTime')).toMatch(/^0时0分\d+秒后结束$/);
  // This minute crosses midnight into Monday, and the countdown turns to the nearly 24 hours left
  // until the challenge opens.
  game.host.advance(60);
  expect(text('labelWaitChallengeTime')).toMatch(/^23时59分\d+秒后开启下一期$/);
  expect([text('buttonEnterChange'), text('buttonQuickChange')]).toEqual(['', '']);
  mgrWorldBoss.start(3);
  // Time passes between the two starts so that the second is not ignored merely because the first
  // is still running.
  game.host.advance(1);
  mgrWorldBoss.quickStart(3);
  game.host.advance(1);
  expect([game.tips, held(TICKET)]).toEqual([['开始世界关卡失败'], tickets]);
});

// The first row crosses from Monday into Tuesday with the game running. The second skips exactly
// seven days, so it lands on a Wednesday again, with the next boss already open.
test.each([
  { waits: 'awake', from: '2024-05-06T23:59:50+08:00', sleepsS: 0 },
  { waits: 'with a phone that sleeps through the settlement', from: WEDNESDAY, sleepsS: 7 * 86400 },
])('who waits $waits for the next boss sees what he brings, and nothing of the last one', async (row) => {
  const { game, text, tap, mgrWorldBoss } = await atTheBoss({ now: row.from });
  const last = mgrWorldBoss.bossEntries;
  game.host.clock.pass(row.sleepsS * 1000);
  game.host.advance(15);
  const shown = [1, 2, 3].map((idx) => {
    tap(`buttonSkillBoss${idx}`);
    return text('labelSkillName');
  });
  // If no entries came, the default [] would not match the three names read from the screen, so
  // the test cannot pass on an empty answer.
  const [, entries = []] = game.answerOf<[string?, string[]?]>((done) => mgrWorldBoss.getWorldBossInfo(done));
  expect(entries).not.toEqual(last);
  expect(shown).toEqual(entries.map((id) => db.get_from_world_boss_entry_db(id)!.name));
});

test("by a developer's moved clock the week's places stay on show through Monday, and go on Tuesday", async () => {
  const { game } = await atTheBoss({ account: 'veteran-gm' });
  const { request } = await import('../../net/request');
  const { mgrRank } = await import('../../social/ranks/mgrRank');
  // The days add up: 5 from Wednesday reach Monday, and 1 more reaches Tuesday. The cache is
  // cleared each time, or an earlier ranking could answer for the new day.
  const scoreAfter = (days: number) => {
    game.answerOf((done) => request('server_time_add', { time: days * 86400 }, { done }));
    mgrRank.clearAllCache();
    game.answerOf((done) => mgrRank.requestCurrentRank('2', false, done));
    return mgrRank.getCurSelfInfo('2')?.score;
  };
  expect([scoreAfter(5), scoreAfter(1)]).toEqual(['3037.5', undefined]);
});

// Percentages are cut to one decimal, not rounded: 45.67 reads 45.6%. The row with 3045.7 guards
// the cut, since subtracting 3000 need not leave exactly 45.7 in floating point. 8101 is the
// highest score of a phase, so 8102 is read as endless damage.
test.each([
  [3045.67, '3重境：45.6%'],
  [3045.7, '3重境：45.7%'],
  [8101, '8重境：101%'],
  [8102, '9重境：8102'],
])('the score %d reads %s', (score, shown) => {
  const [labelPhase, labelProgress, labelDamage] = [0, 1, 2].map(() => ({ text: '', visible: true }));
  showBossScore({ labelPhase, labelProgress, labelDamage } as never, score);
  // Either the damage or the progress is shown, and the visibility of labelDamage tells which of
  // them to read.
  expect(labelPhase.text + (labelDamage.visible ? labelDamage : labelProgress).text).toBe(shown);
});

test('damage breaks bars in their order, and no more than are listed', () => {
  // The first bar holds 20,000, so 10,000 breaks half of it. Of 30,000, the 10,000 left over are a
  // quarter of the second bar's 40,000, which gives 1.25. Beyond the last bar the count stays at
  // 40.
  expect([0, 10_000, 30_000, 1e12].map(barsBrokenBy)).toEqual([0, 0.5, 1.25, 40]);
});
