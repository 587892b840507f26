/*
 * Derives from PROFESSIONS the rows for professions, their tree, their cores and the trials that
 * guard them, and adds the transfer book and a rune guide. One number from trialOf links a
 * profession to its trial: it is the profession's stageId and the key of both the stage and the
 * monster row. Tier picks the core's holes and the boss, line picks the colour.
 */
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { CORES, coreSkillId, PROFESSIONS } from '../cores';
import { SAMPLE_ENTRIES } from '../SampleEntry';
import { descOf } from './entries';
import { item } from './itemRow';
import { stageFigures } from './monsters';
import { lairOf } from './stages';

type Profession = (typeof PROFESSIONS)[number];

const HERO = '2d/spine/role_d/role';
/**
 * Spread into the starting profession and all the others, so they share one look.
 */
const FIGURES = { skin: HERO, skinBig: HERO, skinMain: '2d/spine/role_main_d/role_main' };
/**
 * Key of the starting profession, and also the parent of each tier 0 profession in the tree.
 */
const ROOT = 'profession';
/**
 * Indexed by line, for the profession and its trial alike; a further line needs a further colour.
 */
const NAME_COLORS = ['#d9b8ff', '#b4ec6a'];

/** By tier: the awakening and the level that open each hole of its core. */
const HOLES: Row<'role_core_db'>['runeHoleUnlock'][] = [
  [
    [0, 1],
    [0, 10],
    [0, 20],
    [0, 30],
    [0, 45],
    [1, 1],
  ],
  [
    [1, 1],
    [1, 10],
    [1, 20],
    [1, 30],
    [1, 45],
    [2, 1],
  ],
  [
    [2, 1],
    [2, 10],
    [2, 20],
    [2, 30],
    [2, 45],
    [3, 1],
  ],
];

/** By tier: the boss that guards it, in his lair on the road, and his strength. */
const TRIALS = [
  { boss: 'boss01', factor: 2.4 },
  { boss: 'boss05', factor: 2.5 },
  { boss: 'boss02', factor: 4.5 },
];

const trialOf = ({ line, tier }: Profession): number => 40001 + 10 * line + tier;
/**
 * Keys must be unique, or a later profession replaces the row of an earlier one.
 */
const byProfession = <T>(keyOf: (one: Profession) => string | number, rowOf: (one: Profession) => T) =>
  Object.fromEntries(PROFESSIONS.map((one) => [keyOf(one), rowOf(one)]));

/**
 * The tier comes from the profession, not from the core, and selects the list of holes.
 */
function coreOf({ coreId, tier }: Profession): Partial<Row<'role_core_db'>> {
  const { name, skill, theme } = CORES[coreId];
  // The same id must be known to both SAMPLE_ENTRIES and descOf, as the description joins the name
  // from one to the text from the other.
  const skillId = coreSkillId(skill);
  return {
    name: `${name}核心`,
    name2: name,
    desc: `${SAMPLE_ENTRIES[skillId].name}：${descOf(skillId)}`,
    skillId,
    icon: `2d/icon/core/${coreId}`,
    iconSmall: `2d/icon/core/${coreId}_small`,
    iconBgEffect: `game/effect/coreGlow_${theme}`,
    iconEffect: `game/effect/coreSparks_${theme}`,
    runeHoleUnlock: HOLES[tier],
  };
}

/**
 * In the tree a higher tier names its parent as category and tier, which relies on profession ids
 * counting from 1 while tiers count from 0: tier 1 points to the id ending in _1. The room and the
 * monster's strength both come from the same entry of TRIALS, so tier 1 meets boss05 at factor
 * 2.5.
 */
export const professionTables: TableRows = {
  item_db: {
    407: {
      ...item(
        '转职书',
        'MATERIALS',
        5,
        'transfer_book',
        '改投另一门职业，职级不变。核心中的符文会退回背包。',
      ),
      access: [['STAGE', '']],
    },
  },
  guide_db: {
    230: [
      {
        step: 1,
        desc: '装配符文',
        completeEvents: ['event://PanelChangeRune/open'],
        maskType: 1,
        guideType: 1,
        nodeUrls: ['view://PanelProfession/nodeRune1'],
        tipContent: '点这里，装配第一枚符文',
        tipDir: 'top',
      },
    ],
  },
  role_profession_category_db: {
    default: { name: '旅人' },
    profession_1: { name: '剑客' },
    profession_2: { name: '猎魔人' },
  },
  role_profession_db: {
    [ROOT]: { name: '旅人', nameColor: '#ffe2a8', category: 'default', ...FIGURES },
    ...byProfession(
      ({ id }) => id,
      (one) => ({
        name: one.name,
        nameColor: NAME_COLORS[one.line],
        category: one.category,
        needAwakeningLevel: one.tier,
        unlockCoreId: one.coreId,
        stageId: trialOf(one),
        ...FIGURES,
      }),
    ),
  },
  role_profession_tree_db: {
    1: {
      professionId1: ROOT,
      professionIds: PROFESSIONS.map(({ id, category, tier }) => [tier ? `${category}_${tier}` : ROOT, id]),
    },
  },
  role_core_db: byProfession(({ coreId }) => coreId, coreOf),
  stage_db: byProfession(trialOf, ({ name, line, tier }) => ({
    name: `${name}试炼`,
    nameColor: NAME_COLORS[line],
    nameStrokeColor: '#2b2033',
    roomModules: [lairOf(TRIALS[tier].boss)],
    defensiveFactor: 600,
    bossBloodNum: 7,
  })),
  monster_db: byProfession(trialOf, ({ tier }) => stageFigures(TRIALS[tier].factor)),
};
