import { Component } from '../engine/Component';
import { registerComponent } from '../engine/componentRegistry';
import { Transform2D } from '../engine/Transform2D';

/** Marks a node whose meshes or particles belong to the interface. They are drawn in the tree's order, like all else. */
export class UIMeshRenderer extends Component {
  /** The sorting priority is kept in a `Transform2D`, so the node needs one. */
  override onLoad(): void {
    if (!this.node.transform2D) this.node.addComponent(Transform2D);
  }
}

registerComponent('UIMeshRenderer', UIMeshRenderer);
