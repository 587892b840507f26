import { GImage } from '../../platform/toolkit/GImage';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomMainSubscribeButton extends bound(
  CustomComponentBase,
  'ui://main/CustomMainSubscribeButton',
  {
    CC_buttonSubscribe: [GImage, 'onClickSubscribe'],
  },
) {
  /** The click goes on to the strip, which acts on it. */
  onClickSubscribe(): void {
    console.log('CustomMainSubscribeButton.onClickSubscribe');
  }
}
