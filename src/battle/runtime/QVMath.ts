import { RoundTableProbability } from '../../core/helpers/random';
import { forEachMap } from '../../core/helpers/values';

/** What a generator or an id counter tells the battle's recorder, while one is attached. */
export interface FrameEvents {
  insertFrameEvent(text: string, withStack?: boolean): void;
}

const LCG_A = 1664525;
const LCG_C = 1013904223;
const LCG_M = 4294967296;
const PRECISION = 100000;
/** From here on neighbouring numbers lie more than 0.00001 apart: there is nothing left to round. */
const UNROUNDED = Number.MAX_SAFE_INTEGER / PRECISION;
// biome-ignore lint/suspicious/noApproximativeNumericConstant: every verifier counts with these digits
const PI = 3.14159265;
const H_PI = PI / 2;
const DEG2RAD = PI / 180;
const RAD2DEG = 180 / PI;
const STEP_DEG = 0.01;
const SCALE = 10000;
const MAX_DEG = 90;
const SAMPLE_COUNT = 9001;
const SAMPLE_COUNT_ATAN = 4501;
const TAN_LIMIT = 99999999999999;
/** The self-test logs at most this many deviations for each function. */
const MOST_DEVIATIONS = 20;

/** [i] is sin(i × 0.01°). */
const sinSamples: number[] = [];
/** [i] is the arctangent of i / 4500. */
const atanSamples: number[] = [];

/**
 * The arithmetic and the randomness of a battle. Every client and every verifier must reach the same
 * digits: draws come from one seeded generator, angles from tables, and results are cut to 5 decimals.
 */
export class QVMath {
  static readonly LCG_A = LCG_A;
  static readonly LCG_C = LCG_C;
  static readonly LCG_M = LCG_M;
  static readonly PI = PI;
  static readonly H_PI = H_PI;
  static readonly DEG2RAD = DEG2RAD;
  static readonly RAD2DEG = RAD2DEG;
  static readonly STEP_DEG = STEP_DEG;
  static readonly SCALE = SCALE;
  static readonly MAX_DEG = MAX_DEG;
  static readonly SAMPLE_COUNT = SAMPLE_COUNT;
  static readonly SAMPLE_COUNT_ATAN = SAMPLE_COUNT_ATAN;
  static readonly serverMathSinData: readonly number[] = sinSamples;
  static readonly serverMathAtanData: readonly number[] = atanSamples;
  static readonly forEachMap = forEachMap;

  /** While set, every draw is counted and reported to it. */
  debugger: FrameEvents | null = null;
  randomTimes = 0;
  randomTimesMap: Record<string, number[]> = {};
  private _seed = 123456;
  private _currentState = 123456;

  setSeed(seed: number): void {
    this._seed = seed;
    this._currentState = seed;
    this.randomTimes = 0;
    this.randomTimesMap = {};
  }

  getSeed(): number {
    return this._seed;
  }

  getCurState(): number {
    return this._currentState;
  }

  getRandomTimes(): number {
    return this.randomTimes;
  }

  resetSeed(): void {
    this._currentState = this._seed;
    this.randomTimes = 0;
  }

  /** A fraction in [0, 1). The name serves the recorder and never changes the value. */
  random(name = 'normal'): number {
    const state = this._currentState;
    const whole = state >>> 0;
    this._currentState =
      whole === state ? (Math.imul(whole, LCG_A) + LCG_C) >>> 0 : (LCG_A * state + LCG_C) % LCG_M;
    if (this.debugger) this.countDraw(name);
    return this._currentState / LCG_M;
  }

  random_a2b(a?: number, b?: number, name?: string): number {
    return rangedPick(this.random(name), a, b);
  }

  /** A whole number in [a, b). */
  randomInt(a: number, b: number, name?: string): number {
    return Math.floor(this.random(name) * (b - a)) + a;
  }

  randomRange(a: number, b: number, name?: string): number {
    return this.random(name) * (b - a) + a;
  }

  /** An empty list costs no draw. */
  randomOne<T>(list: readonly T[] | null | undefined, name?: string): T | undefined {
    if (!list?.length) return undefined;
    return list[this.random_a2b(0, list.length - 1, name)];
  }

  shuffle<T>(list: T[], name?: string): T[] {
    for (let i = list.length - 1; i > 0; i--) {
      const j = this.random_a2b(0, i, name);
      const moved = list[i];
      list[i] = list[j];
      list[j] = moved;
    }
    return list;
  }

