import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import { iconName, SAMPLE_ENTRIES, SKILL_ICON_FOLDER } from '../SampleEntry';
import { descOf } from './entries';

/** One pet for each weapon skill: its ascensions give the five skills of that set. */
const PETS = [
  { name: '青羽', set: 'ShengLongJi', weapon: 'SHENG_LONG_JI' },
  { name: '石磐', set: 'LieDiZhan', weapon: 'LIE_DI_ZHAN' },
  { name: '追风', set: 'WuLianZhan', weapon: 'WU_YING_WU_LIAN_ZHAN' },
  { name: '墨影', set: 'GuiYingShan', weapon: 'GUI_YING_SHAN' },
  { name: '幽灯', set: 'BaiGuiYeXing', weapon: 'BAI_GUI_YE_XING' },
  { name: '玉篆', set: 'FuWenZhiLi', weapon: 'FU_WEN_ZHI_LI' },
];
export const PET_TALENTS = [
  'ChiHuan',
  'CiKeBenNeng',
  'BaoJiZhuanHuan',
  'JuRenShaShou',
  'XiaoGuiShaShou',
  'YingHuaPiFu',
  'YuanSuTiaoHe',
  'YuanSuZhuanJing',
].map((talent) => `SkillPet${talent}`);

/** All sample pets are foxes. */
const ICONS = { icon: '2d/icon/pet/pet_1', icon2: '2d/icon/pet/pet_1_small' };

const iconOf = (entry: string): string => `${SKILL_ICON_FOLDER}/${iconName(SAMPLE_ENTRIES[entry].icon!)}`;
const byPet = <T>(row: (pet: (typeof PETS)[number]) => T): Record<string, T> =>
  Object.fromEntries(PETS.map((pet, i) => [`pet_${i + 1}`, row(pet)]));

export const petTables: TableRows = {
  pet_db: byPet(({ weapon }) => ({
    talentSkillDropId: 'drop_pet_talent',
    maxStar: 5,
    geItemId: '62',
    weaponEntryLogicId: `SKILL_WEAPON_${weapon}`,
    bigNormalEffParam: [0, 0, 2],
    samllNormalEffParam: [0, -40, 1],
    skillEffParam: [0, 0, 1],
  })),
  pet_star_db: byPet(({ name }) =>
    Object.fromEntries(
      range(0, 5).map((star) => [
        star,
        {
          name,
          stage: star < 3 ? '幼年' : '成年',
          ...ICONS,
          url: 'game/pet/pet_1_big',
          url2: 'game/pet/pet_1',
        },
      ]),
    ),
  ),
  pet_ge_db: byPet(({ name, set }) =>
    Object.fromEntries(
      range(1, 5).map((level) => {
        const skillId = `SkillPet${set}${level}`;
        return [
          level,
          {
            name: `${name}·升格`,
            ...ICONS,
            costs: [['62', level]],
            attributeAdds: [['ATTACK', 10 * level]],
            skillId,
            skillName: SAMPLE_ENTRIES[skillId].name,
            skillDesc: descOf(skillId),
            skillIcon: iconOf(skillId),
            geDesc: `${level}阶`,
          },
        ];
      }),
    ),
  ),
  /** By quality from 3; the entries of a quality by star. */
  pet_talent_skill_db: Object.fromEntries(
    PET_TALENTS.map((id) => [
      id,
      Object.fromEntries(
        range(1, 3).map((grade) => [
          grade + 2,
          {
            smallName: SAMPLE_ENTRIES[id].name,
            icon: iconOf(id),
            entryIds: [`${id}${grade}`, ...range(1, 5).map((star) => `${id}${grade}_${star}`)],
          },
        ]),
      ),
    ]),
  ),
};
