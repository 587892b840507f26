import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Toxin haste: poison ticks more often. */
export class SkillBDDuSuJiSu extends SkillBase {
  @param(0) freqRatio = 0;

  getFreqRatio(): number {
    return this.freqRatio;
  }
}
