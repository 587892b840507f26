import { db } from '../../../config/db';
import { randomOne } from '../../../core/helpers/random';
import { SLOT_COUNT, slotOf, type TwinResult, type TwinWheel } from './twinWheels';

const FULL_TURNS = 4;

/** One of the slots of the best quality that the draws have hit. */
export function bestSlotIdOf(wheel: TwinWheel, round: number, results: readonly TwinResult[]): number {
  const qualityOf = ({ turnId }: TwinResult) =>
    db.get_from_item_db(slotOf(wheel, round, turnId)?.itemId ?? '', true)?.quality ?? 0;
  const best = Math.max(...results.map(qualityOf));
  return randomOne(results.filter((result) => qualityOf(result) === best))?.turnId ?? 0;
}

/** Answers the slot that is lit at each progress of the spin, from 0 to 1. The light slows down towards the end. */
export function spinOver(
  slotIds: readonly number[],
  startId: number,
  finalId: number,
): (progress: number) => number {
  const count = slotIds.length;
  const steps = finalId - startId - (SLOT_COUNT - count) + FULL_TURNS * count;
  return (progress) => slotIds[(startId + Math.round((1 - (1 - progress) ** 4) * steps) - 1) % count];
}
