/*
 * Drives `input` through a headless host and checks which nodes hear a pointer, and in what order.
 * Each node writes its name, the event type and the button into one shared log, which `splice(0)`
 * empties between the steps.
 */
import { expect, test } from 'vitest';
import { startHeadless } from '../headless/startHeadless';
import { Camera } from './Camera';
import { input } from './input';
import type { MouseNodeEvent, TouchNodeEvent } from './PointerEvents';
import { SceneNode } from './SceneNode';
import { scenes } from './scenes';
import { Transform2D } from './Transform2D';

// At two pixels to a design unit the tap at 220 lands on 110, where "low" and "high" overlap; the
// later sibling wins. The root needs no hit: it hears everything even at 9999.
test('the root of the interface comes first; what it lets through reaches the topmost node below', () => {
  const host = startHeadless({ width: 1440, height: 2560 });
  const log: string[] = [];
  const add = (name: string, x: number): SceneNode => {
    const node = new SceneNode(name);
    scenes.current.addChild(node);
    node.setPosition(x, 640);
    node.addComponent(Transform2D).setContentSize(100, 100);
    const say = (event: TouchNodeEvent | MouseNodeEvent) => log.push(`${name} ${event.type} ${event.button}`);
    for (const type of ['touch-start', 'touch-end', 'mouse-down', 'mouse-up']) node.on(type, say);
    return node;
  };
  const camera = new SceneNode('camera');
  scenes.current.addChild(camera);
  camera.setPosition(360, 640);
  camera.addComponent(Camera);
  add('low', 100);
  add('high', 120);
  const root = add('root', 9999);
  input.root = root;

  host.tap(220, 1280);
  // A start that the root keeps sets no holder, so the end goes no further either.
  expect(log.splice(0)).toEqual(['root touch-start 0', 'root touch-end 0']);
  root.on('touch-start', (event: TouchNodeEvent) => {
    event.letThrough = true;
  });
  host.tap(220, 1280);
  expect(log.splice(0)).toEqual([
    'root touch-start 0',
    'high touch-start 0',
    'root touch-end 0',
    'high touch-end 0',
  ]);
  // No node lies here.
  host.mouse('down', 1400, 10, 2);
  host.mouse('up', 1400, 10, 2);
  expect(log).toEqual(['root touch-start 2', 'root mouse-down 2', 'root touch-end 2', 'root mouse-up 2']);
});
