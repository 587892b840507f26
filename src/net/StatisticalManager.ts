/*
 * Turns game events into flat lists of texts and hands them to the SDK bridge. View messages,
 * subscribed to in onLoad, and direct calls both end in an event method; these go through post,
 * which makes every entry a text, to postMegadata, which passes the list on. The once variants
 * first ask markOnce, whose log is read from the stored record at load and written back with each
 * new key.
 */
import { db } from '../config/db';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { FrameworkAdapter } from '../core/FrameworkAdapter';
import { links } from '../core/links';
import { Manager } from '../core/managers/Manager';
import { flags } from '../platform/engine/flags';
import { SdkBridgeQVSDKV7 } from './SdkBridgeQVSDKV7';

type Id = string | number;

/**
 * Names the stored record for reading and writing alike. Under another key the old log is not
 * found, and events already told would be sent again.
 */
const RECORD_KEY = 'StatisticalManager';

/** Events for the host's statistics: short lists of texts, the first of which names the kind. */
export class StatisticalManager extends Manager {
  protected static override readonly bIndispensable = true;
  static bDebug = false;
  /** What may be told once only, on this device. */
  static onceEventIdLog: Record<string, 1> = {};
  /** How often each list was posted; counted in the editor's preview. */
  static readonly previewCounts = new Map<string, number>();

  static override onLoad(): void {
    super.onLoad();
    StatisticalManager.loadRecord();
    MsgHandler.registerListeners(StatisticalManager, {
      // Opening and closing a view post the same id from its panel row, so the two events pair up.
      // A view without a row posts nothing; a row without an id posts '0'.
      [BaseMsg.VIEW_MANAGER_VIEW_OPEN]: ({ viewName }) => {
        const panel = db.get_from_panel_db(viewName, true);
        if (panel) StatisticalManager.onStageStart(panel.durationStatisticId);
      },
      [BaseMsg.VIEW_MANAGER_VIEW_CLOSE]: ({ viewName }) => {
        const panel = db.get_from_panel_db(viewName, true);
        if (panel) StatisticalManager.onStageEnd(panel.durationStatisticId);
      },
      [BaseMsg.VIEW_MANAGER_BUTTON_CLICK]: ({ viewName, buttonVarName }) => {
        const button = db.get_from_panel_button_click_statistic_db(viewName, buttonVarName, true);
        if (button) StatisticalManager.commonEvent(button.statisticId);
      },
    });
  }

  static override loadRecord(): void {
    // Spread, since whatever else lies in the log's place could not be written to.
    const record = FrameworkAdapter.RecordManager_getData(RECORD_KEY);
    // With no record yet, spreading undefined gives an empty log.
    StatisticalManager.onceEventIdLog = { ...record?.onceEventIdLog };
  }

  static override saveRecord(): void {
    const { onceEventIdLog } = StatisticalManager;
    FrameworkAdapter.RecordManager_setData(RECORD_KEY, { onceEventIdLog });
  }

  // ---- events ----

  static onStageStart(id: Id | undefined, subId: Id = 0, bGuide = inGuide()): void {
    // onStageStart(12) outside a guide posts ['levelStart', '12', '0', '0'].
    StatisticalManager.post('levelStart', id, subId, bGuide);
  }

  static onStageEnd(id: Id | undefined, result: Id = 0, extra: Id = 0, bGuide = inGuide()): void {
    // The five zeros hold places in the list: they keep the guide flag at the tenth entry.
    StatisticalManager.post('levelComplete', id, result, extra, 0, 0, 0, 0, 0, bGuide);
  }

  static onAddItemAmount(itemId: Id, amount: number, reason: Id, bGuide = inGuide()): void {
    // The third entry tells gain (1) from loss (0). The amount goes out with the sign the caller
    // gave it.
    StatisticalManager.post('coinChange', itemId, 1, amount, reason, bGuide);
  }

  static onSubItemAmount(itemId: Id, amount: number, reason: Id, bGuide = inGuide()): void {
    StatisticalManager.post('coinChange', itemId, 0, amount, reason, bGuide);
  }

  static onItemBought(itemId: Id, amount: number, price: Id = 0, bGuide = inGuide()): void {
    StatisticalManager.post('itemBuy', itemId, Math.abs(amount), price, bGuide);
  }

