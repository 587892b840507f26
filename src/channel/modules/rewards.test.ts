/*
 * Plays the channel rewards through from the tap to the payment, in a booted game with a simulated
 * host and server. Rewards from the server are measured as a difference in diamonds; those given
 * locally are caught at the framework's item hook and compared by their reason numbers. Restarts
 * and shifted clocks show what is saved and what begins anew with a day. Faults are set for single
 * calls, so that the next attempt meets a host or server that works again.
 */
import { expect, test, vi } from 'vitest';
import { bootGame } from '../../../tests/support/bootGame';
import { comeIn, enterChannel } from '../../../tests/support/channelGame';
import { openPanel } from '../../../tests/support/openPanel';
import { sleepUntil } from '../../../tests/support/rewards';
import type { ChannelModuleFollow } from './ChannelModuleFollow';
import type { ChannelModuleSubscribe } from './ChannelModuleSubscribe';

const DAY_S = 86400;

/** The reasons of the rewards that have gone to the framework's item hook from now on. */
async function watchLocalRewards(): Promise<() => unknown[]> {
  const { FrameworkAdapter } = await import('../../core/FrameworkAdapter');
  const hook = vi.spyOn(FrameworkAdapter, 'ItemManager_addItems');
  // The reason is the third argument of the hook; the items themselves are not compared.
  return () => hook.mock.calls.map(([, , reason]) => reason);
}

/**
 * Moves only the game's clock, and also takes parts of a day.
 */
async function passDays(days: number): Promise<void> {
  const { setTimeOffset } = await import('../../core/helpers/clock');
  setTimeOffset(days * DAY_S);
}

test('coming through the side bar earns its reward once, also after a claim that got no answer', async () => {
  const { game, tapSlot, tap, slot, diamonds } = await enterChannel('bilibili');
  const before = diamonds();
  tapSlot('launch_reward');
  expect(game.screen.textsOf('PanelSideReward').join()).toContain('最近玩过');
  // The first visit to the side bar is not completed, so the reward button must stay away.
  game.hostScreen.bCompletes = false;
  tap('PanelSideReward.buttonGo');
  game.hostScreen.bCompletes = true;
  expect(game.screen.placeOf('PanelSideReward.buttonReward')).toBeNull();
  tap('PanelSideReward.buttonGo');

  const { ServerProxy } = await import('../../net/ServerProxy');
  // Only the next request gets this answer; later ones reach the server.
  vi.spyOn(ServerProxy, 'send').mockImplementationOnce((cmd: string, _: unknown, answer: any) =>
    answer({ cmd, code: -110, data: null }),
  );
  tap('PanelSideReward.buttonReward');
  // The panel closes without a tip and without diamonds, and the reward must still be there to
  // claim.
  expect([game.screen.panels(), game.tips, diamonds()]).toEqual([['PanelMain'], [], before]);

  tapSlot('launch_reward');
  // Two taps in a row on the same button must bring the 200 diamonds once.
  game.tap('PanelSideReward.buttonReward');
  tap('PanelSideReward.buttonReward');
  expect([diamonds() - before, game.tips, slot('launch_reward').visible]).toEqual([200, [], false]);

  await game.restart();
  const again = await comeIn(game);
  // After the restart the host tells of the side bar again, which must not open the reward a
  // second time.
  again.tell('launchRewardResult');
  expect(again.slot('launch_reward').disableReason).toBe('已添领取奖励');
});

