/*
 * Draws one row of another player's prop list from the prop's id and star, taking name and
 * star-dependent values from the config tables.
 */
import { db } from '../../config/db';
import type { ItemStack } from '../../items/itemTypes';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomRankDetailPropItem extends bound(
  CustomComponentBase,
  'ui://rankDetail/CustomRankDetailPropItem',
  {
    CC_stateCtrl: pages(2),
    CC_labelLevel: GTextField,
    CC_labelPropName: GTextField,
    CC_labelMpCost: GTextField,
    CC_loaderProp: GLoader,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData({ itemId, param }: ItemStack<{ star?: number }>): void {
    // A prop without a stored star is shown as level 0.
    const star = param?.star ?? 0;
    const row = db.get_from_prop_star_db(itemId, star, true);
    this.stateCtrl.selectedIndex = 1;
    this.labelLevel.text = `${star}级`;
    this.labelPropName.text = db.get_from_prop_db(itemId)?.name ?? '';
    this.loaderProp.url = row?.icon;
    // A cost of 0 is shown as "0". A negative cost, or a star without a row, is shown as "??".
    this.labelMpCost.text = row && row.needMp >= 0 ? String(row.needMp) : '??';
  }
}
