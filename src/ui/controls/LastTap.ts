import { frame } from '../../platform/engine/frame';
import type { Point } from '../../platform/math/points';
import type { GObject } from '../../platform/toolkit/GObject';
import { GEvent } from './GEvent';

/** Two taps of one finger on the same place lie closer together, on each axis. */
const FINGER = 50;
/** Nobody answers sooner to what he sees. */
const REACTION_MS = 300;
/** What changes on the place later is no doing of the tap. */
const REMEMBERED_MS = 3000;

/**
 * A tap may open, close or change what lies under the finger, at once or when the server has answered. A second tap that
 * comes before the player can have seen that is not meant for it.
 */
export class LastTap {
  private readonly ms = frame.timeMs;
  private present: GObject | undefined;
  /** Since when the player sees what lies there at present. */
  private seenMs = Number.NEGATIVE_INFINITY;

  /** @param control what it has hit */
  constructor(
    readonly pos: Point,
    private readonly control: GObject | undefined,
  ) {
    this.present = control;
  }

  get isOld(): boolean {
    return frame.timeMs - this.ms > REMEMBERED_MS;
  }

  /** Must hear of every change of what lies on its place. */
  notice(control: GObject | undefined): void {
    if (control === this.present) return;
    this.present = control;
    this.seenMs = Number.POSITIVE_INFINITY;
    // The next frame is the first that shows it, and on a slow device that frame can last long.
    frame.atEnd(() =>
      frame.atEnd(() => {
        this.seenMs = frame.timeMs;
      }),
    );
  }

  /** Whether a tap is meant for what this one has hit, and not for the control that lies there now. */
  isRepeatedBy({ x, y }: Point, control: GObject | undefined): boolean {
    return (
      !!control &&
      control !== this.control &&
      frame.timeMs - this.seenMs < REACTION_MS &&
      Math.abs(this.pos.x - x) <= FINGER &&
      Math.abs(this.pos.y - y) <= FINGER
    );
  }
}

/** What a tap on these would click, innermost first. */
export function controlIn(chain: readonly GObject[]): GObject | undefined {
  return chain.find((object) => object.hasListener(GEvent.CLICK) || object.hasListener(GEvent.TOUCH_END));
}
