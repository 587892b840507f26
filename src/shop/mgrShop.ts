/*
 * Keeps how often the player has bought each good and answers from it whether a good is sold out.
 * The counts arrive through the record fields of the base manager, while the limits come from the
 * shop table, so a sale-out is worked out anew at each question.
 */
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { mgrGame } from '../login/mgrGame';

declare module '../net/Protocol' {
  interface RoleRecords {
    mgrShop: RoleRecordOf<typeof mgrShop>;
  }
}

const UNLIMITED = -1;
const ENERGY_GOOD = 'goods_special_1';

/** What the player has bought in the shops. */
export class mgrShop extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrShop';

  /** By good; the count is that of the running period. */
  static shopDatas: Record<string, { buyCount: number } | undefined> = {};

  static override readonly recordFields = kept(this, { shopDatas: 'serverRole' });

  static getShopBuyCount(goodId: string): number {
    return this.shopDatas[goodId]?.buyCount ?? 0;
  }

  /**
   * The limit depends on a switch of mgrGame, so the same count can mean sold out in one state and
   * not in the other.
   */
  static getShopBuyLimitCount(good: Row<'shop_db'>): number {
    return mgrGame.isOpenTapAbout() ? good.tapBuyLimitCount : good.buyLimitCount;
  }

  /** A good that no shop has cannot be bought either. */
  static isShopSaleOut(goodId: string): boolean {
    const good = db.get_from_shop_db(goodId);
    if (!good) return true;
    const limit = this.getShopBuyLimitCount(good);
    // With a limit of 3 the third purchase sells the good out, and a limit of 0 does so from the
    // start.
    return limit !== UNLIMITED && this.getShopBuyCount(goodId) >= limit;
  }

  static isEnergyAdSaleOut(): boolean {
    return this.isShopSaleOut(ENERGY_GOOD);
  }
}

links.mgrShop = mgrShop;
