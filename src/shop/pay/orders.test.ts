/*
 * Runs purchases with real money through a booted game, with a simulated host and server, and
 * checks what the player holds in the end. Troubles are set on a step, the payment is started, and
 * the game's clock is advanced by hand until the repeats are over. The large table cuts a payment
 * at each step in several ways; the tests after it cover slow, silent or untrue answers, repeated
 * taps and changes of role. The rule behind them is that money paid brings its goods exactly once,
 * and that without money nothing is delivered and no order is left behind.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import type { Trouble } from '../../../stand-ins/Troubles';
import { bootGame, type Game, type GameOptions, RETURNING } from '../../../tests/support/bootGame';

/** A card that belongs to one role, and costs 128 yuan. */
const CARD = 'pay_currency_11';
const PACK = 'pay_currency_1';

/**
 * In the order in which a payment goes through them. CUTS relies on that order: the index of a
 * step tells whether the money has been paid by then.
 */
const STEPS = [
  '/c/onlinePreOrder',
  '/c/onlinePay',
  'pay_commit_result',
  '/c/onlineQueryOrder',
  'pay_commit_query_result',
  'pay_confirm',
];

/**
 * Imported when called and not at the top, because a restart of the game comes between. Tests ask
 * again after reopen and do not go on with the managers they had.
 */
async function managers() {
  return {
    ...(await import('./mgrPay')),
    ...(await import('./mgrPayCurrency')),
    ...(await import('./mgrRechargeRecord')),
    ...(await import('../../items/mgrItems')),
    ...(await import('../../login/mgrAccount')),
    ...(await import('../../net/request')),
    ...(await import('../../ui/views/ViewManager')),
  };
}

/** Starts on the main screen of the first role. The second has been through the first stage too. */
async function buyer(options: GameOptions = {}): Promise<Game> {
  const game = await bootGame({
    role: RETURNING,
    ...options,
    commands: {
      ...options.commands,
      // Stands in for the server's own command. The new role gets a copy of RETURNING, since a
      // shared object would let the roles change each other's progress.
      account_switch_role(call, { roleId }) {
        call.account.curRoleId = Number(roleId);
        Object.assign(call.roleStorage, structuredClone(RETURNING));
        return Number(roleId);
      },
    },
  });
  game.enter();
  const { mgrAccount } = await managers();
  // Makes the second role and then returns to role 1, so that tests can change roles without
  // further preparation.
  game.answerOf((done) => mgrAccount.createRole(0, done));
  game.answerOf((done) => mgrAccount.switchRole(1, done));
  game.host.advance(1);
  return game;
}

/**
 * Changes roles as a player does, through the loading panel, and waits until the role is loaded
 * before giving the game 4 more seconds.
 */
async function playRole(game: Game, roleId: number): Promise<void> {
  const { mgrAccount, ViewManager } = await managers();
  game.answerOf((done) => mgrAccount.switchRole(roleId, done));
  ViewManager.openPanel('PanelChangeRoleLoading');
  game.until(() => mgrAccount.isCurRoleLoaded());
  game.host.advance(4);
}

/**
 * Restarts the game and enters it again, up to the main screen. The 2 seconds after that leave
 * time for what the game does at its start, such as taking up open orders.
 */
async function reopen(game: Game): Promise<void> {
  await game.restart();
  game.tap('PanelLoading.buttonEnter');
  game.until(() => game.screen.panels()[0] === 'PanelMain');
  game.host.advance(2);
}

/**
 * Cards are those of the role being played, while the yuan belong to the account. An order that is
 * still open shows up in the last count, so a purchase that is quite finished has orders at 0.
 */
async function holdings() {
  const { mgrItems, mgrRechargeRecord, mgrPay } = await managers();
  return {
    cards: mgrItems.getItemAmount(CARD),
    yuan: mgrRechargeRecord.getTotalRechargeAmountTotal(),
    orders: Object.keys(mgrPay.curOrders).length,
  };
}

/**
 * The host's requests come first and then the server's, whatever their real order. It can tell
 * whether and how often a step was asked for, but not which of the two sides came first.
 */
const asked = (game: Game): string[] => [...game.sdk.requests.map(({ cmd }) => cmd), ...game.sent];
/**
 * Steps of the host begin with '/c/'; the others are commands to the game's server.
 */
const troublesOf = (game: Game, step: string) => (step.startsWith('/c/') ? game.sdk : game.server).troubles;

