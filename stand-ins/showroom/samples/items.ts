/*
 * Sample input for the item, coin and cost widgets and for the two item panels. The ids come
 * either from ITEM_ID or straight from the item table as strings, and the amounts are chosen to
 * differ in length.
 */
import { ITEM_ID } from '../../../src/config/Const';
import type { CustomCoinBar } from '../../../src/items/CustomCoinBar';
import type { CustomConsumeItem } from '../../../src/items/CustomConsumeItem';
import type { CustomConsumeItemList } from '../../../src/items/CustomConsumeItemList';
import type { CustomCostItem } from '../../../src/items/CustomCostItem';
import type { CustomGetItem } from '../../../src/items/CustomGetItem';
import type { CustomItem } from '../../../src/items/CustomItem';
import type { Samples } from '../Samples';

export const itemSamples: Samples = {
  PanelItemDetail: () => ({ itemId: ITEM_ID.PROP_TICKET }),
  // Powers of seven give amounts of one to four digits: 1, 7, 49, 343 and 2401.
  PanelGetItemDialog: () => ({
    items: ['1', '2', '11', '13', '21'].map((itemId, i) => ({ itemId, amount: 7 ** i })),
  }),
  CustomCoinBar: (bar: CustomCoinBar) => bar.fillData(ITEM_ID.ENERGY, true),
  CustomConsumeItem: (cost: CustomConsumeItem) => cost.fillData(ITEM_ID.COIN, 5000),
  // Pairs of item id and amount, in the same form that the dialog of the kit uses, here with a
  // six-digit cost among them.
  CustomConsumeItemList: (costs: CustomConsumeItemList) =>
    costs.fillData([
      [ITEM_ID.COIN, 120000],
      ['101', 2000],
      ['22', 5],
    ]),
  CustomCostItem: (stone: CustomCostItem) => stone.fillData('101', '101'),
  CustomGetItem: (cell: CustomGetItem) => cell.fillData('101', 3),
  // Holds 3 where 5 are needed, so the cell has a shortage to show.
  CustomItem: (cell: CustomItem) =>
    cell.fillData({ itemId: '101', type: 'material', amount: 3, needAmount: 5 }),
};
