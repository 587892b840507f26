import { expect, test } from 'vitest';
import { enterChannel } from '../../tests/support/channelGame';

test("an ad, a share and a payment each end as the player decides on the host's sheet", async () => {
  const { game } = await enterChannel('debug');
  const { AdManager } = await import('../../src/net/AdManager');
  const { SdkBridgeQVSDKV7: sdk } = await import('../../src/net/SdkBridgeQVSDKV7');
  const outcomes = (bCompletes: boolean) => {
    game.hostScreen.bCompletes = bCompletes;
    return [
      game.answerOf<[boolean]>((done) => AdManager.openAdEvent('reward_stage_double', null, true, done))[0],
      game.answerOf<[any]>((done) => sdk.openShare('', '', '', '', '', '', done))[0].code,
      game.answerOf<[any]>((done) => sdk.onlinePay('request', 'order', '1', null, done))[0].code,
    ];
  };
  expect([outcomes(false), outcomes(true)]).toEqual([
    [false, 0, 0],
    [true, 1, 1],
  ]);
  expect(game.hostScreen.sheets.slice(3)).toEqual(['激励视频', '分享给好友', '收银台']);
});
