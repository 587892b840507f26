const HALVING_RESISTANCE = 100;
const SHORTEST_S = 0.1;

/** The seconds of a control that the target's resistance leaves; 0 when that is too short to be applied. */
export function resistedDuration(seconds: number, resistance: number): number {
  const left = seconds * (1 - resistance / (resistance + HALVING_RESISTANCE));
  return left >= SHORTEST_S ? left : 0;
}
