/*
 * Plays the title screen from boot to the main screen or the first fight, against a scripted SDK,
 * game server, asset loader and clock. A test first sets answers and `troubles` (late, refused or
 * dropped requests), then taps and advances the clock, and at the end compares panels, prompts,
 * tips and recorded requests. The first group covers what happens before a server is entered, the
 * second the login, the game load and the trial fights. Since the boot decides what is asked and
 * when, answers have to be set before the clock reaches the step that needs them.
 */
import { describe, expect, test } from 'vitest';
import { accountCommands } from '../../stand-ins/game-server/commands/account';
import { tapBeside, tapRow, tapThrough } from '../../tests/support/accountTaps';
import { bootGame, type Game, RETURNING } from '../../tests/support/bootGame';
import { launchFromFeed } from '../../tests/support/channelGame';
import { NativeDevice } from '../../tests/support/NativeDevice';

const ENTER = 'PanelLoading.buttonEnter';
const NOTICES = [{ title: '开服', content: '欢迎' }];

/**
 * `bLastLogin` is 0 unless given, so a list of plain entries describes an account that has not yet
 * entered a server.
 */
const server = (serverId: number, bLastLogin = 0) => ({ serverId, serverName: '', status: 0, bLastLogin });
/**
 * Replaces the answer to the login itself, so it must be called before the loading gets that far.
 */
const offerServers = ({ sdk }: Game, ...serverList: object[]): void => {
  sdk.answers['/c/onlineLogin'] = () => ({ code: 1, msg: '', serverList });
};
const askedOf = ({ sdk }: Game, cmd: string) => sdk.requests.filter((request) => request.cmd === cmd);
/**
 * Parses the body of each recorded HTTP call, so it counts on all of them carrying JSON. The stage
 * starts come back in the order in which they were sent.
 */
const startsOf = ({ host }: Game) =>
  host.http.calls.map(({ body }) => JSON.parse(body!)).filter(({ cmd }) => cmd === 'game_stage_start');

