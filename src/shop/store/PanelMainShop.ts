/*
 * Opens the main shop on the page named in the context, or on the boxes when none is named. The
 * choice is made once, on loading, and passed to the nested page component, which does the rest.
 */
import { SHOP_CATEGORY, SOUND_ID } from '../../config/Const';
import { mgrSound } from '../../core/managers/mgrSound';
import { GuideManager } from '../../ui/feedback/GuideManager';
import { bound, own, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { CustomMainShopPage } from './CustomMainShopPage';

declare module '../../ui/view' {
  interface Contexts {
    /** The name of a `SHOP_CATEGORY`. */
    PanelMainShop: { param?: string };
  }
}

/** The guides that lead to the boxes. */
const BOX_GUIDES: readonly (number | undefined)[] = [230, 250];

@view
export class PanelMainShop extends bound(PageBase, 'ui://shop/PanelMainShop', {
  CC_nodePage: own(() => CustomMainShopPage),
}) {
  override PANEL_NAME = 'PanelMainShop';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrSound.playSound(SOUND_ID.shop);
    // While guide 230 or 250 runs, the requested page is ignored and the boxes open, since the
    // guide leads there.
    const bGuided = BOX_GUIDES.includes(GuideManager.getRunnungGuideId());
    this.nodePage.selectPage((!bGuided && this.context.param) || SHOP_CATEGORY.BOX);
  }

  override isHideAllBottomPanel(): boolean {
    return this.context.param !== SHOP_CATEGORY.DIVINE_BLESSING;
  }
}
