/*
 * Runs the shop, VIP, ad and box commands against a game server in memory, with the real tables
 * loaded once. Each test makes its own `customer`, whose player, dice and clock live on across
 * calls, while every command gets a fresh `Call` at the current time. A test therefore acts, moves
 * the clock and acts again on the same records. Replies and refusals both come back as plain
 * values from `ask`, so they can be compared side by side. The last test plays nothing and
 * compares the tables with each other.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { GAME_MODE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { ROLE_TYPE } from '../../src/login/ROLE_TYPE';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { boxGuaranteesOf, boxRatesOf } from '../../src/shop/boxes/boxRules';
import { asStacks, Call } from './Call';
import { allCommands } from './features';
import { addRole, newPlayer } from './newRole';
import { Players } from './Players';
import type { Referee } from './Referee';
import { Refusal } from './Refusal';
import { prepareSampleGame } from './sampleGame';

/**
 * The currency that ads pay out and in which the paid token shop charges.
 */
const PAY = 'pay_currency_999';

beforeAll(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  prepareSampleGame();
});

/** A new role that holds these items, on a Tuesday. `ask` answers a reply's data or the code of its refusal. */
function customer(items: Record<string, number> = {}) {
  // The dice have a fixed seed, so even the tests of odds give the same result on each run.
  const [players, player, commands] = [
    new Players(undefined, 7),
    newPlayer('customer'),
    allCommands() as any,
  ];
  let now = Date.parse('2024-04-23T12:00:00+08:00');
  // Reads `now` when it is called, so `setClock` affects every later call but none made before.
  const call = () => new Call(player, players, undefined as unknown as Referee, now);
  addRole(call(), ROLE_TYPE.NORMAL);
  // A new role's key for the guide would be in the way of counting.
  call().spend([['17', 1]]);
  call().grant(asStacks(Object.entries(items)));
  const ask = (cmd: string, param: object = {}) => {
    try {
      return commands[cmd](call(), param);
    } catch (error) {
      // Only a refusal becomes a value. Any other error is thrown on and fails the test.
      if (error instanceof Refusal) return error.code;
      throw error;
    }
  };
  return {
    call,
    ask,
    held: (itemId: string) => call().amountOf(itemId),
    vip: () => call().accountRecord('mgrVip', {}),
    buy: (shopId: string, count = 1) => ask('shop_buy', { shopId, count }),
    // An ad counts through its start and its end, so both are sent each time, in this order.
    watch(adEventId: string, times = 1) {
      for (let i = 0; i < times; i++) for (const cmd of ['ad_start', 'ad_end']) ask(cmd, { adEventId });
    },
    /** In UTC+8. */
    setClock(time: string) {
      now = Date.parse(`${time}+08:00`);
    },
  };
}

// The three shops renew by day, by week and by month: on Wednesday, on Monday the 29th and on the
// first of May. Each is tried a second before and a second after five.
test.each([
  { good: 'goods_diamondShop_1', before: '2024-04-24T04:59:59', after: '2024-04-24T05:00:01' },
  { good: 'goods_chilingShop_1', before: '2024-04-29T04:59:59', after: '2024-04-29T05:00:01' },
  { good: 'goods_paidTokenShop_12', before: '2024-05-01T04:59:59', after: '2024-05-01T05:00:01' },
])('$good is sold out until its period ends at five', ({ good, before, after }) => {
  const { call, buy, setClock } = customer({ [PAY]: 1000 });
  call().record('mgrGameStage', {}).curStageId = 6;
  expect(buy(good).shopData.buyCount).toBe(1);
  setClock(before);
  expect(buy(good)).toBe(SERVER_ERROR_CODE.COUNT_NOT_ENOUGH);
  setClock(after);
  // The count is 1 again and not 2, so the old period's purchase is forgotten.
  expect(buy(good).shopData.buyCount).toBe(1);
});

// The prices tie the cases together: `goods_diamondShop_5` costs 25 at level 0, with or without
// the card, and 23 apiece at level 3, hence 46 for two.
test.each([
  {
    name: 'each piece costs the price of its turn',
    good: 'goods_diamondShop_4',
    count: 4,
    coin: '1',
    paid: 420,
  },
  {
    name: 'as many are sold as the dialog offers a rich player',
    good: 'goods_divinebBelssing_3',
    count: 5000,
    coin: '1',
    paid: 50_000,
  },
  {
    name: 'VIP lowers a price, rounded down',
    good: 'goods_diamondShop_5',
    level: 3,
    count: 2,
    coin: '1',
    paid: 46,
  },
  {
    name: 'the plus card adds to that',
    good: 'goods_paidTokenShop_3',
    level: 10,
    bCard: true,
    coin: PAY,
    paid: 40,
  },
  {
    name: 'the plus card helps in no other shop',
    good: 'goods_diamondShop_5',
    bCard: true,
    coin: '1',
    paid: 25,
  },
])('$name', ({ good, count = 1, level = 0, bCard, coin, paid }) => {
  const { call, buy, held, vip } = customer({ [coin]: 100_000 });
  vip().vipLevel = level;
  if (bCard) call().record('mgrPayShop', { monthCardPlusOpenTime: call().nowS, monthCardPlusDuration: 30 });
  // Only the difference counts, whatever a new role holds from the start.
  const before = held(coin);
  buy(good, count);
  expect(before - held(coin)).toBe(paid);
});