test('a side bar that the host tells of during the login counts, once and for that day only', async () => {
  const game = await bootGame({ account: 'veteran', channel: 'douyin' });
  game.untilPanels('PanelLoading');
  // Told while the loading panel is still up, before the main screen exists, so the news must be
  // kept until then.
  game.sdk.tell('/c/launchRewardResult', {});
  const { tapSlot, ViewManager } = await comeIn(game);
  const { mgrStartReward } = await import('../mgrStartReward');
  tapSlot('launch_reward');
  expect(game.screen.placeOf('PanelSideReward.buttonReward')).not.toBeNull();
  expect(mgrStartReward.startRewardDay).toBe(1);

  // The host's clock counts in milliseconds, hence the factor.
  sleepUntil(game, game.host.clock.now + DAY_S * 1000);
  ViewManager.openPanel('PanelChangeRoleLoading');
  game.host.advance(1);
  game.untilPanels('PanelMain');
  // A change of role on the next day must not count the old news as a new launch.
  expect(mgrStartReward.startRewardDay).toBe(1);
});

test('the side bar reward is refused before the side bar, and by the server on a second device', async () => {
  const { game, tell, diamonds } = await enterChannel('douyin');
  const { ChannelModuleLaunchReward } = await import('./ChannelModuleLaunchReward');
  const { Storage } = await import('../../core/record/Storage');
  const before = diamonds();
  // Gives the last tip, whether the reward counts as taken, and the diamonds gained since the
  // beginning of the test. The gain is a running total, so 200 twice means that the second claim
  // paid nothing.
  const claim = (module = ChannelModuleLaunchReward.inst!) => {
    game.answerOf((done) => module.recieveReward(done));
    return [game.tips.pop(), module.isLaunchReward, diamonds() - before];
  };
  expect(claim()).toEqual(['请从侧边栏进入!', false, 0]);
  tell('launchRewardResult');
  expect(claim()).toEqual([undefined, true, 200]);
  // A new module built on this stored state tries to claim once more, as a second device would.
  // The server refuses, and the module then takes the reward as received.
  Storage.setData('ChannelModuleLaunchRewardState', 2);
  expect(claim(new ChannelModuleLaunchReward('launch_reward'))).toEqual(['已经领取过了!', true, 200]);

  Storage.setData('ChannelModuleLaunchRewardState', null);
  // With the state emptied, the value under this other key alone makes the reward count as taken.
  Storage.setData('ChannelModuleLaunchReward', 1);
  expect(new ChannelModuleLaunchReward('launch_reward').isLaunchReward).toBe(true);
  ChannelModuleLaunchReward.changeRewardType(1);
  await passDays(1);
  // After the change of type and one more day, the same stored value no longer counts.
  expect(new ChannelModuleLaunchReward('launch_reward').isLaunchReward).toBe(false);
});

test('the shortcut is offered once a day, and a double tap earns its reward and tells its opener once', async () => {
  const { game, tap, slot, diamonds, ViewManager } = await enterChannel('taptap');
  // Closes the settings, reports whether that brought up the shortcut panel, and closes the panel
  // so that the next call starts without it.
  const isOffered = () => {
    ViewManager.triggerViewEvent({ viewName: 'PanelSetting' } as never, 'buttonClose', 'click');
    game.host.advance(1);
    const bOffered = game.screen.panels().includes('PanelShortcut');
    ViewManager.closePanel('PanelShortcut', true);
    return bOffered;
  };
  // The first offer saves its time, so the second on the same day is held back.
  expect([isOffered(), isOffered()]).toEqual([true, false]);
  await passDays(1);
  expect(isOffered()).toBe(true);

  const [before, fOnSuccess] = [diamonds(), vi.fn()];
  await openPanel(game, 'PanelShortcut', { fOnSuccess });
  // An install that the player does not complete must neither claim the reward nor call
  // `fOnSuccess`.
  game.hostScreen.bCompletes = false;
  tap('PanelShortcut.buttonInstall');
  game.hostScreen.bCompletes = true;
  // The host answers late, so the second tap falls before the first result. Both results may then
  // come in, and only one may pay.
  game.sdk.troubles.set('/c/installShortcut', { late: 300 });
  game.tap('PanelShortcut.buttonInstall');
  tap('PanelShortcut.buttonInstall');
  expect([diamonds() - before, fOnSuccess.mock.calls.length, game.tips]).toEqual([100, 1, []]);
  expect([game.screen.panels(), slot('shortcut').disableReason]).toEqual([['PanelMain'], '已添加']);
});

