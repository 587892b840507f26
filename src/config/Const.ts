/*
 * Holds the fixed words and numbers that game code and tables are compared with, along with shared
 * vectors and the developer switches. Members made with names have their own name as value, those
 * made with numbers have the number given, and plain objects are written out where key and value
 * may differ. Most constants are followed by a type of the same name that covers their values. The
 * sets, lists and predicates for hurts build on these constants, so they must stand below them, as
 * the module runs from top to bottom. The loop at the end gives Const its switches, which read
 * links when asked.
 */
import { links } from '../core/links';
import { Vec2 } from '../platform/math/Vec2';
import { Vec3 } from '../platform/math/Vec3';
import { type MemberOf, names, numbers } from './enumerations';

/**
 * A member's name is its value, so renaming one changes the text that is compared. VIP_BENEFITS
 * repeats four of these names and has to be renamed along with them.
 */
export const ATTRIBUTE = names(
  'DETECTION_GROUP',
  'TARGET_DETECTION_GROUP',
  'PREFAB_URL',
  'LEVEL',
  'EXP',
  'CUR_EXP',
  'MAX_EXP',
  'RANGE',
  'SEARCH_RANGE',
  'SPEED',
  'HP',
  'MP',
  'MP_RECOVER_SPEED',
  'BASE_HP_RATIO',
  'FINAL_HP_RATIO',
  'ATTACK',
  'BASE_ATTACK_RATIO',
  'FINAL_ATTACK_RATIO',
  'DEFENSE',
  'BASE_DEFENSE_RATIO',
  'FINAL_DEFENSE_RATIO',
  'CRITICAL_RATIO',
  'CRITICAL_DAMAGE',
  'HPSTEAL',
  'MISS_RATIO',
  'PARRY',
  'DAMAGE_REDUCTION',
  'SHIELD',
  'REBOUND_RATIO',
  'REVERSE_HURT_RATIO',
  'DROP_RATIO',
  'TOUGHNESS',
  'TOUGHNESS_RECOVER_SPEED',
  'STANCE',
  'BALANCE',
  'RAPID',
  'DAMAGE_INCREASE',
  'REPEL',
  'FIRE_DAMAGE_INCREASE',
  'POISON_DAMAGE_INCREASE',
  'ICE_DAMAGE_INCREASE',
  'ELECTRIC_DAMAGE_INCREASE',
  'BACK_DAMAGE_INCREASE',
  'ABNORMAL_BURN_DAMAGE_INCREASE',
  'ABNORMAL_POISONING_DAMAGE_INCREASE',
  'ABNORMAL_FROSTBITE_DAMAGE_INCREASE',
  'ABNORMAL_ELECTRIC_DAMAGE_INCREASE',
  'LIGHTNING_HIT_DAMAGE_INCREASE',
  'THUNDER_DAMAGE_INCREASE',
  'BREAK_RATIO',
  'ABNORMAL_RESISTANCE',
  'CONTROL_RESISTANCE',
  'RECOVER_HP_INCREASE_RATIO',
  'RECOVER_MP_INCREASE_RATIO',
  'SHIELD_INCREASE_RATIO',
  'FINAL_DAMAGE_REDUCTION',
  'FINAL_DAMAGE_INCREASE',
  'MAIN_DAMAGE_INCREASE',
  'FIRE_INJURED_INCREASE',
  'POISON_INJURED_INCREASE',
  'ICE_INJURED_INCREASE',
  'ELECTRIC_INJURED_INCREASE',
  'ROLE_EXP_BONUS',
  'EQUIP_SOCKETING_SUCCESS_RATE',
  'AYBSS_TICKET_FREE_AMOUNT',
  'EQUIP_GOD_CASTING_MATERIAL_COSUME',
  'SHOP_GOODS_DISCOUNT',
  'BREAK_DOWN_RATIO',
  'TREASURE_HUNT_ENERGY_FREE_AMOUNT',
  'ANGER_LIMIT',
  'ATTACK_GET_ANGER',
  'ANGER_GET_RATIO',
  'ANGER_LIMIT_REDUCE_RATIO',
  'MO_HUA_LIMIT',
  'END_FREEZE_HURT_INCREASE',
  'FIRE_RESISTANCE',
  'POISON_RESISTANCE',
  'ICE_RESISTANCE',
  'ELECTRIC_RESISTANCE',
  'EXTRA_MAX_POISON_STACKS',
  'MAIN_ROLE_EXP_BONUS',
  'MAIN_ROLE_GOLD_BONUS',
  'GREAT_EQUAL_QUALITY5_DROP_RATIO',
  'MAIN_EXTRA_MINING_PICK_DROP_RATIO',
  'MAIN_SHINING_UP_RATIO',
  'MAIN_BLOODLINE_UP_RATIO',
  'MAIN_KILL_DROP_UPPER_QUALITY_EQUIP_ADD_RATIO',
  'MAIN_KILL_ADD_DROP_GEMSTONE_ADD_RATIO',
  'ELEMENT_KILL_DROP_RUNE_ADD_RATIO',
  'MAIN_KILL_DROP_ADD_RATIO',
  'ELEMENT_PENETRATION',
  'ELEMENTAL_RESISTANCE',
  'CHAOS_PENETRATION',
  'CHAOS_RESISTANCE',
);
/**
 * Type and constant share a name, so one import serves both as value and as type. The same pairing
 * is used for the constants below.
 */
export type ATTRIBUTE = MemberOf<typeof ATTRIBUTE>;

export const ATTRIBUTE_CATEGORY = names('BASE', 'ADVANCED', 'SPECIAL');
export type ATTRIBUTE_CATEGORY = MemberOf<typeof ATTRIBUTE_CATEGORY>;

/**
 * The sign gives the direction, and none is the only falsy member.
 */
export const ATTRIBUTE_UP_STATE = numbers({ none: 0, down: -1, upper: 1 });
export type ATTRIBUTE_UP_STATE = MemberOf<typeof ATTRIBUTE_UP_STATE>;

/**
 * Each of these is also a member of ATTRIBUTE with the same text, so a benefit can be used as an
 * attribute's name without a mapping.
 */
export const VIP_BENEFITS = names(
  'AYBSS_TICKET_FREE_AMOUNT',
  'ROLE_EXP_BONUS',
  'EQUIP_SOCKETING_SUCCESS_RATE',
  'EQUIP_GOD_CASTING_MATERIAL_COSUME',
);
export type VIP_BENEFITS = MemberOf<typeof VIP_BENEFITS>;

/**
 * NONE is a member here but is left out of ALL_ATTACK_ATTRIBUTE_TYPES below, so a draw from that
 * list always yields an element.
 */
export const ATTACK_ATTRIBUTE_TYPE = names('NONE', 'FIRE', 'POISON', 'ICE', 'ELECTRIC');
export type ATTACK_ATTRIBUTE_TYPE = MemberOf<typeof ATTACK_ATTRIBUTE_TYPE>;

