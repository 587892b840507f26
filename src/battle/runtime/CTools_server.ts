import { PAY_CURRENCY } from '../../config/Const';
import { ClassReplace } from '../../core/_ClassReplace';
import { formatText } from './formatText';
import type { XY } from './points';
import { QVMath } from './QVMath';
import { weightedPick } from './randomPicks';

const ZERO = 0.00000001;
/** A crossing this near an end point is a touch. */
const TOUCH = 0.0001;
const SAMPLE_GAP = 0.05;
const MIX_SECONDS = 0.1;
const MIX_PAIRS_PER_TASK = 64;

const UNITS = [...'万亿兆京垓秭穰沟涧正载极恒河沙阿僧祇那由他不思议无量大数'];

interface Sample {
  x: number;
  ratio: number;
}

/** A drawn node, as far as its layer goes. */
interface Layered {
  layer: number;
  readonly children: readonly Layered[];
}

/** A drawn skeleton, as far as its cross-fades go. */
interface Mixable {
  skeletonData?: { getAnimationNames(): readonly string[] } | null;
  setMix(from: string, to: string, seconds: number): void;
}

const bendPoint: XY = { x: 0, y: 0 };

/**
 * Helpers that need no screen, so battles may use them in every run. Points that come back are shared
 * and hold until the next call. The random draws here are not reproducible: no battle uses them.
 */
export class CTools_server {
  /** The result of the line crossings. */
  static readonly tempVec2: XY = { x: 0, y: 0 };
  static readonly _chineseAAUs_: readonly string[] = UNITS;
  static readonly grandomCache: Record<string, { value: number; seed: number }> = {};
  static readonly _normalSamples: Record<string, Sample[]> = {};
  static readonly cutNormalSamples: Record<string, Sample[]> = {};
  static lastNormalKey = '';

  static approximationZero(x: number): boolean {
    return Math.abs(x) <= ZERO;
  }

  static approximationVec2(p: XY, q: XY, tolerance: number): boolean {
    return Math.abs(p.x - q.x) <= tolerance && Math.abs(p.y - q.y) <= tolerance;
  }

  static calc2OrderDermination(a: number, b: number, c: number, d: number): number {
    return a * d - c * b;
  }

  /** [a, b, c] of a·x + b·y = c. */
  static calcLineEquation(p: XY, q: XY): [number, number, number] {
    if (p.x === q.x) return [1, 0, p.x];
    if (p.y === q.y) return [0, 1, p.y];
    const dx = q.x - p.x;
    const dy = q.y - p.y;
    return [-dy, dx, dx * p.y - dy * p.x];
  }

  /** False for parallel lines; `out` is then the origin. */
  static soluteBinaryLinerEquationGroup(
    a1: number,
    b1: number,
    c1: number,
    a2: number,
    b2: number,
    c2: number,
    out: XY,
  ): boolean {
    const det = a1 * b2 - a2 * b1;
    if (Math.abs(det) <= ZERO) {
      out.x = 0;
      out.y = 0;
      return false;
    }
    out.x = (c1 * b2 - c2 * b1) / det;
    out.y = (a1 * c2 - a2 * c1) / det;
    return true;
  }

  static calcIntersectPointForLine(a1: XY, a2: XY, b1: XY, b2: XY): XY {
    crossLines(a1, a2, b1, b2);
    return CTools_server.tempVec2;
  }

  /** Only where the segments cross: touching, also end to end, is none. */
  static isSegmentIntersect(a1: XY, a2: XY, b1: XY, b2: XY): boolean {
    if (!crossLines(a1, a2, b1, b2)) return false;
    const point = CTools_server.tempVec2;
    for (const end of [a1, a2, b1, b2]) {
      if (CTools_server.approximationVec2(point, end, TOUCH)) return false;
    }
    return isInside(point, a1, a2) && isInside(point, b1, b2);
  }

  /** The quadratic Bézier point at t. */
  static bezierTo(p0: XY, p1: XY, p2: XY, t: number): XY {
    const u = 1 - t;
    bendPoint.x = (p0.x * u + p1.x * t) * u + (p1.x * u + p2.x * t) * t;
    bendPoint.y = (p0.y * u + p1.y * t) * u + (p1.y * u + p2.y * t) * t;
    return bendPoint;
  }

  static lineTo(p0: XY, p1: XY, t: number): XY {
    bendPoint.x = p0.x + (p1.x - p0.x) * t;
    bendPoint.y = p0.y + (p1.y - p0.y) * t;
    return bendPoint;
  }

  static fuzzyEquals(p: XY, q: XY, tolerance = 0.000001): boolean {
    const dx = p.x - q.x;
    const dy = p.y - q.y;
    return dx * dx + dy * dy <= tolerance * tolerance;
  }

