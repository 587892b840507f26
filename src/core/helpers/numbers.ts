/** Units of 10,000 and its powers. */
export const _chineseAAUs_: readonly string[] = [
  ...'万亿兆京垓秭穰沟涧正载极恒河沙阿僧祇那由他不思议无量大数',
];
/** Units of 1,000 and its powers. */
export const _numberAAUs_: readonly string[] = ['k', 'm', 'km'];

/** Levels beyond the table repeat its last word. */
function unitOf(units: readonly string[], level: number): string {
  if (level <= 0) return '';
  const k = level - 1;
  return units[k % units.length] + units.at(-1)!.repeat(Math.floor(k / units.length));
}

/** The word for 10,000 to the power of the level. */
export function getAAU(level: number): string {
  return unitOf(_chineseAAUs_, level);
}

/** The unit of 1,000 to the power of the level. */
export function getNumberAAU(level: number): string {
  return unitOf(_numberAAUs_, level);
}

/** Divides by the unit until the value is below it. */
function reduce(value: number, unit: number): { value: number; level: number } {
  let level = 0;
  for (; value >= unit && level < 1000; level++) value /= unit;
  return { value, level };
}

/** 12345 gives "1.23万". Values below 10,000, and negative ones, are written in full. */
export function formatSigal2Chinese(value: number | null | undefined): string {
  const amount = value ?? 0;
  if (amount < 10000) return String(Math.floor(amount));
  const short = reduce(amount, 10000);
  const decimals = short.value < 10 ? 2 : short.value < 100 ? 1 : 0;
  return short.value.toFixed(decimals) + getAAU(short.level);
}

/** 123456789 gives "1亿2345万" with one lower group shown. */
export function formatNumber2Chinese(value: number, lowerGroups: number): string {
  let rest = Math.abs(value);
  if (rest < 1e12) rest = Math.round(rest);
  const groups: number[] = [];
  do {
    groups.push(Math.floor(rest % 10000));
    rest = Math.floor(rest / 10000);
  } while (rest > 0 && groups.length < 1000);
  let text = value < 0 ? '-' : '';
  const lowest = Math.max(0, groups.length - 1 - lowerGroups);
  for (let i = groups.length - 1; i >= lowest; i--) text += groups[i] + getAAU(i);
  return text;
}

/** 1500 gives "1.5k". */
export function formatSigal2Number(value: number, wholeOnly = false): string {
  const short = reduce(value, 1000);
  const amount = wholeOnly ? Math.floor(short.value) : short.value;
  return (Number.isInteger(amount) ? String(amount) : amount.toFixed(1)) + getNumberAAU(short.level);
}

/** 1999 gives "1.99k": cut, not rounded. */
export function formatNumToStr(value: number): string {
  if (value >= 1e9) return `${Math.floor(value / 1e7) / 100}km`;
  if (value >= 1e6) return `${Math.floor(value / 1e4) / 100}m`;
  if (value >= 1000) return `${Math.floor(value / 10) / 100}k`;
  return String(Math.floor(value * 10) / 10);
}

/** Up to that many decimals, without zeros at the end. */
export function formatNumberWithFixedDecimals(value: number, decimals: number): string {
  const text = value.toFixed(decimals);
  return text.includes('.') ? text.replace(/\.?0+$/, '') : text;
}

/** A half goes toward positive infinity. */
export function numToFixedRound(value: number, decimals = 0): number {
  const factor = 10 ** decimals;
  return Math.round(value * factor) / factor;
}
