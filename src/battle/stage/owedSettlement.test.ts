import { expect, test } from 'vitest';
import { stageCommands } from '../../../stand-ins/game-server/commands/stages';
import { Refusal } from '../../../stand-ins/game-server/Refusal';
import { tapRow, tapThrough } from '../../../tests/support/accountTaps';
import { type Game, RETURNING } from '../../../tests/support/bootGame';
import { launchFromFeed } from '../../../tests/support/channelGame';
import { enterAsVeteran, MIGHTY, press } from '../../../tests/support/modeGame';
import { closeGotItems } from '../../../tests/support/rewards';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';

/** The world boss rests on Mondays. */
const WEDNESDAY = '2024-05-01T12:00:00+08:00';
const COINS = '2';
const MINUTE_S = 60;

/**
 * `command` is the one that settles a run of this mode, so a row can disturb exactly that one or
 * look for it among those sent.
 */
const road = { mode: 'main road', command: 'game_stage_end', setOut: (game: Game) => game.setOut() };
const camp = (mode: string, command: string, ...buttons: string[]) => ({
  mode,
  command,
  setOut: (game: Game) => press(game, 'PanelMain.buttonExplore', ...buttons),
});
const chaos = camp(
  'chaos dungeon',
  'chaos_dungeons_end_level',
  'PanelMainCamp.nodePage.buttonChaos',
  'PanelStageChaos.buttonEnter',
);
const boss = camp(
  'world boss',
  'world_boss_end',
  'PanelMainCamp.nodePage.buttonWorldBoss',
  'PanelWorldBoss.buttonEnterChange',
);

/**
 * The server still handles the command, but its answer cannot be read. The client cannot tell this
 * from a command that never arrived, so it has to send it again under the same id.
 */
const loseAnswers = (game: Game, command: string) =>
  game.server.troubles.set(command, { malformed: true, times: 50 });
const loseLine = (game: Game) => game.cutLine(MINUTE_S);

/** The last blow has fallen; the server hears of it a little later. */
async function untilVictory(game: Game, bReported: boolean): Promise<void> {
  // Imported at the call and not at the top, so that the module is asked for after the caller has
  // booted its game.
  const { mgrVerifyBattle } = await import('./mgrVerifyBattle');
  // `endBattle` sets `isEnd` before its command goes out, since a slice still on its way must be
  // answered first. With `bReported` false the caller therefore goes on at a moment when the
  // server may not know of the end.
  game.until(() => mgrVerifyBattle.verifyInfo.isEnd, 300);
  if (bReported) game.until(() => game.sent.includes('verrify_end_battle'));
}

async function coinsOf(): Promise<number> {
  const { mgrItems } = await import('../../items/mgrItems');
  return mgrItems.getItemAmount(COINS);
}

test.each([
  { ...road, what: 'the answers after the server has paid', bReported: true, lose: loseAnswers },
  { ...road, what: 'the line once the win is verified', bReported: true, lose: loseLine },
  { ...road, what: 'the line before the win is reported', bReported: false, lose: loseLine },
  { ...chaos, what: 'the answers', bReported: true, lose: loseAnswers },
  { ...boss, what: 'the answers', bReported: true, lose: loseAnswers },
])('$mode: who loses $what is paid at his next login, once', async ({ command, setOut, bReported, lose }) => {
  const game = await enterAsVeteran(MIGHTY, { now: WEDNESDAY });
  const coins = await coinsOf();
  setOut(game);
  await untilVictory(game, bReported);
  lose(game, command);
  game.until(() => /^PanelMain,.*PanelPrompt$/.test(game.screen.panels().join()), 3 * MINUTE_S);
  expect(game.readPrompt()).toEqual(['网络异常，请检查网络并重启游戏！']);

  // Outlasts the minute for which `loseLine` cuts the line, so the next login can reach the
  // server.
  game.host.advance(MINUTE_S);
  await game.restart();
  game.tap('PanelLoading.buttonEnter');
  const rewards = closeGotItems(game);
  game.untilPanels('PanelMain');
  expect(rewards[COINS]).toBeGreaterThan(0);
  // With 100 coins before and 40 in the dialog this wants 140. A second payment would give 180,
  // and a dialog without a payment would leave 100.
  expect(await coinsOf()).toBe(coins + rewards[COINS]);
  expect(game.serverLog).toEqual([expect.stringMatching(/won.*Both sides/)]);

  await game.restart();
  game.enter();
  game.host.advance(2);
  expect([await coinsOf(), game.screen.panels(), game.errors]).toEqual([
    coins + rewards[COINS],
    ['PanelMain'],
    [],
  ]);
  // The answer removed the command from the record, so this login has nothing to send. The check
  // relies on `sent` starting anew at a restart, because the login before did send the command.
  expect(game.sent).not.toContain(command);
});

