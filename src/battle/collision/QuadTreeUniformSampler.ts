import type { Point, XY } from '../../platform/math/points';
import type { GameController } from '../runtime/GameController';
import type { QVMath } from '../runtime/QVMath';

/** The quarters around a centre, with the names of their draws and the signs of their offsets. */
const QUARTERS = [
  { draw: '四叉树均匀采样1', right: true, up: true },
  { draw: '四叉树均匀采样2', right: false, up: true },
  { draw: '四叉树均匀采样3', right: false, up: false },
  { draw: '四叉树均匀采样4', right: true, up: false },
];

const MAX_TRIES = 10;

/** Spreads points around a centre that may move: the next one falls into the emptiest quarter. */
export class QuadTreeUniformSampler {
  points: Point[] = [];

  constructor(readonly radius: number) {}

  /** Always draws twice, x first. The point counts only once it is handed to `addPoint`. */
  generatePoint(cx: number, cy: number, random: QVMath): Point {
    const { radius } = this;
    const counts = [0, 0, 0, 0];
    for (let i = this.points.length - 1; i >= 0; i--) {
      const { x, y } = this.points[i];
      if (x < cx - radius || x > cx + radius || y < cy - radius || y > cy + radius) this.points.splice(i, 1);
      else counts[QUARTERS.findIndex(({ right, up }) => right === x >= cx && up === y >= cy)]++;
    }
    const { draw, right, up } = QUARTERS[counts.indexOf(Math.min(...counts))];
    const x = right ? random.random_a2b(0, radius, draw) : random.random_a2b(-radius, 0, draw);
    const y = up ? random.random_a2b(0, radius, draw) : random.random_a2b(-radius, 0, draw);
    return { x: cx + x, y: cy + y };
  }

  /** A point on the room's safe ground, which counts from then on; none when a few tries have found none. */
  takeSafePoint({ x, y }: Readonly<XY>, battle: GameController): Point | undefined {
    for (let i = 0; i < MAX_TRIES; i++) {
      const point = this.generatePoint(x, y, battle.gameContext.qvMath);
      if (!battle.isPosInMapSafeRect(point)) continue;
      this.addPoint(point);
      return point;
    }
    return undefined;
  }

  addPoint(point: Point): void {
    this.points.push(point);
  }

  deletePoint(point: Point): void {
    const index = this.points.indexOf(point);
    if (index >= 0) this.points.splice(index, 1);
  }
}
