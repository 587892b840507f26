import { registerComponent } from '../../platform/engine/componentRegistry';
import { stored } from '../../platform/engine/stored';
import { UIMeshRenderer } from '../../platform/meshes/UIMeshRenderer';

export class UIMeshRendererExt extends UIMeshRenderer {
  /** When it is off, the node loses the sorting priority that it came with. */
  @stored sortEnable = true;

  override onLoad(): void {
    super.onLoad();
    if (!this.sortEnable) this.node.zIndex = 0;
  }
}

registerComponent('UIMeshRendererExt', UIMeshRendererExt);
