/*
 * Makes the tasks and gifts of each sprint from a short plan and gathers them into one set of
 * tables. A plan names a prize, a second material and two ladders of tasks; the gifts are the same
 * list for all sprints, filled with the plan's own items. `tablesOf` returns many small pieces,
 * one for each task or gift, and the loop at the end merges them table by table while the module
 * loads.
 */
import { SPRINT_KEYS, SPRINTS, type SprintKey } from '../../src/activities/sprint/sprints';
import { E_GIFT_LIMIT_TYPE, E_GIFT_TYPE, ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { baseTask } from './baseTaskRow';
import { PICK } from './treasureHunt';
import { WHEEL_TICKET } from './wheelItems';

type Pair = [itemId: string, amount: number];
/**
 * The wording is a function of the count, so a task's text and its target come from the same
 * number.
 */
type Deed = readonly [words: (times: number) => string, kind: Row<'base_task_db'>['exeMsg'], param?: string];

interface Plan {
  /** What the gifts are named after. */
  theme: string;
  /** What the sprint's feature costs, and a material that goes with it. Every reward is a multiple of these. */
  prize: Pair;
  /**
   * Goes into each task's reward and each gift that has a price, but not into the free gift.
   */
  extra: Pair;
  /** What is to be done, and how often for each step. The first is the sprint's own; anybody can do the second. */
  ladders: readonly [own: [Deed, number[]], common: [Deed, number[]]];
}

const { DIAMOND, ENERGY, COIN } = ITEM_ID;
const { DAILY, ROUND } = E_GIFT_LIMIT_TYPE;
const RUNE_ESSENCE = '401';

const STAGES: Deed = [(n) => `挑战主线关卡${n}次`, 'JOIN_MAIN_STAGE'];
const SIGN_INS: Deed = [(n) => `签到${n}天`, 'SIGN'];
const ENERGY_SPENT: Deed = [(n) => `消耗${n}点体力`, 'CONSUME_ITEM', ENERGY];
const draws = (words: string, kind: Deed[1], param?: string): Deed => [(n) => `${words}${n}次`, kind, param];

/**
 * The record type asks for a plan for each sprint key. A ladder may have at most five steps, as
 * many as STEPS has multiples; a sixth would find none and its amounts would be NaN.
 */
const PLANS: Readonly<Record<SprintKey, Plan>> = {
  mgrPetSprint: {
    theme: '宠物',
    prize: [WHEEL_TICKET.pet, 1],
    extra: [ITEM_ID.PET_UP_STONE_PIECES, 3],
    ladders: [
      [draws('缔结灵宠契约', 'LOTTERY_PET'), [5, 15, 30, 60, 100]],
      [STAGES, [3, 12]],
    ],
  },
  mgrSprintBaoshi: {
    theme: '宝石',
    prize: [ITEM_ID.GEM_BOX_KEY, 1],
    extra: [ITEM_ID.SLOTSTONE_1, 1],
    ladders: [
      [draws('开启商店宝箱', 'LOTTERY_BOX', 'BOX'), [5, 15, 30, 60, 100]],
      [STAGES, [3, 12]],
    ],
  },
  mgrSprintRune: {
    theme: '符文',
    prize: [ITEM_ID.RUNE_BOX_KEY, 1],
    extra: [RUNE_ESSENCE, 5],
    ladders: [
      [
        [(n) => `使用${n}把符文钥匙`, 'CONSUME_ITEM', ITEM_ID.RUNE_BOX_KEY],
        [3, 10, 20, 40, 70],
      ],
      [ENERGY_SPENT, [30, 150]],
    ],
  },
  mgrSprintTreasure: {
    theme: '寻宝',
    prize: [PICK, 3],
    extra: [COIN, 300],
    ladders: [
      [
        [(n) => `在寻宝中挖掘${n}次`, 'TREASURE_HUNT_BLOCK'],
        [10, 30, 60, 100, 160],
      ],
      [STAGES, [3, 12]],
    ],
  },
  mgrSprintSkin1: {
    theme: '幸运',
    prize: [WHEEL_TICKET.miracle, 1],
    extra: [ITEM_ID.PROP_TICKET, 1],
    ladders: [
      [draws('转动幸运转盘', 'LOTTERY_SKIN1'), [5, 15, 30, 60, 100]],
      [SIGN_INS, [2, 5]],
    ],
  },
  mgrSprintWuhun: {
    theme: '武魂',
    prize: [WHEEL_TICKET.soul, 1],
    extra: [ITEM_ID.WU_HUN_TALENT_UP_COIN, 3],
    ladders: [
      [draws('在神武现世唤魂', 'LOTTERY_SOUL'), [5, 15, 30, 60, 100]],
      [ENERGY_SPENT, [30, 150]],
    ],
  },
  mgrSprintXuejing: {
    theme: '血晶',
    prize: [DIAMOND, 20],
    extra: [ITEM_ID.ENHANCEMENT_STONE, 3],
    ladders: [
      [
        [(n) => `消耗${n}血晶`, 'CONSUME_ITEM', DIAMOND],
        [100, 300, 800, 1500, 3000],
      ],
      [STAGES, [3, 12]],
    ],
  },
  mgrSprintSkin2: {
    theme: '冥王',
    prize: [WHEEL_TICKET.skin2, 1],
    extra: [ITEM_ID.EXP_POTION, 1],
    ladders: [
      [draws('在冥王现世抽取', 'LOTTERY_SKIN2'), [2, 4, 6, 8, 10]],
      [SIGN_INS, [3, 10]],
    ],
  },
};

/** The multiple that each step of a ladder pays. */
const STEPS = [1, 2, 3, 5, 8];

/**
 * A gift's id comes from its place in this list, so a new one belongs at the end. The price
 * doesn't have one unit for all: `tablesOf` writes it as it is for `pay`, but times 100 for
 * `pay_currency`.
 */
const GIFTS: readonly [
  name: string,
  type: E_GIFT_TYPE,
  price: number,
  multiple: number,
  limit: [E_GIFT_LIMIT_TYPE, number],
][] = [
  ['每日赠礼', E_GIFT_TYPE.free, 0, 1, [DAILY, 1]],
  ['特惠礼包', E_GIFT_TYPE.pay, 30, 3, [DAILY, 2]],
  ['超值礼包', E_GIFT_TYPE.pay_currency, 6, 8, [ROUND, 1]],
  ['进阶礼包', E_GIFT_TYPE.pay, 120, 10, [ROUND, 3]],
  ['豪华礼包', E_GIFT_TYPE.pay, 300, 26, [ROUND, 3]],
  ['至尊礼包', E_GIFT_TYPE.pay_currency, 68, 65, [ROUND, 2]],
];

/**
 * Returns new pairs and leaves the plan's own untouched, which matters because the same prize is
 * multiplied again for each task and gift.
 */
const times = (multiple: number, ...pairs: Pair[]): Pair[] =>
  pairs.map(([itemId, amount]) => [itemId, amount * multiple]);

function tablesOf(key: SprintKey): TableRows[] {
  const { theme, prize, extra, ladders } = PLANS[key];
  const { taskTable, giftTable, payCategory: category } = SPRINTS[key];
  // Swaps the ending "db" of a table's name for a number counted from 1, so a name ending in "_db"
  // gives ids ending in "_1", "_2" and so on. A name without that ending would come back
  // unchanged, and all its rows would share one id.
  const idIn = (table: string, index: number) => table.replace(/db$/, String(index + 1));

  const steps = ladders.flatMap(([deed, targets]) => targets.map((target, step) => ({ deed, target, step })));
  // The sort is stable, so within a step the sprint's own task stays ahead of the common one. For
  // mgrPetSprint the targets run 5, 3, 15, 12, 30, 60, 100, with the multiples 1, 1, 2, 2, 3, 5,
  // 8. The ids are given after sorting and follow this order.
  const tasks = steps
    .sort((a, b) => a.step - b.step)
    .map(({ deed: [words, kind, param], target, step }, i): TableRows => {
      const id = idIn(taskTable, i);
      return {
        base_task_db: { [id]: baseTask(words(target), kind, target, param) },
        [taskTable]: { [id]: { baseTaskId: id, rewardItems: times(STEPS[step], prize, extra) } },
      };
    });

  const gifts = GIFTS.map(([words, type, price, multiple, [limitType, limitCount]], i): TableRows => {
    const id = idIn(giftTable, i);
    const name = theme + words;
    // A multiple of 3 in mgrPetSprint gives 3 tickets, 9 pieces and 6 energy. The free gift holds
    // the prize alone.
    const rewards = times(multiple, prize, ...(price ? [extra, [ENERGY, 2] as Pair] : []));
    const gift = { type, limitType, limitCount, desc: name };
    // For this type the rewards stand in `pay_db` and not in the gift's row; for the other types
    // it is the gift's row that holds them.
    if (type === E_GIFT_TYPE.pay)
      return { [giftTable]: { [id]: gift }, pay_db: { [id]: { category, name, price, rewards } } };
    // A price of 6 is written as 600. The free gift has no product, and its empty object adds no
    // row in the merge.
    const product = price ? { [id]: { name, price: 100 * price, bNotShow: true } } : {};
    return { [giftTable]: { [id]: { ...gift, rewards } }, pay_currency_db: product };
  });
  return [...tasks, ...gifts];
}

export const sprintTables: TableRows = {};
// One table turns up in many pieces, so rows are added to what is already there instead of
// replacing it. Two rows with the same id would overwrite each other silently; the ids stay apart
// as long as each sprint has its own task and gift tables.
for (const [table, rows] of SPRINT_KEYS.flatMap(tablesOf).flatMap(Object.entries))
  Object.assign(((sprintTables as Record<string, object>)[table] ??= {}), rows);