  /** Up to count elements at different places, in the order drawn. */
  randomGotArrayDatas<T>(
    list: T[] | null | undefined,
    count: number,
    removeFromSource = false,
    name?: string,
  ): T[] {
    const taken: T[] = [];
    if (!list?.length || !(count > 0)) return taken;
    const pool = removeFromSource ? list : list.slice();
    for (let left = Math.min(count, pool.length); left > 0; left--) {
      taken.push(pool.splice(this.random_a2b(0, pool.length - 1, name), 1)[0]);
    }
    return taken;
  }

  /** One pick by weight; it costs one draw even when nothing can be picked. */
  RoundTableProbability<T extends object>(
    entries: Record<string, T> | readonly T[] | null | undefined,
    field: string,
    name?: string,
  ): T | null {
    // It is handed the seeded draw (border: RoundTableProbability).
    return RoundTableProbability<T>(entries ?? [], field, () => this.random(name));
  }

  static toPrecision(x: number): number {
    // Negated so that NaN and infinity are returned here, too.
    if (!(x < UNROUNDED && x > -UNROUNDED)) return x;
    const scaled = x * PRECISION;
    const floor = Math.floor(scaled);
    return (scaled - floor >= 0.5 ? floor + 1 : floor) / PRECISION;
  }

  static roundToPrecision(x: number): number {
    return Math.round(x * PRECISION) / PRECISION;
  }

  static ceilToPrecision(x: number): number {
    return Math.ceil(x * PRECISION) / PRECISION;
  }

  static floorToPrecision(x: number): number {
    return Math.floor(x * PRECISION) / PRECISION;
  }

  static add(a: number, b: number): number {
    return QVMath.toPrecision(a + b);
  }

  static sub(a: number, b: number): number {
    return QVMath.toPrecision(a - b);
  }

  static mul(a: number, b: number): number {
    return QVMath.toPrecision(a * b);
  }

  static div(a: number, b: number): number {
    if (b === 0) throw new Error('Division by zero');
    return QVMath.toPrecision(a / b);
  }

  static sqrt(x: number): number {
    return QVMath.toPrecision(Math.sqrt(x));
  }

  static distance(x1: number, y1: number, x2: number, y2: number): number {
    const dx = x2 - x1;
    const dy = y2 - y1;
    return QVMath.sqrt(dx * dx + dy * dy);
  }

  static pow(base: number, exponent: number): number {
    if (!Number.isInteger(exponent)) {
      console.error('禁用非整数次幂运算，当前值：', base, exponent);
      // The error above gives such a call away (border: **).
      return base ** exponent;
    }
    let product = 1;
    for (let left = Math.abs(exponent); left > 0; left--) product *= base;
    return exponent < 0 ? 1 / product : product;
  }

  static abs(x: number): number {
    return Math.abs(x);
  }

  static exp(x: number): number {
    console.error('禁用指数运算，当前值：', x);
    return Math.exp(x);
  }

  static log(x: number): number {
    console.error('禁用自然对数运算，当前值：', x);
    return Math.log(x);
  }

  static log2(x: number): number {
    console.error('禁用以2为底的对数运算，当前值：', x);
    return Math.log2(x);
  }

  static log10(x: number): number {
    console.error('禁用以10为底的对数运算，当前值：', x);
    return Math.log10(x);
  }

  static lessThan(a: number, b: number): boolean {
    return b - a > 0.00001;
  }

  static degreesToRadians(degrees: number): number {
    return degrees * DEG2RAD;
  }

  static radiansToDegrees(radians: number): number {
    return radians * RAD2DEG;
  }

  static sin(radians: number): number {
    const degrees = within360(radians * RAD2DEG);
    if (degrees <= 90) return sinSamples[Math.round(degrees / STEP_DEG)];
    if (degrees <= 180) return sinSamples[Math.round((180 - degrees) / STEP_DEG)];
    if (degrees <= 270) return -sinSamples[Math.round((degrees - 180) / STEP_DEG)];
    return -sinSamples[Math.round((360 - degrees) / STEP_DEG)];
  }

  static cos(radians: number): number {
    return QVMath.sin(radians + H_PI);
  }

  static tan(radians: number): number {
    const sin = QVMath.sin(radians);
    const cos = QVMath.cos(radians);
    if (cos === 0) return sin > 0 ? TAN_LIMIT : -TAN_LIMIT;
    return sin / cos;
  }

