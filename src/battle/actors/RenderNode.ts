import type { Point3 } from './Point';

export type SkeletonColor = Readonly<{ r: number; g: number; b: number; a?: number }>;

/** What an actor uses of its drawn skeleton. Logic never reads it. */
export interface RenderSkeleton {
  timeScale: number;
  animation: string;
  loop: boolean;
  /** Drives the outline glow: black shows none. */
  color: SkeletonColor;
  readonly node: any;
  readonly isValid: boolean;
  setOutline(materialUrl: string): void;
  /** Cross-fades between all its clips. */
  setMix(): void;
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
  layer: number;
  readonly isValid: boolean;
  setPosition(position: Readonly<Point3>): void;
  setScale(x: number, y: number, z?: number): void;
  /** Life −1 means at every install, n the next n times. */
  registerInstallEndCallback(callback: () => void, life?: number): void;
  registerUninstallEndCallback(callback: () => void, life?: number): void;
  /** The skeleton of the child at a path of names, or the first one below it. */
  findSkeleton(path: string): RenderSkeleton | undefined;
  destroy(): void;
}
