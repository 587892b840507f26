import { Component } from '../engine/Component';
import { registerComponent } from '../engine/componentRegistry';
import { stored } from '../engine/stored';
import type { Vec2 } from '../math/Vec2';

/** A shape that authors can drag in an editor. Nothing collides with it. */
export class PolygonCollider2D extends Component {
  @stored points: Vec2[] = [];
}

registerComponent('PolygonCollider2D', PolygonCollider2D);
