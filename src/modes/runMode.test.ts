/*
 * Plays each mode from its entry button to the screen it returns to, once for each way a run can
 * end, against a simulated server. MODES holds what differs between the modes and CASES crosses it
 * with WAYS. The one test boots a game, starts the run, follows the branch for that way, and at
 * last checks that no battle is left open and no error was raised.
 */
import { expect, test } from 'vitest';
import { Refusal } from '../../stand-ins/game-server/Refusal';
import type { Game } from '../../tests/support/bootGame';
import { enterAsVeteran, FEEBLE, MIGHTY, press, takeSettlement } from '../../tests/support/modeGame';
import type { CustomMainRolePage } from '../home/CustomMainRolePage';
import { SERVER_ERROR_CODE } from '../net/SERVER_ERROR_CODE';

/** The world boss rests on Mondays. */
const WEDNESDAY = '2024-05-01T12:00:00+08:00';
const RUNE_ESSENCE = '401';
const CAMP = ['PanelMain', 'PanelMainCamp'];

/**
 * `back` is where the player lands after a settlement, which need not be where the run began: the
 * element dungeon is entered from the role page but returns to the camp. The defaults are spread
 * before the row, so a row's own onRefusal, onWaiting, backUnsettled or prize wins.
 */
const MODES = [
  {
    mode: 'chaos dungeon',
    command: 'chaos_dungeons_end_level',
    open: (game: Game) => press(game, 'PanelMain.buttonExplore', 'PanelMainCamp.nodePage.buttonChaos'),
    start: 'PanelStageChaos.buttonEnter',
    back: [...CAMP, 'PanelStageChaos'],
    onRefusal: [],
    onWaiting: { tips: ['结算超时'], sends: 3 },
  },
  {
    mode: 'element dungeon',
    command: 'element_dungeons_end_level',
    open(game: Game) {
      press(game, 'PanelMain.buttonRole', 'PanelMainRole.nodePage.buttonMaterial');
      const { itemDatas, listItems } = game.screen.objectAt('PanelMainRole.nodePage') as CustomMainRolePage;
      const index = itemDatas.findIndex(({ itemId }) => itemId === RUNE_ESSENCE);
      // The tap path addresses children of the list, so the row is scrolled into view first and
      // its data index then turned into a child index.
      listItems.scrollToView(index);
      press(
        game,
        `PanelMainRole.nodePage.listItems.children.${listItems.itemIndexToChildIndex(index)}`,
        'PanelItemDetail.listAccess.children.1.buttonGo',
      );
    },
    start: 'PanelStageElement.buttonEnter',
    back: [...CAMP, 'PanelStageElement'],
  },
  {
    mode: 'secret realm',
    command: 'secret_realm_end',
    open: (game: Game) => press(game, 'PanelMain.secretRealm.buttonSecretRealm'),
    start: 'PanelSecretRealm.buttonEnter',
    back: ['PanelMain'],
    bNoExit: true,
  },
  {
    mode: 'tower',
    command: 'TEAM_STAGE_SETTLEMENT',
    open: (game: Game) => press(game, 'PanelMain.buttonTeam'),
    start: 'PanelTeamStage.buttonSingle',
    back: [...CAMP, 'PanelTeamStage'],
  },
  {
    mode: 'world boss',
    command: 'world_boss_end',
    open: (game: Game) => press(game, 'PanelMain.buttonExplore', 'PanelMainCamp.nodePage.buttonWorldBoss'),
    start: 'PanelWorldBoss.buttonEnterChange',
    back: [...CAMP, 'PanelWorldBoss'],
    backUnsettled: ['PanelMain'],
    onRefusal: [],
    onWaiting: { tips: [], sends: 3 },
    bAlwaysWon: true,
    prize: /^511$/,
  },
].map((row) => ({
  onRefusal: ['结算失败'],
  onWaiting: { tips: ['结算失败'], sends: 1 },
  backUnsettled: row.back,
  prize: /^equip_/,
  ...row,
}));