  /** In degrees, positive when the reference direction turns counter-clockwise onto the way from → to. */
  static getAngleBetweenDirectionAndCompareDir(from: XY, to: XY, reference: XY): number {
    const x = to.x - from.x;
    const y = to.y - from.y;
    if (x === 0 && y === 0) return 0;
    const cross = reference.x * y - reference.y * x;
    const dot = reference.x * x + reference.y * y;
    const angle = QVMath.radiansToDegrees(QVMath.atan2(Math.abs(cross), dot));
    return cross > 0 ? angle : -angle;
  }

  /** The start velocity of a throw that lands at `end` after `duration`. */
  static calcParabolaParam(start: XY, end: XY, duration: number, gravity: number): XY {
    const g = -Math.abs(gravity);
    return {
      x: (end.x - start.x) / duration,
      y: (end.y - start.y - 0.5 * g * duration * duration) / duration,
    };
  }

  static simulateParabola<T extends XY>(out: T, start: XY, velocity: XY, t: number, gravity: number): T {
    const g = -Math.abs(gravity);
    out.x = start.x + velocity.x * t;
    out.y = start.y + velocity.y * t + 0.5 * g * t * t;
    return out;
  }

  static clamp(value: number, low: number, high: number): number {
    return Math.min(Math.max(value, low), Math.max(low, high));
  }

  static round5(x: number): number {
    return QVMath.roundToPrecision(x);
  }

  /** Lists and records in depth; classes become plain records. The data must be a tree. */
  static deepClone<T>(value: T): T {
    if (Array.isArray(value)) return value.map(CTools_server.deepClone) as T;
    if (!value || typeof value !== 'object') return value;
    const copy: Record<string, unknown> = {};
    for (const key in value) copy[key] = CTools_server.deepClone(value[key]);
    return copy as T;
  }

  /** A sorted copy; later fields decide between equals, and "-" before a name sorts downward. */
  static sortArrayByField<T>(list: readonly T[], fields: string | readonly string[]): T[] {
    const keys = (typeof fields === 'string' ? [fields] : fields)
      .map((field) => (field.startsWith('-') ? { name: field.slice(1), sign: -1 } : { name: field, sign: 1 }))
      .filter(({ name }) => name);
    return [...list].sort((a: any, b: any) => {
      for (const { name, sign } of keys) {
        if (a[name] === undefined || a[name] === null) continue;
        const difference = (a[name] - b[name]) * sign;
        if (difference) return difference;
      }
      return 0;
    });
  }

  static isArray(value: unknown): value is unknown[] {
    return Array.isArray(value);
  }

  static setLayer(node: Layered, layer: number): void {
    node.layer = layer;
    for (const child of node.children) CTools_server.setLayer(child, layer);
  }

  static copyMaterial(source: { copy(from: any): void; name: string }, target: any): void {
    target.copy(source);
    target.name = source.name;
  }

  /** Short cross-fades between all animations but the excluded, a few pairs at a time. */
  static setSkeletonMix(skeleton: Mixable | null | undefined, excluded: readonly string[] = ['die']): void {
    const names = skeleton?.skeletonData?.getAnimationNames().filter((name) => !excluded.includes(name));
    if (!skeleton || !names) return;
    const pairs: [string, string][] = [];
    for (let i = 0; i < names.length; i++) {
      for (let j = i + 1; j < names.length; j++) pairs.push([names[i], names[j]], [names[j], names[i]]);
    }
    const tasks = new ClassReplace.TaskManager('mix', true);
    for (let i = 0; i * MIX_PAIRS_PER_TASK < pairs.length; i++) {
      const block = pairs.slice(i * MIX_PAIRS_PER_TASK, (i + 1) * MIX_PAIRS_PER_TASK);
      tasks.addCall((done: () => void) => {
        for (const [from, to] of block) skeleton.setMix(from, to, MIX_SECONDS);
        done();
      }, String(i));
    }
    tasks.start();
  }

  static RoundTableProbability<T extends object>(
    entries: Record<string, T> | readonly T[] | null | undefined,
    field: string,
  ): T | null {
    return weightedPick(entries, field, QVMath.random_a2b_math());
  }

  /** A whole number in [a, b] that stays while the seed stays; callers give the current second. */
  static grandom(seed: number, a: number, b: number): number {
    console.log('grancom: ', seed, a, b);
    const key = `${a}_${b}`;
    const known = CTools_server.grandomCache[key];
    if (known?.seed === seed) return known.value;
    const value = QVMath.random_a2b_math(a, b);
    CTools_server.grandomCache[key] = { value, seed };
    return value;
  }