/** An elemental monster draws its element from this list, so its order is part of replayed battles. */
export const ALL_ATTACK_ATTRIBUTE_TYPES = [
  ATTACK_ATTRIBUTE_TYPE.FIRE,
  ATTACK_ATTRIBUTE_TYPE.POISON,
  ATTACK_ATTRIBUTE_TYPE.ICE,
  ATTACK_ATTRIBUTE_TYPE.ELECTRIC,
] as const;

/**
 * These texts are not those of the elements: POISONING stands here, POISON there. Only BURN is
 * also a HURT_TYPE, so a state cannot be passed on as a hurt kind by its value.
 */
export const ABNORMAL_STATE = names('BURN', 'POISONING', 'FROSTBITE', 'ELECTRIFY', 'DU_SU_BIAO_JI');
export type ABNORMAL_STATE = MemberOf<typeof ABNORMAL_STATE>;

/**
 * Shares no text with ABNORMAL_STATE, so the two kinds of state stay distinct even in one
 * collection of strings.
 */
export const CONTROL_STATE = names('VERTIGO', 'FREEZE', 'CONFINE', 'NUMB', 'STONE');
export type CONTROL_STATE = MemberOf<typeof CONTROL_STATE>;

/**
 * Written out because ZONG_JI_LEI_BAO has the value 'ZHONG_JI_LEI_BAO'. Compare values with
 * values: looking that value up as a key gives undefined.
 */
export const HURT_TYPE = {
  HP_RESUME: 'HP_RESUME',
  MP_RESUME: 'MP_RESUME',
  NORMAL: 'NORMAL',
  NORMAL_EFFECT: 'NORMAL_EFFECT',
  SKILL: 'SKILL',
  CRITICAL: 'CRITICAL',
  PARRY: 'PARRY',
  POISON: 'POISON',
  MISS: 'MISS',
  INVINCIBLE: 'INVINCIBLE',
  BURN: 'BURN',
  SHIELD: 'SHIELD',
  HP_STEAL: 'HP_STEAL',
  THRON: 'THRON',
  BACK: 'BACK',
  ELECTRIC_SPARK: 'ELECTRIC_SPARK',
  FIRE_SKELETON: 'FIRE_SKELETON',
  DIRECT_DAMAGE: 'DIRECT_DAMAGE',
  EXPLOSIVE: 'EXPLOSIVE',
  WAN_EXPLOSIVE: 'WAN_EXPLOSIVE',
  BREAK_ICE: 'BREAK_ICE',
  LIGHTNING_HIT: 'LIGHTNING_HIT',
  HONG_LEI: 'HONG_LEI',
  ZONG_JI_LEI_BAO: 'ZHONG_JI_LEI_BAO',
  LIGHTNING_ROD: 'LIGHTNING_ROD',
  BAI_GUI: 'BAI_GUI',
  PET_WU_LIAN_ZHAN5: 'PET_WU_LIAN_ZHAN5',
  PET_WU_LIAN_ZHAN_EXPLOSION: 'PET_WU_LIAN_ZHAN_EXPLOSION',
  SHENG_LONG_JI: 'SHENG_LONG_JI',
  BAI_GUI_EXPLOSION: 'BAI_GUI_EXPLOSION',
  LONG_XI: 'LONG_XI',
  PULSE: 'PULSE',
  HUAIBIAO: 'HUAIBIAO',
  SNAKE: 'SNAKE',
  FU_WEN_ZHI_LI: 'FU_WEN_ZHI_LI',
  POISON_FRUIT: 'POISON_FRUIT',
  FREEZE_BALL: 'FREEZE_BALL',
  LIGHTNING_SPELL: 'LIGHTNING_SPELL',
  MOLY_BALL: 'MOLY_BALL',
  DOLL: 'DOLL',
  YAO_ZHAN_MIE: 'YAO_ZHAN_MIE',
  YAO_ZHAN: 'YAO_ZHAN',
  GONG_MING_ICE: 'GONG_MING_ICE',
  GONG_MING_HUO: 'GONG_MING_HUO',
  GONG_MING_POISON: 'GONG_MING_POISON',
  GONG_MING_LEI: 'GONG_MING_LEI',
} as const;
export type HURT_TYPE = MemberOf<typeof HURT_TYPE>;

/**
 * Covers only part of HURT_TYPE. LIGHTNING_ROD, for one, has no rank, so a lookup by hurt kind can
 * give undefined, and comparing that with a number is false in both directions. The ranks are
 * unique and run from 1 to 21 without a gap.
 */
export const HURT_TYPE_ORDER = numbers({
  HP_RESUME: 1,
  MP_RESUME: 2,
  BURN: 3,
  INVINCIBLE: 4,
  MISS: 5,
  WAN_EXPLOSIVE: 6,
  EXPLOSIVE: 7,
  POISON: 8,
  CRITICAL: 9,
  NORMAL: 10,
  DIRECT_DAMAGE: 11,
  SHIELD: 12,
  HP_STEAL: 13,
  THRON: 14,
  BACK: 15,
  ELECTRIC_SPARK: 16,
  BREAK_ICE: 17,
  LIGHTNING_HIT: 18,
  PARRY: 19,
  SKILL: 20,
  LONG_XI: 21,
});
export type HURT_TYPE_ORDER = MemberOf<typeof HURT_TYPE_ORDER>;

/**
 * TOP is 0 and therefore falsy, so a looked-up category has to be tested against undefined, as
 * canBeAttackAnimation does.
 */
export const HURT_CATEGORY = numbers({ TOP: 0, EFFECT: 1, NORMAL: 2, HP_RESUME: 3 });
export type HURT_CATEGORY = MemberOf<typeof HURT_CATEGORY>;

/**
 * Partial on purpose of the type: a kind without an entry reads as undefined, and the reader has
 * to choose the default.
 */
export const HURT_2_CATEGORY: Readonly<Partial<Record<HURT_TYPE, HURT_CATEGORY>>> = {
  NORMAL: HURT_CATEGORY.NORMAL,
};

/** A hit of one of these kinds steals no life. */
export const HURT_CANT_HPSTEAL: ReadonlySet<HURT_TYPE> = new Set([HURT_TYPE.POISON]);
/**
 * Independent of the set above, although both hold only POISON: a kind added to one does not join
 * the other.
 */
export const HURT_CANT_MISS: ReadonlySet<HURT_TYPE> = new Set([HURT_TYPE.POISON]);

