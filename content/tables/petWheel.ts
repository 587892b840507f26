/*
 * Builds the rows of the pet wheel: its settings, prizes, daily tasks and the ad that pays out a
 * ticket. GROUPS is flattened into PRIZES, whose positions become the reward ids. TASKS is split
 * over two tables that stay joined by baseTaskId. The ticket ties it together, being what draws
 * cost and what tasks, ad and purchase give.
 */
import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { SHARE_TASK } from '../../src/shop/lottery/pet/petWheelRules';
import { EGGS } from '../art/eggs';
import { baseTask } from './baseTaskRow';
import { PET_IDS, PET_SOULS } from './pets';
import { drawPrices, ruleText, WHEEL_TICKET } from './wheelItems';

/**
 * Partial, since itemCount and detailType may be left out until PRIZES fills them in.
 */
type Prize = Partial<Row<'pet_wheel_reward_db'>>;

/**
 * Feeds both the counts in the settings and the sentences of the rules, so the two cannot drift
 * apart.
 */
export const PET_PITY = { big: 60, small: 10 };
/**
 * Must be the same in the settings and as the key in ad_event_db.
 */
const AD_EVENT = 'reward_lottery_pet1';
const BELL = WHEEL_TICKET.pet;

/**
 * The weight goes to each pet and is not shared out: six pets at 30 make 180 for quality 5.
 */
const pets = (quality: number, name: string, weight: number): Prize[] =>
  PET_IDS.map((itemId) => ({ itemId, weight, quality, detailDesc: `${name}宠物` }));
const material = (itemId: string, itemCount: number, detailDesc: string, weight: number): Prize[] => [
  { itemId, itemCount, detailDesc, weight, quality: 3 },
];

/** Each group is one line of the rate dialog. */
const GROUPS: readonly Prize[][] = [
  ...PET_SOULS.map(({ itemId, name }) => [{ itemId, detailDesc: `${name}之魂`, weight: 20, quality: 6 }]),
  pets(5, '传说', 30),
  pets(4, '史诗', 150),
  pets(3, '精良', 400),
  material(ITEM_ID.RESETSTONE, 1, '重置石', 700),
  material(ITEM_ID.PET_SKILL_STONE, 2, '宠物技能石', 2000),
  material(ITEM_ID.PET_UP_STONE_PIECES, 8, '升星石碎片', 2800),
  material(ITEM_ID.COIN, 2000, '金币', 800),
];
/**
 * The prize is spread last, so a material's own itemCount beats the default of 1. Pets of one
 * quality share a detailType: the six souls take 1 to 6, the pets 7 to 9, the materials 10 to 13.
 */
const PRIZES = GROUPS.flatMap((group, i) =>
  group.map((prize) => ({ itemCount: 1, detailType: i + 1, ...prize })),
);

/**
 * Both ids come from the position, so inserting or reordering tasks gives existing ids to other
 * tasks. Add new ones at the end.
 */
const TASKS = [
  { base: baseTask('挑战主线关卡', 'JOIN_MAIN_STAGE', 3), unit: '次', bShowGoto: true },
  { base: baseTask('消耗体力', 'CONSUME_ITEM', 50, ITEM_ID.ENERGY), unit: '点', bShowGoto: true },
  { base: baseTask('观看任意广告', 'WATCH_AD_VIDEO', 3), unit: '次' },
  { base: baseTask('孵化灵蛋', 'LOTTERY_PET', 10), unit: '枚' },
  { base: baseTask('签到时分享给好友', 'SHARE_SIMPLE', 1), unit: '次', type: SHARE_TASK },
].map((task, i) => ({ ...task, id: String(i + 1), baseTaskId: `pet_wheel_${i + 1}` }));

/**
 * The choice of big rewards and the soul prizes both come from PET_SOULS, so a new pet enters
 * both. In the task rows base and unit are taken out and survive only in the two descriptions.
 */
export const petWheelTables: TableRows = {
  pet_wheel_base_config_db: {
    1: {
      // A Monday. The schedule's epoch lies in summer too, so both turn at the same hour where clocks change.
      timeBegin: [2023, 7, 17, 5, 0, 0, 0],
      turnTime: 7,
      bigRewardItemIds: PET_SOULS.map(({ itemId }) => itemId),
      ...drawPrices(BELL),
      eggSpines: Object.keys(EGGS),
      eggNames: Object.values(EGGS).map(({ name }) => name),
      baodiBCount: PET_PITY.big,
      baodiSCount: PET_PITY.small,
      baodiBDesc: `幸运值达到${PET_PITY.big}时，必得选定的升格之魂`,
      baodiSDesc: `幸运值每逢整${PET_PITY.small}，必得史诗或传说宠物`,
      baodiBWeight: 120,
      ruleDesc: ruleText(
        '每次消耗1个契约铃，不足时消耗火凤印章。',
        '每期先选定一个升格之魂，它的概率大幅提升；每周一5点可重新选择。',
        `每孵化一次幸运值+1，达到${PET_PITY.big}时必得选定的升格之魂，获得它后清零；换期不清零。`,
        `在此之前，幸运值每逢整${PET_PITY.small}，必得史诗或传说宠物。`,
        '完成每日任务可以获得契约铃。',
      ),
      taskRewardAdAbount: [AD_EVENT, 2, BELL, 1],
      taskRewardBuyAbount: [ITEM_ID.DIAMOND, 50, 2, BELL, 1],
    },
  },
  pet_wheel_reward_db: Object.fromEntries(PRIZES.map((prize, i) => [i + 1, prize])),
  pet_wheel_task_db: Object.fromEntries(
    TASKS.map(({ base, unit, ...task }) => [
      task.id,
      { ...task, rewardItem: [BELL, 1], desc1: base.desc, desc2: `/${base.exeValue}${unit}` },
    ]),
  ),
  base_task_db: Object.fromEntries(TASKS.map(({ baseTaskId, base }) => [baseTaskId, base])),
  ad_event_db: { [AD_EVENT]: { name: '领取契约铃', advId: '1001' } },
};
