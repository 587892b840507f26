/*
 * Announces a VIP level that has been reached, with its icon, the step up from the level below and
 * its list of benefits. The values are read from mgrVip and the config rows as the popup loads,
 * and nothing here listens for a later change.
 */
import { db } from '../../config/db';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { benefitsOfLevel } from './benefitTexts';
import { CustomVipLevelUpItem } from './CustomVipLevelUpItem';
import { mgrVip } from './mgrVip';

@view
export class PanelVipLevelUp extends bound(PopupBase, 'ui://vip/PanelVipLevelUp', {
  CC_labelLastLevel: GTextField,
  CC_labelLevel: GTextField,
  CC_labelTitle: GTextField,
  CC_listBenefits: listOf(() => CustomVipLevelUpItem),
  CC_loaderLevel: GLoader,
}) {
  override PANEL_NAME = 'vip等级';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const level = mgrVip.getVipLevel();
    this.loaderLevel.url = db.get_from_vip_db(level, true)?.icon;
    // At level 3 the pair reads v2 and v3; at level 1 it starts from v0.
    this.labelLastLevel.text = `v${level - 1}`;
    this.labelLevel.text = `v${level}`;
    this.labelTitle.text = `等级${level}特权`;
    this.listBenefits.fill(benefitsOfLevel(level), (row, _, index) => row.fillData(index));
    // A new benefit is the last one.
    this.listBenefits.scrollToView(this.listBenefits.numItems - 1);
  }
}
