/*
 * Fills a rate dialog for either wheel with the round's rule text and one row per slot.
 */
import type { GList } from '../../../platform/toolkit/GList';
import type { RateDialogBase } from '../rates/RateDialogBase';
import { ratesOf } from '../rates/rates';
import { baseConfigOf, slotsOf, type TwinWheel } from './twinWheels';

interface SlotRow {
  fillData(round: number, turnId: number, ratio: number, index: number): void;
}

export function showTwinRates<Row extends SlotRow>(
  dialog: RateDialogBase & { list: GList<Row> },
  wheel: TwinWheel,
  round: number,
): void {
  dialog.labelRuleDesc.text = baseConfigOf(wheel, round)?.ruleDesc ?? '';
  // The rates come back sorted from smallest to largest, so the index handed to a row is its place
  // in that order, while entry.id still names the slot.
  const rates = ratesOf(slotsOf(wheel, round), ({ weight }) => weight);
  dialog.list.fill(rates, (row, { entry, ratio }, index) => row.fillData(round, entry.id, ratio, index));
}
