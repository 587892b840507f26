import { type ATTACK_TYPE, DETECTION_GROUP } from '../../config/Const';
import { db } from '../../config/db';
import { MsgHandler } from '../../core/bus/MsgHandler';
import type { Point } from '../../platform/math/points';
import type { FightActor } from '../actors/fight/FightActor';

export type DetectionCallback = (
  targets: readonly FightActor[],
  param: number,
  attackType: ATTACK_TYPE,
) => void;

/** The hit windows of one attack, laid over its animation; the owner advances them with each of its steps. */
export class AttackDetection {
  readonly collisionDetectionConfig: ReturnType<typeof db.get_from_collision_detection_db>;
  readonly animDuration: number;
  /** Where the owner looked when the attack began; its later turns do not move the windows. */
  readonly forward: number;
  /** Windows still to come, each with its delay after the one before. */
  detectionGroups: [delay: number, shape: string, param: number][];
  triggerCount = 0;

  /** Without a position the windows follow the owner. */
  constructor(
    readonly id: string,
    readonly actor: FightActor,
    animDuration: number | undefined,
    readonly detectionCallback: DetectionCallback,
    readonly eachAtkFunc?: ((triggerCount: number) => void) | null,
    private readonly fixedPosition?: Point | null,
    forward?: number | null,
    _unused?: unknown,
    readonly scaleRatio = 1,
  ) {
    this.collisionDetectionConfig = db.get_from_collision_detection_db(id, true);
    if (!this.collisionDetectionConfig) console.error('collision_detection_db has no row', id);
    const windows = this.collisionDetectionConfig?.detectionProgress ?? [];
    this.detectionGroups = windows.map(([progress, shape, param], i) => [
      i ? progress - windows[i - 1][0] : progress,
      shape,
      param,
    ]);
    this.animDuration = animDuration || 1;
    this.forward = forward ?? actor.forward;
  }

  get position(): Point {
    return this.fixedPosition ?? this.actor.position;
  }

  get attackType(): ATTACK_TYPE | undefined {
    return this.collisionDetectionConfig?.attackType;
  }

  /** Fires at most one window. One that fires late makes the next ones late, too. */
  update(dt: number): void {
    const next = this.detectionGroups[0];
    if (!next) return;
    next[0] -= dt / this.animDuration;
    if (next[0] > 0) return;
    this.detectionGroups.shift();
    this.triggerCount++;
    this.eachAtkFunc?.(this.triggerCount);
    this.fire(next[1], next[2]);
  }

  destroy(): void {
    this.detectionGroups = [];
  }

  private fire(shape: string, param: number): void {
    const { actor } = this;
    const row = this.collisionDetectionConfig!;
    actor.controller.tryDetectionWithShape(
      DETECTION_GROUP[row.detectionGroup],
      this.position,
      this.forward > 0 ? 1 : -1,
      shape,
      100 * this.scaleRatio,
      (targets: readonly FightActor[]) => {
        if (row.triggerMessage) MsgHandler.sendMsg(row.triggerMessage, row.messageParam);
        if (!actor.bDead) this.detectionCallback(targets, param, row.attackType);
      },
    );
  }
}
