/*
 * Moves nodes between an idle list and a handed-out list, cloning the template when no idle node
 * is left.
 */
import { ccInstantiate } from '../../platform/engine/instantiate';
import type { Prefab } from '../../platform/engine/Prefab';
import type { SceneNode } from '../../platform/engine/SceneNode';

/** Nodes made from one template, used again and again. */
export class SparkNodePool {
  /**
   * The idle nodes; the one put back first leaves first.
   */
  private readonly enablePool: SceneNode[] = [];
  /** The nodes that are handed out. */
  private disablePool: SceneNode[] = [];

  constructor(readonly src: Prefab | SceneNode) {}

  get(): SceneNode {
    const node = this.enablePool.shift() ?? (ccInstantiate(this.src as SceneNode) as SceneNode);
    this.disablePool.push(node);
    return node;
  }

  put(node: SceneNode): void {
    if (!this.disablePool.includes(node)) {
      console.error('该节点不是该池子的对象!');
      return;
    }
    if (!node.isValid) {
      console.error('该节点已被销毁!');
      return;
    }
    node.removeFromParent();
    this.disablePool = this.disablePool.filter((other) => other !== node);
    this.enablePool.push(node);
  }

  /**
   * Works on a copy, as reverse would reorder the list itself. The node handed out last is put
   * back first, so it is also reused before the others.
   */
  recoverAll(): void {
    for (const node of [...this.disablePool].reverse()) this.put(node);
  }

  /**
   * Destroys nothing while a node is still out.
   */
  destroy(): void {
    if (this.disablePool.length) {
      console.error('部分节点未被回收, 未被回收的内容将不会被销毁!');
      return;
    }
    for (const node of this.enablePool.splice(0)) node.destroy();
  }
}
