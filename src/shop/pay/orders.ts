import { type MemberOf, names } from '../../config/enumerations';
import type { ItemStack } from '../../items/itemTypes';

/** The client sets the first status, and the server all others. */
export const PAY_STATUS = names(
  'NEED_PAY',
  'PAYING',
  'NEED_QUERY',
  'QUERYING',
  'CHECK_DELIVER',
  'NEED_DELIVER',
  'DELIVERING',
);
export type PAY_STATUS = MemberOf<typeof PAY_STATUS>;

/** One purchase for real money. */
export interface Order {
  orderId: string;
  payId: string;
  /** In milliseconds. */
  time: number;
  payStatus: PAY_STATUS;
  /** JSON text whose `roleId` names the role that has bought. */
  ext: string;
}

/** By order id, of all roles of the account. */
export type Orders = Record<string, Order>;

/** What a purchase has brought. */
export interface RewardsInfo {
  itemDatas?: ItemStack[];
  monthCardOpenTime?: number;
  monthCardDuration?: number;
  monthCardPlusOpenTime?: number;
  monthCardPlusDuration?: number;
  lifetimeCardOpenTime?: number;
  buyedGifts?: Record<string, number>;
}
