import { forEachMap } from './values';

/** Draws outside battle. They come from the runtime's own generator and cannot be replayed. */
export type Draw = () => number;

/** Without arguments a number below 1, with n a whole number from 1 to n, with two both ends included. */
export function random(low?: number, high?: number, draw: Draw = Math.random): number {
  return spread(draw(), low, high);
}

function spread(u: number, low?: number, high?: number): number {
  if (low === undefined) return u;
  if (high === undefined) return Math.floor(u * low + 1);
  return Math.floor(u * (high - low + 1) + low);
}

export function randomFloat(low?: number, high?: number): number {
  if (low === undefined) return Math.random();
  if (high === undefined) return Math.random() * low;
  return Math.random() * (high - low) + low;
}

export function randomOne<T>(list: readonly T[] | null | undefined, draw?: Draw): T | null {
  return list?.length ? list[random(0, list.length - 1, draw)] : null;
}

/** Takes the element out of the list. */
export function extractOne<T>(list: T[] | null | undefined, draw?: Draw): T | null {
  return list?.length ? list.splice(random(0, list.length - 1, draw), 1)[0] : null;
}

/** An element that is not used yet, or any when all are. */
export function randomArrPriorityNonrepetitive<T>(
  list: readonly T[] | null | undefined,
  used: readonly T[] | Readonly<Record<string, unknown>>,
): T | null {
  const isUsed = (element: T) =>
    Array.isArray(used) ? used.includes(element) : !!(used as Record<string, unknown>)[String(element)];
  const fresh = (list ?? []).filter((element) => !isUsed(element));
  return randomOne(fresh.length ? fresh : list);
}

/** Distinct elements in the order drawn; with `take` they leave the list. */
export function randomGotArrayDatas<T>(
  list: T[] | null | undefined,
  count: number | null | undefined,
  take = false,
): T[] {
  if (!list?.length || !count || count <= 0) return [];
  const rest = take ? list : [...list];
  return Array.from({ length: Math.min(count, rest.length) }, () => extractOne(rest)!);
}

/**
 * Distinct whole numbers from low to high in the order drawn.
 * The draws are limited, so a nearly full range may give fewer than asked for.
 */
export function randomGetListArr(low: number, high: number, count?: number): number[] {
  const span = high - low;
  const limit = Math.min(span, count || span);
  if (limit < 0) return [];
  if (limit === 0) return [low];
  const drawn = new Set<number>();
  const attempts = Math.min(10 * limit, 10000);
  for (let i = 0; i < attempts && drawn.size !== (count || -1); i++) drawn.add(random(low, high));
  return [...drawn];
}

/** Shuffles the list itself. */
export function shuffle(list: unknown[]): void {
  for (let i = list.length - 1; i > 0; i--) {
    const other = random(0, i);
    [list[i], list[other]] = [list[other], list[i]];
  }
}

/** Shaped like a version 4 identifier. */
export function generateUUID(): string {
  let rest = Date.now();
  return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const value = Math.floor((rest + 16 * Math.random()) % 16);
    rest = Math.floor(rest / 16);
    return (place === 'x' ? value : (value & 3) | 8).toString(16);
  });
}

/** Points spread evenly over the ring. */
export function getRandomPointInAnnulus<T extends { x: number; y: number }>(
  x: number,
  y: number,
  innerRadius: number,
  outerRadius: number,
  out: T,
): T {
  const angle = 2 * Math.PI * Math.random();
  const radius = Math.sqrt(Math.random() * (outerRadius ** 2 - innerRadius ** 2) + innerRadius ** 2);
  out.x = x + radius * Math.cos(angle);
  out.y = y + radius * Math.sin(angle);
  return out;
}

const grandomCache = new Map<string, { value: number; seed: unknown }>();

/** A draw that is held while the seed, by custom the current second, stays the same. */
export function grandom(seed: unknown, low: number, high: number): number {
  console.log('grancom: ', seed, low, high);
  const range = `${low}_${high}`;
  let held = grandomCache.get(range);
  if (!held || held.seed !== seed) {
    held = { value: random(low, high), seed };
    grandomCache.set(range, held);
  }
  return held.value;
}

/** A record picked by its whole-number weight. */
export function calcWheelTarget<T>(list: readonly T[], weightField: keyof T & string): T | null {
  const weights = list.map((entry) => Number.parseInt(String(entry[weightField]), 10));
  if (weights.some(Number.isNaN)) {
    console.warn(`Tools.calcWheelTarget weight field not found! key=[${weightField}]`);
    return null;
  }
  let rest = random(weights.reduce((total, weight) => total + weight, 0));
  const i = weights.findIndex((weight) => {
    if (rest <= weight) return true;
    rest -= weight;
    return false;
  });
  return list[i] ?? null;
}

/** An entry picked by its weight. A draw of exactly 0 picks none. */
export function RoundTableProbability<T>(
  entries: readonly T[] | Readonly<Record<string, T>>,
  weightField: string,
  draw: Draw = Math.random,
): T | null {
  return pick(entries, (entry: any) => entry[weightField], draw)?.entry ?? null;
}

/** The index of the weight that was picked, or -1. */
export function RoundTableProbabilityForNumberArray(weights: readonly number[]): number {
  return Number(pick(weights, (weight) => weight, Math.random)?.key ?? -1);
}

function pick<T>(
  entries: readonly T[] | Readonly<Record<string, T>>,
  weightOf: (entry: T) => number,
  draw: Draw,
): { key: string; entry: T } | null {
  let total = 0;
  forEachMap<T>(entries as Record<string, T>, (_, entry) => {
    total += weightOf(entry);
  });
  const target = draw() * total;
  let sum = 0;
  let picked: { key: string; entry: T } | null = null;
  forEachMap<T>(entries as Record<string, T>, (key, entry) => {
    const from = sum;
    sum += weightOf(entry);
    if (from < target && target <= sum) picked = { key, entry };
    return picked;
  });
  return picked;
}

export function _seededRandom(seed: number): number {
  const s = 10000 * Math.sin(seed);
  return s - Math.floor(s);
}

/** The same seed gives the same list. */
export function getRandomNumbersBySeed(seed: number, count: number, low?: number, high?: number): number[] {
  return Array.from({ length: count }, () => {
    seed = (9301 * seed + 49297) % 233280;
    return spread(_seededRandom(seed), low, high);
  });
}
