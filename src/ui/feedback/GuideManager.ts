/*
 * Keeps the guides by id, updates them in a loop and decides which one may run. A guide asks here
 * to start, cancel or complete; the manager compares the id with runningGuide, calls the guide's
 * own method and then changes runningGuide. loadRecord builds or resets the guides and applies the
 * stored completions, and saveRecord writes them back after a completion or a manual mark. Start,
 * cancel and complete do nothing while the manager isn't enabled.
 */
import { db } from '../../config/db';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { Timer } from '../../core/flow/Timer';
import { isArray } from '../../core/helpers/values';
import { links } from '../../core/links';
import { Manager } from '../../core/managers/Manager';
import { AluManager } from '../../net/AluManager';
import { GComponent } from '../../platform/toolkit/GComponent';
import { objectOf } from '../../platform/toolkit/ObjectTransform';
import { ViewManager } from '../views/ViewManager';
import type { Guide } from './Guide';
import type { GuideRow } from './guideTypes';

declare module '../../net/Protocol' {
  interface Protocol {
    /** `Storage` sends it whenever the record has changed. */
    guide_complete(param: GuideRecord): void;
  }
  interface RoleRecords {
    mgrGuide: GuideRecord;
  }
}

interface GuideRecord {
  /**
   * Repeating guides are not listed here.
   */
  completedGuideIds?: number[];
  manualMarkCompleteGuideIds?: Record<string, true>;
}

const RECORD_KEY = 'guide';
const UPDATE_S = 1 / 60;

