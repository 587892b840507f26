/** Types of classes that are on their way; each line goes when its class arrives. */
export type MonsterBase = any;
export type ZuZhouWaWa = any;
export type Role = any;
export type RoleFriend = any;
export type Pet = any;
export type BOX = any;
export type DropItem = any;
export type LifeEffect = any;
export type EffSpine = any;
export type SkillSystemPart = any;
export const Const = { DETECTION_DEBUG: false };
export const MAX_SEARCH_RANGE = 10000;
export const ACTOR_CATEGORY_LAYER: Partial<Record<string, number>> = {
  BACKGROUND: -10000,
  FOREGROUND: 1000,
  BULLET: 2000,
  EFFECT: 6000,
  EFFECT_BACK: -2000,
  EFFECT_BACK_ADD: -4000,
  EFFECT_ADD: 8000,
  EFFECT_FRONT: 9000,
  LIGHT: 2000,
  FLOOD_LIGHT: 2000,
};