  /** A value in [min, max], as likely as a normal curve over 2 × half + 1 samples says. */
  static randomNormal(min: number, max: number, mu = 0, sigma = 1, base = 0, half = 60): number {
    const samples = samplesOf(mu, sigma, base, half);
    const picked = CTools_server.RoundTableProbability(samples, 'ratio');
    if (!picked) {
      console.log('正态参数错误,', min, max, mu, sigma);
      return 0;
    }
    const reach = SAMPLE_GAP * half;
    return min + ((picked.x + reach) / (reach * 2)) * (max - min);
  }

  /** Like randomNormal, from the samples between two places counted from the middle. */
  static getRandomNormal(
    min: number,
    max: number,
    mu: number,
    sigma: number,
    base: number,
    half: number,
    partStart: number,
    partEnd: number,
  ): number {
    const samples = samplesOf(mu, sigma, base, half);
    const key = `${CTools_server.lastNormalKey}_${partStart}_${partEnd}`;
    const cut = (CTools_server.cutNormalSamples[key] ??= samples.slice(partStart + half, partEnd + half + 1));
    const picked = CTools_server.RoundTableProbability(cut, 'ratio');
    if (!picked) {
      console.log('正态参数错误,', min, max, mu, sigma);
      return 0;
    }
    const first = cut[0].x;
    const width = cut[cut.length - 1].x - first;
    return width ? min + ((picked.x - first) / width) * (max - min) : min;
  }

  /** printf-style; null when the text is none or values are missing. */
  static format(text?: unknown, ...values: any[]): string | null {
    return typeof text === 'string' ? formatText(text, values) : null;
  }

  /** 12345 → "1.23万". */
  static formatSigal2Chinese(value?: number | null): string {
    let short = value ?? 0;
    let divisions = 0;
    while (short >= 10000 && divisions < 1000) {
      short /= 10000;
      divisions++;
    }
    if (!divisions) return String(Math.trunc(short));
    const decimals = short < 10 ? 2 : short < 100 ? 1 : 0;
    return short.toFixed(decimals) + CTools_server.getAAU(divisions);
  }

  static getAAU(divisions: number): string {
    const place = divisions - 1;
    return UNITS[place % UNITS.length] + '数'.repeat(Math.floor(place / UNITS.length));
  }

  /** "{m1}" is the first value, "{p1}" the first value in percent. */
  static formatTemplateString(template: string, values: readonly any[]): string {
    return template.replace(/\{([mp])(\d+)\}/g, (mark, kind, place) => {
      const value = values[place - 1];
      if (value === undefined || value === null) return mark;
      return kind === 'm' ? String(value) : `${CTools_server.round5(value * 100)}%`;
    });
  }

  /** From hundredths to what the currency shows. */
  static getPrice(price: number, currency: PAY_CURRENCY): number {
    return (price / 100) * (currency === PAY_CURRENCY.DY_DIAMOND ? 10 : 1);
  }

  static getPriceIcon(currency: PAY_CURRENCY): string {
    return `ui://payCurrency/${currency === PAY_CURRENCY.DY_DIAMOND ? 'DY_DIAMOND' : 'CNY'}`;
  }

  /** A local wall-clock moment, in ms (border: new Date). */
  static getTimeByParam(
    year: number,
    month: number,
    day: number,
    hour = 0,
    minute = 0,
    second = 0,
    millisecond = 0,
  ): number {
    return new Date(year, month - 1, day, hour, minute, second, millisecond).getTime();
  }
}

function crossLines(a1: XY, a2: XY, b1: XY, b2: XY): boolean {
  const a = CTools_server.calcLineEquation(a1, a2);
  const b = CTools_server.calcLineEquation(b1, b2);
  return CTools_server.soluteBinaryLinerEquationGroup(
    a[0],
    a[1],
    a[2],
    b[0],
    b[1],
    b[2],
    CTools_server.tempVec2,
  );
}

/** For a point on the line of the segment. */
function isInside(point: XY, start: XY, end: XY): boolean {
  return start.x !== end.x ? isBetween(point.x, start.x, end.x) : isBetween(point.y, start.y, end.y);
}

function isBetween(value: number, a: number, b: number): boolean {
  return a < b ? a < value && value < b : b < value && value < a;
}

function samplesOf(mu: number, sigma: number, base: number, half: number): Sample[] {
  const key = `${mu}_${sigma}_${base}_${half}`;
  CTools_server.lastNormalKey = key;
  const known = CTools_server._normalSamples[key];
  if (known) return known;
  const samples: Sample[] = [];
  const height = 1 / (sigma * Math.sqrt(2 * Math.PI));
  let total = 0;
  for (let k = -half; k <= half; k++) {
    const x = SAMPLE_GAP * k;
    const ratio = height * Math.exp(-((x - mu) ** 2) / (2 * sigma ** 2)) * SAMPLE_GAP + base;
    samples.push({ x, ratio });
    total += ratio;
  }
  console.log('totalRatio', total, mu, sigma, base, half);
  return (CTools_server._normalSamples[key] = samples);
}
