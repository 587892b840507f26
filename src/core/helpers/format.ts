const CONVERSION = /%(?:%|(-)?([+ ])?(0)?(\d+)?(?:\.(\d?))?([bcdfosxX]))/g;

interface Conversion {
  digits: string;
  sign: string;
  left: boolean;
  zero: boolean;
  width: number;
}

/**
 * printf for the letters b c d f o s x X.
 * Gives null when the template is no text or there are too few values.
 */
export function format(template?: unknown, ...values: unknown[]): string | null {
  if (typeof template !== 'string') return null;
  let next = 0;
  const text = template.replace(CONVERSION, (whole, left, flag, zero, width, precision, letter) => {
    if (whole === '%%') return '%';
    const value = values[next++];
    const unsigned = letter === 'b' || letter === 'c' || letter === 's';
    const { digits, negative } = digitsOf(value, letter, precision);
    const sign = unsigned ? '' : negative ? '-' : (flag ?? '');
    const converted = _convert(
      { digits, sign, left: !!left, zero: !!zero, width: Number(width ?? 0) },
      unsigned,
    );
    return letter === 'X' ? converted.toUpperCase() : converted;
  });
  return next > values.length ? null : text;
}

/** Puts sign and fill around the digits. */
export function _convert({ digits, sign, left, zero, width }: Conversion, unsigned: boolean): string {
  const missing = Math.max(0, width - digits.length - sign.length);
  if (left) return sign + digits + ' '.repeat(missing);
  const fill = (zero ? '0' : ' ').repeat(missing);
  return zero || unsigned ? sign + fill + digits : fill + sign + digits;
}

function digitsOf(value: unknown, letter: string, precision?: string): { digits: string; negative: boolean } {
  if (letter === 's') {
    const text = String(value);
    return { digits: precision ? text.slice(0, Number(precision)) : text, negative: false };
  }
  if (letter === 'f') {
    const number = Number.parseFloat(String(value));
    // Without a digit after the point the precision is the usual 6.
    return { digits: Math.abs(number).toFixed(precision ? Number(precision) : 6), negative: number < 0 };
  }
  const whole = typeof value === 'number' ? Math.trunc(value) : Number.parseInt(String(value), 10);
  const size = Math.abs(whole);
  const digits =
    letter === 'c'
      ? String.fromCharCode(size)
      : letter === 'd'
        ? wholeText(size)
        : size.toString(letter === 'b' ? 2 : letter === 'o' ? 8 : 16);
  return { digits, negative: whole < 0 };
}

/** All digits, also where the shortest text of a number has an exponent. */
function wholeText(size: number): string {
  return size >= 1e21 && Number.isFinite(size) ? BigInt(size).toString() : String(size);
}

/** Logs a value as indented JSON, a line at a time. */
export function dump(value: unknown, title?: unknown, _unused?: unknown): void {
  console.info('dump-begin', title);
  for (const line of String(JSON.stringify(value, null, 4)).split('\n')) console.info(line);
  console.info('dump-end');
}

export function _dump(value: any, depth = 0): string {
  if (typeof value !== 'object' || value === null) return `===>${value}<===(${typeof value})`;
  return Object.keys(value)
    .map((key) => {
      const inner = value[key];
      const indent = ' '.repeat(4 * (depth + 1));
      return typeof inner === 'object' && inner !== null
        ? `${indent}'${key}' ...\n${_dump(inner, depth + 1)}`
        : `${indent}'${key}' => "${inner}"\n`;
    })
    .join('');
}

/** Width of a text where Chinese characters count twice. */
export function getStrByteLen(text: string | null | undefined): number {
  let length = 0;
  for (let i = 0; i < (text?.length ?? 0); i++) length += text!.charCodeAt(i) <= 128 ? 1 : 2;
  return length;
}

/** For texts that run downward. */
export function formatStrHToV(text: string): string {
  return text.split('').join('\n');
}

/** Zeros in front, cut to the width: 7 gives "007", 12345 gives "345". */
export function prefixInteger(value: number, width: number): string {
  return ('0'.repeat(Math.max(0, width - 1)) + value).slice(-width);
}

/** Fills "{m1}" with the first value and "{p1}" with it as a percentage. Places without a value stay. */
export function formatTemplateString(template: string, values: readonly any[]): string {
  return template.replace(/\{([mp])(\d+)\}/g, (place, kind, number) => {
    const value = values[Number(number) - 1];
    if (value == null) return place;
    // Without the rounding 0.07 would show as 7.000000000000001%.
    return kind === 'p' ? `${Number((value * 100).toPrecision(12))}%` : String(value);
  });
}
