import type { SceneNode } from '../../platform/engine/SceneNode';

/** Which pool made a node, and under which key it goes back. */
export interface ContentTag {
  readonly pool: ContentPool;
  readonly key: string;
}

declare module '../../platform/engine/SceneNode' {
  interface SceneNode {
    __content?: ContentTag;
  }
}

/** Free content nodes of drawn actors by key, first in, first out. */
export abstract class ContentPool {
  protected readonly free = new Map<string, SceneNode[]>();

  protected take(key: string): SceneNode | undefined {
    return this.free.get(key)?.shift();
  }

  put(node: SceneNode): void {
    const key = node.__content?.key;
    if (key === undefined || !node.isValid) return;
    const list = this.free.get(key);
    if (list) list.push(node);
    else this.free.set(key, [node]);
    node.removeFromParent();
    // Idle effects switch their content off.
    node.active = true;
  }

  releaseAll(): void {
    for (const list of this.free.values()) for (const node of list) node.destroy();
    this.free.clear();
  }
}
