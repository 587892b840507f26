import { SkillMonsterTiaoChui } from '../skills/monsters/SkillMonsterTiaoChui';
import { SkillMonsterXuLiZhongJi } from '../skills/monsters/SkillMonsterXuLiZhongJi';
import { SkillMonsterYinShenZhiCi } from '../skills/monsters/SkillMonsterYinShenZhiCi';
import { SkillMonsterZaDi } from '../skills/monsters/SkillMonsterZaDi';
import { SkillMonsterZuoYouLianChui } from '../skills/monsters/SkillMonsterZuoYouLianChui';

/** Filled class by class: an import and a name each. */
export const monsterSkills = {
  SkillMonsterTiaoChui,
  SkillMonsterXuLiZhongJi,
  SkillMonsterYinShenZhiCi,
  SkillMonsterZaDi,
  SkillMonsterZuoYouLianChui,
};
