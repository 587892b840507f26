import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { frame } from '../../platform/engine/frame';
import type { GObject } from '../../platform/toolkit/GObject';
import { PanelBase } from './PanelBase';
import { PanelStype } from './PanelStype';

const NEW_MS = 500;

/** Base of the game's panels: they are known by their display names while they are there. */
export class CustomPanelBase extends PanelBase {
  static readonly views = new Map<string, CustomPanelBase[]>();
  PANEL_NAME = '';
  /** By the engine's clock, in ms. */
  createTime = 0;

  static isOpen(panelName: string): boolean {
    return CustomPanelBase.views.has(panelName);
  }
  static get B_HAVE_VIEWS(): boolean {
    return CustomPanelBase.views.size > 0;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.createTime = frame.timeMs;
    const { views } = CustomPanelBase;
    views.set(this.PANEL_NAME, [...(views.get(this.PANEL_NAME) ?? []), this]);
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_CLOSE_ALL_PANEL]: () => this.close() });
  }

  override onDestroy(): void {
    const { views } = CustomPanelBase;
    const others = views.get(this.PANEL_NAME)?.filter((panel) => panel !== this);
    if (others?.length) views.set(this.PANEL_NAME, others);
    else if (others) views.delete(this.PANEL_NAME);
    super.onDestroy();
  }

  /** A dialog may open under a finger that is tapping what it covers. It takes such taps, and does nothing with them. */
  override hitTest(x: number, y: number): GObject | undefined {
    const hit = super.hitTest(x, y);
    return hit && this.isNew() && this.style === PanelStype.dialog ? this : hit;
  }

  /** Loaded less than half a second ago. */
  isNew(): boolean {
    return frame.timeMs - this.createTime < NEW_MS;
  }
}
