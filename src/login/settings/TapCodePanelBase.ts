import { ChannelManager } from '../../channel/ChannelManager';
import { db } from '../../config/db';
import { Global } from '../../core/Global';
import { mgrDebug } from '../../developer/mgrDebug';
import { CopManager } from '../../net/CopManager';
import { hostPage } from '../../platform/engine/hostPage';
import { GButton } from '../../platform/toolkit/GButton';
import { GGraph } from '../../ui/controls/GGraph';
import { withChildren } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';

/** A dialog with the developers' two ways in: two unseen areas that spell a code, and the button of material mode. */
export class TapCodePanelBase extends withChildren(PopupBase, {
  CC_buttonMusic: [GGraph, 'onClickMusic'],
  CC_buttonSound: [GGraph, 'onClickSound'],
  CC_buttonMaterial: [GButton, 'onClickMaterial'],
}) {
  readonly password = Global.DEBUG_TAP_CODE;
  /** All taps since the dialog opened, so one wrong tap spoils the code. */
  curPassword = '';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buttonMaterial.visible = CopManager.getBooleanValue(db.COP_DB_ID.b_douyin_material);
  }

  /** The code alone never opens the menu: the host has to know the player as a developer. */
  inputPassword(digit: 1 | 2): void {
    this.curPassword += digit;
    if (this.curPassword !== this.password) return;
    if (ChannelManager.bDebugWhiteUser) mgrDebug.showDebugEnters();
    else hostPage.showStatistics();
  }

  onClickMusic(): void {
    this.inputPassword(1);
  }

  onClickSound(): void {
    this.inputPassword(2);
  }

  onClickMaterial(): void {
    mgrDebug.showDouyinMaterialEntries();
  }
}
