import { LAYER } from '../engine/LAYER';
import { SceneNode } from '../engine/SceneNode';
import { ObjectNode } from './ObjectNode';

/** The node of a component. Its own children lie in `container`, which outlives the removal of what the program hung in. */
export class HolderNode extends ObjectNode {
  container!: SceneNode;

  addContainer(): SceneNode {
    const container = new SceneNode('container');
    container.layer = LAYER.UI_2D;
    this.container = container;
    this.addChild(container);
    return container;
  }

  override removeAllChildren(): void {
    for (const child of this.guests()) child.removeFromParent();
  }
  override destroyAllChildren(): void {
    for (const child of this.guests()) child.destroy();
  }

  private guests(): SceneNode[] {
    const { container } = this;
    return this.children.filter((child) => child !== container && container.parent !== child);
  }
}
