/*
 * Holds the account's mails in one list, which server replies and pushes fill, and carries out
 * opening, claiming and deleting. Those three change the list only once the server has answered:
 * `drop` takes mails out through `keep`, `mark` edits records in place. MSG_EMAIL_CHANGED then
 * tells listeners to read the list again. Views for the player go through `getEmails`, which
 * filters by the current role, while lookups by id search the mails of the whole account. The red
 * point combines a flag for new mail with a count taken from the list.
 */
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { kept } from '../../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { mgrAccount } from '../../login/mgrAccount';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrPet } from '../../pets/mgrPet';
import { mgrTip } from '../../ui/feedback/mgrTip';
import {
  type EmailRecord,
  hasUntakenAttachments,
  isDone,
  isForRole,
  type Letter,
  targetRoleIdOf,
} from './EmailRecord';

export { EMAIL_KEEP_TIME } from './EmailRecord';

/**
 * Merged into the shared interfaces, so that `request`, the push handlers and the account record
 * are typed from here. The `invalidIds` of a reply are mails this client then removes from its own
 * list.
 */
declare module '../../net/Protocol' {
  interface Protocol {
    request_emails(param: object): EmailRecord[];
    open_email(param: { id: number }): void;
    obtain_email_reward(param: { ids: number[] }): { itemDatas: ItemStack[]; invalidIds: number[] };
    delete_email(param: { ids: number[] }): { deleteIds: number[]; invalidIds: number[] };
    debug_email_add(param: Letter): void;
  }
  interface Pushes {
    email_update: EmailRecord[];
  }
  interface AccountRecords {
    mgrEmail: { emails: EmailRecord[]; lastId: number };
  }
}

type Done = (ok: boolean) => void;

const NOTHING_TO_TAKE = '没有可领取的邮件奖励!';

/**
 * The tips for purchases that come by mail and take effect at once, by the category of their `pay_db` row.
 */
const APPLIED_TIPS: Readonly<Record<string, string>> = {
  LIFE_TIME_CARD: '终身卡已自动使用!',
  MONTH_CARD: '月卡已自动使用!',
  MONTH_CARD_PLUS: '至尊月卡已自动使用!',
  FIRST_CHARGE_GIFT: '首充礼包已自动使用!',
  WAR_ORDER: '战令已自动使用!',
};

const announce = (): void => MsgHandler.sendMsg(MESSAGE.MSG_EMAIL_CHANGED);

