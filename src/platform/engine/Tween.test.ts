/*
 * Checks tweens on a headless host, started anew before each test, whose time moves only when a
 * test advances it. The tests start tweens, let frames pass, and compare the target's members or
 * what callbacks logged.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { type HeadlessHost, startHeadless } from '../headless/startHeadless';
import { Color } from '../math/Color';
import { Vec3 } from '../math/Vec3';
import { SceneNode } from './SceneNode';
import { Sprite } from './Sprite';
import { scenes } from './scenes';
import { stopTweensByTag, stopTweensOf, tween } from './Tween';

let host: HeadlessHost;
beforeEach(() => {
  host = startHeadless();
});

describe('tween', () => {
  test('nothing runs before its first frame; a step that ends within a frame hands the rest to the next', () => {
    const target = { x: 0 };
    const log: string[] = [];
    const one = tween(target)
      .call(() => log.push('called'))
      .to(0.25, { x: 10 }, { onComplete: () => log.push(`at ${target.x}`) })
      .to(0.5, { x: 20 }, { easing: 'quadIn', onUpdate: (_, ratio) => log.push(`ratio ${ratio}`) })
      .start();
    expect(log).toEqual([]);
    host.advance(0.5, 0.5);
    expect(log).toEqual(['called', 'at 10', 'ratio 0.5']);
    // The first step uses 0.25 s of the frame and leaves 0.25 s to the second, which is then half
    // through. quadIn turns 0.5 into 0.25, so x = 10 + 10 × 0.25; the log shows the ratio before
    // easing.
    expect(target.x).toBe(12.5);
    host.advance(0.5, 0.5);
    expect([target.x, one.running]).toEqual([20, false]);
  });

  test('parallel parts see what the one before wrote, and a sequence goes on after the longest', () => {
    const target = { x: 0, y: 0 };
    const log: string[] = [];
    tween(target)
      .parallel(
        tween(target).to(0.5, { x: 8 }),
        tween(target).step(1, () => () => {
          target.y = target.x;
        }),
      )
      .call(() => log.push(`after ${host.clock.now}`))
      .start();
    host.advance(0.25, 0.25);
    expect(target).toEqual({ x: 4, y: 4 });
    // Setting the clock back makes the logged time count from here. The longer part has 0.75 s
    // left, so the call comes in the third frame, at 750 ms.
    host.clock.now = 0;
    host.advance(1, 0.25);
    expect(log).toEqual(['after 750']);
  });

  test('moves vectors, colours and turns through the setters of their owner', () => {
    const node = new SceneNode('n');
    const sprite = node.addComponent(Sprite);
    const version = sprite.version;
    node.setPosition(1, 2, 3);
    tween(node)
      .to(1, { position: new Vec3(11, 12, 3), eulerAngles: { z: 90 }, scale: { x: 3 } })
      .start();
    tween(sprite)
      .to(1, { color: new Color(55, 55, 55, 155) })
      .start();
    host.advance(0.5, 0.5);
    // Halfway, x goes from 1 to 6 and scaleX from 1 to 2. The goal for scale names only x, so
    // scaleY stays 1.
    expect([node.x, node.y, node.z, node.scaleX, node.scaleY]).toEqual([6, 7, 3, 2, 1]);
    expect(node.angle).toBeCloseTo(45);
    expect(sprite.color).toMatchObject({ r: 155, a: 205 });
    expect(sprite.version).toBeGreaterThan(version);
  });

  test('repeats, for ever too, also when a round takes no time', () => {
    const target = { x: 0 };
    let rounds = 0;
    const round = tween(target).call(() => rounds++);
    tween(target).repeat(3, round).start();
    host.frames();
    // A finite count of rounds without duration is played out within one frame.
    expect(rounds).toBe(3);
    tween(target)
      .delay(0.125)
      .call(() => rounds++)
      .repeatForever()
      .start();
    tween(target).repeatForever(round).start();
    host.advance(1, 0.25);
    // Over four frames of 0.25 s, the delayed rounds fit twice into each, giving 8. The endless
    // round without duration is held to one a frame, giving 4.
    expect(rounds).toBe(3 + 8 + 4);
  });

  test('stops by handle, target and tag, and by itself when the target is destroyed', () => {
    const ends: string[] = [];
    const run = (name: string, target: object) =>
      tween(target)
        .delay(0.125)
        .call(() => ends.push(name))
        .start();
    const [a, b, c, d] = [{}, {}, {}, new SceneNode('d')];
    scenes.current.addChild(d);
    run('handle', a).stop();
    run('target', b);
    // Shares its target with the next one, which shows that stopping by tag spares an untagged
    // tween of the same object.
    run('tagged', c).tag(998);
    run('free', c);
    run('destroyed', d);
    stopTweensOf(b);
    stopTweensByTag(998, c);
    d.destroy();
    host.advance(0.2);
    expect(ends).toEqual(['free']);

    // The callback can use `self` because start plays no step: the constant is assigned before the
    // first frame comes.
    const self = tween(a)
      .call(() => self.stop())
      .call(() => ends.push('after its own stop'))
      .start();
    const doomed = new SceneNode('doomed');
    tween(doomed)
      .call((node) => node.destroy())
      .call(() => ends.push('after its own end'))
      .start();
    host.frames(2);
    expect(ends).toEqual(['free']);
  });
});
