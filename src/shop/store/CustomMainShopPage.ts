/*
 * Switches the main shop between its pages and marks the tabs that have something to collect. The
 * tab handlers all go through `selectPage`, which records the wanted category, fills that page and
 * then turns the controller to it. The static `curPage` is shared by every instance and outlives
 * them; `update` reads it too, to keep the mark off the open tab.
 */
import { SHOP_CATEGORY } from '../../config/Const';
import { ccIsValid } from '../../platform/engine/validity';
import { GButton } from '../../platform/toolkit/GButton';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomShopPageBox } from '../boxes/CustomShopPageBox';
import { mgrBoxLottery } from '../boxes/mgrBoxLottery';
import { CustomShopPageChiLing } from './CustomShopPageChiLing';
import { CustomShopPageDiamond } from './CustomShopPageDiamond';
import { CustomShopPageDivineBelssing } from './CustomShopPageDivineBelssing';
import { CustomShopPageVip } from './CustomShopPageVip';
import { mgrShop } from './mgrShop';

/**
 * The keys must match the `SHOP_CATEGORY` values, because `selectPage` looks a category up here
 * and uses it as the controller's page name.
 */
const PAGES = {
  DIAMOND: 'pageDiamond',
  FIRE_PHOENIX: 'pageVip',
  BOX: 'pageBox',
  CHILING: 'pageChiLing',
  DIVINE_BLESSING: 'pageDivineBlessing',
} as const;
type Page = keyof typeof PAGES;

/**
 * DIVINE_BLESSING has a page but no tab, so it is reached only by calling `selectPage`.
 */
const TABS = [
  ['DIAMOND', 'buttonDiamondPage'],
  ['FIRE_PHOENIX', 'buttonVipPage'],
  ['BOX', 'buttonBoxPage'],
  ['CHILING', 'buttonChiLing'],
] as const;

@view
export class CustomMainShopPage extends bound(CustomComponentBase, 'ui://shop/CustomMainShopPage', {
  CC_buttonBoxPage: [GButton, 'onClickBoxPage'],
  CC_buttonChiLing: [GButton, 'onClickChiLing'],
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonDiamondPage: [GButton, 'onClickDiamondPage'],
  CC_buttonVipPage: [GButton, 'onClickVipPage'],
  CC_pageBox: own(() => CustomShopPageBox),
  CC_pageChiLing: own(() => CustomShopPageChiLing),
  CC_pageCtrl: pages(...(Object.keys(PAGES) as Page[])),
  CC_pageDiamond: own(() => CustomShopPageDiamond),
  CC_pageDivineBlessing: own(() => CustomShopPageDivineBelssing),
  CC_pageVip: own(() => CustomShopPageVip),
}) {
  static curPage: string = SHOP_CATEGORY.BOX;

  /** A category without a page shows nothing new. */
  @CustomComponentBase.requireResourceLoaded
  selectPage(category: string): void {
    // Set before anything is loaded, so a later choice overrules a pending one: if the player
    // picks DIAMOND while the boxes' data is on its way, `show` finds another category here and
    // does nothing.
    CustomMainShopPage.curPage = category;
    if (!Object.hasOwn(PAGES, category)) return;
    const show = (): void => {
      // The boxes' data may come when the player has gone on.
      if (!ccIsValid(this) || CustomMainShopPage.curPage !== category) return;
      this[PAGES[category as Page]].fillData();
      this.pageCtrl.selectedPage = category as Page;
    };
    if (category === SHOP_CATEGORY.BOX && !mgrBoxLottery.isHaveAllLotteryDatas())
      mgrBoxLottery.syncData(show);
    else show();
  }

  override update(): void {
    for (const [page, tab] of TABS) {
      // The boxes have their own rule; other tabs are marked for a free good. With BOX open and a
      // diamond gift waiting, DIAMOND gets 1 and BOX gets 0.
      const bLit = page === SHOP_CATEGORY.BOX ? mgrBoxLottery.hasBoxRedPoint() : mgrShop.hasFreeGood(page);
      mgrTip.addRedPoint(this[tab], Number(bLit && page !== CustomMainShopPage.curPage));
    }
  }

  onClickDiamondPage(): void {
    this.selectPage(SHOP_CATEGORY.DIAMOND);
  }

  onClickVipPage(): void {
    this.selectPage(SHOP_CATEGORY.FIRE_PHOENIX);
  }

  onClickBoxPage(): void {
    this.selectPage(SHOP_CATEGORY.BOX);
  }

  onClickChiLing(): void {
    this.selectPage(SHOP_CATEGORY.CHILING);
  }

  onClickClose(): void {
    this.getPanel()?.close();
  }
}
