/*
 * Turns the stage lists of `modeStages` into the rows for the chaos, element, realm and tower
 * modes, along with their tickets and rewards. The stage id ties the tables together: `byId` keys
 * stages and their monsters by it, `roomsOf` derives room ids from it, and the level tables point
 * to it. A stage's scenery picks its colours, statistics base and reward formula from `KINDS`.
 */
import { ITEM_ID } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import {
  CHAOS_STAGES,
  ELEMENT_STAGES,
  MODE_STAGES,
  type ModeStage,
  REALM_STAGES,
  realmIdOf,
  roomNamesOf,
  type Scenery,
  TOWER_STAGES,
} from '../modeStages';
import { reachedLevel } from './conditions';
import { item } from './itemRow';
import { stageFigures } from './monsters';
import { qualityWeights, roomModule } from './stages';

type Pairs = [itemId: string, amount: number][];

const { EXP, COIN, DIAMOND, GOD_DEMON, STAGE_CHAO_TICKET, STAGE_ELEMENT_TICKET } = ITEM_ID;
/**
 * A counter kept as an item: it has a row in `item_db`, a daily refill in `item_recover_db`, and
 * the ad event names it in `remainCountItemId`. All three have to use the same id.
 */
const CHAOS_AD_VIEWS = '541';
/**
 * Feeds the starting amount, the daily refill and the number in the ticket texts, so they change
 * together.
 */
const DAILY_TICKETS = 3;
const DAILY_AD_VIEWS = 2;
/**
 * Also sets how many rows `help_count_reward_up_db` gets; each ratio is a tenth of the count, so
 * the third help has 0.3.
 */
const DAILY_HELPS = 5;

interface Kind {
  colors: readonly [name: string, stroke: string];
  /**
   * The base to which `stageRow` adds the stage's number: chaos stage 3 gets 52003. Bases lie at
   * least 1000 apart and the number stays below 100, so kinds cannot overlap.
   */
  statistics: number;
  /** For a win on the nth stage of the kind. */
  rewards(n: number): Pairs;
}

/**
 * The `Record` over `Scenery` makes the compiler ask for an entry as soon as a new scenery is
 * added.
 */
const KINDS: Readonly<Record<Scenery, Kind>> = {
  chaos: {
    colors: ['#e0b7ff', '#38204a'],
    statistics: 52000,
    // Rounding up gives at least one of 107 and 109 from the first stage on. Stage 4 yields 1400
    // EXP, 700 coins, 16 of 101, two of 107 and one of 109; the second 109 comes with stage 7.
    rewards: (n) => [
      [EXP, 600 + 200 * n],
      [COIN, 300 + 100 * n],
      ['101', 8 + 2 * n],
      ['107', Math.ceil(n / 3)],
      ['109', Math.ceil(n / 6)],
    ],
  },
  element: {
    colors: ['#b7e6ff', '#1f3550'],
    statistics: 51000,
    // Stage 5 yields 2050 EXP, 40 of 401, and two each of 402 and 311.
    rewards: (n) => [
      [EXP, 800 + 250 * n],
      ['401', 15 + 5 * n],
      ['402', Math.ceil(n / 4)],
      ['311', Math.ceil(n / 3)],
    ],
  },
  realm: {
    colors: ['#b8f5b0', '#1f4028'],
    statistics: 55000,
    // Stage 3 yields 440 EXP, 1250 coins and 50 diamonds; the single potion does not grow with
    // `n`.
    rewards: (n) => [
      [EXP, 200 + 80 * n],
      [COIN, 500 + 250 * n],
      [DIAMOND, 20 + 10 * n],
      [ITEM_ID.EXP_POTION, 1],
    ],
  },
  // A floor's rewards stand in `team_stage_db`.
  tower: { colors: ['#ffd0b0', '#4a2020'], statistics: 56000, rewards: () => [] },
};

/** The role's level from which each floor above the first is open, and then the awakenings. */
const FLOOR_LEVELS = [22, 26, 30, 35, 40];
function floorLock(level: number): Partial<Row<'team_stage_db'>> {
  if (level === 1) return { conditionDesc: '塔门常开' };
  // Floor 2 reads the first entry, 22, and floor 6 the last, 40. From floor 7 on the lookup is
  // undefined and falls through to the awakenings.
  const roleLevel = FLOOR_LEVELS[level - 2];
  if (roleLevel) return { condition: reachedLevel(roleLevel), conditionDesc: `需要${roleLevel}级` };
  // Floor 7 gives 10 * (7 - 5 - 1) = 10 and floor 8 gives 20. A second awakening opens these
  // floors at any level.
  const awakened = 10 * (level - FLOOR_LEVELS.length - 1);
  return {
    condition: `[ROLE_AWAKENING_LEVEL>=1&&ROLE_LEVEL>=${awakened}]||ROLE_AWAKENING_LEVEL>=2`,
    conditionDesc: `需要1觉${awakened}级`,
  };
}

/** Beyond the road, blows grow faster than health: a hero heals, and would otherwise only fight longer. */
const attackOf = (strength: number): number =>
  Math.round(10 * strength * Math.max(1, strength / 2.5) ** 0.7) / 10;

/**
 * Leaves room for ten rooms a stage; an eleventh would take the first id of the stage whose id is
 * one higher. `stageRow` and `room_module_db` both use it, so their ids agree.
 */
const roomsOf = (stage: ModeStage) => roomNamesOf(stage).map((name, i) => ({ name, id: 10 * stage.id + i }));

/**
 * Its `statistics` is the bare base; both callers set the full number after the spread.
 */
