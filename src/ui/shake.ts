/*
 * Shakes an object with a tagged tween around a remembered home position, which is forgotten once
 * the shake has run out.
 */
import { stopTweensByTag, tween } from '../platform/engine/Tween';
import type { GObject } from '../platform/toolkit/GObject';

const TAG = 'shake';
const homes = new WeakMap<GObject, readonly [x: number, y: number]>();

/** The object trembles less and less, and ends at its place. */
export function shake(object: GObject, amplitude: number, seconds: number): void {
  // During a running shake the object's own position is displaced, so the remembered home wins
  // over it.
  const [x, y] = homes.get(object) ?? [object.x, object.y];
  // With an amplitude of 10, the offset is within 5 either way at ratio 0.5, and 0 at ratio 1.
  const stray = (ratio: number) => amplitude * (1 - ratio) * (2 * Math.random() - 1);
  homes.set(object, [x, y]);
  stopTweensByTag(TAG, object);
  tween(object)
    .tag(TAG)
    .step(seconds, () => (ratio) => object.setPosition(x + stray(ratio), y + stray(ratio)))
    .call(() => homes.delete(object))
    .start();
}
