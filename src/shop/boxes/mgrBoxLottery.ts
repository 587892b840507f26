/*
 * Holds the level, experience and guarantee counters of the box kinds and runs their draws against
 * the server. The three lottery methods first check the cost or the ads left, then meet in `draw`,
 * which sends the command, stores the returned state and passes on the items. Prices, ad counters
 * and red points are looked up through the stored level, so they can change with an answer that
 * raises it. `loadDefault` fills in kinds without data, so the lookups also work before a sync.
 */
import { db } from '../../config/db';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { pickCost } from '../../items/costs';
import { heldAmountOf } from '../../items/heldAmount';
import type { ItemStack } from '../../items/itemTypes';
import { mgrGame } from '../../login/mgrGame';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { GuideManager } from '../../ui/feedback/GuideManager';
import { mgrTip } from '../../ui/feedback/mgrTip';
import {
  BOX_LOTTERY_CATEGORY,
  type BoxData,
  type BoxLevel,
  boxCostsOf,
  hasNextBoxLevel,
  newBoxData,
} from './boxRules';

export { BOX_LOTTERY_CATEGORY } from './boxRules';

type Category = BOX_LOTTERY_CATEGORY;
/**
 * The three draw commands share this shape. The reply brings the full new state of the kind, which
 * replaces the stored one.
 */
type Draw = (param: { category: Category }) => { category: Category; data: BoxData; itemDatas: ItemStack[] };
type Drawn = (itemDatas: ItemStack[]) => void;

declare module '../../net/Protocol' {
  interface Protocol {
    box_lottery_sync(): RoleRecords['mgrBoxLottery'];
    box_lottery_once: Draw;
    box_lottery_ten: Draw;
    box_lottery_once_ad: Draw;
  }
  interface RoleRecords {
    mgrBoxLottery: RoleRecordOf<typeof mgrBoxLottery>;
  }
}

const GEM_GUIDE = 160;

