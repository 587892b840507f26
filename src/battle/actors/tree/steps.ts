import type { Actor } from '../Actor';
import { CallbackAction } from './actions/CallbackAction';
import type { BTNode, BTNodeList } from './BTNode';
import { BTPreconditionFun } from './BTPreconditionFun';
import { BTSequence } from './BTSequence';
import { CustomBTAction } from './CustomBTAction';

/** Steps that run one after another, each in a tick of its own, as long as the branch is open. */
export function branchWhile(name: string, isOpen: () => boolean, steps: BTNodeList): BTNode {
  return new BTSequence(name, 0, new BTPreconditionFun(isOpen)).setTree(steps);
}

/** The branch that does the timed work of one state. */
export function stateBranch(actor: Actor, name: string, state: number, steps: BTNodeList): BTNode {
  return branchWhile(name, () => actor.getFSMState() === state, steps);
}

/** A step that is done in the tick in which it starts. */
export function step(work: () => void): BTNode {
  return new CallbackAction(work);
}

export function askState(actor: Actor, state: number): BTNode {
  return step(() => actor.setFSMState(state));
}

/** A step that asks in every tick whether to go on. */
export function runWhile(goesOn: (dt: number) => boolean): BTNode {
  return new CustomBTAction({ exeFun: goesOn }, undefined);
}

/** A step that works in every tick and never ends by itself. */
export function always(work: (dt: number) => void): BTNode {
  return runWhile((dt) => {
    work(dt);
    return true;
  });
}
