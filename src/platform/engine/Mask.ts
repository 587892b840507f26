import { registerComponent } from './componentRegistry';
import { Renderer } from './Renderer';
import type { SceneNode } from './SceneNode';
import { drawn } from './stored';

/** Cuts all below its node to the node's rectangle, or to what a child draws. */
export class Mask extends Renderer {
  /** None: the node's own rectangle. */
  @drawn accessor shape: SceneNode | null = null;
  /** Shows only what lies outside. */
  @drawn accessor inverted = false;
}

registerComponent('Mask', Mask);
