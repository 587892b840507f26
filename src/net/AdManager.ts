/*
 * Opens and closes ads through the SDK bridge and matches the host's later answers to the code
 * that asked. An opening passes the gate, gets a serial number under which its callback is kept,
 * and goes to the host; the answer comes back as a message that carries the number. Panels are the
 * second source of openings: messages about opened and closed views trigger one-time ads and feed
 * two StandingAd objects. All state is static, and onLoad must run first, because it registers the
 * listeners for both kinds of message.
 */
import { db } from '../config/db';
import type { ItemPair } from '../config/fields';
import type { Row } from '../config/tables';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { FrameworkAdapter } from '../core/FrameworkAdapter';
import { Timer } from '../core/flow/Timer';
import { time } from '../core/helpers/clock';
import { random } from '../core/helpers/random';
import { links } from '../core/links';
import { Manager } from '../core/managers/Manager';
import { ItemManager } from '../items/ItemManager';
import { AluManager } from './AluManager';
import { CopManager } from './CopManager';
import { SdkBridgeQVSDKV7 } from './SdkBridgeQVSDKV7';
import { StandingAd } from './StandingAd';
import { StatisticalManager } from './StatisticalManager';

/**
 * The items are empty unless ok is true. The result is handed on as the host, or the shortcut for
 * instant success, delivered it.
 */
export type AdCallback = (ok: boolean, items: ItemPair[], result: any) => void;
type AdEvent = Row<'ad_event_db'>;
type UserData = Record<string, unknown>;

/**
 * One frame at 60 frames per second, in seconds.
 */
const TICK_S = 1 / 60;

/**
 * The tunable of each kind of ad. `ad_type_open_in_guide` holds those whose ads may open while a guide runs.
 */
const GUIDE_GATES = {
  reward: 'a_reward_ad_ratios',
  trigger: 'a_trigger_ad_ratios',
  deamon: 'a_deamon_ad_ratios',
  custom: 'a_custom_ad_ratios',
} as const;

/** The type of an ad, by the thousands of its number. */
const TYPE_OF_THOUSAND: Readonly<Record<number, string>> = {
  1: 'video',
  2: 'inter',
  3: 'banner',
  4: 'custom',
};

/** Decides whether an ad may show, has the host show it, and keeps the ads that belong to panels. */
export class AdManager extends Manager {
  protected static override readonly bIndispensable = true;
  /**
   * Asked in onViewOpen only; a direct call of openAdEvent for a trigger ad does not look at it.
   */
  static bTriggerAdEnabled = true;
  static bDeamonAdEnabled = true;
  static bCustomAdEnabled = true;
  /** Reward ads succeed without being shown. */
  static bRewardAdDirectSuccess = false;
  /** Logs why a gate is shut, and opens the ad all the same. */
  static bDebug = false;
  /** The next opening's number, by which its results find their caller. */
  static AD_EVENT_SERIAL_NUMBER = 0;
  /**
   * An entry stays until a failed opening or a reward result takes it out. A successful opening
   * alone leaves it, since the reward is still to come.
   */
  static readonly serialNumber_2_fRewardCallback = new Map<unknown, AdCallback>();
  /** When ads were last opened, in seconds of the device's clock, by group of cooldown. */
  static readonly lastOpenTimes = new Map<string, number>();
  /**
   * Holds names of tunables from GUIDE_GATES, not kinds of ads, because an event is recognised by
   * its ratioCopId.
   */
  static readonly ad_type_open_in_guide = new Set<string>();

  /**
   * The switch is passed as a function, so a later change of the flag is seen without building the
   * object again.
   */
  private static readonly deamonAd = AdManager.standingAd('deamon', () => AdManager.bDeamonAdEnabled);
  private static readonly customAd = AdManager.standingAd('custom', () => AdManager.bCustomAdEnabled);

  static override onLoad(): void {
    super.onLoad();
    // Permissions to open during a guide do not outlast a new load; whoever needs one must give it
    // again.
    AdManager.ad_type_open_in_guide.clear();
    MsgHandler.registerListeners(AdManager, {
      [BaseMsg.SDK_OPEN_ADV_RESULT]: (result) => AdManager.onOpened(result),
      [BaseMsg.SDK_REWARD_ADV_RESULT]: (result) => AdManager.onRewarded(result),
      [BaseMsg.VIEW_MANAGER_VIEW_OPEN]: ({ viewName }) => AdManager.onViewOpen(viewName),
      [BaseMsg.VIEW_MANAGER_VIEW_CLOSE]: ({ viewName }) => AdManager.onViewClose(viewName),
    });
  }

