/*
 * Runs the player's mailbox: listing, opening, collecting attachments and deleting. Commands that
 * name mails go through ownMail, which hides mails that have expired or are meant for another
 * role. Collecting hands each attachment to unpack, which decides whether it is a purchase, a lent
 * title, an item with its own data or a plain amount. Mails are removed through discard, which
 * replaces the stored list.
 */
import { ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { ItemStack } from '../../../src/items/itemTypes';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { ownedTip } from '../../../src/shop/pay/payRules';
import {
  EMAIL_KEEP_TIME,
  type EmailRecord,
  hasUntakenAttachments,
  isForRole,
} from '../../../src/social/mail/EmailRecord';
import { asStacks, type Call, MOST_AMOUNT } from '../Call';
import type { Commands, Start } from '../Commands';
import { mailboxOf, sendMail } from '../mail';
import { fieldsOf, idIn, listOf, rowOf, text, whole } from '../params';
import { grantPairs, sellerOf } from '../products';
import { Refusal } from '../Refusal';
import { lendTitle } from './looks';

const MOST_IDS = 1000;

export const mailStart: Start = (call) => {
  // A mailbox with a nonzero lastId gets no welcome mail, even if its list is empty by now.
  if (mailboxOf(call).lastId) return;
  sendMail(call, {
    title: '欢迎来到营地',
    content: '勇者，你终于来了！\n山林里的魔物越来越多，大家都盼着你。这点盘缠请收下，路上用得着。',
    attachments: asStacks([
      [ITEM_ID.DIAMOND, 50],
      [ITEM_ID.COIN, 500],
    ]),
  });
};

export const mailCommands: Commands = {
  request_emails: (call) => discard(call, (email) => hasExpired(call, email)),
  open_email(call, param) {
    const email = ownMail(call, whole(param.id, 1));
    if (!email) throw new Refusal(SERVER_ERROR_CODE.NO_ITEM);
    email.bOpened = true;
  },
  obtain_email_reward(call, param) {
    const { found, invalidIds } = mailsNamed(call, param.ids);
    // The items are worked out before the flags below are set, because the filter has to see which
    // mails are still untaken. A mail that was collected earlier adds no items but is not an
    // error.
    const itemDatas = found
      .filter(hasUntakenAttachments)
      .flatMap(({ attachments }) => attachments.flatMap((one) => unpack(call, one)));
    for (const email of found) email.bOpened = email.bObtained = true;
    return { itemDatas, invalidIds };
  },
  /** A mail whose attachments wait stays. */
  delete_email(call, param) {
    const { found, invalidIds } = mailsNamed(call, param.ids);
    // A mail kept back for its attachments appears in neither answer list: it was found, so it is
    // not invalid, and it is not deleted.
    const deleteIds = found.filter((email) => !hasUntakenAttachments(email)).map(({ id }) => id);
    discard(call, ({ id }) => deleteIds.includes(id));
    return { deleteIds, invalidIds };
  },
  debug_email_add(call, param) {
    const attachments = listOf(param.attachments, 50, (one): ItemStack => {
      // A stack with its own param is limited to amount 1, since unpack gives the whole stack one
      // uuid.
      const { itemId, amount, param: own } = fieldsOf<ItemStack>(one);
      return {
        itemId: idIn('item_db', itemId),
        amount: whole(amount, 1, own ? 1 : MOST_AMOUNT),
        param: own ? fieldsOf(own) : null,
      };
    });
    const ext = param.ext === undefined ? undefined : text(param.ext);
    sendMail(call, { title: text(param.title), content: text(param.content, 2000), attachments, ext });
  },
};

function hasExpired(call: Call, { sendTime }: EmailRecord): boolean {
  // A mail is gone from the very second its keeping time is reached.
  return sendTime + EMAIL_KEEP_TIME <= call.nowS;
}

/** Answers those that stay. */
function discard(call: Call, goes: (email: EmailRecord) => boolean): EmailRecord[] {
  const mailbox = mailboxOf(call);
  mailbox.emails = mailbox.emails.filter((email) => !goes(email));
  return mailbox.emails;
}

function ownMail(call: Call, id: number): EmailRecord | undefined {
  const email = mailboxOf(call).emails.find((one) => one.id === id);
  // A missing mail, one for another role and an expired one all look the same to the caller.
  return email && isForRole(email, call.account.curRoleId) && !hasExpired(call, email) ? email : undefined;
}

function mailsNamed(call: Call, given: unknown): { found: EmailRecord[]; invalidIds: number[] } {
  // Duplicate ids are merged, so a mail named twice in one request is unpacked once: [4, 4, 7]
  // becomes [4, 7].
  const ids = [...new Set(listOf(given, MOST_IDS, (id) => whole(id, 1)))];
  // The client drops those that have run out, and the next push must not bring them back.
  discard(call, (email) => ids.includes(email.id) && hasExpired(call, email));
  return {
    found: ids.flatMap((id) => ownMail(call, id) ?? []),
    invalidIds: ids.filter((id) => !ownMail(call, id)),
  };
}

/** A purchase takes effect; a title with `days` is lent; a thing that comes with its own particulars gets an identity. */
function unpack(call: Call, { itemId, amount, param }: ItemStack): ItemStack[] {
  // The purchase test comes first, so for such an id the param plays no part. The purchase itself
  // is listed in the answer ahead of what it delivered.
  if (db.get_from_pay_db(itemId, true)) return [{ itemId, amount }, ...deliverAsGift(call, itemId)];
  if (param?.days) {
    lendTitle(call, itemId, param.days);
    return [{ itemId, amount }];
  }
  // The new uuid stands after the spread, so it replaces one that the attachment may carry.
  if (param) return call.grant([{ itemId, amount, param: { ...param, uuid: call.players.nextNumber() } }]);
  return grantPairs(call, [[itemId, amount]]);
}

/** A player who has the good already gets its price. */
function deliverAsGift(call: Call, payId: string): ItemStack[] {
  if (ownedTip(call.role, payId))
    return grantPairs(call, [[ITEM_ID.PAY_CURRENCY, rowOf('pay_db', payId).price]]);
  // Some goods answer without itemDatas, such as the first charge gift, whose rewards are claimed
  // later; the default keeps the answer a list.
  const { itemDatas = [] } = sellerOf(payId).deliver(call, payId);
  // The mail's answer carries items alone, so changes that the delivery made to the shop record
  // reach the client by this push.
  call.push(SERVER_2_CLIENT_CMD.PAY_CARD_UPDATE, call.role.record('mgrPayShop'));
  return itemDatas;
}
