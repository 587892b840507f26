/*
 * Sample input for the shop, box and VIP views. Panels get parameters, rows and cells get fixed
 * values, and the whole shop pages share one helper, as they fill themselves without arguments.
 */
import { BoxPanelType } from '../../../src/shop/boxes/boxDraws';
import type { CustomShopBoxProbobilityItem } from '../../../src/shop/boxes/CustomShopBoxProbobilityItem';
import type { CustomShopItem } from '../../../src/shop/store/CustomShopItem';
import type { CustomTeamShopItem } from '../../../src/shop/store/CustomTeamShopItem';
import type { CustomVIPOnePrivilege } from '../../../src/shop/vip/CustomVIPOnePrivilege';
import type { CustomVipLevelUpItem } from '../../../src/shop/vip/CustomVipLevelUpItem';
import type { CustomVipUnlockItem } from '../../../src/shop/vip/CustomVipUnlockItem';
import type { Samples } from '../Samples';

/**
 * Asks only for a fillData without parameters, so pages of different classes can share it.
 */
const fill = (page: { fillData(): void }) => page.fillData();

export const shopSamples: Samples = {
  PanelBuyShopItem: () => ({ shopId: 'goods_diamondShop_6' }),
  PanelBoxDropInfo: () => ({ category: 'GEMSTONE' }),
  // Ten draws go with the ten-stone panel type. The gem kind runs from 1 to 6 and starts over,
  // while the quality comes from the list: the first id is gem_1_1, the seventh gem_1_2 and the
  // eighth gem_2_5.
  PanelOpenBox: () => ({
    boxPanelType: BoxPanelType.STONE_TEN,
    itemDatas: [1, 2, 1, 1, 3, 1, 2, 5, 1, 2].map((quality, i) => ({
      itemId: `gem_${1 + (i % 6)}_${quality}`,
      amount: 1,
    })),
  }),
  CustomShopItem: (cell: CustomShopItem) => cell.fillData('goods_diamondShop_6'),
  CustomTeamShopItem: (cell: CustomTeamShopItem) => cell.fillData('goods_godDemonShop_1'),
  CustomShopPageBox: fill,
  CustomShopPageChiLing: fill,
  CustomShopPageDiamond: fill,
  CustomShopPageDivineBelssing: fill,
  CustomShopPageVip: fill,
  // The ratio is a fraction, so 0.125 means one in eight.
  CustomShopBoxProbobilityItem: (row: CustomShopBoxProbobilityItem) =>
    row.fillData({ quality: 4, ratio: 0.125 }),
  CustomVIPOnePrivilege: (row: CustomVIPOnePrivilege) => row.fillData('ROLE_EXP_BONUS', 0.15, true),
  CustomVipLevelUpItem: (row: CustomVipLevelUpItem) => row.fillData(0),
  CustomVipUnlockItem: (row: CustomVipUnlockItem) => row.fillData('MAX_MULTIPLE', 2, 0),
};
