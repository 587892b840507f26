/*
 * Checks scene changes, window events, the order of work in a frame and event emission, all on a
 * headless host. Scenes load only when the host settles, and timers and frames run when it
 * advances, so a test can look at the state in between. Most tests write what happens into a log
 * and compare its whole order.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { type HeadlessHost, startHeadless } from '../headless/startHeadless';
import { Component } from './Component';
import { EventHub } from './EventHub';
import { frame } from './frame';
import { SceneNode } from './SceneNode';
import { scenes } from './scenes';
import { screen } from './screen';
import { tween } from './Tween';

let host: HeadlessHost;
beforeEach(() => {
  host = startHeadless();
});

describe('scenes', () => {
  // "stays" logs no "off" because it moves to the new scene before the old one is destroyed.
  // `unloaded` comes after that destruction and before the launch.
  test('a change destroys the old one and carries the persistent nodes over, active all the time', () => {
    const log: string[] = [];
    class Watch extends Component {
      override onDisable(): void {
        log.push(`off ${this.node.name}`);
      }
    }
    const old = scenes.current;
    const [stays, goes] = ['stays', 'goes'].map((name) => {
      const node = new SceneNode(name);
      node.addComponent(Watch);
      old.addChild(node);
      return node;
    }) as [SceneNode, SceneNode];
    scenes.addPersistent(stays);
    scenes.load(
      'main',
      (error, scene) => log.push(`launched ${error} ${scene!.name}`),
      () => log.push('unloaded'),
    );
    // Loading answers later; until then the old scene is still the current one.
    expect(scenes.current).toBe(old);
    host.settle();
    expect(log).toEqual(['off goes', 'unloaded', 'launched null main']);
    expect([old.isValid, goes.isValid, stays.activeInHierarchy]).toEqual([false, false, true]);
    expect(scenes.current.getChildByName('stays')).toBe(stays);
  });

  // The error reaches the `launched` callback, and no change of scene begins.
  test('one that cannot be loaded leaves the old one running', () => {
    host.assets.fail('scenes/gone', 'no such scene');
    const old = scenes.current;
    const errors: unknown[] = [];
    scenes.load('gone', (error) => errors.push(error?.message));
    host.settle();
    expect([errors, scenes.current]).toEqual([['no such scene'], old]);
  });

  test('hear of the window', () => {
    const sizes: unknown[] = [];
    scenes.current.on('canvas-resize', (size) => sizes.push(size));
    host.resize(1080, 2400);
    // The same size again is no change and sends no event.
    host.resize(1080, 2400);
    expect(sizes).toEqual([{ width: 1080, height: 2400 }]);
    screen.setDesignSize(960, 1280, 'showAll');
    // The scale is the smaller of 2048 / 960 and 1536 / 1280, so 1.2. That makes 2048 / 1.2 =
    // 1706.67 units visible, and a design area 960 × 1.2 = 1152 pixels wide with (2048 − 1152) / 2
    // = 448 left of it.
    host.resize(2048, 1536);
    expect(screen.visibleWidth).toBeCloseTo(1706.67, 1);
    expect(screen.viewport).toMatchObject({ x: 448, width: 1152, height: 1536 });
  });
});

describe('a frame', () => {
  // The hooks are set up in another order than they run in, so the log shows the frame's order and
  // not that of registration.
  test('has one order', () => {
    const log: string[] = [];
    class Watch extends Component {
      override start(): void {
        log.push('start');
      }
      override update(dt: number): void {
        log.push(`update ${dt}`);
      }
      override lateUpdate(): void {
        log.push('late');
      }
    }
    scenes.current.addComponent(Watch);
    tween({})
      .call(() => log.push('tween'))
      .start();
    setTimeout(() => log.push('timer'), 10);
    frame.events.on('after-update', () => log.push('after-update'));
    frame.events.on('after-draw', () => log.push('after-draw'));
    frame.draw = () => log.push('draw');
    host.advance(0.5, 0.5);
    expect(log).toEqual([
      'timer',
      'tween',
      'start',
      'update 0.5',
      'late',
      'after-update',
      'draw',
      'after-draw',
    ]);
  });
});

describe('events', () => {
  // The inner emission sees the list as the first listener left it: first, third, late. The outer
  // one then goes on, skips the removed `second`, and does not call `late`, which was added after
  // it began.
  test('listeners may come and go during an emission', () => {
    const hub = new EventHub();
    const log: string[] = [];
    const second = () => log.push('second');
    hub.on('x', () => {
      log.push('first');
      hub.off('x', second);
      hub.on('x', late);
      // Only the first call emits again; otherwise this would never end.
      if (log.length === 1) hub.emit('x');
    });
    // May stand below the listener that names it, as that runs only at the emission.
    const late = () => log.push('late');
    hub.on('x', second);
    hub.on('x', () => log.push('third'));
    hub.emit('x');
    expect(log).toEqual(['first', 'first', 'third', 'late', 'third']);
  });
});
