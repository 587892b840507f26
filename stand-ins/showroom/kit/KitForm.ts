/*
 * Shows the kit's form, where a switch and a tick box each flip a controller of their own.
 */
import { GButton } from '../../../src/platform/toolkit/GButton';
import { bound, FLAG, view } from '../../../src/ui/view';
import { KitBase } from './KitBase';

@view
export class KitForm extends bound(KitBase, 'ui://kit/KitForm', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonSwitch: [GButton, 'onClickSwitch'],
  CC_buttonTick: [GButton, 'onClickTick'],
  CC_ctrlOn: FLAG,
  CC_ctrlTicked: FLAG,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // One flip each takes both controllers off the page they start on.
    this.onClickSwitch();
    this.onClickTick();
  }

  onClickSwitch(): void {
    // XOR with 1 swaps 0 and 1.
    this.ctrlOn.selectedIndex ^= 1;
  }
  onClickTick(): void {
    this.ctrlTicked.selectedIndex ^= 1;
  }
}
