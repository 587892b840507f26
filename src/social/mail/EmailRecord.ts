import { formatFullTime } from '../../core/helpers/timeTexts';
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

export type Letter = Pick<EmailRecord, 'title' | 'content' | 'attachments' | 'ext'>;

export function hasUntakenAttachments({ attachments, bObtained }: EmailRecord): boolean {
  return !bObtained && attachments.length > 0;
}

/** Nothing is lost when such a mail is deleted. */
export function isDone(email: EmailRecord): boolean {
  return email.bOpened && !hasUntakenAttachments(email);
}

export const sendTimeText = ({ sendTime }: EmailRecord): string =>
  formatFullTime(1000 * sendTime, '%y/%m/%d  %H:%TM:%S');

/** 0 when it is for every role. */
export function targetRoleIdOf({ ext }: EmailRecord): number {
  try {
    return (ext && JSON.parse(ext)?.roleId) || 0;
  } catch {
    console.error(`解析邮件透传字段失败: ${ext}`);
    return 0;
  }
}

export function isForRole(email: EmailRecord, roleId: number): boolean {
  return ['0', String(roleId)].includes(String(targetRoleIdOf(email)));
}