/** Hits whose numbers are gathered: only the largest of a frame is shown. */
const DIRECT_HURTS: ReadonlySet<string> = new Set<HURT_TYPE>([
  HURT_TYPE.NORMAL,
  HURT_TYPE.SKILL,
  HURT_TYPE.CRITICAL,
  HURT_TYPE.BACK,
  HURT_TYPE.ELECTRIC_SPARK,
  HURT_TYPE.DIRECT_DAMAGE,
  HURT_TYPE.EXPLOSIVE,
  HURT_TYPE.BREAK_ICE,
  HURT_TYPE.LIGHTNING_HIT,
  HURT_TYPE.LIGHTNING_ROD,
  HURT_TYPE.BAI_GUI,
]);

/**
 * Wider than HURT_TYPE.NORMAL: SKILL, CRITICAL and BACK answer true as well, while POISON, BURN
 * and PARRY answer false. Any other string is simply not in the set and gives false.
 */
export function isNormalHurtType(hurtType: string): boolean {
  return DIRECT_HURTS.has(hurtType);
}

/**
 * One match in the list is enough, so ['NORMAL', 'BURN'] is true and an empty list is false. A hit
 * can thus be abnormal here while one of its kinds passes isNormalHurtType.
 */
export function isAbnormalHurt(hurtTypes: readonly string[]): boolean {
  return hurtTypes.includes(HURT_TYPE.POISON) || hurtTypes.includes(HURT_TYPE.BURN);
}

/**
 * The first kind that has a category decides, and without one the hit counts as NORMAL. ['POISON',
 * 'NORMAL'] passes over POISON, finds NORMAL and gives true; an empty list gives true as well. The
 * order of hurtTypes therefore matters once kinds of different categories meet.
 */
export function canBeAttackAnimation({ hurtTypes }: { hurtTypes: readonly HURT_TYPE[] }): boolean {
  const listed = hurtTypes.find((hurtType) => HURT_2_CATEGORY[hurtType] !== undefined);
  const category = listed ? HURT_2_CATEGORY[listed] : HURT_CATEGORY.NORMAL;
  return category === HURT_CATEGORY.TOP || category === HURT_CATEGORY.NORMAL;
}

/**
 * MAIN is 0, so a truth test cannot tell the main mode from a mode that is not set; compare with
 * the member or with undefined.
 */
export const GAME_MODE = numbers({
  MAIN: 0,
  FIRING_RANGE: 1,
  PLAYER_FIRING_RANGE: 2,
  CHAOS_DUNGEONS: 3,
  ELEMENT_DUNGEONS: 4,
  ADVENTURE: 5,
  WORLD_BOSS: 6,
  HOUKE: 7,
  TEAM_STAGE: 8,
});
export type GAME_MODE = MemberOf<typeof GAME_MODE>;
/**
 * Membership is by value, so a new training mode counts as one only after it is added here.
 */
export const TRAINING_MODES: readonly GAME_MODE[] = [GAME_MODE.FIRING_RANGE, GAME_MODE.PLAYER_FIRING_RANGE];

/**
 * The numbers are names, not a timeline: the starts of the other modes are 12 to 14, behind end at
 * 11. Comparing two states by size says nothing about which comes first.
 */
export const GAME_STATE = numbers({
  start_mode_main: 0,
  init_room: 1,
  try_enter_next_fihgt_pos: 2,
  go_to_fight_pos: 3,
  fighting: 4,
  camera_in_boss: 5,
  show_boss_ui: 6,
  show_boss: 7,
  camera_out_boss: 8,
  try_enter_next_room: 9,
  enter_next_room: 10,
  end: 11,
  start_mode_firing_range: 12,
  start_mode_player_firing_range: 13,
  start_mode_world_boss: 14,
});
export type GAME_STATE = MemberOf<typeof GAME_STATE>;

export const GAME_LOADING_TYPE = numbers({ in: 0, out: 1 });
export type GAME_LOADING_TYPE = MemberOf<typeof GAME_LOADING_TYPE>;

/**
 * FAIL is 0, so a truth test treats a lost fight and a missing code alike.
 */
export const GAME_END_CODE = numbers({ FAIL: 0, SUCCESS: 1 });
export type GAME_END_CODE = MemberOf<typeof GAME_END_CODE>;

export const CAMERA_STATE = numbers({ normal: 0, lock_enemy: 1 });
export type CAMERA_STATE = MemberOf<typeof CAMERA_STATE>;

/**
 * Numbered apart from MONSTER_STATE: dead is 3 here and 10 there, atk 5 here and 4 there. A state
 * number means nothing without knowing whose it is.
 */
export const ROLE_STATE = numbers({
  wait: 0,
  go_to_fight_pos: 1,
  go_to_end_pos: 2,
  dead: 3,
  go_to_enemy: 4,
  atk: 5,
  shipo_atk: 6,
  ju_he_zhan: 7,
  shuang_dao_liu: 8,
  weapon_skill: 9,
  retract_knife_back: 10,
  retract_knife_front: 11,
  go_left: 12,
  go_right: 13,
  go_up: 14,
  go_down: 15,
  throw: 16,
  go_to_box: 17,
  down: 18,
  wait_boss_show: 19,
  follow: 20,
});
export type ROLE_STATE = MemberOf<typeof ROLE_STATE>;

/**
 * Several names are shared with ROLE_STATE but not their numbers; wait is 2 here, while 2 for a
 * role is go_to_end_pos.
 */
export const MONSTER_STATE = numbers({
  hide: 0,
  appear: 1,
  wait: 2,
  go_to_role: 3,
  atk: 4,
  down: 5,
  down_idle: 6,
  stand: 7,
  counter: 8,
  repel: 9,
  dead: 10,
  sheep: 11,
  explode_pet: 12,
  skill: 13,
  wait_boss_show: 14,
  wait_show_boss_ui: 15,
  player_firing_range_wait: 16,
});
export type MONSTER_STATE = MemberOf<typeof MONSTER_STATE>;

export const WU_HUN_LONG_XI_STATE = numbers({ wait: 0, phase1: 1 });
export type WU_HUN_LONG_XI_STATE = MemberOf<typeof WU_HUN_LONG_XI_STATE>;

/**
 * Counted apart from WU_HUN_LONG_XI_STATE: 1 is flyToEnemy here and phase1 there, and only wait is
 * 0 in both.
 */
export const WU_HUN_YAO_DAO_STATE = numbers({
  wait: 0,
  flyToEnemy: 1,
  doAttack: 2,
  returnToRole: 3,
  phase2: 4,
});
export type WU_HUN_YAO_DAO_STATE = MemberOf<typeof WU_HUN_YAO_DAO_STATE>;

/**
 * TARGET and GENERATOR have no entry in ACTOR_CATEGORY_LAYER below. Code that adds the layer to a
 * y has to supply a default for them, as undefined in a sum gives NaN.
 */
