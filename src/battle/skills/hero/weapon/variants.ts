import type { FightActor } from '../../../actors/fight/FightActor';

/** Weapon skill → the logic ids of its element variants. Where a hero has both, the first gives the element. */
const VARIANTS = {
  ShengLongJi: [
    ['SKILL_WEAPON_SHENG_LONG_JI_LEI', 'ELECTRIC'],
    ['SKILL_WEAPON_SHENG_LONG_JI_BING', 'ICE'],
  ],
  WuLianZhan: [
    ['SKILL_WEAPON_WU_YING_WU_LIAN_ZHAN_HUO', 'FIRE'],
    ['SKILL_WEAPON_WU_YING_WU_LIAN_ZHAN_LEI', 'ELECTRIC'],
  ],
  GuiYingShan: [
    ['SKILL_WEAPON_GUI_YING_SHAN_DU', 'POISON'],
    ['SKILL_WEAPON_GUI_YING_SHAN_HUO', 'FIRE'],
  ],
  LieDiZhan: [
    ['SKILL_WEAPON_LIE_DI_ZHAN_BING', 'ICE'],
    ['SKILL_WEAPON_LIE_DI_ZHAN_HUO', 'FIRE'],
  ],
  BaiGuiYeXing: [
    ['SKILL_WEAPON_BAI_GUI_YE_XING_LEI', 'ELECTRIC'],
    ['SKILL_WEAPON_BAI_GUI_YE_XING_DU', 'POISON'],
  ],
  FuWenZhiLi: [
    ['SKILL_WEAPON_FU_WEN_ZHI_LI_BING', 'ICE'],
    ['SKILL_WEAPON_FU_WEN_ZHI_LI_DU', 'POISON'],
  ],
} as const;

type Variants = typeof VARIANTS;

/** The element that the hero's variant gives a weapon skill; none without a variant. */
export function variantElement<Weapon extends keyof Variants>(
  { skillSystem }: FightActor,
  weapon: Weapon,
): Variants[Weapon][number][1] | undefined {
  const [first, second] = VARIANTS[weapon];
  if (skillSystem.getSkillByEntryLogicId(first[0])) return first[1];
  return skillSystem.getSkillByEntryLogicId(second[0]) && second[1];
}
