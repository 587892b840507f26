/*
 * Shows one benefit as a line of text, with a mark if it is changed or new, and can slide itself
 * in.
 */
import { GComponent } from '../../platform/toolkit/GComponent';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { slideIn } from '../../ui/slideIn';
import { bound, FLAG, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { benefitText } from './benefitTexts';

@view
export class CustomVIPOnePrivilege extends bound(CustomComponentBase, 'ui://vip/CustomVIPOnePrivilege', {
  CC_bValueChanged: FLAG,
  CC_labelDesc: GRichTextField,
  CC_nodeContent: GComponent,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(key: string, value: number, bChanged = false, bNew = false): void {
    this.labelDesc.text = benefitText(key, value);
    // Both cases share one mark; callers that leave the flags out get none.
    this.bValueChanged.selectedPage = bChanged || bNew ? 'true' : 'false';
  }

  @CustomComponentBase.requireResourceLoaded
  playInAnim(index: number): void {
    // The last argument grows with the row, 0.1 for row 0 and 0.25 for row 3, so the rows are
    // staggered.
    slideIn(this.nodeContent, 500, 0.05 * index + 0.1);
  }
}
