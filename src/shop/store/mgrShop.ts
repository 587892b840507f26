/*
 * Keeps the server's purchase records by good and answers from them what is left, what it costs,
 * and how long to wait. A purchase passes the local checks in buyShop, then an ad if the good is
 * paid that way, and then goes to the server, whose returned record replaces the local one. Both a
 * purchase and a full sync send SHOP_SYNC. Prices and cooldowns are computed in shopRules; this
 * class supplies the role, the record and the clock.
 */
import type { SHOP_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { links } from '../../core/links';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { SyncedRecordManager } from '../../core/managers/SyncedRecordManager';
import { heldAmountOf } from '../../items/heldAmount';
import type { ItemStack } from '../../items/itemTypes';
import { mgrGame } from '../../login/mgrGame';
import { refuseWithTip } from '../../net/operation';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { ownRole } from '../../role/ownRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import {
  coolDownOf,
  type Good,
  listedGoods,
  priceOf,
  SHOP_COST_TYPE,
  SHOP_REFRESH_TYPE,
  type ShopData,
  UNLIMITED,
} from './shopRules';

export { SHOP_COST_TYPE, SHOP_REFRESH_TYPE } from './shopRules';

declare module '../../net/Protocol' {
  interface Protocol {
    shop_sync(param: object): Record<string, ShopData | undefined>;
    /**
     * For a good paid by ad, bUseTicket carries what watchAd reported as bSpared; for other goods
     * buyShop sends false.
     */
    shop_buy(param: { shopId: string; count: number; bUseTicket: boolean }): {
      shopData: ShopData;
      itemDatas: ItemStack[];
    };
  }
  interface RoleRecords {
    mgrShop: RoleRecordOf<typeof mgrShop>;
  }
}

type Done = (ok: boolean) => void;

const SOLD_OUT = '已售罄';

/** What the player has bought in the shops. */
export class mgrShop extends SyncedRecordManager {
  static override readonly RECORD_KEY: string = 'mgrShop';
  static readonly ENERGY_SHOP_ID = 'goods_special_1';
  protected static override readonly bSyncsNextTick = true;

  /** By good. */
  static shopDatas: Record<string, ShopData | undefined> = {};
  /**
   * A missing entry means not worked out yet. A stored false is a real answer, because ?? passes
   * over only null and undefined.
   */
  private static readonly category2HasFreeGood = new Map<SHOP_CATEGORY, boolean>();

  static override readonly recordFields = kept(this, { shopDatas: 'serverRole' });

  static override onLoad(): void {
    super.onLoad();
    this.setHasFreeGoodDirty();
  }

  static getShopData(goodId: string): ShopData | undefined {
    return this.shopDatas[goodId];
  }

  static getShopBuyCount(goodId: string): number {
    return this.shopDatas[goodId]?.buyCount ?? 0;
  }

  /**
   * A good has two limits, and mgrGame decides which applies. Stock and sold-out checks must both
   * go through here to agree.
   */
  static getShopBuyLimitCount(good: Good): number {
    return mgrGame.isOpenTapAbout() ? good.tapBuyLimitCount : good.buyLimitCount;
  }

  /** A good that no shop has cannot be bought either. */
  static isShopSaleOut(goodId: string): boolean {
    const good = db.get_from_shop_db(goodId);
    if (!good) return true;
    const limit = this.getShopBuyLimitCount(good);
    return limit !== UNLIMITED && this.getShopBuyCount(goodId) >= limit;
  }

  static isEnergyAdSaleOut(): boolean {
    return this.isShopSaleOut(this.ENERGY_SHOP_ID);
  }

  /** The main shop leaves such a good out of its lists. */
  static isFreeGoodSaleOut(goodId: string): boolean {
    // A sold-out good with a price stays listed; only one whose next price is 0 counts here.
    return this.isShopSaleOut(goodId) && this.getNextPrice(goodId)[1] === 0;
  }

