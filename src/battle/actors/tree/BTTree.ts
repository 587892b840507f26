import type { BTNode } from './BTNode';
import { Database } from './Database';

/** The owner of a behaviour tree and of the blackboard that its nodes share. */
export class BTTree {
  static readonly RESET = 'Reset';

  root: BTNode | undefined;
  database: Database | undefined;
  /** Only false stops the tree. */
  bRunning: boolean | undefined;

  init(): void {}

  initDatabase(): void {
    if (!this.root) return;
    this.database ??= new Database();
    this.database.setData(BTTree.RESET, false);
    this.root.activate(this.database);
  }

  reset(): void {
    this.root?.clear();
    this.root = undefined;
  }

  update(dt: number): void {
    if (!this.root || this.bRunning === false) return;
    if (this.database?.getData(BTTree.RESET)) {
      this.reset();
      this.database.setData(BTTree.RESET, false);
    }
    if (this.root?.evaluate()) this.root.tick(dt);
  }
}
