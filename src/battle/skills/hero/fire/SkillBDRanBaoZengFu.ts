import { CTools_server } from '../../../runtime/CTools_server';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Blast amplification: the stronger the fire skill, the stronger the blast that it sets off. */
export class SkillBDRanBaoZengFu extends SkillBase {
  @param(0) skillMinFactor = 0;
  @param(1) skillMaxFactor = 0;
  @param(2) explosiveFactorMinRatio = 0;
  @param(3) explosiveFactorMaxRatio = 0;

  calcFactor(skillFactor: number): number {
    const { skillMinFactor: from, skillMaxFactor: to } = this;
    const { explosiveFactorMinRatio: least, explosiveFactorMaxRatio: most } = this;
    if (from === to) return skillFactor < from ? least : most;
    return least + CTools_server.clamp((skillFactor - from) / (to - from), 0, 1) * (most - least);
  }
}