test('a good for ads takes each of its ads once, also after others, and then cools down', () => {
  const { buy, watch, setClock } = customer();
  // This good needs two ads for one purchase. The first only raises `adWatchCount`, and a second
  // try without a new ad is refused, because that ad is used up.
  expect(buy('goods_diamondShop_3')).toBe(SERVER_ERROR_CODE.NO_ACTIVE_AD);
  watch('reward_shop_goldCoin');
  expect(buy('goods_diamondShop_3')).toMatchObject({
    shopData: { adWatchCount: 1, buyCount: 0 },
    itemDatas: [],
  });
  expect(buy('goods_diamondShop_3')).toBe(SERVER_ERROR_CODE.NO_ACTIVE_AD);
  watch('reward_shop_goldCoin');
  // Another ad in between must not displace the one that the good is waiting for.
  watch('reward_stage_double');
  expect(buy('goods_diamondShop_3').itemDatas).toEqual([{ itemId: '2', amount: 3000 }]);

  watch('reward_shop_diamond');
  buy('goods_diamondShop_2');
  // This ad is watched before the refusal and no further one follows, so the purchase five minutes
  // later shows that a cooldown does not use it up.
  watch('reward_shop_diamond');
  expect(buy('goods_diamondShop_2')).toBe(SERVER_ERROR_CODE.CDING);
  setClock('2024-04-23T12:05:00');
  expect(buy('goods_diamondShop_2').shopData.buyCount).toBe(2);
});

// Five other ads and two of the right kind leave VIP locked; the third of its own opens level 1
// and brings three keys.
test('only its own ads unlock VIP; then every ad raises it, up to the last level', () => {
  const { watch, vip, held, ask } = customer();
  watch('reward_stage_double', 5);
  watch('reward_vip_unlock', 2);
  expect([vip().bUnlocked, ask('vip_obtain_reward')]).toEqual([false, SERVER_ERROR_CODE.LOCK]);
  watch('reward_vip_unlock');
  expect([vip().vipLevel, held('17')]).toEqual([1, 3]);
  watch('reward_vip_unlock', 9);
  watch('reward_stage_double', 2);
  // Of the 11 ads since then, ten made level 2 and one is left in `adCount`. No further keys have
  // come.
  expect([vip().vipLevel, vip().adCount, held('17')]).toEqual([2, 1, 3]);
  // Far more ads than the levels need, to show that the level stops at 10.
  watch('reward_stage_double', 2000);
  expect(vip().vipLevel).toBe(10);
});

test("a level's gift comes once and the daily reward once a day", () => {
  const { watch, vip, ask, setClock } = customer();
  Object.assign(vip(), { bUnlocked: true, vipLevel: 3 });
  const gift = (vipLevel: number) => {
    watch('reward_vip_gift');
    const reply = ask('vip_gift_ad_count', { vipLevel });
    // A refusal is a bare code without `itemDatas`, so the code itself is returned.
    return reply.itemDatas?.length ?? reply;
  };
  // Level 4 is above the customer's 3. The gift of level 3 takes two ads: the first brings 0
  // items, the second 4, and after that it is gone.
  expect([gift(4), gift(3), gift(3), gift(3)]).toEqual([
    SERVER_ERROR_CODE.LOCK,
    0,
    4,
    SERVER_ERROR_CODE.OBTAINED,
  ]);

  const daily = (time: string) => {
    setClock(time);
    return !!ask('vip_obtain_reward').itemDatas;
  };
  // 04:59:59 still belongs to the game day of the noon before, so the second try gets nothing.
  expect(['2024-04-23T12:00:00', '2024-04-24T04:59:59', '2024-04-24T05:00:01'].map(daily)).toEqual([
    true,
    false,
    true,
  ]);
});

test('ads pay less and less through a day, and at last nothing', () => {
  const { watch, held, setClock } = customer();
  // Six ads at the full 10 would make 60, but the pay has already begun to fall. The day stops at
  // 120, and the next one starts with 10 again.
  watch('reward_stage_double', 6);
  expect(held(PAY)).toBe(56);
  watch('reward_stage_double', 50);
  expect(held(PAY)).toBe(120);
  setClock('2024-04-24T05:00:01');
  watch('reward_stage_double');
  expect(held(PAY)).toBe(130);
});

test('a stage is played at no higher multiple than VIP allows', () => {
  const { ask, vip } = customer();
  const start = (multiple: number) =>
    ask('game_stage_start', {
      stageId: 1,
      mode: GAME_MODE.MAIN,
      multiple,
      screenWidth: 720,
      screenHeight: 1280,
    });
  expect(start(2)).toBe(SERVER_ERROR_CODE.LOCK);
  vip().vipLevel = 1;
  // Level 1 allows a multiple of 2 and still refuses 3.
  expect([start(2).snap.multiple, start(3)]).toEqual([2, SERVER_ERROR_CODE.LOCK]);
});