test('three shares a day are rewarded, and the count outlasts a restart', async () => {
  const { game, tapSlot } = await enterChannel('baidu');
  const rewards = await watchLocalRewards();
  for (const bCompletes of [true, false, true]) {
    game.hostScreen.bCompletes = bCompletes;
    tapSlot('link_share');
  }
  // The share in the middle failed, so three attempts give two rewards.
  expect(rewards()).toEqual([1006, 1006]);

  await game.restart();
  const { tell } = await comeIn(game);
  const later = await watchLocalRewards();
  // Two more successful shares follow, but the count restored after the restart is already 2. Only
  // the third of the day is paid.
  for (const result of ['appShareResult', 'shareResult']) tell(result, { code: 1 });
  expect(later()).toEqual([1006]);
  const { ChannelModuleLinkShare } = await import('./ChannelModuleLinkShare');
  await passDays(1);
  // A module built on the next day finds an old reset time in its record and begins at 0.
  expect(new ChannelModuleLinkShare('link_share').getDailyReceivedCount()).toBe(0);
});

test('each subscription lasts until its hour of the next day, and its dialog keeps its distance', async () => {
  // Months count from 0, so this is 6 May, ten minutes before midnight: the next day is near, and
  // an end counted from the wrong day would show.
  const now = new Date(2025, 4, 6, 23, 50).getTime();
  const { game, tapSlot, tap, shownSlots, ChannelManager } = await enterChannel('weixin', { now });
  const [first, second] = ['subscribe', 'subscribe2'].map(
    (id) => ChannelManager.getModule<ChannelModuleSubscribe>(id)!,
  );
  tapSlot('subscribe');
  expect(shownSlots().filter((id) => id!.startsWith('subscribe'))).toEqual(['subscribe2']);

  expect(second.isTriggerEnabled(0)).toBe(true);
  ChannelManager.triggerModule('subscribe2');
  game.host.advance(1);
  // Nothing is subscribed yet, so only the time since the last dialog can hold it back.
  expect(second.isTriggerEnabled(0)).toBe(false);
  tap('PanelSubscribe2.buttonSubscribe');
  expect(game.screen.panels()).toEqual(['PanelMain']);
  // The end is the start of the next day plus the configured second: 64800 seconds give 18:00 for
  // the first, and the second ends at 12:00.
  expect([first, second].map(({ expirationTime }) => new Date(expirationTime * 1000))).toEqual([
    new Date(2025, 4, 7, 18),
    new Date(2025, 4, 7, 12),
  ]);
  // 0.6 of a day is 14 hours and 24 minutes, which leads from 23:50 to 14:14. That lies between
  // the two ends, so only the second can be subscribed again.
  await passDays(0.6);
  expect([first.checkSubscribe(), second.checkSubscribe()]).toEqual(['已订阅', null]);
});

test('a dialog promises a reward only where the table or the host names one', async () => {
  const { game } = await enterChannel('all');
  const textsOf = async (panel: 'PanelFollow' | 'PanelSubscribe2' | 'PanelJumpGameReward') => {
    await openPanel(game, panel);
    const texts = game.screen.textsOf(panel);
    (await import('../../ui/views/ViewManager')).ViewManager.closePanel(panel, true);
    return texts;
  };
  for (const panel of ['PanelFollow', 'PanelSubscribe2', 'PanelJumpGameReward'] as const) {
    const words = (await textsOf(panel)).join();
    expect(words).toMatch(/关注|订阅|试玩/);
    // No digit may appear either, since an amount would be a promise too.
    expect(words).not.toMatch(/奖励|领取|有礼|\d/);
  }

  const { db } = await import('../../config/db');
  // The row is changed in place, and the panels opened from here on show the new rewards.
  db.get_from_channel_module_db('follow')!.rewards = [
    ['1', 50],
    ['2', 2000],
  ];
  db.get_from_channel_module_db('subscribe2')!.rewards = [['2', 2000]];
  const rewards = [[2, 500]];
  // For the jump panel the rewards come from the host's answer and not from the table.
  game.sdk.answers['/c/openJump'] = ({ type }) => ({
    code: 1,
    type,
    jumpInfo: [{ index: 0, url: '', rewards }],
  });
  expect(await textsOf('PanelFollow')).toContain('成功关注可获得以下奖励：\n[血晶]*50、[金币]*2000');
  expect(await textsOf('PanelSubscribe2')).toContain('成功订阅可获得以下奖励：\n[金币]*2000');
  expect(await textsOf('PanelJumpGameReward')).toContain('*500');
});

