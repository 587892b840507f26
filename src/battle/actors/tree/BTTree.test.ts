/*
 * These tests build small behaviour trees from actions that write to a shared log, then compare
 * what each update wrote. The order of the entries shows when a parent enters, steps and abandons
 * its children. Gates held in plain objects are flipped between updates to change which branches
 * qualify. The last two tests turn to how trees are put together and to the database behind the
 * preconditions.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { BTNode } from './BTNode';
import { BTParallel, ParallelFunction } from './BTParallel';
import { BTParallelFlexible } from './BTParallelFlexible';
import { BTPreconditionBool } from './BTPreconditionBool';
import { BTPreconditionFloat, FloatFunction } from './BTPreconditionFloat';
import { BTPreconditionFun } from './BTPreconditionFun';
import { BTPreconditionNull, NullFunction } from './BTPreconditionNull';
import { BTPrioritySelector } from './BTPrioritySelector';
import { BTResult } from './BTResult';
import { BTSequence } from './BTSequence';
import { BTTree } from './BTTree';
import { CustomBTAction } from './CustomBTAction';

let log: string[] = [];
beforeEach(() => {
  log = [];
});

/** Notes its entry, each step and its exit; runs for so many ticks. */
function act(name: string, ticks = Number.POSITIVE_INFINITY): CustomBTAction<null> {
  // Set again on each entry, so a restarted action runs its full number of ticks. With 1 the first
  // step counts down to 0 and ends; infinity stays infinite, so that action runs until it is
  // cleared.
  let left = 0;
  return new CustomBTAction(
    {
      enterFun: () => {
        left = ticks;
        log.push(`in ${name}`);
      },
      exeFun: () => {
        log.push(name);
        return --left > 0;
      },
      exitFun: () => void log.push(`out ${name}`),
    },
    null,
  );
}

/**
 * The gate is read at each check, so changing the object later also changes the answer.
 */
const when = (gates: Record<string, boolean>, name: string) => new BTPreconditionFun(() => gates[name]);

function treeOf(root: BTNode): BTTree {
  const tree = new BTTree();
  tree.root = root;
  tree.initDatabase();
  return tree;
}

/** What each update wrote. */
function updates(tree: BTTree, count: number): string[] {
  // The log is emptied before each update, so an update that does nothing yields an empty string.
  return Array.from({ length: count }, () => {
    log = [];
    tree.update(0.1);
    return log.join();
  });
}

test('a sequence takes one update for each child, and as a root begins again', () => {
  const tree = treeOf(new BTSequence('root').setTree([act('a', 1), act('b', 2)]));
  // Action b enters one update after a has ended, and the fourth update starts over with a.
  expect(updates(tree, 4)).toEqual(['in a,a,out a', 'in b,b', 'b,out b', 'in a,a,out a']);
});

test('a selector lets an earlier child pre-empt a running one', () => {
  const gates = { a: false, b: true };
  const root = new BTPrioritySelector('root').setTree([
    new BTSequence('a', 0, when(gates, 'a')),
    [act('a')],
    new BTSequence('b', 0, when(gates, 'b')),
    [act('b')],
  ]);
  const tree = treeOf(root);
  expect(updates(tree, 1)).toEqual(['in b,b']);
  gates.a = true;
  // The selector clears b while evaluating and ticks a afterwards, hence the exit before the
  // entry.
  expect(updates(tree, 1)).toEqual(['out b,in a,a']);
  // The removed child is gone from the list but is still the active one, so the next evaluation
  // picks b and clears a.
  root.removeChild(root.findChild('a')!);
  expect(updates(tree, 1)).toEqual(['out a,in b,b']);
  gates.b = false;
  // When no child qualifies, the selector clears the running one during evaluation, and nothing is
  // ticked.
  expect(updates(tree, 1)).toEqual(['out b']);
});

test.each([
  { func: ParallelFunction.And, written: ['in a,a,out a,in b,b', 'b,out b', 'in a,a,out a,in b,b'] },
  { func: ParallelFunction.Or, written: ['in a,a,out a', 'in a,a,out a', 'in a,a,out a'] },
])('a parallel of kind $func', ({ func, written }) => {
  const tree = treeOf(new BTParallel('root', 0, func).setTree([act('a', 1), act('b', 2)]));
  // With And, a waits in the second update while b finishes, and both restart in the third. With
  // Or, a ends each update by itself and b is never reached.
  expect(updates(tree, 3)).toEqual(written);
});

test('a flexible parallel runs what qualifies and clears what no longer does', () => {
  const gates = { a: true, b: true };
  const root = new BTParallelFlexible('root').setTree([
    new BTSequence('a', 0, when(gates, 'a')),
    [act('a')],
    new BTSequence('b', 0, when(gates, 'b')),
    [act('b')],
  ]);
  const tree = treeOf(root);
  expect(updates(tree, 1)).toEqual(['in a,a,in b,b']);
  gates.a = false;
  // Only a is abandoned; b goes on with a plain step and is not entered again.
  expect(updates(tree, 1)).toEqual(['out a,b']);
  gates.b = false;
  expect(updates(tree, 1)).toEqual(['out b']);
});

test('children stand by priority, refuse doubles and strangers, and are found by path', () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const root = new BTSequence('root').setTree([
    new BTSequence('a'),
    [new BTSequence(12)],
    new BTSequence('b'),
    new BTSequence('c', 5),
    new BTSequence('a'),
    act('x'),
  ]);
  // Priority 5 puts c ahead of the earlier a and b, which keep their order. The second a is
  // refused for its name and the action x for its type.
  expect(root.children.map(({ name }) => name)).toEqual(['c', 'a', 'b']);
  // The action has no name of its own, hence "undefined", and it is compared with c because c now
  // stands first.
  expect(errors.mock.calls).toEqual([['add same BTNode: a'], ['undefined.type != c.type']]);
  expect(root.findChild('a/12')).toBeDefined();
  // The text "12" clashes with the number 12 already under a, as names are compared by their text.
  // A path finds that same node.
  expect([
    root.instertChild('a', new BTSequence('12')),
    root.instertChild('a/12', new BTSequence('d')),
  ]).toEqual([false, true]);
  // This tree was never activated, so evaluate is false even without a precondition.
  expect(root.findChild('a/12/d')!.evaluate()).toBe(false);
});

test('the blackboard stops the tree and decides preconditions', () => {
  const tree = treeOf(new BTSequence('root').setTree([act('a')]));
  const database = tree.database!;
  // An answer is true only if check holds and tick reports Ended as well.
  const answers = () =>
    [
      new BTPreconditionFloat('n', 3, FloatFunction.LessThan),
      new BTPreconditionBool('n', true),
      new BTPreconditionNull('n', NullFunction.Null),
    ].map((precondition) => {
      precondition.database = database;
      return [precondition.check(), precondition.tick(0) === BTResult.Ended].every(Boolean);
    });
  // While n is absent, the number test fails, the entry counts as false, and only the test for
  // absence holds.
  expect(answers()).toEqual([false, false, true]);
  database.setData('n', 2);
  // Now 2 < 3 holds, 2 counts as true, and the entry is no longer absent.
  expect(answers()).toEqual([true, true, false]);
  // One update starts a, so that the reset has running work to abandon.
  updates(tree, 1);
  database.setData(BTTree.RESET, true);
  // The first update after the flag is set only exits a, and the second writes nothing; by then
  // the flag reads false again.
  expect(updates(tree, 2)).toEqual(['out a', '']);
  expect(database.getData(BTTree.RESET)).toBe(false);
});
