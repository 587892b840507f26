import { SkillBase } from '../../SkillBase';
import { param } from '../../param';

/** Toxin haste: poison ticks more often. */
export class SkillBDDuSuJiSu extends SkillBase {
  @param(0) freqRatio = 0;

  getFreqRatio(): number {
    return this.freqRatio;
  }
}