test('who already follows is offered the reward, and takes it with a tap', async () => {
  const { game, tap, ChannelManager } = await enterChannel('kuaishou');
  const { db } = await import('../../config/db');
  const follow = ChannelManager.getModule<ChannelModuleFollow>('follow')!;
  const rewards = await watchLocalRewards();
  follow.setFollowState(1, 1);
  // Following already and having nothing to receive leaves no reason for the dialog, until the row
  // gets a reward.
  expect(follow.canPop()).toBe(false);
  db.get_from_channel_module_db('follow')!.rewards = [['1', 50]];
  expect(follow.canPop()).toBe(true);

  await openPanel(game, 'PanelFollow');
  const title = () => game.screen.textsOf('PanelFollow.buttonFollow');
  expect(title()).toEqual(['领取奖励']);
  tap('PanelFollow.buttonFollow');
  expect([title(), rewards(), follow.canPop()]).toEqual([['已领取'], [1004], false]);
  // A second tap pays nothing and only thanks the player.
  tap('PanelFollow.buttonFollow');
  expect([rewards(), game.tips]).toEqual([[1004], ['已关注，谢谢']]);
});

test('following either account uses up the one reward, and the dialog follows the states', async () => {
  const { game, tap } = await enterChannel('kuaishou');
  const rewards = await watchLocalRewards();
  await openPanel(game, 'PanelFollow');
  // Taps one button and returns the titles of both, since following one account must leave the
  // other button as it was.
  const titlesAfter = (button: string) => {
    tap(`PanelFollow.${button}`);
    return ['buttonFollow', 'buttonFollowKuaishou'].flatMap((name) =>
      game.screen.textsOf(`PanelFollow.${name}`),
    );
  };
  expect(titlesAfter('buttonFollowKuaishou')).toEqual(['立即关注', '已关注快手']);
  expect(titlesAfter('buttonFollow')).toEqual(['已关注', '已关注快手']);
  titlesAfter('buttonFollow');
  // Two accounts followed and one further tap still add up to a single reward.
  expect([rewards(), game.tips]).toEqual([[1004], ['已关注，谢谢']]);
});

test("subscribing to the feed leads to the server's reward, which is as large as the dialog says", async () => {
  const { game, tap, diamonds } = await enterChannel('douyin');
  const before = diamonds();
  tap('PanelMain.nodeChannel.buttonSubscribe');
  const promised = game.screen.textsOf('PanelSubscribe.labelAmount');
  tap('PanelSubscribe.buttonSubscribe');
  tap('PanelSubscribe.buttonObtain');
  // The label is the only promise compared, and it must equal the diamonds that really arrived.
  expect([`x${diamonds() - before}`]).toEqual(promised);
  expect(game.screen.textsOf('PanelSubscribe')).toContain('已领取');
});

test('a visit to another game is ticked off in the list', async () => {
  const { tapSlot, tap, find } = await enterChannel('oppo');
  const rewards = await watchLocalRewards();
  tapSlot('jump_game_reward');
  const cells = find<any>('CustomJumpGameRewardItem');
  tap(cells[1][0]);
  // One digit for each cell: only the second, which was tapped, bears the mark.
  expect(cells.map(([, cell]) => Number(cell.labelReceivedFlag.visible)).join('')).toBe('010000');
  expect(rewards()).toEqual([1005]);
});

