import { SceneNode } from './SceneNode';

/** The root of what is running. */
export class Scene extends SceneNode {
  /** Whether it is the running one; all below is active only then. */
  running = false;

  protected override _isRoot(): boolean {
    return this.running;
  }
  launch(): void {
    this.running = true;
    this._followParent();
  }
}
