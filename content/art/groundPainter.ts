import { oval } from './drawing';
import { rock } from './scenery';

const WAY_WIDTH = 2880;
const ARENA_WIDTH = 1920;
const HEIGHT = 1680;
const MIDDLE = HEIGHT / 2;
/** Half the height of the way, and half the width and the height of an arena's floor. */
const WAY = 165;
const ARENA = [600, 262] as const;

/** How a stretch of land is drawn, with the way through it or an arena in it. Things are pieces of `scenery.ts`. */
export interface Ground {
  soil: string;
  /** Broad patches on it. */
  patches: readonly [string, string];
  /** What hero and monsters walk on, and its border. */
  way: readonly [floor: string, edge: string];
  /** Joints and other lines on the floor, repeated over it. */
  tile?: readonly [width: number, height: number, svg: string];
  /** Masonry and carpets have straight borders. */
  bStraight?: boolean;
  /** What closes the view behind everything, with its lower border. */
  back?: readonly [color: string, edge: string];
  /** Lies on the soil, and on the way. */
  strewn: readonly string[];
  onWay: readonly string[];
  /** Stands behind the way, and in front of it: there it must be low, or fighters seem to stand on it. */
  rim: readonly string[];
  near: readonly string[];
  tall: readonly string[];
  /** Stands far below the way, if that is not the same as `tall`. */
  low?: readonly string[];
  /** Stands side by side behind the way. */
  fence?: string;
  /** The length of the way, if it is shorter than usual. */
  width?: number;
  /** Rocks on the way's room on which nobody can walk, by their middle in the room. */
  rocks?: readonly (readonly [x: number, y: number])[];
  /** Drawn on the arena's floor, in a circle with the radius 100. */
  sign: string;
}

type Lot = (from: number, to: number) => number;

/** Numbers that look like chance and are the same each time. */
export function lots(seed: number): Lot {
  let state = seed;
  return (from, to) => {
    state = (state * 1103515245 + 12345) % 2147483648;
    return from + ((to - from) * state) / 2147483648;
  };
}

/** Draws things that are there many times. Each is written once. */
class Sheet {
  private readonly known = new Map<string, string>();
  private svg = '';

  add(svg: string): void {
    this.svg += svg;
  }

  place(thing: string, x: number, y: number, size = 1, bMirrored = false): void {
    if (!this.known.has(thing)) this.known.set(thing, `t${this.known.size}`);
    const across = (bMirrored ? -size : size).toFixed(2);
    const where = `translate(${Math.round(x)} ${Math.round(y)}) scale(${across} ${size.toFixed(2)})`;
    this.svg += `<use href="#${this.known.get(thing)}" transform="${where}"/>`;
  }

  finish(width: number): string {
    const things = [...this.known].map(([svg, id]) => `<g id="${id}">${svg}</g>`).join('');
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${HEIGHT}" viewBox="0 0 ${width} ${HEIGHT}"><defs>${things}</defs>${this.svg}</svg>`;
  }
}

/** A border from left to right, with gentle bends. */
function border(width: number, y: number, bend: number, phase: number): string {
  let d = `M-40,${y}`;
  for (let x = -40, i = 0; x < width; x += 240, i++) {
    const to = Math.round(y + bend * Math.sin(1.9 * i + phase));
    d += ` S${x + 140},${to} ${x + 240},${to}`;
  }
  return d;
}

type Placed = [thing: string, x: number, y: number];

export function paintGround(
  ground: Ground,
  bArena: boolean,
  seed: number,
): { svg: string; size: [number, number] } {
  const width = bArena ? ARENA_WIDTH : (ground.width ?? WAY_WIDTH);
  const sheet = new Sheet();
  const lot = lots(seed);
  const isFloor = (x: number, y: number): boolean =>
    Math.abs(y - MIDDLE) < WAY + 40 ||
    (bArena && ((x - width / 2) / (ARENA[0] + 50)) ** 2 + ((y - MIDDLE) / (ARENA[1] + 25)) ** 2 < 1);

  paintSoil(sheet, ground, width, lot);
  paintFloor(sheet, ground, width, bArena);
  for (let i = 0; i < width / 18; i++) {
    const [x, y] = [lot(20, width - 20), lot(ground.back ? 540 : 40, HEIGHT - 20)];
    const bFloor = isFloor(x, y);
    const things = bFloor ? ground.onWay : ground.strewn;
    if (things.length && (!bFloor || i % 3 === 0))
      sheet.place(things[i % things.length], x, y, lot(0.7, 1.2), lot(0, 1) < 0.5);
  }

  const rocks = bArena
    ? []
    : (ground.rocks ?? []).map(([x, y]): Placed => [ROCK, width / 2 + x, MIDDLE - y + 40]);
  const isClear = ([, x, y]: Placed): boolean =>
    !isFloor(x, y) &&
    !rocks.some(([, rockX, rockY]) => Math.abs(x - rockX) < 150 && Math.abs(y - rockY) < 80);
  for (const [thing, x, y] of [...rowsOf(ground, width, lot, bArena).filter(isClear), ...rocks].sort(
    (a, b) => a[2] - b[2],
  ))
    if (thing === ground.fence || thing === ROCK) sheet.place(thing, x, y);
    else sheet.place(thing, x, y, lot(0.85, 1.15), lot(0, 1) < 0.5);
  return { svg: sheet.finish(width), size: [width, HEIGHT] };
}

