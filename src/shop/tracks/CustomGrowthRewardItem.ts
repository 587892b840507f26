/*
 * Ties the shared track row to the growth fund and words each level as the awakening or role level
 * it asks for.
 */
import { db } from '../../config/db';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { mgrGrowthFund } from './mgrGrowthFund';
import { TrackRowBase } from './TrackRowBase';

@view
export class CustomGrowthRewardItem extends bound(TrackRowBase, 'ui://pay/CustomGrowthRewardItem', {
  CC_labelLevel: GTextField,
}) {
  protected get manager() {
    return mgrGrowthFund;
  }

  protected showLevel(level: number): void {
    const { awakeningLevel, roleLevel } = db.get_from_growth_fund_level_db(level)!;
    const levelText = `${roleLevel}级`;
    // Awakening 2 with role level 30 gives 2觉30级, with role level 0 just 2觉; without awakening it
    // is 30级.
    this.labelLevel.text = awakeningLevel ? `${awakeningLevel}觉${roleLevel ? levelText : ''}` : levelText;
  }
}
