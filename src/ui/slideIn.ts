/*
 * Slides content in from an offset while fading it in, restarting cleanly when called again on the
 * same object.
 */
import { stopTweensByTag, tween } from '../platform/engine/Tween';
import type { GObject } from '../platform/toolkit/GObject';

const SLIDE_S = 0.3;
const TAG = 'slideIn';
const homes = new WeakMap<GObject, number>();

/** The content of a row comes in from the right, fading in. */
export function slideIn(content: GObject, distance: number, delayS: number): void {
  // The x of the first call stays the target for later ones, since a call in mid-slide would read
  // a displaced x. With a home of 20 and a distance of 300, content starts at 320.
  const x = homes.get(content) ?? content.x;
  homes.set(content, x);
  stopTweensByTag(TAG, content);
  content.x = x + distance;
  content.alpha = 0;
  tween(content)
    .tag(TAG)
    .delay(delayS)
    .parallel(
      tween(content).to(SLIDE_S, { x }, { easing: 'backOut' }),
      tween(content).to(SLIDE_S, { alpha: 1 }),
    )
    .start();
}
