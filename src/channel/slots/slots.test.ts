/*
 * Plays the game on a simulated host and checks the channel slots from outside: which show on
 * which channel, what a tap asks of the host, and how slots react as panels, ratios and support
 * change. enterChannel starts a game on one channel and returns the helpers that each test uses.
 * Tests move time on with game.host.advance, so many expected numbers follow from the intervals in
 * the slot views. Steps within a test build on one another, and their order matters.
 */
import { expect, test } from 'vitest';
import type { ChannelKey } from '../../../stand-ins/host-sdk/channels';
import { enterChannel } from '../../../tests/support/channelGame';
import { openPanel } from '../../../tests/support/openPanel';
import type { CustomMainChannel } from '../strip/CustomMainChannel';

// Ids and widgets are compared in sorted order, so a new entry has to be put in its sorted place.
// A channel that names no widgets must have none.
test.each<{ channel: ChannelKey; slots: string; widgets?: string[] }>([
  { channel: 'debug', slots: '' },
  {
    channel: 'weixin',
    slots: 'game_club grid_ad link_share style_ad subscribe subscribe2',
    widgets: ['ad 4001', 'club default', 'grid ad'],
  },
  { channel: 'douyin', slots: 'launch_reward link_share shortcut video_recorder' },
  {
    channel: 'toutiao',
    slots: 'channel_more_game_list channel_more_game_single link_share',
    widgets: ['more games'],
  },
  { channel: 'qq', slots: 'join_qq_group link_share more_game_box shortcut' },
  { channel: 'oppo', slots: 'jump_game_reward jump_game_single leisure shortcut' },
  { channel: 'baidu', slots: 'link_share recommendation', widgets: ['recommendation'] },
  { channel: 'game4399', slots: '4399_logo qv_more_game' },
])('the main screen of $channel shows what that channel offers', async ({ channel, slots, widgets = [] }) => {
  const { game, shownSlots, ChannelManager } = await enterChannel(channel);
  expect(shownSlots().sort().join(' ')).toBe(slots);
  expect([...game.hostScreen.widgets.keys()].sort()).toEqual(widgets);
  // Beyond the slots, entering a channel must pass the manager's own inspection, open no sheet of
  // the host and raise no error.
  expect([ChannelManager._runInspection(), game.hostScreen.sheets, game.errors]).toEqual([true, [], []]);
});

test('a slot needs its row and its draw to load, and only its module can take it away again', async () => {
  const { game, slot, ChannelManager } = await enterChannel('oppo');
  const { CopManager } = await import('../../net/CopManager');
  const { db } = await import('../../config/db');
  const leisure = slot('leisure');
  // Half a second gives the slot's loop time to tick and a new view time to load.
  const after = (change: () => unknown) => {
    change();
    game.host.advance(0.5);
    return [leisure.disableReason, leisure.visible, leisure.slotUi?.width];
  };
  const tune = (ratio: string) => CopManager.setRemoteCops({ a_leisure_ratios: ratio });
  const support = (isJumpLeisureEnabled: boolean) =>
    Object.assign(ChannelManager.channelInfo, { isJumpLeisureEnabled });

  // The slot already runs, and a running slot skips the draw, so a ratio of 0 changes nothing yet.
  expect(after(() => tune('0'))).toEqual([null, true, leisure.width]);
  expect(after(() => support(false))).toEqual(['渠道不支持', false, undefined]);
  // Support is back, but an unloaded slot faces the full check, and now the ratio of 0 refuses it.
  expect(after(() => support(true))).toEqual(['概率未通过', false, undefined]);
  // Resized while no view exists, so the next view must take its 80 from the slot and not from its
  // drawing.
  leisure.setSize(80, 80);
  expect(after(() => tune('100'))).toEqual([null, true, 80]);
  // Only the reason matters here, hence the first value alone.
  expect(after(() => delete db.get_channel_slot_db().leisure.PanelMain)[0]).toBe('channel_slot_db未配置');

  // In debug view the reason is written into the title at the next tick, followed by the module
  // id.
  ChannelManager.DEBUG_VIEW = true;
  game.host.advance(0.2);
  expect(leisure.title).toBe('channel_slot_db未配置: leisure');
});