  /** The answer changes only with a load, a sync or a purchase. */
  static hasFreeGood(category: SHOP_CATEGORY): boolean {
    const bHas =
      this.category2HasFreeGood.get(category) ??
      listedGoods(ownRole, category).some(
        ({ id, unlockCondition }) =>
          this.getShopPriceAmount(id, 0) === 0 &&
          ownRole.holds(unlockCondition) &&
          !this.isShopSaleOut(id) &&
          this.getLeftBuyGap(id) === 0,
      );
    this.category2HasFreeGood.set(category, bHas);
    return bHas;
  }

  static setHasFreeGoodDirty(): void {
    this.category2HasFreeGood.clear();
  }

  /** Purchases left in the running period, of how many; null for a good without a limit. */
  static getStock(good: Good): [left: number, limit: number] | null {
    // The difference is held at 0 because the count may exceed the limit: with a limit of 5 and 6
    // bought, the answer is [0, 5].
    const limit = this.getShopBuyLimitCount(good);
    return limit === UNLIMITED ? null : [Math.max(0, limit - this.getShopBuyCount(good.id)), limit];
  }

  /** Seconds until the good can be bought again. */
  static getLeftBuyGap(goodId: string): number {
    const data = this.getShopData(goodId);
    // A sold-out good reports no wait. An unknown good counts as sold out and also ends here,
    // which is why the row below can be asserted to exist.
    if (!data || this.isShopSaleOut(goodId)) return 0;
    // With a buyGap of 300 and the last purchase 120 seconds ago, 180 seconds remain.
    return coolDownOf(db.get_from_shop_db(goodId)!, data, mgrGameTimer.getRealWorldTime());
  }

  static getShopPriceItemId(goodId: string, bought: number): string {
    return this.priceOf(goodId, bought)[0];
  }

  static getShopPriceAmount(goodId: string, bought: number): number {
    return this.priceOf(goodId, bought)[1];
  }

  /**
   * The price depends on how many were bought: cost entries are used in turn and the last one
   * repeats. With three entries and five purchases, the third applies.
   */
  static getNextPrice(goodId: string): [id: string, amount: number] {
    return this.priceOf(goodId, this.getShopBuyCount(goodId));
  }

  /** Such a good is bought one at a time. */
  static isPriceChange(goodId: string): boolean {
    return (db.get_from_shop_db(goodId)?.cost.length ?? 0) > 1;
  }

  /**
   * Runs the local checks before anything is sent. The callback may be left out, and it may be
   * called much later, after an ad or a server answer.
   */
  static buyShop(goodId: string, count = 1, callback?: Done): void {
    const good = db.get_from_shop_db(goodId);
    const data = this.getShopData(goodId);
    // Without a record, for instance before the first sync, the purchase fails with no tip.
    if (!good || !data) {
      callback?.(false);
      return;
    }
    const refusal = this.refusalToBuy(good, count);
    if (refusal !== null) refuseWithTip(refusal, callback);
    else if (good.costType !== SHOP_COST_TYPE.AD) this.buyShop2Server(goodId, count, false, callback);
    else
      mgrGame.watchAd(this.getNextPrice(goodId)[0], (ok, bSpared) =>
        ok ? this.buyShop2Server(goodId, count, bSpared, callback) : callback?.(false),
      );
  }

  /**
   * Sends the purchase without repeating the checks of buyShop, so callers should normally come
   * through there.
   */
  static buyShop2Server(shopId: string, count: number, bUseTicket = false, callback?: Done): void {
    // Stores the record if the server sent one, and sends SHOP_SYNC in either case so that open
    // views redraw.
    const take = (shopData: ShopData | undefined): void => {
      if (shopData) this.shopDatas[shopId] = shopData;
      MsgHandler.sendMsg(MESSAGE.SHOP_SYNC);
    };
    request(
      CLIENT_2_SERVER_CMD.SHOP_BUY,
      { shopId, count, bUseTicket },
      {
        exclusive: true,
        // The player would have to watch another ad to ask again.
        persistent: db.get_from_shop_db(shopId)?.costType === SHOP_COST_TYPE.AD,
        failTip: '购买失败',
        onOk: ({ shopData, itemDatas = [] }) => {
          take(shopData);
          this.setHasFreeGoodDirty();
          mgrTip.addGotItemTips(itemDatas);
        },
        onFail(code, { data }) {
          // A refusal can carry the server's record, which then corrects the local count. For
          // INVAILD_PARAM nothing is taken over and no message is sent.
          if (code !== SERVER_ERROR_CODE.INVAILD_PARAM) take(data?.shopData);
        },
        done: (ok) => callback?.(ok),
      },
    );
  }

