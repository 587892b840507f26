/**
 * Builds a set of Base64 functions for texts and for raw bytes, with two options that affect only
 * texts. A text passes through UTF-8 on its way in and out, while the byte functions go straight
 * to the groups of four signs. Decoding a text looks for pads in each group; the byte decoders
 * work out the length first and fill exactly that many bytes. No state is kept between calls.
 */
const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
/**
 * Signs that are not in the alphabet, the pad among them, keep the value 0.
 */
const VALUES = new Uint8Array(128);
[...ALPHABET].forEach((sign, value) => {
  VALUES[sign.charCodeAt(0)] = value;
});

interface Options {
  /** Every CR LF becomes LF before encoding. */
  linesEndInLf: boolean;
  /** Reads the four-byte forms of UTF-8 too. */
  fourByteForms: boolean;
}

/** Joining a piece at a time keeps long texts quick and the argument lists short. */
const PIECE = 0x2000;

function join(units: ArrayLike<number>): string {
  const pieces: string[] = [];
  for (let i = 0; i < units.length; i += PIECE) {
    // Each unit becomes an argument of its own, so the size of a piece limits the length of the
    // argument list.
    pieces.push(String.fromCharCode(...Array.prototype.slice.call(units, i, i + PIECE)));
  }
  return pieces.join('');
}

/**
 * UTF-8 made of one UTF-16 unit at a time: a character outside the basic plane takes six bytes.
 * Servers and stored names hold it so.
 */
function toUtf8(text: string): number[] {
  const bytes: number[] = [];
  for (let i = 0; i < text.length; i++) {
    const unit = text.charCodeAt(i);
    if (unit < 0x80) bytes.push(unit);
    else if (unit < 0x800) bytes.push(0xc0 | (unit >> 6), 0x80 | (unit & 63));
    else bytes.push(0xe0 | (unit >> 12), 0x80 | ((unit >> 6) & 63), 0x80 | (unit & 63));
  }
  return bytes;
}

/**
 * Halves of a surrogate pair that were written as three bytes each come back as two units and form
 * their character again. Bytes missing at the end count as 0, so a text that is cut off does not
 * throw.
 */
function fromUtf8(bytes: readonly number[], fourByteForms: boolean): string {
  const units: number[] = [];
  for (let i = 0; i < bytes.length; ) {
    const first = bytes[i++];
    // Moves the shared index on, so the calls within one expression must stay in reading order.
    const next = () => (bytes[i++] ?? 0) & 63;
    if (first < 0x80) {
      units.push(first);
    } else if (first >= 0xc0 && first < 0xe0) {
      units.push(((first & 31) << 6) | next());
    } else if (fourByteForms && first >= 0xf0) {
      // F0 9F 98 80 gives 0x1f600, which becomes the units 0xd83d and 0xde00. Codes above 0x10ffff
      // are dropped.
      const code = ((first & 7) << 18) | (next() << 12) | (next() << 6) | next();
      if (code <= 0xffff) units.push(code);
      else if (code <= 0x10ffff) units.push(0xd800 | ((code - 0x10000) >> 10), 0xdc00 | (code & 0x3ff));
    } else {
      // Takes everything left over as a three-byte form, including lead bytes from 0xf0 up when
      // the option is off.
      units.push(((first & 15) << 12) | (next() << 6) | next());
    }
  }
  return join(units);
}

function encodeBytes(bytes: ArrayLike<number>): string {
  const pieces: string[] = [];
  for (let i = 0; i < bytes.length; i += 3) {
    const left = bytes.length - i;
    // Missing bytes count as 0 and their signs become pads: the single byte 77 gives "TQ==".
    const group = (bytes[i] << 16) | ((bytes[i + 1] ?? 0) << 8) | (bytes[i + 2] ?? 0);
    pieces.push(
      ALPHABET[group >> 18] +
        ALPHABET[(group >> 12) & 63] +
        (left > 1 ? ALPHABET[(group >> 6) & 63] : '=') +
        (left > 2 ? ALPHABET[group & 63] : '='),
    );
  }
  return pieces.join('');
}

