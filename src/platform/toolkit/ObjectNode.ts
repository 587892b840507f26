import { Opacity2D } from '../engine/Opacity2D';
import { SceneNode } from '../engine/SceneNode';

/** The node of a toolkit object. Most objects are never faded, so its opacity component comes with the first fading. */
export class ObjectNode extends SceneNode {
  override get opacity(): number {
    return this.opacity2D?.opacity ?? 255;
  }
  override set opacity(value: number) {
    if (!this.opacity2D && value === 255) return;
    (this.opacity2D ?? this.addComponent(Opacity2D)).opacity = value;
  }
}
