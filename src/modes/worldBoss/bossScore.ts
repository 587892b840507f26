/*
 * Splits a boss score into a phase and a percentage, or shows it as plain damage once it exceeds
 * the highest score of the phases.
 */
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { floorExact } from '../../core/helpers/rounding';
import { GTextField } from '../../platform/toolkit/GTextField';
import { BOSS_SCORE } from './worldBossRules';

export const SCORE_LABELS = {
  CC_labelPhase: GTextField,
  CC_labelProgress: GTextField,
  CC_labelDamage: GTextField,
};

export function showBossScore(
  { labelPhase, labelProgress, labelDamage }: Record<`label${'Phase' | 'Progress' | 'Damage'}`, GTextField>,
  given: number,
): void {
  // Turns NaN, which Number makes of an unreadable score, into 0.
  const score = given || 0;
  const bEndless = score > BOSS_SCORE.highestOfPhases;
  // Were perPhase 1000, a score of 3045.67 would mean phase 3 with 45.67 left over, shown as 45.6%
  // because the tenths are rounded down.
  const phase = bEndless ? BOSS_SCORE.endlessPhase : Math.floor(score / BOSS_SCORE.perPhase);
  labelPhase.text = `${phase}重境：`;
  labelDamage.visible = bEndless;
  labelProgress.visible = !bEndless;
  if (bEndless) labelDamage.text = formatSigal2Chinese(score);
  else labelProgress.text = `${floorExact(10 * (score - phase * BOSS_SCORE.perPhase)) / 10}%`;
}
