/*
 * Describes each sprint once, as data that the managers, rules and views share. A prefix and a
 * stem yield the names of its tables, commands, message and views, so a new sprint needs only one
 * entry as long as its names fit the pattern. The rune entry does not quite fit: it spreads the
 * derived names and then replaces giftRow, which works because the later property wins.
 */
import { ACTIVITY_ID, PAY_CATEGORY } from '../../config/Const';

/** The wire names, the tables and the message follow from the prefix, and the names of the views from the stem. */
function sprint<const Prefix extends string, const Stem extends string>(
  [prefix, stem, panelName]: [Prefix, Stem, string],
  activityId: ACTIVITY_ID,
  payCategory: PAY_CATEGORY,
) {
  // For pet_sprint and PetSprint this gives pet_sprint_task_db, pet_sprint_obtain_gift,
  // MSG_PET_SPRINT_UPDATE_UI and CustomPetSprintTask. The literal types are kept, so the compiler
  // can check a table name used to pick a getter; toUpperCase returns a plain string and therefore
  // needs the cast.
  return {
    activityId,
    payCategory,
    panel: `Panel${stem}`,
    panelName,
    taskRow: `Custom${stem}Task`,
    giftRow: `Custom${stem}Gift`,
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
    ['pet_sprint', 'PetSprint', '灵宠冲刺界面'],
    ACTIVITY_ID.SPRINT_PET,
    PAY_CATEGORY.PET_SPRINT_GIFT,
  ),
  mgrSprintBaoshi: sprint(
    ['sprint_baoshi', 'SprintBaoshi', '宝石冲刺界面'],
    ACTIVITY_ID.SPRINT_GEMSTONE,
    PAY_CATEGORY.GEM_SPRINT_GIFT,
  ),
  mgrSprintRune: {
    ...sprint(
      ['sprint_rune', 'SprintRune', '符文冲刺界面'],
      ACTIVITY_ID.SPRINT_RUNE,
      PAY_CATEGORY.RUNE_SPRINT_GIFT,
    ),
    giftRow: 'CustomSprintRueGift',
  },
  mgrSprintTreasure: sprint(
    ['sprint_treasure', 'SprintTreasure', '寻宝冲刺'],
    ACTIVITY_ID.SPRINT_TREASURE_HUNT,
    PAY_CATEGORY.WABAO_SPRINT_GIFT,
  ),
  mgrSprintSkin1: sprint(
    ['sprint_skin1', 'SprintSkin1', '皮肤1冲刺界面'],
    ACTIVITY_ID.SPRINT_SKIN1,
    PAY_CATEGORY.ZHUANPAN_SPRINT_GIFT,
  ),
  mgrSprintWuhun: sprint(
    ['sprint_wuhun', 'SprintWuhun', '武魂冲刺'],
    ACTIVITY_ID.SPRINT_WUHUN,
    PAY_CATEGORY.SOUL_SPRINT_GIFT,
  ),
  mgrSprintXuejing: sprint(
    ['sprint_xuejing', 'SprintXuejing', '血精冲刺'],
    ACTIVITY_ID.SPRINT_XUEJING,
    PAY_CATEGORY.XUEJING_SPRINT_GIFT,
  ),
  mgrSprintSkin2: sprint(
    ['sprint_skin2', 'SprintSkin2', '皮肤2冲刺'],
    ACTIVITY_ID.SPRINT_SKIN2,
    PAY_CATEGORY.SKIN2_SPRINT_GIFT,
  ),
};

/**
 * Grows with SPRINTS, so a record typed by it fails to compile until a new sprint is added there
 * too.
 */
export type SprintKey = keyof typeof SPRINTS;
export type Sprint = (typeof SPRINTS)[SprintKey];
/**
 * Object.keys is typed as plain strings, hence the cast; the order is that of the entries above.
 */
export const SPRINT_KEYS = Object.keys(SPRINTS) as SprintKey[];
