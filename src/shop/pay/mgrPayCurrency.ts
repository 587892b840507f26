import { mgrPetSprint } from '../../activities/sprint/members/mgrPetSprint';
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { type AccountRecordOf, kept } from '../../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { StatisticalManager } from '../../net/StatisticalManager';
import { ccIsValid } from '../../platform/engine/validity';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import type { PayPage } from './PanelPay';

declare module '../../net/Protocol' {
  interface Pushes {
    pay_currency_update: { currencyCount: number };
  }
  interface AccountRecords {
    mgrPayCurrency: AccountRecordOf<typeof mgrPayCurrency>;
  }
}

/** A product as the host sells it; its price is in hundredths. */
type PriceEntry = Record<'proName' | 'price' | 'payCode' | 'currency', string>;

const BALANCE_EVENT = 72011;

/** The currency that real money buys. It belongs to the account, and is not in the item store. */
export class mgrPayCurrency extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrPayCurrency';

  static currencyCount = 0;
  /** By pay id, as last fetched in this run. */
  static payInfo: Record<string, PriceEntry> = {};
  /** Opens what the player has asked for last, until it is open. */
  private static openAsked: (() => void) | undefined;

  static override readonly recordFields = kept(this, { currencyCount: 'serverAccount' });

  protected static override readonly pushes: PushHandlers = {
    pay_currency_update: ({ currencyCount = this.currencyCount }) => {
      if (currencyCount !== this.currencyCount) StatisticalManager.commonEvent(BALANCE_EVENT, currencyCount);
      this.currencyCount = currencyCount;
      MsgHandler.sendMsg(MESSAGE.MSG_PAY_CURRENCY_UPDATE_UI);
    },
  };

  static getCurrencyItemId(): string {
    return ITEM_ID.PAY_CURRENCY;
  }

  static getCurrencyName(): string {
    return db.get_from_item_db(ITEM_ID.PAY_CURRENCY)?.name ?? '';
  }

  static showCurrencyNotEnoughTip(): void {
    mgrTip.showMsgTip(`${this.getCurrencyName()}不足`);
  }

  static getCurrencyCount(): number {
    return this.currencyCount;
  }

  /** Calls back only when the host has told its prices. */
  static getOnlinePayInfo(callback?: () => void): void {
    SdkBridgeQVSDKV7.getOnlinePayInfo(undefined, ({ code, payInfo }) => {
      if (code !== 1) {
        mgrTip.showMsgTip('获取支付信息失败！');
        return;
      }
      const entries = Object.entries<Partial<PriceEntry> | null>(payInfo ?? {});
      this.payInfo = Object.fromEntries(entries.map(([payId, entry]) => [payId, priceEntryOf(entry)]));
      callback?.();
    });
  }

  static tryShowCurrencyPanel(): void {
    this.openWithPrices(() => ViewManager.openPanel(Panels.PanelPayCurrency));
  }

  static tryShowPayPanel(context?: { page?: PayPage }): void {
    this.openWithPrices(() => ViewManager.openPanel(Panels.PanelPay, context));
  }

  /** Once however often he asks, and not when he has left the screen where he asked: the host may be slow. */
  private static openWithPrices(open: () => void): void {
    const panels = ViewManager.getPanels();
    this.openAsked = () => {
      if (panels.some((panel) => ccIsValid(panel) && panel.visible)) open();
    };
    this.getOnlinePayInfo(() => {
      this.openAsked?.();
      this.openAsked = undefined;
    });
  }

  static tryShowPetSprintPanel(page?: number): void {
    if (mgrPetSprint.isActivityOpen()) ViewManager.openPanel(Panels.PanelPetSprint, { page });
  }
}

function priceEntryOf(entry: Partial<PriceEntry> | null): PriceEntry {
  const text = (field: keyof PriceEntry): string => String(entry?.[field] ?? '');
  return {
    proName: text('proName'),
    price: text('price'),
    payCode: text('payCode'),
    currency: text('currency'),
  };
}
