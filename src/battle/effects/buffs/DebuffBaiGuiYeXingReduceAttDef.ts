/*
 * Raises the damage its carrier takes and lowers the damage it deals, both by amounts that ignore
 * layers.
 */
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { BuffBase } from '../BuffBase';

/** Parameters: damage-taken factor, attack reduction, duration. */
export class DebuffBaiGuiYeXingReduceAttDef extends BuffBase {
  static override readonly rules = { life: 2, resisted: true, debuff: true };

  override onSetParam(): void {
    // Level and cap are both fixed at 1, so the debuff does not build up.
    this.maxLevel = 1;
    this.level = 1;
    super.onSetParam();
    this.maxLife = this.duration;
  }

  protected override hitFactor(): number {
    return this.num(0);
  }

  override onAttackBeforeEffect(_target: FightActor, fightParams: FightParams): void {
    // The reduction is entered as a negative factor: 0.2 becomes -0.2.
    fightParams.factors.push({ k: this.entryId, v: -this.num(1) });
  }
}
