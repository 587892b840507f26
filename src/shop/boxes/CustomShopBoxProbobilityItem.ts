/*
 * Shows one row of a shop box's odds: the quality as title and background, and its share as a
 * percentage.
 */
import { db } from '../../config/db';
import { floorExact } from '../../core/helpers/rounding';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomLabelBase } from '../../ui/views/CustomLabelBase';
import type { BoxRate } from './boxRules';

@view
export class CustomShopBoxProbobilityItem extends bound(
  CustomLabelBase,
  'ui://shop/CustomShopBoxProbobilityItem',
  {
    CC_labelProbobility: GTextField,
    CC_loaderQuality: GLoader,
  },
) {
  @CustomLabelBase.requireResourceLoaded
  fillData({ quality, ratio }: Pick<BoxRate, 'quality' | 'ratio'>): void {
    this.title = `${quality}阶`;
    this.loaderQuality.url = db.get_from_universal_quality_db(quality)?.dropLvlBg;
    // Rounds down to one decimal, so a share is not overstated: 0.1234 becomes 123.4, then 123,
    // and shows as 12.3%. A ratio below 0.001 shows as 0.0%.
    this.labelProbobility.text = `${(floorExact(1000 * ratio) / 10).toFixed(1)}%`;
  }
}
