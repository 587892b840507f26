/*
 * Turns a curve into a chain of points at entry, then moves the actor from point to point at its
 * own speed. One tick may pass several points, since the time left after reaching one is spent on
 * the way to the next.
 */
import type { XY } from '../../../../platform/math/points';
import { QVMath } from '../../../runtime/QVMath';
import type { FightActor } from '../../fight/FightActor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

const SAMPLES = 30;

/**
 * The curve starts and ends at the outer points and is only drawn towards midPos.
 */
export interface BezierTo {
  startPos: XY;
  midPos: XY;
  endPos: XY;
}

/** Flies along the blackboard's "bezierTo" curve, facing its way. */
export class MoveWithBezier extends BTAction {
  private points: XY[] = [];
  private next = 0;

  constructor(private readonly actor: FightActor) {
    super();
  }

  override enter(): void {
    const curve = this.database?.getData<BezierTo>('bezierTo');
    this.next = 0;
    this.points = [];
    // Starts at 1, so the start point is no goal: the actor flies from where it stands to the
    // first sample. Without a curve the list stays empty and execute ends at once.
    for (let i = 1; curve && i <= SAMPLES; i++) this.points.push(pointOn(curve, i / SAMPLES));
  }

  override execute(dt: number): BTResult {
    if (!this.points.length) return BTResult.Ended;
    const { actor } = this;
    let left = dt;
    while (left > 0 && this.next < this.points.length) {
      const point = this.points[this.next];
      const { x, y } = actor.position;
      const dx = point.x - x;
      const dy = point.y - y;
      const distance = Math.sqrt(dx * dx + dy * dy);
      // On the point itself there is no direction to divide out, so the last angle and dir stay.
      if (distance > 0) {
        actor.angle = QVMath.angle(x, y, point.x, point.y) - 90;
        actor.dir = { x: dx / distance, y: dy / distance };
      }
      const step = actor.SPEED * left;
      if (distance > 0 && distance >= step) {
        actor.setPosition(x + (dx / distance) * step, y + (dy / distance) * step);
        return BTResult.Running;
      }
      actor.setPosition(point.x, point.y);
      // Turns the unused part of the step back into seconds.
      left = (step - distance) / actor.SPEED;
      this.next++;
    }
    return left > 0 ? BTResult.Ended : BTResult.Running;
  }
}

/**
 * Weighs the three points by u², 2ut and t², which add up to 1. At t = 0.5 the heights 0, 100 and
 * 0 give 50.
 */
function pointOn({ startPos, midPos, endPos }: BezierTo, t: number): XY {
  const u = 1 - t;
  return {
    x: u * u * startPos.x + 2 * u * t * midPos.x + t * t * endPos.x,
    y: u * u * startPos.y + 2 * u * t * midPos.y + t * t * endPos.y,
  };
}
