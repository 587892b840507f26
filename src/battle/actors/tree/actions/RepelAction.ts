/*
 * Spreads a push over time: entry fixes the direction and distance, and each tick adds the share
 * by which the eased progress has grown. Other changes to the position made meanwhile are
 * therefore kept.
 */
import { CTools_server } from '../../../runtime/CTools_server';
import type { Easing } from '../../../runtime/ueasing';
import type { FightActor } from '../../fight/FightActor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

/** Pushes the actor along its direction. */
export class RepelAction extends BTAction {
  private pushX = 0;
  private pushY = 0;
  private elapsed = 0;
  private duration: number;

  constructor(
    private readonly actor: FightActor,
    duration: number,
    private readonly easing: Easing,
  ) {
    super();
    this.duration = duration;
  }

  override enter(): void {
    // Zero counts as missing here and in the next line, so the duration cannot be 0 when progress
    // divides by it.
    const distance = this.database?.getData<number>('repelDistance') || 10;
    this.duration = this.database?.getData<number>('repelDur') || 0.5;
    this.pushX = (this.actor.dir?.x ?? 0) * distance;
    this.pushY = (this.actor.dir?.y ?? 0) * distance;
    this.elapsed = 0;
  }

  override execute(dt: number): BTResult {
    const before = this.progress();
    this.elapsed += dt;
    // The differences add up to easing(1) - easing(0). With linear easing, 0.5 s and distance 40,
    // a tick of 1/16 s moves 0.125 * 40 = 5.
    const moved = this.progress() - before;
    const { x, y } = this.actor.position;
    this.actor.setPosition(x + moved * this.pushX, y + moved * this.pushY);
    return this.elapsed / this.duration >= 1 ? BTResult.Ended : BTResult.Running;
  }

  private progress(): number {
    return this.easing(CTools_server.clamp(this.elapsed / this.duration, 0, 1));
  }
}
