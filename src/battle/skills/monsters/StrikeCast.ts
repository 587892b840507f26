import type { BTNode } from '../../actors/tree/BTNode';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

export interface Strike {
  clip: string;
  /** The share of the clip that is left when the blow falls. */
  hitAt: number;
  shape: string;
  /** Whether hits can break the cast until the blow falls. */
  bStance?: boolean;
  /** The share of the clip that is left when the stance ends, if that is before the blow. */
  stanceUntil?: number;
}

/** One blow on the spot. */
export abstract class StrikeCast extends MonsterCast {
  @param(0) override damageFactor = 0;
  /** 0 is a stance that no hit breaks. */
  @param(1) stanceValue = 0;
  protected abstract readonly row: Strike;

  protected override firstBlowS(): number {
    const { clip, hitAt } = this.row;
    return this.secondsOf(clip, 1 - hitAt);
  }

  protected steps(): BTNode[] {
    const { stanceUntil } = this.row;
    return [
      this.once(() => this.begin()),
      ...(stanceUntil === undefined ? [] : this.holdStance(stanceUntil)),
      this.until(this.row.hitAt),
      this.once(() => this.doAtk()),
      this.until(0),
      this.once(() => this.finish()),
    ];
  }

  protected begin(): void {
    if (this.windUp(this.row.clip, this.row.bStance ? this.stanceValue : undefined)) this.playAtkEff();
  }

  doAtk(): void {
    if (this.row.bStance) this.monster.endStance();
    this.strike(this.row.shape);
  }
}
