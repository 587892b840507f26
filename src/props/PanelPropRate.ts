/*
 * Writes the three probabilities of the `drop_propStore` table into their labels as percentages,
 * once on loading.
 */
import { percentText } from '../config/attributes';
import { db } from '../config/db';
import { GTextField } from '../platform/toolkit/GTextField';
import { bound, view } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';

/** The odds of a prop draw by rarity. */
@view
export class PanelPropRate extends bound(PopupBase, 'ui://mainProp/PanelPropRate', {
  CC_labelR: GTextField,
  CC_labelSR: GTextField,
  CC_labelSSR: GTextField,
}) {
  override PANEL_NAME = '道具抽奖概率表';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const rows = db.get_drop_db().drop_propStore ?? [];
    // Rows are matched by position, so the table must list R, SR and SSR in this order. A missing
    // row shows as zero.
    [this.labelR, this.labelSR, this.labelSSR].forEach((label, i) => {
      label.text = percentText(rows[i]?.dropProbability ?? 0);
    });
  }
}
