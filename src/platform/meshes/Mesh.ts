import { Asset } from '../engine/Asset';
import type { Mat4 } from '../math/Mat4';
import { Vec3 } from '../math/Vec3';

/** Triangles in space: every three corners make one. */
export class Mesh extends Asset {
  constructor(public corners: readonly Readonly<Vec3>[] = []) {
    super();
  }

  /** Adds the triangles of another mesh, moved by the matrix. */
  merge(other: Mesh, matrix: Mat4): void {
    this.corners = this.corners.concat(
      other.corners.map((corner) => matrix.transformPoint(new Vec3(), corner)),
    );
  }
}
