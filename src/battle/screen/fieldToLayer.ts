import type { XY } from '../../platform/math/points';
import type { GComponent } from '../../platform/toolkit/GComponent';
import type { Actor } from '../actors/Actor';
import type { ActorResNode } from '../view/ActorResNode';

/**
 * Where the feet of a drawn actor are on a layer of the screen, which stands still while the camera moves.
 * The layer's pivot has to be its middle.
 */
export function fieldToLayer(actor: Actor, layer: GComponent): XY {
  const { x, y } = layer.node.convertToNodeSpaceAR((actor.resNode as ActorResNode).worldPosition);
  const { shownPos, shownScale } = actor.controller.cameraSystem;
  return {
    x: layer.width / 2 + (x - shownPos.x) / shownScale,
    y: layer.height / 2 + (shownPos.y - y) / shownScale,
  };
}
