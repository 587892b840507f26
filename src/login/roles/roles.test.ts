/*
 * Plays the role and server panels by taps against a simulated game server and checks that no role
 * or player sees, saves or sends what belongs to another. Most tests start from playVeteran, whose
 * helpers open the role page, press its buttons, delete the shown role and wait for a reload.
 * Faults are set in advance through the troubles of the server or the host, each under the name of
 * a command. stateOf takes a comparable picture of the managers for the test that sets a switch
 * against a fresh start.
 */
import { expect, test } from 'vitest';
import type { Commands } from '../../../stand-ins/game-server/Commands';
import { accountCommands } from '../../../stand-ins/game-server/commands/account';
import { tapBeside, tapRow, tapThrough, writeInto } from '../../../tests/support/accountTaps';
import { bootGame, type Game, RETURNING } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';
import { sleepUntil } from '../../../tests/support/rewards';

const DAY_MS = 86_400_000;

/** Every new role has fought already, so that it loads into the main screen, and may be deleted at once. */
const commands: Commands = {
  // The role just made is the last in the list, and taking away its createTime leaves it without
  // protection.
  account_create_role(call, param) {
    const roles = accountCommands.account_create_role!(call, param);
    delete call.account.roleList.at(-1)!.createTime;
    return roles;
  },
  request_game_save(call, param) {
    // Only a role that has not fought yet gets the RETURNING save; otherwise each load would
    // overwrite what the test has changed since. The clone keeps two roles from sharing nested
    // objects.
    if (!call.roleStorage.mgrGameStage.stageRevengeCount)
      Object.assign(call.roleStorage, structuredClone(RETURNING));
    return accountCommands.request_game_save!(call, param);
  },
};

async function playVeteran() {
  const game = await bootGame({ account: 'veteran', commands });
  const { mgrAccount } = await import('../mgrAccount');
  const { mgrGame } = await import('../mgrGame');
  const { mgrRoleSkin } = await import('../../looks/mgrRoleSkin');
  game.enter();
  const reloaded = () => {
    game.untilPanels('PanelMain');
    game.host.advance(1);
  };
  // The values of shown tell the roles apart: the veteran is role 1 and owns skin_2, while a new
  // role has id 2, lacks that skin and begins with the category SKIN.
  return {
    game,
    mgrGame,
    reloaded,
    /** Something that the server keeps of the role, and something that the device keeps. */
    shown: () => [
      mgrAccount.getCurRoleId(),
      mgrRoleSkin.isHaveSkin('skin_2'),
      mgrGame.getLastLotteryCategory(),
    ],
    // Takes the endings of button names: 'Last', 'Enter' taps buttonLast and then buttonEnter.
    // Without arguments it stops at the open role page.
    async browse(...buttons: string[]) {
      await openPanel(game, 'PanelPlayerInfo');
      tapThrough(
        game,
        'PanelPlayerInfo.buttonChangeRole',
        ...buttons.map((name) => `PanelAccount.button${name}`),
      );
    },
    deleteShown(word = '删除角色') {
      // After a refused word the dialog is still open, so it must not be opened a second time.
      if (!game.screen.panels().includes('PanelDeleRole')) tapThrough(game, 'PanelAccount.buttonDeleRole');
      writeInto(game, 'PanelDeleRole.labelPutSure', word);
      tapThrough(game, 'PanelDeleRole.buttonSure');
    },
  };
}

type Playing = Awaited<ReturnType<typeof playVeteran>>;

test('nothing of one role shows or is saved under another, through making, switching and deleting', async () => {
  const { game, mgrGame, shown, browse, deleteShown, reloaded } = await playVeteran();
  await browse('CreateRole');
  // The new role is the server's current one, while the managers still hold the veteran.
  mgrGame.setLastLotteryCategory('PET');
  // Closing is enough to load role 2, because its creation has already made it the current one.
  tapThrough(game, 'PanelAccount.buttonClose');
  reloaded();
  // PET was set while the managers still held role 1, so role 2 must show SKIN and role 1 must
  // have PET when it is back.
  expect(shown()).toEqual([2, false, 'SKIN']);
  mgrGame.setLastLotteryCategory('WUHUN');

  await browse('Last', 'Enter');
  reloaded();
  expect(shown()).toEqual([1, true, 'PET']);
  await browse('Next', 'Enter');
  reloaded();
  expect(shown()).toEqual([2, false, 'WUHUN']);

  // The server gives the deleted role's id to the next one.
  await browse();
  deleteShown();
  tapThrough(game, 'PanelAccount.buttonCreateRole', 'PanelAccount.buttonClose');
  reloaded();
  // WUHUN belonged to the deleted role 2 and must not pass to its successor with the same id.
  expect(shown()).toEqual([2, false, 'SKIN']);

  await browse();
  deleteShown();
  tapThrough(game, 'PanelAccount.buttonClose');
  reloaded();
  // With role 2 deleted, role 1 is current again and still has its own PET.
  expect(shown()).toEqual([1, true, 'PET']);
  expect(game.errors).toEqual([]);
});

