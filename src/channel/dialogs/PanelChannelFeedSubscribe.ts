/*
 * Offers a subscription to the channel's feed; the button passes the request to the module and
 * closes the dialog without waiting for the outcome.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import { ChannelModuleChannelFeedSubscribe } from '../modules/ChannelModuleChannelFeedSubscribe';

@view
export class PanelChannelFeedSubscribe extends bound(
  PanelBase,
  'ui://channelPanel/PanelChannelFeedSubscribe',
  {
    cc_labelTitle: GTextField,
    cc_labeContent: GRichTextField,
    cc_buttonSubscrie: [GButton, 'onClickSubscribe'],
    cc_buttonClose: [GButton, 'onClickClose'],
  },
) {
  onClickSubscribe(): void {
    // With no module instance the request is skipped and the tap merely closes.
    ChannelModuleChannelFeedSubscribe.inst?.requestSubscribe();
    this.close();
  }
}
