/*
 * Builds the rows of daily tasks, story tasks and invitation goals from three short lists. Each
 * list goes through counted twice, once for the base tasks and once for the rows that refer to
 * them, and only the position in the list joins the two: the third daily entry is both the base
 * task daily_3 and the daily row 3. Moving an entry therefore renumbers it on both sides.
 */
import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { baseTask } from './baseTaskRow';
import { item } from './itemRow';

// The game shows none of these yet: daily tasks, story tasks and invitation goals.

type Pair = Row<'daily_task_db'>['rewardItem'];

const { DIAMOND, COIN, ENERGY, PROP_TICKET, ENHANCEMENT_STONE, GEM_BOX_KEY, RUNE_BOX_KEY } = ITEM_ID;
/**
 * The points are an item like any other, so a daily task pays them through its ordinary reward
 * pair.
 */
const ACTIVITY_POINTS = '571';
const POINTS_ICON = '2d/icon/commonIcon/activity';

/**
 * The points add up to 100, which is just the last daily tier, 20 * 5. Six full days are worth the
 * 600 of the last weekly tier.
 */
const DAILY = [
  { base: baseTask('完成每日签到', 'SIGN', 1), points: 20 },
  { base: baseTask('挑战主线关卡3次', 'JOIN_MAIN_STAGE', 3), points: 30 },
  { base: baseTask('消耗50点体力', 'CONSUME_ITEM', 50, ENERGY), points: 20 },
  { base: baseTask('观看2次视频', 'WATCH_AD_VIDEO', 2), points: 20 },
  { base: baseTask('开启1次道具宝箱', 'OPEN_PROP_BOX', 1), points: 10 },
];

/** The tiers lie evenly along their bar. */
const tiers = (step: number, ...rewards: Pair[]) =>
  Object.fromEntries(rewards.map((item, idx) => [idx, { activityValue: step * (idx + 1), item }]));

/**
 * The numbers in `next` are places in this list, counted from 1, so an insertion in the middle
 * shifts what they point at. The first task leads to 2 and 3, both of those lead to 4, and an
 * empty list ends the chain.
 */
const STORY = [
  {
    seriesName: '初入江湖',
    name: '小试身手',
    base: baseTask('挑战主线关卡', 'JOIN_MAIN_STAGE', 2),
    next: [2, 3],
  },
  { seriesName: '初入江湖', name: '报上名来', base: baseTask('完成签到', 'SIGN', 1), next: [4] },
  {
    seriesName: '初入江湖',
    name: '积攒盘缠',
    base: baseTask('获得金币', 'GET_ITEM', 1000, COIN),
    next: [4],
  },
  {
    seriesName: '声名渐起',
    name: '百战不殆',
    base: baseTask('再战主线关卡', 'JOIN_MAIN_STAGE', 10),
    next: [],
  },
];

/**
 * The share count serves twice, as the goal of the base task and in the text of the reward row.
 */
const INVITES = [
  { shares: 3, goldNum: 2000 },
  { shares: 10, goldNum: 8000 },
  { shares: 30, goldNum: 30000 },
];

/** Rows under the keys `prefix1`, `prefix2`, … */
const counted = <T, R>(prefix: string, sources: readonly T[], rowOf: (source: T, n: number) => R) =>
  Object.fromEntries(sources.map((source, i) => [`${prefix}${i + 1}`, rowOf(source, i + 1)]));

/**
 * The three kinds of base task share one table, and only their prefixes keep the keys apart. Story
 * rewards grow with the place in the list: the fourth task gives 40 diamonds and 2000 coins.
 */
export const tasksTables: TableRows = {
  item_db: {
    [ACTIVITY_POINTS]: {
      ...item('活跃度', 'NONE', 3, '', '完成每日任务获得，累计后可领取奖励。'),
      icon: POINTS_ICON,
      smallIcon: POINTS_ICON,
    },
  },
  base_task_db: {
    ...counted('daily_', DAILY, ({ base }) => base),
    ...counted('story_', STORY, ({ base }) => base),
    ...counted('invite_', INVITES, ({ shares }) => baseTask('邀请好友', 'SHARE_SUCCESS_AMOUNT', shares)),
  },
  daily_task_db: counted('', DAILY, ({ base, points }, n) => ({
    name: base.desc,
    baseTaskId: `daily_${n}`,
    rewardItem: [ACTIVITY_POINTS, points] as Pair,
  })),
  daily_task_reward_db: {
    DAILY: tiers(20, [COIN, 1000], [ENHANCEMENT_STONE, 5], [ENERGY, 10], [PROP_TICKET, 2], [DIAMOND, 30]),
    WEEKLY: tiers(120, [COIN, 5000], [PROP_TICKET, 5], [GEM_BOX_KEY, 3], [RUNE_BOX_KEY, 3], [DIAMOND, 150]),
  },
  series_task_db: { Main_01: { category: 'MAIN' } },
  track_series_task_db: { Main_01: {} },
  logic_task_db: counted('main_', STORY, ({ seriesName, name, base, next }, n) => ({
    seriesId: 'Main_01',
    seriesName,
    name,
    desc: `${base.desc}（%c/%m）`,
    rewardItems: [
      [DIAMOND, 10 * n],
      [COIN, 500 * n],
    ] as Pair[],
    finishBaseTaskId: `story_${n}`,
    nextIds: next.map((following) => `main_${following}`),
  })),
  invite_reward_db: counted('', INVITES, ({ shares, goldNum }, n) => ({
    desc: `累计邀请好友[color=#8fe388]${shares}[/color]次`,
    goldNum,
    baseTaskId: `invite_${n}`,
  })),
};