/** All that the managers hold as plain data or have cached, and the main screen's texts. */
async function stateOf(game: Game) {
  const { gameManagers } = await import('../../entries/boot/gameManagers');
  const { GuideManager } = await import('../../ui/feedback/GuideManager');
  const { Cached } = await import('../../core/Cached');
  // Works as the replacer of JSON.stringify: a field for which it returns undefined is left out of
  // the picture.
  const plain = (key: string, value: unknown): unknown => {
    // A restart takes time, and what is remembered of a table belongs to no role.
    if (key.endsWith('Time') || key === 'maxStars') return undefined;
    // Caches are unwrapped, and maps and sets become arrays, since JSON would write them as empty
    // objects. Functions and instances of other classes are dropped below.
    if (value instanceof Cached) return value.value;
    if (value instanceof Map || value instanceof Set) return [...value];
    const bInstance = value instanceof Object && !Array.isArray(value) && value.constructor !== Object;
    return bInstance ? undefined : value;
  };
  // The spread copies a manager's own fields only, so the red points, which come from a method,
  // are added separately.
  const managers = gameManagers
    .filter(({ name }) => name !== 'mgrSound')
    .map((manager) => [manager.name, { ...manager, redPoints: manager.getRedPointAmount() }]);
  const guidesOver = [...GuideManager.guides.keys()].filter((id) => GuideManager.isGuideCompleted(id));
  // Leaves out texts with a time in them, such as 09:41, which may differ between two looks.
  const texts = game.screen.textsOf('PanelMain').filter((text) => !/\d:\d/.test(text));
  return JSON.parse(JSON.stringify({ ...Object.fromEntries(managers), guidesOver, texts }, plain));
}

// Each inner list is one visit to the role page. The second case goes to a new role and back, so
// that the veteran is loaded by a switch as well.
test.each([
  { name: 'a new role', ways: [['CreateRole', 'Enter']] },
  {
    name: 'the veteran',
    ways: [
      ['CreateRole', 'Enter'],
      ['Last', 'Enter'],
    ],
  },
])('after a switch to $name every manager is as after a fresh start with it', async ({ ways }) => {
  const { game, browse, reloaded } = await playVeteran();
  for (const buttons of ways) {
    // Looking fills the caches with the role that is left.
    await stateOf(game);
    await browse(...buttons);
    reloaded();
  }
  const switched = await stateOf(game);
  // The restart loads the same current role from nothing, which gives the state that the switch
  // has to match.
  await game.restart();
  game.enter();
  game.host.advance(1);
  expect(switched).toEqual(await stateOf(game));
});

test('nothing is asked for a role that was left: on the page of roles, and while the other one loads', async () => {
  const { game, browse, deleteShown, reloaded } = await playVeteran();
  const askedOvernight = () => {
    // Remembers how many commands were sent before, so that only those of the four days are
    // returned.
    const before = game.sent.length;
    sleepUntil(game, game.host.clock.now + 4 * DAY_MS);
    return game.sent.slice(before);
  };
  await browse('CreateRole');
  expect(askedOvernight()).toEqual([]);
  // Deleting the new role makes the veteran current again, whom the managers still hold, so
  // commands go out once more.
  deleteShown();
  expect(askedOvernight()).not.toEqual([]);

  tapThrough(game, 'PanelAccount.buttonCreateRole', 'PanelAccount.buttonEnter');
  reloaded();
  await browse('Last');
  // One refused request_game_save stops the load at a prompt. Until the player taps its button,
  // neither role may send anything.
  game.server.troubles.set('request_game_save', { refuse: true, times: 1 });
  tapThrough(game, 'PanelAccount.buttonEnter');
  expect(game.readPrompt()).toContain('获取游戏数据失败');
  expect(askedOvernight()).toEqual([]);
  game.tap('PanelPrompt.button1');
  reloaded();
  expect(game.errors).toEqual([]);
});

