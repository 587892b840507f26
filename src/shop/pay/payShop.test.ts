/*
 * Plays the pay shop through a booted game: each test taps panels as a player would, then checks
 * managers, texts and tips, and often sends the same request directly to see that it is refused
 * without the client's own checks. `shopper` opens a game and `comeBack` moves the clock and
 * restarts it. After a restart the tests go on with the managers that `comeBack` returns. Most
 * amounts expected here follow from the starting balance and the steps before, so the order of
 * steps within a test matters.
 */
import { expect, test } from 'vitest';
import { tapBeside, tapThrough } from '../../../tests/support/accountTaps';
import { bootGame, type Game, type GameOptions, RETURNING } from '../../../tests/support/bootGame';
import { closeGotItems } from '../../../tests/support/rewards';

const DAY_S = 86400;
/**
 * The written offset fixes the moment, whatever zone the tests run in.
 */
const NOON = Date.parse('2024-03-07T12:00:00+08:00');
/** The blood-essence sprint runs then, whatever the device's zone. */
const IN_SPRINT = '2026-06-24T12:00:00';
const GIFT = 'PanelFirstChargeGift';

/**
 * Imported on each call and not at the top, so that a call after a restart fetches the managers
 * anew.
 */
async function managers() {
  return {
    ...(await import('./mgrGodCard')),
    ...(await import('./mgrPayCurrency')),
    ...(await import('./mgrPayShop')),
    ...(await import('./mgrSpend')),
    ...(await import('../../items/mgrItems')),
    ...(await import('../../login/mgrGame')),
    ...(await import('../../net/request')),
    ...(await import('../../role/mgrRole')),
  };
}

async function shopper(options: GameOptions = {}) {
  // The options come last in the spread, so a test can replace the role or the time.
  const game = await bootGame({ role: RETURNING, now: NOON, ...options });
  game.enter();
  game.dismissNotices();
  return { game, ...(await managers()) };
}

/** The game is opened again after so many seconds. */
async function comeBack(game: Game, afterS: number) {
  // The host's clock counts milliseconds. It moves before the restart, so the game already starts
  // at the later time.
  game.host.clock.now += afterS * 1000;
  await game.restart();
  tapThrough(game, 'PanelLoading.buttonEnter');
  game.until(() => game.screen.panels()[0] === 'PanelMain');
  game.host.advance(3);
  return managers();
}

test('a player short of currency buys a pack and a month card, claims it day by day, and sees it end', async () => {
  const { game, mgrPayCurrency, mgrItems, mgrRole } = await shopper();
  const card = 'PanelPay.page1.nodeMonthCard';
  expect(mgrRole.getBatchData().baseData.ROLE_EXP_BONUS).toBe(0);
  tapThrough(game, 'PanelMain.buttonPay', `${card}.buttonBuy`);
  expect(game.tips).toEqual(['火凤印章不足']);
  expect(game.screen.textsOf('PanelPayCurrency.list.children.2')).toEqual(['300火凤印章', '30', '+15']);
  game.tap('PanelPayCurrency.list.children.2.buttonBuy');
  closeGotItems(game);
  tapBeside(game);

  game.tap(`${card}.buttonBuy`);
  expect(game.readPrompt()).toEqual(['是否确定花费【300】火凤印章购买【超值月卡】 ? ', '确定', '算了']);
  tapThrough(game, 'PanelPrompt.button2');
  // Declining the prompt costs nothing: the balance is still the 300 + 15 of the pack. Accepting
  // it next takes 300 and leaves 15.
  expect(mgrPayCurrency.getCurrencyCount()).toBe(315);
  tapThrough(game, `${card}.buttonBuy`, 'PanelPrompt.button1');
  expect([mgrPayCurrency.getCurrencyCount(), mgrRole.getBatchData().baseData.ROLE_EXP_BONUS]).toEqual([
    15, 0.1,
  ]);
  game.tap(`${card}.buttonGet`);
  closeGotItems(game);
  expect([mgrItems.getItemAmount('1'), game.screen.textsOf(`${card}.buttonNo`)]).toEqual([60, ['已领取']]);
  game.tap('PanelPay.buttonDailyGift');
  closeGotItems(game);
  expect(game.screen.placeOf('PanelPay.buttonDailyGift')).toBeNull();

  // With 29.8 of 30 days gone, 0.2 of a day remains and is shown as 1 day left. The share of that
  // last day can still be claimed.
  const late = await comeBack(game, 29.8 * DAY_S);
  expect([late.mgrPayShop.getMonthCardLeftDays(), late.mgrPayCurrency.getCurrencyCount()]).toEqual([1, 20]);
  expect(game.answerOf((done) => late.mgrPayShop.obtainMonthCard(done))).toEqual([true]);
  // Now 30.8 days have passed since the purchase, so the card is over, and a request sent past the
  // manager is refused too.
  const over = await comeBack(game, DAY_S);
  expect(over.mgrPayShop.isMonthCardVaild()).toBe(false);
  expect(game.answerOf((done) => over.request('pay_obtain_month_card', null, { done }))).toEqual([false, 52]);
  expect(game.errors).toEqual([]);
});

