/*
 * Lists the account's mails and offers to take or delete them all at once. Clicks go to mgrEmail,
 * whose MSG_EMAIL_CHANGED comes back here and only sets a mark; update then fills the list from
 * mgrEmail again. A click on a row opens its mail first and its detail panel after that.
 */
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { GButton } from '../../platform/toolkit/GButton';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { bound, listOf, pages, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { CustomeEmailItem } from './CustomeEmailItem';
import { mgrEmail } from './mgrEmail';

@view
export class PanelEmail extends bound(CustomPanelBase, 'ui://email/PanelEmail', {
  CC_listItems: listOf(() => CustomeEmailItem),
  CC_ctrlBCanTake: pages(2),
  CC_buttonOneKeyGet: [GButton, 'onClickOneKeyGet'],
  CC_buttonOneKeyDelete: [GButton, 'onClickOneKeyDelete'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '邮件界面';
  private bChanged = false;

  override useOpenTween(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listItems.setVirtual();
    this.listItems.on(UI_EVENT.CLICK_ITEM, ({ email }: CustomeEmailItem) => {
      // The detail waits for openEmail's callback. If this panel has been disposed by then,
      // nothing opens.
      if (email)
        mgrEmail.openEmail(
          email.id,
          () => this.isDisposed || ViewManager.openPanel(Panels.PanelEmailDetail, { email }),
        );
    });
    this.fill();
    // Draws the rows again twice a second, so that the time left keeps running without any
    // message.
    Timer.callLoop(0.5, () => this.listItems.refresh(), this.node);
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_EMAIL_CHANGED]: () => {
        mgrEmail.doOpenEmialDialog();
        this.bChanged = true;
      },
    });
  }

  override update(dt: number): void {
    super.update(dt);
    // Several messages within one frame lead to a single fill.
    if (this.bChanged) this.fill();
  }

  onClickOneKeyGet(): void {
    mgrEmail.obtainAllEmails();
  }

  onClickOneKeyDelete(): void {
    mgrEmail.deleteAllEmails();
  }

  private fill(): void {
    const emails = mgrEmail.getEmails();
    // Cleared before the calls below, so a change that they set off marks the panel again and is
    // not lost.
    this.bChanged = false;
    mgrEmail.doOpenEmialDialog();
    this.listItems.fill(emails, (row, email) => row.fillData(email));
    this.ctrlBCanTake.selectedIndex = Number(mgrEmail.isHaveOneCanObtain());
  }
}
