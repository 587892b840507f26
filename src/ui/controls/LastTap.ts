import { frame } from '../../platform/engine/frame';
import type { Point } from '../../platform/math/points';
import type { GObject } from '../../platform/toolkit/GObject';
import { GEvent } from './GEvent';

/** Two taps of one finger on the same place lie closer together, on each axis. */
const FINGER = 50;
/** Nobody answers sooner to what he sees. */
export const REACTION_MS = 300;
/** What changes on the place later is no doing of the tap. */
const REMEMBERED_MS = 3000;

/**
 * A tap may open, close or change what lies under the finger, at once or when the server has answered. A second tap that
 * comes before the player can have seen that is not meant for it.
 */
export class LastTap {
  private readonly ms = frame.timeMs;
  private present: Offer;
  /** Since when the player sees what lies there at present. */
  private seenMs = Number.NEGATIVE_INFINITY;

  /** @param offer what it has hit */
  constructor(
    readonly pos: Point,
    private readonly offer: Offer,
  ) {
    this.present = offer;
  }

  get isOld(): boolean {
    return frame.timeMs - this.ms > REMEMBERED_MS;
  }

  /** Must hear of every change of what lies on its place. */
  notice(offer: Offer): void {
    // A button that shrinks under the finger, and comes back, is no other one.
    if (!offer.control || isSame(offer, this.present)) return;
    this.present = offer;
    this.seenMs = Number.POSITIVE_INFINITY;
    frame.onceSeen(() => {
      this.seenMs = frame.timeMs;
    });
  }

  /** Whether a tap is meant for what this one has hit, and not for what lies there now. */
  isRepeatedBy({ x, y }: Point, offer: Offer): boolean {
    return (
      !!offer.control &&
      !isSame(offer, this.offer) &&
      frame.timeMs - this.seenMs < REACTION_MS &&
      Math.abs(this.pos.x - x) <= FINGER &&
      Math.abs(this.pos.y - y) <= FINGER
    );
  }
}

/** What a tap would do: a button that says something else does something else. Only its amounts may change. */
export interface Offer {
  readonly control: GObject | undefined;
  readonly words: string;
}

/** What a tap on these would click, innermost first. */
export function offerIn(chain: readonly GObject[]): Offer {
  const control = chain.find(
    (object) => object.hasListener(GEvent.CLICK) || object.hasListener(GEvent.TOUCH_END),
  );
  return { control, words: wordsOf(control) };
}

/** Whether it is still shown, and still does the same. */
export const isValid = ({ control, words }: Offer): boolean =>
  !control || (!!control.node?.activeInHierarchy && wordsOf(control) === words);

const wordsOf = (control: GObject | undefined): string =>
  control?.text?.replace(/[^\u4e00-\u9fff]/g, '') ?? '';

/** All ways back lie in one corner. Who taps there twice goes back twice. */
const isWayBack = ({ control }: Offer): boolean => control?.icon === 'ui://base/back';

const isSame = (a: Offer, b: Offer): boolean =>
  a.words === b.words && (a.control === b.control || (isWayBack(a) && isWayBack(b)));
