import { assets } from '../../platform/engine/assets';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';

declare module '../../ui/view' {
  interface Contexts {
    /** The picture's address, or the picture itself as a data address. */
    PanelLoadQRCode: { qrcodeData: string };
  }
}

/** The code that another device scans to let this one in. */
@view
export class PanelLoadQRCode extends bound(CustomPanelBase, 'ui://load/PanelLoadQRCode', {
  CC_loaderIcon: GLoader,
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '登录二维码';

  override useOpenTween(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    assets.load(`${this.context.qrcodeData}/spriteFrame`, 'spriteFrame', (_error, picture) => {
      if (!picture) return;
      // A code is good once, and the next one may come under the same address.
      assets.drop(picture);
      if (!this.isDisposed) this.loaderIcon.spriteFrame = picture;
    });
  }

  override onClickClose(): void {
    console.log('PanelLoadQRCode.onClickClose');
    this.close();
  }
}
