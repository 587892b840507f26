import type { SceneNode } from '../../platform/engine/SceneNode';
import { Transform2D } from '../../platform/engine/Transform2D';
import { CCViewBase } from './CCViewBase';
import type { ViewContext } from './viewTypes';

/** A view whose tree is made by code. */
export abstract class ManualNodeBase extends CCViewBase {
  override readonly viewType: string = 'ManualNodeBase';

  constructor(context?: ViewContext | null) {
    super(context);
    const transform = this.addComponent(Transform2D);
    transform.setContentSize(0, 0);
    transform.setAnchorPoint(0.5, 0.5);
  }

  /** Call back with the root; without one the view is bound to itself. */
  manualCreateNodeResource(callback: (root?: SceneNode | null) => void): void {
    callback();
  }
  override _loadResource(): void {
    this.manualCreateNodeResource((root) => {
      if (root) this.addChild(root);
      this._bindNodeResource(root ?? this);
    });
  }
}
