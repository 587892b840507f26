/*
 * Turns a share of the hero's full health into shield, at once and again on each tick, and weakens
 * the blows he takes while active.
 */
import type { FactorRule } from '../FactorRule';
import { param } from '../param';
import { RestoringProp } from './RestoringProp';

/** The emergency barrier: shields, and weaker blows while it lasts. */
export class PropYingJiPingZhang extends RestoringProp {
  @param(3) damageReduction = 0;
  protected readonly prefab = 'game/effProp/prop2';
  protected readonly sound = 'emergency_barrier';

  protected override factors: FactorRule[] = [
    {
      hook: 'onHitBeforeEffect',
      when: () => this.isActive(),
      // A reduction of 0.2 gives a factor of 0.8.
      value: () => 1 - this.damageReduction,
      bStright: true,
    },
  ];

  protected restore(ratio: number, scale: number): void {
    this.role.addShild(this.role.HP * ratio * scale, 0);
  }
}
