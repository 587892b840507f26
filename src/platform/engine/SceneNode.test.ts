/*
 * Pins down how scene nodes behave on a headless host: the order of component callbacks,
 * destruction, the order of children, and world positions. Spy components write each callback into
 * a shared log, and the tests take that log after each action to compare the exact sequence.
 * Frames pass only when a test calls host.frames, so what happens inside a call can be told from
 * what waits for the next frame.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { type HeadlessHost, startHeadless } from '../headless/startHeadless';
import { Vec3 } from '../math/Vec3';
import { Component } from './Component';
import { NODE_EVENT } from './NODE_EVENT';
import { Opacity2D } from './Opacity2D';
import { SceneNode } from './SceneNode';
import { scenes } from './scenes';
import { Transform2D } from './Transform2D';
import { ccIsValid } from './validity';

let host: HeadlessHost;
let log: string[];
// A new host and an empty log for each test, so that no node or entry of an earlier one is seen.
beforeEach(() => {
  host = startHeadless();
  log = [];
});

/**
 * Logs the node's name with the callback, so one list shows the order across several nodes.
 */
class Spy extends Component {
  say(what: string): void {
    log.push(`${this.node.name}.${what}`);
  }
  override onLoad(): void {
    this.say('load');
  }
  override start(): void {
    this.say('start');
  }
  override onEnable(): void {
    this.say('enable');
  }
  override update(): void {
    this.say('update');
  }
  override lateUpdate(): void {
    this.say('late');
  }
  override onDisable(): void {
    this.say('disable');
  }
  override onDestroy(): void {
    this.say('destroy');
  }
}

function take(): string[] {
  // Returns the entries and empties the log, so each expectation covers only what happened since
  // the last take.
  return log.splice(0);
}

/** "a" with a child "b", each with a spy; not in the scene yet. */
function pair(): [SceneNode, SceneNode] {
  const a = new SceneNode('a');
  const b = new SceneNode('b');
  a.addChild(b);
  a.addComponent(Spy);
  b.addComponent(Spy);
  return [a, b];
}

describe('life', () => {
  test('runs inside the calls that switch a node on, off and out', () => {
    const [a, b] = pair();
    expect(take()).toEqual([]);
    scenes.current.addChild(a);
    // The whole subtree is loaded before any of it is enabled, parents first; start waits for the
    // first frame.
    expect(take()).toEqual(['a.load', 'b.load', 'a.enable', 'b.enable']);
    host.frames();
    expect(take()).toEqual(['a.start', 'b.start', 'a.update', 'b.update', 'a.late', 'b.late']);
    b.active = false;
    host.frames();
    expect(take()).toEqual(['b.disable', 'a.update', 'a.late']);
    a.removeFromParent();
    b.active = true;
    scenes.current.addChild(a);
    // b was already off when a left, so only a is disabled. Switching b on outside the scene logs
    // nothing, and coming back enables both without a second load.
    expect(take()).toEqual(['a.disable', 'a.enable', 'b.enable']);
  });

  test('ends once, with the subtree invalid from the first callback on', () => {
    const [a, b] = pair();
    const asleep = new SceneNode('c');
    asleep.active = false;
    asleep.addComponent(Spy);
    a.addChild(asleep);
    scenes.current.addChild(a);
    take();
    const spy = b.getComponent(Spy)!;
    // Replaces the logging of b's spy, hence no b.disable below. Destroying a again from inside
    // the callback checks that a nested call does not begin a second round.
    vi.spyOn(spy, 'onDisable').mockImplementation(() => {
      log.push(`valid ${[a, b, spy].some(ccIsValid)}`);
      a.destroy();
    });
    a.on(NODE_EVENT.DESTROYED, () => log.push('event'));
    a.destroy();
    a.destroy();
    // c was inactive throughout: it gets no disable, but still its destroy. The event comes after
    // all components are done.
    expect(take()).toEqual(['a.disable', 'valid false', 'a.destroy', 'b.destroy', 'c.destroy', 'event']);
    expect(scenes.current.children).toEqual([]);
    host.frames();
    expect(take()).toEqual([]);
  });

  test('a component that ends itself, or throws, leaves the others at work', () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    class Suicide extends Spy {
      override onLoad(): void {
        this.destroy();
        // Thrown after the component has destroyed itself, so both disturbances hit the same
        // loading pass. The error must reach the console once and go no further.
        throw new Error('on purpose');
      }
    }
    const node = new SceneNode('n');
    node.addComponent(Suicide);
    node.addComponent(Spy);
    scenes.current.addChild(node);
    host.frames();
    // Only the destroy comes from the first component, whose onLoad logs nothing; the rest is the
    // second one's full run.
    expect(take()).toEqual(['n.destroy', 'n.load', 'n.enable', 'n.start', 'n.update', 'n.late']);
    expect(error).toHaveBeenCalledOnce();
    error.mockRestore();
  });

  test('what is made during a frame starts in the next one', () => {
    const maker = new SceneNode('maker');
    class Maker extends Component {
      override update(): void {
        // Makes the pair only once, or every frame would add another.
        if (maker.childCount) return;
        const [a] = pair();
        maker.addChild(a);
      }
    }
    maker.addComponent(Maker);
    scenes.current.addChild(maker);
    host.frames();
    expect(take()).not.toContain('a.start');
    host.frames();
    // Both starts come before the first update, as for nodes that were there before the frame.
    expect(take().slice(0, 3)).toEqual(['a.start', 'b.start', 'a.update']);
  });

  test('managers are classes and count as valid, nothing does not', () => {
    class Manager {}
    // The check is not one of truthiness, since 0 passes; of these values only null and undefined
    // fail.
    expect([Manager, {}, 0, '', null, undefined].map(ccIsValid)).toEqual([
      true,
      true,
      true,
      true,
      false,
      false,
    ]);
  });
});

