import { RATE } from './synth';

const BLOCK = 4096;
/** A whole block is cut into so many pieces, each coded for how lively it is. */
const PIECES_POWER = 4;
const HIGHEST_ORDER = 4;

/**
 * Packs 16-bit samples of one channel without any loss, in the free format that all browsers know. Each block is told as
 * the difference from the simplest curve that comes close to it.
 */
export function flac(samples: Int16Array): Uint8Array {
  const out = new BitWriter(samples.length * 2 + 64);
  for (const letter of 'fLaC') out.write(letter.charCodeAt(0), 8);
  // The only block about the stream: how long the blocks are, and frames of unknown length.
  out.write(0x80, 8).write(34, 24).write(BLOCK, 16).write(BLOCK, 16).write(0, 24).write(0, 24);
  // One channel of 16 bits. The length has 36 bits, and no checksum follows.
  out.write(RATE, 20).write(0, 3).write(15, 5).write(0, 4).write(samples.length, 32);
  for (let i = 0; i < 16; i++) out.write(0, 8);
  for (let i = 0; i * BLOCK < samples.length; i++)
    writeFrame(out, i, samples.subarray(i * BLOCK, (i + 1) * BLOCK));
  return out.bytes();
}

function writeFrame(out: BitWriter, index: number, block: Int16Array): void {
  const begin = out.length;
  const bWhole = block.length === BLOCK;
  // 16000 hertz are number 5 of the format's list, 4096 samples number 12; 7 says that the length follows.
  out
    .write(0xfff8, 16)
    .write(bWhole ? 12 : 7, 4)
    .write(5, 4)
    .write(0, 4)
    .write(4, 3)
    .write(0, 1);
  writeIndex(out, index);
  if (!bWhole) out.write(block.length - 1, 16);
  out.write(checksum(out, begin, 8, 0x07), 8);

  const { order, rests } = simplestCurve(block);
  out.write(8 + order, 7).write(0, 1);
  for (let i = 0; i < order; i++) out.write(block[i] & 0xffff, 16);
  const power = bWhole ? PIECES_POWER : 0;
  const piece = block.length >> power;
  out.write(0, 2).write(power, 4);
  for (let at = 0; at < block.length; at += piece)
    writeRests(out, rests.subarray(Math.max(at, order), at + piece));
  out.fillByte();
  out.write(checksum(out, begin, 16, 0x8005), 16);
}

/** As text encodings write a letter's number. */
function writeIndex(out: BitWriter, index: number): void {
  if (index < 0x80) out.write(index, 8);
  else if (index < 0x800) out.write(0xc0 | (index >> 6), 8).write(0x80 | (index & 63), 8);
  else throw new Error('The piece is too long');
}

/** The differences of differences, up to where they no longer grow smaller. */
function simplestCurve(block: Int16Array): { order: number; rests: Int32Array } {
  const sizeOf = (values: Int32Array): number => values.reduce((sum, value) => sum + Math.abs(value), 0);
  let rests = Int32Array.from(block);
  let order = 0;
  for (let size = sizeOf(rests); order < Math.min(HIGHEST_ORDER, block.length - 1); order++) {
    const next = rests.map((value, i) => (i > order ? value - rests[i - 1] : 0));
    const nextSize = sizeOf(next);
    if (nextSize >= size) break;
    rests = next;
    size = nextSize;
  }
  return { order, rests };
}

/** The low bits as they are, the others as so many zeros. */
function writeRests(out: BitWriter, rests: Int32Array): void {
  const folded = rests.map((value) => (value < 0 ? -2 * value - 1 : 2 * value));
  const sum = folded.reduce((all, value) => all + value, 0);
  let lowBits = 0;
  while (lowBits < 14 && folded.length * 2 ** (lowBits + 1) <= sum) lowBits++;
  out.write(lowBits, 4);
  for (const value of folded) {
    for (let zeros = value >> lowBits; zeros > 0; zeros -= 24) out.write(0, Math.min(zeros, 24));
    out.write(1, 1).write(value & ((1 << lowBits) - 1), lowBits);
  }
}

/** The checksum of everything from `begin` on. */
function checksum(out: BitWriter, begin: number, bits: 8 | 16, polynomial: number): number {
  const top = 1 << (bits - 1);
  let rest = 0;
  for (const byte of out.bytes().subarray(begin)) {
    rest ^= byte << (bits - 8);
    for (let i = 0; i < 8; i++) rest = rest & top ? (rest << 1) ^ polynomial : rest << 1;
    rest &= 2 * top - 1;
  }
  return rest;
}

class BitWriter {
  private all: Uint8Array;
  /** Whole bytes. */
  length = 0;
  private pending = 0;
  private pendingBits = 0;

  constructor(expected: number) {
    this.all = new Uint8Array(expected);
  }

  write(value: number, bits: number): this {
    for (let left = bits; left > 0; ) {
      const taken = Math.min(left, 8 - this.pendingBits);
      left -= taken;
      this.pending = (this.pending << taken) | ((value >>> left) & ((1 << taken) - 1));
      this.pendingBits += taken;
      if (this.pendingBits === 8) this.endByte();
    }
    return this;
  }

  fillByte(): void {
    if (this.pendingBits) this.write(0, 8 - this.pendingBits);
  }

  bytes(): Uint8Array {
    return this.all.subarray(0, this.length);
  }

  private endByte(): void {
    if (this.length === this.all.length) {
      const longer = new Uint8Array(this.length * 2);
      longer.set(this.all);
      this.all = longer;
    }
    this.all[this.length++] = this.pending;
    this.pending = this.pendingBits = 0;
  }
}
