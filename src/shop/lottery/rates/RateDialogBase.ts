import { GButton } from '../../../platform/toolkit/GButton';
import { GRichTextField } from '../../../ui/controls/GRichTextField';
import { pages, withChildren } from '../../../ui/view';
import { PopupBase } from '../../../ui/views/PopupBase';

const [RULES, RATES] = [0, 1];

/** A wheel's rules on one page and its rates on the other. Each dialog binds the list with its own rows. */
export class RateDialogBase extends withChildren(PopupBase, {
  CC_buttonRatio: [GButton, 'onClickRatio'],
  CC_buttonRule: [GButton, 'onClickRule'],
  CC_ctrlPage: pages(2),
  CC_labelRuleDesc: GRichTextField,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onClickRule();
  }

  onClickRule(): void {
    this.ctrlPage.selectedIndex = RULES;
  }

  onClickRatio(): void {
    this.ctrlPage.selectedIndex = RATES;
  }
}