  static onBuyAction(value1: Id, value2: Id, value3: Id, bGuide = inGuide()): void {
    StatisticalManager.post('buyAction', value1, value2, value3, bGuide);
  }

  static commonEvent(eventId: Id, value1: Id | null = '', value2: Id | null = '', bGuide = inGuide()): void {
    // Null becomes an empty text here, because post would turn it into '0'.
    StatisticalManager.post('commonEvent', eventId, value1 ?? '', value2 ?? '', bGuide);
  }

  static commonEventBugReport(text1: string, text2: string, text3: string): void {
    // The layout differs from commonEvent: the texts are entries six to eight, and there is no
    // guide flag.
    StatisticalManager.post('commonEvent', 99999, 0, 0, 0, text1, text2, text3);
  }

  /** Point 1: the offer of an ad is seen; 2: the ad is asked for. */
  static videoPointEvent(advId: string, point: number, bGuide = inGuide()): void {
    StatisticalManager.post('videoPointEvent', advId, point, bGuide);
  }

  static commonEventOnce(eventId: Id, bGuide = inGuide()): void {
    // The key is marked before the event is posted, so an event that fails on its way is not tried
    // again.
    if (StatisticalManager.markOnce(String(eventId))) StatisticalManager.commonEvent(eventId, '', '', bGuide);
  }

  static commonEventStateOnce(eventId: Id, state: Id, bGuide = inGuide()): void {
    // Each state counts on its own: event 12 in state 3 is logged as '12_3', apart from the plain
    // '12' of commonEventOnce.
    if (StatisticalManager.markOnce(`${eventId}_${state}`))
      StatisticalManager.commonEvent(eventId, state, '', bGuide);
  }

  // ---- posting ----

  static postMegadata(event: readonly string[]): void {
    if (!flags.BUILD && flags.windows) {
      const key = event.join('-');
      StatisticalManager.previewCounts.set(key, (StatisticalManager.previewCounts.get(key) ?? 0) + 1);
    }
    if (StatisticalManager.bDebug) console.log('StatisticalManager:postMegadata(data)', event);
    SdkBridgeQVSDKV7.postMegadata(event);
  }

  static logAllData(): void {
    console.log('--- statistics start ---');
    // Sorts a copy by text, so '10' comes before '9'. Map keys are unique, which is why the
    // comparison has no case for equals.
    for (const [key, count] of [...StatisticalManager.previewCounts].sort(([a], [b]) => (a < b ? -1 : 1)))
      console.log(`[${key}][${count}]`);
    console.log('--- statistics end ---');
  }

  static override _runInspection(): boolean {
    // The columns checked are the ones the button click listener looks up and reads.
    return StatisticalManager._inspectionDb('panel_button_click_statistic_db', 'mm', {
      viewName: 'S',
      buttonVarName: 'S',
      statisticId: 'I',
    });
  }

  private static post(...event: (Id | boolean | undefined)[]): void {
    // Booleans become '1' or '0', null and undefined become '0', and an empty text stays empty:
    // post('levelStart', undefined, 0, true) gives ['levelStart', '0', '0', '1'].
    StatisticalManager.postMegadata(
      event.map((entry) => String(typeof entry === 'boolean' ? Number(entry) : (entry ?? 0))),
    );
  }

  private static markOnce(key: string): boolean {
    // An own-property test, so that a key such as 'constructor' is not taken as marked through the
    // prototype.
    if (Object.hasOwn(StatisticalManager.onceEventIdLog, key)) return false;
    StatisticalManager.onceEventIdLog[key] = 1;
    StatisticalManager.saveRecord();
    return true;
  }
}

/**
 * As a default parameter this is evaluated at each call, so the flag tells the state at the moment
 * of the event.
 */
function inGuide(): boolean {
  return FrameworkAdapter.GuideManager_hasGuideRunning();
}

declare module '../core/links' {
  interface Links {
    StatisticalManager: Pick<
      typeof StatisticalManager,
      'onStageStart' | 'onStageEnd' | 'onAddItemAmount' | 'onSubItemAmount'
    >;
  }
}
links.StatisticalManager = StatisticalManager;