test('the lifetime card pays every day for ever, and neither side sells what is owned or sold out', async () => {
  const { game, mgrPayShop, mgrItems, request } = await shopper({ account: 'veteran', now: IN_SPRINT });
  // The shop is a parameter because the last claim, after the restart, must go through the new
  // manager.
  const claims = (shop = mgrPayShop) => game.answerOf((done) => shop.obtainLifetimeCard(done))[0];
  expect([claims(), game.tips]).toEqual([false, ['终身卡未开通']]);
  const [sprintGift] = (await import('./payRules')).payRowsOf('XUEJING_SPRINT_GIFT');

  // Each row holds what is bought first, what is then refused, and the tip expected. Buying pay_4
  // shuts out pay_5 through their shared flag, the sprint gift runs out after two purchases, and
  // pay_0 has no row in the table.
  for (const [bought, refused, tip] of [
    [['pay_1'], 'pay_1', '终身卡已购买'],
    [['pay_3'], 'pay_3', '至尊月卡已购买'],
    [['pay_4'], 'pay_5', '已购买'],
    [[sprintGift.id, sprintGift.id], sprintGift.id, '没有次数了'],
    [[], 'pay_0', '配置不存在'],
  ] as const) {
    for (const payId of bought) {
      mgrPayShop.usePayCurrencyToBuy(payId);
      tapThrough(game, 'PanelPrompt.button1');
      expect(game.tips.at(-1)).toBe('购买成功');
      // Not every purchase opens the dialog of received items, so it is closed just when it is
      // there.
      if (game.screen.panels().includes('PanelGetItemDialog')) closeGotItems(game);
    }
    expect([
      ...game.answerOf((done) => mgrPayShop.usePayCurrencyToBuy(refused, done)),
      game.tips.at(-1),
    ]).toEqual([false, tip]);
    // The manager has refused above; this request goes around it and must fail as well.
    expect(game.answerOf((done) => request('use_pay_currency_to_buy', { payId: refused }, { done }))[0]).toBe(
      false,
    );
  }

  const diamonds = mgrItems.getItemAmount('1');
  expect([claims(), claims(), game.tips.at(-1)]).toEqual([true, false, '已领取']);
  const later = await comeBack(game, 400 * DAY_S);
  // The 100 is the sum of the two successful claims, one before and one after the 400 days, so the
  // days missed between them are not paid.
  expect([claims(later.mgrPayShop), later.mgrItems.getItemAmount('1') - diamonds]).toEqual([true, 100]);
  expect(game.errors).toEqual([]);
});

