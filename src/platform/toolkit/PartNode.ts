import { LAYER } from '../engine/LAYER';
import { SceneNode } from '../engine/SceneNode';

/** A node that a toolkit object is made of, as opposed to one that the program has hung into it. */
export class PartNode extends SceneNode {
  constructor(name: string) {
    super(name);
    this.layer = LAYER.UI_2D;
  }
}
