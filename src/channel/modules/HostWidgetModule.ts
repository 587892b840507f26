import { Timer } from '../../core/flow/Timer';
import type { Point } from '../../platform/math/points';
import { ViewManager } from '../../ui/views/ViewManager';
import type { ChannelSlot } from '../ChannelManager';
import { ChannelModuleBase } from './ChannelModuleBase';

/** The slot's panel has settled by then. */
const SHOW_DELAY_S = 0.1;

/** Where a slot lies, in shares of the whole screen. */
export interface WidgetPlace {
  left: number;
  top: number;
  bottom: number;
  width: number;
  /** The height of a square as wide as the slot: hosts lay their widgets out from it. */
  height: number;
}

/** Has the host draw a widget of its own over the slot. All slots of a module drive the same widget. */
export abstract class HostWidgetModule extends ChannelModuleBase {
  private delay: Timer | undefined;

  protected abstract show(place: WidgetPlace, slot: ChannelSlot): void;
  protected abstract hide(slot: ChannelSlot): void;

  override onSlotEnabled(slot: ChannelSlot): void {
    this.delay?.stop();
    this.delay = Timer.callLater(SHOW_DELAY_S, () => {
      if (!slot.isDisposed) this.show(placeOf(slot.node.worldPosition, slot.width), slot);
    });
  }

  override onSlotDisabled(slot: ChannelSlot): void {
    this.delay?.stop();
    this.delay = undefined;
    this.hide(slot);
  }
}

function placeOf(anchor: Point, width: number): WidgetPlace {
  const { fullWidth, fullHeight } = ViewManager;
  const { x, y } = ViewManager.convertAdapterPosToFullPos(anchor);
  return {
    left: x / fullWidth,
    top: 1 - y / fullHeight,
    bottom: y / fullHeight,
    width: width / fullWidth,
    height: width / fullHeight,
  };
}