function looksOf({ name, desc, scenery }: ModeStage): Partial<Row<'stage_db'>> {
  const [nameColor, nameStrokeColor] = KINDS[scenery].colors;
  return { name, desc, nameColor, nameStrokeColor, statistics: KINDS[scenery].statistics };
}

function stageRow(stage: ModeStage): Partial<Row<'stage_db'>> {
  const { statistics, rewards } = KINDS[stage.scenery];
  // The last two digits of the id are the stage's number within its kind and drive rewards and
  // statistics. An id ending in 00 would count as stage 0.
  const n = stage.id % 100;
  return {
    ...looksOf(stage),
    roomModules: roomsOf(stage).map(({ id }) => id),
    baseRewards: rewards(n),
    defensiveFactor: 600,
    bossBloodNum: 7,
    statistics: statistics + n,
    equipLevel: stage.equipLevel,
    equipQualityWeights: qualityWeights(stage.quality, Math.min(8, Math.floor(stage.quality) + 2)),
  };
}

/**
 * Two stages with the same id would leave only the later row, without an error.
 */
const byId = <R>(row: (stage: ModeStage) => R) =>
  Object.fromEntries(MODE_STAGES.map((stage) => [stage.id, row(stage)]));
/**
 * Levels come from the position in the list, so inserting a stage shifts the levels after it.
 */
const levelsOf = (stages: readonly ModeStage[]) =>
  Object.fromEntries(stages.map(({ id }, i) => [i + 1, { stageId: id }]));
const eachDay = (amount: number) => ({ mode: 2, maxAmount: amount, recoverAmount: amount });

/**
 * A realm has a second row under `realmIdOf`, which points back by `withStageId` and repeats the
 * stage's statistics number. Tower keys and locks count from 1 but rewards from 0: floor 3 gives
 * 30 GOD_DEMON, 800 coins, nine of 101, and 200 diamonds the first time.
 */
export const modeTables: TableRows = {
  stage_db: {
    ...byId(stageRow),
    ...Object.fromEntries(
      REALM_STAGES.map((stage) => [
        realmIdOf(stage),
        { ...looksOf(stage), statistics: stageRow(stage).statistics, withStageId: stage.id },
      ]),
    ),
  },
  monster_db: byId(({ strength, equipLevel }) => stageFigures(strength, attackOf(strength), equipLevel)),
  room_module_db: Object.fromEntries(
    MODE_STAGES.flatMap(roomsOf).map(({ id, name }) => [id, roomModule(name)]),
  ),

  chaos_dungeons_db: levelsOf(CHAOS_STAGES),
  chaos_dungeons_base_config_db: {
    1: { ticketId: STAGE_CHAO_TICKET, ticketAdEventId: 'reward_chaos_coupen', adTicketAmount: 1 },
  },
  element_dungeons_db: levelsOf(ELEMENT_STAGES),
  element_dungeons_base_config_db: { 1: { ticketId: STAGE_ELEMENT_TICKET } },
  secret_realm_base_config_db: { 1: { duration: 600 } },

  team_base_config: {
    1: {
      helpDayCount: DAILY_HELPS,
      helpRewards: [
        [GOD_DEMON, 20],
        [COIN, 500],
      ],
      firstExtraHelpRewards: [
        [GOD_DEMON, 30],
        [DIAMOND, 30],
      ],
    },
  },
  team_stage_db: Object.fromEntries(
    TOWER_STAGES.map(({ id }, i): [number, Partial<Row<'team_stage_db'>>] => [
      i + 1,
      {
        stageId: id,
        ...floorLock(i + 1),
        rewards: [
          [GOD_DEMON, 20 + 5 * i],
          [COIN, 400 + 200 * i],
          ['101', 5 + 2 * i],
        ],
        firstRewards: [[DIAMOND, 100 + 50 * i]],
      },
    ]),
  ),
  help_count_reward_up_db: Object.fromEntries(
    range(1, DAILY_HELPS).map((count) => [count, { rewardUpRatio: count / 10 }]),
  ),

  item_db: {
    [STAGE_ELEMENT_TICKET]: {
      ...item('元素秘境门票', 'MATERIALS', 3, 'element_ticket', `进入元素秘境，每天补足${DAILY_TICKETS}张。`),
      defaultAmount: DAILY_TICKETS,
      access: [['SHOP', 'FIRE_PHOENIX']],
    },
    [STAGE_CHAO_TICKET]: {
      ...item('混沌秘境门票', 'MATERIALS', 3, 'chaos_ticket', `进入混沌秘境，每天补足${DAILY_TICKETS}张。`),
      defaultAmount: DAILY_TICKETS,
      access: [['SHOP', 'FIRE_PHOENIX']],
    },
    [CHAOS_AD_VIEWS]: {
      ...item('混沌门票领取次数', 'COIN', 1, 'chaos_ticket', '今天还能看广告领取混沌秘境门票的次数。'),
      defaultAmount: DAILY_AD_VIEWS,
    },
  },
  item_recover_db: {
    [STAGE_ELEMENT_TICKET]: eachDay(DAILY_TICKETS),
    [STAGE_CHAO_TICKET]: eachDay(DAILY_TICKETS),
    [CHAOS_AD_VIEWS]: eachDay(DAILY_AD_VIEWS),
  },
  ad_event_db: {
    reward_chaos_coupen: {
      name: '混沌门票',
      advId: '1001',
      remainCountItemId: CHAOS_AD_VIEWS,
      rewrds: [[STAGE_CHAO_TICKET, 1]],
    },
  },
};
