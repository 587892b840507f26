/*
 * Describes the main shop page and the goods pages it hosts. The tabs at the foot turn
 * CC_pageCtrl, and byPage shows the pane of the current page, each pane pointing by address at a
 * component of the same package. goodsPage builds those components from a title, an icon and a few
 * options. The box page is hosted here too, but its component comes from the shopBoxes form, which
 * shares the package name.
 */
import type { ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  card,
  grid,
  heading,
  icon,
  LEFT,
  label,
  nothing,
  page,
  pageHolder,
  pane,
  richLabel,
  subPage,
  tabs,
} from '../kit';
import { byPage, column, middle, type Piece, row } from '../layout';
import { adNote, glowing } from '../shopKit';
import { COLOR } from '../skin';

const url = (name: string): string => `ui://shop/${name}`;

interface GoodsPage {
  title: string;
  /** The icon of an item. */
  sign: string;
  /** At the right of the banner. */
  beside?: Piece;
  /**
   * Names of the currency bars; without it the page gets CC_nodeCoinBar alone.
   */
  purses?: string[];
}

/**
 * The goods grid has the same name, CC_listShops, on every page built here, so the same code can
 * fill any of them.
 */
function goodsPage(
  name: string,
  { title, sign, beside, purses = ['CC_nodeCoinBar'] }: GoodsPage,
): ComponentForm {
  // The sign is only the last part of the icon path: diamond becomes 2d/icon/item/diamond. Without
  // a beside piece nothing is added to the row, so no empty slot or extra gap appears.
  const banner = row(
    [
      glowing(icon('', 88, { url: `2d/icon/item/${sign}` }), 104),
      column(
        [
          heading('', title, LEFT),
          richLabel('CC_labelTime', '', { ...LEFT, fontSize: 24, color: COLOR.soft }),
        ],
        { gap: 2 },
      ),
      ...(beside ? [beside] : []),
    ],
    { gap: 12 },
  );
  return subPage({ name, purses }, [
    card(banner),
    grid('CC_listShops', 'ui://customShopItem/CustomShopItem'),
  ]);
}

/**
 * Stands at the right of the 火凤 banner only. The button and the reward label start without text
 * and are filled by name.
 */
const adRevenue = column(
  [
    button('CC_buttonAdRevenueLvl', '', { key: 'Dark', width: 220, height: 64, fontSize: 26 }),
    row(
      [
        adNote('每次广告可得', '每次造物可得', { fontSize: 22, width: 136 }),
        icon('CC_loaderAdReward', 32),
        label('CC_labelAdReward', '', { ...LEFT, fontSize: 24, bold: true, width: 40 }),
      ],
      { gap: 2 },
    ),
  ],
  { gap: 4 },
);

/**
 * Pages of CC_pageCtrl are matched by key, so a tab's first entry must equal a key of byPage. Two
 * pages have no tab, none and DIVINE_BLESSING, and can only be reached by setting the controller.
 * The spelling CustomShopPageDivineBelssing stands both in the pane's address and in the
 * component's name; change one alone and the pane finds nothing.
 */
const shop: PackageForm = {
  name: 'shop',
  items: [
    pageHolder('PanelMainShop', 'CC_nodePage', url('CustomMainShopPage')),
    page(
      {
        name: 'CustomMainShopPage',
        title: '商店',
        back: 'CC_buttonClose',
        foot: tabs('CC_pageCtrl', [
          ['BOX', 'CC_buttonBoxPage', '宝箱'],
          ['DIAMOND', 'CC_buttonDiamondPage', '血晶'],
          ['FIRE_PHOENIX', 'CC_buttonVipPage', '火凤'],
          ['CHILING', 'CC_buttonChiLing', '赤翎'],
        ]),
      },
      [
        byPage('CC_pageCtrl', {
          none: middle(nothing('', '在下方选一家商店逛逛吧')),
          DIAMOND: pane('CC_pageDiamond', url('CustomShopPageDiamond')),
          FIRE_PHOENIX: pane('CC_pageVip', url('CustomShopPageVip')),
          BOX: pane('CC_pageBox', url('CustomShopPageBox')),
          CHILING: pane('CC_pageChiLing', url('CustomShopPageChiLing')),
          DIVINE_BLESSING: pane('CC_pageDivineBlessing', url('CustomShopPageDivineBelssing')),
        }),
      ],
    ),
    goodsPage('CustomShopPageDiamond', { title: '血晶商店', sign: 'diamond' }),
    goodsPage('CustomShopPageVip', { title: '火凤商店', sign: 'pay_currency', beside: adRevenue }),
    goodsPage('CustomShopPageChiLing', { title: '赤翎商城', sign: 'chiling' }),
    goodsPage('CustomShopPageDivineBelssing', {
      title: '祭品商城',
      sign: 'offering',
      purses: ['CC_nodeCoinBar', 'CC_nodeCoinBar2'],
    }),
    goodsPage('CustomShopPageGold', { title: '微晶商店', sign: 'coin' }),
  ],
};
export default shop;