  /** Near 90°, where samples are equal, the answer is a table step too low: the verifiers count on it. */
  static asin(value: number): number {
    const size = Math.abs(value);
    let low = 0;
    let high = SAMPLE_COUNT - 1;
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (sinSamples[middle] < size) low = middle;
      else high = middle - 1;
    }
    return low * STEP_DEG * DEG2RAD * (value >= 0 ? 1 : -1);
  }

  static acos(value: number): number {
    return H_PI - QVMath.asin(value);
  }

  static atan2(y: number, x: number): number {
    if (x === 0 && y === 0) return 0;
    const width = Math.abs(x);
    const height = Math.abs(y);
    const steps = SAMPLE_COUNT_ATAN - 1;
    const base =
      width >= height
        ? atanSamples[Math.floor((height / width) * steps)]
        : H_PI - atanSamples[Math.floor((width / height) * steps)];
    if (x >= 0) return y >= 0 ? base : -base;
    return y >= 0 ? PI - base : base - PI;
  }

  static atan(value: number): number {
    return QVMath.atan2(value, 1);
  }

  /** The direction from the first point to the second, in degrees. */
  static angle(x1: number, y1: number, x2: number, y2: number): number {
    return QVMath.atan2(y2 - y1, x2 - x1) * RAD2DEG;
  }

  /** Reads the sample tables: little-endian 16-bit numbers, sines first. Once for the whole process. */
  static setServerMathData(file: ArrayBuffer | ArrayBufferView): void {
    const view = ArrayBuffer.isView(file)
      ? new DataView(file.buffer, file.byteOffset, file.byteLength)
      : new DataView(file);
    const sizeNeeded = (SAMPLE_COUNT + SAMPLE_COUNT_ATAN) * 2;
    if (view.byteLength < sizeNeeded) {
      throw new Error(`all_server_math_data holds ${view.byteLength} of ${sizeNeeded} bytes`);
    }
    if (sinSamples.length) return;
    for (let i = 0; i < SAMPLE_COUNT; i++) sinSamples.push(view.getUint16(i * 2, true) / SCALE);
    for (let i = 0; i < SAMPLE_COUNT_ATAN; i++) {
      atanSamples.push(view.getUint16((SAMPLE_COUNT + i) * 2, true) / SCALE);
    }
  }

  /** Logs where the tables stray from the platform's functions, and answers whether they keep to them. */
  static testSinCos(): boolean {
    const grid = (end: number, count: number) =>
      Array.from({ length: 2 * count + 1 }, (_, i) => ((i - count) * end) / count);
    const angles = grid(2 * PI, 3600).map((angle) => [angle]);
    const ratios = grid(1, 1000).map((ratio) => [ratio]);
    const checks = [
      ['sin', 0.0001, angles],
      ['cos', 0.0001, angles],
      ['asin', 0.02, ratios],
      ['acos', 0.02, ratios],
      ['atan', 0.001, grid(100, 2000).map((slope) => [slope])],
      ['atan2', 0.001, grid(100, 40).flatMap((y) => grid(100, 40).map((x) => [y, x]))],
    ] as const;
    let bKept = true;
    for (const [name, tolerance, cases] of checks) {
      const strays = cases
        .map(([a, b]) => ({
          at: b === undefined ? a : [a, b],
          ours: QVMath[name](a, b),
          exact: Math[name](a, b),
        }))
        .filter(({ ours, exact }) => !(Math.abs(ours - exact) <= tolerance));
      for (const { at, ours, exact } of strays.slice(0, MOST_DEVIATIONS))
        console.log(`${name}(${at}): ${ours}, not ${exact}`);
      if (strays.length) bKept = false;
    }
    return bKept;
  }

  /** Not reproducible: for effects, menus and managers, never for what decides a battle. */
  static random_a2b_math(a?: number, b?: number): number {
    return rangedPick(Math.random(), a, b);
  }

  /** Not reproducible, see random_a2b_math. */
  static randomRange(a?: number, b?: number): number {
    if (a === undefined && b === undefined) return 0;
    return Math.random() * (b! - a!) + a!;
  }

  private countDraw(name: string): void {
    this.randomTimes++;
    if (name === 'normal') console.log('请给随机数命名，方便调试和分析调用情况');
    this.debugger!.insertFrameEvent(`rnd:${this.randomTimes}|${name}`);
    (this.randomTimesMap[name] ??= []).push(this.randomTimes);
  }
}

/** Nothing given: the fraction itself; only a: a whole number in [1, a]; both: one in [a, b]. */
function rangedPick(fraction: number, a?: number, b?: number): number {
  if (a === undefined && b === undefined) return fraction;
  if (b === undefined) return Math.floor(fraction * a! + 1);
  return Math.floor(fraction * (b - a! + 1) + a!);
}

/** ((degrees mod 360) + 360) mod 360; the remainders are taken as differences, which are exact here. */
function within360(degrees: number): number {
  let turned = (degrees < 360 && degrees > -360 ? degrees : degrees % 360) + 360;
  if (turned >= 720) turned -= 720;
  else if (turned >= 360) turned -= 360;
  return turned;
}
