/*
 * Loads the sample tables and checks that the economy has neither an endless gain nor a dead end.
 * Shops, purchases, merges, wheels and fights are all reduced to one shape, a `Trade`, so that
 * `loopsAmong` can follow chains across them without knowing where a step comes from. The other
 * two tests compare what the items name as their sources with the rows that really hand them out.
 */
import { beforeAll, expect, test } from 'vitest';
import { type ACCESS, ITEM_ID } from '../../src/config/Const';
import { _AutoExportDb_init, db } from '../../src/config/db';
import { readTables } from '../../src/config/tableStore';
import { sampleTables } from './packTables';

type Pair = readonly [itemId: string, amount: number];
/** What is given is an average where chance decides. */
interface Trade {
  name: string;
  /**
   * The amount must not be 0, because `yieldOf` divides by it.
   */
  cost: Pair;
  gives: readonly Pair[];
}

const { AD_FREE, PAY_CURRENCY } = ITEM_ID;

// The helpers read `db` when they are called, so they may run only inside tests, after this hook
// has filled it.
beforeAll(() => {
  readTables(sampleTables());
  _AutoExportDb_init();
});

const sum = (numbers: number[]): number => numbers.reduce((a, b) => a + b, 0);
/**
 * A missing list counts as empty, so rows without the field need no check of their own.
 */
const idsOf = (pairs: readonly (readonly [string, ...unknown[]])[] = []): string[] => pairs.map(([id]) => id);

/**
 * The row is taken as the last argument of the callback, whatever comes before it. A table for
 * which `getDataBase` returns nothing throws here and does not pass for an empty one.
 */
function rowsOf(table: string): any[] {
  const rows: any[] = [];
  db.getDataBase(table)!._foreachData2((...args) => {
    rows.push(args.at(-1));
  });
  return rows;
}

/** The goods at their lowest price, with the best VIP discount and as much again for the cards. */
function shopTrades(): Trade[] {
  const benefits = rowsOf('vip_db').flatMap((row) => row.benefits ?? []) as Pair[];
  return rowsOf('shop_db').flatMap(({ id, type, costType, cost, items }) => {
    // The 0 keeps the maximum finite when no benefit exists at all, as `Math.max` without
    // arguments is minus infinity.
    const off = Math.max(
      0,
      ...benefits.map(([key, value]) => (key === `SHOP_GOODS_DISCOUNT_${type}` ? value : 0)),
    );
    // The discount counts twice, once for VIP and once for the cards: with a best discount of 0.1,
    // a lowest price of 50 becomes 40.
    const price = Math.min(...(cost as Pair[]).map(([, amount]) => amount)) * (1 - 2 * off);
    // Goods not paid in items are left out, and so are free ones, whose price of 0 cannot be
    // divided by. The coin is read from the first pair, so the pairs of one `cost` have to be in
    // the same item.
    return costType === 'ITEM' && price ? { name: id, cost: [cost[0][0], price], gives: items } : [];
  });
}

/** For one who owns them already, the things that can be had only once are worth what comes in their place. */
function repeats(): Trade[] {
  const unique = [...rowsOf('item_db'), ...rowsOf('role_skin_db')].filter(
    ({ repeatItem }) => repeatItem?.length,
  );
  // The second copy is the cost and its replacement the gain, which lets a chain go on through a
  // prize that the player already owns.
  return unique.map(({ id, repeatItem }) => ({ name: `a second ${id}`, cost: [id, 1], gives: [repeatItem] }));
}

/** Ten draws by each way of paying. */
function wheelTrades(wheel: string, prizeTable: string, extraTable?: string): Trade[] {
  const prizes = rowsOf(prizeTable);
  const extras = extraTable ? rowsOf(extraTable) : [];
  const total = sum(prizes.map(({ weight }) => weight));
  // A prize of weight 5 in a total of 100 that comes two at a time counts as 10 * 2 * 5 / 100 = 1
  // in ten draws. The extras are spread evenly over the draws that the last one needs: if that is
  // 100, ten draws earn a tenth of each. This relies on the last row having the highest
  // `needCount`.
  const gives = [
    ...prizes.map(({ itemId, itemCount, weight }): Pair => [itemId, (10 * itemCount * weight) / total]),
    ...extras.map(({ itemId, itemCount }): Pair => [itemId, (10 * itemCount) / extras.at(-1).needCount]),
  ];
  const [{ consumeTenTimes, consumeTenTimesSecondary }] = rowsOf(wheel);
  // Both ways of paying give the same prizes, but each is a trade of its own, since they may start
  // from different coins.
  return [consumeTenTimes, consumeTenTimesSecondary].map((cost) => ({ name: wheel, cost, gives }));
}

