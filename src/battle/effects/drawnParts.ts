import { links } from '../../core/links';
import type { RenderNode } from '../actors/RenderNode';

/** A named node in the drawn content. */
export interface DrawnChild {
  active: boolean;
  x: number;
  y: number;
  angle: number;
  height: number;
  opacity: number;
  scaleX: number;
  scaleY: number;
}

/** The particles, streaks, moving pictures and named nodes under a drawn node. */
export interface DrawnParts {
  /** Under a path of names. */
  find(path: string): DrawnChild | undefined;
  setText(path: string, text: string): void;
  /** Loads a picture into the place that it has; `done` is not called when that is gone meanwhile. */
  setPicture(path: string, url: string, done?: () => void): void;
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
