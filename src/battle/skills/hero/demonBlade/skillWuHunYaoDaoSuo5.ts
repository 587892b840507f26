import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** After so many slashes the blade leaves a stronger mark. */
export class skillWuHunYaoDaoSuo5 extends SkillBase {
  @param(0) debuffEntryId = '';
  @param(1) debuffCount = Number.POSITIVE_INFINITY;
}
