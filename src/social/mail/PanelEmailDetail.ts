/*
 * Shows one mail with its text and attachments, and lets the player take or delete it. The context
 * says which mail it is, while the current state is looked up in mgrEmail at each fill. After a
 * successful claim nothing is drawn by hand: MSG_EMAIL_CHANGED runs fill again, which shows the
 * rewards as taken.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, pages, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomEmailRewardItem } from './CustomEmailRewardItem';
import { CustomEmialDetailItem } from './CustomEmialDetailItem';
import { type EmailRecord, sendTimeText } from './EmailRecord';
import { mgrEmail } from './mgrEmail';

declare module '../../ui/view' {
  interface Contexts {
    PanelEmailDetail: { email: EmailRecord };
  }
}

@view
export class PanelEmailDetail extends bound(PopupBase, 'ui://email/PanelEmailDetail', {
  CC_labelTitle: GTextField,
  CC_labelSendTime: GTextField,
  CC_listContent: listOf(() => CustomEmialDetailItem),
  CC_listRewards: listOf(() => CustomEmailRewardItem),
  CC_ctrlBReward: pages(2),
  CC_ctrlBObtained: pages(2),
  CC_buttonObtain: [GButton, 'onClickObtain'],
  CC_buttonDelete: [GButton, 'onClickDelete'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '邮件详情';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listRewards.setVirtual();
    this.fill();
    // The method is passed bare, so registerListeners has to call it on the object given first.
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_EMAIL_CHANGED]: this.fill });
  }

  onClickObtain(): void {
    const { id } = this.context.email;
    mgrEmail.obtainEmailAttachment([id], (ok, invalidIds, itemDatas) => {
      // A request can succeed and still bring nothing: no items, with this id among the invalid
      // ones, means that the mail has run out, and the panel closes. A failed request leaves it
      // open for another try.
      if (!ok) mgrTip.showMsgTip('领取邮件奖励失败!');
      else if (!itemDatas.length && invalidIds.includes(id)) {
        mgrTip.showMsgTip('领取邮件奖励失败，邮件已失效!');
        this.close();
      }
    });
  }

  onClickDelete(): void {
    // Closes only from the callback, so the panel stays while the deletion is under way.
    mgrEmail.deleteEmail([this.context.email.id], () => this.close());
  }

  private fill(): void {
    // A push replaces the list's records, and only those learn that they have been taken.
    const { email } = this.context;
    // A mail that is gone from the list is still drawn, from the record that the panel was opened
    // with.
    const { title, content, attachments, bObtained } = mgrEmail.findEmail(email.id) ?? email;
    this.labelTitle.text = title;
    this.labelSendTime.text = sendTimeText(email);
    this.listContent.fill([content], (row) => row.fillData(content));
    this.listRewards.fill(attachments, (cell, item) => cell.fillData(item, bObtained));
    this.ctrlBReward.selectedIndex = Number(attachments.length > 0);
    this.ctrlBObtained.selectedIndex = Number(bObtained);
  }
}
