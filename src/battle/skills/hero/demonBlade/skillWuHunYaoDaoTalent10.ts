import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Each knife adds a layer of a debuff before it hits. */
export class skillWuHunYaoDaoTalent10 extends SkillBase {
  @param(0) debuffId = '';
}
