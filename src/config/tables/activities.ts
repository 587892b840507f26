/*
 * Describes the activity tables: how many keys each has, and the code of each field. The object is
 * spread into `TABLES`, from which the accessors and row types are derived. Field order matters,
 * because the first fields are the keys: `sign_db` is looked up by `turnType` and then `day`. `of`
 * narrows a field's type only and leaves its code as it is at run time.
 */
import type { ACTIVITY_TYPE, E_GIFT_LIMIT_TYPE, E_GIFT_TYPE, FREE_TYPE } from '../Const';
import { of, one, two } from '../fields';

/**
 * Shared by all the sprint task tables below, so a field changed here changes the row type of each
 * of them. `SIA` is a list of pairs of item id and amount.
 */
const SPRINT_TASKS = one({ id: 'S', baseTaskId: 'S', rewardItems: 'SIA' });
/** A gift of type "pay" has its price and rewards in the `pay_db` row of its id; "pay_currency" costs real money. */
const SPRINT_GIFTS = one({
  id: 'S',
  type: of<E_GIFT_TYPE>()('S'),
  limitType: of<E_GIFT_LIMIT_TYPE>()('I'),
  limitCount: 'I',
  rewards: 'SIA',
  desc: 'S',
});

/**
 * A table declared with a bare `one()`, such as `pet_sprint_base_config_db`, has rows without
 * typed fields. In `weixin_login_reward_db` the `reward` is a single pair, unlike the lists of
 * pairs in the `rewards` fields.
 */
export const activitiesTables = {
  activity_list_db: one({
    id: 'I',
    type: of<ACTIVITY_TYPE>()('I'),
    /** An activity that has to be in progress too; 0 for none. */
    dependId: 'I',
    /** Days from the schedule's epoch to the first round. */
    dayOpen: 'I',
    dayDur: 'I',
    dayWait: 'I',
    bHideInList: 'B',
    iconBig: 'S',
    iconSmall: 'S',
    name: 'S',
    desc: 'S',
  }),
  first_charge_gift_db: one({ day: 'I', rewards: 'SIA', equipmentRewardIds: 'SA' }),
  first_charge_gift_equipment_db: one({
    id: 'S',
    equipmentId: 'S',
    quality: 'I',
    mainAttributeValue: 'I',
    entryIds: 'SA',
  }),
  growth_fund_level_db: one({
    level: 'I',
    awakeningLevel: 'I',
    roleLevel: 'I',
    rewardItems: 'SIA',
    extraItems: 'SIA',
  }),
  help_count_reward_up_db: one({ count: 'I', rewardUpRatio: 'I' }),
  invite_reward_db: one({ id: 'I', desc: 'S', goldNum: 'I', baseTaskId: 'S' }),
  online_reward_db: one({ id: 'I', needOnlineTime: 'I', rewards: 'SIA' }),
  pet_sprint_base_config_db: one(),
  pet_sprint_gift_db: SPRINT_GIFTS,
  pet_sprint_task_db: SPRINT_TASKS,
  sign_db: two({
    turnType: 'S',
    day: 'I',
    signItems: 'SIA',
    extraItems: 'SIA',
    extraType: of<FREE_TYPE>()('S'),
    adEventId: 'S',
  }),
  sprint_baoshi_gift_db: SPRINT_GIFTS,
  sprint_baoshi_task_db: SPRINT_TASKS,
  sprint_rune_gift_db: SPRINT_GIFTS,
  sprint_rune_task_db: SPRINT_TASKS,
  sprint_skin1_gift_db: SPRINT_GIFTS,
  sprint_skin1_task_db: SPRINT_TASKS,
  sprint_skin2_gift_db: SPRINT_GIFTS,
  sprint_skin2_task_db: SPRINT_TASKS,
  sprint_treasure_gift_db: SPRINT_GIFTS,
  sprint_treasure_task_db: SPRINT_TASKS,
  sprint_wuhun_gift_db: SPRINT_GIFTS,
  sprint_wuhun_task_db: SPRINT_TASKS,
  sprint_xuejing_gift_db: SPRINT_GIFTS,
  sprint_xuejing_task_db: SPRINT_TASKS,
  war_order_base_config_db: one({ id: 'I', oneTurnTime: 'I', maxDayExp: 'I' }),
  war_order_level_db: one({ level: 'I', needExp: 'I', rewardItems: 'SIA', extraItems: 'SIA' }),
  war_order_pay_extra_db: one({ id: 'S', extraLv: 'I' }),
  weixin_login_reward_db: one({ id: 'I', title: 'S', reward: of<[itemId: string, amount: number]>()('A') }),
};
