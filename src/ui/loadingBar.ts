const STEPS_A_SECOND = 60;

/** The steps that a loading bar takes in a frame: a slow device shows fewer frames, and waits no longer. */
export function barStepsIn(dt: number): number {
  return Math.max(1, Math.round(dt * STEPS_A_SECOND));
}
