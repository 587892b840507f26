import { ChannelManager } from '../../channel/ChannelManager';
import { Panels } from '../../config/Panels';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';

/** Moving a login between two devices. While the host works on a request, another press does nothing. */
export class QrLogin {
  private bClickQRCode = false;
  private bClickScan = false;
  private bQrcodeLogin = false;

  /**
   * Shows a code for another device to scan. Its consent comes as a login result of the type "authorization".
   */
  showCode(): void {
    if (this.bClickQRCode) return;
    this.bClickQRCode = true;
    SdkBridgeQVSDKV7.getOnlineLoginQrcode(undefined, ({ code, msg, data }) => {
      this.bClickQRCode = false;
      if (code === 1) ViewManager.openPanel(Panels.PanelLoadQRCode, { qrcodeData: data });
      else mgrTip.showMsgTip(msg);
    });
  }

  /** Lets in the device whose code is scanned, and that ends the game on this one. */
  scanCode(): void {
    if (this.bClickScan || this.bQrcodeLogin) return;
    this.bClickScan = true;
    SdkBridgeQVSDKV7.scanQrcode(undefined, ({ code, msg, qrCodeId }) => {
      this.bClickScan = false;
      if (code === 1) this.authorise(qrCodeId);
      else mgrTip.showMsgTip(msg);
    });
  }

  private authorise(qrCodeId: string): void {
    this.bQrcodeLogin = true;
    const method = ChannelManager.baseChannelInfo.loginMethods[0]?.id;
    SdkBridgeQVSDKV7.scanQrcodeLogin(method, qrCodeId, undefined, ({ code, msg }) => {
      this.bQrcodeLogin = false;
      if (code !== 1) {
        mgrTip.showMsgTip(msg);
        return;
      }
      mgrTip.alertPrompt0('警告', '授权成功，请退出游戏');
      ViewManager.openPanel(Panels.PanelLoadQuit);
    });
  }
}