test.each([
  { category: 'GEMSTONE', level: 1 },
  { category: 'RUNE', level: 5 },
] as const)(
  '$category boxes of level $level keep the odds and the guarantees of the rate dialog',
  ({ category, level }) => {
    const { call, ask } = customer({ 1: 1e7 });
    call().record('mgrRole', {}).profession = 'profession_1_1';
    // This must be the live record and not a copy, because the loop writes to it.
    const data = ask('box_lottery_sync').lotteryDatas[category];
    const qualities = Array.from({ length: 1000 }, () => {
      // Opening boxes raises the level and with it the odds, so both are set back before each of
      // the 1000 draws.
      Object.assign(data, { level, exp: 0 });
      const { itemDatas } = ask('box_lottery_ten', { category });
      expect(itemDatas).toHaveLength(10);
      return itemDatas.map(({ itemId }: { itemId: string }) => db.get_from_item_db(itemId)!.quality);
    }).flat();

    const row = db.get_from_box_lottery_level_db(category, level)!;
    const guaranteed = new Set<number>();
    for (const { boxes, rates } of boxGuaranteesOf(row)) {
      // `wait` counts the boxes since the last one of at least the guaranteed quality. With a
      // guarantee at 10, nine misses make the tenth a guaranteed box, which is noted before the
      // count returns to 0.
      let [wait, longest] = [0, 0];
      qualities.forEach((quality, i) => {
        longest = Math.max(longest, ++wait);
        if (wait === boxes) guaranteed.add(i);
        if (quality >= rates[0].quality) wait = 0;
      });
      // Equal, not just at most: a longer wait would break the promise, and a shorter one would
      // mean that the guarantee never had to step in.
      expect(longest).toBe(boxes);
    }
    // Boxes at the guarantee's limit would push up the share of good qualities, so the odds are
    // measured without them.
    const plain = qualities.filter((_, i) => !guaranteed.has(i));
    for (const { quality, ratio } of boxRatesOf(row)) {
      // The standard deviation of a share. A ratio of 0.1 among 9000 boxes gives about 0.0032, so
      // shares from about 0.087 to 0.113 pass.
      const deviation = Math.sqrt((ratio * (1 - ratio)) / plain.length);
      expect(Math.abs(plain.filter((one) => one === quality).length / plain.length - ratio)).toBeLessThan(
        4 * deviation,
      );
    }
  },
);

test('boxes cost keys while these last, raise their level, and are free for two ads a day', () => {
  const { ask, held, watch } = customer({ 17: 11, 1: 180 });
  const draw = (cmd: string, category = 'GEMSTONE') => ask(`box_lottery_${cmd}`, { category });
  const diamonds = held('1');
  expect(draw('once', 'RUNE')).toBe(SERVER_ERROR_CODE.LOCK);
  draw('ten');
  draw('ten');
  // The first ten take 10 of the 11 keys. The one left cannot pay for ten, so the second draw
  // costs 180 diamonds and leaves the key alone.
  expect([held('17'), diamonds - held('1')]).toEqual([1, 180]);
  // The 21st box: 20 have filled level 1, and this one counts towards level 2.
  expect(draw('once').data).toMatchObject({ level: 2, exp: 1 });

  expect(draw('once_ad')).toBe(SERVER_ERROR_CODE.NO_ACTIVE_AD);
  const forAd = () => {
    watch('reward_storeGemstone_box');
    return !!draw('once_ad').itemDatas;
  };
  // The third ad is watched as well, so it is the daily limit that refuses.
  expect([forAd(), forAd(), forAd()]).toEqual([true, true, false]);
});

test('what names a shop as its source is sold there, and every good and price is an item', () => {
  const sold = new Set(
    Object.values(db.get_shop_db()).flatMap(({ type, items }) =>
      items.map(([itemId]) => `${type} ${itemId}`),
    ),
  );
  // Boxes have no row of goods; what they sell is what the drops behind their rates can yield.
  db.foreach_from_box_lottery_level_db((_category, _level, row) => {
    for (const { id } of boxRatesOf(row))
      for (const [itemId] of db.get_drop_db()[id][0].dropItems) sold.add(`BOX ${itemId}`);
  });
  // In the edition without ads, the ad ticket is shown with the look and the sources of this item.
  sold.add('FIRE_PHOENIX 7');
  const promised = Object.values(db.get_item_db()).flatMap(({ id, access }) =>
    (access ?? []).filter(([source]) => source === 'SHOP').map(([, shop]) => `${shop} ${id}`),
  );
  // Compared with an empty list rather than by length, so a failure names the entries at fault.
  expect(promised.filter((one) => !sold.has(one))).toEqual([]);

  // A price in ads names an ad event, any other price an item, so each is looked up in its own
  // table.
  const unknown = Object.values(db.get_shop_db()).flatMap(({ items, cost, costType }) => [
    ...items.filter(([id]) => !db.get_from_item_db(id, true)),
    ...cost.filter(
      ([id]) => !(costType === 'AD' ? db.get_from_ad_event_db(id, true) : db.get_from_item_db(id, true)),
    ),
  ]);
  expect(unknown).toEqual([]);
});
