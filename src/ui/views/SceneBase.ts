import type { SceneNode } from '../../platform/engine/SceneNode';
import { CCViewBase } from './CCViewBase';

/** A view that is bound to a scene, and ends with it. */
export abstract class SceneBase extends CCViewBase {
  override readonly viewType: string = 'SceneBase';

  bindScene(root: SceneNode): void {
    root.addChild(this);
    this._bindNodeResource(root);
  }
}
