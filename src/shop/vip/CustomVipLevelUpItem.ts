/*
 * Shows one benefit of the player's present level, and marks it when the level before had none at
 * that place.
 */
import { GComponent } from '../../platform/toolkit/GComponent';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { benefitsOfLevel, benefitText } from './benefitTexts';
import { mgrVip } from './mgrVip';

@view
export class CustomVipLevelUpItem extends bound(CustomComponentBase, 'ui://vip/CustomVipLevelUpItem', {
  CC_labelDesc: GRichTextField,
  CC_nodeNew: GComponent,
}) {
  /** @param index among the benefits of the player's level */
  @CustomComponentBase.requireResourceLoaded
  fillData(index: number): void {
    const level = mgrVip.getVipLevel();
    const benefit = benefitsOfLevel(level)[index];
    // An index past the end gives an empty text.
    this.labelDesc.text = benefit ? benefitText(...benefit) : '';
    // Judged by place alone, so a benefit whose value merely rose is not marked.
    this.nodeNew.visible = !benefitsOfLevel(level - 1)[index];
  }
}
