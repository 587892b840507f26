import type { ItemStack } from '../../src/items/itemTypes';
import { SERVER_2_CLIENT_CMD } from '../../src/net/SERVER_CMDS';
import type { Letter } from '../../src/social/mail/EmailRecord';
import type { Call } from './Call';

export function mailboxOf(call: Call) {
  return call.accountRecord('mgrEmail', { emails: [], lastId: 0 });
}

/** To the role that is being played, unless the letter's `ext` says otherwise. */
export function sendMail(call: Call, letter: Letter): void {
  const mailbox = mailboxOf(call);
  mailbox.emails.unshift({
    ext: JSON.stringify({ roleId: call.account.curRoleId }),
    ...letter,
    id: ++mailbox.lastId,
    sendTime: call.nowS,
    bOpened: false,
    bObtained: false,
  });
  call.push(SERVER_2_CLIENT_CMD.EMAIL_UPDATE, mailbox.emails);
}

/** An attachment: a title for so many days from the taking on. */
export function timedTitle(itemId: string, days: number): ItemStack {
  return { itemId, amount: 1, param: { days } };
}
