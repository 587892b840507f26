/*
 * Builds the tables for the fight against the world boss: his phases, the bars of the endless
 * phase, the rage that grows with time, the weekly entries, and the ticket with its recovery. The
 * planned phases go through phaseOf, and one more row without HP of its own follows them, for
 * which the bars supply the attributes. bodyOf serves phases and bars alike, and rewardsOf each
 * phase row, so a change to either is felt in several places.
 */
import { ITEM_ID, WORLD_BOSS_ENTRY_TYPE } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { RECOVER_MODE } from '../../src/items/itemTypes';
import { entries, WEAKNESS } from '../entries/worldBoss';
import { monsterPrefab, monsterSkeleton } from '../monsters/allMonsters';
import { iconName, SKILL_ICON_FOLDER } from '../SampleEntry';
import { descOf } from './entries';
import { item } from './itemRow';
import { DREAM_COIN } from './shopItems';

/** An exposure only multiplies the weakness that the boss has already. */
const WEAKNESSES = ['FIRE', 'POISON', 'ICE', 'ELECTRIC'].map((element): [string, number] => [
  `${element}_INJURED_INCREASE`,
  WEAKNESS,
]);

const TICKET = '551';
/**
 * Counts the extra tickets still to be had today: the ad event names it as its remaining count,
 * and it recovers to 2 each day.
 */
const AD_VIEWS = '552';
/** The bars of the endless phase; beyond them the last one repeats. */
const BARS = 40;

type Pairs = [id: string, amount: number][];
/**
 * The first reward is a single pair; phaseOf wraps it into the list that the row wants.
 */
type PhasePlan = readonly [awakeLevel: number, hp: number, attack: number, firstReward: Pairs[number]];

/** The phases in which the boss has HP of his own. */
const PHASES: readonly PhasePlan[] = [
  [0, 50_000, 160, [ITEM_ID.DIAMOND, 100]],
  [0, 100_000, 190, [ITEM_ID.GEM_BOX_KEY, 5]],
  [0, 500_000, 300, [ITEM_ID.DIAMOND, 200]],
  [1, 1_200_000, 450, [ITEM_ID.RUNE_BOX_KEY, 5]],
  [1, 3_000_000, 650, [ITEM_ID.DIAMOND, 300]],
  [1, 6_000_000, 900, [ITEM_ID.BLASPHEMY_STONE3, 2]],
  [2, 9_000_000, 1200, [ITEM_ID.RUNE_BOX_KEY, 10]],
  [2, 13_000_000, 1600, [ITEM_ID.DIAMOND, 600]],
];

/**
 * The weaknesses belong to every body, in phases and bars alike. Without them an exposure would
 * have nothing to multiply and would do nothing.
 */
const bodyOf = (hp: number, defense: number): Pairs => [['HP', hp], ['DEFENSE', defense], ...WEAKNESSES];

/**
 * Worth is the number of the phase, so phase 1 gives 20 dream coins, 300 coins and 4 stones. The
 * endless phase is rated at 25 instead of its own number and gives 140, 7500 and 52.
 */
const rewardsOf = (worth: number): Pairs => [
  [DREAM_COIN, 15 + 5 * worth],
  [ITEM_ID.COIN, 300 * worth],
  [ITEM_ID.ENHANCEMENT_STONE, 2 + 2 * worth],
];

/**
 * The id is more than a key, since defense and rewards grow with it: phase 3 has 80 + 20 * 3 = 140
 * defense and gives 30 dream coins. Moving a plan within PHASES therefore changes both.
 */
function phaseOf(id: number, [awakeLevel, hp, attack, firstReward]: PhasePlan): Row<'world_boss_phase_db'> {
  return {
    id,
    bHaveHp: true,
    awakeLevel,
    attributes: [...bodyOf(hp, 80 + 20 * id), ['ATTACK', attack]],
    firstRewards: [firstReward],
    rewards: rewardsOf(id),
  };
}