const WAYS = ['won', 'lost', 'left', 'start refused', 'end refused', 'never verified', 'link lost'] as const;
/**
 * Five modes by seven ways make 35 cases; the secret realm drops 'left', which leaves 34.
 */
const CASES = MODES.flatMap((row) => WAYS.map((way) => ({ ...row, way }))).filter(
  ({ way, bNoExit }) => way !== 'left' || !bNoExit,
);

test.each(CASES)('$mode, $way: the player can go on', async ({ way, command, back, ...row }) => {
  const refuse = (): never => {
    throw new Refusal(way === 'never verified' ? SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING : undefined);
  };
  // The command that the server refuses, or undefined for the ways in which none is. For the
  // element dungeon, 'end refused' gives element_dungeons_end_level.
  const refused = { 'start refused': 'game_stage_start', 'end refused': command, 'never verified': command }[
    way as string
  ];
  const attributes = ['won', 'left', 'link lost'].includes(way) ? MIGHTY : FEEBLE;
  const game = await enterAsVeteran(attributes, {
    now: WEDNESDAY,
    commands: refused ? { [refused]: refuse } : {},
  });
  const { mgrGameStage } = await import('../battle/stage/mgrGameStage');
  const { mgrItems } = await import('../items/mgrItems');
  const coins = mgrItems.getItemAmount('2');
  // A busy server delays the report of a win, and must not cost it.
  if (way === 'won') game.server.troubles.set('verrify_end_battle', { refuse: true, times: 8 });
  row.open(game);
  // A failed start brings back the main screen but not the realm's popup, which was closed before
  // the battle was asked for.
  const before = game.screen.panels().filter((name) => name !== 'PanelSecretRealm');
  game.tap(row.start);

  if (way === 'start refused') {
    game.host.advance(4);
    expect([game.screen.panels(), game.tips]).toEqual([before, ['开始关卡失败']]);
  } else if (way === 'link lost') {
    // If the link were lost earlier, the battle would stand still behind the prompt.
    const { mgrVerifyBattle } = await import('../battle/stage/mgrVerifyBattle');
    game.until(() => mgrVerifyBattle.verifyInfo.isEnd, 300);
    game.server.login('veteran');
    game.until(() => String(game.screen.panels()) === String([...row.backUnsettled, 'PanelPrompt']), 300);
    // No tip is expected, since runMode holds its failure tip back once the link has ended and the
    // prompt tells the player instead.
    expect([game.readPrompt(), game.tips]).toEqual([[expect.stringContaining('请重启游戏')], []]);
  } else if (refused) {
    game.until(() => game.sent.includes(command), 300);
    game.untilPanels(...row.backUnsettled);
    // Counted after the way back has opened, because runMode leaves when the retries are over.
    const sends = game.sent.filter((sent) => sent === command).length;
    expect({ tips: game.tips, sends }).toEqual(
      way === 'end refused' ? { tips: row.onRefusal, sends: 1 } : row.onWaiting,
    );
  } else {
    if (way === 'left') {
      game.untilPanels('PanelGame');
      press(game, 'PanelGame.buttonSetting', 'PanelGameSetting.button1');
    }
    const { bWin, rewards } = takeSettlement(game);
    game.untilPanels(...back);
    // Leaving counts as lost even with MIGHTY, except against the world boss, whose run is settled
    // as won either way. Busy tips are left out, as the refused reports of a win may raise them.
    expect([bWin, game.tips.filter((tip) => !tip.includes('繁忙'))]).toEqual([
      row.bAlwaysWon ?? way === 'won',
      [],
    ]);
    expect(mgrItems.getItemAmount('2')).toBe(coins + (rewards[2] ?? 0));
    if (way === 'won') {
      expect(game.serverLog).toEqual([expect.stringMatching(/won.*Both sides/)]);
      expect(Object.keys(rewards)).toContainEqual(expect.stringMatching(row.prize));
    }
  }
  expect([mgrGameStage.isBusy(), game.errors]).toEqual([false, []]);
});
