/*
 * Moves an actor towards a goal from the blackboard until its path is used up. On a tick, execute
 * fetches the goal, has the path renewed if the goal has moved far enough, and spends the tick's
 * time walking along it. The remembered goal decides whether the path is renewed, so entering
 * resets it, and leaving clears the blackboard's goal and callback.
 */
import { MAX_SEARCH_RANGE } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import { BTAction } from '../../actors/tree/BTAction';
import { BTResult } from '../../actors/tree/BTResult';

/** Walks the actor in a straight line to the "target" of its blackboard. */
export class PathFindingAction extends BTAction {
  path: Readonly<XY>[] = [];
  /**
   * Index of the path point being walked to; past the last point, the walk is over.
   */
  curIndex = 0;
  /** The goal for which the path was made. */
  target: XY = { x: MAX_SEARCH_RANGE, y: MAX_SEARCH_RANGE };

  /** With `bFastMoveOutScreen` the actor walks faster while its goal is far away. */
  constructor(
    readonly actor: Actor,
    readonly bFastMoveOutScreen = false,
  ) {
    super();
  }

  /**
   * Without this reset, a new run to the same goal would keep the old path with its index past the
   * end, and finish at once.
   */
  override enter(): void {
    this.target.x = MAX_SEARCH_RANGE;
    this.target.y = MAX_SEARCH_RANGE;
  }

  override execute(dt: number): BTResult {
    const goal = this.database!.getData<Readonly<XY>>('target');
    // Without a goal the action ends, and the callback is not called.
    if (!goal) return BTResult.Ended;
    this.follow(goal);
    const { actor } = this;
    actor.playMovAnim();
    const startX = actor.x;
    if (this.walk(goal, dt)) return BTResult.Ended;
    // Takes the signed horizontal step, so a purely vertical one gives 0.
    actor.forward = actor.x - startX;
    return BTResult.Running;
  }

  override exit(): void {
    this.database!.setData('pathFindCallback', undefined);
    this.database!.setData('target', undefined);
  }

  /** The path holds the goal itself, so that small moves of the goal need no new one. */
  private follow(goal: Readonly<XY>): void {
    const dx = goal.x - this.target.x;
    const dy = goal.y - this.target.y;
    // Compares squared lengths. The remembered goal is not updated here, so small moves add up
    // until they exceed 1 in total.
    if (dx * dx + dy * dy <= 1) return;
    this.target.x = goal.x;
    this.target.y = goal.y;
    this.path = [{ x: this.actor.x, y: this.actor.y }, goal];
    this.curIndex = 1;
  }

  /** Answers whether the walk is over. */
  private walk(goal: Readonly<XY>, dt: number): boolean {
    const { actor, path } = this;
    // A temporary speed of 0 counts as none, because of `||`.
    const speed = this.database!.getData<number>('tempMoveSpeed') || actor.moveSpeed;
    let time = dt;
    while (time > 0) {
      const point = path[this.curIndex];
      if (!point) {
        this.database!.getData<() => void>('pathFindCallback')?.();
        return true;
      }
      const fast = this.fastScale(goal);
      const length = speed * time * fast;
      const dx = point.x - actor.x;
      const dy = point.y - actor.y;
      const distance = Math.sqrt(dx * dx + dy * dy);
      // The first condition keeps the divisions below from dividing by 0.
      if (distance > 0 && distance >= length) {
        const { x, y } = actor;
        actor.setPosition(x + (dx / distance) * length, y + (dy / distance) * length);
        if (actor.gameContext.debuger?.debugMove) {
          actor.gameContext.debuger.insertFrameEvent(
            `actor:${actor.id}|${actor.constructor.name}|move:${actor.x},displacement:${length},speed:${speed}` +
              `,leftTime:${time},start:${x},${y},end:${point.x},${point.y}` +
              `,dir:${dx / distance},${dy / distance},fastScale:${fast}`,
          );
        }
        return false;
      }
      actor.setPosition(point.x, point.y);
      // At normal pace with speed 100, one second and 40 to the point, 0.6 seconds remain for the
      // next one. Speed 0 would divide by 0, so it ends the loop instead.
      time = speed ? (length - distance) / speed : 0;
      this.curIndex++;
    }
    return false;
  }

  private fastScale(goal: Readonly<XY>): number {
    if (!this.bFastMoveOutScreen) return 1;
    const dx = goal.x - this.actor.x;
    const dy = goal.y - this.actor.y;
    const distance = Math.sqrt(dx * dx + dy * dy);
    // The factor jumps from 1 to just over 2 beyond a distance of 500 and then grows in
    // proportion.
    return distance > 500 ? Math.max((distance / 500) * 2, 1) : 1;
  }
}