test('a daily gift is sold once until five in the morning, and shuts out the bundle, which counts for all three', async () => {
  const { game, request, mgrPayShop, mgrPayCurrency } = await shopper({
    account: 'veteran',
    now: Date.parse('2024-03-07T04:59:00+08:00'),
  });
  // The game starts at 04:59, so this gift is bought in the last minute before the daily reset.
  tapThrough(game, 'PanelMain.buttonPay', 'PanelPay.buttonGift', 'PanelPay.page2.nodeGift2.buttonBuy');
  game.tap('PanelPrompt.button1');
  closeGotItems(game);
  expect(game.screen.textsOf('PanelPay.page2.nodeGift2')).toEqual(
    expect.arrayContaining(['每日限购1/1', '已购买']),
  );
  expect(game.screen.placeOf('PanelPay.page2.buttonBuy')).toBeNull();
  const sells = (payId: string) =>
    game.answerOf((done) => request('use_pay_currency_to_buy', { payId }, { done }))[0];
  // Here pay_11 was bought just now, and the bundle pay_13 is shut out by it. The answers are
  // gathered first, so one sale among the five would fail the check.
  expect(['pay_11', 'pay_13', 'pay_2', 'pay_9', 'pay_currency_1'].map(sells)).not.toContain(true);

  // Sixty seconds carry the clock from 04:59 to the reset at five.
  game.host.advance(60, 0.1);
  expect(mgrPayShop.isGiftBuyed('pay_11')).toBe(false);
  // The order matters: the bundle goes first and uses up pay_10 for the day. The other way round,
  // pay_10 would be sold and the bundle refused.
  expect(['pay_13', 'pay_10'].map(sells)).toEqual([true, false]);
  // Just the gift for 30 and the bundle for 80 were paid, which leaves 6370; the refused requests
  // cost nothing.
  expect(mgrPayCurrency.getCurrencyCount()).toBe(6480 - 30 - 80);
});

test('the first-charge gift offers itself once in a run, and gives what it shows over three days', async () => {
  // `shopper` would dismiss the notices, while here the gift's panel must be seen opening by
  // itself.
  const game = await bootGame({ role: RETURNING, now: NOON, bOffersFirstCharge: true });
  tapThrough(game, 'PanelLoading.buttonEnter');
  game.untilPanels('PanelMain', GIFT);
  tapThrough(game, `${GIFT}.buttonWuhun`, `${GIFT}.buttonWuhun`, `${GIFT}.buttonBuy`);
  game.tap('PanelPayCurrency.list.children.1.buttonBuy');
  closeGotItems(game);
  tapBeside(game);
  tapThrough(game, `${GIFT}.buttonBuy`, 'PanelPrompt.button1');
  // Selects the day and gives the text on the disabled button, or undefined when there is none
  // because the share can be claimed.
  const waitingOn = (day: number) => {
    tapThrough(game, `${GIFT}.buttonDay${day}`);
    return game.screen.textsOf(`${GIFT}.buttonNo`)[0];
  };
  // Day 2 is looked at before day 1, so that day 1 stays selected for the claim below.
  expect([2, 1].map(waitingOn)).toEqual(['暂不可领', undefined]);
  // Taken before the claim, to be compared with the item received; that one differs by its added
  // uuid.
  const shown = (game.screen.objectAt(`${GIFT}.listRewards.children.3`) as any).cellData;
  game.tap(`${GIFT}.buttonGet`);
  closeGotItems(game);
  expect([1, 2, 3].map(waitingOn)).toEqual(['已领取', '明日领取', '暂不可领']);
  const { mgrItems, request } = await managers();
  expect(mgrItems.getItemsByItemId(shown.itemId)[0].param).toEqual({
    ...shown.param,
    uuid: expect.any(Number),
  });
  // With day 1 claimed today, day 2 is the next in order, and by `firstChargeVerdict` just the
  // date stands against it.
  expect(game.answerOf((done) => request('first_charge_gift_obtain_reward', { day: 2 }, { done }))).toEqual([
    false,
    64,
  ]);

  // Nothing is left to claim today, so the panel doesn't open again a minute later. On each of the
  // next two days it does, and the loop taps it directly.
  await comeBack(game, 60);
  expect(game.screen.panels()).toEqual(['PanelMain']);
  for (const _day of [2, 3]) {
    await comeBack(game, DAY_S);
    game.tap(`${GIFT}.buttonGet`);
    closeGotItems(game);
  }
  // After the third share both the panel and its button on the main screen are gone.
  await comeBack(game, DAY_S);
  expect([game.screen.panels(), game.screen.placeOf('PanelMain.buttonFirstPay')]).toEqual([
    ['PanelMain'],
    null,
  ]);
  expect(game.errors).toEqual([]);
});

