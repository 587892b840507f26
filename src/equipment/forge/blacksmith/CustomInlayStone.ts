/*
 * Shows one punching stone. The filling comes from the base class, which gets the amount text and
 * the frame of this component through the getter.
 */
import { StoneCellBase } from '../../../items/StoneCellBase';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GRichTextField } from '../../../ui/controls/GRichTextField';
import { bound, view } from '../../../ui/view';

/** A stone that punches a hole. */
@view
export class CustomInlayStone extends bound(StoneCellBase, 'ui://blacksmith/CustomInlayStone', {
  CC_labelAumont: GRichTextField,
  CC_loaderBg: GLoader,
}) {
  protected get look() {
    return { amount: this.labelAumont, frame: this.loaderBg };
  }
}
