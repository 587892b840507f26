import type { SceneNode } from '../../platform/engine/SceneNode';
import type { Color } from '../../platform/math/Color';
import type { XYZ } from '../../platform/math/points';
import type { Actor } from './Actor';

/** What an actor uses of its drawn skeleton. Logic never reads it. */
export interface RenderSkeleton {
  timeScale: number;
  animation: string;
  loop: boolean;
  /** Drives the outline glow: black shows none. */
  color: Readonly<Color>;
}

/** What an actor uses of its drawn node. There is none in a logic-only run. */
export interface RenderNode {
  active: boolean;
  opacity: number;
  zIndex: number;
  width: number;
  height: number;
  anchorX: number;
  anchorY: number;
  angle: number;
  readonly isValid: boolean;
  /** Takes over the render layer of the node it will stand under. */
  inheritLayer(): void;
  setPosition(position: Readonly<XYZ>): void;
  setScale(x: number, y: number, z?: number): void;
  /** Life −1 means at every install, n the next n times. */
  registerInstallEndCallback(callback: () => void, life?: number): void;
  registerUninstallEndCallback(callback: () => void, life?: number): void;
  /** The skeleton of the child at a path of names, or the first one below it. */
  findSkeleton(path: string): RenderSkeleton | undefined;
  /** Gives the found skeleton a material that glows around its outline. */
  outlineSkeleton(materialUrl: string): void;
  /** Cross-fades between all clips of the found skeleton. */
  mixSkeleton(): void;
  destroy(): void;
}

export type RenderNodeClass = new (actor: Actor, root: SceneNode) => RenderNode;
