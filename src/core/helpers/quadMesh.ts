import type { Point } from '../../platform/math/points';

/** Corners from the lower left on, clockwise, as flat lists: x, y, z of each, and u, v of each. */
export interface QuadMesh {
  positions: number[];
  uvs: number[];
  indices: number[];
  minPos: { x: number; y: number; z: number };
  maxPos: { x: number; y: number; z: number };
}

/** A rectangle about the origin. It shows a whole picture, or the part between both given corners. */
export function createQuadMesh(width: number, height: number, minUv?: Point, maxUv?: Point): QuadMesh {
  const [x, y] = [width / 2, height / 2];
  return {
    positions: [-x, -y, 0, -x, y, 0, x, y, 0, x, -y, 0],
    uvs:
      minUv && maxUv
        ? [minUv.x, maxUv.y, minUv.x, minUv.y, maxUv.x, minUv.y, maxUv.x, maxUv.y]
        : [0, 1, 0, 0, 1, 0, 1, 1],
    indices: [0, 3, 1, 3, 2, 1],
    minPos: { x: -x, y: -y, z: 0 },
    maxPos: { x, y, z: 0 },
  };
}
