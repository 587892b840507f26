/*
 * Shows a bystander with a skeleton and stored movement clips, but without decisions of its own.
 */
import { Actor } from '../Actor';
import { BTPrioritySelector } from '../tree/BTPrioritySelector';
import { playStoredMove } from './playStoredMove';

/** Somebody who takes no part in the fight. */
export class NPCNormal extends Actor {
  override loadBaseData(): void {
    this.type = 'DYNAMIC';
    this.category = 'ROLE';
  }

  override createAITree(): void {
    // The selector gets no children, so the tree has nothing to choose from.
    this.root = new BTPrioritySelector('root');
  }

  override loadRes(): void {
    const { name } = this;
    this.createResNode((node) => this.setSkeletonUrl(node, name, { outline: false }));
    this.setLogicSkeletonUrl(this.createLogicNode(), name);
  }

  override playMovAnim(): void {
    playStoredMove(this);
  }
}
