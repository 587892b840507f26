import type { BTPrecondition } from './BTPrecondition';
import { BTResult } from './BTResult';
import type { Database } from './Database';

/** A flat list in which a node may be followed by the list of its own children. */
export type BTNodeList = readonly (BTNode | BTNodeList)[];

/** An entry id and its decimal text name the same branch. */
const sameName = (a: BTNode['name'], b: BTNode['name']): boolean => a === b || String(a) === String(b);

export class BTNode {
  name: string | number | undefined;
  priority: number;
  type = '';
  readonly children: BTNode[] = [];
  precondition: BTPrecondition | undefined;
  database: Database | undefined;
  activated = false;
  /** Written by a parallel parent: the last result, or whether the child is selected. */
  state: BTResult | boolean | undefined;

  constructor(name?: string | number, priority = 0, precondition?: BTPrecondition) {
    this.name = name;
    this.priority = priority;
    this.precondition = precondition;
  }

  activate(database: Database): void {
    if (this.activated) return;
    this.database = database;
    if (this.precondition) this.precondition.database = database;
    for (const child of this.children) child.activate(database);
    this.activated = true;
  }

  evaluate(): boolean {
    return this.activated && (!this.precondition || this.precondition.check()) && this.doEvaluate();
  }

  doEvaluate(): boolean {
    return true;
  }

  tick(_dt: number): BTResult {
    return BTResult.Ended;
  }

  /** Abandons running work, so that the next tick starts afresh. */
  clear(): void {}

  addChild(node: BTNode): this {
    const first = this.children[0];
    if (first && first.type !== node.type) {
      console.error(`${node.name}.type != ${first.name}.type`);
      return this;
    }
    if (node.type !== 'ACTION' && this.getChildByName(node.name)) {
      console.error(`add same BTNode: ${node.name}`);
      return this;
    }
    this.append(node);
    return this;
  }

  removeChild(node: BTNode): this {
    const index = this.children.findIndex((child) => sameName(child.name, node.name));
    if (index >= 0) this.children.splice(index, 1);
    return this;
  }

  getChildByName(name: string | number | undefined): BTNode | undefined {
    return this.children.find((child) => sameName(child.name, name));
  }

  /** The node under a path of names separated by "/". */
  findChild(path: string): BTNode | undefined {
    let node: BTNode | undefined = this;
    for (const name of path.split('/')) node = node?.getChildByName(name);
    return node;
  }

  instertChild(path: string, node: BTNode): boolean {
    const parent = this.findChild(path);
    if (!parent || parent.getChildByName(node.name)) return false;
    parent.append(node);
    return true;
  }

  setTree(list: BTNodeList): this {
    for (let i = 0; i < list.length; i++) {
      const node = list[i] as BTNode;
      const own = list[i + 1];
      this.addChild(node);
      if (Array.isArray(own)) {
        node.setTree(own);
        i++;
      }
    }
    return this;
  }

  /** Trees rely on equal priorities keeping the order in which they were added. */
  private append(node: BTNode): void {
    this.children.push(node);
    this.children.sort((a, b) => b.priority - a.priority);
  }
}
