/*
 * Checks skeletons from three sides: attachments worn across figures, the clock of a track, and
 * bones that move nodes. Attachments are exchanged on nodes outside any scene, since that needs
 * only the skeleton data. The other tests first put the figure under the current scene, then let
 * the host advance time in fixed steps and read the result.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { skeletonForm } from '../headless/HeadlessAssets';
import { type HeadlessHost, startHeadless } from '../headless/startHeadless';
import { SceneNode } from './SceneNode';
import { Skeleton } from './Skeleton';
import { SkeletonData } from './SkeletonData';
import { scenes } from './scenes';

let host: HeadlessHost;
beforeEach(() => {
  host = startHeadless();
});

function skeletonOf(form: Parameters<typeof skeletonForm>[0]): Skeleton {
  const skeleton = new SceneNode('figure').addComponent(Skeleton);
  skeleton.skeletonData = new SkeletonData(skeletonForm(form));
  return skeleton;
}

describe('skeleton', () => {
  test('shows clothes out of another one that was never in the scene', () => {
    const hero = skeletonOf({ id: 'hero', slots: ['head'] });
    const box = skeletonOf({ id: 'hats', slots: ['hat'] });
    const hat = box.getAttachment('hat', 'hat');
    // Copied before the write, because the slot raises the skeleton's own counter when its
    // attachment changes.
    const { version } = hero;
    hero.findSlot('head')!.attachment = hat;
    expect(hero.findSlot('head')!.attachment).toBe(hat);
    expect(hero.version).toBeGreaterThan(version);
    expect([hero.findSlot('nose'), box.getAttachment('hat', 'none')]).toEqual([null, null]);
  });

  test('writing the animation starts it anew; time scales of skeleton and track hold it', () => {
    const figure = skeletonOf({ clips: { idle: 2, run: 1 } });
    scenes.current.addChild(figure.node);
    figure.animation = 'run';
    host.advance(0.5, 0.25);
    expect(figure.getCurrent(0)).toMatchObject({ name: 'run', loop: true, trackTime: 0.5, animationEnd: 1 });
    // The same name still makes a new track entry, so the entry has to be fetched again
    // afterwards.
    figure.animation = 'run';
    expect(figure.getCurrent(0)!.trackTime).toBe(0);
    figure.timeScale = 2;
    host.advance(0.25, 0.25);
    // By now the track stands at 0.25 s × 2 = 0.5; a zero scale on the entry keeps it there
    // through the next second.
    figure.getCurrent(0)!.timeScale = 0;
    host.advance(1, 0.25);
    expect(figure.getCurrent(0)!.trackTime).toBe(0.5);
    // An unknown name returns before the track is touched, so "run" stays current.
    expect(figure.play(0, 'fly', true)).toBeNull();
    expect(figure.animation).toBe('run');
  });

  test('bones follow key frames and nodes follow bones; a turn by hand stays where no key moves the bone', () => {
    const figure = new SceneNode('figure').addComponent(Skeleton);
    const hand = new SceneNode('hand');
    scenes.current.addChild(figure.node);
    figure.skeletonData = new SkeletonData({
      ...skeletonForm(),
      bones: [
        { name: 'root' },
        { name: 'arm', parent: 'root', x: 10 },
        { name: 'hand', parent: 'arm', x: 5 },
      ],
      animations: [
        {
          name: 'wave',
          duration: 1,
          bones: {
            root: {
              rotate: [
                [0, 0],
                [1, 180],
              ],
            },
          },
        },
        { name: 'rest', duration: 1 },
      ],
    });
    figure.sockets = [{ path: 'root/arm/hand', target: hand }];
    figure.animation = 'wave';
    host.advance(0.5, 0.5);
    // Halfway to 180 the root is turned by 90 degrees, which swings the arm's 10 and the hand's 5
    // from x onto y.
    expect([hand.x, hand.y].map(Math.round)).toEqual([0, 15]);
    figure.findBone('arm')!.rotation = 90;
    figure.animation = 'rest';
    host.advance(0.5, 0.5);
    // "rest" has no keys, so the root, keyed by "wave", returns to 0, while the arm was never
    // keyed and keeps its 90. The arm sits at (10, 0) and its turn carries the hand's 5 upwards.
    expect([hand.x, hand.y].map(Math.round)).toEqual([10, 5]);
  });
});
