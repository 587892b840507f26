import type { Renderer } from '../../engine/Renderer';
import type { Color } from '../../math/Color';
import type { Patch } from './Patch';

/** A light laid over a picture: what it adds, and how much of the picture it takes away. */
interface Glow {
  r: number;
  g: number;
  b: number;
  taken: number;
}

const DEMON = { r: 0.78, g: 0.08, b: 0.3 };
const ICE = { r: 0.5, g: 0.88, b: 1 };
const STONE = { r: 0.62, g: 0.62, b: 0.62 };
const COVERING = 0.66;
/** The strongest setting that the demon's blood sends. */
const DEMON_FULL = 4;
const glow: Glow = { r: 0, g: 0, b: 0, taken: 0 };

export function packColor({ r, g, b, a }: Readonly<Color>, alpha = 1): number {
  return (r | (g << 8) | (b << 16) | (Math.round(a * alpha) << 24)) >>> 0;
}

/** Gives patches the colour, the greyness and the glow of their renderer. */
export function look(renderer: Renderer, alpha: number, patches: readonly Patch[], isColored: boolean): void {
  const { color, drawnMaterial: material } = renderer;
  const overlay = !!material?.isOverlay;
  const tint =
    overlay || isColored ? (0xffffff | (Math.round(color.a * alpha) << 24)) >>> 0 : packColor(color, alpha);
  let packed = 0;
  if (material && (overlay || material.properties.size)) {
    Object.assign(glow, { r: 0, g: 0, b: 0, taken: 0 });
    if (overlay) layOverlay(color);
    const demon = Number(material.getProperty('_DemonizeIntensity') ?? 0) / DEMON_FULL;
    if (demon > 0) layDemon(Math.min(1, demon), material.getProperty<Partial<Color>>('_DemonizeColor2'));
    const white = Math.min(1, Number(material.getProperty('_WhiteIntensity') ?? 0));
    if (white > 0) lay(white, white, white, white);
    packed = packGlow();
  }
  const grey = renderer.grayscale ? 255 : 0;
  for (const patch of patches) {
    patch.color = tint;
    patch.glow = packed;
    patch.grey = grey;
    patch.dirty = true;
  }
}

/** Red is added as it is, for a hit. Added blue or green would only muddy a figure, so they cover it: with ice, with stone. */
function layOverlay({ r, g, b }: Readonly<Color>): void {
  cover(STONE, (COVERING * g) / 255);
  cover(ICE, (COVERING * b) / 255);
  lay(r / 255, 0, 0, 0);
}

function cover({ r, g, b }: typeof ICE, part: number): void {
  lay(r * part, g * part, b * part, part);
}

function lay(r: number, g: number, b: number, taken: number): void {
  const left = 1 - taken;
  glow.r = glow.r * left + r;
  glow.g = glow.g * left + g;
  glow.b = glow.b * left + b;
  glow.taken = 1 - (1 - glow.taken) * left;
}

/** The material's colour is far brighter than white can be, so only its hue counts. White has none. */
function layDemon(strength: number, own?: Partial<Color>): void {
  const values = own ? [own.r ?? 0, own.g ?? 0, own.b ?? 0] : [1, 1, 1];
  const most = Math.max(...values);
  const isHue = most > 0 && Math.min(...values) < most;
  const [r, g, b] = isHue ? values.map((value) => value / most) : [DEMON.r, DEMON.g, DEMON.b];
  const part = 0.5 * strength;
  lay(r! * part, g! * part, b! * part, part);
}

function packGlow(): number {
  const byte = (value: number): number => Math.round(Math.min(1, Math.max(0, value)) * 255);
  return (byte(glow.r) | (byte(glow.g) << 8) | (byte(glow.b) << 16) | (byte(glow.taken) << 24)) >>> 0;
}
