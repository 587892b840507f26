/*
 * Sample input for the prop views, nearly all of it naming one prop, prop_4, by its id. These
 * entries read nothing from the player's data themselves.
 */
import type { CustomPropEntryItem } from '../../../src/props/CustomPropEntryItem';
import type { CustomPropItem } from '../../../src/props/CustomPropItem';
import type { CustomPropLevelInfo } from '../../../src/props/CustomPropLevelInfo';
import type { CustomPropShopItem } from '../../../src/props/CustomPropShopItem';
import type { Samples } from '../Samples';

export const propSamples: Samples = {
  // Ten separate entries of the same item, 19 pieces in all; repeated ids are not merged here.
  PanelOpenPropBox: () => ({
    itemDatas: [1, 2, 1, 1, 3, 1, 2, 5, 1, 2].map((amount) => ({ itemId: '13', amount })),
  }),
  PanelPropUpLevel: () => ({ propId: 'prop_1' }),
  PanelPropDetail: () => ({ propId: 'prop_4' }),
  PanelReplace: () => ({ propId: 'prop_4' }),
  PanelPropUnlock: () => ({ propId: 'prop_4' }),
  CustomPropEntryItem: (row: CustomPropEntryItem) => row.fillData('prop_4', 1, 1),
  CustomPropItem: (cell: CustomPropItem) => cell.fillData('prop_4'),
  // The item data is written out by hand, with a star of 1, instead of being looked up among the
  // player's items.
  CustomPropLevelInfo: (row: CustomPropLevelInfo) =>
    row.fillData({ itemId: 'prop_4', amount: 1, param: { star: 1 } }, 1),
  CustomPropShopItem: (cell: CustomPropShopItem) => cell.fillData('goods_starShop_2'),
};
