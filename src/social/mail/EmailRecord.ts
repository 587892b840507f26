import type { ItemStack } from '../../items/itemTypes';

/** Seconds from a mail's sending to its end. */
export const EMAIL_KEEP_TIME = 604800;

export interface EmailRecord {
  id: number;
  title: string;
  content: string;
  sendTime: number;
  attachments: ItemStack[];
  bOpened: boolean;
  bObtained: boolean;
  /** JSON. A `roleId` in it keeps the mail to that role of the account. */
  ext?: string;
}

declare module '../../net/Protocol' {
  interface AccountRecords {
    mgrEmail: { emails: EmailRecord[]; lastId: number };
  }
  interface Pushes {
    email_update: EmailRecord[];
  }
}
