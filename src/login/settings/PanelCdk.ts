/*
 * Hands the typed code to mgrGame.exchangeCdk and shows the outcome as a tip. A refusal leaves the
 * dialog open, so the code can be corrected.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GTextInput } from '../../ui/controls/GTextInput';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { mgrGame } from '../mgrGame';

@view
export class PanelCdk extends bound(PopupBase, 'ui://setting/PanelCdk', {
  CC_inputText: GTextInput,
  CC_buttonSure: [GButton, 'onClickSure'],
}) {
  override PANEL_NAME = '兑换界面';

  /** A second tap would be told that it has failed, just before the first succeeds. */
  private bWaiting = false;

  onClickSure(): void {
    if (this.bWaiting) return;
    if (!this.inputText.text) {
      mgrTip.showMsgTip('请输入兑换码');
      return;
    }
    // Has to be set before the request: a callback that ran at once would clear it first, and the
    // button would then stay blocked.
    this.bWaiting = true;
    mgrGame.exchangeCdk(this.inputText.text, (ok) => {
      this.bWaiting = false;
      mgrTip.showMsgTip(ok ? '已发起兑换请求，稍后会有邮件通知!' : '兑换失败!');
      if (ok) this.close();
    });
  }
}