/**
 * Trouble and prepare are set up before the payment starts, and blow follows it. bPaid says
 * whether the purchase must have succeeded in the end, not whether the step itself did.
 */
interface Cut {
  how: string;
  step: string;
  bPaid: boolean;
  trouble?: Trouble;
  prepare?: (game: Game) => void;
  /** Strikes when the step has been asked for. */
  blow?: (game: Game) => unknown;
}

const CUTS: Cut[] = [
  ...STEPS.flatMap((step, i): Cut[] => {
    const bHost = step.startsWith('/c/');
    // Refusing or losing the order or the payment, at indexes 0 and 1, ends without a sale. From
    // index 2 on, the money has been paid, and the goods must come in spite of the cut.
    const bPaid = i > 1;
    return [
      { how: 'a refusal', step, bPaid, trouble: { refuse: true, times: 1 } },
      { how: 'a lost answer', step, bPaid, trouble: { drop: true, times: 1 } },
      { how: 'a restart of the game', step, bPaid, trouble: { late: 500, times: 1 }, blow: reopen },
      {
        how: 'a restart of the server',
        step,
        bPaid: true,
        trouble: bHost ? { late: 500, times: 1 } : { drop: true, times: 1 },
        // The purchase must succeed at whichever step this strikes, since the game itself goes on
        // running: the host's answers are just half a second late, and a lost answer of the server
        // is asked for again.
        blow: (game) => game.restartServer(),
      },
      {
        how: 'a change of roles',
        step,
        bPaid: true,
        trouble: { late: 800, times: 1, refuse: !bHost },
        // The answer is 800 ms late. At the first step the 0.8 s let it arrive before the roles
        // change; at the later steps the change happens while it is still on its way. Role 2 must
        // not receive the card, and role 1 must have it after coming back.
        blow: async (game) => {
          // The order belongs to the role that the server has when the till hears of it.
          if (i === 0) game.host.advance(0.8);
          await playRole(game, 2);
          expect((await holdings()).cards).toBe(0);
          await playRole(game, 1);
        },
      },
    ];
  }),
  {
    how: 'the player, who cancels',
    step: '/c/onlinePay',
    bPaid: false,
    // The sheet is closed without a payment, so neither goods nor an open order may remain.
    prepare: ({ hostScreen }) => Object.assign(hostScreen, { bCompletes: false }),
  },
  ...[null, { code: 0 }].map(
    (result): Cut => ({
      how: `a host that takes the money and says ${JSON.stringify(result)}`,
      step: '/c/onlinePay',
      bPaid: true,
      // The usual payment is carried out first, and its answer is then replaced by the given
      // result. The game therefore has to find out about the money by asking, not from this
      // answer.
      prepare({ sdk }) {
        const pay = sdk.answers['/c/onlinePay'];
        sdk.answers['/c/onlinePay'] = (...given) => pay(...given) && result;
      },
    }),
  ),
];