test('a win stays owed however often the line dies at it, and comes before any fight, also one that a feed has promised', async () => {
  const game = await enterAsVeteran();
  const coins = await coinsOf();
  game.setOut();
  await untilVictory(game, true);
  // The first failure happens in the battle's own session and does not count as a load. The two
  // logins after it raise `loads` to 1 and 2, so the login after the third restart gets in without
  // asking, and the attempt to fight brings the settlement.
  for (let login = 1; login <= 3; login++) {
    loseAnswers(game, 'game_stage_end');
    game.until(() => game.screen.panels().includes('PanelPrompt'), 3 * MINUTE_S);
    game.host.advance(0.1);
    if (login === 3) launchFromFeed(game, 2);
    await game.restart();
    if (login < 3) game.tap('PanelLoading.buttonEnter');
  }
  game.untilPanels('PanelMain');
  game.setOut();
  const rewards = closeGotItems(game);
  game.untilPanels('PanelMain');
  expect(await coinsOf()).toBe(coins + rewards[COINS]);
  expect(game.sent).not.toContain('game_stage_start');
});

test('what one server has paid is not shown on the next, which the player chooses in a maintenance', async () => {
  const game = await enterAsVeteran();
  game.setOut();
  await untilVictory(game, true);
  await game.restart();
  game.tap('PanelLoading.buttonEnter');
  // From here the first server's payment can be waiting to be shown. `lateOfLogin` compares the
  // login it came with to the current one, so it is dropped when the player enters the second
  // server.
  game.until(() => game.sent.includes('game_stage_end'));
  game.host.http.reply('userId=veteran', { json: { code: -101, msg: '两点开服' } });
  game.readPrompt();
  tapThrough(game, 'PanelPrompt.button1');
  tapRow(game, 'PanelServerChoose.list2', 'serverId', 2);
  game.tap('PanelServerChoose.buttonEnter');
  // A newcomer there, he fights at once.
  game.untilPanels('PanelGame');
});

test.each([
  { when: 'the player tries again', bRestarts: false },
  { when: 'he starts the game again', bRestarts: true },
])(
  'a server that verifies for minutes keeps nobody out, and pays once it is done and $when',
  async ({ bRestarts }) => {
    // The handler below reads this at each call: with `Infinity` it keeps refusing, and once it is
    // 0 the next question gets the normal settlement.
    let verifiedAt = Infinity;
    const game = await enterAsVeteran(MIGHTY, {
      commands: {
        game_stage_end(call, param) {
          if (call.now < verifiedAt) throw new Refusal(SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING);
          return stageCommands.game_stage_end!(call, param);
        },
      },
    });
    const coins = await coinsOf();
    game.setOut();
    // Each attempt to fight reloads the data and ends without a verdict, so `loads` goes from 0 to
    // 3. `afterSettlement` reloads without a question up to 2, which is why the prompt comes at
    // the fourth attempt and the loop has three rounds.
    for (let load = 0; load < 3; load++) {
      game.until(() => game.screen.panels().join() === 'PanelMain', 2 * MINUTE_S);
      game.setOut();
      game.until(() => game.screen.panels().includes('PanelChangeRoleLoading'));
    }
    game.until(() => game.screen.panels().join() === 'PanelMain', 2 * MINUTE_S);
    game.setOut();
    expect(game.readPrompt()).toEqual(['上一场战斗还没有结算，继续将失去它的奖励！', '继续', '再试一次']);
    if (bRestarts) {
      // After so many launches the next one lets him in without a wait.
      await game.restart();
      game.tap('PanelLoading.buttonEnter');
      // With three loads behind him the server is asked once, without repeats. Ten seconds would
      // be too short for the 30 repeats of a load that waits.
      game.host.advance(10);
      expect(game.screen.panels()).toEqual(['PanelMain']);
      await game.restart();
    }
    verifiedAt = 0;
    game.tap(bRestarts ? 'PanelLoading.buttonEnter' : 'PanelPrompt.button2');
    const rewards = closeGotItems(game);
    expect(await coinsOf()).toBe(coins + rewards[COINS]);
  },
);

