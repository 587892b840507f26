import { DAY_S } from '../../core/helpers/calendar';

const SLOT_S = 6 * 3600;
/** The days of the energy gift begin at 06:00 in UTC+8, two hours before those of UTC. */
const TO_ENERGY_DAY_S = 2 * 3600;

export function energyDayOf(timeS: number): number {
  return Math.floor((timeS + TO_ENERGY_DAY_S) / DAY_S);
}

export function startOfEnergyDay(day: number): number {
  return day * DAY_S - TO_ENERGY_DAY_S;
}

/** The slots begin at 06:00, 12:00 and 18:00, and the last one goes on through the night. */
export function energySlotOf(timeS: number): number {
  return Math.min(Math.floor((timeS - startOfEnergyDay(energyDayOf(timeS))) / SLOT_S), 2);
}

export function endOfEnergySlot(timeS: number): number {
  const slot = energySlotOf(timeS);
  return startOfEnergyDay(energyDayOf(timeS)) + (slot === 2 ? DAY_S : (slot + 1) * SLOT_S);
}
