/*
 * Plays one tutorial as a state machine over the rows of its table. A start event in idle makes
 * the guide ask GuideManager to begin; each step then runs and completes, and later steps first
 * wait for their events and targets. stepIndex selects the row that conditions, listeners and
 * overlay are read from. Cancelling and completing go through the manager, which calls back cancel
 * or complete here. An overlay is closed when the state that opened it is left.
 */
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FSMObject } from '../../core/flow/FSMObject';
import { Timer } from '../../core/flow/Timer';
import { links } from '../../core/links';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { ccIsValid } from '../../platform/engine/validity';
import type { GComponent } from '../../platform/toolkit/GComponent';
import { FguiViewLayer } from '../views/FguiViewLayer';
import { ViewManager } from '../views/ViewManager';
import type { Panel } from '../views/viewTypes';
import { GuideManager } from './GuideManager';
import { type GuideContext, type GuideRow, GuideState, GuideType, MaskType } from './guideTypes';

type EventKind = 'startEvents' | 'completeEvents' | 'cancelEvents';
/** Each kind of event has a listener of its own, since two kinds may share an address. */
interface Listener {
  /** The addresses of the step for which it began to listen. */
  readonly urls: readonly string[];
  readonly bCallerValid: true;
}

const FOLLOW_S = 1 / 60;

/** One tutorial: it waits for its events and targets, and shows each step over the screen. */
export class Guide extends FSMObject {
  /** A stage of the statistics is open, whichever guide opened it. */
  static statisticsStart = false;

  stepIndex = 0;
  panelGuide: Panel | undefined;
  /**
   * Lifts the strict block after its timeout. It is stopped along with the overlay, so it can't
   * close a later one.
   */
  strictTimer: Timer | undefined;
  private readonly listening = new Map<EventKind, Listener>();
  /**
   * Kept because cancel and complete set stepIndex back to 0 before the state is left, while the
   * end message must carry the row that ran.
   */
  private runningRow: GuideRow | undefined;

  constructor(readonly id: number) {
    super();
    const { idle, stepWaitStart, stepWaitNode, stepRunning, stepCompleted, completed } = GuideState;
    // The callbacks of a state are given in the order enter, update, leave.
    this.registerState(
      idle,
      () => this.listen('startEvents'),
      null,
      () => this.unlisten('startEvents'),
    );
    this.registerState(
      stepWaitStart,
      () => this.enterWaitStart(),
      null,
      () => {
        this.unlisten('startEvents');
        this.tryClosePanelGuide();
      },
    );
    this.registerState(
      stepWaitNode,
      () => this.enterWaitNode(),
      () => this.runOnceTargetsAreThere(),
      () => this.tryClosePanelGuide(),
    );
    this.registerState(
      stepRunning,
      () => this.enterRunning(),
      () => {
        // When all targets of the running step are gone or hidden, the whole guide is cancelled.
        if (!this.checkNodes()) GuideManager.cancelGuide(this.id);
      },
      () => this.leaveRunning(),
    );
    this.registerState(stepCompleted, () => this.enterStepCompleted());
    this.registerState(completed, () => {
      if (this.rowAt(0)?.bRepeat) this.setNextState(idle);
    });
    this.setNextState(idle);
  }

  /**
   * Gives undefined past the last row, by which enterStepCompleted knows that the guide is over.
   */
  private rowAt(index: number): GuideRow | undefined {
    return db.getArr_from_guide_db(this.id, true)?.[index];
  }
  private get row(): GuideRow | undefined {
    return this.rowAt(this.stepIndex);
  }

  // ---- for the manager ----

  /** The first step begins at once, without waiting for its events or targets. */
  start(): void {
    this.stepIndex = 0;
    // The first step skips stepWaitStart, where these listeners are otherwise added. stepIndex has
    // to be set before, since listen reads the current row.
    this.listen('completeEvents');
    this.listen('cancelEvents');
    this.setNextState(GuideState.stepRunning);
  }
  cancel(): void {
    this.rewind();
    // If the flag stayed set, openStatistics would refuse the next stage.
    Guide.statisticsStart = false;
    this.setNextState(GuideState.idle);
  }
  complete(): void {
    this.rewind();
    this.setNextState(GuideState.completed);
  }
  isCompleted(): boolean {
    // complete() only asks for the state, and the manager saves right after it, so a pending
    // completion has to count as well.
    return this.getState() === GuideState.completed || this.getNextState() === GuideState.completed;
  }

