/**
 * Fills printf-like placeholders from a list of values. One expression finds each conversion, a
 * table turns its value into unsigned text, and sign and padding are added afterwards. Keeping the
 * sign apart lets zeros go between it and the digits.
 */
const CONVERSION = /%(?:%|(-)?([+ ])?(0)?(\d+)?(?:\.(\d?))?([bcdfosxX]))/g;

/** Letter → the value's digits or text, without its sign. */
const TEXT_OF: Readonly<Record<string, (value: any, precision?: string) => string>> = {
  b: (value) => whole(value).toString(2),
  c: (value) => String.fromCharCode(whole(value)),
  d: (value) => String(whole(value)),
  // Without a precision there are six decimals; an empty one, as in `%.f`, counts as none.
  f: (value, precision) => Math.abs(Number(value)).toFixed(precision ? Number(precision) : 6),
  o: (value) => whole(value).toString(8),
  s: (value, precision) => (precision ? String(value).slice(0, Number(precision)) : String(value)),
  x: (value) => whole(value).toString(16),
  X: (value) => whole(value).toString(16),
};

/** printf-style text; null when it asks for more values than there are. */
export function formatText(text: string, values: readonly any[]): string | null {
  let used = 0;
  const formatted = text.replace(CONVERSION, (_, left, plus, zero, width, precision, letter) => {
    if (!letter) return '%';
    const place = used++;
    // The place is counted even without a value, which is how the end learns that there were too
    // few.
    if (place >= values.length) return '';
    const value = values[place];
    const digits = TEXT_OF[letter](value, precision);
    const signless = letter === 'b' || letter === 'c' || letter === 's';
    const sign = signless ? '' : isNegative(value, letter) ? '-' : (plus ?? '');
    // For `%05d` and -42 the digits take 2 and the sign 1, so 2 are missing and the result is
    // `-0042`.
    const missing = Math.max(0, Number(width ?? 0) - digits.length - sign.length);
    const padded = pad(sign, digits, missing, { left, zero, signless });
    return letter === 'X' ? padded.toUpperCase() : padded;
  });
  return used > values.length ? null : formatted;
}

function whole(value: any): number {
  return Math.abs(Math.trunc(Number(value)));
}

function isNegative(value: any, letter: string): boolean {
  // Whole-number letters judge the truncated value: -0.5 gives `0` with `%d`, but `-0.500000` with
  // `%f`.
  return letter === 'f' ? Number(value) < 0 : Math.trunc(Number(value)) < 0;
}

function pad(
  sign: string,
  digits: string,
  missing: number,
  { left, zero, signless }: { left?: string; zero?: string; signless: boolean },
): string {
  // Left alignment wins over the zero flag and fills with spaces.
  if (left) return sign + digits + ' '.repeat(missing);
  if (zero || signless) return sign + (zero ? '0' : ' ').repeat(missing) + digits;
  return ' '.repeat(missing) + sign + digits;
}
