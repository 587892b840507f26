/*
 * Builds small node trees and checks on them how DrawnParts picks, rescales and restores a streak,
 * and how it switches looks. The helper nests the children one level below the drawn node, inside
 * a content node, so looking up a bare name also covers the search in the first child.
 */
import { expect, test } from 'vitest';
import { ParticleSystem } from '../../platform/engine/ParticleSystem';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Streak } from '../../platform/engine/Streak';
import type { RenderNode } from '../actors/RenderNode';
import { DrawnParts } from './DrawnParts';

/** A drawn node whose content has these children, each with a streak. */
function drawn(...names: string[]): { node: SceneNode; parts: DrawnParts; streaks: Streak[] } {
  const node = new SceneNode();
  const content = new SceneNode();
  node.addChild(content);
  const streaks = names.map((name) => {
    const child = new SceneNode(name);
    content.addChild(child);
    return child.addComponent(Streak)!;
  });
  content.addComponent(ParticleSystem);
  return { node, parts: new DrawnParts(node as unknown as RenderNode), streaks };
}

// "tail" comes first in the tree but keeps its 1, because the name "motionStreak" wins over order.
// At scale 2 the named streak fades in 1 / 2 = 0.5. Scale 0 leaves that 0.5, and release brings
// back 1.
test('the named streak fades against the time scale and comes back as it was', () => {
  const { node, parts, streaks } = drawn('tail', 'motionStreak');
  parts.setTimeScale(2);
  const particles = node.getComponentInChildren(ParticleSystem)!;
  expect([streaks.map(({ fadeTime }) => fadeTime), particles.simulationSpeed]).toEqual([[1, 0.5], 2]);
  parts.setTimeScale(0);
  parts.release();
  expect([streaks[1].fadeTime, particles.simulationSpeed]).toEqual([1, 1]);
});

test('of several looks one is shown, or none', () => {
  const { parts, streaks } = drawn('ice', 'fire');
  const shown = (look: string | undefined) => {
    parts.showOnly(['ice', 'fire'], look);
    return streaks.map(({ node }) => node.active);
  };
  expect([shown('fire'), shown(undefined)]).toEqual([
    [false, true],
    [false, false],
  ]);
});
