import { flooredPercentText } from '../config/attributes';
import type { GProgressBar } from '../ui/controls/GProgressBar';
import type { EquipmentData } from './EquipmentData';
import { mainValueRange } from './equipmentAttributes';

/** Where the main value lies in its range, from 0 to 1. The range's ends are rounded down, so a top roll lies above it. */
export function refineShare(piece: EquipmentData): number {
  const [low, high] = mainValueRange(piece);
  if (high <= low) return 1;
  return Math.min(1, Math.max(0, (piece.param.mainAttributeValue - low) / (high - low)));
}

/** Fills the bars one after another, each for its part of the range. */
export function showRefineBar(
  bars: readonly GProgressBar[],
  label: { text: string },
  piece: EquipmentData,
): void {
  const share = refineShare(piece);
  bars.forEach((bar, i) => {
    bar.max = 1;
    bar.value = Math.min(1, Math.max(0, share * bars.length - i));
  });
  label.text = flooredPercentText(share);
}
