import { Opacity2D } from '../engine/Opacity2D';
import { SceneNode } from '../engine/SceneNode';
import { PartNode } from './PartNode';

/** The node of a toolkit object. When its children are removed, the toolkit's own parts stay. */
export class ObjectNode extends SceneNode {
  override removeAllChildren(): void {
    for (const child of this.children) if (!(child instanceof PartNode)) child.removeFromParent();
  }
  override destroyAllChildren(): void {
    for (const child of this.children) if (!(child instanceof PartNode)) child.destroy();
  }

  /** Most objects are never faded, so the opacity component comes with the first fading. */
  override get opacity(): number {
    return this.opacity2D?.opacity ?? 255;
  }
  override set opacity(value: number) {
    if (!this.opacity2D && value === 255) return;
    (this.opacity2D ?? this.addComponent(Opacity2D)).opacity = value;
  }
}