export const ACTOR_CATEGORY = names(
  'NONE',
  'BACKGROUND',
  'FOREGROUND',
  'ROLE',
  'BULLET',
  'MONSTER',
  'ELITE',
  'BOSS',
  'WORLD_BOSS',
  'TARGET',
  'EFFECT',
  'EFFECT_BACK',
  'EFFECT_BACK_ADD',
  'EFFECT_ADD',
  'EFFECT_FRONT',
  'DECORATE',
  'BOX',
  'LIGHT',
  'FLOOD_LIGHT',
  'GENERATOR',
  'DOOR',
  'PET',
);
export type ACTOR_CATEGORY = MemberOf<typeof ACTOR_CATEGORY>;

/** What each category adds to the drawing order, which else follows the actor's y. */
export const ACTOR_CATEGORY_LAYER: Readonly<Partial<Record<ACTOR_CATEGORY, number>>> = {
  NONE: 0,
  BACKGROUND: -10000,
  FOREGROUND: 1000,
  ROLE: 0,
  BULLET: 2000,
  MONSTER: 0,
  ELITE: 0,
  BOSS: 0,
  WORLD_BOSS: 0,
  EFFECT: 6000,
  EFFECT_BACK: -2000,
  EFFECT_BACK_ADD: -4000,
  EFFECT_ADD: 8000,
  EFFECT_FRONT: 9000,
  DECORATE: 0,
  BOX: 0,
  LIGHT: 2000,
  FLOOD_LIGHT: 2000,
  DOOR: 0,
  PET: 0,
};

/** How an actor moves. Each kind has a quadtree of its own. */
export const ACTOR_TYPE = names('STATIC_CLEAN', 'STATIC_ZINDEX', 'DYNAMIC', 'EFFECT_DYNAMIC');
export type ACTOR_TYPE = MemberOf<typeof ACTOR_TYPE>;

export const GAME_LAYER = numbers({
  BACKGROUND: 0,
  BACKGROUND_PACKABLE: 1,
  MAIN_GAME: 2,
  FRONTGROUND: 3,
  PHYSICS: 4,
});
export type GAME_LAYER = MemberOf<typeof GAME_LAYER>;

/**
 * Layers 1 and 2. What is drawn on BACKGROUND, FRONTGROUND or PHYSICS is not in this list, so the
 * choice between the two background layers decides whether content counts as packable.
 */
export const CAN_PACKABLE_LAYERS: readonly GAME_LAYER[] = [
  GAME_LAYER.BACKGROUND_PACKABLE,
  GAME_LAYER.MAIN_GAME,
];

/**
 * TRANSFORM is 0 and therefore falsy; look for a missing type with undefined.
 */
export const ACTOR_COMPONENT_TYPE = numbers({
  TRANSFORM: 0,
  SPRITE: 1,
  SKELETON: 2,
  RIGIBODY2D: 3,
  POLYGONCOLLIDER: 4,
  SPOTLIGHT: 5,
  POINTLIGHT: 6,
  PREFAB: 7,
  BOXCOLLIDER: 8,
});
export type ACTOR_COMPONENT_TYPE = MemberOf<typeof ACTOR_COMPONENT_TYPE>;

/** Where a timed effect stands. */
export const LIFE_EFFECT_MODE = numbers({
  NONE: 0,
  FIX_POS: 1,
  FOLLOW_ACTOR: 2,
  FOLLOW_ACTOR_BACK: 3,
  NO_UPDATE_ZINDEX: 4,
});
export type LIFE_EFFECT_MODE = MemberOf<typeof LIFE_EFFECT_MODE>;

/**
 * Counts from 0, so SpriteFrame is falsy and cannot be told from a missing type by a truth test.
 */
export const ASSET_TYPE = numbers({ SpriteFrame: 0, SkeletonData: 1, Prefab: 2, Material: 3 });
export type ASSET_TYPE = MemberOf<typeof ASSET_TYPE>;

/**
 * Counts from 1 and is not interchangeable with ASSET_TYPE: 2 is spine here and Prefab there,
 * while a prefab is 3 here and 7 in ACTOR_COMPONENT_TYPE.
 */
export const ResourceType = numbers({ sprite: 1, spine: 2, prefab: 3, particle: 4 });
export type ResourceType = MemberOf<typeof ResourceType>;

/**
 * NONE is 999 and so truthy: it has to be compared by value. Each flyer group lies 2 above its
 * owner's, ROLE 1000 with 1002 and ENEMY 1001 with 1003.
 */
export const DETECTION_GROUP = numbers({
  NONE: 999,
  ROLE: 1000,
  ENEMY: 1001,
  ROLE_FLYER: 1002,
  ENEMY_FLYER: 1003,
});
export type DETECTION_GROUP = MemberOf<typeof DETECTION_GROUP>;

/** Pairs of groups that are tested in every update. There are none: hits come from shape queries. */
export const DETECTION_MAP: [source: DETECTION_GROUP, target: DETECTION_GROUP][] = [];

/**
 * CIRCLE is 0, so an unset type and a circle look alike in a truth test.
 */
export const COLLIDER_TYPE = numbers({ CIRCLE: 0, BOX: 1, POLYGON: 2 });
export type COLLIDER_TYPE = MemberOf<typeof COLLIDER_TYPE>;

/**
 * The circle's value is 'STANDARD_CYCLE', unlike its key. Data has to be matched against the
 * value.
 */
export const STANDARD_SHAPE = { STANDARD_CIRCLE: 'STANDARD_CYCLE', STANDARD_BOX: 'STANDARD_BOX' } as const;
export type STANDARD_SHAPE = MemberOf<typeof STANDARD_SHAPE>;

/**
 * Upper and lower case are part of the value. The names and their order are those of the keys in
 * PHYSICS_GROUP_MASK, so a group added here needs a mask there.
 */
export const PHYSICS_GROUP = names('DEFAULT', 'Physics', 'PhysicsDodge', 'Role', 'RoleDodge');
export type PHYSICS_GROUP = MemberOf<typeof PHYSICS_GROUP>;

/**
 * One bit for each group, so masks combine with | and are tested with &: Role | RoleDodge is 24,
 * and 24 & 8 is not 0, so Role is in it. A further group must take an unused bit, the next being
 * 32; a number such as 24 would stand for two groups at once.
 */
export const PHYSICS_GROUP_MASK = numbers({
  DEFAULT: 1,
  Physics: 2,
  PhysicsDodge: 4,
  Role: 8,
  RoleDodge: 16,
});
export type PHYSICS_GROUP_MASK = MemberOf<typeof PHYSICS_GROUP_MASK>;

/**
 * NEAREST has the value 'NEAR', so this one cannot be reached by using a value as key.
 */
export const GAME_TARGET_GROUP = { SELF: 'SELF', NEAREST: 'NEAR', RANDOM: 'RANDOM', ALL: 'ALL' } as const;
export type GAME_TARGET_GROUP = MemberOf<typeof GAME_TARGET_GROUP>;

export const ATTACK_TYPE = names('GROUP', 'SINGLE');
export type ATTACK_TYPE = MemberOf<typeof ATTACK_TYPE>;

