/*
 * Draws a random point in the sector that holds the fewest points, one ring further out for each
 * point already stored there. `generatePoint` only proposes: until its result goes to `addPoint`,
 * the next call draws from the same sector and ring.
 */
import type { XY } from '../../platform/math/points';
import { QVMath } from '../runtime/QVMath';

interface RegionPoint extends XY {
  regionId: number;
}

/** Spreads points over rings of sectors around the origin. Its draws are unseeded: never for battle logic. */
export class CirecleUniformSampler {
  angularRegions = new Map<number, RegionPoint[]>();

  constructor(
    readonly radius: number,
    readonly quadrantCount: number,
    readonly startLayer: number,
  ) {}

  generatePoint(): RegionPoint {
    const width = 360 / this.quadrantCount;
    let regionId = 0;
    for (let i = 0; i < this.quadrantCount; i++) {
      if (this.region(i).length < this.region(regionId).length) regionId = i;
    }
    // With a radius of 50, a start layer of 1 and two points in the sector, this is layer 3, from
    // 150 to 200.
    const layer = this.region(regionId).length + this.startLayer;
    // Of four sectors, sector 0 spans -90 to 0 degrees.
    const degrees = QVMath.random_a2b_math((regionId - 1) * width, regionId * width);
    const distance = QVMath.random_a2b_math(layer * this.radius, (layer + 1) * this.radius);
    const radians = QVMath.degreesToRadians(degrees);
    return { regionId, x: distance * QVMath.cos(radians), y: distance * QVMath.sin(radians) };
  }

  addPoint(point: RegionPoint): void {
    this.region(point.regionId).push(point);
  }

  reset(): void {
    this.angularRegions.clear();
  }

  private region(id: number): RegionPoint[] {
    const points = this.angularRegions.get(id) ?? [];
    this.angularRegions.set(id, points);
    return points;
  }
}
