/*
 * Plays short visual effects: a node's copy or an interface object jumps to 2.5 times its size and
 * shrinks back within half a second while it fades, or a skeleton plays one animation on the tip
 * layer. The end of the tween or timer then removes what was shown.
 */
import { Timer } from '../../core/flow/Timer';
import { loadSkeleton } from '../../core/scene/assets';
import { ccInstantiate } from '../../platform/engine/instantiate';
import { Opacity2D } from '../../platform/engine/Opacity2D';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Skeleton } from '../../platform/engine/Skeleton';
import { tween } from '../../platform/engine/Tween';
import type { Point } from '../../platform/math/points';
import { Vec3 } from '../../platform/math/Vec3';
import type { GObject } from '../../platform/toolkit/GObject';
import { putOnTipLayer, toTipNode } from './tipLayer';

const GHOST_SCALE = 2.5;
const GHOST_OPACITY = 150;
const GHOST_S = 0.5;

/** A copy of the node shrinks onto it and fades. */
export function playNodeGhost(node: SceneNode): void {
  const ghost = ccInstantiate(node);
  node.parent?.addChild(ghost);
  ghost.setPosition(node.position);
  // The node's own scale is where the tween ends: a scale of 2 starts at 5 and returns to 2, with
  // z unchanged.
  const { x, y, z } = node.scale;
  ghost.setScale(x * GHOST_SCALE, y * GHOST_SCALE, z);
  (ghost.opacity2D ?? ghost.addComponent(Opacity2D)).opacity = GHOST_OPACITY;
  tween(ghost)
    .to(GHOST_S, { scale: new Vec3(x, y, z), opacity: 0 })
    .call(() => ghost.destroy())
    .start();
}

/** Does the same with the object itself, which is gone afterwards. */
export function playFguiGhost(object: GObject): void {
  const { scaleX, scaleY } = object;
  object.setScale(scaleX * GHOST_SCALE, scaleY * GHOST_SCALE);
  // Alpha runs from 0 to 1 here, so 150 becomes about 0.59.
  object.alpha = GHOST_OPACITY / 255;
  tween(object)
    .to(GHOST_S, { scaleX, scaleY, alpha: 0 })
    .call(() => object.dispose())
    .start();
}

/** Plays the animation once, at a point of the whole interface. */
export function showSkeletonAnimation(path: string, at: Point, animation: string): void {
  const node = new SceneNode('skeleton');
  if (!putOnTipLayer(node)) return;
  node.setPosition(toTipNode(at));
  loadSkeleton(node.addComponent(Skeleton), path, (skeleton) => {
    // The node may have been destroyed while the skeleton was loading.
    if (!node.isValid) return;
    skeleton.setAnimation(0, animation, false);
    // Without a known duration the delay is 0.
    Timer.callLater(skeleton.skeletonData?.durationOf(animation) ?? 0, () => node.destroy(), node);
  });
}
