/*
 * A reward cell that shows an item's icon, its amount and the background for its quality, all
 * looked up by item id when it is filled.
 */
import { db } from '../../config/db';
import { GImage } from '../../platform/toolkit/GImage';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** A plain cell for a reward. The settlement shows `CustomItem`s, and no layout holds this one. */
@view
export class CustomGameSettlementItem extends bound(
  CustomComponentBase,
  'ui://game/CustomGameSettlementItem',
  {
    CC_labelAmount: GTextField,
    CC_loaderIcon: GLoader,
    cc_bg1: GImage,
    cc_bg2: GImage,
    cc_bg3: GImage,
    cc_bg4: GImage,
    cc_bg5: GImage,
    cc_bg6: GImage,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(itemId: string, amount: number): void {
    // An unknown id is tolerated: the icon gets no address, the amount still shows, and no
    // background does.
    const item = db.get_from_item_db(itemId);
    this.loaderIcon.url = item?.icon;
    this.labelAmount.text = String(amount);
    // Sets all six on every fill, so a reused cell drops its former background; quality 3 leaves
    // only `bg3` visible.
    for (const quality of [1, 2, 3, 4, 5, 6] as const)
      this[`bg${quality}`].visible = quality === item?.quality;
  }
}