test("the host's widgets lie on their slots, only while their panel is on top, and come back with their slots", async () => {
  const { game, slot, asked, ViewManager, ChannelManager } = await enterChannel('all', {
    width: 360,
    height: 640,
  });
  const { widgets } = game.hostScreen;
  // The divisors turn a position on the stage into the unit of each widget: 720 and 1280 give
  // shares of the stage, while 2 gives points of the 360 by 640 screen, as 720 / 360 = 2. An x of
  // 180 is thus 0.25 or 90.
  const cornerOf = (id: string, perX: number, perY: number) => {
    const { x, y } = slot(id).localToGlobal();
    return { left: expect.closeTo(x / perX), top: expect.closeTo(y / perY) };
  };
  expect(Object.fromEntries(widgets)).toMatchObject({
    'club default': cornerOf('game_club', 720, 1280),
    'grid ad': cornerOf('grid_ad', 720, 1280),
    'ad 4001': cornerOf('style_ad', 720, 1280),
    'more games': cornerOf('channel_more_game_single', 720, 1280),
    recommendation: cornerOf('recommendation', 2, 2),
  });
  const { width } = slot('game_club');
  // Both sides come from the slot's width, which makes the button square on the stage although the
  // shares differ: a width of 72 gives 0.1 and 0.05625.
  expect(asked('wxShowGameClubButton')[0].style).toMatchObject({ width: width / 720, height: width / 1280 });

  const countAfter = (change: () => unknown) => {
    change();
    game.host.advance(1);
    return widgets.size;
  };
  // Another panel on top takes the focus from all five slots, and closing it gives the focus back.
  expect(countAfter(() => ViewManager.openPanel('PanelShortcut2'))).toBe(0);
  expect(countAfter(() => game.tap('PanelShortcut2.buttonOk'))).toBe(5);
  expect(countAfter(() => (ChannelManager.channelInfo.isSupportGridAd = false))).toBe(4);
  // The widget returns because unloading forgot the focus; the reloaded slot then sees a change
  // and reports it again.
  expect(countAfter(() => (ChannelManager.channelInfo.isSupportGridAd = true))).toBe(5);
  // With no panel left, no slot can be on the top one.
  expect(countAfter(() => ViewManager.closeAllPanels(true))).toBe(0);
});

test.each<{ channel: ChannelKey; taps: Record<string, [command: string, data?: object]> }>([
  { channel: 'weixin', taps: { subscribe: ['addSubscribe', { subscribeId: [1] }] } },
  {
    channel: 'qq',
    taps: {
      link_share: ['openShare', { userData: '', commonEventId: '' }],
      join_qq_group: ['joinQqGroup', { index: 1, userData: '' }],
      more_game_box: ['openChannelMoreGameBox'],
    },
  },
  {
    channel: 'toutiao',
    taps: { channel_more_game_list: ['showChannelMoreGame', { type: 'table', style: null }] },
  },
  { channel: 'oppo', taps: { leisure: ['jumpLeisureSubject', {}] } },
  { channel: 'game4399', taps: { qv_more_game: ['openQvMoreGame'] } },
])('taps on the slots of $channel reach the host', async ({ channel, taps }) => {
  const { tapSlot, asked } = await enterChannel(channel);
  for (const [id, [command, data]] of Object.entries(taps)) {
    tapSlot(id);
    // Only the latest request counts, so whatever was asked while the game started does not
    // disturb the comparison.
    expect(asked(command).slice(-1)).toEqual([data]);
  }
});

test('the single game changes after a jump and every half minute, and goes when the host has none', async () => {
  const { game, slot, tapSlot, asked, tell } = await enterChannel('oppo');
  const { gameIndex } = (slot('jump_game_single').slotUi as any).jumpGameIcon;
  // Puts the tap in the middle of the half minute, which shows that a jump starts the wait anew.
  game.host.advance(20);
  tapSlot('jump_game_single', 'jumpGameIcon');
  expect(asked('jumpOtherGame')).toEqual([{ gameIndex, type: 'single', userData: '' }]);
  const requestsAfter = (seconds: number) => {
    game.host.advance(seconds);
    return asked('openJump').length;
  };
  // The waits add up: right after the jump there are two requests, 28 seconds later still two, and
  // after 30 the third has gone out.
  expect([0, 28, 2].map(requestsAfter)).toEqual([2, 2, 3]);
  // The view passes over an empty answer, so it is the module's check that takes the slot away.
  tell('openJumpResult', { code: 1, type: 'single', jumpInfo: [] });
  expect(slot('jump_game_single').disableReason).toBe('未配置jumpInfo');
});

