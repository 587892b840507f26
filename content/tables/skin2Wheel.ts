/*
 * Builds the prizes, prices and weights of a wheel with one big prize, a skin. The prizes and the
 * weights are separate tables that match by position alone: the skin comes first in both, and the
 * lesser prizes follow in the order of their list.
 */
import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import { PRIZE_COUNT } from '../../src/shop/lottery/skin2/skin2Rules';
import { MATERIAL } from './forgeMaterials';
import { filled, WHEEL_TICKET } from './wheelItems';
import { SOUL_KEY } from './wuhun';

const SKIN = 'skin_6';

/** They weigh the same in every draw. */
const LESSER_PRIZES: readonly (readonly [itemId: string, itemCount: number, weight: number])[] = [
  [ITEM_ID.DIAMOND, 300, 40],
  [SOUL_KEY, 5, 50],
  [WHEEL_TICKET.soul, 5, 70],
  [WHEEL_TICKET.pet, 5, 80],
  [WHEEL_TICKET.miracle, 5, 90],
  [ITEM_ID.PROP_TICKET, 10, 120],
  [MATERIAL.enhance, 30, 160],
  [ITEM_ID.STAR, 100, 180],
  [ITEM_ID.COIN, 8000, 200],
];

/** The price of each draw, and what the skin weighs in it. */
const DRAWS: readonly (readonly [price: number, skinWeight: number])[] = [
  [0, 2],
  [1, 4],
  [2, 6],
  [3, 10],
  [4, 14],
  [6, 20],
  [8, 28],
  [10, 40],
  [12, 60],
  [14, 110],
];

/**
 * The lesser weights add up to 990. With all prizes in the draw, the skin has 2 in 992 on the
 * first, free draw and 110 in 1100, or a tenth, on the last. Lesser prizes start at id 2, as the
 * skin has 1.
 */
export const skin2WheelTables: TableRows = {
  skin2_wheel_base_config_db: { 1: {} },
  skin2_wheel_reward_db: {
    1: { itemId: SKIN, itemCount: 1, bBigReward: true },
    ...Object.fromEntries(
      filled(PRIZE_COUNT - 1, LESSER_PRIZES).map(([itemId, itemCount], i) => [i + 2, { itemId, itemCount }]),
    ),
  },
  skin2_wheel_weight_db: Object.fromEntries(
    DRAWS.map(([price, skinWeight], i) => [
      i + 1,
      {
        cost: [WHEEL_TICKET.skin2, price],
        weights: [skinWeight, ...LESSER_PRIZES.map(([, , weight]) => weight)],
      },
    ]),
  ),
};