/** Owns the tutorials; at most one runs at a time. */
export class GuideManager extends Manager {
  /** By id, in rising order. */
  static guides = new Map<number, Guide>();
  static runningGuide: Guide | undefined;
  static bDisableGuide = false;
  static bStrict = false;
  static strictModeTimeout = 3;
  /** Others may add marks; they go out with the next save. */
  static manualMarkCompleteGuideIds: Record<string, true> = {};
  /**
   * Held so that a second onLoad can stop the former loop; with two loops the guides would be
   * updated twice as often.
   */
  private static updating: Timer | undefined;

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(GuideManager, {
      [BaseMsg.GUIDE_DISABLE]: () => GuideManager.disableGuide(),
    });
    GuideManager.loadRecord();
    GuideManager.updating?.stop();
    GuideManager.updating = Timer.callLoop(
      UPDATE_S,
      ({ deltaTime }) => GuideManager.updateGuides(deltaTime),
      true,
    );
  }

  static updateGuides(seconds: number): void {
    for (const guide of GuideManager.guides.values()) guide.update(seconds);
  }

  // ---- running ----

  /** Does not ask whether the guide has been completed. */
  static tryStartGuide(id: number): void {
    if (!GuideManager.checkEnabled() || GuideManager.bDisableGuide || GuideManager.runningGuide) return;
    // The map has numbers as keys, so an id that comes as '7' must become 7 to be found.
    const guide = GuideManager.guides.get(Number(id));
    const first = firstRow(id);
    if (!guide || !first || !mayStart(first)) return;
    guide.start();
    GuideManager.runningGuide = guide;
  }
  static cancelGuide(id: number): void {
    // A request for a guide other than the running one is ignored, so it can't end the present
    // one.
    if (!GuideManager.checkEnabled() || !GuideManager.isRunning(id)) return;
    GuideManager.runningGuide!.cancel();
    GuideManager.runningGuide = undefined;
  }
  static completeGuide(id: number): void {
    if (!GuideManager.checkEnabled() || !GuideManager.isRunning(id)) return;
    console.log('完成引导', id, firstRow(id)?.desc);
    GuideManager.runningGuide!.complete();
    GuideManager.runningGuide = undefined;
    // Comes after complete(), because saveRecord collects the guides that already report
    // themselves completed.
    GuideManager.saveRecord();
  }
  private static isRunning(id: number): boolean {
    return GuideManager.runningGuide?.id === Number(id);
  }
  /** No guide starts any more for the rest of the run. */
  static disableGuide(): void {
    if (!GuideManager.checkEnabled()) return;
    // Set before the cancel, so a start asked for in its course is already refused.
    GuideManager.bDisableGuide = true;
    if (GuideManager.runningGuide) GuideManager.cancelGuide(GuideManager.runningGuide.id);
  }

  static hasGuideRunning(): boolean {
    return GuideManager.checkEnabled() && !!GuideManager.runningGuide;
  }
  static getRunnungGuideId(): number | undefined {
    return GuideManager.runningGuide?.id;
  }
  static getRunningStepIndex(): number | undefined {
    return GuideManager.runningGuide?.stepIndex;
  }
  static isGuideCompleted(id: number): boolean {
    const guide = GuideManager.guides.get(Number(id));
    // An id without a guide is never completed, even if it is marked.
    return !!guide && (!!GuideManager.manualMarkCompleteGuideIds[id] || guide.isCompleted());
  }
  /** Whether the player has yet to complete the guide. One that the tables lack keeps nobody waiting. */
  static isGuideAhead(id: number): boolean {
    return GuideManager.guides.has(Number(id)) && !GuideManager.isGuideCompleted(id);
  }
  /** Whether what the guide explains may be shown: it is behind the player, or running. */
  static isGuideReached(id: number): boolean {
    return !GuideManager.isGuideAhead(id) || GuideManager.getRunnungGuideId() === id;
  }
  /** The guide counts as completed from now on; its steps are left alone. */
  static manualMarkComplete(id: number): void {
    GuideManager.manualMarkCompleteGuideIds[id] = true;
    GuideManager.saveRecord();
  }
  /**
   * Leaving out the timeout sets it back to 3 and doesn't keep the former one.
   */
  static setStrictMode(on: boolean, timeout = 3): void {
    GuideManager.bStrict = on;
    GuideManager.strictModeTimeout = timeout;
  }

  // ---- record ----

  static override loadRecord(): void {
    // Forgotten first, because the guides are cancelled directly below and not through
    // cancelGuide.
    GuideManager.runningGuide = undefined;
    const ids = Object.values(db.get_guide_db()).flatMap(([first]) => (first ? [Number(first.id)] : []));
    const known = GuideManager.guides;
    // A map keeps the order of insertion, so on a first load the sorting also settles the order of
    // the updates.
    for (const id of ids.sort((a, b) => a - b)) {
      const guide = known.get(id);
      // A known guide is kept and reset: its listeners go and it returns to idle, also from
      // completed.
      if (guide) guide.cancel();
      else known.set(id, FrameworkAdapter.Guide_new(id));
    }
    const record: GuideRecord = FrameworkAdapter.RecordManager_getData(RECORD_KEY) ?? {};
    // A copy, so marks added later don't reach into the loaded record.
    GuideManager.manualMarkCompleteGuideIds = { ...record.manualMarkCompleteGuideIds };
    const marked = Object.keys(GuideManager.manualMarkCompleteGuideIds).map(Number);
    const completed = isArray(record.completedGuideIds) ? record.completedGuideIds : [];
    // An id in both lists is completed twice, with no further effect, and one without a guide is
    // skipped.
    for (const id of [...completed, ...marked]) known.get(Number(id))?.complete();
    // A pass of no length lets the states asked for above take effect now, so idle guides already
    // hear their start events.
    GuideManager.updateGuides(0);
  }

  static override saveRecord(): void {
    // A repeating guide reports itself completed until it is back in idle; it is left out so that
    // a later load doesn't complete it.
    const completed = [...GuideManager.guides.values()].filter(
      (guide) => guide.isCompleted() && !firstRow(guide.id)?.bRepeat,
    );
    FrameworkAdapter.RecordManager_setData(RECORD_KEY, {
      completedGuideIds: completed.map(({ id }) => id),
      manualMarkCompleteGuideIds: { ...GuideManager.manualMarkCompleteGuideIds },
    });
  }
  /** Every guide counts as new again. */
  static resetGuide(): void {
    // Emptied first, since loadRecord reads it again and replaces the marks in memory too.
    FrameworkAdapter.RecordManager_setData(RECORD_KEY, {});
    GuideManager.loadRecord();
  }

  // ---- targets ----

  /** The view on a layer that holds what the step points at. */
  static findTargetLayerRootChild(id: number, stepIndex: number): GComponent | undefined {
    const row = db.getArr_from_guide_db(id, true)?.[stepIndex];
    for (const node of ViewManager.findNodes(row?.nodeUrls)) {
      let object = objectOf(node);
      // Climbs to the child directly under a layer root: for a button in a panel on a layer, the
      // panel. A node outside the layers leads to the next one.
      while (object && !object.parent?.__b_layer_root) object = object.parent;
      if (object instanceof GComponent) return object;
    }
    return undefined;
  }
}

const firstRow = (id: number): GuideRow | undefined => db.getArr_from_guide_db(id, true)?.[0];

/**
 * A list in startAlus decides alone, and an empty one lets the guide start. condition is read only
 * without such a list, and a guide with neither may start.
 */
function mayStart({ startAlus, condition }: GuideRow): boolean {
  if (Array.isArray(startAlus)) return startAlus.every((id) => AluManager.check(id));
  return !condition || AluManager.parseLogicExpressions(condition);
}

declare module '../../core/links' {
  interface Links {
    GuideManager: typeof GuideManager;
  }
}
// Code that goes through links finds the manager once this module has been loaded.
links.GuideManager = GuideManager;
