import { numbers } from '../../config/enumerations';

export const POST_TITLE_TYPE = numbers({ none: -1, default: 0 });
export const POST_TYPE1 = numbers({ simple: 1, system: 2 });
export const POST_TYPE2 = numbers({ simple: 1, reply: 2, fillWish: 3, applyResult: 4, system: 101 });
export const POST_BOX_GROUP_APLICATION_STATE = numbers({ NONE: 0, LOOK: 1, AGGRE: 2, REFUSE: 3, overdue: 4 });

/** The part of a post that travels between players. */
export interface PostBase {
  type1: number;
  type2: number;
  sendTime: number;
  sendUserId: string;
  receiveUserId: string;
  /** The salutation. */
  titleId: number;
  contentId: number;
  items: { itemId: string; amount: number }[];
}

/** What a player has filled in. */
export type PostDraft = Pick<PostBase, 'type1' | 'type2'> &
  Partial<Pick<PostBase, 'receiveUserId' | 'titleId' | 'contentId' | 'items'>>;

/** Its times are 0 until they are set. */
export interface PostInfo {
  uid: number;
  base: PostBase;
  bStar: boolean;
  bLooked: boolean;
  bTaked: boolean;
  receiveTime: number;
  lookTime: number;
  starTime: number;
}

/** Both fields are JSON texts that another player has written. */
export interface UserMail {
  title?: string;
  content: string;
}

/** The answer to a call of the `UserMailService`, with that call's `userData`. Code 1 is success. */
export interface UserMailResult {
  code: number;
  msg?: string;
  userData: string;
  emailData?: UserMail[];
}

export const SDK_SEND_EMAIL_TO_USER_RESULT = 'SDK_SEND_EMAIL_TO_USER_RESULT';
export const SDK_GET_USER_EMAIL_RESULT = 'SDK_GET_USER_EMAIL_RESULT';

/** What the postbox needs of a host, and the bridge does not have. It answers on the bus, by the two names above. */
export interface UserMailService {
  sendEmailToUser(mail: { content: string; userIds: string[]; expiration: number; userData: string }): void;
  getUserEmail(query: { userId: string; userData: string }): void;
}

/** A copy of the eight fields; nothing when one of them is empty, or the items are no list of items. */
export function readPostBase(given: Partial<PostBase> | null | undefined): PostBase | undefined {
  const { type1, type2, sendTime, sendUserId, receiveUserId, titleId, contentId, items } = given ?? {};
  if (!type1 || !type2 || !sendTime || !sendUserId || !receiveUserId || !titleId || !contentId)
    return undefined;
  if (!Array.isArray(items) || !items.every(isItem)) return undefined;
  const copies = items.map(({ itemId, amount }) => ({ itemId, amount }));
  return { type1, type2, sendTime, sendUserId, receiveUserId, titleId, contentId, items: copies };
}

function isItem(item: PostBase['items'][number] | null): boolean {
  return ['string', 'number'].includes(typeof item?.itemId) && typeof item?.amount === 'number';
}

/** Nothing for a text that is no JSON. */
export function parseMailText(text: string): any {
  try {
    return JSON.parse(text);
  } catch (error) {
    console.warn('mgrPostbox: a mail cannot be read', error);
    return undefined;
  }
}
