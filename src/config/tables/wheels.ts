import { of, one, two } from '../fields';

const PAIR = of<[itemId: string, amount: number]>();

/** The secondary price holds while the item of the primary one is short. */
const PRICES = {
  consumeOneTimes: PAIR('A'),
  consumeOneTimesSecondary: PAIR('A'),
  consumeTenTimes: PAIR('A'),
  consumeTenTimesSecondary: PAIR('A'),
} as const;

const TWIN_BASE = { round: 'I', ...PRICES, bigRewardItemId: 'S', baodiCount: 'I', ruleDesc: 'S' } as const;
const TWIN_PRIZE = { round: 'I', id: 'I', itemId: 'S', itemCount: 'I' } as const;
const TWIN_SLOT = {
  ...TWIN_PRIZE,
  weight: 'I',
  /** The prize leaves the wheel when the role has it. */
  bLeaves: 'B?',
  /** Takes over the guarantee of the grand prize once that has left the wheel. */
  bGuaranteedNext: 'B?',
} as const;
const TWIN_ADD = { ...TWIN_PRIZE, needCount: 'I' } as const;

export const wheelsTables = {
  pet_wheel_base_config_db: one({
    id: 'I',
    timeBegin:
      of<[year: number, month: number, day: number, hour: number, minute: number, s: number, ms: number]>()(
        'IA',
      ),
    /** In days. */
    turnTime: 'I',
    bigRewardItemIds: 'SA',
    ...PRICES,
    eggSpines: 'SA',
    eggNames: 'SA',
    baodiBCount: 'I',
    baodiSCount: 'I',
    baodiBDesc: 'S',
    baodiSDesc: 'S',
    baodiBWeight: 'I',
    ruleDesc: 'S',
    taskRewardAdAbount: of<[adEventId: string, limit: number, itemId: string, amount: number]>()('A'),
    taskRewardBuyAbount:
      of<[costId: string, cost: number, limit: number, itemId: string, amount: number]>()('A'),
  }),
  pet_wheel_reward_db: one({
    id: 'I',
    itemId: 'S',
    itemCount: 'I',
    weight: 'I',
    quality: 'I',
    detailType: 'I',
    detailDesc: 'S',
  }),
  pet_wheel_task_db: one({
    id: 'S',
    baseTaskId: 'S',
    rewardItem: PAIR('A'),
    desc1: 'S',
    desc2: 'S',
    type: 'S',
    bShowGoto: 'B',
  }),
  skin2_wheel_base_config_db: one(),
  skin2_wheel_reward_db: one({ id: 'I', itemId: 'S', itemCount: 'I', bBigReward: 'B' }),
  /** By the number of the draw. The first weight is that of prize 1. */
  skin2_wheel_weight_db: one({ id: 'I', cost: PAIR('A'), weights: 'IA' }),
  wheel_add_db: two(TWIN_ADD),
  wheel_base_config_db: one(TWIN_BASE),
  wheel_turn_db: two(TWIN_SLOT),
  wheel_turn_weight_db: two(),
  wuhun_wheel_add_db: two(TWIN_ADD),
  wuhun_wheel_base_config_db: one(TWIN_BASE),
  wuhun_wheel_turn_db: two(TWIN_SLOT),
  wuhun_wheel_turn_weight_db: two(),
};