  /** The panels whose ads are shown now. */
  static get currDeamonAdOwnerViewName(): string | null {
    return AdManager.deamonAd.owner;
  }
  static get currCustomAdOwnerViewName(): string | null {
    return AdManager.customAd.owner;
  }

  // ---- switches ----

  static setRewardAdDirectSuccess(flag: boolean): void {
    AdManager.bRewardAdDirectSuccess = flag;
  }
  static setTriggerEnabled(flag: boolean): void {
    AdManager.bTriggerAdEnabled = flag;
  }
  static setbDeamonEnabled(flag: boolean): void {
    AdManager.bDeamonAdEnabled = flag;
  }
  static setbCustomAdEnabled(flag: boolean): void {
    AdManager.bCustomAdEnabled = flag;
  }
  static setRewardAdStateInGuide(flag: boolean): void {
    AdManager.allowInGuide('reward', flag);
  }
  static setTriggerAdStateInGuide(flag: boolean): void {
    AdManager.allowInGuide('trigger', flag);
  }
  static setDeamonAdStateInGuide(flag: boolean): void {
    AdManager.allowInGuide('deamon', flag);
  }
  static setCustomAdStateInGuide(flag: boolean): void {
    AdManager.allowInGuide('custom', flag);
  }

  /**
   * An event whose ratioCopId is not one of the four names in GUIDE_GATES, an empty one included,
   * cannot be let through a guide this way.
   */
  private static allowInGuide(kind: keyof typeof GUIDE_GATES, flag: boolean): void {
    if (flag) AdManager.ad_type_open_in_guide.add(GUIDE_GATES[kind]);
    else AdManager.ad_type_open_in_guide.delete(GUIDE_GATES[kind]);
  }

  // ---- the gate ----

  /** Each call draws anew where the event has a chance below 100 percent. */
  static checkCanOpen(
    adEventId: string,
    bSkipRatio = false,
    bIgnoreCd = false,
    bIgnoreCount = false,
  ): boolean {
    const event = db.get_from_ad_event_db(adEventId, true);
    if (!event || !meetsCondition(event)) return false;
    // The draw comes before the cooldown and the count, so a lost draw ends the check early.
    // Callers that go on to open the ad should pass bSkipCheck to openAdEvent, or chance would
    // decide twice: 50 percent would become 25.
    if (!bSkipRatio && !winsDraw(event)) return false;
    if (!bIgnoreCd && AdManager.getRemainCd(adEventId) > 0) return false;
    // Zero or less means no views left, so an event without a limit must be given a positive count
    // by the adapter.
    if (!bIgnoreCount && AdManager.getRemainCount(adEventId) <= 0) return false;
    return AdManager.checkGuideStateByCopId(event.ratioCopId);
  }

  static checkGuideStateByCopId(copId: string): boolean {
    return !links.GuideManager.hasGuideRunning() || AdManager.ad_type_open_in_guide.has(copId);
  }

  /** Whether the manager as a whole is on, or whether one event could ever open. */
  static override isEnabled(adEventId?: string): boolean {
    // Without an event this is the base class's question about the manager.
    if (adEventId === undefined) return super.isEnabled();
    const event = db.get_from_ad_event_db(adEventId, true);
    // Cooldown, count and guide are left out because they pass with time; an event held up by them
    // is still enabled.
    return !!event && meetsCondition(event) && ratioOf(event) > 0;
  }

  /** Why an ad would not open now. Where chance decides, this draws anew. */
  static _debug_checkCanOpen(adEventId: string): string | undefined {
    // The checks run in the order of checkCanOpen, so the text names the first one that fails.
    const event = db.get_from_ad_event_db(adEventId, true);
    if (!event) return `ad_event_db未配置[${adEventId}`;
    if (!meetsCondition(event)) return `condition[${event.condition}]未通过`;
    if (!winsDraw(event)) return `cop[${event.ratioCopId}-${event.ratioCopIndex}]概率未通过`;
    if (AdManager.getRemainCd(adEventId) > 0) return 'cd中';
  }

