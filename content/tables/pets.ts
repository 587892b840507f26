/*
 * Defines the pets and builds their rows for base data, looks by star, ascension and talents. A
 * pet's position in PETS is its identity: id, soul item and art number all follow from it. The
 * exported ids, souls and talents let other tables refer to pets without repeating the list. Names
 * and icons are looked up in SAMPLE_ENTRIES while the module loads, so a missing entry fails at
 * once.
 */
import { ITEM_ID } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import { PET_ICON_FOLDER, petArtOf } from '../art/petArt';
import { iconName, SAMPLE_ENTRIES, SKILL_ICON_FOLDER } from '../SampleEntry';
import { descOf } from './entries';

/** One pet for each weapon skill: its ascensions give the five skills of that set. */
const PETS = [
  { name: '青羽', skill: '升龙击', set: 'ShengLongJi', weapon: 'SHENG_LONG_JI' },
  { name: '石磐', skill: '裂地斩', set: 'LieDiZhan', weapon: 'LIE_DI_ZHAN' },
  { name: '追风', skill: '无影五连斩', set: 'WuLianZhan', weapon: 'WU_YING_WU_LIAN_ZHAN' },
  { name: '墨影', skill: '鬼影闪', set: 'GuiYingShan', weapon: 'GUI_YING_SHAN' },
  { name: '幽灯', skill: '百鬼夜行', set: 'BaiGuiYeXing', weapon: 'BAI_GUI_YE_XING' },
  { name: '玉篆', skill: '符文之力', set: 'FuWenZhiLi', weapon: 'FU_WEN_ZHI_LI' },
];
/**
 * The prefix makes these keys of SAMPLE_ENTRIES. Grade and star are appended later, as in
 * SkillPetChiHuan1 and SkillPetChiHuan1_1.
 */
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

/**
 * Numbered by position, so a new pet belongs at the end of PETS; inserted earlier, it would shift
 * the ids, souls and art of those after it. The third pet is pet_3, with soul 323.
 */
export const PET_IDS = PETS.map((_, i) => `pet_${i + 1}`);
/** The item that each pet ascends with, in the order of the pets. */
export const PET_SOULS = PETS.map(({ name }, i) => ({ itemId: String(321 + i), name }));

/**
 * Stars 0 to 2 show the young art. The step from star 2 is also the one that carries bUp in
 * STAR_UPS.
 */
const GROWN_FROM_STAR = 3;
/**
 * Read at level - 1, so it needs a numeral for each ascension level.
 */
const NUMERALS = ['一', '二', '三', '四', '五'];

/**
 * The entry must exist and have an icon: the assertion only quiets the type checker and checks
 * nothing at run time.
 */
export const iconOf = (entry: string): string =>
  `${SKILL_ICON_FOLDER}/${iconName(SAMPLE_ENTRIES[entry].icon!)}`;
/**
 * Hands the row a number counted from 1, which suits the art; lists such as PET_SOULS need n - 1.
 */
const byPet = <T>(row: (pet: (typeof PETS)[number], n: number) => T): Record<string, T> =>
  Object.fromEntries(PETS.map((pet, i) => [PET_IDS[i], row(pet, i + 1)]));

/**
 * The talent drop is named here but defined with the growth tables, so the two names must match.
 * In the talent rows grade 1 stands under quality 3, and the first entry id, without a suffix, is
 * that of star 0.
 */
export const petTables: TableRows = {
  pet_db: byPet(({ weapon }, n) => ({
    talentSkillDropId: 'drop_pet_talent',
    maxStar: 5,
    geItemId: PET_SOULS[n - 1].itemId,
    weaponEntryLogicId: `SKILL_WEAPON_${weapon}`,
    bigNormalEffParam: [0, 0, 2],
    samllNormalEffParam: [0, -40, 1],
    skillEffParam: [0, 0, 1],
  })),
  pet_star_db: byPet(({ name }, n) =>
    Object.fromEntries(
      range(0, 5).map((star) => [
        star,
        star < GROWN_FROM_STAR
          ? { name, stage: '幼年', ...petArtOf(n, 'young') }
          : { name, stage: '成年', ...petArtOf(n, 'grown') },
      ]),
    ),
  ),
  pet_ge_db: byPet(({ name, set, skill }, n) =>
    Object.fromEntries(
      range(1, 5).map((level) => {
        // For example SkillPetShengLongJi1. Each level needs its own entry under such a name.
        const skillId = `SkillPet${set}${level}`;
        // Costs and gains grow in step with the level, save for the single soul: level 3 takes 60
        // pieces and 6000 coins and lists 45 attack.
        return [
          level,
          {
            name: `${name}·${skill}`,
            ...petArtOf(n, 'ascended'),
            nameUrl: `${PET_ICON_FOLDER}/rank_${level}`,
            // Releasing the pet gives back one soul for each level.
            costs: [
              [PET_SOULS[n - 1].itemId, 1],
              [ITEM_ID.PET_UP_STONE_PIECES, 20 * level],
              [ITEM_ID.COIN, 2000 * level],
            ],
            attributeAdds: [
              ['ATTACK', 15 * level],
              ['HP', 150 * level],
              ['DEFENSE', 8 * level],
            ],
            skillId,
            skillName: SAMPLE_ENTRIES[skillId].name,
            skillDesc: descOf(skillId),
            skillIcon: iconOf(skillId),
            geDesc: `${NUMERALS[level - 1]}阶`,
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
