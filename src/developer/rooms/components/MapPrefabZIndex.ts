import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { stored } from '../../../platform/engine/stored';

const Z_INDEX_AT_ZERO = 100000;

/** Keeps its children on whole units, and the lower ones in front. */
export class MapPrefabZIndex extends Component {
  /** When it is off, whatever is dropped into a child moves up beside that child. */
  @stored bHaveChild = true;

  override update(): void {
    for (const child of this.node.children) {
      child.zIndex = Z_INDEX_AT_ZERO - child.y;
      child.setPosition(Math.round(child.x), Math.round(child.y));
      if (this.bHaveChild) continue;
      for (const inner of [...child.children].reverse()) inner.setParent(this.node, true);
    }
  }
}

registerComponent('MapPrefabZIndex', MapPrefabZIndex);