test('launches count once a game day, and each counted day can be received once', async () => {
  const { game, tell, tap, find } = await enterChannel('douyin', {
    now: Date.parse('2025-05-06T04:59:30+08:00'),
  });
  const { mgrStartReward } = await import('../mgrStartReward');
  const daysAfter = (seconds: number) => {
    game.host.advance(seconds);
    tell('launchRewardResult');
    return mgrStartReward.startRewardDay;
  };
  // The 40 seconds carry the clock over 05:00, and there the count goes from 1 to 2. A second
  // launch on either side of that hour adds nothing.
  expect([0, 1, 40, 1].map(daysAfter)).toEqual([1, 1, 2, 2]);
  mgrStartReward.openStartRewardPanel();
  game.host.advance(1);
  tap(`${find('CustomStartRewardItem')[0][0]}.buttonReceive`);
  // Day 1 has been received already and day 3 has not been reached, so neither call may change
  // anything.
  for (const day of [1, 3]) mgrStartReward.receivedStartReward(day);
  expect(
    game.screen.textsOf('PanelWeiXinStartLogin').filter((text) => /^(已?领取|未达成)$/.test(text)),
  ).toEqual(['已领取', '领取', '未达成']);
  await game.restart();
  await comeIn(game);
  expect((await import('../mgrStartReward')).mgrStartReward.receivedRewardIds).toEqual([1]);
});

test('the favourites, the feed and the list of more games each pass their reward on when the host says yes', async () => {
  const { game, tell, ChannelManager } = await enterChannel('all');
  const rewards = await watchLocalRewards();
  const { ChannelModuleChannelFeedSubscribe } = await import('./ChannelModuleChannelFeedSubscribe');
  // The host says no once and then yes twice, to the favourites as well as to the list of games.
  for (const code of [0, 1, 1]) {
    game.hostScreen.bCompletes = !!code;
    ChannelManager.triggerModule('favorite');
    tell('onChannelMoreGameRewardResult', { code });
  }
  // Two of the four agreements share one source that pays only once, which leaves three rewards.
  // They are sorted because their order does not matter here.
  expect(rewards().sort()).toEqual([1005, 1005, 1007]);

  for (let time = 0; time < 2; time++) {
    // The host forgets the subscription and a new module asks again. The list after the first
    // three stays at one reward, so the second round pays nothing.
    game.sdk.features.bFeedSubscribed = false;
    const feed = new ChannelModuleChannelFeedSubscribe('channel_feed_subscribe');
    feed.requestSubscribe();
    game.host.advance(0.5);
    expect([feed.checkSubscribe(), rewards().slice(3)]).toEqual(['已订阅', [1005]]);
  }
});

test("the shortcut's reward arrives after a change of role, and although the server is busy at first", async () => {
  const { game, tapSlot, tap, diamonds, ViewManager } = await enterChannel('qq');
  ViewManager.openPanel('PanelChangeRoleLoading');
  game.host.advance(1);
  game.untilPanels('PanelMain');
  game.host.advance(1);
  const before = diamonds();
  const { ServerProxy } = await import('../../net/ServerProxy');
  // The first request is answered with -108 by the mock. The claim is sent as persistent, so it
  // must go out again without another tap.
  vi.spyOn(ServerProxy, 'send').mockImplementationOnce((cmd: string, _: unknown, answer: any) =>
    answer({ cmd, code: -108, data: null }),
  );
  tapSlot('shortcut');
  tap('PanelShortcut.buttonInstall');
  game.host.advance(2);
  const claims = game.sent.filter((cmd) => cmd === 'obtain_add_desktop_reward');
  // One claim got through and paid 100 diamonds, and the player saw no tip about the delay.
  expect([diamonds() - before, claims.length, game.tips]).toEqual([100, 1, []]);
});
