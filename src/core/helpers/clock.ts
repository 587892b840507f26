let timeOffsetS = 0;

/** Seconds since 1970 with their fraction: the clock of the script side. */
export function time(): number {
  return Date.now() / 1000 + timeOffsetS;
}

export function setTimeOffset(offsetS: number): void {
  timeOffsetS = offsetS;
}

export function getTimeOffset(): number {
  return timeOffsetS;
}
