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
  /** Finds a node by its path of names. */
  find(path: string): DrawnChild | undefined;
  setText(path: string, text: string): void;
  /** Loads a picture at the size of the present one; `done` is not called when the node is gone by then. */
  setPicture(path: string, url: string, done?: () => void): void;
  playParticles(): void;
  stopParticles(): void;
  playAnimations(): void;
  clearStreak(): void;
  /** With a greater scale particles run faster and the streak fades sooner. */
  setTimeScale(scale: number): void;
  /** Shows one of the named children, or none, and hides the others. */
  showOnly(paths: readonly string[], shown: string | undefined): void;
  /** Leaves the parts as they were found, since the pool gives the node to others. */
  release(): void;
}

export type DrawnPartsClass = new (node: RenderNode) => DrawnParts;

/** The parts of the content that is installed now; none in a logic-only run. */
export function drawnPartsOf(node: RenderNode | undefined): DrawnParts | undefined {
  return node && links.DrawnParts ? new links.DrawnParts(node) : undefined;
}
