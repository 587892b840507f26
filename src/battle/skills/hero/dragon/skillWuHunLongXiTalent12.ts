import { SkillBase } from '../../SkillBase';

/** Every hit of a burst is repeated in full as a poison hit. */
export class skillWuHunLongXiTalent12 extends SkillBase {}
