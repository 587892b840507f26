/*
 * Builds the config rows for growing pets: their materials, qualities, star steps, skills and drop
 * lists. The constants above the export are the single source for several tables at once, so a
 * figure changed there moves through all the rows derived from it. QUALITIES feeds the release and
 * learning costs, the quality drop and the skill drops, while SKILLS feeds both the skill rows and
 * the ids that those drops hand out. Tables refer to one another by plain string ids, so both ends
 * of such a link must be spelled alike. It all runs once, when the module loads.
 */
import { ITEM_ID } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { PET_ICON_FOLDER } from '../art/petArt';
import { reachedLevel } from './conditions';
import { item, loot } from './itemRow';
import { PET_IDS, PET_SOULS, PET_TALENTS } from './pets';

/**
 * Partial, because rows here leave out the fields they do not need. It also lends its dropItems
 * type to the helpers below.
 */
type DropRow = Partial<Row<'drop_db'>>;

const { COIN, PET_ELEMENT_BASE, PET_SKILL_STONE, PET_UP_STONE_PIECES, RESETSTONE } = ITEM_ID;
/**
 * The same id serves as item key, as the price of an element reset and as stage loot, so all three
 * follow this one value.
 */
const WATCH = '312';
const BAG_LIMIT = 100;

/**
 * Rows that name this list directly hold the same array, not a copy, so it must not be changed in
 * place.
 */
const FROM_STAGES: Row<'item_db'>['access'] = [['STAGE', '4']];
const FROM_WHEEL: Row<'item_db'>['access'] = [['LOTTERY', 'PET']];
/**
 * For the two materials that pet_quality_db pays out under release. The reset stone is not among
 * them and so joins only the first two lists.
 */
const FROM_RELEASE: Row<'item_db'>['access'] = [...FROM_STAGES, ...FROM_WHEEL, ['PET_RELEASE', '']];

/** The values are those of the grades R, SR and SSR. */
const SKILLS = {
  attack: { name: '利爪', words: '攻击', attribute: 'ATTACK', values: [12, 24, 45] },
  hp: { name: '健壮', words: '生命', attribute: 'HP', values: [120, 240, 450] },
  defense: { name: '铁骨', words: '防御', attribute: 'DEFENSE', values: [8, 16, 30] },
  critical: { name: '慧眼', words: '暴击率', attribute: 'CRITICAL_RATIO', values: [0.02, 0.04, 0.06] },
  rend: { name: '撕裂', words: '暴击伤害', attribute: 'CRITICAL_DAMAGE', values: [0.06, 0.12, 0.2] },
  rapid: { name: '迅捷', words: '攻击速度', attribute: 'RAPID', values: [0.02, 0.04, 0.06] },
  damage: { name: '鼓舞', words: '造成的伤害', attribute: 'DAMAGE_INCREASE', values: [0.02, 0.04, 0.07] },
  guard: { name: '守护', words: '伤害减免', attribute: 'DAMAGE_REDUCTION', values: [0.01, 0.02, 0.04] },
};
/**
 * The index is the grade, shared with the values in SKILLS and with gradeOdds. Grade 2 of attack,
 * for example, becomes 高级利爪 with the value 45, under key 5.
 */
const GRADES = ['初级', '中级', '高级'];

/**
 * The found figures add up to 1, and so does each gradeOdds list, whose length sets how many
 * grades a quality can draw: quality 3 only the lowest, quality 5 all three. worth multiplies both
 * gains and costs, so releasing quality 5 gives 32 pieces and 8 skill stones, and learning costs
 * it 800 coins.
 */
const QUALITIES = {
  3: { name: '精良', found: 0.6, worth: 1, gradeOdds: [1] },
  4: { name: '史诗', found: 0.3, worth: 3, gradeOdds: [0.72, 0.28] },
  5: { name: '传说', found: 0.1, worth: 8, gradeOdds: [0.55, 0.33, 0.12] },
};
/**
 * The callback returns its own key, so one table can use the bare quality and another a name such
 * as drop_pet_skill_3. The quality arrives as a string, since it comes from Object.entries; two
 * equal keys would leave only the later row.
 */
