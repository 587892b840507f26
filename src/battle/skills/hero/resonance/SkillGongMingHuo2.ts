/*
 * Raises the chance that fire blows leave their state behind.
 */
import { ChanceResonance } from './ChanceResonance';

export class SkillGongMingHuo2 extends ChanceResonance {
  protected readonly elements = ['FIRE'] as const;
}
