import { Component } from '../engine/Component';
import { registerComponent } from '../engine/componentRegistry';

/** A shape that authors can drag in an editor. Nothing collides with it. */
export class CircleCollider2D extends Component {}

registerComponent('CircleCollider2D', CircleCollider2D);