  /** Whether a new day or week has begun for some good. */
  static _tryRefreshAllShop(): boolean {
    return Object.keys(this.shopDatas).some((id) => this._tryRefreshShop(id));
  }

  /**
   * Only compares times and changes nothing; the counts themselves are renewed by a sync. MONTH
   * and SEASON goods, and goods no longer in the table, give false.
   */
  static _tryRefreshShop(goodId: string): boolean {
    const refreshType = db.get_from_shop_db(goodId)?.refreshType;
    // A missing record counts as last refreshed at time 0.
    const times = [this.shopDatas[goodId]?.lastRefreshTime ?? 0, mgrGameTimer.getRealWorldTime()] as const;
    if (refreshType === SHOP_REFRESH_TYPE.DAY) return mgrGameTimer.isNextDay(...times);
    return refreshType === SHOP_REFRESH_TYPE.WEEK && mgrGameTimer.isNextWeek(...times);
  }

  static _syncShopData(done?: () => void): void {
    request(
      CLIENT_2_SERVER_CMD.SHOP_SYNC,
      {},
      {
        onOk: (_, { data }) => {
          // An answer without data keeps the records already held.
          this.shopDatas = data ?? this.shopDatas;
          // Cleared before the message goes out, so a listener that asks hasFreeGood gets an
          // answer from the new records.
          this.setHasFreeGoodDirty();
          MsgHandler.sendMsg(MESSAGE.SHOP_SYNC);
        },
        done,
      },
    );
  }

  protected static override isStale(): boolean {
    return this._tryRefreshAllShop();
  }

  protected static override sync(done: () => void): void {
    this._syncShopData(done);
  }

  private static priceOf(goodId: string, bought: number): [id: string, amount: number] {
    const good = db.get_from_shop_db(goodId);
    // An unknown good gets an empty id and amount 0, so callers must not read that 0 as free
    // without checking that the good exists.
    return good ? priceOf(ownRole, good, bought) : ['', 0];
  }

  /** The tip that tells the player why not. */
  private static refusalToBuy(good: Good, count: number): string | null {
    // The order of the checks decides which tip appears when several reasons apply: lock, wait,
    // stock, then money.
    if (!ownRole.holds(good.unlockCondition)) return good.unlockConditionDesc;
    const waitS = this.getLeftBuyGap(good.id);
    // Rounded up, so the last 0.4 seconds read 1s and not 0s.
    if (waitS > 0) return `冷却中...${Math.ceil(waitS)}s`;
    // Returns here for ad goods, because their price is a number of ads and not an item the player
    // could hold.
    if (good.costType === SHOP_COST_TYPE.AD) return this.isShopSaleOut(good.id) ? SOLD_OUT : null;
    // Without a limit the fallback is count itself, which is never greater than count. With 2
    // left, a request for 3 is refused.
    if (count > (this.getStock(good)?.[0] ?? count)) return SOLD_OUT;
    // One price stands for the whole batch: 3 at 20 each need 60. That holds only for goods with a
    // single cost entry, hence the rule at isPriceChange.
    const [itemId, amount] = this.getNextPrice(good.id);
    return heldAmountOf(itemId) < amount * count ? good.costTip : null;
  }
}

declare module '../../core/links' {
  interface Links {
    mgrShop: typeof mgrShop;
  }
}
// Lets code reach this class through links without importing this module.
links.mgrShop = mgrShop;
