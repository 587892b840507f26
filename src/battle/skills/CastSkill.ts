import type { XY } from '../../platform/math/points';
import type { FightActor } from '../actors/fight/FightActor';
import { CallbackAction } from '../actors/tree/actions/CallbackAction';
import { DelayAction } from '../actors/tree/actions/DelayAction';
import type { BTNode } from '../actors/tree/BTNode';
import { BTPreconditionFun } from '../actors/tree/BTPreconditionFun';
import { BTSequence } from '../actors/tree/BTSequence';
import { type ClipOptions, type ClipTimed, countDownTo, playClip } from '../actors/tree/clipSteps';
import { QVMath } from '../runtime/QVMath';
import { SkillBase } from './SkillBase';

/** How far behind its target a dash ends when the room ends there. */
const SHORT_GAP = 10;

/**
 * A skill that takes over its fighter's body: steps one after another while `isInSkill`. Every step takes a
 * tick of its own, which replays rely on, so never merge two. When the guard fails the cast is abandoned,
 * and it begins again with its first step. All fields keep their values from one cast to the next.
 */
export abstract class CastSkill extends SkillBase implements ClipTimed {
  /** Seconds of the running clip, and what is left of them. */
  skillDuration = 0;
  skillLeftDuration = 0;
  /** When the fighter may move, in seconds since the movement was started. */
  moveTimePeriod: readonly [number, number] = [0, 0];
  passedMoveTime = 0;
  /** Units a second. */
  readonly dirSpeed: XY = { x: 0, y: 0 };

  /** The name of the cast's branch in the fighter's tree. */
  protected readonly castName: string = this.entryId;
  /** The fighter's own branches have 0, and come first among equals. */
  protected readonly castPriority: number = 0;

  abstract isInSkill(): boolean;
  protected abstract steps(): BTNode[];

  override createAITree(): void {
    const guard = new BTPreconditionFun(() => this.isInSkill());
    this.root = new BTSequence(this.castName, this.castPriority, guard).setTree(this.steps());
    this.actor.addLogicNode(this.root);
  }

  // The kinds of steps.

  protected once(callback: () => void): BTNode {
    return new CallbackAction(callback);
  }
  /** Waits until this share of the clip is left; one without length ends at once. `eachTick` runs first. */
  protected until(share: number, eachTick?: (dt: number) => void): BTNode {
    return countDownTo(this, share, eachTick);
  }
  /** Waits for a time that is drawn between the two. */
  protected hold(minS: number, maxS = minS): BTNode {
    return new DelayAction(minS, maxS, this.actor.gameContext);
  }

  // What steps do.

  /** The clip whose length the next `until` counts down. */
  protected play(clip: string, options?: ClipOptions): number {
    return playClip(this, this.actor, clip, options);
  }
  protected face(target: Readonly<XY>): void {
    this.actor.forward = target.x > this.actor.x ? 1 : -1;
  }

  /** The movement begins: the window is counted from here. */
  protected startMove(period: readonly [number, number] = this.moveTimePeriod): void {
    this.moveTimePeriod = period;
    this.passedMoveTime = 0;
  }
  /**
   * One tick of the movement. `aim` is asked once, when the window opens: where it answers false the
   * fighter stays for that tick, and then goes on with the speed that he has.
   */
  protected move(dt: number, aim?: () => boolean): void {
    const { passedMoveTime, moveTimePeriod } = this;
    this.controller.tryMoveWithCheckDt(passedMoveTime, dt, moveTimePeriod, aim, this.approach);
    this.passedMoveTime += dt;
  }
  private readonly approach = (seconds: number): void => this.tryApproachTarget(seconds);
  /** The part of a tick that lies in the window. A speed without an x part moves nobody. */
  protected tryApproachTarget(seconds: number): void {
    const { actor, dirSpeed } = this;
    if (dirSpeed.x === 0) return;
    actor.setPosition(actor.x + dirSpeed.x * seconds, actor.y + dirSpeed.y * seconds);
  }
  /** The speed that brings the fighter to the point within the window; `toward` lies on the way to it. */
  protected dashTo(point: Readonly<XY>, toward = point): void {
    const { actor, dirSpeed } = this;
    const [start, end] = this.moveTimePeriod;
    const length = QVMath.distance(actor.x, actor.y, toward.x, toward.y);
    if (length === 0 || end <= start) {
      this.stopDash();
      return;
    }
    const speed = QVMath.distance(actor.x, actor.y, point.x, point.y) / (end - start);
    dirSpeed.x = ((toward.x - actor.x) / length) * speed;
    dirSpeed.y = ((toward.y - actor.y) / length) * speed;
  }
  protected stopDash(): void {
    this.dirSpeed.x = this.dirSpeed.y = 0;
  }
  /** The point behind the target, on the line through it; close behind it where the room ends. */
  protected pointBehind(target: FightActor, gap: number): XY {
    const { actor, controller } = this;
    const point = controller.findEnemyInLinePos(actor, target, gap);
    return controller.isPosInMapSafeRect(point)
      ? point
      : controller.findEnemyInLinePos(actor, target, SHORT_GAP);
  }
}