  /** Whether the step has something to point at, or needs nothing. A mask around a hidden button would trap the player. */
  checkNodes(): boolean {
    // One visible target is enough: of two nodes found, one may be hidden.
    return !this.row?.nodeUrls?.length || this.findNodes().some((node) => node.activeInHierarchy);
  }
  findNodes(): SceneNode[] {
    return ViewManager.findNodes(this.row?.nodeUrls);
  }

  // ---- events ----

  private listen(kind: EventKind): void {
    const urls = this.row?.[kind];
    // A kind that is already heard is left as it is, so a repeated call doesn't register twice.
    if (this.listening.has(kind) || !urls?.length) return;
    const listener: Listener = { urls, bCallerValid: true };
    this.listening.set(kind, listener);
    for (const url of urls) ViewManager.registerViewEvent(url, () => this.onEvent(kind), listener);
  }
  private unlisten(kind: EventKind): void {
    const listener = this.listening.get(kind);
    this.listening.delete(kind);
    for (const url of listener?.urls ?? []) ViewManager.unregisterViewEvent(url, listener);
  }

  /** A guide that starts again must not wait for the events of the step at which it was left. */
  private rewind(): void {
    // The keys are copied, since unlisten deletes from the map during the loop.
    for (const kind of [...this.listening.keys()]) this.unlisten(kind);
    this.stepIndex = 0;
  }

  /**
   * The state decides what an event does. A start event moves a waiting step on to its targets,
   * but in idle it begins the guide only if that isn't completed and its first targets are
   * visible.
   */
  private onEvent(kind: EventKind): void {
    const state = this.getState();
    if (kind === 'cancelEvents') {
      if (state !== GuideState.idle) GuideManager.cancelGuide(this.id);
    } else if (kind === 'completeEvents') {
      // Done at once and not with the next update, which might find the target gone after the same
      // click and cancel the guide.
      if (state === GuideState.stepRunning) this.setNextStateImmediate(GuideState.stepCompleted);
    } else if (state === GuideState.stepWaitStart) this.setNextState(GuideState.stepWaitNode);
    else if (state === GuideState.idle && !GuideManager.isGuideCompleted(this.id) && this.checkNodes()) {
      // The manager may refuse, for instance while another guide runs; this one then stays idle
      // and goes on listening.
      GuideManager.tryStartGuide(this.id);
    }
  }

  // ---- states ----

  private enterWaitStart(): void {
    // Cancel events already count while the step waits; completion events are ignored until it
    // runs.
    for (const kind of ['startEvents', 'completeEvents', 'cancelEvents'] as const) this.listen(kind);
    if (this.row?.startEvents?.length) this.blockWhileWaiting();
    else this.setNextState(GuideState.stepWaitNode);
  }
  private enterWaitNode(): void {
    if (!this.checkNodes()) this.blockWhileWaiting();
    // Asked on entry too, so a target that is already there needs no further update.
    this.runOnceTargetsAreThere();
  }
  private runOnceTargetsAreThere(): void {
    if (this.checkNodes()) this.setNextState(GuideState.stepRunning);
  }

  private enterRunning(): void {
    const { row, stepIndex } = this;
    this.runningRow = row;
    if (!row) return;
    this.openStatistics(row.statistics);
    sendStepMessage(row.startMsg);
    MsgHandler.sendMsg(BaseMsg.GUIDE_STEP_START, row);
    // Listeners of the messages above may have ended the step or moved the guide on. The overlay
    // must not open then, as the state that would close it is already being left.
    const runs = this.getState() === GuideState.stepRunning && this.getNextState() === null;
    if (runs && this.stepIndex === stepIndex) this.openPanelGuide(row);
  }
  private leaveRunning(): void {
    this.tryClosePanelGuide();
    MsgHandler.sendMsg(BaseMsg.GUIDE_STEP_END, this.runningRow);
  }

  private enterStepCompleted(): void {
    const { row } = this;
    if (row) {
      // The open stage ends before the next one begins, since openStatistics does nothing while a
      // stage is open.
      if (Guide.statisticsStart && row.statistics) {
        links.StatisticalManager?.onStageEnd(row.statistics);
        Guide.statisticsStart = false;
      }
      this.openStatistics(row.statisticsNext);
      if (Array.isArray(row.endMsg)) sendStepMessage(row.endMsg);
      // From here the guide counts as completed, even if a later step is cancelled.
      if (row.bManualMarkComplete) GuideManager.manualMarkComplete(this.id);
    }
    // Both must go before the next step listens: listen skips a kind that is still in the map, and
    // the old addresses would stay.
    this.unlisten('completeEvents');
    this.unlisten('cancelEvents');
    if (this.rowAt(this.stepIndex + 1)) {
      this.stepIndex++;
      this.setNextState(GuideState.stepWaitStart);
    } else GuideManager.completeGuide(this.id);
  }