describe('up to the choice', () => {
  test('the title waits at the server used last, and a returning player comes to the main screen', async () => {
    const game = await bootGame({ role: RETURNING });
    // Two servers are marked as used and 12 is the one expected. Server 40 has the highest number
    // but no mark, so it would win only if the list held no used server.
    offerServers(game, server(3, 1), server(12, 1), server(40));
    game.tap('PanelLoading.buttonNotice');
    game.host.advance(5);
    expect(game.screen.textsOf('PanelLoading.labelServerId')).toEqual(['12服']);
    // Five seconds on, the game server has still been sent nothing: a returning player is not
    // logged in unasked.
    expect([game.tips, game.sent]).toEqual([['暂无公告'], []]);

    // The answer takes two seconds and the second tap comes after one, so it falls into a login
    // that is still running. The single request expected below shows that the tap was ignored.
    game.sdk.troubles.set('/c/loginGameServer', { late: 2000 });
    game.tap(ENTER);
    game.host.advance(1);
    game.tap(ENTER);
    // A notice that the player has not closed when the game begins goes with the title.
    game.tap('PanelLoading.buttonAge');
    game.untilPanels('PanelMain');
    expect(askedOf(game, '/c/loginGameServer')).toMatchObject([{ data: { serverId: 12 } }]);
    expect(askedOf(game, '/c/setVersion')).toMatchObject([{ data: { patchPid: '15' } }]);
    expect(game.screen.textsOf('PanelMain')).toContain('雾隐渡口');
    expect(game.errors).toEqual([]);
  });

  // Three ways to get no server: a code other than 1 shows the host's own message, an empty list
  // is caught before a server is picked, and server 0 is caught while picking, because 0 stands
  // for none.
  test.each([
    { name: 'is refused', login: { code: 0, msg: '账号被封' }, prompt: '账号被封' },
    { name: 'brings no servers', login: { code: 1, serverList: [] }, prompt: '服务器不存在' },
    { name: 'brings only server 0', login: { code: 1, serverList: [server(0)] }, prompt: '服务器不存在' },
  ])('a login that $name stops with a prompt', async ({ login, prompt }) => {
    const game = await bootGame();
    game.sdk.answers['/c/onlineLogin'] = () => login;
    expect(game.readPrompt()).toEqual([prompt]);
    game.host.advance(5);
    // The login step is never completed, so the bar rests where it is however long the player
    // waits.
    expect(game.screen.textsOf('PanelLoading.labelProgress')).toEqual(['登录：62%']);
  });

  test('announcements that come late hold nobody up, and are not kept', async () => {
    const game = await bootGame();
    game.sdk.answers['/c/getGameNotice'] = () => ({ code: 1, data: NOTICES });
    // Six seconds is beyond the three that the panel waits. The enter button therefore has to show
    // within 5.5 s, before the answer is there; the answer then finds nobody waiting and is
    // dropped, which is why the notice button still has nothing to show.
    game.sdk.troubles.set('/c/getGameNotice', { late: 6000 });
    game.until(() => game.screen.placeOf(ENTER), 5.5);
    game.host.advance(5);
    game.tap('PanelLoading.buttonNotice');
    expect([game.errors, game.tips]).toEqual([['请求游戏公告信息超时,跳过公告展示'], ['暂无公告']]);
  });

  test('announcements in time wait for their reader, however long he takes', async () => {
    const game = await bootGame();
    game.sdk.answers['/c/getGameNotice'] = () => ({ code: 1, data: NOTICES });
    // Two seconds is within the limit of three, so the announcements open.
    game.sdk.troubles.set('/c/getGameNotice', { late: 2000 });
    game.untilPanels('PanelLoading');
    // Far more than the limit passes while the panel is open. The limit applies to the host's
    // answer, not to the reading, so the enter button must still be missing.
    game.host.advance(10);
    expect(game.screen.placeOf(ENTER)).toBeNull();
    game.tap('PanelAnnounceMent.buttonClose');
    game.until(() => game.screen.placeOf(ENTER));
    expect(game.errors).toEqual([]);
  });

  test('a native build shows the figures of its hot update, and loads nothing before that is over', async () => {
    const game = await bootGame({ flags: { native: true, browser: false } });
    const device = new NativeDevice();
    const list = { P_ID: 2, HOST: 'patches.test', PATCH_PATH: 'p', APP: 'a', CHANNEL: 'c' };
    const PATCH_LIST = [1, 2].map((pid) => device.publish('http://patches.test/p/a/c/', pid, { 'a.js': '' }));
    Object.assign((await import('../platform/engine/nativeFiles')).nativeFiles, device.native);
    // The device stands at patch 0 and the host offers 2, so both published patches have to be
    // fetched.
    device.put('src/patch_info.json', JSON.stringify({ ...list, P_ID: 0 }));
    game.host.http.reply('patch_info.json', { json: { ...list, PATCH_LIST } });
    // The figure spans all patches: half of the second of two gives (0.5 + 1) / 2 = 75%.
    game.until(() => game.screen.textsOf('PanelLoading.labelProgress')[0] === '正在下载补丁：75%');
    game.until(() => device.restarts);
    // The update replaces files and restarts the game, so tables loaded before it would be loaded
    // for nothing. After the restart the loading goes on to them.
    expect(game.host.assets.requests).not.toContain('cfg/db');
    await game.restart();
    game.until(() => game.host.assets.requests.includes('cfg/db'));
  });

  test('the age notice is read and closed, and a shown code goes once another device has consented', async () => {
    const game = await bootGame();
    game.until(() => game.screen.placeOf(ENTER));
    tapThrough(game, 'PanelLoading.buttonAge');
    expect(game.screen.textsOf('PanelAge.labeContent')[0]).toContain('12周岁');
    tapThrough(game, 'PanelAge.button1', 'PanelLoading.buttonQRCode');
    expect(game.screen.panels()).toEqual(['PanelLoading', 'PanelLoadQRCode']);
    // This result has no server list. Its type alone closes the code and shows the prompt, and the
    // server picked at boot stays.
    game.sdk.tell('/c/onlineLoginResult', { code: 1, type: 'authorization' });
    expect(game.readPrompt()).toEqual(['切换账号成功，请进入游戏', '好的']);
    expect(game.screen.panels()).toEqual(['PanelLoading', 'PanelPrompt']);
  });

  test('a scanned code lets the other device in, one request at a time', async () => {
    const game = await bootGame();
    Object.assign(game.sdk.answers, {
      '/c/getBaseChannelInfo': () => ({ loginMethods: [{ id: 'phone' }], isSupportScanQrcodeLogin: true }),
      '/c/scanQrcode': () => ({ code: 1, qrCodeId: 'abc' }),
      '/c/scanQrcodeLogin': () => ({ code: 1 }),
    });
    // The consent takes three seconds and the second tap on the scan button comes after one, so
    // both fall into the same request. One entry is expected below, with the method from the
    // channel's information and the code id from the scan.
    game.sdk.troubles.set('/c/scanQrcodeLogin', { late: 3000 });
    game.tap('PanelLoading.buttonScan');
    game.host.advance(1);
    game.tap('PanelLoading.buttonScan');
    expect(game.readPrompt()).toEqual(['授权成功，请退出游戏']);
    expect(askedOf(game, '/c/scanQrcodeLogin')).toMatchObject([
      { data: { method: 'phone', qrCodeId: 'abc' } },
    ]);
  });
});

