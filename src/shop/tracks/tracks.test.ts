/*
 * Plays the battle pass and the growth fund through a booted game, with taps on the real screens
 * and a server that answers. Each test starts its own game at a fixed time, acts, then compares
 * gained items, tips and records. The steps within a test build on each other, so their order
 * counts.
 */
import { expect, test } from 'vitest';
import { tapThrough } from '../../../tests/support/accountTaps';
import { bootGame, type Game, type GameOptions, RETURNING } from '../../../tests/support/bootGame';
import { closeGotItems, sleepUntil } from '../../../tests/support/rewards';

/**
 * The fixed offset makes the result the same in any time zone. It is in milliseconds, while the
 * records hold seconds, hence the division by 1000 further down.
 */
const at = (time: string): number => Date.parse(`2024-${time}+08:00`);

/**
 * The options come after the default time, so a test may set its own.
 */
async function start(options: GameOptions) {
  const game = await bootGame({ now: at('03-07T10:00:00'), ...options });
  game.enter();
  return { game, ...(await import('./mgrWarOrder')), ...(await import('./mgrGrowthFund')) };
}

/** Taps the first reward of a level in one lane. */
function tapReward(game: Game, list: string, level: number, lane: 'list1' | 'list2'): void {
  // Waits for the list, then finds the row by its level, since its place among the children need
  // not equal the level.
  game.until(() => game.screen.objectAt(list));
  const { children } = game.screen.objectAt(list) as unknown as { children: { level: number }[] };
  tapThrough(game, `${list}.children.${children.findIndex((row) => row.level === level)}.${lane}.children.0`);
}

test('one tap takes all that is due on the pass; the rich offer opens the other lane and adds levels', async () => {
  const { game, mgrWarOrder } = await start({ account: 'veteran' });
  const tap = (level: number, lane: 'list1' | 'list2') => tapReward(game, 'PanelWarOrder.list', level, lane);
  tapThrough(game, 'PanelMain.buttonTask');
  expect(game.screen.textsOf('PanelWarOrder')).toEqual(expect.arrayContaining(['40/100', '剩余时间:25天']));
  // Level 5 is not reached and gives a tip. The first tap on level 3 claims everything due; the
  // second finds it taken. The tips checked below are in this order.
  tap(5, 'list1');
  tap(3, 'list1');
  expect(closeGotItems(game)).toEqual({ 2: 1000, 3: 20, 13: 3, 101: 5 });
  tap(3, 'list1');
  // Nothing is left to claim, as the extra lane is still closed and its rewards do not count.
  expect(mgrWarOrder.getRedPointAmount()).toBe(0);
  tap(3, 'list2');
  expect(game.tips).toEqual(['尚未达到等级', '已领取普通奖励', '尚未开启高级奖励']);

  tapThrough(game, 'PanelWarOrderBuy.buttonBuy2', 'PanelPrompt.button1');
  closeGotItems(game);
  expect([game.screen.panels().at(-1), mgrWarOrder.getWarOrderData()?.lv]).toEqual(['PanelWarOrder', 14]);
  tap(3, 'list2');
  // 100 + 240 + 400 makes 740 of item 1. Other items may be present, as toMatchObject ignores
  // them.
  expect(closeGotItems(game)).toMatchObject({ 1: 2 * 50 + 3 * 80 + 2 * 200 });
  // A second purchase must stop at the tip, without an error.
  mgrWarOrder.buyWarOrder('pay_4');
  expect([game.tips.at(-1), game.errors]).toEqual(['已解锁高级版奖励，无需重复购买', []]);
});

test('energy that is spent earns experience up to the day’s cap; a turn’s end mails what was left', async () => {
  const { game, mgrWarOrder } = await start({
    role: { ...RETURNING, mgrGameStage: { ...RETURNING.mgrGameStage, curStageId: 5 } },
    commands: { add_online_minute: (call) => ({ todayOnlineMinute: call.spend([['3', 55]]) ?? 0 }) },
  });
  const { request } = await import('../../net/request');
  const { mgrEmail } = await import('../../social/mail/mgrEmail');
  // Each call spends 55 of item 3, so 110 in all, and the day's experience stands at 200
  // afterwards.
  for (const _ of [1, 2]) game.answerOf((done) => request('add_online_minute', null, { done }));
  expect(mgrWarOrder.getWarOrderData()).toMatchObject({ lv: 3, exp: 0, todayExp: 200 });

  sleepUntil(game, at('04-01T04:59:00'));
  // A new day has emptied todayExp, but one minute before the turn's end the level is still there.
  expect(mgrWarOrder.getWarOrderData()).toMatchObject({ lv: 3, todayExp: 0 });
  // The first request for the new turn is refused, so the check below holds only if the manager
  // asks again.
  game.server.troubles.set('war_order_request_data', { refuse: true, times: 1 });
  sleepUntil(game, at('04-01T05:00:01'));
  expect(mgrWarOrder.getWarOrderData()).toMatchObject({ lv: 1, turnStartTime: at('04-01T05:00:00') / 1000 });
  expect(mgrEmail.getEmails()[0].attachments.map(({ itemId }) => itemId)).toEqual(['2', '3', '101']);
});

test('the fund goes by awakening before level, and a payment opens its other lane', async () => {
  const { game, mgrGrowthFund } = await start({
    role: {
      ...RETURNING,
      mgrGameStage: { ...RETURNING.mgrGameStage, curStageId: 5 },
      mgrRole: { awakeningLevel: 1, level: 10 },
    },
  });
  const list = 'PanelPay.page4.listGrowth';
  tapThrough(game, 'PanelMain.buttonPay', 'PanelPay.buttonGrow');
  // The extra lane is closed, so false comes back at once and no claim is sent.
  expect([mgrGrowthFund.getCurUnlockMaxLevel(), mgrGrowthFund.obtainExtraReward(1)]).toEqual([7, false]);
  expect(game.screen.textsOf(list)).toEqual(expect.arrayContaining(['30级', '1觉', '1觉20级']));
  // Claims level 2 alone, unlike a tap on the list, which takes all that is due.
  expect(game.answerOf((done) => mgrGrowthFund.obtainNormalReward(2, done))).toEqual([true]);
  expect(closeGotItems(game)).toEqual({ 1: 40 });

  tapThrough(game, 'PanelPay.page4.buttonExtraUnlock');
  // The tip comes with the server's push, so the wait ends once the purchase is in the record.
  game.until(() => game.tips.includes('解锁成长基金奖励高级版'));
  expect(game.screen.placeOf('PanelPay.page4.buttonExtraUnlock')).toBeNull();
  tapReward(game, list, 7, 'list2');
  // The 40 taken above is subtracted: 420 - 40 + 3150 makes 3530 of item 1. One tap in the extra
  // lane collects from both lanes.
  expect(closeGotItems(game)).toEqual({ 1: 420 - 40 + 3150, 17: 30, 18: 5 });
  expect([mgrGrowthFund.getRedPointAmount(), game.errors]).toEqual([0, []]);
});
