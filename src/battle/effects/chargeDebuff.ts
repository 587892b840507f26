import type { FightActor } from '../actors/fight/FightActor';
import { ensureBuff } from './ensureBuff';

const FULL_CHARGE = 100;

export interface Charge {
  /** An amount that is not a number is ignored, since other skills fill the same gauge. */
  amount: number;
  /** The debuff that a full gauge brings. */
  entryId: string;
  source: FightActor;
}

/** Fills a gauge of the target. A full one empties altogether and adds one layer of the debuff. */
export function chargeDebuff(
  target: FightActor,
  gauge: 'electricResistanceBreakCharge' | 'poisonResistanceBreakCharge',
  { amount, entryId, source }: Charge,
): void {
  if (Number.isNaN(amount)) return;
  target[gauge] += amount;
  if (target[gauge] < FULL_CHARGE) return;
  target[gauge] = 0;
  ensureBuff(target, entryId, { source, again: 'layer' });
}
