import type { ATTACK_ATTRIBUTE_TYPE } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import { SERIES } from '../equipment';
import { iconName, SAMPLE_ENTRIES, SKILL_ICON_FOLDER } from '../SampleEntry';
import { descOf } from './entries';

/** By the ending of a variant's entry. */
const ELEMENTS = {
  Bing: 'ICE',
  Du: 'POISON',
  Huo: 'FIRE',
  Lei: 'ELECTRIC',
} satisfies Record<string, ATTACK_ATTRIBUTE_TYPE>;
type Variant = keyof typeof ELEMENTS;

/** In the order of their blades' numbers; each with the weapon's name for each of its two variants. */
const SKILLS: readonly [id: string, entry: string, weapons: Partial<Record<Variant, string>>][] = [
  ['sheng_long_ji', 'ShengLongJi', { Bing: '蛟骨太刀', Lei: '惊蛰' }],
  ['lie_di_zhan', 'LieDiZhan', { Huo: '断岳', Bing: '冻土' }],
  ['wu_ying_wu_lian_zhan', 'WuYingWuLianZhan', { Huo: '流萤', Lei: '紫电' }],
  ['gui_ying_shan', 'GuiYingShan', { Du: '夜枭', Huo: '残烛' }],
  ['bai_gui_ye_xing', 'BaiGuiYeXing', { Du: '引魂', Lei: '鬼哭' }],
  ['fu_wen_zhi_li', 'FuWenZhiLi', { Bing: '寒玉', Du: '青篆' }],
];

const WEAPON_SKILLS = SKILLS.flatMap(([id, entry, weapons], i) =>
  Object.entries(weapons).map(([variant, weaponName], j) => {
    const entryIds = [`SkillWeapon${entry}5`, `SkillWeapon${entry}${variant}`];
    const icon = `2d/icon/equip/weapon_0${i + 1}`;
    return {
      id: `weapon_skill_${id}${j ? `_${variant.toLowerCase()}` : ''}`,
      name: SAMPLE_ENTRIES[`SkillWeapon${entry}`].name,
      desc: entryIds.map(descOf).join(''),
      weaponName,
      clothingId: `weapon_${i + 1}`,
      bigClothingId: `weapon_${i + 1}`,
      icon,
      dropIcon: icon,
      skillIcon: `${SKILL_ICON_FOLDER}/${iconName(SAMPLE_ENTRIES[entryIds[1]].icon!)}`,
      entryIds,
      ATTACK_ATTRIBUTE_TYPE: ELEMENTS[variant as Variant],
      useQiRenLayerNum: 2,
      moHuaValue: 20,
    };
  }),
);

/** What the row of a weapon says of its skill. */
export const carrying = (skillId: string) => ({
  skillId,
  enchantRate: 0.1,
  enchantSkillIds: WEAPON_SKILLS.map(({ id }) => id),
});

export const weaponTables: TableRows = {
  weapon_skill_db: Object.fromEntries(WEAPON_SKILLS.map((row) => [row.id, row])),
  /** The plain weapons of each level carry the first skill; every other has a weapon of its own at each level. */
  equipment_db: Object.fromEntries(
    SERIES.flatMap((_, i) =>
      WEAPON_SKILLS.slice(1).map(({ id, weaponName: name, icon, dropIcon }) => [
        id.replace('weapon_skill', 'equip_weapon') + (i ? `_${i + 1}` : ''),
        { name, icon, dropIcon, part: 'WEAPON' as const, level: i + 1, ...carrying(id) },
      ]),
    ),
  ),
};