test('the first privilege card turns tickets into currency and ends the day’s ads; the second pays the first back', async () => {
  const { game, mgrGodCard, mgrPayCurrency, mgrItems, mgrGame, request } = await shopper({
    account: 'veteran',
  });
  const page = 'PanelPay.page3';
  const adEventId = 'reward_stage_double';
  // Noted before the purchase, which turns all tickets into currency at 5 each.
  const tickets = mgrItems.getItemAmount('5');
  tapThrough(game, 'PanelMain.buttonPay', 'PanelPay.buttonGodCard', `${page}.buttonBuy`);
  expect(game.readPrompt()[0]).toContain(`（当前拥有免广券：${tickets}）`);
  tapThrough(game, 'PanelPrompt.button2', 'PanelPrompt.button1');
  closeGotItems(game);
  closeGotItems(game);
  expect([mgrItems.getItemAmount('5'), mgrPayCurrency.getCurrencyCount()]).toEqual([
    0,
    6480 - 680 + 5 * tickets,
  ]);
  // Tickets would come back as currency, and leave only the spending that milestones reward.
  expect(game.answerOf((done) => request('use_pay_currency_to_buy', { payId: 'pay_8' }, { done }))[0]).toBe(
    false,
  );
  game.tap(`${page}.groupDaliy`);
  closeGotItems(game);
  expect([mgrGodCard.canObtain(), !!game.screen.placeOf(`${page}.nodeObtained2`)]).toEqual([false, true]);

  // The day's share of ads has not been watched yet, so the first card doesn't allow skipping.
  expect(game.answerOf((done) => request('ad_skip', { adEventId }, { done }))[0]).toBe(false);
  for (let ads = 0; ads < 11; ads++) {
    expect(game.answerOf((done) => mgrGame.triggerAdEvent(adEventId, undefined, true, done))[0]).toBe(true);
    game.host.advance(1);
  }
  // All eleven events succeed but just ten ads were shown: the eleventh falls after the day's
  // share and passes without one.
  expect(game.hostScreen.sheets).toHaveLength(10);
  expect(game.tips.filter((tip) => tip === '当日免广告权益已激活')).toHaveLength(1);
  // The count of ads starts again on the next day, so the first card no longer spares them.
  const next = await comeBack(game, DAY_S);
  expect([next.mgrGodCard.isFreeAd(), next.mgrGodCard.canObtain()]).toEqual([false, true]);

  const before = next.mgrPayCurrency.getCurrencyCount();
  game.dismissNotices();
  tapThrough(game, 'PanelMain.buttonPay', 'PanelPay.buttonGodCard', `${page}.buttonPage2`);
  expect([`${page}.buttonBuy`, `${page}.labelReCoinNum`].flatMap(game.screen.textsOf)).toEqual([
    '128',
    '680',
  ]);
  game.tap(`${page}.buttonBuy`);
  closeGotItems(game);
  // The balance rises by the full 680, so the price of 128 was not taken from it. The second card
  // spares ads at once, with no daily share to watch.
  expect([next.mgrGodCard.isFreeAd(), next.mgrPayCurrency.getCurrencyCount() - before]).toEqual([true, 680]);
  tapThrough(game, `${page}.buttonBuy`);
  expect(game.tips.at(-1)).toBe('已解锁高级版奖励，无需重复购买');
  expect(game.errors).toEqual([]);
});

