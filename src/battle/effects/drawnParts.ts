import { links } from '../../core/links';
import type { RenderNode } from '../actors/RenderNode';

/** The particles, streaks and moving pictures under a drawn node. */
export interface DrawnParts {
  playParticles(): void;
  stopParticles(): void;
  playAnimations(): void;
  clearStreak(): void;
  /** Particles run with the scale, the streak fades against it. */
  setTimeScale(scale: number): void;
  /** Of the named children shows one, or none. */
  showOnly(paths: readonly string[], shown: string | undefined): void;
  /** As they were found: the pool gives the node to others. */
  release(): void;
}

export type DrawnPartsClass = new (node: RenderNode) => DrawnParts;

/** Takes hold of what is installed now. There is none in a logic-only run. */
export function drawnPartsOf(node: RenderNode | undefined): DrawnParts | undefined {
  return node && links.DrawnParts ? new links.DrawnParts(node) : undefined;
}