test.each(CUTS)('$step cut by $how', async ({ step, bPaid, trouble, prepare, blow }) => {
  // Players are saved to a file in a folder of the test's own, so that their state outlives the
  // restarts and no case sees another's.
  const folder = mkdtempSync(join(tmpdir(), 'orders-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const game = await buyer({ file: join(folder, 'players.json') });
  // One card, its price of 128 yuan and no open order, or nothing at all. A second delivery would
  // fail as surely as a missing one.
  const expected = bPaid ? { cards: 1, yuan: 128, orders: 0 } : { cards: 0, yuan: 0, orders: 0 };
  troublesOf(game, step).set(step, trouble ?? null);
  prepare?.(game);

  (await managers()).mgrPay.pay(CARD);
  // The blow must fall after the step has been asked for and before its late answer arrives;
  // without this wait it would strike some earlier step.
  game.until(() => asked(game).includes(step));
  await blow?.(game);
  // The link and the payments wait 15 s for an answer before they ask again.
  game.host.advance(20, 0.1);
  expect(await holdings()).toEqual(expected);

  // Checked a second time after a restart, because the start of the game takes up orders again and
  // must not deliver a finished one twice.
  await reopen(game);
  expect(await holdings()).toEqual(expected);
});

test('a client that claims to have paid gets nothing, and its order does not hold up the next for ever', async () => {
  const game = await buyer();
  const { mgrPay, request } = await managers();
  // A copy of the answers as they were, to be put back once the untrue ones have been tried.
  const honest = { ...game.sdk.answers };
  Object.assign(game.sdk.answers, {
    '/c/onlinePay': () => ({ code: 1 }),
    '/c/onlineQueryOrder': () => ({ code: 1 }),
  });
  // The second tap comes while the order is still being made, and the third, 6 seconds later,
  // while the payment is unsettled. Each is refused with a tip of its own.
  mgrPay.pay(CARD);
  mgrPay.pay(CARD);
  game.host.advance(6);
  mgrPay.pay(CARD);
  expect(game.tips).toEqual(['正在预下单，请稍后再试', '有尚未处理完毕的订单，请稍后再试']);
  // The goods are asked for again after a refusal, but at most 6 times in these 6 seconds.
  expect(game.sent.filter((cmd) => cmd === 'pay_confirm').length).toBeLessThan(7);

  // An order that the server never made, already marked as ready for delivery. Committing it and
  // reporting success must not be enough for pay_confirm.
  const madeUp = { ...mgrPay.curOrder!, orderId: 'mine', payStatus: 'NEED_DELIVER' } as const;
  request('pay_commit_pay_data', { orders: { mine: madeUp } });
  request('pay_commit_result', { orderId: 'mine', bSuccess: true });
  expect(game.answerOf((done) => request('pay_confirm', { orderId: 'mine' }, { done }))[0]).toBe(false);

  // Two minutes are enough for the unpaid order to be given up. The next honest payment then goes
  // through.
  game.host.advance(120, 0.1);
  expect(await holdings()).toEqual({ cards: 0, yuan: 0, orders: 0 });
  Object.assign(game.sdk.answers, honest);
  mgrPay.pay(CARD);
  game.until(() => game.tips.includes('订单确认成功！'));
  // Just two payments have reached the host, the untrue one and the honest one; the refused taps
  // asked it for nothing.
  expect(
    game.sdk.requests.filter(({ cmd }) => cmd === '/c/onlinePay').map(({ data }) => data.requestId),
  ).toEqual(['1', '2']);

  // What he has cannot be ordered again.
  mgrPay.pay(CARD);
  game.until(() => game.tips.includes('预下单失败!'));
});

test('three minutes in the host’s sheet bring the goods at once, also when the till hears of the money a little later', async () => {
  const game = await buyer();
  const { mgrPay } = await managers();
  const pay = game.sdk.answers['/c/onlinePay'];
  let bSheetOpen = true;
  let closeSheet = () => {};
  let tellTill = () => {};
  // Answers 0 while the sheet is open and 1 once it is closed, so the questions asked during the
  // three minutes find no payment.
  game.sdk.answers['/c/onlineQueryOrder'] = () => ({ code: Number(!bSheetOpen) });
  // Splits the payment in two: closeSheet tells the game that it succeeded, and tellTill carries
  // out the payment itself later. Between them the game believes in money that the server cannot
  // yet confirm.
  game.sdk.answers['/c/onlinePay'] = (data, host) => {
    closeSheet = () => host.tell('/c/onlinePayResult', { code: 1, userData: data.userData });
    tellTill = () => void pay(data, host);
    return null;
  };
  mgrPay.pay(CARD);
  game.host.advance(180, 0.1);
  bSheetOpen = false;
  closeSheet();
  // For 20 seconds after the sheet closes, the server still knows nothing of the money. The order
  // must outlast that, and once the money is known the goods must come within 5 seconds.
  game.host.advance(20, 0.1);
  tellTill();
  game.host.advance(5, 0.1);
  expect(await holdings()).toEqual({ cards: 1, yuan: 128, orders: 0 });
});

test.each([
  { name: 'waits', bAgain: false },
  { name: 'taps again', bAgain: true },
])('a host that needs 18 s for each order sells once to a player who $name', async ({ bAgain }) => {
  const game = await buyer();
  const { mgrPay } = await managers();
  // 18 s is longer than the 15 s that the game waits, so the first attempt is reported as failed
  // although the host is still making the order.
  game.sdk.troubles.set('/c/onlinePreOrder', { late: 18_000 });
  mgrPay.pay(CARD);
  game.until(() => game.tips.includes('预下单失败!'));
  if (bAgain) mgrPay.pay(CARD);
  game.host.advance(60, 0.1);
  expect(await holdings()).toEqual({ cards: 1, yuan: 128, orders: 0 });
  // The late order must be used for one payment, whether or not he has tapped again.
  expect(asked(game).filter((step) => step === '/c/onlinePay')).toHaveLength(1);
  expect(game.tips).toEqual(['预下单失败!', '订单确认成功！']);
});

test('neither prices nor an order that come late disturb a fight', async () => {
  const game = await buyer();
  const { mgrPay, mgrPayCurrency } = await managers();
  // Both answers are still on their way when the fight begins, and come due during the 10 seconds
  // spent in it. Neither the shop nor the host's payment may open then.
  game.sdk.troubles.set('*', { late: 10_000 });
  mgrPay.pay(CARD);
  mgrPayCurrency.tryShowPayPanel();
  game.setOut();
  game.until(() => game.screen.panels().includes('PanelGame'));
  game.host.advance(10);
  expect(game.screen.panels()).not.toContain('PanelPay');
  expect(asked(game)).not.toContain('/c/onlinePay');
});

test('who taps the shop again while the host is slow to tell its prices closes it once', async () => {
  const game = await buyer();
  const { mgrPayCurrency, ViewManager } = await managers();
  game.sdk.troubles.set('/c/getOnlinePayInfo', { late: 3000 });
  // The taps are at 0 and 2 s, so the prices are due at 3 and 5 s, and the loop ends at 4 s. The
  // first answer opens the shop and clears openAsked in mgrPayCurrency; the second, which falls
  // within the 3 seconds after closing, finds nothing left to open.
  for (const _ of [1, 2]) {
    mgrPayCurrency.tryShowPayPanel();
    game.host.advance(2);
  }
  game.untilPanels('PanelMain', 'PanelPay');
  ViewManager.closePanel('PanelPay');
  game.host.advance(3);
  expect(game.screen.panels()).toEqual(['PanelMain']);
});

test('after a cancel without a word from the host it is asked more and more rarely whether he was paid', async () => {
  const game = await buyer();
  const { mgrPay } = await managers();
  game.sdk.troubles.set('/c/onlinePay', { drop: true });
  mgrPay.pay(CARD);
  // In an hour, a question every 15 s would make 240. Between 9 and 15 are allowed here, and at
  // the end the order must have been given up.
  game.host.advance(3600, 0.1);
  const questions = asked(game).filter((step) => step === '/c/onlineQueryOrder').length;
  expect([questions > 8, questions < 16, mgrPay.curOrder]).toEqual([true, true, undefined]);
});

test('while the host’s payment is open, that product waits for two minutes, and others can be bought', async () => {
  const game = await buyer();
  const { mgrPay } = await managers();
  const payments = () =>
    game.sdk.requests.filter(({ cmd }) => cmd === '/c/onlinePay').map(({ data }) => data.payId);
  const WAITS = '有尚未处理完毕的订单，请稍后再试';
  // The first payment stays open without an answer. At 20 s the card is refused while the pack is
  // bought, and at 110 s the card is refused still.
  game.sdk.troubles.set('/c/onlinePay', { drop: true, times: 1 });
  mgrPay.pay(CARD);
  game.host.advance(20, 0.1);
  mgrPay.pay(CARD);
  mgrPay.pay(PACK);
  game.host.advance(90, 0.1);
  mgrPay.pay(CARD);
  expect([payments(), game.tips]).toEqual([
    [CARD, PACK],
    [WAITS, '订单确认成功！', WAITS],
  ]);

  // This makes 125 s since the first payment, just past the two minutes, so the card can be paid
  // for again.
  game.host.advance(15, 0.1);
  game.sdk.troubles.set('/c/onlinePay', { drop: true, times: 1 });
  mgrPay.pay(CARD);
  game.host.advance(1);
  expect(payments()).toEqual([CARD, PACK, CARD]);
  // The first payment is still watched, which must not open the way for a third.
  game.host.advance(60, 0.1);
  // The second payment of the card is now 61 s old and holds the product, though the first is long
  // past its two minutes.
  mgrPay.pay(CARD);
  expect(game.tips.slice(3)).toEqual([WAITS]);
});

test('an order that the host never makes leaves room for the next', async () => {
  const game = await buyer();
  const { mgrPay } = await managers();
  // The host loses one request for an order. The failure must clear the way, so that the very next
  // tap leads to a sale.
  game.sdk.troubles.set('/c/onlinePreOrder', { drop: true, times: 1 });
  mgrPay.pay(CARD);
  game.until(() => game.tips.includes('预下单失败!'));
  mgrPay.pay(CARD);
  game.until(() => game.tips.includes('订单确认成功！'));
});

test.each([
  { good: 'the card', payId: CARD, worth: 1280 },
  { good: 'the fund', payId: 'pay_currency_10', worth: 680 },
])(
  '$good brings its worth when it comes a second time, by a payment that had seemed to fail',
  async (row) => {
    const game = await buyer();
    const { mgrPay, mgrPayCurrency } = await managers();
    const pay = game.sdk.answers['/c/onlinePay'];
    let payLate = () => {};
    // The first payment is put aside for later and reported as failed, and the usual answer is
    // restored for the second.
    game.sdk.answers['/c/onlinePay'] = (...given) => {
      payLate = () => void pay(...given);
      game.sdk.answers['/c/onlinePay'] = pay;
      return { code: 0 };
    };
    mgrPay.pay(row.payId);
    // The tip alone is not enough: the failed order must also be gone, or the next tap would be
    // refused.
    game.until(() => game.tips.includes('支付失败!') && !mgrPay.curOrder);
    mgrPay.pay(row.payId);
    game.until(() => game.tips.includes('订单确认成功！'));
    // Taken after the second payment has been delivered, so the difference below comes from the
    // late first payment alone.
    const before = mgrPayCurrency.getCurrencyCount();
    payLate();
    await reopen(game);
    expect((await managers()).mgrPayCurrency.getCurrencyCount() - before).toBe(row.worth);
    // Both payments count as money, and each is a tenth of the worth: for the card 1280 / 5 = 256,
    // which is twice 128. The card itself is held once, and its repeat has come as currency.
    expect(await holdings()).toMatchObject({
      cards: Number(row.payId === CARD),
      yuan: row.worth / 5,
      orders: 0,
    });
  },
);

test('the repeat of a lost confirmation also tells what has followed from the delivery', async () => {
  const game = await buyer();
  const { mgrPay, mgrPayCurrency, mgrItems, request } = await managers();
  mgrPay.pay(PACK);
  game.until(() => mgrPayCurrency.getCurrencyCount() === 60);
  game.answerOf((done) => request('use_pay_currency_to_buy', { payId: 'pay_6' }, { done }));
  // The server's answer to the confirmation is lost once. The 20 seconds cover the wait of 15 s
  // and the repeat, whose answer has to bring the balance and the items up to date.
  game.server.troubles.set('pay_confirm', { drop: true, times: 1 });
  mgrPay.pay(CARD);
  game.host.advance(20, 0.1);
  expect([mgrItems.getItemAmount('5'), mgrPayCurrency.getCurrencyCount()]).toEqual([0, 5 * 10]);
});

test('the outcome of a payment is sent again until a list comes, whatever that list says', async () => {
  const game = await buyer({
    commands: {
      // A list that still calls the order unpaid. Its arrival settles the report, and its content
      // must not start the sending anew.
      pay_commit_result: (_, { orderId }) => ({
        [String(orderId)]: { orderId: String(orderId), payId: CARD, time: 0, payStatus: 'NEED_PAY', ext: '' },
      }),
    },
  });
  const { mgrPay } = await managers();
  game.server.troubles.set('pay_commit_result', { refuse: true, times: 2 });
  mgrPay.pay(CARD);
  game.until(() => game.sent.includes('pay_commit_result'));
  // This is the state after a load whose save was made before the payment.
  mgrPay.curOrders = {};
  game.host.advance(8, 0.1);
  // Two refusals and the one that was answered make three; a fourth would mean that the list was
  // not accepted as an answer.
  expect(game.sent.filter((cmd) => cmd === 'pay_commit_result')).toHaveLength(3);
});

test('a role for practice, which is made for nothing and thrown away, neither earns nor spends the account’s money', async () => {
  const game = await buyer({ account: 'gm' });
  const { mgrPay, mgrPayCurrency, mgrAccount, request } = await managers();
  mgrPay.pay(PACK);
  game.until(() => mgrPayCurrency.getCurrencyCount() === 60);
  // Creating the practice role also makes it the one that acts. It then claims a gift, tries to
  // buy with currency and tries to pay with money, and the account's 60 must stay untouched by
  // each.
  game.answerOf((done) => mgrAccount.createRole(1, done));
  game.answerOf((done) => request('pay_obtain_free_gift', null, { done }));
  game.answerOf((done) => request('use_pay_currency_to_buy', { payId: 'pay_10' }, { done }));
  mgrPay.pay(CARD);
  game.host.advance(2);
  expect([mgrPayCurrency.getCurrencyCount(), game.tips.at(-1)]).toEqual([60, '预下单失败!']);
});

test('a sprint’s gift that was paid for is delivered once, also a week and a round later', async () => {
  const game = await buyer({ now: '2026-06-24T12:00:00' });
  const { mgrPay, mgrItems } = await managers();
  const diamonds = mgrItems.getItemAmount('1');
  // The lost answer leaves the order paid but undelivered, and the clock then moves on by 7 days,
  // past the round in which the gift was on sale.
  game.sdk.troubles.set('/c/onlineQueryOrder', { drop: true, times: 1 });
  mgrPay.pay('sprint_xuejing_gift_3');
  game.until(() => asked(game).includes('/c/onlineQueryOrder'));
  game.host.clock.now += 7 * 86_400_000;
  await reopen(game);
  // The second restart would show a repeated delivery; the gain must still be 160 from one gift.
  await reopen(game);
  const got = (await managers()).mgrItems.getItemAmount('1') - diamonds;
  expect([got, await holdings()]).toEqual([160, { cards: 0, yuan: 6, orders: 0 }]);
});

test('an order that waits for another role is left alone, and shown to its buyer at his next start', async () => {
  const game = await buyer();
  const { mgrPay, request } = await managers();
  // The answer is held back for 3 seconds, which leaves role 1's order open while role 2 is being
  // played.
  game.sdk.troubles.set('/c/onlineQueryOrder', { late: 3000, times: 1 });
  mgrPay.pay(CARD);
  game.until(() => asked(game).includes('/c/onlineQueryOrder'));
  const { orderId } = mgrPay.curOrder!;
  await playRole(game, 2);
  // Role 2 may not collect the order. It can buy for itself meanwhile, and the 6 yuan and the one
  // open order below show both purchases side by side.
  expect(game.answerOf((done) => request('pay_confirm', { orderId }, { done }))).toEqual([false, 67]);
  mgrPay.pay(PACK);
  game.host.advance(2);
  expect(await holdings()).toEqual({ cards: 0, yuan: 6, orders: 1 });

  const { mgrAccount } = await managers();
  game.answerOf((done) => mgrAccount.switchRole(1, done));
  await reopen(game);
  expect(game.screen.panels()).toEqual(['PanelMain', 'PanelGetItemDialog']);
  // The account has now paid 128 for the card and 6 for the pack.
  expect(await holdings()).toEqual({ cards: 1, yuan: 134, orders: 0 });
});

test('what a role has paid for before its deletion goes to the role that is left', async () => {
  const game = await buyer();
  const { mgrPay, mgrAccount } = await managers();
  game.sdk.troubles.set('/c/onlineQueryOrder', { drop: true, times: 1 });
  mgrPay.pay(CARD);
  game.until(() => asked(game).includes('/c/onlineQueryOrder'));
  // A new role cannot be deleted for three days.
  game.host.clock.now += 4 * 86_400_000;
  // The clock has moved 4 days, past the three that a new role must wait. The paid order is still
  // open when its buyer is deleted.
  expect(game.answerOf((done) => mgrAccount.deleteRole(1, done))).toEqual([true]);
  game.answerOf((done) => mgrAccount.switchRole(2, done));
  await reopen(game);
  expect(await holdings()).toEqual({ cards: 1, yuan: 128, orders: 0 });
});

test('an order is of any role unless its text names one, and a debug build pays without the host', async () => {
  const game = await buyer({ account: 'gm', flags: { DEBUG: true } });
  const { mgrPay } = await managers();
  const targetOf = (ext: string) => {
    mgrPay.curOrders = { a: { orderId: 'a', payId: PACK, time: 0, payStatus: 'PAYING', ext } };
    return mgrPay.getOrderTargetRoleId('a');
  };
  // Texts that are empty, no object, without a role or not valid JSON all give 0, which stands for
  // any role. Only the broken '{' is also reported as an error.
  expect(['', 'null', '7', '{}', '{', '{"roleId":2}'].map(targetOf)).toEqual([0, 0, 0, 0, 0, 2]);
  expect(game.errors).toEqual(['解析透传字段失败: {']);

  mgrPay.pay(CARD);
  game.until(() => game.tips.includes('调试支付成功！'));
  // The card has been delivered and the list of the host's sheets is empty, so the payment did not
  // pass through the host.
  expect([(await holdings()).cards, game.hostScreen.sheets]).toEqual([1, []]);
});
