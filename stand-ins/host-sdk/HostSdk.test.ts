/*
 * Drives the game through the simulated host and checks what the player meets: sheets, panels and
 * result codes. The first test calls the game's ad, share and payment entry points directly, while
 * the table goes through taps on the player's card and the last one boots from a feed launch. In
 * all three, the host's state is set or chosen first, the game acts, and the recorded screen is
 * compared at the end.
 */
import { expect, test } from 'vitest';
import { tapBeside } from '../../tests/support/accountTaps';
import { bootGame } from '../../tests/support/bootGame';
import { enterChannel } from '../../tests/support/channelGame';
import { openPanel } from '../../tests/support/openPanel';
import type { ChannelKey } from './channels';
import { NOTICES } from './login';

test("an ad, a share and a payment each end as the player decides on the host's sheet", async () => {
  const { game } = await enterChannel('debug');
  const { AdManager } = await import('../../src/net/AdManager');
  const { SdkBridgeQVSDKV7: sdk } = await import('../../src/net/SdkBridgeQVSDKV7');
  const [{ orderId }] = game.answerOf<[any]>((done) => sdk.onlinePreOrder('pay_currency_1', '', done));
  // Runs the three actions under one decision of the player. Both rounds use the same `orderId`,
  // so an order whose payment was cancelled must still be payable in the second round.
  const outcomes = (bCompletes: boolean) => {
    game.hostScreen.bCompletes = bCompletes;
    return [
      game.answerOf<[boolean]>((done) => AdManager.openAdEvent('reward_stage_double', null, true, done))[0],
      game.answerOf<[any]>((done) => sdk.openShare('', '', '', '', '', '', done))[0].code,
      game.answerOf<[any]>((done) => sdk.onlinePay('request', orderId, 'pay_currency_1', null, done))[0].code,
    ];
  };
  expect([outcomes(false), outcomes(true)]).toEqual([
    [false, 0, 0],
    [true, 1, 1],
  ]);
  // The cancelled round left the first three sheets, so the slice keeps those of the completed
  // round.
  expect(game.hostScreen.sheets.slice(3)).toEqual(['激励视频', '分享给好友', '收银台']);
});

test.each<{ channel: ChannelKey; taps: string[]; panel?: string; sheets?: string[] }>([
  { channel: 'debug', taps: ['buttonSetting', 'buttonClose'] },
  { channel: 'douyin', taps: ['buttonSetting', 'buttonClose'], panel: 'PanelShortcut' },
  { channel: 'oppo', taps: ['buttonSetting', 'buttonClose'], sheets: ['添加到桌面'] },
  { channel: 'weixin', taps: ['buttonSetting', 'buttonClose'], panel: 'PanelShortcut2' },
  { channel: 'baidu', taps: ['buttonSetting', 'buttonClose'], sheets: ['收藏游戏'] },
  { channel: 'weixin', taps: ['buttonCdk', 'beside'], panel: 'PanelFollow' },
  { channel: 'weixin', taps: ['buttonAnnouncement', 'beside'], panel: 'PanelSubscribe2' },
  { channel: 'douyin', taps: ['buttonGetUserInfo'], panel: 'PanelUserInfoGuide', sheets: ['用户信息'] },
])("what $channel offers after $taps on the player's card", async (row) => {
  const { game, tap } = await enterChannel(row.channel);
  game.sdk.notices = NOTICES;
  // Each sheet is declined, so a row checks only what is offered.
  game.hostScreen.bCompletes = false;
  await openPanel(game, 'PanelPlayerInfo');
  for (const field of row.taps) {
    // 'beside' is no field but a tap outside the panel. Other taps go to the panel on top at that
    // moment, so `buttonClose` is looked for on whatever `buttonSetting` opened.
    if (field === 'beside') tapBeside(game);
    else tap(`${game.screen.panels().at(-1)}.${field}`);
  }
  // The first two panels are cut off; an expected '' therefore means that no third one is open.
  expect([game.screen.panels().slice(2).join(), game.hostScreen.sheets, game.errors]).toEqual([
    row.panel ?? '',
    row.sheets ?? [],
    [],
  ]);
});

test('a launch from the feed leads past the title into a fight', async () => {
  const game = await bootGame({ account: 'veteran', channel: 'feed' });
  // The host records a command before it looks for an answer, so this wait needs none.
  game.until(() => game.sdk.requests.some(({ cmd }) => cmd === '/c/reportChannelFeedSceneLoaded'), 60);
  expect([game.screen.panels().includes('PanelGame'), game.errors]).toEqual([true, []]);
});
