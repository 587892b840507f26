import type { FightActor } from '../../actors/fight/FightActor';
import { type ParamPlace, PropObject, type PropSkill } from './PropObject';

/** What sets one kind of zone apart from the others. */
export interface ZoneRow {
  baseWidth: number;
  baseHeight: number;
  size: ParamPlace;
  duration: ParamPlace;
}

/** Stands for a while; who is in it matters to the skill that placed it. */
export abstract class ZoneObject extends PropObject {
  readonly state_wait: number = 1;
  /** Half the zone's width. */
  rangeSize = 0;
  duration = 0;
  protected abstract readonly zone: ZoneRow;

  override setParams(propSkill: PropSkill): void {
    super.setParams(propSkill);
    const { size, duration, baseWidth } = this.zone;
    this.rangeSize = this.param(...size);
    this.duration = this.param(...duration);
    this.fitTo(this.rangeSize, baseWidth);
  }

  override createFSM(): void {
    this.addState(this.state_wait, this.inWait, this.exeWait);
  }

  start(): void {
    this.setFSMState(this.state_wait);
  }

  getRealXRange(): number {
    return 2 * this.rangeSize;
  }
  getRealYRange(): number {
    return (this.getRealXRange() / this.zone.baseWidth) * this.zone.baseHeight;
  }

  isActorInRange({ x, y, width }: FightActor): boolean {
    return (
      Math.abs(this.x - x) - width / 2 <= this.getRealXRange() / 2 &&
      Math.abs(this.y - y) <= this.getRealYRange() / 2
    );
  }

  protected abstract inWait(): void;

  protected exeWait(dt: number): void {
    this.duration -= dt;
    if (this.duration <= 0) this.destroy();
  }
}