export const RANGE_TYPE = names('NORMAL', 'PARABOLA');
export type RANGE_TYPE = MemberOf<typeof RANGE_TYPE>;

export const SKILL_TYPE = names('MAIN_WEAPON', 'BASE');
export type SKILL_TYPE = MemberOf<typeof SKILL_TYPE>;

export const SKILL_SHOOT_TYPE = {
  DEFAULT: '',
  THROW_LIGHT: 'THROW_LIGHT',
  THROW_HEAVY: 'THROW_HEAVY',
  SHELL: 'SHELL',
} as const;
export type SKILL_SHOOT_TYPE = MemberOf<typeof SKILL_SHOOT_TYPE>;

/**
 * These are texts without an order, so "unlocked or further" cannot be asked by comparing size;
 * the states have to be named.
 */
export const SKILL_STATE = names('lock', 'level0', 'cooledDown', 'activiting', 'coolingDown');
export type SKILL_STATE = MemberOf<typeof SKILL_STATE>;

export const ROLE_ANIM_STATE = names('DEFAULT', 'DOUBLE_KNIFE');
export type ROLE_ANIM_STATE = MemberOf<typeof ROLE_ANIM_STATE>;

/**
 * bu_qu is also the beginning of bu_qu_ing, so ids must be compared whole, not by prefix.
 */
export const ROLE_BUFF_ID = names(
  'bu_dong',
  'bu_qu',
  'bu_qu_ing',
  'huo_li',
  'ling_qiao',
  'shuang_chi',
  'xu_li',
  'you_ling',
);
export type ROLE_BUFF_ID = MemberOf<typeof ROLE_BUFF_ID>;

export const ENTRY_CATEGORY = names('RUNTIME', 'OTHER');
export type ENTRY_CATEGORY = MemberOf<typeof ENTRY_CATEGORY>;

export const RUNTIME_ENTRY_CATEGORY = names('SKILL', 'BUFF', 'CHILD_ENTRY');
export type RUNTIME_ENTRY_CATEGORY = MemberOf<typeof RUNTIME_ENTRY_CATEGORY>;

/**
 * NORMAL is also a value of HURT_TYPE, RANGE_TYPE, DROP_MODE and TITLE_TYPE. At run time these are
 * equal strings, so only the types keep them apart.
 */
export const PROP_USE_TYPE = names('NORMAL', 'THROW');
export type PROP_USE_TYPE = MemberOf<typeof PROP_USE_TYPE>;

export const PROP_TYPE = names('HP', 'MP', 'SHIELD', 'HURT', 'SELF');
export type PROP_TYPE = MemberOf<typeof PROP_TYPE>;

export const PROP_SHOOT_CATEGORY = names('ALL', 'MELEE', 'RANGE');
export type PROP_SHOOT_CATEGORY = MemberOf<typeof PROP_SHOOT_CATEGORY>;

export const BAG_TARGET_CATEGORY = names('NEIGHBOR', 'ALL');
export type BAG_TARGET_CATEGORY = MemberOf<typeof BAG_TARGET_CATEGORY>;

/**
 * Starts at 1, so 0 is no member and can be told from all three by a truth test.
 */
export const WORLD_BOSS_ENTRY_TYPE = numbers({ SPECIAL: 1, AREA: 2, REDUCE: 3 });
export type WORLD_BOSS_ENTRY_TYPE = MemberOf<typeof WORLD_BOSS_ENTRY_TYPE>;

/**
 * The values are the ids that conditions name, as in IS_PROP_UNLOCK(prop_4). Sorting them as text
 * puts prop_10 before prop_2, so an order by number needs the digits taken out first.
 */
export const PROP_ID = {
  XuePing: 'prop_1',
  YingJiPingZhang: 'prop_2',
  LanPing: 'prop_3',
  RongYanMoPing: 'prop_4',
  JiDongBaoDan: 'prop_5',
  DuBaoGuoShi: 'prop_6',
  LeiZhouFu: 'prop_7',
  YanWuDan: 'prop_8',
  GuiShenYin: 'prop_9',
  ZuZhouWaWa: 'prop_10',
  BingShuangShouHuHaoJiao: 'prop_11',
  HuiSuHuaiBiao: 'prop_12',
  HuanXingYaoShui: 'prop_13',
  ZhiYuTuTeng: 'prop_14',
  FengBaoQiZhi: 'prop_15',
  KongBaiShuYe: 'prop_16',
} as const;
export type PROP_ID = MemberOf<typeof PROP_ID>;

/**
 * Ids are case-sensitive and must match exactly: openBox and openBox1 are two sounds, and so are
 * runicPower and runicPower_2.
 */
export const SOUND_ID = names(
  'bgm_home',
  'bgm_battle',
  'bgm_shiningBoss',
  'bgm_camp',
  'ui_click',
  'equip',
  'levelUp',
  'get',
  'new',
  'dig',
  'shop',
  'BlacksmithWhat',
  'gacha',
  'propLevelUpEx',
  'strengthen_success',
  'strengthen_fail',
  'atk_1',
  'atk_2',
  'atk_3',
  'chargeUp',
  'Iaido',
  'dualWielding',
  'seeThrough',
  'devil',
  'anger',
  'ghost',
  'groundWave',
  'runicPower',
  'runicPower_2',
  'dragonStrike',
  'dragonStrike_2',
  'ghostlyFlash',
  'victory',
  'fail',
  'rage',
  'wakeUp',
  'enemyDead',
  'heroHit',
  'heroDead',
  'openBox',
  'throw',
  'blood_vial',
  'emergency_barrier',
  'blue_bottle',
  'lava_magic_bottle',
  'frozen_explosive',
  'poisonous_and_explosive_fruit',
  'thunder_incantation_talisman',
  'smoke_bomb',
  'ghost_and_god_guidance',
  'curse_doll',
  'curse_doll_2',
  'frost_guardian_horn',
  'frost_guardian_horn_2',
  'pocket_watch',
  'pocket_watch_2',
  'shape_shifting_potion',
  'shape_shifting_potion_2',
  'healing_totem',
  'storm_banner',
  'lightning_strike',
  'thunderstorm',
  'electric_spark',
  'electric_spark_2',
  'electric_chain',
  'lightning_shield',
  'spiritual_poisonous_snake',
  'spiritual_poisonous_snake_2',
  'explosive',
  'self_exploding_skeleton',
  'numbness',
  'petrify',
  'freeze',
  'crushed_ice',
  'bossAppear',
  'openBox1',
  'longfa',
  'longyin',
  'boom',
  'yaodao_chuqiao',
  'yaodao_atk1',
  'yaodao_atk2',
  'yaodao_atk3',
  'yaodao_atk4',
  'yaodao_atk5',
);
export type SOUND_ID = MemberOf<typeof SOUND_ID>;