/** Boxes of three kinds. Each kind has a level, which rises as its boxes are opened. */
export class mgrBoxLottery extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrBoxLottery';

  /**
   * A kind can be absent here, for example from a kept record, so readers should go through
   * `getData`.
   */
  static lotteryDatas: Partial<Record<Category, BoxData>> = {};

  static override readonly recordFields = kept(this, { lotteryDatas: 'serverRole' });

  static override onLoad(): void {
    super.onLoad();
    this.loadDefault();
  }

  static loadDefault(): void {
    // Only gaps are filled. Data that is already there stays untouched.
    for (const category of Object.values(BOX_LOTTERY_CATEGORY)) this.lotteryDatas[category] ??= newBoxData();
  }

  static isHaveAllLotteryDatas(): boolean {
    return Object.values(BOX_LOTTERY_CATEGORY).every((category) => this.lotteryDatas[category]);
  }

  static getData(category: Category): BoxData {
    // The stand-by object is not stored, so changes made to it would be lost.
    return this.lotteryDatas[category] ?? newBoxData();
  }

  static getLevel(category: Category): number {
    return this.getData(category).level;
  }

  static getConfig(category: Category): BoxLevel | null {
    return db.get_from_box_lottery_level_db(category, this.getLevel(category));
  }

  static hasNextLevel(category: Category, level: number): boolean {
    return hasNextBoxLevel(category, level);
  }

  static getMaxLevel(category: Category): number {
    // Counts up as long as the table has a following row: rows 1 to 5 give 5. A gap in the levels
    // would end the count early, and an empty table gives 1.
    let level = 1;
    while (this.hasNextLevel(category, level)) level++;
    return level;
  }

  /** The item whose amount is the number of boxes that ads can still open today. */
  static getAdCountItemId(category: Category): string {
    const adEventId = this.getConfig(category)?.dailyAdEventId;
    // A missing config row, event id or event leads to the fallback here instead of an error.
    return (adEventId && db.get_from_ad_event_db(adEventId)?.remainCountItemId) ?? '';
  }

  static hasAdCount(category: Category): boolean {
    return heldAmountOf(this.getAdCountItemId(category)) > 0;
  }

  /** `done` hears of a success only. */
  static syncData(done?: () => void): void {
    request(CLIENT_2_SERVER_CMD.BOX_LOTTERY_SYNC, null, {
      failTip: '宝箱数据获取失败',
      onOk: (reply) => {
        // The reply is taken over first, so `done` already reads the new data.
        this.takeKept(reply);
        done?.();
      },
    });
  }

  /** A draw that has come to nothing calls back with an empty list. */
  static lotteryOnce(category: Category, callback?: Drawn): void {
    // A refusal calls back before this method returns. Callers that keep a busy flag must
    // therefore set it before the call.
    if (this.checkCost(category, 1)) this.draw(CLIENT_2_SERVER_CMD.BOX_LOTTERY_ONCE, category, callback);
    else callback?.([]);
  }

  static lotteryTen(category: Category, callback?: Drawn): void {
    if (this.checkCost(category, 10)) this.draw(CLIENT_2_SERVER_CMD.BOX_LOTTERY_TEN, category, callback);
    else callback?.([]);
  }

  /** `callback` hears of a success only, and `onFail` of every other end. */
  static lotteryOnceAd(category: Category, callback?: Drawn, onFail?: () => void): void {
    if (!this.hasAdCount(category)) {
      mgrTip.showMsgTip('广告次数已用完，请明日再来！');
      onFail?.();
      return;
    }
    // An answer without items counts as a failure, so that exactly one of the two callbacks is
    // chosen.
    const drawn: Drawn = (itemDatas) => (itemDatas.length ? callback?.(itemDatas) : onFail?.());
    // The server is asked for the box only after the ad has been reported as watched. Otherwise
    // `onFail` ends the attempt without a request.
    const onAd = (ok: boolean): void =>
      ok ? this.draw(CLIENT_2_SERVER_CMD.BOX_LOTTERY_ONCE_AD, category, drawn) : onFail?.();
    mgrGame.watchAd(this.getConfig(category)!.dailyAdEventId, onAd);
  }

  /** One key and ten keys light the points, whatever the table asks. */
  static hasSingleRedPoint(category: Category): boolean {
    // Only the item of the primary cost counts, so being able to pay the secondary one lights
    // nothing. With 9 keys this point is lit and the one for ten boxes is not.
    return heldAmountOf(this.getConfig(category)?.consumeOneTimes[0] ?? '') >= 1;
  }

  static hasTenRedPoint(category: Category): boolean {
    return heldAmountOf(this.getConfig(category)?.consumeTenTimes[0] ?? '') >= 10;
  }

  static hasBoxRedPoint(): boolean {
    if (!mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.SHOP) || !this.isHaveAllLotteryDatas()) return false;
    const hasKeys = (category: Category) => this.hasSingleRedPoint(category) || this.hasTenRedPoint(category);
    // Gem keys count only once the guide has reached GEM_GUIDE, while rune keys count without that
    // condition. Boxes of the category PROP light no point here.
    return (
      (GuideManager.isGuideReached(GEM_GUIDE) && hasKeys(BOX_LOTTERY_CATEGORY.GEMSTONE)) ||
      hasKeys(BOX_LOTTERY_CATEGORY.RUNE)
    );
  }

  private static checkCost(category: Category, boxes: 1 | 10): boolean {
    const level = this.getConfig(category);
    // Either the primary or the secondary cost will do. The choice made here is not sent along, as
    // `draw` passes only the category.
    if (level && pickCost(...boxCostsOf(level, boxes))) return true;
    mgrTip.showMsgTip('消耗不足！');
    return false;
  }

  private static draw(
    cmd: 'box_lottery_once' | 'box_lottery_ten' | 'box_lottery_once_ad',
    category: Category,
    callback?: Drawn,
  ): void {
    // It stays empty unless `onOk` fills it, so after a failed request `done` hands on an empty
    // list.
    let drawn: ItemStack[] = [];
    request(
      cmd,
      { category },
      {
        exclusive: true,
        // The player would have to watch another ad to ask again.
        persistent: cmd === CLIENT_2_SERVER_CMD.BOX_LOTTERY_ONCE_AD,
        failTip: '抽奖失败！',
        onOk: (reply) => {
          // The state is stored before `callback` runs, so a screen that refills itself there sees
          // the new level. A reply without data leaves the old state in place.
          if (reply.data) this.lotteryDatas[reply.category ?? category] = reply.data;
          drawn = reply.itemDatas ?? [];
        },
        done: () => callback?.(drawn),
      },
    );
  }
}