/** An affix, a domain or an exposure, in the words of its sample entry. */
function weeklyEntry(id: string): Partial<Row<'world_boss_entry_db'>> {
  // An unknown id would throw here, as there is nothing to take apart; the caller passes only keys
  // of `entries`.
  const { name, icon } = entries[id];
  const { SPECIAL, AREA, REDUCE } = WORLD_BOSS_ENTRY_TYPE;
  // The ending decides first: an entry that ends in LingYu is for the role and of type AREA,
  // whatever its beginning. Among the others, skillBaoLu at the start makes it REDUCE, and the
  // rest are SPECIAL.
  const bForRole = id.endsWith('LingYu');
  const ofBoss = id.startsWith('skillBaoLu') ? REDUCE : SPECIAL;
  return {
    name,
    desc: descOf(id),
    icon: icon ? `${SKILL_ICON_FOLDER}/${iconName(icon)}` : '',
    type: bForRole ? AREA : ofBoss,
    bForRole,
  };
}

/**
 * The later rage stages are numbered from 3 to go on from the three written out, and their times
 * must keep rising: 150 seconds is stage 3, 600 is stage 7. Bars grow evenly, so bar 2 has 40,000
 * HP, 110 defense and 160 attack. Of the entries, only those whose id starts with "skill" become
 * weekly rows.
 */
export const worldBossTables: TableRows = {
  kuang_bao_phase_db: {
    0: { kuangBaoTime: 0, attributes: [['RAPID', 1]] },
    1: { kuangBaoTime: 60, attributes: [['RAPID', 1.2]] },
    2: {
      kuangBaoTime: 120,
      bChaos: true,
      attributes: [
        ['RAPID', 1.35],
        ['CHAOS_RESISTANCE', 0.5],
      ],
    },
    // A run has no time limit, so his blows grow until no hero outlasts them.
    ...Object.fromEntries(
      [
        [150, 2],
        [180, 10],
        [210, 100],
        [240, 10_000],
        [600, 1e8],
      ].map(([kuangBaoTime, increase], i) => [
        3 + i,
        { kuangBaoTime, attributes: [['FINAL_DAMAGE_INCREASE', increase]] },
      ]),
    ),
  },
  world_boss_db: {
    w_boss_1: {
      name: '寒狱天魔',
      stageId: 30001,
      spineUrl: monsterSkeleton('w_boss_01'),
      nameIcon: 'ui://game/boss_name_w_boss_01',
      PREFAB: monsterPrefab('w_boss_01'),
      attack: 80,
      elemental: 'ICE',
    },
  },
  world_boss_phase_db: {
    ...Object.fromEntries(PHASES.map((plan, i) => [i + 1, phaseOf(i + 1, plan)])),
    [PHASES.length + 1]: {
      id: PHASES.length + 1,
      bHaveHp: false,
      awakeLevel: 2,
      rewards: rewardsOf(25),
    },
  },
  world_boss_blood_db: Object.fromEntries(
    range(1, BARS).map((bar) => [
      bar,
      { attributes: [...bodyOf(20000 * bar, 90 + 10 * bar), ['ATTACK', 80 * bar]] },
    ]),
  ),
  world_boss_entry_db: Object.fromEntries(
    Object.keys(entries)
      .filter((id) => id.startsWith('skill'))
      .map((id) => [id, weeklyEntry(id)]),
  ),
  world_boss_base_config_db: {
    1: {
      id: 1,
      defensiveFactorRange: [500, 2000],
      maxDefensiveFactorNeedTime: 120,
      settlementDay: 1,
      ticketId: TICKET,
      ticketAdEventId: 'reward_worldBoss_coupen',
      adTicketAmount: 1,
    },
  },
  item_db: {
    [TICKET]: {
      ...item('讨伐令', 'MATERIALS', 4, 'boss_ticket', '挑战世界首领的门票，每天补足到3张。'),
      defaultAmount: 3,
      access: [['WORLD_BOSS', '']],
    },
    [AD_VIEWS]: {
      ...item('讨伐令领取次数', 'COIN', 1, 'boss_ticket', '今天还能额外领取的讨伐令。'),
      defaultAmount: 2,
    },
  },
  item_recover_db: {
    [TICKET]: { mode: RECOVER_MODE.daily, maxAmount: 3, recoverAmount: 3 },
    [AD_VIEWS]: { mode: RECOVER_MODE.daily, maxAmount: 2, recoverAmount: 2 },
  },
  ad_event_db: {
    reward_worldBoss_coupen: { name: '讨伐令', advId: '1001', remainCountItemId: AD_VIEWS },
  },
};
