/*
 * Runs the game against docs/host.js, the sample script of a host page, and checks that each
 * failure ends in a prompt, a tip or an answer. The game asks first and hears nothing, then the
 * script is started with a fetch that hands out prepared logins. Requests to the game's address go
 * to the sample server. Since the script works with promises, the waits here step the game's clock
 * and let real callbacks run in turn.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { tapBeside } from '../support/accountTaps';
import { bootGame, RETURNING } from '../support/bootGame';

test('in the page of a host that has only the sample script, a failed login, the shop and an ad each have an end', async () => {
  const game = await bootGame({ role: RETURNING });
  const { mgrGame } = await import('../../src/login/mgrGame');
  // Each call of fetch takes the next one: a rejected promise, an answer that is not ok, one that
  // never comes, and at last a good login. The order must fit the texts expected in `told`.
  const logins: (() => unknown)[] = [
    () => Promise.reject(new Error('offline')),
    () => ({ ok: false }),
    () => new Promise(() => {}),
    () => ({ ok: true, text: () => game.server.login('guest') }),
  ];
  const newer = "{ serverId: 2, serverName: '', status: 0, address: 'https://newer.example.com' }";
  // In a replacement text `$&` stands for what was matched, so the newer server becomes the first
  // entry of the script's list.
  const script = readFileSync('docs/host.js', 'utf8').replace('const SERVERS = [', `$&${newer},`);
  // The script comes when the game has long asked.
  const { QVSdkMiddleware } = await import('../../src/net/QVSdkMiddleware');
  const unheard: string[] = [];
  // push answers the new length, which is at least 1, so each request is kept and answered with
  // false.
  QVSdkMiddleware.request = (text) => !unheard.push(text);
  game.until(() => unheard.some((text) => text.includes('/c/getBaseChannelInfo')));
  game.host.advance(5);
  // `fetch` is a parameter of the built function and so hides the global one from the script.
  new Function('fetch', script)(async () => logins.shift()!());
  game.host.http.reply(
    'https://game.example.com/game',
    ({ url, body }) => game.server.handle(url, body!) ?? undefined,
  );
  /** The script's answers are promises, which the game's stepped clock does not wait for. */
  const until = async (holds: () => unknown, limitS = 40): Promise<void> => {
    // Moves the clock by a tenth of a second, then lets pending promise callbacks run before it
    // looks again. limitS counts the game's seconds, not real ones.
    for (let waitedS = 0; !holds(); waitedS += 0.1) {
      if (waitedS > limitS) throw new Error(`Never came: ${holds}; open: ${game.screen.panels()}`);
      game.host.advance(0.1);
      await new Promise(setImmediate);
    }
  };

  // He is led to the server where his hero is, though there is a newer one.
  await until(() => game.screen.placeOf('PanelLoading.buttonEnter'));
  game.tap('PanelLoading.buttonEnter');
  const told: string[] = [];
  // The names only label the rounds. There must be three, one for each login that fails, so that
  // the last tap gets the good one.
  for (const _ of ['offline', 'refused', 'silent']) {
    await until(() => game.screen.panels().includes('PanelPrompt'));
    told.push(game.readPrompt()[0]);
    game.tap('PanelPrompt.button1');
    game.host.advance(1);
    tapBeside(game);
    game.tap('PanelLoading.buttonEnter');
  }
  await until(() => game.screen.panels()[0] === 'PanelMain');
  expect(told).toEqual(['网络异常，请稍后再试', '网络异常，请稍后再试', '登录超时，请稍后再试']);

  const heard: unknown[] = [];
  mgrGame.triggerAdEvent('reward_up_game_speed', undefined, true, (...answer) => heard.push(answer));
  game.tap('PanelMain.buttonPay');
  // The ad's answer and the shop's tip may come in either order, so both are awaited. `heard` then
  // has to hold exactly one answer, of two false values.
  await until(() => heard.length && game.tips.length, 5);
  expect([heard, game.tips, game.errors]).toEqual([[[false, false]], ['获取支付信息失败！'], []]);
});
