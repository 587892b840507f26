/*
 * Exercises the engine through the headless host: clock, storage, requests, sound, clicks and
 * typing. Each test starts its own host, which stops the one before and resets the engine.
 * Callbacks write into a list, the test moves the time on, and the list is compared as a whole, so
 * order and number count too.
 */
import { expect, test } from 'vitest';
import { AudioSource } from '../engine/AudioSource';
import { Camera } from '../engine/Camera';
import { AudioClip } from '../engine/dataAssets';
import { doors } from '../engine/doors';
import { HttpRequest } from '../engine/HttpRequest';
import { input } from '../engine/input';
import { SceneNode } from '../engine/SceneNode';
import { scenes } from '../engine/scenes';
import { storage } from '../engine/storage';
import { Transform2D } from '../engine/Transform2D';
import { Rect } from '../math/Rect';
import { startHeadless } from './startHeadless';

test('time passes only when told to; a late interval fires once', () => {
  // One second before midnight at the end of a leap day, so that a second later the callbacks read
  // second 0 and day 1.
  const host = startHeadless({ now: '2024-02-29T23:59:59' });
  const log: string[] = [];
  const timer = setInterval(() => log.push(`every ${new Date().getSeconds()}`), 300);
  setTimeout(() => log.push(`once ${new Date().getDate()}`), 1000);
  host.advance(0.25);
  expect(log).toEqual([]);
  // A single step of 0.75 s carries the time from 250 to 1000 ms. The interval was due at 300, 600
  // and 900 but fires once, and before the timeout, which was due later.
  host.advance(0.75, 0.75);
  expect(log).toEqual(['every 0', 'once 1']);
  clearInterval(timer);
  host.advance(1);
  expect(log).toHaveLength(2);
  host.stop();
  expect(Date.now()).toBeGreaterThan(new Date('2025-01-01').getTime());
});

test('a restart finds what was stored', () => {
  const host = startHeadless();
  storage.setItem('a', '1');
  // The refused write must leave the old value, which the next host then finds in the same map.
  host.storage.full = true;
  expect(() => storage.setItem('a', '2')).toThrow('full');
  startHeadless({ storage: host.storage.texts });
  expect([storage.getItem('a'), storage.getItem('b')]).toEqual(['1', null]);
});

test('a request tells of its first end only', () => {
  const host = startHeadless();
  host.http.reply('/late', { text: 'late', delayS: 2 });
  host.http.reply('/lost', { status: 0, text: 'no network' });
  host.http.reply('/echo', ({ method, body }) => ({ status: 404, text: `${method} ${body}` }));
  const ends: string[] = [];
  const send = (url: string): HttpRequest => {
    const request = new HttpRequest();
    // Shorter than the 2 s of "/late", so the timeout comes first and the reply must not add a
    // second end.
    request.timeoutMs = 1000;
    request.onEnd = (end, { status, responseText, error }) =>
      ends.push(`${end} ${status} ${responseText}${error}`);
    request.open('post', url);
    request.send('x');
    return request;
  };
  for (const url of ['/echo', '/lost', '/late', '/silence']) send(url);
  // An aborted request reports nothing: five are sent, and four ends are expected.
  send('/echo').abort();
  // Even replies without delay come from a timer, so nothing has ended before time passes.
  expect(ends).toEqual([]);
  host.advance(3);
  expect(ends).toEqual(['done 404 POST x', 'error 0 no network', 'timeout 0 ', 'timeout 0 ']);
});

test('a sound is over when its clip is, also without volume, and goes on where it was paused', () => {
  const host = startHeadless();
  const node = new SceneNode('sound');
  scenes.current.addChild(node);
  const source = node.addComponent(AudioSource);
  source.clip = new AudioClip(1);
  source.volume = 0;
  source.play();
  host.advance(0.6);
  source.pause();
  // The pause must not use up the clip: 0.4 s remain of its one second, so it still plays after
  // 0.3 s more and is over after another 0.2 s.
  host.advance(1);
  expect([source.playing, source.currentTime]).toEqual([false, 0.6]);
  source.play();
  host.advance(0.3);
  expect(source.playing).toBe(true);
  host.advance(0.2);
  expect(source.playing).toBe(false);
});

test('clicks what is shown under a name, and types into the open edit box', () => {
  const host = startHeadless({ width: 360, height: 640 });
  const add = (name: string, parent: SceneNode): SceneNode => {
    const node = new SceneNode(name);
    parent.addChild(node);
    // Anchored at the top left, so a node's box reaches right and down from its position.
    node.addComponent(Transform2D).setAnchorPoint(0, 1);
    return node;
  };
  const camera = add('camera', scenes.current);
  camera.setPosition(360, 640);
  camera.addComponent(Camera);
  const root = add('root', scenes.current);
  input.root = root;
  const places: string[] = [];
  root.on('touch-end', (event) => places.push(String(event.location)));
  add('ok', add('PanelA', root));
  add('ok', add('PanelB', root)).setPosition(200, 100);
  // Two nodes bear this name, and the one added last counts as topmost, so the click lands in
  // PanelB.
  host.click('ok');
  host.click('PanelA/ok');
  // In the scene the two nodes lie 200 and 100 apart, in the events 100 and 50, as the window
  // shows the scene at half size.
  expect(places).toEqual(['(125.00, 25.00)', '(25.00, -25.00)']);
  root.getChildByName('PanelB')!.active = false;
  expect(() => host.click('PanelB/ok')).toThrow('Nothing is shown');

  const texts: string[] = [];
  const note = (text: string) => texts.push(text);
  doors.typing.open({
    text: '宠',
    placeholder: '',
    maxLength: 3,
    password: false,
    multiline: false,
    numeric: false,
    place: () => ({ box: new Rect(), fontSize: 20 }),
    onChange: note,
    onReturn: () => note('return'),
    onEnd: () => note('end'),
  });
  // One character is there already and three are allowed, so the last of these three is cut off.
  host.type('物名字');
  host.typing.enter();
  host.typing.leave();
  expect(texts).toEqual(['宠物名', 'return', 'end']);
});
