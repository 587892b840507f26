import { SkillBase } from '../../SkillBase';

/** Knives break the toughness of all but bosses, and leave a debuff on everyone. */
export class skillWuHunYaoDaoSuo4 extends SkillBase {}
