/*
 * Binds a panel whose OK button closes it and does nothing else, with no call to the channel.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { bound, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';

@view
export class PanelShortcut2 extends bound(PanelBase, 'ui://channelPanel/PanelShortcut2', {
  cc_buttonOk: [GButton, 'onClickOk'],
}) {
  onClickOk(): void {
    this.close();
  }
}
