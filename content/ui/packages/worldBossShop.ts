/*
 * Lays out the dream shop as a dialog: a hint and the coin purse above a grid of goods whose row
 * comes from another package.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { DIALOG_WIDTH, dialog, grid, icon, LEFT, note, PAGE_WIDTH, PURSE, picture, signed } from '../kit';
import { layers, row, scaled } from '../layout';

/**
 * The grid's 976 is its height before scaling, so on screen it is shorter by the same ratio as its
 * width.
 */
const worldBossShop: PackageForm = {
  name: 'worldBossShop',
  items: [
    dialog({ name: 'PanelDreamShop', title: '梦境商店', hint: true }, [
      row([
        note('', '挑战世界首领可得，每周一补货', LEFT),
        layers(
          [picture('ui://base/well'), signed(icon('CC_loaderCoin', 44), 'CC_labelCoin', 4, { bold: true })],
          {
            width: PURSE[0],
            height: PURSE[1],
          },
        ),
      ]),
      // The rows are drawn for a page.
      scaled(
        grid('CC_listShops', 'ui://customShopItem/CustomShopItem', { width: PAGE_WIDTH, height: 976 }),
        DIALOG_WIDTH / PAGE_WIDTH,
      ),
    ]),
  ],
};
export default worldBossShop;
