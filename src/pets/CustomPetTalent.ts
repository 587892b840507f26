/*
 * Shows a pet talent as its icon on a background for its quality, both taken from the talent's row
 * in the config.
 */
import { db } from '../config/db';
import { GLoader } from '../platform/toolkit/GLoader';
import { bound, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { QUALITY_PAGES, showQuality } from './petLooks';

@view
export class CustomPetTalent extends bound(CustomComponentBase, 'ui://pet/CustomPetTalent', {
  CC_ctrlBg: QUALITY_PAGES,
  CC_loaderIcon: GLoader,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(talentId: string, quality: number): void {
    const talent = db.get_from_pet_talent_skill_db(talentId, quality, true);
    this.loaderIcon.url = talent?.icon;
    // The row's own quality decides, not the argument; without a row it is undefined, like the
    // icon.
    showQuality(this.ctrlBg, talent?.quality);
  }
}
