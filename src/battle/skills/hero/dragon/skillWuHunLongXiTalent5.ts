import { SkillBase } from '../../SkillBase';

/** The burst that ends phase 1 also counts as skill damage. */
export class skillWuHunLongXiTalent5 extends SkillBase {}