const ROCK = rock('#9a95a6', '#6fae4e');

function paintSoil(sheet: Sheet, { soil, patches, back, bStraight }: Ground, width: number, lot: Lot): void {
  sheet.add(`<rect width="${width}" height="${HEIGHT}" fill="${soil}"/>`);
  const shapes = patches.map((color) => oval(0, 0, 100, 42, color, 'opacity=".5"'));
  for (let i = 0; i < width / 32; i++)
    sheet.place(shapes[i % 2], lot(0, width), lot(0, HEIGHT), lot(0.6, 1.9));
  if (!back) return;
  const [color, edge] = back;
  const down = border(width, 505, bStraight ? 0 : 22, 1);
  sheet.add(`<path d="${down} V0 H-40Z" fill="${color}" stroke="${edge}" stroke-width="12"/>`);
}

function paintFloor(
  sheet: Sheet,
  { way: [floor, edge], tile, bStraight, sign }: Ground,
  width: number,
  bArena: boolean,
): void {
  if (tile) {
    const [across, down, svg] = tile;
    sheet.add(
      `<pattern id="tile" width="${across}" height="${down}" patternUnits="userSpaceOnUse">${svg}</pattern>`,
    );
  }
  const lay = (shape: string): void => {
    sheet.add(`<g stroke="${edge}" stroke-width="26" fill="${floor}">${shape}</g>`);
    if (tile) sheet.add(`<g fill="url(#tile)">${shape}</g>`);
  };
  const bend = bStraight ? 0 : 26;
  const [upper, lower] = [border(width, MIDDLE - WAY, bend, 0.6), border(width, MIDDLE + WAY, bend, 2.4)];
  // All below the upper border, without what is below the lower one. The rest of the outline is off the picture.
  const down = `V${HEIGHT + 60} H-40Z`;
  lay(`<path fill-rule="evenodd" d="${upper} ${down} ${lower} ${down}"/>`);
  if (!bArena) return;
  lay(oval(width / 2, MIDDLE, ...ARENA, ''));
  sheet.add(
    `<g transform="translate(${width / 2} ${MIDDLE}) scale(3.2 1.45)" opacity=".6" stroke-linecap="round" stroke-linejoin="round">${sign}</g>`,
  );
}

/** All that stands around, in rows whose feet are between two heights. */
function rowsOf(
  { tall, rim, near, low = tall, fence, back }: Ground,
  width: number,
  lot: Lot,
  bArena: boolean,
): Placed[] {
  const row = (things: readonly string[], apart: number, top: number, bottom: number): Placed[] => {
    const placed: Placed[] = [];
    for (let x = lot(0, apart); things.length && x < width + 60; x += apart * lot(0.75, 1.25))
      placed.push([things[placed.length % things.length], x, lot(top, bottom)]);
    return placed;
  };
  const fenced: Placed[] = [];
  if (fence) for (let x = 100; x < width + 120; x += 240) fenced.push([fence, x, 530]);
  // Fighters stand before the upper rows. The lower ones are so far down, or so low, that nobody stands behind them.
  return [
    ...row(tall, 170, 90, 190),
    ...row(tall, 240, 280, 340),
    ...(back || fence ? row(tall, 220, 430, 490) : row(tall, 220, 450, 550)),
    ...fenced,
    ...row(rim, 220, 590, 640),
    ...(bArena ? row(near, 340, 1210, 1250) : row(near, 340, 1080, 1130)),
    ...row(low, 230, 1480, 1740),
  ];
}