test('the list of games lies along its slot, drifts to and fro, and rests under a finger', async () => {
  const { game, slot, tell, find } = await enterChannel('oppo');
  game.setOut();
  // The slot with the list is reached through the settlement panel, so a round has to be played to
  // its end first.
  game.until(() => game.screen.panels().includes('PanelGameSettlement'), 300);
  game.until(() => find('CustomJumpGameIcon').length >= 6);
  const { listHorizontal: list, listVertical } = slot('jump_game_list').slotUi as any;
  expect([list.numItems, list.rowOf(0).width, listVertical.visible]).toEqual([6, list.height, false]);
  const shareAfter = (seconds: number) => {
    game.host.advance(seconds);
    return Math.round(list.scrollPane.percX * 10) / 10;
  };
  // A leg takes 5 seconds and a rest 0.5. At 2.5 the list is halfway, at 5.3 it rests at the far
  // end, at 10.8 at the start, and at 14.5 it is 3.5 seconds into the next leg, which is 0.7.
  expect([2.5, 2.8, 5.5, 3.7].map(shareAfter)).toEqual([0.5, 1, 0, 0.7]);
  game.tap(find('CustomChannelSlotUiJumpGameList')[0][0]);
  // After 0.4 seconds the list still rests. At 3 seconds it has moved for 2.5 of 5, back towards 0
  // as the nearer end is skipped, and has covered half of the way from 0.7.
  expect([0.4, 2.6].map(shareAfter)).toEqual([0.7, 0.3]);
  // An empty answer leaves the icons that are already there.
  tell('openJumpResult', { code: 1, type: 'list', jumpInfo: [] });
  expect(list.numItems).toBe(6);
});

test('the strip closes up, scrolls no further than its last entry, and remembers the group that was joined', async () => {
  const { game, find, tap, asked, ChannelManager } = await enterChannel('all');
  const [[path, strip]] = find<CustomMainChannel>('CustomMainChannel');
  // The button is scrolled into view before it is tapped.
  strip.scrollPane!.scrollToView(strip.buttonJoinGroup);
  tap(`${path}.buttonJoinGroup`);
  const { mgrGame } = await import('../../login/mgrGame');
  expect([asked('joinGroup'), mgrGame.getJoinGroupIndex()]).toEqual([[{ index: 1, userData: null }], 1]);

  strip.scrollPane!.scrollRight();
  expect(strip.scrollPane!.posX).toBeGreaterThan(400);
  const { CopManager } = await import('../../net/CopManager');
  CopManager.setRemoteCops({});
  // Turns off every flag but the one for customer service, so a single entry remains. The strip
  // was scrolled far to the right and must come back to 0, with that entry at its left edge.
  for (const key in ChannelManager.channelInfo) {
    if (/^is/.test(key))
      Object.assign(ChannelManager.channelInfo, { [key]: key === 'isSupportChannelCustomerService' });
  }
  game.host.advance(2);
  expect([strip.scrollPane!.posX, strip.buttonCustomService.x]).toEqual([0, 5]);
  tap(`${path}.buttonCustomService`);
  // One sheet for each of the two taps, in their order.
  expect(game.hostScreen.sheets).toEqual(['加入群聊', '联系客服']);
});

test('the settings offer the privacy policy, and the feed until it has failed today', async () => {
  const { game, tapSlot, tap, slot } = await enterChannel('douyin');
  await openPanel(game, 'PanelSetting');
  tapSlot('privacy_policy');
  // From here on the host's sheets end as cancelled, which gives the tip and marks the feed as
  // failed for today.
  game.hostScreen.bCompletes = false;
  tapSlot('channel_feed_subscribe');
  tap('PanelChannelFeedSubscribe.buttonSubscrie');
  expect([game.hostScreen.sheets, game.tips]).toEqual([['隐私政策', '订阅动态'], ['用户取消']]);
  expect(slot('channel_feed_subscribe').disableReason).toBe('今日订阅失败');
});

test('the age information needs the wish of the channel, a text, and then a row like any other', async () => {
  const { slot, ChannelManager } = await enterChannel('debug');
  const { ChannelModuleAgeInfo } = await import('../modules/flagModules');
  // The changes pile up from case to case. In the last one the text is still empty, yet the reason
  // is the missing support, so the wish of the channel is checked before the text.
  const reasonAfter = (changes: object) => {
    Object.assign(ChannelManager.baseChannelInfo, changes);
    // The module is built directly, and the leisure slot merely serves as the slot to ask about.
    return new ChannelModuleAgeInfo('age').checkSlotEnabled(slot('leisure'));
  };
  expect([{}, { ageLevelInfo: '' }, { isShowAgeLevelInfo: false }].map(reasonAfter)).toEqual([
    'channel_slot_db未配置',
    '缺少文本内容',
    '渠道不支持',
  ]);
});
