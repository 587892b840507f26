import { ACTIVITY_ID, ACTIVITY_TYPE } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { ACTIVITY_LOOKS } from '../art/icons/activities';

type Activity = Partial<Row<'activity_list_db'>>;

/** The Monday on which the stand-in was launched, from the schedule's epoch. With it the rounds hold on any date since. */
const LAUNCH_DAY = -898;

/** A week on and a week off, from this day of the fortnight. */
const everyOtherWeek = (day: number): Activity => ({ dayOpen: LAUNCH_DAY + day, dayDur: 7, dayWait: 7 });
/** These are always open: each round begins as the last one ends. */
const WEEKLY: Activity = { dayOpen: LAUNCH_DAY, dayDur: 7, dayWait: 0 };
const FORTNIGHTLY: Activity = { dayOpen: LAUNCH_DAY, dayDur: 14, dayWait: 0 };

const ACTIVITIES: readonly (readonly [id: ACTIVITY_ID, name: string, desc: string, ...Activity[]])[] = [
  [ACTIVITY_ID.WHEEL_SKIN2, '冥王现世', '十次之内，必得冥府的珍藏', FORTNIGHTLY, { bHideInList: true }],
  [ACTIVITY_ID.SPRINT_PET, '宠物冲刺', '缔结灵宠契约，领取养成好礼', everyOtherWeek(7)],
  [ACTIVITY_ID.SPRINT_GEMSTONE, '宝石冲刺', '开启宝箱，赢取宝石钥匙', everyOtherWeek(4)],
  [ACTIVITY_ID.SPRINT_RUNE, '符文冲刺', '开启符文宝箱，钥匙越开越多', everyOtherWeek(11)],
  [ACTIVITY_ID.SPRINT_TREASURE_HUNT, '寻宝冲刺', '深挖矿洞，矿镐越挖越多', everyOtherWeek(2)],
  [ACTIVITY_ID.SPRINT_SKIN1, '幸运冲刺', '转动幸运转盘，好礼层层加码', everyOtherWeek(9)],
  [ACTIVITY_ID.SPRINT_WUHUN, '武魂冲刺', '参与神武现世，唤醒兵器之魂', everyOtherWeek(0)],
  [ACTIVITY_ID.SPRINT_XUEJING, '血晶冲刺', '闯关不停，血晶花多少都有回礼', WEEKLY],
  [
    ACTIVITY_ID.SPRINT_SKIN2,
    '冥王冲刺',
    '集齐冥王令，把冥府珍藏带回家',
    FORTNIGHTLY,
    { dependId: ACTIVITY_ID.WHEEL_SKIN2 },
  ],
  [
    ACTIVITY_ID.BUFF1_CL,
    '赤翎狂欢',
    '每个周末，通关主线额外掉落赤翎',
    { type: ACTIVITY_TYPE.CUSTOM, dayDur: 3, dayWait: 4 },
  ],
];

export const activityTables: TableRows = {
  activity_list_db: Object.fromEntries(
    ACTIVITIES.map(([id, name, desc, ...fields]) => [
      id,
      Object.assign(
        { name, desc, iconBig: `2d/icon/activity/${id}`, iconSmall: `2d/icon/item/${ACTIVITY_LOOKS[id][0]}` },
        ...fields,
      ),
    ]),
  ),
};
