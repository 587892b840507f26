/*
 * Shows one benefit under a numbered title, with one colour code in its text exchanged for
 * another.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { benefitText } from './benefitTexts';

/** No screen shows it. */
@view
export class CustomVipUnlockItem extends bound(CustomComponentBase, 'ui://vip/CustomVipUnlockItem', {
  CC_labelDesc: GRichTextField,
  CC_labelTitle: GTextField,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(key: string, value: number, index: number): void {
    // Only the first match is replaced, and a text without the code stays as it is.
    this.labelDesc.text = benefitText(key, value).replace('0098A2', 'eb603a');
    // The index counts from 0 and the title from 1.
    this.labelTitle.text = `特权${index + 1}`;
  }
}