test('each server owes its own win, and a record that nobody can read is none', async () => {
  await enterAsVeteran();
  const { commandOf, owe, readOwed } = await import('./owedCommands');
  const { Server } = await import('../../net/Server');
  const { Storage } = await import('../../core/record/Storage');
  const names = () => readOwed().commands.map(({ cmd }) => cmd);
  owe(commandOf('secret_realm_end', {} as never));
  Server.loginInfo!.serverId = 2;
  // This read also matters for the next step: `owe` adds to the list in memory, and reading under
  // the new server's key empties it. Otherwise the second server's record would take over the
  // first one's command.
  expect(names()).toEqual([]);
  owe(commandOf('world_boss_end', {} as never));
  Server.loginInfo!.serverId = 1;
  expect(names()).toEqual(['secret_realm_end']);

  // Each value fails another part of the check in `isOwed` or has no `commands` at all; `[null]`
  // shows that a broken entry spoils the whole record.
  for (const garbage of [7, 'x', {}, { commands: [null], loads: 0 }, { commands: {}, loads: 0 }]) {
    Storage.setLocalRoleData('owed_1', garbage);
    expect(names()).toEqual([]);
  }
});

test.each([
  { when: 'verified', bReported: true, offlineS: 0, verifyS: 0 },
  { when: 'not reported yet', bReported: false, offlineS: 30, verifyS: 0 },
  { when: 'still being verified', bReported: true, offlineS: 0, verifyS: 15 },
  { when: 'verified, in another tab', bReported: true, offlineS: 0, verifyS: 0, bOtherTab: true },
])(
  'who closes the game at his victory, $when, finds its rewards at his next login',
  async ({ bReported, offlineS, verifyS, bOtherTab }) => {
    let verifiedAt = 0;
    const game = await enterAsVeteran(MIGHTY, {
      // The stage that he has passed unlocks a prop, for which the game asks after each win.
      account: 'player',
      role: RETURNING,
      commands: {
        game_stage_end(call, param) {
          // The first question fixes the moment and later ones leave it alone. With `verifyS` 15
          // the questions of the next 15 seconds are refused, which the 30 repeats of a loading
          // login outlast; with 0 the first question is already answered.
          verifiedAt ||= call.now + 1000 * verifyS;
          if (call.now < verifiedAt) throw new Refusal(SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING);
          return stageCommands.game_stage_end!(call, param);
        },
      },
    });
    const coins = await coinsOf();
    game.setOut();
    await untilVictory(game, bReported);
    game.cutLine(offlineS);
    game.host.advance(0.1);
    await game.restart();
    // The game starts without the record, which comes back just before the player enters. The win
    // is found only if the record is read again at that point.
    if (bOtherTab) {
      const { storage } = game.host;
      const record = storage.get('game517')!;
      storage.remove('game517');
      game.until(() => game.screen.placeOf('PanelLoading.buttonEnter'));
      storage.set('game517', record);
    }
    game.tap('PanelLoading.buttonEnter');
    game.host.advance(offlineS + verifyS);
    const rewards = closeGotItems(game);
    expect([await coinsOf(), game.errors]).toEqual([coins + rewards[COINS], []]);
    // A server that goes by the figures would book a run without kills as lost.
    const { param } = JSON.parse(
      game.host.http.calls.find(({ body }) => body!.includes('game_stage_end'))!.body!,
    );
    expect(param.killRoomMonsterIdxes.flat()).not.toEqual([]);
    expect(game.sent).toContain('prop_unlock');
  },
);