  /** Why an ad could never open. */
  static _debug_isEnabled(adEventId: string): string | undefined {
    const event = db.get_from_ad_event_db(adEventId, true);
    if (!event) return `ad_event_db未配置[${adEventId}`;
    if (!meetsCondition(event)) return `condition[${event.condition}]未通过`;
    if (ratioOf(event) <= 0) return `cop[${event.ratioCopId}-${event.ratioCopIndex}]概率为0`;
  }

  /** In seconds, like the next. */
  static getCd(adEventId: string): number {
    const event = db.get_from_ad_event_db(adEventId, true);
    // An event without a tunable for its cooldown has none, and can open again at once as far as
    // time is concerned.
    return event?.cdCopId ? CopManager.getNumberValue(event.cdCopId, event.cdCopIndex) : 0;
  }
  static getRemainCd(adEventId: string): number {
    // The device's clock may have been set back.
    const sinceS = Math.abs(time() - AdManager.getLastOpenTime(adEventId));
    // With a cooldown of 30 and an opening 10 seconds ago, 20 remain. A group that was never
    // opened counts from second 0 of the clock, so its cooldown has long run out.
    return Math.max(0, AdManager.getCd(adEventId) - sinceS);
  }
  static markOpenTime(adEventId: string): void {
    // Stored under the group's key, so one opening starts the cooldown of the whole group.
    AdManager.lastOpenTimes.set(cdKeyOf(adEventId), time());
  }
  static getLastOpenTime(adEventId: string): number {
    return AdManager.lastOpenTimes.get(cdKeyOf(adEventId)) ?? 0;
  }

  static getRemainCount(adEventId: string): number {
    // The manager keeps no count of its own: this and the next three methods pass the question to
    // FrameworkAdapter, whose functions must be set before the gate is used.
    return FrameworkAdapter.AdManager_getRemainCount(adEventId);
  }
  static reduceRemainCount(adEventId: string): void {
    FrameworkAdapter.AdManager_reduceRemainCount(adEventId);
  }
  static getSkipCount(): number {
    return FrameworkAdapter.AdManager_getSkipCount();
  }
  static reduceSkipCount(): void {
    FrameworkAdapter.AdManager_reduceSkipCount();
  }

  // ---- opening and closing ----

  /** The callback runs once at most, and not at all for an ad that the gate stops. */
  static openAdEvent(
    adEventId: string,
    userData?: UserData | null,
    bSkipCheck = false,
    callback?: AdCallback | null,
    multitonRewardMsg?: string | null,
    bFreeAd = false,
  ): void {
    const event = db.get_from_ad_event_db(adEventId);
    if (!event) {
      console.warn('AdManager.openAdEvent adEventData not found! adEventId:', adEventId);
      return;
    }
    // Both bSkipCheck and bFreeAd pass the whole gate, cooldown included. The callback of an
    // opening that is stopped here is never stored.
    if (!bSkipCheck && !bFreeAd && !AdManager.checkCanOpen(adEventId)) {
      if (!AdManager.bDebug) return;
      console.log('  未通过检测:', AdManager._debug_checkCanOpen(adEventId));
    }
    // The first opening gets 0, so 0 is a valid number and must not be taken for a missing one.
    const serialNumber = AdManager.AD_EVENT_SERIAL_NUMBER++;
    // Drops null and undefined but keeps 0, false and ''.
    const present = Object.entries(userData ?? {}).filter(([, value]) => value != null);
    // The event and the number come last, so a caller's data cannot overwrite what the results are
    // matched by.
    const request: UserData = { ...Object.fromEntries(present), adEventId, serialNumber };
    // The cooldown begins with the request, whether or not the host then manages to show the ad.
    AdManager.markOpenTime(adEventId);
    // Must come before the branch for instant success, which looks the callback up within this
    // same call.
    if (typeof callback === 'function') AdManager.serialNumber_2_fRewardCallback.set(serialNumber, callback);
    MsgHandler.sendMsg(BaseMsg.AD_MANAGER_TRIG_AD, { adEventId });
    const { advId } = event;
    // Runs the host's two answers here and now, so the callback has been called before openAdEvent
    // returns. No skip is used up while the switch lets reward ads succeed directly.
    if (AdManager.succeedsAtOnce(adEventId, bFreeAd)) {
      if (!AdManager.bRewardAdDirectSuccess) AdManager.reduceSkipCount();
      // Here userData is the object itself, while the host gets it as JSON text. onRewarded reads
      // fields from it, so the bridge's messages must carry it parsed.
      const result = { code: 1, msg: 'success', advId, userData: request, actualShowCount: 0 };
      AdManager.onOpened({ ...result, type: '', rewardType: '', style: '' });
      AdManager.onRewarded({ ...result, bFreeAd });
      return;
    }
    const type = typeOf(event);
    const userText = JSON.stringify(request);
    SdkBridgeQVSDKV7.openAdv(advId, userText, advId, layoutOf(event), multitonRewardMsg, type);
    // Sent with 2 for an ad handed to the host, as against the 1 of onAdUiShow for a visible
    // offer. Instant successes return earlier and send nothing here.
    StatisticalManager.videoPointEvent(String(advId), 2);
  }

