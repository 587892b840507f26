/*
 * Gives branching nodes one common type, which addChild requires of siblings.
 */
import { BTNode } from './BTNode';

export class BTLogicNode extends BTNode {
  override type = 'LOIGC';
}
