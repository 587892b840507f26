/*
 * Keeps the role's growth fund record and sells the fund's advanced version. The shared base
 * answers and claims; this class gives it the fund's track, command prefix, tip and message. A
 * push from the server replaces the record, and then the message makes open screens redraw.
 */
import { ITEM_ID } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import type { PushHandlers } from '../../core/managers/WillResetRecordManager';
import { mgrPay } from '../pay/mgrPay';
import { RewardTrackManager, type TrackClaims, type TrackUpdate } from './RewardTrackManager';
import { GROWTH_FUND, highestOf, type TrackRecord } from './trackRules';

declare module '../../net/Protocol' {
  interface Protocol extends TrackClaims<'growth_fund', { growthFundData: TrackRecord }> {}
  interface Pushes {
    growth_fund_update: { growthFundData: TrackRecord; bBuy: boolean };
  }
  interface RoleRecords {
    mgrGrowthFund: RoleRecordOf<typeof mgrGrowthFund>;
  }
}

/** Rewards along the role's levels and awakenings. Real money buys its advanced version. */
export class mgrGrowthFund extends RewardTrackManager {
  /**
   * The same name under which GROWTH_FUND.recordOf looks up the record.
   */
  static override readonly RECORD_KEY: string = 'mgrGrowthFund';
  static override readonly track = GROWTH_FUND;
  protected static override readonly commandPrefix = 'growth_fund';

  static growthFundData: TrackRecord | null = null;

  static override readonly recordFields = kept(this, { growthFundData: 'serverRole' });

  /**
   * An arrow function, so that `this` is still the class when the push arrives.
   */
  protected static override readonly pushes: PushHandlers = {
    growth_fund_update: (data) => this.onGrowthFundUpdate(data),
  };

  static override onLoad(): void {
    super.onLoad();
    // What is due depends on the role's level as well as on the fund's record, so a level gained
    // can make a reward due with no push for the fund.
    MsgHandler.registerListeners(this, { [MESSAGE.ROLE_LEVEL_UP]: () => this.setRedPointDirty() });
  }

  static onGrowthFundUpdate(update: TrackUpdate): void {
    this.onTrackUpdate(update, '解锁成长基金奖励高级版', MESSAGE.MSG_GROWTH_FUND_UPDATE_STATE);
  }

  static getGrowthFundData(): TrackRecord | null {
    return this.growthFundData;
  }

  static setGrowthFundData(growthFundData: TrackRecord): void {
    this.takeKept({ growthFundData });
  }

  static getMaxFundLevel(): number {
    return highestOf(this.track.levels());
  }

  /**
   * Does nothing without a record, and only shows a tip if the advanced version is owned already.
   */
  static buyGrowthFund(): void {
    if (this.checkCanBuy()) mgrPay.pay(ITEM_ID.GROWTH_FUND);
  }
}