  static closeAdEvent(adEventId: string): void {
    const event = db.get_from_ad_event_db(adEventId);
    if (event) SdkBridgeQVSDKV7.closeAdv(event.advId, undefined, typeOf(event));
    else console.warn('AdManager.closeAdEvent adEventData not found! adEventId:', adEventId);
  }

  /** The offer of an ad has become visible. */
  static onAdUiShow(adEventId: string): void {
    const event = db.get_from_ad_event_db(adEventId, true);
    if (event) StatisticalManager.videoPointEvent(String(event.advId), 1);
  }

  private static succeedsAtOnce(adEventId: string, bFreeAd: boolean): boolean {
    // Instant success is for events named reward_ alone; other ads go to the host even when
    // bFreeAd is set.
    if (!adEventId.startsWith('reward_')) return false;
    return AdManager.bRewardAdDirectSuccess || bFreeAd || AdManager.getSkipCount() > 0;
  }

  // ---- results of the host ----

  private static onOpened(result: any): void {
    // A failed opening will bring no reward, so the caller is told now. With other codes the
    // callback waits for the reward result.
    if (result.code === 0) AdManager.callBack(result, false, []);
  }

  /**
   * The items that the table grants go to `FrameworkAdapter`, which adds none: rewards come from the server.
   */
  private static onRewarded(result: any): void {
    // The event is found through userData, not through the callback, so items are handled for
    // openings without a callback too. If the table has no such event, nothing happens and no
    // callback runs.
    const { userData } = result;
    const event = db.get_from_ad_event_db(userData.adEventId, true);
    if (!event) return;
    const bRewarded = result.code === 1;
    let items: ItemPair[] = [];
    if (bRewarded) {
      const boxes = event.rewardBoxIds?.length
        ? FrameworkAdapter.ItemManager_openItemBoxs(event.rewardBoxIds)
        : [];
      // Fixed items and the contents of boxes are merged first and converted afterwards, so the
      // adapter sees one combined list. That converted list is what the tips and the callback get.
      items = ItemManager.combineItems([(event.rewrds ?? []) as ItemPair[], boxes]);
      items = FrameworkAdapter.Itemmanager_convertItems(items);
      FrameworkAdapter.ItemManager_addItems(items, 1, FrameworkAdapter.ITEM_CHANGE_REASON_AD);
      FrameworkAdapter.TipManager_addGotItemTips(items);
      // A view counts once it is rewarded; an ad that fails or is broken off leaves the count as
      // it was.
      AdManager.reduceRemainCount(userData.adEventId);
      // Written before the message goes out, so that its listeners find the number in userData.
      userData.actualShowCount = result.actualShowCount;
      MsgHandler.sendMsg(BaseMsg.AD_MANAGER_REWARD_AD_SUCCESS, userData);
    }
    // Runs for failures too, then with no items. It comes last, so a callback that asks for the
    // remaining count sees the reduced one.
    AdManager.callBack(result, bRewarded, items);
  }

