/*
 * Lists the benefits of the current level or the next, depending on the page its state controller
 * is on when it is filled. Each row is compared with the level below to find what is new or
 * changed.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, listOf, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { benefitsOfLevel } from './benefitTexts';
import { CustomVIPOnePrivilege } from './CustomVIPOnePrivilege';
import { mgrVip } from './mgrVip';

/** The benefits of the player's level, or those of the next with what it changes. No screen shows it. */
@view
export class CustomVIPPrivilege extends bound(CustomComponentBase, 'ui://vip/CustomVIPPrivilege', {
  CC_labelLevel: GTextField,
  CC_listBenefits: listOf(() => CustomVIPOnePrivilege),
  CC_state: pages('current', 'next'),
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(): void {
    const bNext = this.state.selectedPage === 'next';
    const level = mgrVip.getVipLevel() + Number(bNext);
    const below = benefitsOfLevel(level - 1);
    this.labelLevel.text = `v${level}`;
    // Benefits are matched by place, not by key: a value of 3 over a 2 is changed, and a row with
    // none below is new.
    this.listBenefits.fill(benefitsOfLevel(level), (row, [key, value], i) =>
      row.fillData(key, value, bNext && !!below[i] && below[i][1] !== value, bNext && !below[i]),
    );
  }
}
