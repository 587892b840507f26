import { Panels } from '../../config/Panels';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { ownRole } from '../../role/ownRole';
import { mgrPanelQueue } from '../../ui/feedback/mgrPanelQueue';
import { ViewManager } from '../../ui/views/ViewManager';
import { hasMonthCard } from '../privilegeSums';

declare module '../../net/Protocol' {
  interface RoleRecords {
    mgrPayShop: RoleRecordOf<typeof mgrPayShop>;
  }
}

const FIRST_CHARGE_DAYS = 3;

/** Of the goods for pay currency it knows only the month card and the first-charge gift so far. */
export class mgrPayShop extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrPayShop';

  static firstChargeGiftBuyTime = 0;
  static firstChargeGiftObtainDays = 0;
  static lastFirstChargeGiftObtainTime = 0;
  static monthCardOpenTime = 0;
  /** In days. */
  static monthCardDuration = 0;
  /** It lasts for the run, also through a change of roles. */
  private static bFirstChargeGiftOpened = false;

  static override readonly recordFields = kept(this, {
    firstChargeGiftBuyTime: 'serverRole',
    firstChargeGiftObtainDays: 'serverRole',
    lastFirstChargeGiftObtainTime: 'serverRole',
    monthCardOpenTime: 'serverRole',
    monthCardDuration: 'serverRole',
  });

  static isMonthCardVaild(): boolean {
    return hasMonthCard(ownRole);
  }

  static getFirstChargeGiftObtainDays(): number {
    return this.firstChargeGiftObtainDays;
  }

  static isCanFirstChargeGiftGetToday(): boolean {
    const now = mgrGameTimer.getRealWorldTime();
    return this.firstChargeGiftBuyTime > 0 && mgrGameTimer.isNextDay(this.lastFirstChargeGiftObtainTime, now);
  }

  static setFirstChargeGiftOpened(): void {
    this.bFirstChargeGiftOpened = true;
  }

  /** Offers the gift once in a run. */
  static tryOpenFirstChargeGiftPanel(): void {
    if (this.bFirstChargeGiftOpened || this.firstChargeGiftObtainDays >= FIRST_CHARGE_DAYS) return;
    const bDue = this.firstChargeGiftBuyTime
      ? this.isCanFirstChargeGiftGetToday()
      : mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.FIRST_CHARGE_GIFT);
    if (!bDue || !ViewManager.isPanelViewName(Panels.PanelFirstChargeGift)) return;
    mgrPanelQueue.tryAddPanel('FUNCTION', Panels.PanelFirstChargeGift);
    this.setFirstChargeGiftOpened();
  }
}
