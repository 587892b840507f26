/*
 * Sells draws of boxes for items or for an ad, rolls the contents and grants them. Each command
 * first gathers a shelf, which is the category, its stored data and its level row, then takes the
 * payment and opens the boxes. Opening writes the guarantee counters, the experience and the level
 * straight into the stored data.
 */
import { db } from '../../../src/config/db';
import { RoundTableProbability } from '../../../src/core/helpers/random';
import type { ItemStack } from '../../../src/items/itemTypes';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import {
  BOX_LOTTERY_CATEGORY,
  type BoxData,
  type BoxLevel,
  boxCostsOf,
  boxGuaranteesOf,
  boxRatesOf,
  hasNextBoxLevel,
  newBoxData,
} from '../../../src/shop/boxes/boxRules';
import type { Call } from '../Call';
import type { Commands } from '../Commands';
import { makeItems, rollDrop } from '../drops';
import { memberOf, rowOf } from '../params';
import { Refusal } from '../Refusal';
import { grantForAd } from './ads';

/**
 * `level` is the row found when the command began, and it stays that row even if `data.level`
 * rises during the draw.
 */
interface Shelf {
  category: BOX_LOTTERY_CATEGORY;
  data: BoxData;
  level: BoxLevel;
}

function datasOf(call: Call) {
  const { lotteryDatas } = call.record('mgrBoxLottery', { lotteryDatas: {} });
  // Also fills in a category that an existing record lacks, and leaves the others as they are.
  for (const category of Object.values(BOX_LOTTERY_CATEGORY)) lotteryDatas[category] ??= newBoxData();
  return lotteryDatas;
}

export const boxCommands: Commands = {
  box_lottery_sync: (call) => ({ lotteryDatas: datasOf(call) }),
  box_lottery_once: (call, param) => sell(call, shelfOf(call, param.category), 1),
  box_lottery_ten: (call, param) => sell(call, shelfOf(call, param.category), 10),
  box_lottery_once_ad(call, param) {
    const shelf = shelfOf(call, param.category);
    // No items are granted here, since the reward is the box opened below.
    grantForAd(call, shelf.level.dailyAdEventId, []);
    shelf.data.lastAdTime = call.nowS;
    return open(call, shelf, 1);
  },
};

function shelfOf(call: Call, value: unknown): Shelf {
  const category = memberOf(value, BOX_LOTTERY_CATEGORY);
  const { runeUnlockCondition } = rowOf('game_base_config_db', 1);
  if (category === BOX_LOTTERY_CATEGORY.RUNE && !call.role.holds(runeUnlockCondition))
    throw new Refusal(SERVER_ERROR_CODE.LOCK);
  const data = datasOf(call)[category]!;
  return { category, data, level: db.get_from_box_lottery_level_db(category, data.level)! };
}

function sell(call: Call, shelf: Shelf, boxes: 1 | 10) {
  // The price is never split: with 7 of 10 primary items, the whole secondary price is paid and
  // the 7 stay.
  const [primary, secondary] = boxCostsOf(shelf.level, boxes);
  call.spend([call.amountOf(primary[0]) >= primary[1] ? primary : secondary]);
  return open(call, shelf, boxes);
}

/** All boxes of a draw are of the level that it was paid at. Each is worth one point of experience. */
function open(call: Call, shelf: Shelf, boxes: number) {
  const { category, data, level } = shelf;
  // Boxes are opened one after another, as each moves the counters that the next one reads.
  const found = Array.from({ length: boxes }, () => openOne(call, shelf)).flat();
  data.exp += boxes;
  // On the last level the experience stops at `needExp`. Below it, a draw raises the level by one
  // at most and the rest carries over: with 45 of 50, ten boxes give the next level and 5 points.
  if (!hasNextBoxLevel(category, data.level)) data.exp = Math.min(data.exp, level.needExp);
  else if (data.exp >= level.needExp)
    Object.assign(data, { level: data.level + 1, exp: data.exp - level.needExp });
  return { category, data, itemDatas: call.grant(makeItems(call, found)) };
}

/** A box that a guarantee is due for draws among that guarantee's entries alone, by the same weights. */
function openOne(call: Call, { data, level }: Shelf): ItemStack[] {
  const guarantees = boxGuaranteesOf(level);
  // The box about to be opened counts too: with a guarantee of 10 boxes, a counter of 9 makes it
  // due. If several are due, the first in the list wins.
  const due = guarantees.find(({ counter, boxes }) => data[counter] + 1 >= boxes);
  const { id } = RoundTableProbability(due?.rates ?? boxRatesOf(level), 'weight', () => 1 - call.random())!;
  // Every guarantee is updated, not just the due one, so a lucky ordinary draw also sets its
  // counter back to 0.
  for (const { counter, rates } of guarantees)
    data[counter] = rates.some((rate) => rate.id === id) ? 0 : data[counter] + 1;
  return rollDrop(call, id).items;
}