/** Four signs make 24 bits; a pad and a missing sign count as nothing. */
function groupAt(text: string, i: number): number {
  // Past the end the character code is NaN and the lookup finds nothing, hence the fallback.
  const value = (k: number) => VALUES[text.charCodeAt(i + k)] ?? 0;
  return (value(0) << 18) | (value(1) << 12) | (value(2) << 6) | value(3);
}

/**
 * The size of the array, not the end of the text, stops the loop, so the caller must have left the
 * pads out of that size.
 */
function decodeInto(bytes: Uint8Array, text: string): Uint8Array {
  for (let from = 0, to = 0; to < bytes.length; from += 4) {
    const group = groupAt(text, from);
    // No mask is needed, since a byte array keeps only the lowest 8 bits.
    bytes[to++] = group >> 16;
    if (to < bytes.length) bytes[to++] = group >> 8;
    if (to < bytes.length) bytes[to++] = group;
  }
  return bytes;
}

/**
 * Pads stay, because decoding needs them to see where a group ends.
 */
const withoutForeign = (text: string) => text.replace(/[^A-Za-z0-9+/=]/g, '');
const padsOf = (text: string) => (text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0);
const withoutPad = (text: string) => (text.endsWith('=') ? text.slice(0, -1) : text);

export function base64Codec({ linesEndInLf, fourByteForms }: Options) {
  const decode = (text: string): string => {
    const signs = withoutForeign(text);
    const bytes: number[] = [];
    // Going group by group allows padded texts to be joined: "TQ==TQ==" gives "MM".
    for (let i = 0; i < signs.length; i += 4) {
      const group = groupAt(signs, i);
      bytes.push(group >> 16);
      // A pad ends the bytes of its group, wherever the group stands.
      if ((signs[i + 2] ?? '=') === '=') continue;
      bytes.push((group >> 8) & 255);
      if ((signs[i + 3] ?? '=') !== '=') bytes.push(group & 255);
    }
    return fromUtf8(bytes, fourByteForms);
  };

  const decodeToUnit8Array = (text: string, buffer?: ArrayBuffer): Uint8Array => {
    const signs = withoutPad(withoutPad(text));
    // Without pads, 2 signs give 1 byte, 3 give 2 and 4 give 3.
    const length = Math.floor((signs.length * 3) / 4);
    // A given buffer is filled from its start and the result spans all of it. If it is too short,
    // it receives only what fits.
    const bytes = buffer ? new Uint8Array(buffer) : new Uint8Array(length);
    decodeInto(bytes.subarray(0, length), withoutForeign(signs));
    return bytes;
  };

  return {
    encode: (text: string): string => encodeBytes(toUtf8(linesEndInLf ? text.replace(/\r\n/g, '\n') : text)),
    decode,

    encodeArrayBuffer: (bytes: ArrayBuffer | ArrayLike<number>): string =>
      encodeBytes(bytes instanceof ArrayBuffer ? new Uint8Array(bytes) : bytes),
    decodeArrayBuffer: (text: string): ArrayBuffer => {
      // Expects full groups with their pads and no foreign signs, which are not removed here:
      // "TQ==" gives 3 - 2 = 1 byte.
      const bytes = new Uint8Array((text.length / 4) * 3 - padsOf(text));
      return decodeInto(bytes, text).buffer as ArrayBuffer;
    },

    /** Every run of `width` characters becomes one number, its first character lowest. */
    decodeToUnit32Array: (text: string, width = 1): Uint32Array => {
      const signs = decode(text);
      // The length is cut to a whole number, so characters left over at the end are ignored.
      const numbers = new Uint32Array(signs.length / width);
      numbers.forEach((_, i) => {
        // With width 4, the characters 1, 2, 0, 0 give 1 + 2 * 256 = 513. Storing in the array
        // makes a negative result of the shift unsigned again.
        for (let k = 0; k < width; k++) numbers[i] |= signs.charCodeAt(i * width + k) << (8 * k);
      });
      return numbers;
    },

    removePaddingChars: withoutPad,
    decodeToUnit8Array,
    /** The length counts the pads. */
    decodeToArrayBuffer: (text: string): ArrayBuffer => {
      // "TQ==" gets 3 bytes, of which only the first is filled; the others stay 0.
      const buffer = new ArrayBuffer(Math.floor((text.length * 3) / 4));
      decodeToUnit8Array(text, buffer);
      return buffer;
    },
  };
}
