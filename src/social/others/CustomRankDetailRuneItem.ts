/*
 * Draws one rune: its icon, the icon of the core it belongs to, and the frame for its quality.
 */
import { db } from '../../config/db';
import { showQualityFrame } from '../../items/qualityLook';
import { GLoader } from '../../platform/toolkit/GLoader';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomRankDetailRuneItem extends bound(
  CustomComponentBase,
  'ui://rankDetail/CustomRankDetailRuneItem',
  {
    CC_loaderCoreIcon: GLoader,
    CC_loaderRuneIcon: GLoader,
    CC_loaderKuang: GLoader,
    CC_loadEffLiZi: GLoader,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(runeId: string): void {
    const rune = db.get_from_rune_db(runeId, true);
    // An unknown rune leaves the loaders untouched, so on a reused item the earlier icons stay.
    if (!rune) return;
    // The small core icon follows from the rune's `withCoreId`, not from the core whose hole holds
    // it.
    this.loaderCoreIcon.url = db.get_from_role_core_db(rune.withCoreId)?.iconSmall;
    this.loaderRuneIcon.url = rune.icon;
    showQualityFrame(this.loaderKuang, rune.quality, this.loadEffLiZi);
  }
}
