/*
 * Plays a returning player against a server that refuses him with code -101, and follows both ways
 * out of the prompt: choosing another server, or entering his own again once it is back. Both
 * tests drive the booted game by taps and simulated time, then judge it by the requests sent, the
 * panels shown and the errors recorded.
 */
import { expect, test } from 'vitest';
import { tapRow, tapThrough } from '../../../tests/support/accountTaps';
import { bootGame, RETURNING } from '../../../tests/support/bootGame';

test.each([
  { when: 'as it begins', cmd: 'game_stage_start' },
  { when: 'in the fight', cmd: 'verrify_battle_process' },
  { when: 'at its end', cmd: 'verrify_end_battle' },
  { when: 'after it has ended behind the list of servers', cmd: 'verrify_battle_process', choosesForS: 60 },
])(
  'a battle left $when for another server is over there, and its player can fight at once',
  async ({ cmd, choosesForS = 0 }) => {
    const game = await bootGame({ role: RETURNING });
    game.enter();
    game.setOut();
    game.until(() => game.sent.includes(cmd), 120);
    // Only requests with the plain id are refused: "userId=s2.player", used on the other server,
    // does not contain "userId=player".
    game.host.http.reply('userId=player', { json: { code: -101, msg: '两点开服' } });
    expect(game.readPrompt()).toEqual(['两点开服', '切换服务器']);
    game.host.advance(3);
    const { calls } = game.host.http;
    tapThrough(game, 'PanelPrompt.button1');
    game.host.advance(choosesForS);
    tapRow(game, 'PanelServerChoose.list2', 'serverId', 2);
    game.tap('PanelServerChoose.buttonEnter');

    // Filters anew at each call, so the waits below also see requests sent since the last look.
    const own = () => calls.filter(({ url }) => url.includes('userId=s2.player'));
    const names = () => own().map(({ body }) => JSON.parse(body!).cmd);
    game.until(() => names().includes('game_stage_start'));
    expect(names()[0]).toBe('request_game_save');
    // The battle left behind belongs to the old server, so none of its checks or endings may reach
    // this one.
    expect(names().filter((name) => /^verrify|_end$/.test(name))).toEqual([]);
    game.until(() => game.screen.panels().includes('PanelGameSettlement'), 120);
    expect(game.serverLog.at(-1)).toMatch(/stage 1: won/);
    expect(game.errors).toEqual([]);
  },
);

test('after a maintenance the player goes on on his own server', async () => {
  const game = await bootGame({ role: RETURNING });
  game.enter();
  let bDown = true;
  game.host.http.reply('http://game/', () => (bDown ? { json: { code: -101, msg: '两点开服' } } : undefined));
  game.setOut();
  expect(game.readPrompt()).toEqual(['两点开服', '切换服务器']);
  bDown = false;
  tapThrough(game, 'PanelPrompt.button1', 'PanelServerChoose.buttonEnter');
  game.untilPanels('PanelMain');
  game.setOut();
  game.until(() => game.screen.panels().includes('PanelGame'));
  expect([game.tips, game.errors]).toEqual([[], []]);
});
