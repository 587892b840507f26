import type { SceneNode } from '../engine/SceneNode';

/** Where the root lies in the world; the root fills this in, so that every object can be placed against it. */
export const stage = {
  root: undefined as SceneNode | undefined,
  size: { width: 720, height: 1280 },
  get left(): number {
    return this.root ? this.root.worldMatrix.m[12] : 0;
  },
  get top(): number {
    return this.root ? this.root.worldMatrix.m[13] : 0;
  },
};
