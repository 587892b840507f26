import { SkillBase } from '../../SkillBase';

// These talents have done all their work when the battle begins: see `PET_CONVERSIONS`.

export class SkillPetBaoJiZhuanHuan extends SkillBase {}
export class SkillPetCiKeBenNeng extends SkillBase {}
export class SkillPetYuanSuTiaoHe extends SkillBase {}
export class SkillPetYuanSuZhuanJing extends SkillBase {}
