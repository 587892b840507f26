/**
 * Pure functions that reshape linear progress for animation, looked up by name through
 * `EasingName`.
 */
export type Easing = (ratio: number) => number;

const BACK = 1.70158;

/** Progress 0 to 1 in, progress out; 0 stays 0 and 1 stays 1. */
export const easing = {
  linear: (k) => k,
  quadIn: (k) => k * k,
  quadOut: (k) => k * (2 - k),
  quadInOut: (k) => (k < 0.5 ? 2 * k * k : 1 - 2 * (1 - k) * (1 - k)),
  // In floating point cos(π/2) is not quite 0, so the end is given outright to be exactly 1.
  sineIn: (k) => (k === 1 ? 1 : 1 - Math.cos((k * Math.PI) / 2)),
  sineOut: (k) => Math.sin((k * Math.PI) / 2),
  // Overshoots before it settles: 0.5 gives about 1.088.
  backOut: (k) => 1 + (k - 1) * (k - 1) * ((BACK + 1) * (k - 1) + BACK),
} satisfies Record<string, Easing>;

export type EasingName = keyof typeof easing;
