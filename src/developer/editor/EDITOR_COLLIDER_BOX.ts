import type { SparkBoxCollider2D } from '../../battle/view/colliders/SparkBoxCollider2D';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { BoxCollider2D } from '../../platform/physics/BoxCollider2D';

/** Serves authors only: a running game loses it, and the engine's box collider with it. */
export class EDITOR_COLLIDER_BOX extends Component {
  boxCollider: BoxCollider2D | null = null;
  sparkCollider: SparkBoxCollider2D | null = null;

  override onLoad(): void {
    this.node.removeComponent(BoxCollider2D);
    this.destroy();
  }
}

registerComponent('EDITOR_COLLIDER_BOX', EDITOR_COLLIDER_BOX);
