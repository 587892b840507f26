import { BuffBase } from '../BuffBase';

/** Parameters: share of the missing hp healed per second, life. */
export class BuffRecoverHp extends BuffBase {
  static override readonly rules = { life: 1 };
  private passTime = 0;

  override update(dt: number): void {
    this.tryRecoverHp(dt);
    super.update(dt);
  }

  /** At most one heal an update. */
  tryRecoverHp(dt: number): void {
    this.passTime += dt;
    if (this.passTime < 1) return;
    this.passTime -= 1;
    this.actor.recoverHp(this.num(0) * (this.actor.HP - this.actor.hp));
  }
}
