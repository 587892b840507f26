/*
 * Plans a flight once at entry and then adds a piece of it to the actor's position in each tick.
 * The movement is a steady speed towards the target plus a vertical arc speed, which gravity turns
 * round at half time. Scale follows the elapsed time alone, and an optional shadow copies the
 * flight with a flatter arc.
 */
import type { XY } from '../../../../platform/math/points';
import { QVMath } from '../../../runtime/QVMath';
import type { Actor } from '../../Actor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

/** Shorter flights are planned as if they were this long, and rise higher for it. */
const MIN_DISTANCE = 150;

/** Flies in an arc to the blackboard's "flyTo", growing towards its peak. */
export class FlyToAction extends BTAction {
  private flightTime = 0;
  private elapsed = 0;
  private scaleBase = 1;
  private speedX = 0;
  private steadyY = 0;
  private arcY = 0;
  private gravity = 0;

  constructor(
    private readonly actor: Actor,
    private readonly bTurn = false,
    private heightFactor = 0.7,
    private readonly peakScale = 1.5,
    private readonly shadow?: Actor,
  ) {
    super();
  }

  override enter(): void {
    // Without a flight, or with no distance to cover, flightTime stays 0 and the first execute
    // ends the action.
    this.elapsed = this.flightTime = 0;
    const flight = this.database?.getData<{ target: XY; speed: number; defaultScale?: number }>('flyTo');
    if (!flight) return;
    this.scaleBase = flight.defaultScale ?? 1;
    const { x, y } = this.actor.position;
    const dx = flight.target.x - x;
    const dy = flight.target.y - y;
    let distance = Math.sqrt(dx * dx + dy * dy);
    if (distance === 0) return;
    if (distance < MIN_DISTANCE) {
      this.heightFactor *= MIN_DISTANCE / distance;
      distance = MIN_DISTANCE;
    }
    this.flightTime = distance / flight.speed;
    const half = this.flightTime / 2;
    // The arc speed falls to 0 at half time and is reversed at the end, so the arc adds nothing to
    // the whole way. With dy 160, factor 0.7 and 1 s it starts at 448, and gravity is -896.
    this.arcY = (2 * dy * this.heightFactor) / half;
    this.gravity = -this.arcY / half;
    this.steadyY = dy / this.flightTime;
    this.speedX = dx / this.flightTime;
  }

  override execute(dt: number): BTResult {
    this.elapsed += dt;
    // The last tick ends before it moves, so the actor is not set onto the target.
    if (this.elapsed >= this.flightTime) return BTResult.Ended;
    const { actor, shadow, peakScale, scaleBase } = this;
    const scale = this.scaleNow();
    actor.setScale(scale * scaleBase, scale * scaleBase);
    this.arcY += this.gravity * dt;
    const { x, y } = actor.position;
    actor.setPosition(x + this.speedX * dt, y + (this.arcY + this.steadyY) * dt);
    if (shadow) {
      // At scale 1 this gives 0.6 of the base, at the peak 0.3: the shadow shrinks and fades as
      // the actor rises.
      const size = (((scale - 1) / (peakScale - 1)) * -0.5 + 1) * scaleBase * 0.6;
      shadow.setScale(size, size);
      shadow.opacityScale = size;
      const { x: shadowX, y: shadowY } = shadow.position;
      shadow.setPosition(shadowX + this.speedX * dt, shadowY + (this.arcY / 2.5 + this.steadyY) * dt);
    }
    if (this.bTurn) actor.angle = QVMath.angle(0, 0, this.speedX, this.arcY + this.steadyY) - 90;
    return BTResult.Running;
  }

  override exit(): void {
    this.actor.setScale(1, 1);
  }

  private scaleNow(): number {
    const half = this.flightTime / 2;
    const p = this.elapsed / half;
    // Half time is p = 1. With a peak of 1.5, p = 0.5 gives 1 + 0.75 * 0.5 = 1.375; the second
    // half mirrors this back to 1.
    if (p < 1) return 1 + (1 - (1 - p) * (1 - p)) * (this.peakScale - 1);
    return this.peakScale - (p - 1) * (p - 1) * (this.peakScale - 1);
  }
}
