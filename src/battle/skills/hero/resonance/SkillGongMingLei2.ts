/*
 * Raises the chance that electric blows leave their state behind.
 */
import { ChanceResonance } from './ChanceResonance';

export class SkillGongMingLei2 extends ChanceResonance {
  protected readonly elements = ['ELECTRIC'] as const;
}
