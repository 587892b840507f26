/*
 * Tests panels, controllers and views on a test stage that is started anew for each test with the
 * sample package. The tests open panels, drive them by calls and by host time, and then read
 * texts, positions, orders and node counts. The registered extensions are shared by the whole
 * module, so they are emptied before the stage starts; a class registered by one test would
 * otherwise build objects in the next.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { SAMPLE_PANEL } from '../../../tests/support/samplePanel';
import { startStage, type TestStage } from '../../../tests/support/testStage';
import { frame } from '../../platform/engine/frame';
import { scenes } from '../../platform/engine/scenes';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GController } from '../../platform/toolkit/GController';
import type { GList } from '../../platform/toolkit/GList';
import type { GTextField } from '../../platform/toolkit/GTextField';
import { GUIObjectFactory } from '../../platform/toolkit/GUIObjectFactory';
import { UIPackage } from '../../platform/toolkit/UIPackage';

let stage: TestStage;
beforeEach(() => {
  GUIObjectFactory.extensions.clear();
  stage = startStage([SAMPLE_PANEL]);
});
const open = () => stage.open<GComponent>('ui://sample/PanelSample');

test('a panel turns its pages, plays its transitions, and leaves nothing when it goes in the middle of it', () => {
  const nodesBefore = countNodes();
  const panel = open();

  const name = panel.getChild<GTextField>('CC_labelName')!;
  expect([name.text, name.onScreen]).toEqual(['名字', false]);
  // The label has two gears on this controller: one shows it on 'second' only, the other swaps 名字
  // for 第二页 there.
  panel.getController('CC_ctrlPage')!.selectedPage = 'second';
  expect([name.text, name.onScreen]).toEqual(['第二页', true]);

  panel.getChild<GList>('CC_list')!.numItems = 100;
  stage.drag(300, 300, 300, 150);

  const order: string[] = [];
  const transition = panel.getTransition('in')!;
  transition.setHook('moveOver', () => order.push('moveOver'));
  transition.play(() => order.push('done'));
  // Playing sets the first value, alpha 0, at once, while hooks and the end wait for time:
  // moveOver lies at 0.2 s and the track ends at 0.3 s, so 0.35 s covers both, in this order.
  expect([order.length, panel.alpha]).toEqual([0, 0]);
  stage.host.advance(0.35);
  expect([...order, panel.alpha]).toEqual(['moveOver', 'done', 1]);

  // With times -1 this one does not end by itself, so the dispose has to take it off the frame's
  // runners, which are checked below.
  panel.getTransition('idle')!.playByPackage();
  panel.dispose();
  for (let round = 0; round < 50; round++) open().dispose();
  stage.host.advance(1);
  expect([panel.isDisposed, name.isDisposed, panel.node]).toEqual([true, true, undefined]);
  // Late callbacks may still write to an object that is gone; such writes must neither throw nor
  // bring nodes back.
  const late = { x: 5, width: 5, rotation: 5, alpha: 0, visible: false, text: '迟' };
  for (const gone of [panel, name]) expect(() => Object.assign(gone, late)).not.toThrow();
  expect(countNodes()).toBe(nodesBefore);
  expect([(frame as any).runners, frame.events.has('after-update')]).toEqual([[], false]);
  UIPackage.removePackage('sample');
  expect(UIPackage.getItemByURL('ui://sample/PanelSample')).toBeUndefined();
});

function countNodes(): number {
  let count = 0;
  scenes.current.walk(() => count++);
  return count;
}

describe('transitions', () => {
  test('tell their end once, later, and never after a stop, a new start or a dispose', () => {
    const panel = open();
    const done = vi.fn();
    panel.getTransition('empty')!.play(done);
    expect(done).not.toHaveBeenCalled();
    stage.host.frames();
    expect(done).toHaveBeenCalledTimes(1);

    const transition = panel.getTransition('in')!;
    const dropped = vi.fn();
    transition.play(dropped);
    // The new start drops the callback of the first. Two runs of 0.3 s end at 0.6 s: not yet done
    // after 0.5 s, done after 0.65 s.
    transition.play(done, 2);
    stage.host.advance(0.5);
    expect(done).toHaveBeenCalledTimes(1);
    stage.host.advance(0.15);
    expect(done).toHaveBeenCalledTimes(2);
    transition.play(dropped);
    // Leaving the parent ends the run without its callback, and so does the dispose further down.
    // The second that passes after each would bring a forgotten callback to light.
    panel.removeFromParent();
    stage.host.advance(1);
    stage.root.addChild(panel);
    transition.play(dropped);
    panel.dispose();
    stage.host.advance(1);
    expect(dropped).not.toHaveBeenCalled();
  });

  test('what plays by itself rests in a pool, and comes back with its object', () => {
    const glow = { autoPlay: true, times: -1, length: 1 };
    UIPackage.add({ name: 'cell', items: [{ name: 'Cell', transitions: { glow } }] });
    const cell = stage.open<GComponent>('ui://cell/Cell');
    const transition = cell.getTransition('glow')!;
    cell.removeFromParent();
    expect(transition.playing).toBe(false);
    stage.root.addChild(cell);
    expect(transition.playing).toBe(true);
    // A stop by hand also cancels the automatic start: coming back no longer plays it, unlike
    // above, where the removal alone had stopped it.
    transition.stop();
    cell.removeFromParent();
    stage.root.addChild(cell);
    expect(transition.playing).toBe(false);
  });

  test('go on while their object is hidden', () => {
    const panel = open();
    const done = vi.fn();
    panel.getTransition('in')!.play(done);
    panel.visible = false;
    stage.host.advance(0.5);
    expect(done).toHaveBeenCalled();
  });
});

test('what is added while a sibling ends is drawn in the order in which it is hit', () => {
  const [lower, upper] = [open(), open()];
  // The new panel is added from inside the dispose of lower, while the root's children are
  // changing. The toolkit's list and the container's nodes must still end in the same order.
  lower.onDestroy = () => void open();
  lower.dispose();
  expect(stage.root.children[0]).toBe(upper);
  expect(stage.root.container.children.map(({ uuid }) => uuid)).toEqual(
    stage.root.children.map(({ node }) => node.uuid),
  );
});

test('edges follow the parent, and keep what the program moved', () => {
  const panel = open();
  const button = panel.getChild('CC_buttonOk')!;
  // The move leaves y at 680. The panel then grows from 800 to 1000, its bottom edge goes down by
  // 200, and y becomes 880; starting again from the form's 700 would give 900 and lose the move.
  button.y -= 20;
  panel.setSize(700, 1000);
  expect([button.x, button.y]).toEqual([200, 880]);
  expect(panel.getChild('back')).toMatchObject({ x: 0, width: 700, height: 1000 });
});

test('an unknown page keeps the page', () => {
  const fixed = new GController('c', ['true', 'false']);
  fixed.selectedPage = 'false';
  fixed.selectedPage = 'nowhere';
  // There are two pages, so 7 is out of range; like the unknown name, it leaves the index at 1.
  fixed.selectedIndex = 7;
  expect([fixed.selectedIndex, fixed.hasPage('nowhere')]).toEqual([1, false]);
});

describe('views', () => {
  class Widget extends GComponent {
    static built: string[] = [];
    override constructFromResource(): void {
      super.constructFromResource();
      // Recorded after the super call, so that the one child of Row is counted; the last value
      // shows that the object is not on the stage yet.
      Widget.built.push(`${this.data} ${this.numChildren} ${this.onScreen}`);
    }
  }

  test('a registered class is built, with its data, before it wakes up', () => {
    // Must come before the open, since the class is chosen while the panel is being built.
    GUIObjectFactory.extensions.set('ui://sample/Row', Widget);
    UIPackage.add({
      name: 'other',
      items: [{ name: 'Panel', children: [{ name: 'w', src: 'ui://sample/Row', data: { level: 3 } }] }],
    });
    const panel = stage.open<GComponent>('ui://other/Panel');
    expect(panel.getChild('w')).toBeInstanceOf(Widget);
    expect(Widget.built).toEqual(['{"level":3} 1 false']);
  });
});