const byQuality = <T>(row: (traits: (typeof QUALITIES)[3], quality: string) => [string, T]) =>
  Object.fromEntries(Object.entries(QUALITIES).map(([quality, traits]) => row(traits, quality)));

/** From each star to the next. Bless points fill up by one with each failure, and then the roll cannot fail. */
const STAR_UPS = [
  { petCost: 1, pieces: 0, upSuccessRatio: 1, blessMax: 1 },
  { petCost: 1, pieces: 5, upSuccessRatio: 0.9, blessMax: 1 },
  { petCost: 1, pieces: 10, upSuccessRatio: 0.75, blessMax: 2, bUp: true },
  { petCost: 2, pieces: 20, upSuccessRatio: 0.6, blessMax: 2 },
  { petCost: 2, pieces: 40, upSuccessRatio: 0.5, blessMax: 3 },
  { petCost: 2, pieces: 0, upSuccessRatio: 0, blessMax: 3 },
];

/**
 * Each id gets identical figures, so nothing here favours one over another.
 */
const anyOf = (ids: readonly string[]): DropRow['dropItems'] => ids.map((id) => [id, 1, 1, 1]);
/**
 * The caller chooses dropIndex for its meaning: the quality in drop_pet_quality, the grade in the
 * skill drops.
 */
const weighed = (dropIndex: number, dropProbability: number, dropItems: DropRow['dropItems']): DropRow => ({
  dropIndex,
  type: 'TABLE',
  dropProbability,
  dropAmount: 1,
  noneRepeatMode: 'N',
  dropItems,
});

/** A player's first pet has this talent, which shows in his fight power at once. */
const FIRST_TALENT = 'SkillPetCiKeBenNeng';
/**
 * Counterpart of the PET_NUMBER<1 condition on the loot that brings the first pet. Until that pet
 * is there, the other talents, the star pieces and the skill stones are held back.
 */
const HAS_PETS = 'PET_NUMBER>0';

/**
 * Skill values below 1 are shown as percentages and the rest as they are: 0.07 reads 7%, 120 stays
 * 120. The rounding is needed because 100 * 0.07 is not exactly 7 in floating point. Lock prices
 * double with each lock: 1, 2, then 4 stones. The stage loot rows get their dropIndex from their
 * place in the list, after the spread, so a row can be inserted without renumbering the others.
 */
