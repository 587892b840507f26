/*
 * Drives the role-change loading panel through a booted game whose clock and hosts the tests
 * control. `withSecondRole` makes a fresh role the current one; the tests then open the panel and
 * wait for the screen that should follow: the new role's fight, the firing range and the way back,
 * a feed launch, or another server after one in maintenance. Game modules are imported inside the
 * tests, once `bootGame` has resolved; the manager named at the top is a type import, which is
 * gone at run time.
 */
import { expect, test } from 'vitest';
import { tapBeside, tapRow, tapThrough } from '../../tests/support/accountTaps';
import { bootGame, RETURNING } from '../../tests/support/bootGame';
import type { mgrGameStage } from '../battle/stage/mgrGameStage';

const stateOf = ({ runingStageId, curStageId, bShowFightWord }: typeof mgrGameStage) => ({
  runingStageId,
  curStageId,
  bShowFightWord,
});

/** Starts on the main screen, with a fresh second role made the current one. */
async function withSecondRole() {
  const game = await bootGame({ role: RETURNING });
  const { mgrAccount } = await import('./mgrAccount');
  const { mgrGameStage } = await import('../battle/stage/mgrGameStage');
  const { ViewManager } = await import('../ui/views/ViewManager');
  game.enter();
  // Turns the flag to false for role 1 before the second role exists. The two roles then differ in
  // it, which tells a test whose local record is in force.
  mgrGameStage.switchShowFightWord();
  game.answerOf((done) => mgrAccount.createRole(undefined, done));
  return { game, mgrAccount, mgrGameStage, ViewManager };
}

test('every manager takes on the other role, with its own local record, and the first screen is that role’s', async () => {
  const { game, mgrAccount, mgrGameStage, ViewManager } = await withSecondRole();
  expect(mgrAccount.isCurRoleLoaded()).toBe(false);
  ViewManager.openPanel('PanelChangeRoleLoading');
  game.until(() => game.screen.panels().includes('PanelGame'));
  expect(mgrAccount.isCurRoleLoaded()).toBe(true);
  expect(stateOf(mgrGameStage)).toEqual({ runingStageId: 1, curStageId: 1, bShowFightWord: true });
  expect(game.errors).toEqual([]);
});

test('the firing range leads back to the role that entered it', async () => {
  const { game, mgrAccount, mgrGameStage, ViewManager } = await withSecondRole();
  const { mgrFiringRange } = await import('../training/mgrFiringRange');
  const { _GameContext } = await import('../battle/runtime/_GameContext');
  // Names role 1 as the one to return to, though the second role is current when the range is
  // entered.
  mgrFiringRange.lastNormalRoleId = 1;
  ViewManager.openPanel('PanelChangeRoleLoading', { bFiringRange: true });
  game.until(() => _GameContext.curStageData);
  expect(_GameContext.curStageData).toMatchObject({ stageId: 99999, title: '靶场' });
  game.until(() => game.screen.panels().includes('PanelGame'));

  // Ends the fight by hand; the way back to role 1 starts from this callback.
  _GameContext.curStageData!.endCallback!([], {});
  game.untilPanels('PanelMain');
  expect(mgrAccount.getCurRoleId()).toBe(1);
  expect(stateOf(mgrGameStage)).toEqual({ runingStageId: 0, curStageId: 2, bShowFightWord: false });
});

test('after a launch from a feed it starts the current stage as a first game', async () => {
  const game = await bootGame({ role: RETURNING });
  const { ViewManager } = await import('../ui/views/ViewManager');
  const { _GameContext } = await import('../battle/runtime/_GameContext');
  game.enter();
  game.sdk.tell('/c/channelInfoResult', { copInfo: '{}', isLaunchGameFromChannelFeed: true });
  ViewManager.openPanel('PanelChangeRoleLoading');
  game.untilPanels('PanelGame');
  expect(_GameContext.curStageData).toMatchObject({ stageId: 2, bFirstGame: true });
  expect(game.sdk.requests.map(({ cmd }) => cmd)).toContain('/c/reportChannelFeedSceneLoaded');
});

test('a server that is down when the player comes leaves him its prompt until he has chosen another', async () => {
  const game = await bootGame({ role: RETURNING });
  const { Server } = await import('../net/Server');
  const { ViewManager } = await import('../ui/views/ViewManager');
  game.enter();
  // Answers with the maintenance message while server 2 is the one logged in to. For another
  // server it gives undefined, and the request takes its usual course.
  game.host.http.reply('http://game/', () =>
    Server.loginInfo?.serverId === 2 ? { json: { code: -101, msg: '两点开服' } } : undefined,
  );
  ViewManager.openPanel('PanelServerChoose');
  const choose = (serverId: number) => {
    game.host.advance(1);
    tapRow(game, 'PanelServerChoose.list2', 'serverId', serverId);
    game.tap('PanelServerChoose.buttonEnter');
  };
  choose(2);
  for (let time = 0; time < 2; time++) {
    expect(game.readPrompt()).toEqual(['两点开服', '切换服务器']);
    tapThrough(game, 'PanelPrompt.button1');
    // In the first round the list is closed without a choice, which brings the prompt back. In the
    // second it stays open, so that `choose(1)` finds its rows.
    if (!time) tapBeside(game);
  }
  choose(1);
  game.untilPanels('PanelMain');
  expect(game.errors).toEqual([]);
});