/**
 * All ids are strings, even those made of digits: DIAMOND is '1', and comparing it strictly with
 * the number 1 is false. The form does not follow from the key either, since GOD_CARD_1 is
 * 'pay_14' and GOD_CARD_2 is 'pay_currency_11'; take an id from here instead of composing it.
 */
export const ITEM_ID = {
  PAY_CURRENCY: 'pay_currency_999',
  VIP: 'vip_unlock',
  DIAMOND: '1',
  COIN: '2',
  ENERGY: '3',
  LOYALTY: '4',
  AD_FREE: '5',
  EXP: '6',
  MONTH_CARD: '1001',
  LIFETIME_CARD: '1002',
  MINING_PICK: '12',
  RESETSTONE: '62',
  PET_UP_STONE_PIECES: '72',
  SLOTSTONE_1: '102',
  SLOTSTONE_2: '103',
  SLOTSTONE_3: '104',
  STAR: '11',
  PROP_TICKET: '13',
  GOD_DEMON: '19',
  BLASPHEMY_STONE1: '111',
  BLASPHEMY_STONE2: '112',
  BLASPHEMY_STONE3: '113',
  STAGE_ELEMENT_TICKET: '91',
  STAGE_CHAO_TICKET: '92',
  RESETTALENT: '203',
  EXP_POTION: '205',
  ENHANCEMENT_STONE: '101',
  PET_SKILL_STONE: '302',
  PET_ELEMENT_BASE: '311',
  TRANSFER_BOOK: '407',
  WU_HUN_1: 'wuhun_1',
  WU_HUN_2: 'wuhun_2',
  GEM_BOX_KEY: '17',
  RUNE_BOX_KEY: '18',
  WU_HUN_TALENT_UP_COIN: '119',
  WU_HUN_TALENT_RESET_COIN: '120',
  GOD_CARD_1: 'pay_14',
  GOD_CARD_2: 'pay_currency_11',
  GROWTH_FUND: 'pay_currency_10',
  HEAD_CHGANNEL: 'touxiang_1000',
  HEAD_DEFAULT: 'touxiang_999',
  DIVINE_BLESSING_COIN: '122',
} as const;
export type ITEM_ID = MemberOf<typeof ITEM_ID>;

export const ITEM_CATEGORY = names(
  'NONE',
  'COIN',
  'MATERIALS',
  'ROLE',
  'SKIN',
  'EQUIPMENT',
  'FASHION',
  'GEMSTONE',
  'PROP',
  'PET',
  'EGG',
  'RUNE',
  'RANDOM_PROP_FRAGMENT',
  'BOX',
  'WUHUN',
  'WUHUN_SUO',
  'TITLE',
  'HEAD_FRAME',
  'HEAD_SPR',
);
export type ITEM_CATEGORY = MemberOf<typeof ITEM_CATEGORY>;

export const ACCESS = names(
  'SHOP',
  'STAGE',
  'ELEMENT',
  'CHAOS',
  'TREASURE_HUNT',
  'WATCH_AD',
  'GEMSTONEMERGE',
  'PROP_LOTTERY',
  'MATERIAL_MERGE',
  'EQUIP_BREAK',
  'PET_RELEASE',
  'RUNE_MERGE',
  'WORLD_BOSS',
  'DAILY_GIFT',
  'FIRST_GIFT',
  'PAY_SHOP',
  'PRIVILEGE_SHOP',
  'PROP_MAX_CONVERT',
  'GOD_DEMON_TOWER',
  'LOTTERY',
  'PAY_SPEND',
  'PET_ELEMENT_MERGE',
);
export type ACCESS = MemberOf<typeof ACCESS>;

export const ITEM_FLAG = names('COIN');
export type ITEM_FLAG = MemberOf<typeof ITEM_FLAG>;

/** How the rows of a drop are chosen: each for itself, one by weight, one by weight after a common chance, or by count. */
export const DROP_MODE = names('NORMAL', 'TABLE', 'RATIOTABLE', 'LIMITTABLE');
export type DROP_MODE = MemberOf<typeof DROP_MODE>;

export const PAY_CATEGORY = names(
  'LIFE_TIME_CARD',
  'MONTH_CARD_PLUS',
  'MONTH_CARD',
  'BUY',
  'GIFT_CHILD',
  'GIFT_MOTHOR',
  'FIRST_CHARGE_GIFT',
  'WAR_ORDER',
  'GOD_CARD_LEVEL1',
  'PET_SPRINT_GIFT',
  'GEM_SPRINT_GIFT',
  'RUNE_SPRINT_GIFT',
  'SOUL_SPRINT_GIFT',
  'XUEJING_SPRINT_GIFT',
  'WABAO_SPRINT_GIFT',
  'ZHUANPAN_SPRINT_GIFT',
  'SKIN2_SPRINT_GIFT',
);
export type PAY_CATEGORY = MemberOf<typeof PAY_CATEGORY>;

export const PAY_CURRENCY = names('CNY', 'DY_DIAMOND');
export type PAY_CURRENCY = MemberOf<typeof PAY_CURRENCY>;

export const PRICE_TYPE = names('ADV', 'COIN');
export type PRICE_TYPE = MemberOf<typeof PRICE_TYPE>;

/**
 * These rise with the card's level, so "at least level1" can be asked with >=, and none is falsy.
 */
export const GOD_CARD_LEVEL = numbers({ none: 0, level1: 1, level2: 2 });
export type GOD_CARD_LEVEL = MemberOf<typeof GOD_CARD_LEVEL>;

export const SHOP_CATEGORY = names(
  'GOLD',
  'DIAMOND',
  'VIP',
  'STAR',
  'WORLD_BOSS',
  'BOX',
  'FIRE_PHOENIX',
  'GOD_DEMON',
  'CHILING',
  'DIVINE_BLESSING',
);
export type SHOP_CATEGORY = MemberOf<typeof SHOP_CATEGORY>;

export const LOTTERY_CATEGORY = names('SKIN', 'WUHUN', 'PET', 'SKIN2');
export type LOTTERY_CATEGORY = MemberOf<typeof LOTTERY_CATEGORY>;

/**
 * Wheels have 1 to 7, sprints 101 to 108, and BUFF1_CL 201. A sprint is not its wheel plus 100:
 * WHEEL_PET is 2, but 102 is SPRINT_GEMSTONE and SPRINT_PET is 101. Pairs need an explicit
 * mapping.
 */
export const ACTIVITY_ID = numbers({
  WHEEL_SKIN1: 1,
  WHEEL_PET: 2,
  WHEEL_WUHUN: 3,
  WHEEL_BAOSHI: 4,
  WHEEL_RUNE: 5,
  WHEEL_TREASURE_HUNT: 6,
  WHEEL_SKIN2: 7,
  SPRINT_PET: 101,
  SPRINT_GEMSTONE: 102,
  SPRINT_RUNE: 103,
  SPRINT_TREASURE_HUNT: 104,
  SPRINT_SKIN1: 105,
  SPRINT_WUHUN: 106,
  SPRINT_XUEJING: 107,
  SPRINT_SKIN2: 108,
  BUFF1_CL: 201,
});
export type ACTIVITY_ID = MemberOf<typeof ACTIVITY_ID>;

