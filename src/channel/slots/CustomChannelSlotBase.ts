/*
 * Runs a place in a layout through four states that follow whether a channel module may show
 * there. A loop drives the state machine: it waits until the owner panel and the module id are
 * known, asks ChannelManager for permission, then loads the module's view or stays unloaded with a
 * reason. While running, it reports changes of focus to ChannelManager and keeps asking, so a slot
 * can go and come back repeatedly. disableReason holds the last answer, and bEnabled keeps the
 * module from hearing twice that its slot is gone.
 */
import { db } from '../../config/db';
import { type MemberOf, numbers } from '../../config/enumerations';
import { FSMObject } from '../../core/flow/FSMObject';
import { Timer } from '../../core/flow/Timer';
import { GlobalBase } from '../../core/GlobalBase';
import { Color } from '../../platform/math/Color';
import type { GObject } from '../../platform/toolkit/GObject';
import type { GGraph } from '../../ui/controls/GGraph';
import { CustomLabelBase } from '../../ui/views/CustomLabelBase';
import type { FguiViewBase } from '../../ui/views/FguiViewBase';
import { PanelBase } from '../../ui/views/PanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { ChannelManager, type ChannelSlot } from '../ChannelManager';

export const ChannelSlotState = numbers({ WAIT: 1, LOAD: 2, RUNNING: 3, UNLOAD: 4 });
export type ChannelSlotState = MemberOf<typeof ChannelSlotState>;

const { WAIT, LOAD, RUNNING, UNLOAD } = ChannelSlotState;
const DEBUG_COLORS = {
  focused: new Color(0, 255, 0, 127),
  unfocused: new Color(0, 0, 0, 127),
  disabled: new Color(255, 0, 0, 127),
};
const UNLOADED_COLOR = new Color(255, 0, 0, 127);

export function setChannelSlotDebugColorOpacity(alpha: number): void {
  // The shared colour objects are changed in place; a running slot hands them to its graph again
  // at its next tick.
  for (const color of Object.values(DEBUG_COLORS)) color.a = alpha;
}

