import { SparkPolygonCollider2D } from '../../battle/view/colliders/SparkPolygonCollider2D';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { stored } from '../../platform/engine/stored';
import { Vec2 } from '../../platform/math/Vec2';
import { PolygonCollider2D } from '../../platform/physics/PolygonCollider2D';

/** Mirrors the node's polygon into one that authors can drag. A running game loses this component and keeps both polygons. */
export class EDITOR_COLLIDER_POLLYGON extends Component {
  /** Whether the author changes the polygon by hand. Nothing reads it. */
  @stored bManual = false;
  polygonCollider: PolygonCollider2D | null = null;

  get sparkCollider(): SparkPolygonCollider2D | null {
    return this.getComponent(SparkPolygonCollider2D);
  }

  override onLoad(): void {
    this.destroy();
  }

  tryGeneratePolygonCollider(): void {
    if (this.polygonCollider) return;
    this.polygonCollider = this.getComponent(PolygonCollider2D) ?? this.node.addComponent(PolygonCollider2D);
    this.polygonCollider.points = (this.sparkCollider?.points ?? []).map(({ x, y }) => new Vec2(x, y));
  }

  cleanPolygonCollider(): void {
    this.polygonCollider?.destroy();
    this.polygonCollider = null;
  }
}

registerComponent('EDITOR_COLLIDER_POLLYGON', EDITOR_COLLIDER_POLLYGON);