/** What the bosses of the main stages leave for the energy of one fight, but for the draws on the wheels. */
function fight(): Trade {
  const [{ energyId, consume }] = rowsOf('stage_base_config_db');
  // The lookahead drops the lists whose names go on with `wishes`. New loot has to keep the prefix
  // to be counted.
  const loot = Object.entries(db.get_drop_db()).filter(([id]) => /^stage_loot_(?!wishes)/.test(id));
  const gives = loot.flatMap(([, rows]) =>
    Object.values(rows).flatMap(({ dropProbability, dropItems }) => {
      const total = sum(dropItems.map(([, , , weight]) => weight));
      return dropItems.map(([id, least, most, weight]): Pair => {
        // The average amount times the chance of the row times the item's share of the weights:
        // one item, 5 to 15 at a time, with a probability of 0.5 counts as 5.
        return [id, (((least + most) / 2) * dropProbability * weight) / total];
      });
    }),
  );
  return { name: 'a fight', cost: [energyId, consume], gives };
}

function trades(): Trade[] {
  // The first two places are what is paid and the last two what is received; the third is skipped.
  const [coin, price, , bell, bells] = rowsOf('pet_wheel_base_config_db')[0].taskRewardBuyAbount;
  // The price of a draw on this wheel differs from row to row, so no single draw stands for it.
  // The trade below buys all of them at once and receives each reward once.
  const skin2Costs: Pair[] = rowsOf('skin2_wheel_weight_db').map(({ cost }) => cost);
  return [
    ...repeats(),
    ...shopTrades(),
    ...rowsOf('pay_db').map(
      ({ id, price, rewards, extraRewards }): Trade => ({
        name: id,
        cost: [PAY_CURRENCY, price],
        gives: [...(rewards ?? []), ...(extraRewards ?? [])],
      }),
    ),
    ...rowsOf('item_merge_db').map(
      ({ itemId, needAmount, mergedItemId }): Trade => ({
        name: `merging ${itemId}`,
        cost: [itemId, needAmount],
        gives: [[mergedItemId, 1]],
      }),
    ),
    ...wheelTrades('wheel_base_config_db', 'wheel_turn_db', 'wheel_add_db'),
    ...wheelTrades('wuhun_wheel_base_config_db', 'wuhun_wheel_turn_db', 'wuhun_wheel_add_db'),
    ...wheelTrades('pet_wheel_base_config_db', 'pet_wheel_reward_db'),
    {
      name: 'the whole fourth wheel',
      cost: [skin2Costs[0][0], sum(skin2Costs.map(([, amount]) => amount))],
      gives: rowsOf('skin2_wheel_reward_db').map(({ itemId, itemCount }) => [itemId, itemCount]),
    },
    fight(),
    { name: 'the daily bells', cost: [coin, price], gives: [[bell, bells]] },
    { name: 'the privilege card', cost: [AD_FREE, 1], gives: [[PAY_CURRENCY, 5]] },
  ];
}

/** The trades that return their cost or more, when all that they give is traded back as well as it can be. */
function loopsAmong(all: readonly Trade[]): string[] {
  // Each item that something costs is tried as the start and end of a loop.
  return [...new Set(all.map(({ cost }) => cost[0]))].flatMap((coin) => {
    // Holds how much of `coin` one piece of an item can be turned back into. Items not yet reached
    // count as 0.
    const worth = new Map([[coin, 1]]);
    const yieldOf = ({ cost, gives }: Trade) =>
      sum(gives.map(([id, n]) => n * (worth.get(id) ?? 0))) / cost[1];
    // Trades that cost `coin` itself are kept out of the rounds, so its own worth stays 1 and
    // remains the measure.
    const others = all.filter(({ cost }) => cost[0] !== coin);
    // Each round carries worth at least one conversion further back, so chains of up to 20 steps
    // are covered. The fixed number also ends the search when a gainful cycle among other items
    // would raise their worth without limit.
    for (let round = 0; round < 20; round++)
      for (const trade of others)
        worth.set(trade.cost[0], Math.max(worth.get(trade.cost[0]) ?? 0, yieldOf(trade)));
    // Breaking even counts as a loop too. If 8 coins buy a slip that sells for 10, the slip is
    // worth 10 and the purchase yields 10 / 8 = 1.25, so it is reported.
    return all.filter((trade) => trade.cost[0] === coin && yieldOf(trade) >= 1).map(({ name }) => name);
  });
}