export const petGrowthTables: TableRows = {
  item_db: {
    [RESETSTONE]: {
      ...item('重置石', 'MATERIALS', 4, 'reset_stone', '宠物重新学习技能时，用来护住已锁定的技能。'),
      access: [...FROM_STAGES, ...FROM_WHEEL],
    },
    [PET_UP_STONE_PIECES]: {
      ...item('升星石碎片', 'MATERIALS', 3, 'pet_star_piece', '带着星光的暖石，宠物升星和升格都离不开它。'),
      access: FROM_RELEASE,
    },
    [PET_SKILL_STONE]: {
      ...item('宠物技能石', 'MATERIALS', 4, 'pet_skill_stone', '让一星以上的宠物随机学会一个技能。'),
      access: FROM_RELEASE,
    },
    [PET_ELEMENT_BASE]: {
      ...item('元素基石', 'MATERIALS', 5, 'pet_element_base', '点亮升格满级宠物的元素方碑。'),
      access: [['PET_ELEMENT_MERGE', ''], ['ELEMENT', '10001'], ...FROM_STAGES],
    },
    [WATCH]: {
      ...item('重置怀表', 'MATERIALS', 5, 'pet_watch', '拨回指针，重置宠物的元素共鸣环。'),
      access: FROM_STAGES,
    },
    ...Object.fromEntries(
      PET_SOULS.map(({ itemId, name }, i) => [
        itemId,
        {
          ...item(
            `${name}之魂`,
            'MATERIALS',
            5,
            `pet_soul_${i + 1}`,
            `${name}的升格之魂。任意两个升格之魂可以合成一个元素基石。`,
          ),
          access: FROM_WHEEL,
        },
      ]),
    ),
  },
  pet_base_config_db: {
    1: {
      bagLimit: BAG_LIMIT,
      elementCosts: [[PET_ELEMENT_BASE, 2]],
      elementResetICost: [WATCH, 1],
      mergeNeedCount: 2,
      mergeCostItems: PET_SOULS.map(({ itemId }) => itemId),
    },
  },
  pet_quality_db: byQuality(({ name, worth }, quality) => [
    quality,
    {
      name,
      release: [
        [PET_UP_STONE_PIECES, 4 * worth],
        [PET_SKILL_STONE, worth],
      ],
      learnCost: [
        [PET_SKILL_STONE, 1],
        [COIN, 100 * worth],
      ],
      skillQualityDropId: `drop_pet_skill_${quality}`,
      gameShowEff: `game/effPet/show_${quality}`,
    },
  ]),
  pet_up_star_db: Object.fromEntries(
    STAR_UPS.map(({ pieces, ...row }, star) => {
      // The index in STAR_UPS is the star the pet has now, so the price runs from 300 coins at
      // star 0 to 1800 at star 5.
      const cost: [string, number][] = [[COIN, 300 * (star + 1)]];
      // Zero pieces add no entry at all, rather than a cost of zero; this is so for stars 0 and 5.
      if (pieces) cost.push([PET_UP_STONE_PIECES, pieces]);
      // A pet without stars has no skill slot but still a release scale of 1; at star 5 these are
      // 5 and 6.
      return [star, { ...row, cost, releaseScale: 1 + star, skillSlotNum: star }];
    }),
  ),
  pet_skill_db: Object.fromEntries(
    Object.entries(SKILLS).map(([id, { name, words, attribute, values }]) => [
      `pet_skill_${id}`,
      Object.fromEntries(
        values.map((value, grade) => [
          3 + grade,
          {
            name: GRADES[grade] + name,
            desc: `跟随时，主人${words}提高[color=#8fe388]${value < 1 ? `${Math.round(100 * value)}%` : value}[/color]。`,
            icon: `${PET_ICON_FOLDER}/skill_${id}`,
            attribute: [[attribute, value]],
          },
        ]),
      ),
    ]),
  ),
  /** No more skills can be locked than there are prices. */
  pet_skill_lock_price_db: Object.fromEntries(
    range(1, 4).map((locks) => [locks, { lockCost: [[RESETSTONE, 2 ** (locks - 1)]] }]),
  ),
  drop_db: {
    drop_pet_talent: [
      weighed(0, 1, [
        [FIRST_TALENT, 1, 1, 1],
        ...PET_TALENTS.filter((id) => id !== FIRST_TALENT).map((id): Row<'drop_db'>['dropItems'][number] => [
          id,
          1,
          1,
          1,
          HAS_PETS,
        ]),
      ]),
    ],
    /** The index of the row that comes up is the quality. */
    drop_pet_quality: Object.entries(QUALITIES).map(([quality, { found }]) =>
      weighed(Number(quality), found, []),
    ),
    /** A row for each grade. */
    ...byQuality(({ gradeOdds }, quality) => [
      `drop_pet_skill_${quality}`,
      gradeOdds.map((odds, grade) =>
        weighed(grade, odds, anyOf(Object.keys(SKILLS).map((id) => `pet_skill_${id}`))),
      ),
    ]),
    stage_loot_pets: [
      loot('', 1, { dropItems: anyOf(PET_IDS), condition: 'B_MAIN_STAGE_PASS(3)&&PET_NUMBER<1' }),
      loot(PET_UP_STONE_PIECES, 0.6, { amounts: [2, 5], condition: HAS_PETS }),
      loot(PET_SKILL_STONE, 0.35, { amounts: [1, 2], condition: HAS_PETS }),
      loot(RESETSTONE, 0.15, { condition: reachedLevel(10) }),
      loot(PET_ELEMENT_BASE, 0.1, { condition: reachedLevel(30) }),
      loot(WATCH, 0.05, { condition: reachedLevel(30) }),
    ].map((row, dropIndex) => ({ ...row, dropIndex })),
  },
};
