/*
 * Shows the four lottery wheels as tabs of one panel and remembers the last one chosen. The tab
 * buttons and the opening of the panel go through `select`, which answers a closed or unknown
 * category with a prompt and otherwise saves it and calls `showPage`. That fills the page,
 * switches to it and redraws the tabs. WHEELS connects a category with its nodes, by the end of
 * their names, and with its red point.
 */
import { LOTTERY_CATEGORY } from '../../config/Const';
import { mgrGame } from '../../login/mgrGame';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { CustomLotteryPagePet } from './pet/CustomLotteryPagePet';
import { mgrPetWheel } from './pet/mgrPetWheel';
import { CustomPageSkin2Wheel } from './skin2/CustomPageSkin2Wheel';
import { mgrSkin2Wheel } from './skin2/mgrSkin2Wheel';
import { CustomShopPageWheel } from './twins/CustomShopPageWheel';
import { CustomWuHunLotteryPage } from './twins/CustomWuHunLotteryPage';
import { mgrWheel } from './twins/mgrWheel';
import { mgrWuHunLottery } from './twins/mgrWuHunLottery';

declare module '../../ui/view' {
  interface Contexts {
    /**
     * The category to start with. It is a plain string and may name no wheel, which `isOpen` finds
     * out.
     */
    PanelLottery: { param?: string };
  }
}

/** `child` ends the names of the wheel's tab, button and page. */
const WHEELS = {
  SKIN: { child: 'Skin', hasRedPoint: () => mgrWheel.hasBoxRedPoint() },
  WUHUN: { child: 'Wuhun', hasRedPoint: () => mgrWuHunLottery.hasBoxRedPoint() },
  PET: { child: 'Pet', hasRedPoint: () => mgrPetWheel.hasBoxRedPoint() },
  SKIN2: { child: 'Skin2', hasRedPoint: () => mgrSkin2Wheel.hasRedPoint() },
} as const satisfies Record<LOTTERY_CATEGORY, unknown>;
/**
 * Listed once, because `update` walks through it on each call.
 */
const TABS = Object.entries(WHEELS);

/** The children of a tab that show while its page does. The others show on the other tabs. */
const LIT = ['bg', 'select'];

/** The four wheels, a page each. */
@view
export class PanelLottery extends bound(PageBase, 'ui://lottery/PanelLottery', {
  CC_btPagePet: GComponent,
  CC_btPageSkin: GComponent,
  CC_btPageSkin2: GComponent,
  CC_btPageWuhun: GComponent,
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonPagePet: [GButton, 'onClickPet'],
  CC_buttonPageSkin: [GButton, 'onClickSkin'],
  CC_buttonPageSkin2: [GButton, 'onClickSkin2'],
  CC_buttonPageWuhun: [GButton, 'onClickWuhun'],
  CC_ctrlPage: pages('SKIN', 'WUHUN', 'PET', 'SKIN2'),
  CC_pagePet: own(() => CustomLotteryPagePet),
  CC_pageSkin: own(() => CustomShopPageWheel),
  CC_pageSkin2: own(() => CustomPageSkin2Wheel),
  CC_pageWuhun: own(() => CustomWuHunLotteryPage),
}) {
  override PANEL_NAME = '抽奖界面';
  /**
   * Also the page that is shown behind the prompt when the wanted wheel is closed at the start.
   */
  curPage: LOTTERY_CATEGORY = LOTTERY_CATEGORY.SKIN;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Looked up only when the panel loads. If the activity ends while the panel is open, the tab
    // stays and `select` answers a tap with the prompt.
    this.btPageSkin2.visible = this.buttonPageSkin2.visible = mgrSkin2Wheel.isActivityOpen();
    // The caller's wish comes before the remembered wheel, and SKIN is the last resort. With `||`
    // an empty text is skipped as well.
    const wanted = this.context.param || mgrGame.getLastLotteryCategory() || LOTTERY_CATEGORY.SKIN;
    // No empty page is to stand behind the prompt of a closed wheel.
    if (!isOpen(wanted)) this.showPage(this.curPage);
    // If SKIN2 is wanted but closed, the SKIN page is already showing, this call brings the
    // prompt, and its button leads to PET.
    this.select(wanted);
  }

  override update(): void {
    // The current tab gets 0, which leaves it without a point, and its wheel is not even asked.
    for (const [category, { child, hasRedPoint }] of TABS)
      mgrTip.addRedPoint(this[`buttonPage${child}`], Number(category !== this.curPage && hasRedPoint()));
  }

  onClickSkin(): void {
    this.select(LOTTERY_CATEGORY.SKIN);
  }

  onClickWuhun(): void {
    this.select(LOTTERY_CATEGORY.WUHUN);
  }

  onClickPet(): void {
    this.select(LOTTERY_CATEGORY.PET);
  }

  onClickSkin2(): void {
    this.select(LOTTERY_CATEGORY.SKIN2);
  }

  select(category: string): void {
    // The button of the prompt can call this after the panel has gone.
    if (this.isDisposed) return;
    if (!isOpen(category)) {
      // PET does not depend on an activity in `isOpen`, so the way out of the prompt cannot end in
      // the same prompt.
      mgrTip.alertPrompt('提示', '当前活动尚未开启', '确定', () => this.onClickPet());
      return;
    }
    // Saved only after the check, so a category that was turned down is not remembered.
    mgrGame.setLastLotteryCategory(category);
    this.showPage(category);
  }

  private showPage(category: LOTTERY_CATEGORY): void {
    this[`page${WHEELS[category].child}`].fillData(this);
    this.curPage = this.ctrlPage.selectedPage = category;
    this.drawTabs();
  }

  private drawTabs(): void {
    for (const [category, { child }] of TABS) {
      // A child shows when both sides agree. On the current tab these are 'bg' and 'select'; on
      // the other tabs they are hidden and the remaining children show.
      for (const look of this[`btPage${child}`].children)
        look.visible = LIT.includes(look.name) === (category === this.curPage);
    }
  }
}

function isOpen(category: string): category is LOTTERY_CATEGORY {
  // Only SKIN2 depends on an activity. Other texts must be keys of WHEELS itself, so an inherited
  // name such as 'toString' is refused.
  return category === LOTTERY_CATEGORY.SKIN2
    ? mgrSkin2Wheel.isActivityOpen()
    : Object.hasOwn(WHEELS, category);
}
