/*
 * Checks how the actors' tree files, updates, drops and finds actors, with plain fakes instead of
 * real ones. The tests fill a tree over one room with `treeOf`, then look at its nodes and at the
 * marks that the passes leave on the fakes. Passes that follow each other need a new time, because
 * a fake steps only once for the same value.
 */
import { expect, test } from 'vitest';
import { Rect } from '../../platform/math/Rect';
import type { Actor } from '../actors/Actor';
import { QuadTreeActors } from './QuadTreeActors';

/**
 * Centred on (0, 0), so the signs of a position tell its quarter, and a 10 wide actor at -5 lies
 * across the middle.
 */
const ROOM = new Rect(-800, -800, 1600, 1600);
const FAR = new Rect(-8000, -8000, 16000, 16000);

/** An actor of 10 × 10 as the tree sees it; `onUpdate` is its own step. */
function actorAt(x: number, y: number, more: Record<string, unknown> = {}) {
  const unmapped: unknown[] = [];
  const actor = {
    uuid: 0,
    rect: new Rect(x, y, 10, 10),
    changed: false,
    updatedAt: -1,
    active: false,
    unmapped,
    controller: { timeScale: 1, unmapActor: (gone: unknown) => unmapped.push(gone) },
    onUpdate: () => {},
    // Reading the rectangle clears the mark, so only a move made after the read, during the step
    // itself, makes the tree file the actor anew.
    get runTimeRect(): Rect {
      this.changed = false;
      return this.rect;
    },
    isRectChanged() {
      return this.changed;
    },
    moveTo(toX: number, toY: number) {
      this.rect = new Rect(toX, toY, 10, 10);
      this.changed = true;
    },
    tryUpdate(time: number) {
      if (this.updatedAt === time) return false;
      // Set before the step runs; a second call at the same time answers false, and the tree then
      // leaves the actor where it is.
      this.updatedAt = time;
      this.onUpdate();
      return true;
    },
    tryUpdateLazy(time: number) {
      return this.tryUpdate(time);
    },
    ...more,
  };
  return actor as unknown as typeof actor & Actor;
}

const treeOf = (...actors: Actor[]) => {
  const tree = new QuadTreeActors(null, ROOM);
  for (const actor of actors) tree.insert(actor);
  return tree;
};
/**
 * One rectangle serves as update and visible area, so whoever is updated also counts as in view.
 */
const update = (tree: QuadTreeActors, time: number, rect = FAR) => tree.tryUpdate(rect, rect, time, 0);

test('a crowd splits its node down to the last depth; those across the middle and the global ones stay', () => {
  const middle = actorAt(-5, -5);
  const global = actorAt(300, 300, { bGlobalUpdate: true });
  // Without size and at one point, these go into the same quarter at each split until depth 12
  // forbids another. The root splits at its seventh entry: the two that stay and five of these.
  const crowd = Array.from({ length: 20 }, () => actorAt(0, 0, { rect: new Rect(301, 301, 0, 0) }));
  const tree = treeOf(middle, global, ...crowd);
  expect(tree.objects).toEqual([middle, global]);
  expect(tree.nodes.map((node) => node.bLeaf)).toEqual([false, true, true, true]);
  expect(crowd.every((actor) => actor.quadTreeNode!.depth === 12)).toBe(true);
});

test('an actor that moves is filed anew in the same pass, and one that is destroyed is unmapped', () => {
  const crowd = Array.from({ length: 8 }, (_, i) => actorAt(100 + 90 * i, i % 2 ? 100 : 700));
  const tree = treeOf(...crowd);
  const [mover, gone, pooled] = crowd;
  // The move leads from the first quarter to the third, which the same pass visits later; the time
  // stamp prevents a second step there.
  mover.onUpdate = () => mover.moveTo(-700, -700);
  Object.assign(gone, { _bDestoryed: true });
  Object.assign(pooled, { distroyCount: 1 });
  update(tree, 1);
  expect(tree.nodes[2].objects).toEqual([mover]);
  expect([gone.unmapped, gone.quadTreeNode, pooled.unmapped]).toEqual([[gone], undefined, [pooled]]);
});

test('who is out of the update area sleeps; visibility decides who is active', () => {
  const seen = actorAt(0, 0);
  const near = actorAt(150, 0);
  const far = actorAt(700, 0);
  const tree = treeOf(seen, near, far);
  tree.tryUpdate(new Rect(-200, -200, 400, 400), new Rect(-100, -100, 200, 200), 1, 0);
  expect([seen, near, far].map((actor) => [actor.bVisited, actor.bInView])).toEqual([
    [true, true],
    [true, false],
    [undefined, undefined],
  ]);
  expect([seen, near, far].map((actor) => actor.updatedAt)).toEqual([1, 1, -1]);

  // `seen` is active and keeps its 1, while `far` at 700 lies beyond the edge at 300 until it
  // becomes global.
  tree.tryUpdateLazy(new Rect(-300, -300, 600, 600), 2, 0);
  far.bGlobalUpdate = true;
  tree.tryUpdateLazy(new Rect(-300, -300, 600, 600), 3, 0);
  expect([seen, near, far].map((actor) => actor.updatedAt)).toEqual([1, 3, 3]);
});

test.each([
  { name: 'an update', pass: (tree: QuadTreeActors) => update(tree, 1) },
  { name: 'a lazy update', pass: (tree: QuadTreeActors) => tree.tryUpdateLazy(FAR, 1, 0) },
])('actors born in $name do not cost the others their turn', ({ pass }) => {
  const crowd = Array.from({ length: 5 }, (_, i) => actorAt(100 * i - 300, 100 * i - 300));
  const tree = treeOf(...crowd);
  // Lists are walked from the end, so this one steps first. Five actors and the second newborn
  // make seven, one over the capacity, so the root splits during its own walk and the other four
  // get their turn in the quarters.
  crowd[4].onUpdate = () => {
    for (let i = 0; i < 4; i++) tree.insert(actorAt(-700 + i * 300, 500));
  };
  pass(tree);
  expect(tree.bLeaf).toBe(false);
  expect(crowd.map((actor) => actor.updatedAt)).toEqual([1, 1, 1, 1, 1]);
});

test('queries answer active actors only, the quarters first', () => {
  const [middle, ...others] = [
    actorAt(-5, -5),
    ...Array.from({ length: 7 }, (_, i) => actorAt(i * 100 + 10, 10)),
  ];
  const tree = treeOf(middle, ...others);
  middle.active = others[3].active = others[5].active = true;
  const found: Actor[] = [];
  tree.retrieve(FAR, found, (actor) => actor !== others[5]);
  // `middle` went in first but stays in the root, whose own list is read after the quarters.
  expect(found).toEqual([others[3], middle]);
  expect(tree.findBestNode(new Rect(-1, -1, 2, 2))).toBe(tree);
  expect(tree.findBestNode(new Rect(-900, 0, 1, 1))).toBeUndefined();
});
