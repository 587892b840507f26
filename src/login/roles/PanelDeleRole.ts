/*
 * Has the player type a fixed word before a role is deleted, next to the role's profession, level
 * and figure. The role and its index come in the context from PanelAccount. The right word sends
 * the role's id to mgrAccount; success is announced by a message and closes the panel, while
 * failure leaves it open.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Figure } from '../../looks/Figure';
import { Server } from '../../net/Server';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { GTextInput } from '../../ui/controls/GTextInput';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { mgrAccount, type RoleEntry } from '../mgrAccount';
import { lookOf, professionOf } from './roleCard';

/**
 * The role is optional in the context, so whatever reads it here has to return early without one.
 */
declare module '../../ui/view' {
  interface Contexts {
    PanelDeleRole: { index: number; curSelectRoleInfo?: RoleEntry };
  }
}

const CONFIRMATION = '删除角色';
const FIGURE_SCALE = 0.8;

@view
export class PanelDeleRole extends bound(CustomPanelBase, 'ui://account/PanelDeleRole', {
  CC_buttonSure: [GButton, 'onClickSure'],
  CC_labelPutSure: GTextInput,
  CC_labelRoleInfo: GTextField,
  CC_labelRoleLevel: GTextField,
  CC_labelTip: GRichTextField,
  CC_nodeRole: GComponent,
}) {
  override PANEL_NAME = 'PanelDeleRole';

  private bWaiting = false;

  /** The answer may change the current role, so the player stays here until it has come. */
  override isClickShadowClose(): boolean {
    return !this.bWaiting;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { index, curSelectRoleInfo: role } = this.context;
    if (!role) return;
    this.labelRoleInfo.text = professionOf(role)?.name ?? '';
    this.labelRoleLevel.text = `${role.awakenLevel}转${role.level}级`;
    this.labelTip.text = `您正在对"角色${index + 1}"进行"删除角色"操作，该行为执行后将清除该角色的所有角色数据，且不可找回，如需确认删除，请在输入框内输入[color=#ff1100]“删除角色”[/color]后，点击确认！`;
    new Figure(this.nodeRole).show(lookOf(role), FIGURE_SCALE);
  }

  onClickSure(): void {
    const role = this.context.curSelectRoleInfo;
    if (this.bWaiting || !role) return;
    // The comparison is exact: a space before or after the word is enough to refuse it.
    if (this.labelPutSure.text !== CONFIRMATION) {
      mgrTip.showMsgTip('请输入正确的确认信息');
      return;
    }
    this.bWaiting = true;
    mgrAccount.deleteRole(role.id, (ok) => {
      // Cleared before the outcome is looked at, so that after a failure the player can press
      // again or leave.
      this.bWaiting = false;
      if (!ok) {
        // A link that has ended shows its own prompt.
        if (!Server.bEnded) mgrTip.showMsgTip('删除角色失败');
        return;
      }
      // PanelAccount answers this by reading the list again and turning to its first role, so the
      // deleted one is no longer on show there.
      MsgHandler.sendMsg(MESSAGE.MSG_DELETE_ROLE);
      this.close();
    });
  }
}