  private openStatistics(stage: number | string | undefined): void {
    if (Guide.statisticsStart || !stage) return;
    links.StatisticalManager?.onStageStart(stage);
    Guide.statisticsStart = true;
  }

  // ---- overlay ----

  /** In strict mode nothing can be touched between two steps, for a while. */
  private blockWhileWaiting(): void {
    if (!GuideManager.bStrict) return;
    const { white_blockAll: maskType } = MaskType;
    this.showOverlay({ id: this.id, stepIndex: this.stepIndex, maskType, guideType: GuideType.talk });
    const { strictModeTimeout } = GuideManager;
    // With a timeout of 0 or less the block stays until its state is left.
    if (strictModeTimeout > 0) {
      this.strictTimer = Timer.callLater(strictModeTimeout, () => this.tryClosePanelGuide());
    }
  }

  private openPanelGuide(row: GuideRow): void {
    // The offset needs both numbers; [12] alone gives none.
    const [x, y] = row.tipOffset ?? [];
    const context: GuideContext = {
      id: this.id,
      stepIndex: this.stepIndex,
      maskType: row.maskType as MaskType,
      guideType: row.guideType as GuideType,
      ndoeUrls: row.nodeUrls,
      cameraUrl: row.cameraUrl,
      nodeAreaExt: row.nodeAreaExt,
      nodeAreaOffset: row.nodeAreaOffset,
      tipContent: row.tipContent,
      tipDir: row.tipDir,
      tipOffset: x === undefined || y === undefined ? undefined : { x, y },
    };
    this.showOverlay(context, row.guideLayer);
  }

  private showOverlay(context: GuideContext, layer?: number): void {
    this.tryClosePanelGuide();
    const overlay = ViewManager.createPanel(Panels.PanelGuide, context);
    const root = ViewManager.getLayerRoot((layer || FguiViewLayer.panel) as FguiViewLayer);
    if (!overlay || !root) return;
    root.addChild(overlay);
    // A step with a layer of its own just goes on top of that layer; otherwise the overlay follows
    // its target.
    if (!layer) this.keepAboveTarget(overlay);
    overlay.open();
    this.panelGuide = overlay;
  }

  /** Panels that open later on the same layer stay above the overlay. */
  private keepAboveTarget(overlay: Panel): void {
    const target = GuideManager.findTargetLayerRootChild(this.id, this.stepIndex);
    if (!target) return;
    putAbove(overlay, target);
    // The order on the layer can change during the step, so it is put right again and again.
    Timer.callLoop(FOLLOW_S, () => putAbove(overlay, target), overlay.node);
  }

  tryClosePanelGuide(): void {
    this.strictTimer?.stop();
    this.strictTimer = undefined;
    const { panelGuide } = this;
    // Cleared before the close, so a call made during it finds nothing left to close.
    this.panelGuide = undefined;
    if (ccIsValid(panelGuide)) panelGuide.close();
  }
}

function putAbove(overlay: Panel, target: GComponent): void {
  if (!ccIsValid(overlay) || !ccIsValid(target) || !overlay.parent || !target.parent) return;
  const root = target.parent;
  if (overlay.parent !== root) root.addChild(overlay);
  const below = root.getChildIndex(target);
  const at = root.getChildIndex(overlay);
  // Taking the overlay out from below shifts the target down by one. From [overlay, a, target],
  // index 2 gives [a, target, overlay]; an overlay at 4 with its target at 1 goes to 2.
  if (at !== below + 1) root.setChildIndex(overlay, at < below ? below : below + 1);
  const wanted = root.getChildIndex(overlay);
  if (overlay.node.siblingIndex !== wanted) overlay.node.siblingIndex = wanted;
}

/** `message` is a name with its data, or a name alone. */
function sendStepMessage(message: string | readonly string[] | undefined): void {
  // ['a', 'b', 'c'] sends a with b; an empty or missing message sends nothing.
  const [name, data] = typeof message === 'string' ? [message] : (message ?? []);
  if (name) MsgHandler.sendMsg(name, data);
}

declare module '../../core/FrameworkAdapter' {
  namespace FrameworkAdapter {
    let Guide_new: (guideId: number) => Guide;
  }
}
