import type { TaskManager } from '../../core/flow/TaskManager';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { CCViewBase } from './CCViewBase';

/** A view that is bound to a scene, and ends with it. */
export abstract class SceneBase extends CCViewBase {
  override readonly viewType: string = 'SceneBase';

  /** What has to be there before the scene's nodes are bound. The view is updated meanwhile. */
  _getPreloadTaskManager(): TaskManager | null | undefined {
    return undefined;
  }

  bindScene(root: SceneNode): void {
    root.addChild(this);
    const tasks = this._getPreloadTaskManager();
    if (!tasks) {
      this._bindNodeResource(root);
      return;
    }
    tasks.start(() => {
      if (root.isValid) this._bindNodeResource(root);
    });
  }
}
