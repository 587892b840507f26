/*
 * Two dialogs for signing in by QR code, one showing the code to scan and one confirming that the
 * account is now in use on another device.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { dialog, heading, icon, note, picture, well } from '../kit';
import { sized } from '../layout';

/**
 * The package is called 'load', unlike this module. The well's 432 leaves 16 on either side of the
 * code's 400.
 */
const qrLogin: PackageForm = {
  name: 'load',
  items: [
    dialog({ name: 'PanelLoadQRCode', title: '扫码登录', close: 'CC_buttonClose' }, [
      sized(well(icon('CC_loaderIcon', 400)), { width: 432 }),
      note('', '请在已登录的设备上点击“扫一扫”'),
    ]),
    dialog({ name: 'PanelLoadQuit', title: '授权成功' }, [
      picture('ui://base/tick', { width: 80, height: 80 }),
      heading('', '账号已在另一台设备登录', { fontSize: 32 }),
      note('', '授权成功，请退出游戏'),
    ]),
  ],
};
export default qrLogin;