test("dialogs that wait to show one role's gains are not shown to the next", async () => {
  const { game, browse, reloaded } = await playVeteran();
  const { mgrTip } = await import('../../ui/feedback/mgrTip');
  await browse('CreateRole');
  game.tap('PanelAccount.buttonEnter');
  // These gains arrive after the tap on enter and before the other role is there, so the main
  // screen must stand alone at the end.
  for (const amount of [1, 2, 3]) mgrTip.addGotItemTips([{ itemId: '1', amount }]);
  reloaded();
  expect(game.screen.panels()).toEqual(['PanelMain']);
});

test('a making or deleting whose answer gets lost changes the roles once, and the player goes on with the current one', async () => {
  const { game, mgrGame, shown, browse, deleteShown, reloaded } = await playVeteran();
  const untilRoles = (shownNumber: string) =>
    game.until(() => game.screen.textsOf('PanelAccount.labelNum')[0] === shownNumber);
  // The server carries the creation out, but its one answer is unreadable. The label must still
  // come to 2/2.
  game.server.troubles.set('account_create_role', { malformed: true, times: 1 });
  await browse('CreateRole');
  untilRoles('2/2');
  tapThrough(game, 'PanelAccount.buttonClose');
  reloaded();
  expect(shown()).toEqual([2, false, 'SKIN']);
  mgrGame.setLastLotteryCategory('PET');

  game.server.troubles.set('account_delete_role', { malformed: true, times: 1 });
  await browse();
  deleteShown();
  untilRoles('1/1');
  tapThrough(game, 'PanelAccount.buttonClose');
  reloaded();
  // PET was set in role 2, which is now deleted, so the veteran still shows SKIN.
  expect(shown()).toEqual([1, true, 'SKIN']);

  await browse('CreateRole', 'Enter');
  reloaded();
  expect(shown()).toEqual([2, false, 'SKIN']);
});

test("a command that waits while the player changes servers is not sent in the other player's name", async () => {
  const { game, mgrGame } = await playVeteran();
  const { Server } = await import('../../net/Server');
  game.server.troubles.set('exchange_cdk', { malformed: true, times: 1 });
  // The login to server 2 begins once exchange_cdk has been sent and its answer spoiled. The
  // command must then end with false and not be sent again.
  const [ok] = game.answerOf((done) => {
    mgrGame.exchangeCdk('YONGZHE666', done);
    game.until(() => game.sent.includes('exchange_cdk'));
    Server.loginGameServer(2, () => {});
  });
  expect([ok, game.sent.filter((cmd) => cmd === 'exchange_cdk').length]).toEqual([false, 1]);
});

test('the last role, a third role and a wrong word are refused; deleting another role needs no reload', async () => {
  const { game, browse, deleteShown, reloaded } = await playVeteran();
  // Deleting the only role is refused, the first creation makes role 2, and the second one exceeds
  // the limit of two. Last and Enter then go back to role 1.
  await browse('DeleRole', 'CreateRole', 'CreateRole', 'Last', 'Enter');
  reloaded();
  await browse('Next');
  deleteShown('删除角色 ');
  expect(game.tips).toEqual([
    '只剩最后一个角色，不可删除',
    '超出角色上限，请删除角色后再创建新角色',
    '请输入正确的确认信息',
  ]);
  deleteShown();
  expect(game.screen.textsOf('PanelAccount.labelNum')).toEqual(['1/1']);
  tapThrough(game, 'PanelAccount.buttonClose');
  // Role 1 was current and loaded all along, so closing opens no loading panel and the player
  // panel is still there.
  expect(game.screen.panels()).toEqual(['PanelMain', 'PanelPlayerInfo']);
});

test('a new role counts its protection down, and begins with its first fight; a slow creation is neither repeated nor left behind', async () => {
  // Starts without the commands above, so the new role keeps its createTime and has not fought
  // yet.
  const game = await bootGame({ role: { ...RETURNING, mgrRole: { level: 7 } } });
  game.enter();
  await openPanel(game, 'PanelAccount');
  expect(game.screen.textsOf('PanelAccount.labelRoleLevel')).toEqual(['0觉7级']);
  game.server.troubles.set('account_create_role', { late: 800 });
  // The second creation and the close come while the first answer is still due, and bWaiting must
  // swallow both.
  for (const button of ['CreateRole', 'CreateRole', 'Close']) game.tap(`PanelAccount.button${button}`);
  game.until(() => game.screen.textsOf('PanelAccount.labelNum')[0] === '2/2');
  game.until(() => game.screen.textsOf('PanelAccount.labelTime')[0] === '71h59m55s', 6);
  tapThrough(game, 'PanelAccount.buttonDeleRole');
  expect(game.tips).toEqual(['角色在保护期内，不可删除']);
  expect(game.sent.filter((cmd) => cmd === 'account_create_role')).toHaveLength(1);
  game.tap('PanelAccount.buttonEnter');
  game.untilPanels('PanelGame');
  const { mgrGameStage } = await import('../../battle/stage/mgrGameStage');
  // Level 1 and no equipment show that the fight belongs to the new role and not to the one with
  // level 7.
  expect(mgrGameStage.curPlayerSnapData).toMatchObject({ stageId: 1, roleLevel: 1, wearedEquipments: {} });
});

