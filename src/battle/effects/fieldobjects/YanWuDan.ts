/*
 * Keeps a smoke zone that works on two sides at once. On each step in which the zone still stands,
 * the enemies in its circle are handed to the shared debuff, and time is gathered towards the next
 * healing of the owner, whose own position is not looked at.
 */
import { links } from '../../../core/links';
import type { PropSkill } from './PropObject';
import { StayDebuff } from './StayDebuff';
import { ZoneObject, type ZoneRow } from './ZoneObject';

/** The smoke bomb: enemies in it take more damage, and its owner heals wherever he stands. */
export class YanWuDan extends ZoneObject {
  hurtIncrease = 0;
  recoverRatio = 0;
  /** Whether each healing also gives as much shield. */
  bShield = false;
  private healTime = 0;
  private readonly injured = new StayDebuff('DebuffSmokeInjuredIncrease');
  protected readonly zone: ZoneRow = { baseWidth: 280, baseHeight: 180, size: [0, 6], duration: [1, 7] };

  get state_smoke(): number {
    return this.state_wait;
  }

  override setParams(propSkill: PropSkill): void {
    super.setParams(propSkill);
    this.hurtIncrease = this.param(2);
    // A copy scales the ratio: 0.1 with a copy ratio of 0.5 becomes 0.15.
    this.recoverRatio = this.param(3) * (propSkill.bCopy ? 1 + propSkill.getCopyRecoverRatio() : 1);
    this.bShield = propSkill.params[4] === '1';
  }

  override loadRes(): void {
    this.loadPrefab('game/effMonsterAtk/517_daoju_yanwudan');
  }

  override destroy(): void {
    this.injured.end();
    super.destroy();
  }

  protected override inWait(): void {}

  protected override exeWait(dt: number): void {
    super.exeWait(dt);
    // The base step may just have destroyed the zone. Going on would give the debuff again after
    // `destroy` has ended it.
    if (this._bDestoryed) return;
    const enemies = this.controller.getEnemiesByRange(this.position, this.rangeSize, false);
    this.injured.update(enemies, this.actor, this.hurtIncrease);
    this.healTime += dt;
    if (this.healTime < 1) return;
    this.healTime = 0;
    if (this.recoverRatio > 0) this.heal();
  }

  private heal(): void {
    const { actor } = this;
    // A share of the missing points, rounded up: 99000 missing at 0.1 gives 9900, and full health
    // gives 0.
    const amount = Math.ceil((actor.HP - actor.hp) * this.recoverRatio);
    actor.recoverHp(amount);
    if (this.bShield) actor.addShild(amount, 0);
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    YanWuDan: typeof YanWuDan;
  }
}
links.YanWuDan = YanWuDan;
