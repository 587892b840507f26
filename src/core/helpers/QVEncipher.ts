/*
 * Turns a text into UTF-8 bytes, enciphers them in blocks of 16 and returns them as Base64;
 * decryption runs the same steps backward. Two lookup tables, filled once when the module loads,
 * serve every call: the key expansion and encryption read one, decryption reads both. Both
 * directions of the custom format read the same static vector, so changing it between the two
 * garbles the first block.
 */
import { Base64 } from './Base64';

/**
 * AES-128 in CBC mode with PKCS#7 padding. The key travels behind the ciphertext: this is a format,
 * it keeps nothing secret.
 */
const KEY_SIZE = 16;
const BLOCK = 16;
const ROUNDS = 10;
const SIGNS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

export class QVEncipher {
  /** The initialisation vector of all texts but those that bring their own. */
  static iv = 'HmTeXbVqNudKaLoW';

  static encryptCustomAES128CBC(text: string): string {
    return QVEncipher.encryptCustomAES128CBCWithKey(text, QVEncipher.generateRandomString(KEY_SIZE));
  }

  /**
   * The key must be 16 characters of one byte each. Decryption cuts exactly 16 characters from the
   * end, while the cipher itself uses the first 16 bytes, so a key of another length could not be
   * read back.
   */
  static encryptCustomAES128CBCWithKey(text: string, key: string): string {
    const bytes = encrypt(toBytes(text), toBytes(key), toBytes(QVEncipher.iv));
    return Base64.encodeArrayBuffer(bytes) + key;
  }

  static decryptCustomAES128CBC(text: string): string {
    const bytes = Base64.decodeToUnit8Array(text.slice(0, -KEY_SIZE));
    return toText(decrypt(bytes, toBytes(text.slice(-KEY_SIZE)), toBytes(QVEncipher.iv)));
  }

  /** All three in Base64. */
  static decryptAES128CBCFromBase64(text: string, iv: string, key: string): string {
    const [bytes, vector, secret] = [text, iv, key].map((part) => Base64.decodeToUnit8Array(part));
    // The vector comes before the key in the parameters, but after it in the call to decrypt.
    return toText(decrypt(bytes!, secret!, vector!));
  }

  static generateRandomString(length: number): string {
    return Array.from({ length }, () => SIGNS[Math.floor(Math.random() * SIGNS.length)]).join('');
  }
}

const toBytes = (text: string) => new TextEncoder().encode(text);
const toText = (bytes: Uint8Array) => new TextDecoder().decode(bytes);

/** Doubles an element of the cipher's field. */
const double = (value: number) => ((value << 1) ^ (value & 0x80 ? 0x11b : 0)) & 0xff;

/**
 * Adds up a, 2a, 4a and so on for the bits set in b, where adding is XOR. For 0x80 times 3 that is
 * 0x80 ^ 0x1b = 0x9b.
 */
function multiply(a: number, b: number): number {
  let product = 0;
  for (; b; b >>= 1, a = double(a)) if (b & 1) product ^= a;
  return product;
}

const SUBSTITUTE = new Uint8Array(256);
const RESTORE = new Uint8Array(256);
// Power and inverse move on together, so their product stays 1. The first turn has both at 1:
// mixed becomes 0x1f, and 0x1f ^ 0x63 puts 0x7c at index 1.
for (let power = 1, inverse = 1, i = 0; i < 255; i++) {
  // The powers of 3 are all elements but 0, and those of 0xf6, the inverse of 3, are their inverses.
  let mixed = inverse;
  for (let turn = 1; turn <= 4; turn++) mixed ^= ((inverse << turn) | (inverse >> (8 - turn))) & 0xff;
  SUBSTITUTE[power] = mixed ^ 0x63;
  power = multiply(power, 3);
  inverse = multiply(inverse, 0xf6);
}
// The loop never reaches 0, which has no inverse. This entry must be set before RESTORE is filled
// from the table.
SUBSTITUTE[0] = 0x63;
SUBSTITUTE.forEach((value, i) => {
  RESTORE[value] = i;
});

