import type { XY } from '../../../platform/math/points';
import { QVMath } from '../../runtime/QVMath';
import { LinkActor } from './LinkActor';

/** How much of its direction it takes anew from its goal in each step. */
const TURN = 0.05;

/** Leaves in a curve and then bends towards its goal. Its picture, drawn pointing up, points along the flight. */
export abstract class FlyingActor extends LinkActor {
  /** Degrees, counter-clockwise from the right. Steering does not change it. */
  flyAngle = 0;
  bStartLeft = false;
  startFlyTime = 0.3;
  passedStartFlyTime = 0;
  private readonly _dir: XY = { x: 0, y: 0 };

  /** A unit vector, but a sharp turn in steering shortens it, and that slows the flight. */
  get dir(): Readonly<XY> {
    return this._dir;
  }
  set dir({ x, y }: Readonly<XY>) {
    this._dir.x = x;
    this._dir.y = y;
  }

  override update(dt: number): void {
    super.update(dt);
    this.angle = (180 * QVMath.atan2(this._dir.y, this._dir.x)) / QVMath.PI - 90;
  }

  /** Counts the step towards `startFlyTime`. */
  protected isLaunchOver(dt: number): boolean {
    this.passedStartFlyTime += dt;
    return this.passedStartFlyTime >= this.startFlyTime;
  }

  /** Turns one degree, whatever the step's length. */
  protected curve(): void {
    this.flyAngle += this.bStartLeft ? 1 : -1;
    const radians = QVMath.degreesToRadians(this.flyAngle);
    this.setDirection(QVMath.cos(radians), QVMath.sin(radians));
  }

  protected steerTo(x: number, y: number): void {
    const { _dir } = this;
    const dx = x - this.x;
    const dy = y - this.y;
    const distance = Math.sqrt(dx * dx + dy * dy) || 1;
    _dir.x = (1 - TURN) * _dir.x + TURN * (dx / distance);
    _dir.y = (1 - TURN) * _dir.y + TURN * (dy / distance);
  }

  /** Takes the direction with a length of 1. */
  protected setDirection(x: number, y: number): void {
    const length = Math.sqrt(x * x + y * y) || 1;
    this._dir.x = x / length;
    this._dir.y = y / length;
  }

  protected fly(speed: number, dt: number): void {
    const { _dir } = this;
    this.setPosition(this.x + _dir.x * speed * dt, this.y + _dir.y * speed * dt);
  }
}
