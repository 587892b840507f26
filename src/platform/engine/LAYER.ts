/** Render layers that the engine itself needs; the program may use the other bits. */
export const LAYER = {
  DEFAULT: 1 << 0,
  UI_2D: 1 << 1,
} as const;