describe('entering', () => {
  test('a new player enters the newest server unasked; when that fails he can choose another', async () => {
    const game = await bootGame();
    // No entry is marked as used, which makes the player new. The highest number, 9, stands in the
    // middle, so taking the first or the last entry would give a wrong server.
    offerServers(game, server(7), server(9), server(8));
    // The refusal holds for one request, so the later login to server 7 goes through.
    game.sdk.troubles.set('/c/loginGameServer', { refuse: true, times: 1 });
    expect(game.readPrompt()).toEqual(['渠道拒绝了请求', '切换服务器']);
    tapThrough(game, 'PanelPrompt.button1');
    expect(game.screen.textsOf('PanelServerChoose.list1')).toEqual(['全部服务器']);
    // Nothing is selected in the list yet, so the button gives a tip and the list stays open for
    // the choice that follows.
    tapThrough(game, 'PanelServerChoose.buttonEnter');
    expect(game.tips).toEqual(['请选择一个可连接的服务器']);
    tapRow(game, 'PanelServerChoose.list2', 'serverId', 7);
    tapThrough(game, 'PanelServerChoose.buttonEnter');
    game.tap(ENTER);
    game.until(() => startsOf(game).length);
    expect(askedOf(game, '/c/loginGameServer').map(({ data }) => data.serverId)).toEqual([9, 7]);
    // A new player skips the announcements, and that holds for the rest of the run, even though he
    // ended up choosing by hand.
    expect(askedOf(game, '/c/getGameNotice')).toEqual([]);
    expect(startsOf(game)).toMatchObject([{ param: { stageId: 1, bFirstGame: true } }]);
  });

  // The prompt comes after 30 s and the host's answer after 34 s. The taps are what the player
  // does in between, with `beside` closing the panel on top. With `times: 1` only the first login
  // is slow, so the second is answered first and the late answer arrives when the game is already
  // loading or running.
  test.each([
    { name: 'waits', taps: [] },
    { name: 'looks for another server', taps: ['PanelPrompt.button1'] },
    { name: 'shows his code', taps: ['PanelPrompt.button1', 'beside', 'PanelLoading.buttonQRCode'] },
    { name: 'taps again', taps: ['PanelPrompt.button1', 'beside', ENTER] },
    { name: 'taps again, and is answered sooner', taps: ['PanelPrompt.button1', 'beside', ENTER], times: 1 },
  ])('who $name gets in to a host that needs 34 s, and stays', async ({ taps, times }) => {
    const game = await bootGame({ role: RETURNING });
    game.sdk.troubles.set('/c/loginGameServer', { late: 34_000, times });
    game.tap(ENTER);
    game.host.advance(30);
    expect(game.readPrompt()).toEqual(['登录超时，请稍后再试', '切换服务器']);
    for (const path of taps) path === 'beside' ? tapBeside(game) : game.tap(path);
    game.untilPanels('PanelMain');
    const { mgrGame } = await import('./mgrGame');
    // Staying matters as much as getting in: over two minutes a request must still be answered,
    // and no late answer or timeout may bring up a panel or an error.
    for (let minute = 0; minute < 2; minute++) {
      expect(game.answerOf((done) => mgrGame.setGameSpeedType(1, done))[0]).toBe(true);
      game.host.advance(60);
    }
    expect([game.screen.panels(), game.errors]).toEqual([['PanelMain'], []]);
  });

  test('who has turned to another server while the host was slow buys there', async () => {
    const game = await bootGame({ role: RETURNING });
    game.sdk.troubles.set('/c/loginGameServer', { late: 40_000, times: 1 });
    game.tap(ENTER);
    game.host.advance(30);
    tapThrough(game, 'PanelPrompt.button1');
    tapRow(game, 'PanelServerChoose.list2', 'serverId', 2);
    tapThrough(game, 'PanelServerChoose.buttonEnter', ENTER);
    game.untilPanels('PanelMain');
    // The first login is answered 40 s after its tap. Thirty had passed at the prompt, so these
    // ten bring the old answer in while the player is on server 2, and the purchase below must
    // still go through.
    game.host.advance(10);
    const { mgrPay } = await import('../shop/pay/mgrPay');
    mgrPay.pay('pay_currency_1');
    game.until(() => game.tips.includes('订单确认成功！'));
    expect(game.screen.textsOf('PanelMain')).toContain('雾隐渡口');
  });

  // The save fails in two ways: the command throws on the server, or the server is set to refuse
  // the request. Both must lead to the same prompt.
  test.each([
    { name: 'refused', trouble: null },
    { name: 'put off by a busy server', trouble: { refuse: true } },
  ])('a game save that is $name is asked for again at the player’s word', async ({ trouble }) => {
    let bBroken = true;
    const game = await bootGame({
      commands: {
        // Stands in for the usual command while `bBroken` is true and hands over to it afterwards,
        // so the same run can recover.
        request_game_save(call, param) {
          if (bBroken) throw new Error('no database');
          return accountCommands.request_game_save!(call, param);
        },
      },
    });
    game.server.troubles.set('request_game_save', trouble);
    game.tap(ENTER);
    // Two rounds show that the prompt returns after each failed request and that its button asks
    // again. The third tap comes after the server is mended and gets through.
    for (let time = 0; time < 2; time++) {
      expect(game.readPrompt()).toEqual(['获取游戏数据失败', '好的']);
      game.tap('PanelPrompt.button1');
      game.host.advance(1);
    }
    bBroken = false;
    game.server.troubles.set('request_game_save', null);
    game.tap('PanelPrompt.button1');
    game.untilPanels('PanelGame');
  });

  test('a player who closes the list of servers during a maintenance is back at his choice', async () => {
    const game = await bootGame({ role: RETURNING });
    let bDown = true;
    game.host.http.reply('http://game/', () =>
      bDown ? { json: { code: -101, msg: '两点开服' } } : undefined,
    );
    const meetMaintenance = () => {
      game.tap(ENTER);
      expect(game.readPrompt()).toEqual(['两点开服', '切换服务器']);
      tapThrough(game, 'PanelPrompt.button1');
    };
    // The first time the list is closed without a choice. The second call begins with a tap on the
    // enter button, so it proves that the title is usable again.
    meetMaintenance();
    tapBeside(game);
    meetMaintenance();
    bDown = false;
    tapRow(game, 'PanelServerChoose.list2', 'serverId', 2);
    // The login from this list leads straight into the game; no further tap on the title's enter
    // button is needed.
    game.tap('PanelServerChoose.buttonEnter');
    game.untilPanels('PanelMain');
    game.setOut();
    game.until(() => game.screen.panels().includes('PanelGame'));
    expect(game.errors).toEqual([]);
  });

  test.each([
    { name: 'comes at the second try starts the game', bMended: true, panels: ['PanelMain'] },
    { name: 'never comes ends in a prompt', bMended: false, panels: ['PanelLoading', 'PanelPrompt'] },
  ])('a battle file that $name', async ({ bMended, panels }) => {
    const game = await bootGame({ role: RETURNING });
    const { assets } = game.host;
    assets.fail('cfg/all_server_data');
    game.tap(ENTER);
    game.until(() => game.errors.length);
    // The first request has failed by now. Mending the file here lets the second request succeed;
    // otherwise that one fails too, and the prompt appears.
    if (bMended) assets.mend('cfg/all_server_data');
    game.host.advance(10);
    expect(game.screen.panels()).toEqual(panels);
    // Two requests in both cases: the first and a single retry, with no further tries in the ten
    // seconds.
    expect(assets.requests.filter((path) => path === 'cfg/all_server_data')).toHaveLength(2);
  });

  test('a network that is gone is told of, and the loading goes on when it is back', async () => {
    const game = await bootGame({ role: RETURNING });
    const { assets } = game.host;
    // The held file keeps the loading from finishing, so the panel is still in its loading state
    // when the network goes.
    assets.hold('cfg/all_server_data');
    game.tap(ENTER);
    Object.assign(assets, { bOffline: true });
    expect(game.readPrompt()).toEqual(['资源加载失败，请检查网络并重启游戏！']);
    // `bOffline` stays: some file that the start does not need is still waiting for the network.
    assets.release('cfg/all_server_data');
    game.untilPanels('PanelMain');
  });

  test('a first stage that the server refuses leaves the player on the main screen', async () => {
    const game = await bootGame();
    // Refused once only. The player must land on the main screen with a tip and not on an empty
    // title.
    game.server.troubles.set('game_stage_start', { refuse: true, times: 1 });
    game.tap(ENTER);
    game.until(() => game.screen.panels().includes('PanelMain'));
    expect(game.tips).toContain('开始关卡失败');
  });

  test('the feed that promises energy leads to the main screen', async () => {
    const game = await bootGame();
    launchFromFeed(game, 1);
    game.until(() => askedOf(game, '/c/reportChannelFeedSceneLoaded').length);
    // The feed launch is reported although no fight was started.
    expect([game.screen.panels().includes('PanelMain'), startsOf(game)]).toEqual([true, []]);
  });

  test('another feed leads into a fight with a trial role, which is gone once it has begun; the own role is loaded after it', async () => {
    const game = await bootGame();
    const { mgrAccount } = await import('./mgrAccount');
    const { GAME_MODE } = await import('../config/Const');
    launchFromFeed(game, 2);
    // The list grows to two when the trial role is added and shrinks to one when it is deleted.
    // Waiting for both in turn shows that the role existed and went.
    game.until(() => mgrAccount.roleList.length === 2);
    game.until(() => mgrAccount.roleList.length === 1);
    expect(startsOf(game)).toMatchObject([
      { param: { stageId: 1, mode: GAME_MODE.HOUKE, bFirstGame: false } },
    ]);
    expect(askedOf(game, '/c/reportChannelFeedSceneLoaded')).toHaveLength(1);

    const { _GameContext } = await import('../battle/runtime/_GameContext');
    // Ends the trial fight by hand. The settlement panel follows, and its `closeFunc` leads on to
    // the player's own first stage.
    _GameContext.curStageData!.endCallback!([], {});
    game.until(() => game.screen.panels().includes('PanelGameSettlement'));
    game.host.advance(3);
    (game.screen.objectAt('PanelGameSettlement') as any).context.closeFunc();
    game.until(() => startsOf(game).length === 2);
    // One save was loaded before the trial and one after it, for the player's own role.
    expect(game.sent.filter((cmd) => cmd === 'request_game_save')).toHaveLength(2);
    expect([startsOf(game)[1].param.mode, game.tips, game.errors]).toEqual([GAME_MODE.MAIN, [], []]);
  });

  // In the first case the game goes on by itself to a second stage start. In the others the player
  // restarts during the trial, and the leftover role has to go at the next login, even if its
  // deletion is refused once or gets no answer.
  test.each([
    { name: 'cannot start', bLeaves: false, deletion: null },
    { name: 'is left before it starts', bLeaves: true, deletion: null },
    { name: 'is left, and whose deletion is put off', bLeaves: true, deletion: { refuse: true, times: 1 } },
    {
      name: 'is left, and whose deletion is never answered',
      bLeaves: true,
      deletion: { drop: true, times: 1 },
    },
  ])('a trial that $name does not leave the player with its role', async ({ bLeaves, deletion }) => {
    const game = await bootGame({ account: 'veteran' });
    // Copied before the feed launch, so that the restart below can be an ordinary one without the
    // feed.
    const usual = { ...game.sdk.answers };
    game.server.troubles.set('game_stage_start', { refuse: true, times: 1 });
    launchFromFeed(game, 2);
    game.until(() => startsOf(game).length === 1);
    if (bLeaves) {
      Object.assign(game.sdk.answers, usual);
      await game.restart();
      game.server.troubles.set('account_delete_role', deletion);
      game.tap(ENTER);
      // The long limit leaves room for a deletion that is never answered.
      game.until(() => game.screen.panels().includes('PanelMain'), 40);
    } else game.until(() => startsOf(game).length === 2);
    const { mgrAccount } = await import('./mgrAccount');
    const { mgrRoleSkin } = await import('../looks/mgrRoleSkin');
    expect([mgrAccount.roleList.length, mgrRoleSkin.isHaveSkin('skin_2'), game.errors]).toEqual([
      1,
      true,
      [],
    ]);
  });

  // Refused once, the trial role is asked for again and the fight starts in trial mode with two
  // roles. Refused without end, the player starts his own first stage in the main mode with one
  // role.
  test.each([
    { name: 'put off once is asked for again', times: 1, mode: 'HOUKE', roles: 2 },
    { name: 'that never comes leaves the player with his own', times: undefined, mode: 'MAIN', roles: 1 },
  ] as const)('a trial role $name', async ({ times, mode, roles }) => {
    const game = await bootGame();
    const { GAME_MODE } = await import('../config/Const');
    const { mgrAccount } = await import('./mgrAccount');
    game.server.troubles.set('set_huoke_data', { refuse: true, times });
    launchFromFeed(game, 2);
    game.until(() => game.sent.includes('set_huoke_data'));
    game.host.advance(0.5);
    // Half a second after the request the panel is still alone on the screen: a refusal here is
    // handled without a prompt.
    expect(game.screen.panels()).toEqual(['PanelLoading']);
    game.until(() => startsOf(game).length, 40);
    expect([startsOf(game)[0].param.mode, mgrAccount.roleList.length]).toEqual([GAME_MODE[mode], roles]);
    expect([game.screen.panels().includes('PanelPrompt'), game.errors]).toEqual([false, []]);
  });
});