  private static callBack(result: any, ok: boolean, items: ItemPair[]): void {
    const { serialNumber } = result.userData;
    const callback = AdManager.serialNumber_2_fRewardCallback.get(serialNumber);
    // Removed before the call, so a repeated result, or a callback that throws or opens another
    // ad, cannot run it a second time. A number that is not in the map is passed over.
    AdManager.serialNumber_2_fRewardCallback.delete(serialNumber);
    callback?.(ok, items, result);
  }

  // ---- ads of panels ----

  private static standingAd(kind: 'deamon' | 'custom', isOn: () => boolean): StandingAd {
    // The kind makes up the column names of the panel table: 'deamon' reads deamonAdMode and
    // deamonAdEventId.
    return new StandingAd({
      mode: `${kind}AdMode`,
      eventId: `${kind}AdEventId`,
      isOn,
      checkCanOpen: (adEventId) => AdManager.checkCanOpen(adEventId),
      // The gate is skipped here because checkCanOpen above is the place where StandingAd asks; a
      // second draw would lower the chance.
      open: (adEventId) => AdManager.openAdEvent(adEventId, null, true),
      close: (adEventId) => AdManager.closeAdEvent(adEventId),
    });
  }

  private static onViewOpen(viewName: string): void {
    if (!links.ViewManager.isPanelViewName(viewName)) return;
    const row = db.get_from_panel_db(viewName, true);
    // Settled before the standing ads hear of the panel, so an ad they open, and the cooldown it
    // starts, cannot change the answer. A panel without a row has no trigger.
    const bTrigger = row?.triggerAdMode === 1 && AdManager.checkCanOpen(row.triggerAdEventId);
    AdManager.deamonAd.onPanelOpen(viewName);
    AdManager.customAd.onPanelOpen(viewName);
    if (bTrigger && AdManager.bTriggerAdEnabled) AdManager.openAdEvent(row.triggerAdEventId, null, true);
    AdManager.refreshPanelAds();
  }

  private static onViewClose(viewName: string): void {
    if (!links.ViewManager.isPanelViewName(viewName)) return;
    AdManager.deamonAd.onPanelClose(viewName);
    AdManager.customAd.onPanelClose(viewName);
    // Waits one tick, so a panel that opens in place of the closed one within that time is already
    // counted when the ads are compared.
    Timer.callLater(TICK_S, () => AdManager.refreshPanelAds());
  }

  private static refreshPanelAds(): void {
    AdManager.deamonAd.refresh();
    AdManager.customAd.refresh();
  }
}

function meetsCondition({ condition }: AdEvent): boolean {
  // An event without a condition passes.
  return !condition || AluManager.parseLogicExpressions(condition);
}

/** In per cent. */
function ratioOf({ ratioCopId, ratioCopIndex }: AdEvent): number {
  // An event without a tunable has the full 100 percent.
  return ratioCopId ? CopManager.getNumberValue(ratioCopId, ratioCopIndex) : 100;
}

function winsDraw(event: AdEvent): boolean {
  const ratio = ratioOf(event);
  // At 100 or more nothing is drawn. The draw starts at 1, so a ratio of 0 can never win.
  return ratio >= 100 || random(1, 100) <= ratio;
}

/** Events of one group share their cooldown. */
function cdKeyOf(adEventId: string): string {
  // An empty group counts as none, and the event then has a cooldown of its own under its id.
  return db.get_from_ad_event_db(adEventId, true)?.cdGroup || adEventId;
}

function typeOf({ advType, advId }: AdEvent): string | undefined {
  // A type in the table wins. Otherwise 3001 / 1000 is cut to 3, which means 'banner'; numbers
  // outside the four listed thousands give undefined.
  return advType || TYPE_OF_THOUSAND[Math.floor(Number(advId) / 1000)];
}

function layoutOf({ layout }: AdEvent): object | null {
  // Written as a negated >= so that a missing layout is caught too: undefined >= 4 is false, but
  // undefined < 4 would be false as well and let it through.
  if (!(layout?.length >= 4)) return null;
  const [x, y, width, height] = layout;
  return { x, y, width, height };
}

declare module '../core/links' {
  // Code that goes through links sees just this one method; whatever else it needs must be added
  // to the Pick.
  interface Links {
    AdManager: Pick<typeof AdManager, 'onAdUiShow'>;
  }
}
// Runs when the module is loaded, so links.AdManager is there only after something has imported
// it.
links.AdManager = AdManager;
