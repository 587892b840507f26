/*
 * Hands the amount label and the frame of its own layout to `StoneCellBase` through `look`, and
 * adds no other behaviour.
 */
import { GLoader } from '../platform/toolkit/GLoader';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, view } from '../ui/view';
import { StoneCellBase } from './StoneCellBase';

@view
export class CustomCostItem extends bound(StoneCellBase, 'ui://base/CustomCostItem', {
  CC_labelAmount: GRichTextField,
  CC_loaderKuang: GLoader,
}) {
  protected get look() {
    return { amount: this.labelAmount, frame: this.loaderKuang };
  }
}
