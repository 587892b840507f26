/*
 * A table of easing curves by name, for progress from 0 to 1. Sines, cosines and square roots go
 * through `QVMath`; the other curves are plain arithmetic. The bounce curves all derive from
 * `bounceOut`.
 */
import { QVMath } from './QVMath';

/** Maps progress in [0, 1] to eased progress. */
export type Easing = (t: number) => number;

const { PI } = QVMath;
/**
 * The larger this is, the further the back curves swing below 0 or above 1 on their way.
 */
const BACK = 1.70158;
const BACK_IN_OUT = 2.5949095;

/**
 * Four parabolas that meet at 1: at t = 1/2.75 the first reaches 1, and the next starts there,
 * falls to 0.75 and rises again.
 */
function bounceOut(t: number): number {
  if (t < 1 / 2.75) return 7.5625 * t * t;
  if (t < 2 / 2.75) {
    const u = t - 1.5 / 2.75;
    return 7.5625 * u * u + 0.75;
  }
  if (t < 2.5 / 2.75) {
    const u = t - 2.25 / 2.75;
    return 7.5625 * u * u + 0.9375;
  }
  const u = t - 2.625 / 2.75;
  return 7.5625 * u * u + 0.984375;
}

/**
 * `bounceOut` run backwards and turned upside down, so it still goes from 0 to 1.
 */
function bounceIn(t: number): number {
  return 1 - bounceOut(1 - t);
}

export const ueasing = {
  linear: (t) => t,
  quadIn: (t) => t * t,
  quadOut: (t) => t * (2 - t),
  quadInOut: (t) => (t < 0.5 ? 2 * t * t : (4 - 2 * t) * t - 1),
  cubicIn: (t) => t * t * t,
  cubicOut: (t) => (t - 1) * (t - 1) * (t - 1) + 1,
  cubicInOut: (t) => (t < 0.5 ? 4 * t * t * t : (t - 1) * (2 * t - 2) * (2 * t - 2) + 1),
  quartIn: (t) => t * t * t * t,
  quartOut: (t) => 1 - (t - 1) * (t - 1) * (t - 1) * (t - 1),
  quartInOut: (t) => (t < 0.5 ? 8 * t * t * t * t : 1 - 8 * (t - 1) * (t - 1) * (t - 1) * (t - 1)),
  quintIn: (t) => t * t * t * t * t,
  quintOut: (t) => 1 + (t - 1) * (t - 1) * (t - 1) * (t - 1) * (t - 1),
  sineIn: (t) => 1 - QVMath.cos((t * PI) / 2),
  sineOut: (t) => QVMath.sin((t * PI) / 2),
  sineInOut: (t) => -(QVMath.cos(PI * t) - 1) / 2,
  circIn: (t) => 1 - QVMath.sqrt(1 - t * t),
  circOut: (t) => QVMath.sqrt(1 - (t - 1) * (t - 1)),
  // Both roots are 0 at t = 0.5, so the halves join at 0.5.
  circInOut: (t) =>
    t < 0.5 ? (1 - QVMath.sqrt(1 - 4 * t * t)) / 2 : (QVMath.sqrt(-4 * t * t + 8 * t - 3) + 1) / 2,
  backIn: (t) => t * t * ((BACK + 1) * t - BACK),
  backOut: (t) => (t - 1) * (t - 1) * ((BACK + 1) * (t - 1) + BACK) + 1,
  // Doubled progress picks the half; at t = 0.5, w is -1 and the result 0.5.
  backInOut: (t) => {
    const u = 2 * t;
    if (u < 1) return 0.5 * u * u * ((BACK_IN_OUT + 1) * u - BACK_IN_OUT);
    const w = u - 2;
    return 0.5 * (w * w * ((BACK_IN_OUT + 1) * w + BACK_IN_OUT) + 2);
  },
  bounceOut,
  bounceIn,
  // Each half runs a whole bounce at double pace and half height.
  bounceInOut: (t) => (t < 0.5 ? 0.5 * bounceIn(2 * t) : 0.5 * bounceOut(2 * t - 1) + 0.5),
} satisfies Record<string, Easing>;