test.each([
  { how: 'breaks', answer: { json: { code: -109 } }, told: '未知异常，请重启游戏！' },
  { how: 'never answers', answer: { status: 502 }, told: '网络异常，请检查网络并重启游戏！' },
])(
  'a settlement at which the server $how does not keep the player out of the game for good',
  async ({ answer, told }) => {
    const game = await enterAsVeteran();
    const breakIt = () =>
      game.host.http.reply('http://game/', ({ body }) =>
        body!.includes('"game_stage_end"') ? answer : undefined,
      );
    breakIt();
    game.setOut();
    // Sessions 2 and 3 fail while loading and bring `loads` to 2. Session 4 gets in because the
    // last load ended the login, but setting out asks once more and makes it 3. Session 5 then
    // gets in too, and its next fight brings the question whether to go on.
    for (let login = 1; login <= 4; login++) {
      // The third time he is let in, and the game asks before his next fight.
      if (login === 4) {
        game.untilPanels('PanelMain');
        game.setOut();
      }
      game.until(() => game.screen.panels().includes('PanelPrompt'), 300);
      expect(game.readPrompt()).toEqual([told]);
      await game.restart();
      // Repeated after the restart, so the server is still broken in the last session: the player
      // gets in there without any settlement.
      breakIt();
      game.tap('PanelLoading.buttonEnter');
    }
    game.untilPanels('PanelMain');
    game.setOut();
    game.readPrompt();
    // The first button gives up the reward and starts the fight; the second would load the data
    // again.
    game.tap('PanelPrompt.button1');
    game.untilPanels('PanelGame');
  },
);

const tower = {
  mode: 'tower',
  setOut: (game: Game) => press(game, 'PanelMain.buttonTeam', 'PanelTeamStage.buttonSingle'),
};

const battle = { next: 'the next battle', goOn: road.setOut };
/**
 * A change of the role waits for the settlement just as a fight does, so both must bring the
 * reward before they go ahead.
 */
const roles = {
  next: 'a change of the role',
  goOn: (game: Game) => press(game, 'PanelMain.buttonPlayerInfo', 'PanelPlayerInfo.buttonChangeRole'),
};

test.each([
  { ...road, ...battle, busy: 'verrify_end_battle', times: 35 },
  { ...road, ...battle, busy: 'game_stage_end', times: 25 },
  { ...road, ...roles, busy: 'game_stage_end', times: 25 },
  // Its settlement would count a win as lost that the server has not heard of.
  { ...tower, ...battle, busy: 'verrify_end_battle', times: 35 },
])(
  '$mode: a server that is too busy for $busy pays as soon as it answers, and before $next',
  async ({ setOut, busy, times, goOn }) => {
    const game = await enterAsVeteran();
    const coins = await coinsOf();
    setOut(game);
    // For a refused `verrify_end_battle` the settlement must stay behind it: `sendOwed` stops at a
    // dropped command and keeps the order of the rest.
    game.server.troubles.set(busy, { refuse: true, times });
    game.until(() => game.screen.panels().join() === 'PanelMain', 3 * MINUTE_S);
    game.host.advance(2);
    goOn(game);
    const rewards = closeGotItems(game);
    expect(await coinsOf()).toBe(coins + rewards[COINS]);
    game.untilPanels('PanelMain');
    game.setOut();
    game.untilPanels('PanelGame');
    // The fight just begun has no result yet, so the single entry is the first battle, won and
    // settled once despite the refusals.
    expect([game.serverLog, game.errors]).toEqual([[expect.stringMatching(/won.*Both sides/)], []]);
  },
);
