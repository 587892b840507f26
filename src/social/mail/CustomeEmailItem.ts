/*
 * Draws one row of the mail list: title, times, and the marks for opened and for rewards left to
 * take. The row keeps its record, because PanelEmail reads it from the row that was clicked.
 */
import { timeLeftText } from '../../core/helpers/timeTexts';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import {
  EMAIL_KEEP_TIME,
  type EmailRecord,
  hasUntakenAttachments,
  isDone,
  sendTimeText,
} from './EmailRecord';

@view
export class CustomeEmailItem extends bound(CustomComponentBase, 'ui://email/CustomeEmailItem', {
  CC_labelTitle: GTextField,
  CC_labelTimeBegin: GTextField,
  CC_labelTimeLeft: GTextField,
  CC_ctrlBOpen: FLAG,
  CC_ctrlBReward: FLAG,
}) {
  email: EmailRecord | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(email: EmailRecord): void {
    // In seconds: a mail sent two days ago has 604800 - 172800 = 432000 left. From 0 down it reads
    // as expired.
    const leftS = email.sendTime + EMAIL_KEEP_TIME - mgrGameTimer.getRealWorldTime();
    this.email = email;
    this.labelTitle.text = email.title;
    this.labelTimeBegin.text = sendTimeText(email);
    this.labelTimeLeft.text = leftS > 0 ? timeLeftText(leftS) : '已过期';
    this.ctrlBOpen.selectedPage = `${email.bOpened}`;
    this.ctrlBReward.selectedPage = `${hasUntakenAttachments(email)}`;
    // The red point stays until the mail is opened and its attachments are taken.
    mgrTip.addRedPoint(this, Number(!isDone(email)), -10, 20);
  }
}