/**
 * INIT and NOT_OPEN are separate values, so code that asks whether an activity is running should
 * compare with IN_PROGRESS instead of excluding one of them.
 */
export const ACTIVITY_STAGE = names('INIT', 'NOT_OPEN', 'IN_PROGRESS', 'WAITING');
export type ACTIVITY_STAGE = MemberOf<typeof ACTIVITY_STAGE>;

export const ACTIVITY_TYPE = numbers({ DEFAULT: 0, PERMANENT: 1, CUSTOM: 2 });
export type ACTIVITY_TYPE = MemberOf<typeof ACTIVITY_TYPE>;

/**
 * Success is 0 and failures are negative, the reverse of GAME_END_CODE, where success is 1. A
 * truth test would take each failure for a success.
 */
export const ACTIVITY_CODE = numbers({
  SUCCESS_GET: 0,
  NO_CONFIG: -1,
  DEPENDENCY_NOT_OPEN: -2,
  UNKNOWN_ERROR: -3,
});
export type ACTIVITY_CODE = MemberOf<typeof ACTIVITY_CODE>;

/** What a task counts. */
export const E_BASE_TASK_MESSEGE = names(
  'GET_ITEM',
  'CONSUME_ITEM',
  'WATCH_AD_VIDEO',
  'SIGN',
  'SHARE_SUCCESS_AMOUNT',
  'JOIN_MAIN_STAGE',
  'JOIN_CHAOS_DUNGEONS',
  'JOIN_ELEMENT_DUNGEONS',
  'OPEN_WEAPON_BOX',
  'OPEN_PROP_BOX',
  'DO_ONCE_PET_FEED',
  'SHARE_SIMPLE',
  'LOTTERY_PET',
  'JOIN_TEAM_STAGE',
  'TREASURE_HUNT_BLOCK',
  'LOTTERY_BOX',
  'LOTTERY_SOUL',
  'LOTTERY_SKIN1',
  'LOTTERY_SKIN2',
);
export type E_BASE_TASK_MESSEGE = MemberOf<typeof E_BASE_TASK_MESSEGE>;

/** What a sprint's gift costs: `pay` the game's own pay currency, `pay_currency` real money. */
export const E_GIFT_TYPE = names('pay', 'pay_currency', 'free');
export type E_GIFT_TYPE = MemberOf<typeof E_GIFT_TYPE>;

export const E_GIFT_LIMIT_TYPE = numbers({ DAILY: 1, ROUND: 2 });
export type E_GIFT_LIMIT_TYPE = MemberOf<typeof E_GIFT_LIMIT_TYPE>;

export const EQUIPMENT_PART = names(
  'WEAPON',
  'HAND_GUARD',
  'NECKLACE',
  'RING',
  'HEADWEAR',
  'TOP',
  'BOTTOMS',
  'BOOTS',
);
export type EQUIPMENT_PART = MemberOf<typeof EQUIPMENT_PART>;

/**
 * With none at 0 and lock at 1, a truth test gives the right answer here.
 */
export const EQUIPMENT_LOCK_STATE = numbers({ none: 0, lock: 1 });
export type EQUIPMENT_LOCK_STATE = MemberOf<typeof EQUIPMENT_LOCK_STATE>;

/**
 * Each corrupted state is the plain one plus 4: seal 1 becomes corruption_seal 5, and blasphemyed
 * 3 becomes 7. For 6, 6 & 4 shows the corruption and 6 & 3 gives 2, blasphemying. A state added in
 * between would break this relation.
 */
export const EQUIPMENT_ENTRY_STATE = numbers({
  none: 0,
  seal: 1,
  blasphemying: 2,
  blasphemyed: 3,
  corruption: 4,
  corruption_seal: 5,
  corruption_blasphemying: 6,
  corruption_blasphemyed: 7,
});
export type EQUIPMENT_ENTRY_STATE = MemberOf<typeof EQUIPMENT_ENTRY_STATE>;

/**
 * Here the corrupted form lies 2 above the plain one, opened 1 with 3 and breaked 2 with 4, and
 * close has none. The arithmetic of EQUIPMENT_ENTRY_STATE does not carry over.
 */
export const EQUIPMENT_GEMSTONE_SLOT_STATE = numbers({
  close: 0,
  opened: 1,
  breaked: 2,
  corruption_opened: 3,
  corruption_breaked: 4,
});
export type EQUIPMENT_GEMSTONE_SLOT_STATE = MemberOf<typeof EQUIPMENT_GEMSTONE_SLOT_STATE>;

/** Sets of clothing: in battle, on screens, on the main screen. */
export const CLOTHING_TYPE = numbers({ NORMAL: 1, BIG: 2, ZJM: 3 });
export type CLOTHING_TYPE = MemberOf<typeof CLOTHING_TYPE>;

export const FREE_TYPE = names('SHARE', 'WATCH_AD', 'DESKTOP');
export type FREE_TYPE = MemberOf<typeof FREE_TYPE>;

/**
 * CMD.exec passes these on only when truthy, which non-empty strings are; a page numbered 0 would
 * never open. A page that tables should open by command also needs an entry in the PAGES map of
 * CMD.
 */
export const MAIN_PAGE = names('SHOP', 'ROLE', 'EXPLORE', 'PROP', 'CAMP');
export type MAIN_PAGE = MemberOf<typeof MAIN_PAGE>;

/**
 * UNKNOWN is 0 and the other members are not, so a truth test asks whether the channel is known.
 */
export const CHANNEL_ID = numbers({ UNKNOWN: 0, TOUTIA: 147, WECHAT: 138, IOS: 167, TAPTAP: 134 });
export type CHANNEL_ID = MemberOf<typeof CHANNEL_ID>;

export const TITLE_TYPE = names('NORMAL', 'WORLD_BOSS', 'POWER', 'STAGE');
export type TITLE_TYPE = MemberOf<typeof TITLE_TYPE>;

/**
 * Colours as six hex digits, red, green, blue, without a leading '#': '64ffd5' is 100, 255, 213.
 * The keys end at level5, so a key built from a higher quality reads as undefined.
 */
export const QUALITY_COLOR = {
  level0: 'ffffff',
  level1: '64ffd5',
  level2: '88d6ff',
  level3: 'e69aff',
  level4: 'fefc31',
  level5: 'fe8c92',
} as const;
export type QUALITY_COLOR = MemberOf<typeof QUALITY_COLOR>;