/** The key of each round, one behind the other. */
function expand(key: Uint8Array): Uint8Array {
  // Eleven keys of 16 bytes: one to add before the first round and one for each of the ten rounds.
  const keys = new Uint8Array(BLOCK * (ROUNDS + 1));
  keys.set(key.subarray(0, KEY_SIZE));
  for (let i = KEY_SIZE, constant = 1; i < keys.length; i += 4) {
    // A copy, because the word is changed below while the keys already written must stay as they
    // are.
    const word = keys.slice(i - 4, i);
    if (i % KEY_SIZE === 0) {
      word.set([word[1], word[2], word[3], word[0]].map((byte) => SUBSTITUTE[byte]));
      word[0] ^= constant;
      // The constants run 1, 2, 4 up to 128; the next doubling overflows the byte and gives 0x1b.
      constant = double(constant);
    }
    for (let k = 0; k < 4; k++) keys[i + k] = keys[i + k - KEY_SIZE] ^ word[k];
  }
  return keys;
}

/**
 * XOR undoes itself, so encryption and decryption share this step.
 */
function addInto(block: Uint8Array, other: Uint8Array, from = 0): void {
  for (let i = 0; i < BLOCK; i++) block[i] ^= other[from + i];
}

/** Row r of the block turns by r places, to the left or back. */
function shiftRows(block: Uint8Array, direction: 1 | -1): void {
  const before = block.slice();
  // The bytes lie column by column, so i % 4 is the row and a step of 4 is the next column. Adding
  // BLOCK keeps the index from going negative: byte 3 turned back reads 3 - 12 + 16 = 7.
  for (let i = 0; i < BLOCK; i++) block[i] = before[(i + direction * 4 * (i % 4) + BLOCK) % BLOCK];
}

function mixColumns(block: Uint8Array, factors: readonly number[]): void {
  const before = block.slice();
  for (let i = 0; i < BLOCK; i++) {
    const column = i - (i % 4);
    // The factors start at the byte's own row and wrap around within its column.
    block[i] = factors.reduce((sum, factor, k) => sum ^ multiply(before[column + ((i + k) % 4)], factor), 0);
  }
}

function encrypt(text: Uint8Array, key: Uint8Array, iv: Uint8Array): Uint8Array {
  const keys = expand(key);
  // From 1 to 16, never 0: a text that fills its last block gets a whole block more, and an empty
  // text becomes 16 bytes.
  const padding = BLOCK - (text.length % BLOCK);
  const out = new Uint8Array(text.length + padding).fill(padding);
  out.set(text);
  let last = iv;
  for (let at = 0; at < out.length; at += BLOCK) {
    // A view, not a copy: the rounds work directly in the output.
    const block = out.subarray(at, at + BLOCK);
    addInto(block, last);
    addInto(block, keys);
    for (let round = 1; round <= ROUNDS; round++) {
      block.forEach((byte, i) => {
        block[i] = SUBSTITUTE[byte];
      });
      shiftRows(block, 1);
      // The last round leaves out the mixing, so decryption must leave it out of its first.
      if (round < ROUNDS) mixColumns(block, [2, 3, 1, 1]);
      addInto(block, keys, round * BLOCK);
    }
    last = block;
  }
  return out;
}

function decrypt(bytes: Uint8Array, key: Uint8Array, iv: Uint8Array): Uint8Array {
  const keys = expand(key);
  // Works on a copy because each block is later combined with the previous block of ciphertext,
  // which must still be intact in the input.
  const out = bytes.slice();
  for (let at = 0; at < out.length; at += BLOCK) {
    const block = out.subarray(at, at + BLOCK);
    for (let round = ROUNDS; round >= 1; round--) {
      addInto(block, keys, round * BLOCK);
      if (round < ROUNDS) mixColumns(block, [14, 11, 13, 9]);
      shiftRows(block, -1);
      block.forEach((byte, i) => {
        block[i] = RESTORE[byte];
      });
    }
    addInto(block, keys);
    addInto(block, at ? bytes.subarray(at - BLOCK, at) : iv);
  }
  // The last byte tells how many bytes of padding to drop. Empty input has no last byte and gives
  // an empty result.
  return out.subarray(0, out.length - (out.at(-1) ?? 0));
}
