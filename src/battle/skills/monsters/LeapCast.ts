import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

export interface Leap {
  clip: string;
  /** When the monster is in the air, in seconds of a clip that lasts so many seconds. */
  flight: (clipS: number) => readonly [number, number];
  /** The share of the clip that is left when the blow falls. */
  hitAt: number;
  shape: string;
  /** Whether the cast ends when no enemy is left at the take-off; other leaps strike all the same. */
  bEndsAlone?: boolean;
}

/** A leap beside the enemy, wherever that is when the monster takes off, with a blow at its end. */
export abstract class LeapCast extends MonsterCast {
  @param(0) override damageFactor = 0;
  @param(1) minRange = 0;
  @param(2) maxRange = 0;
  protected abstract readonly row: Leap;

  protected override isInPlace(target: FightActor): boolean {
    return this.isBetween(target, this.minRange, this.maxRange);
  }

  protected override firstBlowS(): number {
    const { clip, hitAt } = this.row;
    return this.secondsOf(clip, 1 - hitAt);
  }

  protected steps(): BTNode[] {
    const fly = (dt: number) => this.doAtkMove(dt);
    return [
      this.once(() => this.begin()),
      this.until(this.row.hitAt, fly),
      this.once(() => this.doAtk()),
      this.until(0, fly),
      this.once(() => this.finish()),
    ];
  }

  protected begin(): void {
    this.resetCd();
    const clipS = this.play(this.row.clip);
    if (!this.faceEnemy()) return;
    this.startMove(this.row.flight(clipS));
    this.playAtkEff();
  }

  doAtkMove(dt: number): void {
    this.move(dt, this.row.bEndsAlone ? this.takeOffOrEnd : this.takeOff);
  }

  doAtk(): void {
    this.strike(this.row.shape);
  }
}
