import { Color } from '../../platform/math/Color';

/** Red, green, blue and alpha, 0 to 1. */
export type Shares = readonly [r: number, g: number, b: number, a: number];

/** A colour as the editor holds it. */
export interface ColorChoice {
  /** The pure hue. */
  mainColor: Shares;
  /** The saturation, 0 to 1. */
  colorXFactor: number;
  /** How much darker it is, 0 to 1. */
  colorYFactor: number;
}

const RED: Shares = [1, 0, 0, 1];
/** The strip's colours from the top, each fading into the next. The last seventh is all red. */
export const HUE_STOPS: readonly Shares[] = [
  RED,
  [1, 0, 1, 1],
  [0, 0, 1, 1],
  [0, 1, 1, 1],
  [0, 1, 0, 1],
  [1, 1, 0, 1],
  RED,
];

/** @param down the share of the strip's height */
export function hueAt(down: number): Shares {
  const place = down * HUE_STOPS.length;
  const stop = Math.floor(place);
  const [from, to] = [stop, stop + 1].map((i) => HUE_STOPS[i % HUE_STOPS.length]);
  return opaque((i) => from[i] + (to[i] - from[i]) * (place - stop));
}

/** A grey has no hue, and gets red. */
export function choiceOf({ r, g, b }: Readonly<Color>): ColorChoice {
  const channels = [r, g, b];
  const [least, most] = [Math.min(...channels), Math.max(...channels)];
  const colorYFactor = 1 - most / 255;
  if (least === most) return { mainColor: RED, colorXFactor: 0, colorYFactor };
  return {
    mainColor: opaque((i) => (channels[i] - least) / (most - least)),
    colorXFactor: 1 - least / most,
    colorYFactor,
  };
}

export function sharesOf({ mainColor, colorXFactor, colorYFactor }: ColorChoice): Shares {
  return opaque((i) => (mainColor[i] * colorXFactor + 1 - colorXFactor) * (1 - colorYFactor));
}

export function colorOf(shares: Shares): Color {
  return new Color(...shares.map((share) => Math.round(share * 255)));
}

function opaque(channelAt: (index: number) => number): Shares {
  return [channelAt(0), channelAt(1), channelAt(2), 1];
}
