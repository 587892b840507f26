/** The wall clock of the game, in hours from UTC, wherever the device is. */
export const OFFSET_HOUR = 8;
const OFFSET_MS = OFFSET_HOUR * 3600 * 1000;

/** A date whose calendar fields are those of the game's wall clock. Setters change only what they are given. */
export class QVDate {
  /** Holds the real instant shifted by the offset, so that its UTC fields are the wall clock's. */
  private readonly shifted: Date;

  /** @param timeMs missing, 0 or not a number: the device's present time */
  constructor(timeMs?: number | null) {
    this.shifted = new Date((timeMs || Date.now()) + OFFSET_MS);
  }

  getTime(): number {
    return this.shifted.getTime() - OFFSET_MS;
  }

  setTime(timeMs: number): void {
    this.shifted.setTime(timeMs + OFFSET_MS);
  }

  /** 0 Sunday to 6 Saturday. */
  getDay(): number {
    return this.shifted.getUTCDay();
  }

  getYear(): number {
    return this.shifted.getUTCFullYear();
  }

  setYear(year: number): void {
    this.shifted.setUTCFullYear(year);
  }

  /** 0 to 11. */
  getMonth(): number {
    return this.shifted.getUTCMonth();
  }

  setMonth(...monthAndDate: [month: number, date?: number]): void {
    this.shifted.setUTCMonth(...monthAndDate);
  }

  getDate(): number {
    return this.shifted.getUTCDate();
  }

  setDate(date: number): void {
    this.shifted.setUTCDate(date);
  }

  getHours(): number {
    return this.shifted.getUTCHours();
  }

  setHours(...parts: [hours: number, minutes?: number, seconds?: number, milliseconds?: number]): void {
    this.shifted.setUTCHours(...parts);
  }

  getMinutes(): number {
    return this.shifted.getUTCMinutes();
  }

  setMinutes(...parts: [minutes: number, seconds?: number, milliseconds?: number]): void {
    this.shifted.setUTCMinutes(...parts);
  }

  getSeconds(): number {
    return this.shifted.getUTCSeconds();
  }

  setSeconds(...parts: [seconds: number, milliseconds?: number]): void {
    this.shifted.setUTCSeconds(...parts);
  }

  getMilliseconds(): number {
    return this.shifted.getUTCMilliseconds();
  }

  setMilliseconds(milliseconds: number): void {
    this.shifted.setUTCMilliseconds(milliseconds);
  }
}