test('another server has another player; one that turns him away leaves him in his game', async () => {
  const { game, mgrGame, shown, reloaded } = await playVeteran();
  // Server 1 is the one being played on, server 3 turns the login away, and server 2 lets the
  // player in.
  const choose = (serverId: number) => {
    tapRow(game, 'PanelServerChoose.list2', 'serverId', serverId);
    tapThrough(game, 'PanelServerChoose.buttonEnter');
  };
  mgrGame.setLastLotteryCategory('PET');
  await openPanel(game, 'PanelPlayerInfo');
  tapThrough(game, 'PanelPlayerInfo.buttonServerChoose');
  choose(1);
  expect(game.tips).toEqual(['不能选择当前登录服务器']);
  choose(3);
  expect(game.readPrompt()).toEqual(['服务器维护中，请稍后再试', '切换服务器']);
  tapThrough(game, 'PanelPrompt.button1');
  tapBeside(game);
  expect(game.screen.panels()).toEqual(['PanelMain', 'PanelPlayerInfo']);
  // A command that still succeeds proves that the refused login has left the old session working.
  expect(game.answerOf((done) => mgrGame.setGameSpeedType(1, done))[0]).toBe(true);

  tapThrough(game, 'PanelPlayerInfo.buttonServerChoose');
  choose(2);
  reloaded();
  // The player on server 2 has id 1 as well, so the missing skin and the category SKIN are what
  // tell him from the veteran.
  expect(shown()).toEqual([1, false, 'SKIN']);
  await openPanel(game, 'PanelServerChoose');
  choose(1);
  reloaded();
  expect([shown(), game.errors]).toEqual([[1, true, 'PET'], []]);
});

test.each([
  {
    name: 'fights',
    async playOn({ game }: Playing) {
      game.setOut();
      game.until(() => game.screen.panels().includes('PanelGame'));
    },
  },
  {
    name: 'loads another role',
    // Closing after a creation starts the load of role 2, and the short advance leaves the test in
    // the middle of it.
    async playOn({ game, browse }: Playing) {
      await browse('CreateRole');
      game.tap('PanelAccount.buttonClose');
      game.until(() => game.screen.panels().includes('PanelChangeRoleLoading'));
      game.host.advance(0.2);
    },
  },
])('a change of server that the host answers while the player already $name takes him there', async (row) => {
  const playing = await playVeteran();
  const { game, mgrGame, shown, reloaded } = playing;
  // The host drops the login request, so the panel reports a timeout. The answer is delivered by
  // hand further down, when the player has moved on.
  game.sdk.troubles.set('/c/loginGameServer', { drop: true });
  await openPanel(game, 'PanelServerChoose');
  tapRow(game, 'PanelServerChoose.list2', 'serverId', 2);
  tapThrough(game, 'PanelServerChoose.buttonEnter');
  game.host.advance(29);
  expect(game.readPrompt()).toEqual(['登录超时，请稍后再试', '切换服务器']);
  tapThrough(game, 'PanelPrompt.button1');
  tapBeside(game);
  await row.playOn(playing);

  // The late answer is built from the data of the last login request and carries the userData of
  // that request.
  const { data } = game.sdk.requests.findLast(({ cmd }) => cmd === '/c/loginGameServer')!;
  const answer = game.sdk.answers['/c/loginGameServer'](data, game.sdk);
  game.sdk.tell('/c/loginGameServerResult', { ...answer, userData: data.userData });
  game.host.advance(0.1);
  reloaded();
  expect(shown()).toEqual([1, false, 'SKIN']);
  expect(game.answerOf((done) => mgrGame.setGameSpeedType(1, done))[0]).toBe(true);
  expect(game.errors).toEqual([]);
});