export const WEAPON_MOUDLUE_2_NAME = {
  HAND_GUN: '手枪',
  SNIPER_RIFLE: '狙击枪',
  DAGGER: '匕首',
  HAMMER_AXE: '锤斧',
} as const;
/**
 * This type covers the displayed names, not the keys; for a parameter that takes HAND_GUN or
 * DAGGER use keyof typeof WEAPON_MOUDLUE_2_NAME.
 */
export type WEAPON_MOUDLUE_2_NAME = MemberOf<typeof WEAPON_MOUDLUE_2_NAME>;

/** A clip that plays once counts as ended beyond this share of its length. */
export const SPINE_ANI_END_RATIO = 0.99;
/**
 * At 1 a scale leaves the size as it is.
 */
export const ROLE_SCALE = 1;
/** The scale of heroes and monsters; bosses have their own. */
export const ACTOR_SCALE = 1;
/** In degrees. */
export const DEFAULT_SEARCH_ANGLE = 10;
/** Covers the whole map. */
export const MAX_SEARCH_RANGE = 10000;
export const DYNAMIC_ATLAS_GRID_SIZE = 128;
/** The distance between the border points of an exported navigation mesh. */
export const EXPORT_MAP_GAP = 500;
export const DIS_EXCHANGE = 1;

/** These vectors are shared: read them, never change them. */
export const VEC2_ZERO: Readonly<Vec2> = Object.freeze(new Vec2(0, 0));
/**
 * Unit vectors along the axes, with y growing upwards: VEC2_TOP is (0, 1). Being frozen, they
 * throw when module code assigns to one of their own fields, so copy one before calculating in
 * place.
 */
export const VEC2_RIGHT: Readonly<Vec2> = Object.freeze(new Vec2(1, 0));
export const VEC2_LEFT: Readonly<Vec2> = Object.freeze(new Vec2(-1, 0));
export const VEC2_TOP: Readonly<Vec2> = Object.freeze(new Vec2(0, 1));
export const VEC2_BOTTOM: Readonly<Vec2> = Object.freeze(new Vec2(0, -1));
export const VEC3_ZERO: Readonly<Vec3> = Object.freeze(new Vec3(0, 0, 0));
export const VEC3_ONE: Readonly<Vec3> = Object.freeze(new Vec3(1, 1, 1));
/**
 * Used as a scale, this halves each axis.
 */
export const VEC3_ZERO_DOT_TWO: Readonly<Vec3> = Object.freeze(new Vec3(0.5, 0.5, 0.5));

/**
 * The line breaks are part of the PEM text, and a template literal keeps every character, so
 * indenting these lines would put spaces into the key.
 */
export const PUBLICK_KEY = `-----BEGIN PUBLIC KEY-----
MIGfMA0GCSqGSIb3DQEBAQUAA4GNADCBiQKBgQC5BzY2nRtZqX/WyG29oTZcKd5q
GE83lOmhZVP0RQMhShj84kL14F0MxFcL/txplBwzB5R4qtzUkVYxoOXstW7QpLq0
3MJxuNPl9n00HBcFzuT+50XYI5gNMXvol5dEUWeq4XlkcI4dUJyy5oMCMR21rRfq
2gjivtmJrB0GvC28twIDAQAB
-----END PUBLIC KEY-----`;

/** Limits of the drawing order, and switches of the developer menu. */
export class Const {
  /** Above everything else. */
  static readonly MAX_ZINDEX = 32767;
  /**
   * Together with MAX_ZINDEX this is the range of a signed 16-bit integer. The layers have to fit
   * in with the part that follows y: above EFFECT_FRONT at 9000 there is room for 23767, below
   * BACKGROUND at -10000 for 22768.
   */
  static readonly MIN_ZINDEX = -32768;
  static readonly DEBUG_MOVE_SPEED = 1;
  /**
   * The same text as ITEM_FLAG.COIN, written a second time, so the two have to change together.
   */
  static readonly ITEM_FLAG_COIN = 'COIN';
  /**
   * 0 is a valid id here, so a missing role id must be tested against undefined or null, not by
   * truth.
   */
  static readonly MAIN_ROLE_ID = 0;
  static readonly FIX_AMPLIFY_BUFF = 'FIX_AMPLIFY_BUFF';
  static readonly PERSENT_AMPLIFY_BUFF = 'PERSENT_AMPLIFY_BUFF';
  static readonly REINCARNATION_USE_HOUR = 2;
  static readonly ALTAR_OFFERRING_USE_HOUR = 4;
  static readonly MAX_RUNE_QUALITY = 11;

  /** Collider shapes and attack shapes stay drawn. */
  declare static DETECTION_DEBUG: boolean;
  /**
   * The declared switches create no field by themselves; the property comes from the loop below.
   * One declared here but missing from DEBUG_SWITCHES would compile and read as undefined.
   */
  declare static GAME_LAYER_DEBUG: boolean;
  declare static FIGHT_LOG_DEBUG: boolean;
  declare static INVINCIBLE_DEBUG: boolean;
  declare static ROLE_ATTACK_DEBUG: boolean;
  declare static MAGIC_DEBUG: boolean;
  declare static DELAUNAY_TRIANGLATION_DEBUG: boolean;
  declare static DEBUG_TRIANGULATION: boolean;
  declare static FIGHT_POS_DEBUG: boolean;
  declare static DYNAMIC_ATLAS_DEBUG: boolean;
  declare static CHAR_ATLAS_DEBUG: boolean;
}

/**
 * The satisfies clause rejects a name that Const does not have, but does not notice one that is
 * left out.
 */
const DEBUG_SWITCHES = [
  'DETECTION_DEBUG',
  'GAME_LAYER_DEBUG',
  'FIGHT_LOG_DEBUG',
  'INVINCIBLE_DEBUG',
  'ROLE_ATTACK_DEBUG',
  'MAGIC_DEBUG',
  'DELAUNAY_TRIANGLATION_DEBUG',
  'DEBUG_TRIANGULATION',
  'FIGHT_POS_DEBUG',
  'DYNAMIC_ATLAS_DEBUG',
  'CHAR_ATLAS_DEBUG',
] as const satisfies readonly (keyof typeof Const)[];

// Each switch follows the build's own flag, which is known only after this module, until somebody sets it.
for (const name of DEBUG_SWITCHES) {
  // Declared inside the loop body, so each switch closes over a variable of its own. Undefined
  // means that nobody has set it.
  let value: boolean | undefined;
  // Defined this way the switches are not enumerable, so Object.keys(Const) does not list them,
  // and defining one a second time throws.
  Object.defineProperty(Const, name, {
    // ?? keeps a false that was set, so a switch can be off while the engine's DEBUG is true.
    // Before links has an engine, an unset switch reads false, and it follows DEBUG from then on,
    // as nothing is stored by reading.
    get: () => value ?? links.engine?.DEBUG ?? false,
    // Whatever is set stays in force, and a boolean cannot lead back to following the engine's
    // flag.
    set: (next: boolean) => {
      value = next;
    },
  });
}
