import { Component } from '../engine/Component';
import { registerComponent } from '../engine/componentRegistry';

/** A shape that authors can drag in an editor. Nothing collides with it: battles have colliders of their own. */
export class BoxCollider2D extends Component {}

registerComponent('BoxCollider2D', BoxCollider2D);
