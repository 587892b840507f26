/*
 * Shows one of the account's roles at a time, with its card, figure and remaining protection, and
 * lets the player page, create, delete or enter. A change of the shown role goes through select,
 * which fetches the list afresh and clamps the index; the messages that follow a creation or a
 * deletion lead there too. While bWaiting is set, creating, deleting, entering and the close
 * button do nothing. On the way out, close compares the server's current role with the one the
 * managers hold and opens the loading panel if they differ.
 */
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { Figure } from '../../looks/Figure';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, pages, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrAccount, type RoleEntry } from '../mgrAccount';
import { createOwnRole, lookOf, writeRoleCard } from './roleCard';

const MOST_ROLES = 2;
const HOLDER_SCALE = 1.2;
const PROTECTED_PAGE = 0;
const FREE_PAGE = 1;

/** The account's own roles: the player looks through them, makes one, deletes one, or enters one. */
@view
export class PanelAccount extends bound(PageBase, 'ui://account/PanelAccount', {
  CC_buttonCreateRole: [GButton, 'onClickCreateRole'],
  CC_buttonDeleRole: [GButton, 'onClickDeleRole'],
  CC_buttonEnter: [GButton, 'onClickEnter'],
  CC_buttonLast: [GButton, 'onClickLast'],
  CC_buttonNext: [GButton, 'onClickNext'],
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_ctrlSave: pages(2),
  CC_labelNum: GTextField,
  CC_labelRoleIndex: GTextField,
  CC_labelRoleInfo: GTextField,
  CC_labelRoleLevel: GTextField,
  CC_labelTime: GTextField,
  CC_nodeRole: GComponent,
}) {
  override PANEL_NAME = '角色账号界面';

  private roles: RoleEntry[] = [];
  private index = 0;
  private figure: Figure | undefined;
  /** The server is changing the current role: the player may not leave until it is known which one that is. */
  private bWaiting = false;

  /**
   * Undefined only for an empty list, because select keeps the index within the list.
   */
  private get selected(): RoleEntry | undefined {
    return this.roles[this.index];
  }
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.figure = new Figure(this.nodeRole);
    this.nodeRole.setScale(HOLDER_SCALE, HOLDER_SCALE);
    // A current id that is not in the list gives -1 here, which select turns into the first role.
    this.select(mgrAccount.getRoleList().findIndex(({ id }) => id === mgrAccount.getCurRoleId()));
    Timer.callLoop(1, () => this.showProtection(), this.node);
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_CREATE_NEW_ROLE]: this.select,
      [MESSAGE.MSG_DELETE_ROLE]: () => this.select(0),
    });
  }

  /** Making or deleting a role can leave another one current than the screens below show. */
  override close(immediately = false): void {
    // A repeated close, or one after onClickEnter has already opened the loading panel, must not
    // open it again.
    const bReloading = ViewManager.isPanelOpening(Panels.PanelChangeRoleLoading);
    if (!this.bClosing && !bReloading && !mgrAccount.isCurRoleLoaded())
      ViewManager.openPanel(Panels.PanelChangeRoleLoading);
    super.close(immediately);
  }

  onClickNext(): void {
    // The end of the list needs no check here: at index 1 of two roles, select(2) is clamped back
    // to 1.
    if (this.roles.length <= 1) mgrTip.showMsgTip('暂无其他角色，请先创建角色');
    else this.select(this.index + 1);
  }

  onClickLast(): void {
    if (this.index > 0) this.select(this.index - 1);
  }

  onClickCreateRole(): void {
    if (this.bWaiting) return;
    if (this.roles.length >= MOST_ROLES) {
      mgrTip.showMsgTip('超出角色上限，请删除角色后再创建新角色');
      return;
    }
    this.bWaiting = true;
    createOwnRole(() => {
      this.bWaiting = false;
    });
  }

  onClickDeleRole(): void {
    const { selected, index } = this;
    if (this.bWaiting || !selected) return;
    if (this.roles.length <= 1) mgrTip.showMsgTip('只剩最后一个角色，不可删除');
    else if (mgrAccount.isRoleInProtected(selected)) mgrTip.showMsgTip('角色在保护期内，不可删除');
    else ViewManager.openPanel(Panels.PanelDeleRole, { index, curSelectRoleInfo: selected });
  }

  onClickEnter(): void {
    if (this.bWaiting || !this.selected) return;
    this.bWaiting = true;
    mgrAccount.switchRole(this.selected.id, (ok) => {
      // A failed switch frees the buttons again. After a successful one the flag stays set, so
      // nothing more can be pressed while the other role loads.
      this.bWaiting = ok;
      if (!ok) return;
      mgrAccount.holdBackManagers();
      ViewManager.openPanel(Panels.PanelChangeRoleLoading);
    });
  }

  override onClickClose(): void {
    if (!this.bWaiting) this.close();
  }

  private select(wanted: number): void {
    mgrAccount.holdBackManagers();
    this.roles = mgrAccount.getRoleList();
    // With two roles, -1 becomes 0 and 5 becomes 1. With none, the inner minimum is -1 and the
    // result 0, which selects nothing.
    this.index = Math.max(0, Math.min(wanted, this.roles.length - 1));
    const { selected, index, roles } = this;
    this.buttonEnter.visible = !!selected;
    this.buttonLast.visible = index > 0;
    this.buttonNext.visible = index < roles.length - 1;
    if (!selected) return;
    writeRoleCard(this, selected, index);
    this.labelNum.text = `${index + 1}/${roles.length}`;
    this.showProtection();
    this.figure?.show(lookOf(selected));
  }

  private showProtection(): void {
    const leftS = this.selected ? mgrAccount.getRemainingProtectedTime(this.selected) : 0;
    this.ctrlSave.selectedIndex = leftS > 0 ? PROTECTED_PAGE : FREE_PAGE;
    if (leftS <= 0) return;
    const two = (value: number): string => String(Math.floor(value)).padStart(2, '0');
    // Hours are not wrapped into days: 259195 seconds give 71h59m55s.
    this.labelTime.text = `${two(leftS / 3600)}h${two((leftS / 60) % 60)}m${two(leftS % 60)}s`;
  }
}