describe('order of children', () => {
  test('by priority once a frame, equals as they stood; without a parent the write is ignored', () => {
    const parent = new SceneNode('p');
    scenes.current.addChild(parent);
    const [a, b, c] = ['a', 'b', 'c'].map((name) => {
      const node = new SceneNode(name);
      node.addComponent(Transform2D);
      // Written while the node has no parent, so it is dropped and reads 0 below. The Transform2D
      // is added first because zIndex ignores writes without it.
      node.zIndex = 9;
      parent.addChild(node);
      return node;
    }) as [SceneNode, SceneNode, SceneNode];
    expect(a.zIndex).toBe(0);
    a.zIndex = 5;
    c.zIndex = -1;
    // The new priorities are set, but sorting waits for the frame; then −1, 0, 5 gives c, b, a.
    expect(parent.children).toEqual([a, b, c]);
    host.frames();
    expect(parent.children).toEqual([c, b, a]);
  });

  test('a loop over the children may destroy them', () => {
    const parent = new SceneNode('p');
    for (const name of 'abc') parent.addChild(new SceneNode(name));
    // If destroying shortened the very array being walked, the loop would step over b and leave it
    // behind.
    for (const child of parent.children) child.destroy();
    expect(parent.childCount).toBe(0);
  });
});

describe('places', () => {
  test('in the world follow all above, mirrored and turned', () => {
    const parent = new SceneNode('p');
    const child = new SceneNode('c');
    parent.addChild(child);
    parent.setPosition(100, 50);
    parent.setScale(-2, 2);
    child.setPosition(10, 5);
    // x is 100 + 10 · −2 = 80 and y is 50 + 5 · 2 = 60.
    expect(child.worldPosition.equals(new Vec3(80, 60, 0))).toBe(true);
    parent.setScale(1, 1);
    parent.angle = 90;
    // A quarter turn takes (10, 5) to (−5, 10), which added to (100, 50) gives (95, 60).
    expect(child.worldPosition.equals(new Vec3(95, 60, 0))).toBe(true);
    child.worldPosition = { x: 100, y: 70 };
    // The target lies (0, 20) from the parent; turned back by 90 degrees that is (20, 0) in the
    // parent's space.
    expect(child.position.equals(new Vec3(20, 0, 0))).toBe(true);
    const other = new SceneNode('o');
    other.setPosition(7, 7);
    // With true the child keeps its place and turn in the world; as the new parent is not turned,
    // the 90 degrees become the child's own.
    child.setParent(other, true);
    expect(child.worldPosition.equals(new Vec3(100, 70, 0))).toBe(true);
    expect(child.angle).toBeCloseTo(90);
  });

  test('half a turn about the upright axis is a mirrored x', () => {
    const node = new SceneNode('n');
    const out = { a: 0, b: 0, c: 0, d: 0, tx: 0, ty: 0 };
    node.eulerAngles = new Vec3(0, 180, 0);
    node.writeAffine(out);
    // Rounded, because the cosine and sine of half a turn leave tiny remainders.
    expect([out.a, out.d].map(Math.round)).toEqual([-1, 1]);
  });

  test('short cuts read 0 and write nothing without their component', () => {
    const node = new SceneNode('n');
    // Assigning runs the setters, which find no component to write to and must not throw.
    Object.assign(node, { width: 5, height: 5, opacity: 5, zIndex: 5 });
    expect([node.width, node.height, node.opacity, node.zIndex]).toEqual([0, 0, 0, 0]);
    node.addComponent(Opacity2D);
    node.opacity = 5;
    expect(node.opacity).toBe(5);
  });
});
