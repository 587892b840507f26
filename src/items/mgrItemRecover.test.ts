/*
 * Checks the refill of items over time in a whole game whose clock the test moves. `holding` boots
 * a role at noon with chosen amounts, `wait` jumps ahead and lets the manager tick, and the tests
 * then compare the energy bar and the number of confirmations sent. The cases cover timed energy,
 * the privilege card, a daily item, a restart and a sleeping phone.
 */
import { expect, test } from 'vitest';
import { tapBeside } from '../../tests/support/accountTaps';
import { bootGame, type Game, RETURNING } from '../../tests/support/bootGame';
import { db } from '../config/db';

const NOON = Date.parse('2027-03-01T12:00:00+08:00');
/**
 * How long one unit of energy takes without the privilege card.
 */
const PERIOD_S = 300;

/** Starts at noon with these amounts, and with as much as possible of whatever else recovers. */
async function holding(amounts: Record<string, number>) {
  // Whatever is full has no period and is never due. Without this, other items would ask for
  // refills too and spoil the count of confirmations.
  const full = Object.values(db.get_item_recover_db()).map(({ id, maxAmount }) => [id, maxAmount]);
  const stacks = Object.entries({ ...Object.fromEntries(full), ...amounts }).map(([itemId, amount]) => [
    itemId,
    [{ itemId, amount, param: null }],
  ]);
  const game = await bootGame({
    now: NOON,
    role: { ...RETURNING, mgrItems: { itemDatas: Object.fromEntries(stacks) } },
  });
  game.enter();
  game.host.advance(1);
  return game;
}

const energyBar = (game: Game) => game.screen.textsOf('PanelMain.nodeEnergyBar');
const confirmations = (game: Game) => game.sent.filter((cmd) => cmd === 'item_recover_confirm').length;

/** The clock jumps, as on a phone that has slept, and the game then has time to ask. */
function wait(game: Game, seconds: number): void {
  game.host.clock.pass(seconds * 1000);
  // Three seconds are enough for one tick to find a refill due, the next to send the request, and
  // the reply to arrive.
  game.host.advance(3);
}

test('who has run out of energy sees it come back, and fights again', async () => {
  const game = await holding({ 3: 4 });
  expect(energyBar(game)).toEqual(['4/60', expect.stringMatching(/^04:5\d$/)]);
  // A fight costs 5 energy, one more than the role has.
  game.setOut();
  expect(game.tips).toEqual(['体力不足']);
  game.untilPanels('PanelMain', 'PanelStage', 'PanelEnergy');
  tapBeside(game);
  game.untilPanels('PanelMain', 'PanelStage');
  game.tap('PanelStage.buttonClose');

  // 270 seconds and the few that `wait` adds stay below 300, so nothing is asked yet.
  wait(game, PERIOD_S - 30);
  expect([energyBar(game)[0], confirmations(game)]).toEqual(['4/60', 0]);
  wait(game, 30);
  // One request brings one unit, and the next period is already running. The 5 units now pay for a
  // fight.
  expect([energyBar(game), confirmations(game)]).toEqual([['5/60', expect.stringMatching(/^04:[45]\d$/)], 1]);
  game.setOut();
  game.untilPanels('PanelGame');
  expect(game.errors).toEqual([]);
});

test('energy comes back from the start of the fight on, also while the game is closed, up to its maximum', async () => {
  const game = await holding({ 3: 60 });
  // Full energy runs no period, so ten of them pass without a request and leave no credit for
  // later.
  wait(game, 10 * PERIOD_S);
  expect([energyBar(game), confirmations(game)]).toEqual([['60/60'], 0]);
  game.setOut();
  game.untilPanels('PanelGame');

  const returnAfter = async (periods: number): Promise<string[]> => {
    game.host.clock.pass(periods * PERIOD_S * 1000);
    await game.restart();
    game.enter();
    game.host.advance(3);
    return energyBar(game);
  };
  // The fight leaves 60 - 5 = 55. Two whole periods give 57, and the half that has passed of the
  // third leaves about 02:30.
  expect(await returnAfter(2.5)).toEqual(['57/60', expect.stringMatching(/^02:\d\d$/)]);
  // The refill stops at the maximum, and a full bar shows no countdown.
  expect(await returnAfter(100)).toEqual(['60/60']);
});

test('the privilege card raises the maximum and shortens the period, on both sides', async () => {
  const game = await holding({ 3: 60, pay_currency_11: 1 });
  // The card lifts the maximum from 60 to 80, so 60 is no longer full and a period starts, of 200
  // seconds instead of 300.
  expect(energyBar(game)).toEqual(['60/80', expect.stringMatching(/^03:1\d$/)]);
  wait(game, 2 * 200);
  // Two periods that have passed are settled by one request.
  expect([energyBar(game)[0], confirmations(game)]).toEqual(['62/80', 1]);
});

test('a daily item is refilled at five in the morning, and a refused confirmation is asked for again', async () => {
  const game = await holding({ 3: 60, 561: 2 });
  const { ViewManager } = await import('../ui/views/ViewManager');
  // The bar can show another item that recovers; here it shows the daily one.
  (ViewManager.getPanelByViewName('PanelMain') as any).nodeEnergyBar.fillData('561');
  // From noon to five in the morning are 17 hours.
  expect(energyBar(game)).toEqual(['2/3', expect.stringMatching(/^16:59:\d\d$/)]);
  wait(game, 17 * 3600 - 60);
  expect(confirmations(game)).toBe(0);
  // After a refusal the state returns to "none" and the period's start stays, so the following
  // ticks find the item due again.
  game.server.troubles.set('item_recover_confirm', { refuse: true, times: 1 });
  wait(game, 60);
  game.until(() => String(energyBar(game)) === '3/3');
  game.host.advance(5);
  expect(confirmations(game)).toBe(2);
});

test('an item that is spent just before the phone falls asleep is back when it wakes on the next day', async () => {
  const game = await holding({ 3: 60 });
  const { mgrItems } = await import('./mgrItems');
  const { mgrWuHunLottery } = await import('../shop/lottery/twins/mgrWuHunLottery');
  // Spends one of item 525, which was full at 2.
  mgrWuHunLottery.doLotteryAd(() => {});
  game.until(() => mgrItems.getItemAmount('525') === 1);
  // No tick comes between the spending and the jump: the period has to start with the message of
  // the changed amount. If it started on waking, the new day would already have begun and no
  // refill would be due.
  wait(game, 17 * 3600);
  expect(mgrItems.getItemAmount('525')).toBe(2);
});