test('no chain of purchases, fights, merges, draws and conversions returns what it has cost, even without the daily limits', () => {
  expect(loopsAmong(trades())).toEqual([]);
  // A trade that is plainly too cheap must be found, which shows that the empty list above does
  // not come from a blind search.
  const cheapTickets: Trade = { name: 'a slip', cost: [ITEM_ID.DIAMOND, 8], gives: [[AD_FREE, 1]] };
  expect(loopsAmong([...trades(), cheapTickets])).toContain('a slip');
});

test('every coin and material names a source or comes back by itself, and every coin buys something', () => {
  // Items with a recovery row come back by themselves and need no source.
  const items = rowsOf('item_db').filter(({ id, category }) => {
    return /^(COIN|MATERIALS)$/.test(category) && !db.get_from_item_recover_db(id, true);
  });
  expect(items.filter(({ access }) => !access?.length).map(({ id }) => id)).toEqual([]);

  // Levels take the experience, and nearly every upgrade takes gold.
  const spent = [ITEM_ID.EXP, ITEM_ID.COIN, ...trades().map(({ cost }) => cost[0])];
  // Materials are not held to this; they need a source but no use as a price.
  const idle = items.filter(({ id, category }) => category === 'COIN' && !spent.includes(id));
  expect(idle.map(({ id }) => id)).toEqual([]);
});

test('every source that an item names gives it', () => {
  const field = (table: string, ...names: string[]) =>
    rowsOf(table).flatMap((row) => names.flatMap((name) => idsOf(row[name] ?? [])));
  const column = (table: string, name = 'itemId'): string[] => rowsOf(table).map((row) => row[name]);
  // The param is the stage's id. One that is missing or not a number falls back to the stage of
  // the table's first row.
  const ofDungeon = (table: string) => (stageId: string) =>
    idsOf(db.get_from_stage_db(Number(stageId) || rowsOf(table)[0].stageId)!.baseRewards);
  const WHEELS: Readonly<Record<string, string[]>> = {
    SKIN: [...column('wheel_turn_db'), ...column('wheel_add_db')],
    WUHUN: [...column('wuhun_wheel_turn_db'), ...column('wuhun_wheel_add_db')],
    PET: [...column('pet_wheel_reward_db'), ...idsOf(column('pet_wheel_task_db', 'rewardItem') as never)],
    SKIN2: column('skin2_wheel_reward_db'),
  };
  // The lists are functions, so a table is read only when an item names that source.
  const GIVES: { readonly [K in ACCESS]?: (param: string) => string[] } = {
    CHAOS: ofDungeon('chaos_dungeons_db'),
    ELEMENT: ofDungeon('element_dungeons_db'),
    GOD_DEMON_TOWER: () => field('team_stage_db', 'rewards'),
    WORLD_BOSS: () => [
      ...field('world_boss_phase_db', 'rewards'),
      ...column('world_boss_base_config_db', 'ticketId'),
      ...field('world_boss_rank_reward_db', 'rewards'),
    ],
    LOTTERY: (wheel) => WHEELS[wheel],
    MATERIAL_MERGE: () => column('item_merge_db', 'mergedItemId'),
    EQUIP_BREAK: () => field('equipment_quality_db', 'breakItems'),
    PROP_MAX_CONVERT: () => field('prop_material_convert_db', 'convertMaterials'),
    PRIVILEGE_SHOP: () => [
      ...field('pay_db', 'rewards'),
      ...column('pay_db', 'id'),
      ...column('pay_currency_db', 'id'),
    ],
    PAY_SHOP: () => [PAY_CURRENCY],
  };
  // The tests of the stages and of the shops hold the first two. The others follow from rules, not from rows.
  const ELSEWHERE = /^(STAGE|SHOP|GEMSTONEMERGE|RUNE_MERGE|PET_RELEASE|PET_ELEMENT_MERGE|DAILY_GIFT)$/;
  // A kind found in neither `ELSEWHERE` nor `GIVES` is reported as untrue, so a new source must be
  // added to one of them.
  const untrue = Object.values(db.get_item_db()).flatMap(({ id, access }) =>
    (access ?? [])
      .filter(([kind, param]) => !ELSEWHERE.test(kind) && !GIVES[kind]?.(param).includes(id))
      .map(([kind]) => `${kind} ${id}`),
  );
  expect(untrue).toEqual([]);
});