/** Shows the module that its title names, for as long as the module allows it in this panel. */
export class CustomChannelSlotBase extends CustomLabelBase implements ChannelSlot {
  /** A layout may name another view than the module's row does. */
  declare readonly context: { slotUiViewName?: string };
  declare graphBg: GGraph;
  readonly fsm = new FSMObject(this);
  ownerViewName: string | null = null;
  moduleId: string | null = null;
  /** The owner was the top panel at the last tick. */
  bFocus = false;
  /** The module has yet to hear that this slot is gone. */
  bEnabled = true;
  /**
   * Rewritten by each check: null while the slot is allowed, otherwise the text that the debug
   * title shows.
   */
  disableReason: string | null = null;
  slotUi: FguiViewBase | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    if (!ChannelManager.isShowDebugSlotView()) {
      // The title still names the module for WAIT; only its drawing is hidden.
      for (const part of [this.graphBg, this.getTextField()]) if (part) part.visible = false;
    }
    this.fsm.registerState(WAIT, null, this.onExecuteWait);
    this.fsm.registerState(LOAD, this.onEnterLoad);
    this.fsm.registerState(RUNNING, null, this.onExecuteRunning);
    this.fsm.registerState(UNLOAD, this.onEnterUnload, this.onExecuteUnload);
    this.fsm.setNextState(WAIT);
    Timer.callLoop(
      GlobalBase.CHANNEL_SLOT_UPDATE_GAP,
      ({ deltaTime }) => this.updateFsm(deltaTime),
      this.node,
    );
  }

  /**
   * The machine goes first, so no state runs on a slot that its module has already let go.
   */
  override onDestroy(): void {
    this.fsm.destroy();
    this.disable();
    super.onDestroy();
  }

  getModuleId(): string | null {
    return this.moduleId;
  }

  getOwnerViewName(): string | null {
    return this.ownerViewName;
  }

  /**
   * Climbs to the nearest panel above. Null means that the slot hangs under no panel yet, and WAIT
   * then tries again at the next tick.
   */
  calcOwnerViewName(): string | null {
    let ancestor: GObject | undefined = this.parent;
    while (ancestor && !(ancestor instanceof PanelBase)) ancestor = ancestor.parent;
    return ancestor?.viewName ?? null;
  }

  updateFsm(dt: number): void {
    this.fsm.update(dt);
  }

  private get row() {
    return db.get_from_channel_module_db(this.moduleId ?? '', true);
  }

  /**
   * Repeats until both names are known. Values already set win over the derived ones, and an empty
   * title counts as none.
   */
  private onExecuteWait(): void {
    this.ownerViewName ??= this.calcOwnerViewName();
    if (!this.ownerViewName) return;
    this.moduleId ??= this.title || null;
    if (!this.moduleId) return;
    // The full check, with the draw by ratio, is made here and in UNLOAD, but not while the slot
    // runs.
    if (this.row) this.fsm.setNextState(this.isAllowed() ? LOAD : UNLOAD);
    else {
      console.warn('CustomChannelSlot.tryInitSlot moduleData not found!', this.moduleId);
      this.fsm.setNextState(UNLOAD);
    }
  }

  /**
   * Entered again whenever a refused slot is allowed once more, so it must undo what UNLOAD did:
   * bEnabled and visible are set back and a new view is made.
   */
  private onEnterLoad(): void {
    this.bEnabled = this.visible = true;
    ChannelManager.onSlotLoad(this);
    // The layout's own view name counts only if the row names a view too; a row without one gives
    // a slot with no view.
    const viewName = this.row?.slotUiViewName;
    if (viewName) this.addSlotUi(this.context.slotUiViewName || viewName);
    this.fsm.setNextState(RUNNING);
  }

  private addSlotUi(viewName: string): void {
    const slotUi = ViewManager.createCustom<FguiViewBase>(viewName, { slot: this });
    if (!slotUi) return;
    this.slotUi = this.addChild(slotUi);
    // A view takes the size of its drawing when it loads, which may be later.
    slotUi.waitResourceLoaded(() => slotUi.setSize(this.width, this.height));
  }

  /**
   * Focus is reported only when it changes. Painting comes before the comparison, so a new focus
   * shows its colour one tick later.
   */
  private onExecuteRunning(): void {
    this.paint(this.bFocus ? DEBUG_COLORS.focused : DEBUG_COLORS.unfocused);
    const bFocus = this.ownerViewName === ViewManager.getTopPanelViewName();
    if (bFocus !== this.bFocus) {
      this.bFocus = bFocus;
      if (bFocus) ChannelManager.onSlotFocus(this);
      else ChannelManager.onSlotUnFocus(this);
    }
    // The draw is skipped so that a shown slot does not vanish by chance: with a ratio of 0 it
    // stays until some other check fails, and only then can the draw keep it away.
    if (!this.isAllowed(true)) this.fsm.setNextState(UNLOAD);
  }

  /** The focus is forgotten, so that a widget of the host comes back when the slot does. */
  private onEnterUnload(): void {
    this.disable();
    this.bFocus = false;
    this.slotUi?.dispose();
    this.slotUi = undefined;
    this.showReason();
  }

  private onExecuteUnload(): void {
    if (this.isAllowed()) this.fsm.setNextState(LOAD);
    else this.showReason();
  }

  private isAllowed(bSkipRatio = false): boolean {
    this.disableReason = ChannelManager.checkSlotEnabled(this, bSkipRatio);
    return !this.disableReason;
  }

  /**
   * bEnabled starts out true, so a slot that is refused in WAIT reports its end as well, without
   * ever having loaded.
   */
  private disable(): void {
    if (this.bEnabled) ChannelManager.onSlotDestroy(this);
    this.bEnabled = false;
  }

  private showReason(): void {
    if (!ChannelManager.isShowDebugSlotView()) {
      this.visible = false;
      return;
    }
    // This overwrites the title that named the module, which works because WAIT has stored
    // moduleId and no state leads back to WAIT.
    this.title = `${this.row ? this.disableReason : '无效'}: ${this.moduleId}`;
    this.paint(UNLOADED_COLOR);
  }

  private paint(color: Color): void {
    if (ChannelManager.isShowDebugSlotView()) this.graphBg.color = color;
  }
}