test('milestones keep their places when claimed, and only the daily one comes back at five in the morning', async () => {
  const { game, mgrSpend, request } = await shopper({
    account: 'veteran',
    now: Date.parse('2024-03-07T04:59:00+08:00'),
  });
  const rows = 'PanelPay.page5.list.children';
  const stateOf = (id: string) => mgrSpend.getTaskState(id);
  tapThrough(game, 'PanelMain.buttonPay', 'PanelPay.buttonSpend');
  // Rows are tapped by place, so this works just because a claimed row doesn't move.
  for (const row of [0, 1]) {
    game.tap(`${rows}.${row}.buttonTake`);
    closeGotItems(game);
  }
  expect(game.screen.textsOf(`${rows}.1`)).toEqual(
    expect.arrayContaining(['累计消费60火凤印章', '60', '/60', '已领取']),
  );
  // The states run from claimed (4) through claimable (3) and not yet reached (2) to an id without
  // a milestone (1).
  expect(['spend_daily', 'spend_1', 'spend_2', 'spend_4', 'none'].map(stateOf)).toEqual([4, 4, 3, 2, 1]);
  const gives = (taskId: string) =>
    game.answerOf((done) => request('spend_obtain_task_reward', { taskId }, { done }))[0];
  expect(['spend_1', 'spend_4'].map(gives)).toEqual([false, false]);

  // Past five o'clock the daily milestone can be claimed again without new spending, while spend_1
  // stays claimed.
  game.host.advance(65, 0.1);
  expect(['spend_daily', 'spend_1'].map(stateOf)).toEqual([3, 4]);
  expect(game.screen.textsOf(`${rows}.0.buttonTake`)).toEqual(['领取']);
});

test('a skin or soul that the role has already comes converted, and neither side holds two', async () => {
  // Builds the record of one item, held once, keyed by its id.
  const owned = (itemId: string) => ({ [itemId]: [{ itemId, amount: 1, param: null }] });
  const { game, mgrItems, mgrSpend, request } = await shopper({
    role: {
      ...RETURNING,
      mgrItems: { itemDatas: { ...owned('skin_3'), ...owned('skin_5'), ...owned('wuhun_1') } },
      mgrCurrencyCost: { historyCurrencyCost: { spent: 10_000 } },
      mgrPayShop: { firstChargeGiftBuyTime: NOON / 1000 },
    },
  });
  // The two skins and the soul are owned from the start; 520 and 118 are counted beside them to
  // see the conversion.
  const ids = ['skin_3', 'skin_5', '520', 'wuhun_1', '118'];
  game.answerOf((done) => request('first_charge_gift_obtain_reward', { day: 1 }, { done }));
  game.answerOf((done) => mgrSpend.doGetTaskReward('spend_6', done));
  // The dialog still names the skin itself, though its amount stays at 1 below.
  expect(closeGotItems(game)).toMatchObject({ skin_5: 1 });
  game.answerOf((done) => request('exchange_cdk', { cdkStr: 'QINGZHU888' }, { done }));
  (await import('../../social/mail/mgrEmail')).mgrEmail.obtainAllEmails();
  expect(closeGotItems(game)).toMatchObject({ skin_3: 1 });
  expect(ids.map((id) => mgrItems.getItemAmount(id))).toEqual([1, 1, 11, 1, 10]);
  const late = await comeBack(game, 60);
  // The same amounts after a restart show that the saved record agrees with what the client held.
  expect(ids.map((id) => late.mgrItems.getItemAmount(id))).toEqual([1, 1, 11, 1, 10]);
});