/** The account's mailbox. A role sees the mails that name it, and those that name none. */
export class mgrEmail extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrEmail';

  /**
   * Covers all roles of the account, so code that shows mails to the player should read
   * `getEmails` instead.
   */
  static emails: EmailRecord[] = [];
  /** Something has come since the player last saw the list. */
  static bNeedUpdateRedDot = false;

  static override readonly recordFields = kept(this, { emails: 'serverAccount' });

  /**
   * A push without data is taken as an empty mailbox.
   */
  protected static override readonly pushes: PushHandlers = {
    email_update: (_, { data }) => this.onEmailUpdate(data ?? []),
  };

  /**
   * The message goes out last, so that listeners find both the new list and the raised flag.
   */
  static onEmailUpdate(emails: EmailRecord[]): void {
    console.log('邮件更新 onEmailUpdate', emails);
    this.bNeedUpdateRedDot = true;
    this.keep(emails);
    announce();
  }

  static getEmails(): EmailRecord[] {
    return this.emails.filter((email) => isForRole(email, mgrAccount.getCurRoleId()));
  }

  static findEmail(id: number): EmailRecord | undefined {
    return this.emails.find((email) => email.id === id);
  }

  /**
   * Gives 0 for an id that is not in the list.
   */
  static getEmailTargetRoleId(id: number): number {
    const email = this.findEmail(id);
    return email ? targetRoleIdOf(email) : 0;
  }

  /**
   * False only for a known mail that names another role. An unknown id gives true.
   */
  static isCanHandleEmail(id: number): boolean {
    const email = this.findEmail(id);
    return !email || isForRole(email, mgrAccount.getCurRoleId());
  }

  static isHaveAttachment(): boolean {
    return this.getEmails().some(hasUntakenAttachments);
  }

  static isHaveNoOpen(): boolean {
    return this.getEmails().some(({ bOpened }) => !bOpened);
  }

  /**
   * An unread mail without attachments is enough, so this can be true when there is nothing to
   * take.
   */
  static isHaveOneCanObtain(): boolean {
    return this.isHaveAttachment() || this.isHaveNoOpen();
  }

  static doOpenEmialDialog(): void {
    this.bNeedUpdateRedDot = false;
  }

  /**
   * While the flag is up the amount is 1, even if every mail is read and claimed. After the list
   * has been looked at, the inherited amount counts again.
   */
  static override getRedPointAmount(): number {
    return this.bNeedUpdateRedDot ? 1 : super.getRedPointAmount();
  }

  /**
   * Sends no MSG_EMAIL_CHANGED itself, so a caller that must redraw does it in the callback.
   */
  static requestEmails(callback?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.REQUEST_EMAILS,
      {},
      {
        exclusive: true,
        onOk: (_, { data }) => this.keep(data ?? []),
        done: (ok) => callback?.(ok),
      },
    );
  }

  static openEmail(id: number, callback?: Done): void {
    // Only the current role's mails are searched: another role's mail calls back with false. One
    // already opened calls back with true, and neither case sends a request.
    const email = this.getEmails().find((one) => one.id === id);
    if (!email || email.bOpened) {
      callback?.(!!email);
      return;
    }
    request(
      CLIENT_2_SERVER_CMD.OPEN_EMAIL,
      { id },
      {
        failTip: '打开失败!',
        onOk: () => this.mark([id], { bOpened: true }),
        onFail: (code) => console.log('打开邮件失败, code:', code),
        // Runs for failure as well as success, so listeners are told in both cases.
        done(ok) {
          callback?.(ok);
          announce();
        },
      },
    );
  }

  /** While the same claim is on its way, a second one does nothing and does not call back. */
  static obtainEmailAttachment(
    wanted: readonly number[],
    callback?: (ok: boolean, invalidIds: number[], itemDatas: ItemStack[]) => void,
  ): void {
    // Leaves out unknown and already claimed mails. With 2 claimed and 9 unknown, a wish for [1,
    // 2, 9] sends [1].
    const ids = wanted.filter((id) => this.emails.some((email) => email.id === id && !email.bObtained));
    request(
      CLIENT_2_SERVER_CMD.OBTAIN_EMAIL_ATTACHMENT,
      { ids },
      {
        exclusive: true,
        // Invalid mails leave the list first, so the marks reach only those that remain: with ids
        // [1, 2, 3] and 2 invalid, 1 and 3 are marked. A claimed mail also counts as opened.
        onOk: ({ itemDatas = [], invalidIds = [] }) => {
          this.drop(invalidIds);
          this.mark(ids, { bOpened: true, bObtained: true });
          showTaken(itemDatas);
          callback?.(true, invalidIds, itemDatas);
          announce();
        },
        onFail: () => callback?.(false, [], []),
      },
    );
  }

  static deleteEmail(wanted: readonly number[], callback?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.DELETE_EMAIL,
      { ids: wanted.filter((id) => this.findEmail(id)) },
      {
        exclusive: true,
        failTip: '删除邮件失败!',
        // Mails the server calls invalid leave the list together with the deleted ones.
        onOk: ({ deleteIds = [], invalidIds = [] }) => this.drop([...deleteIds, ...invalidIds]),
        done(ok) {
          callback?.(ok);
          announce();
        },
      },
    );
  }

  static obtainAllEmails(): void {
    if (!this.isHaveOneCanObtain()) {
      mgrTip.showMsgTip(NOTHING_TO_TAKE);
      return;
    }
    // The ids may include claimed mails, since the claim filters them out. `showTaken` has already
    // shown its own tips when this callback runs, so a success with neither items nor invalid ids
    // adds none.
    this.obtainEmailAttachment(idsOf(this.getEmails()), (ok, invalidIds, itemDatas) => {
      if (!ok) mgrTip.showMsgTip('领取所有邮件奖励失败!');
      else if (itemDatas.length) mgrTip.showMsgTip('领取所有邮件奖励成功!');
      else if (invalidIds.length) mgrTip.showMsgTip('领取所有邮件奖励失败，邮件已失效!');
    });
  }

  static deleteAllEmails(): void {
    const ids = idsOf(this.getEmails().filter(isDone));
    // Only success is announced here; the tip for a failure comes from `deleteEmail`.
    if (ids.length) this.deleteEmail(ids, (ok) => ok && mgrTip.showMsgTip('删除邮件成功!'));
    else mgrTip.showMsgTip('没有邮件可以删除!');
  }

  static debugAddEmail(title: string, content: string, attachments: ItemStack[], ext?: string): void {
    request(CLIENT_2_SERVER_CMD.DEBUG_EMAIL_ADD, { title, content, attachments, ext });
  }

  /**
   * The pet is really added through `mgrPet` before it is attached, and no mail is sent if that
   * yields nothing. The role id in `ext` addresses the mail to the current role.
   */
  static testDebugAddEmail(petId: string, quality: number): void {
    const pet = mgrPet.addPet(petId, quality);
    if (pet)
      this.debugAddEmail(
        '测试邮件',
        '测试邮件内容',
        [pet],
        JSON.stringify({ roleId: mgrAccount.getCurRoleId() }),
      );
  }

  /**
   * Either 0 or 1, however many mails are waiting.
   */
  protected static override countRedPoints(): number {
    return Number(this.isHaveOneCanObtain());
  }

  private static keep(emails: EmailRecord[]): void {
    this.takeKept({ emails });
  }

  private static drop(ids: readonly number[]): void {
    this.keep(this.emails.filter(({ id }) => !ids.includes(id)));
  }

  /**
   * The records are changed in place without passing through `keep`, so the red point has to be
   * marked dirty here.
   */
  private static mark(ids: readonly number[], marks: Partial<EmailRecord>): void {
    for (const email of this.emails) if (ids.includes(email.id)) Object.assign(email, marks);
    this.setRedPointDirty();
  }
}

function idsOf(emails: readonly EmailRecord[]): number[] {
  return emails.map(({ id }) => id);
}

function showTaken(items: readonly ItemStack[]): void {
  if (items.length) mgrTip.addGotItemTips(items);
  else mgrTip.showMsgTip(NOTHING_TO_TAKE);
  for (const { itemId } of items) {
    // An item without a `pay_db` row, or with a category outside the table, finds no text and gets
    // no extra tip.
    const tip = APPLIED_TIPS[db.get_from_pay_db(itemId, true)?.category ?? ''];
    if (tip) mgrTip.showMsgTip(tip);
  }
}
