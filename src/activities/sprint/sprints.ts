import { ACTIVITY_ID, PAY_CATEGORY } from '../../config/Const';

function sprint<const Prefix extends string, const Panel extends string>(
  prefix: Prefix,
  [activityId, payCategory]: [ACTIVITY_ID, PAY_CATEGORY],
  [panel, panelName]: [Panel, string],
) {
  return {
    activityId,
    payCategory,
    panel,
    panelName,
    taskTable: `${prefix}_task_db`,
    giftTable: `${prefix}_gift_db`,
    push: `${prefix}_info_sync`,
    syncCmd: `${prefix}_info_sync_request`,
    taskCmd: `${prefix}_obtain_task_reward`,
    giftCmd: `${prefix}_obtain_gift`,
    message: `MSG_${prefix.toUpperCase() as Uppercase<Prefix>}_UPDATE_UI`,
  } as const;
}

/** All that differs between the sprints, by the name of their manager, which is also the key of their record. */
export const SPRINTS = {
  mgrPetSprint: sprint(
    'pet_sprint',
    [ACTIVITY_ID.SPRINT_PET, PAY_CATEGORY.PET_SPRINT_GIFT],
    ['PanelPetSprint', '灵宠冲刺界面'],
  ),
  mgrSprintBaoshi: sprint(
    'sprint_baoshi',
    [ACTIVITY_ID.SPRINT_GEMSTONE, PAY_CATEGORY.GEM_SPRINT_GIFT],
    ['PanelSprintBaoshi', '宝石冲刺界面'],
  ),
  mgrSprintRune: sprint(
    'sprint_rune',
    [ACTIVITY_ID.SPRINT_RUNE, PAY_CATEGORY.RUNE_SPRINT_GIFT],
    ['PanelSprintRune', '符文冲刺界面'],
  ),
  mgrSprintTreasure: sprint(
    'sprint_treasure',
    [ACTIVITY_ID.SPRINT_TREASURE_HUNT, PAY_CATEGORY.WABAO_SPRINT_GIFT],
    ['PanelSprintTreasure', '寻宝冲刺'],
  ),
  mgrSprintSkin1: sprint(
    'sprint_skin1',
    [ACTIVITY_ID.SPRINT_SKIN1, PAY_CATEGORY.ZHUANPAN_SPRINT_GIFT],
    ['PanelSprintSkin1', '皮肤1冲刺界面'],
  ),
  mgrSprintWuhun: sprint(
    'sprint_wuhun',
    [ACTIVITY_ID.SPRINT_WUHUN, PAY_CATEGORY.SOUL_SPRINT_GIFT],
    ['PanelSprintWuhun', '武魂冲刺'],
  ),
  mgrSprintXuejing: sprint(
    'sprint_xuejing',
    [ACTIVITY_ID.SPRINT_XUEJING, PAY_CATEGORY.XUEJING_SPRINT_GIFT],
    ['PanelSprintXuejing', '血精冲刺'],
  ),
  mgrSprintSkin2: sprint(
    'sprint_skin2',
    [ACTIVITY_ID.SPRINT_SKIN2, PAY_CATEGORY.SKIN2_SPRINT_GIFT],
    ['PanelSprintSkin2', '皮肤2冲刺'],
  ),
};

export type SprintKey = keyof typeof SPRINTS;
export type Sprint = (typeof SPRINTS)[SprintKey];
export const SPRINT_KEYS = Object.keys(SPRINTS) as SprintKey[];
