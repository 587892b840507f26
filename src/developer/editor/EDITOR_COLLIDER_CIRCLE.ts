import type { SparkCircleCollider2D } from '../../battle/view/colliders/SparkCircleCollider2D';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { CircleCollider2D } from '../../platform/physics/CircleCollider2D';

/** Serves authors only: a running game loses it, and the engine's circle collider with it. */
export class EDITOR_COLLIDER_CIRCLE extends Component {
  circleCollider: CircleCollider2D | null = null;
  sparkCollider: SparkCircleCollider2D | null = null;

  override onLoad(): void {
    this.node.removeComponent(CircleCollider2D);
    this.destroy();
  }
}

registerComponent('EDITOR_COLLIDER_CIRCLE', EDITOR_COLLIDER_CIRCLE);
