import type { HURT_TYPE } from '../../config/Const';

/** Types of classes and constants that are on their way; each line goes when its module arrives. */
export type SceneNode = any;
export type QuadTreeNode = any;
export type LogicCollider = any;
export type LifeEffect = any;
export type EffSpine = any;

export const ACTOR_CATEGORY_LAYER: Readonly<Record<string, number>> = {
  BULLET: 2000,
  EFFECT: 6000,
  EFFECT_BACK: -2000,
  EFFECT_BACK_ADD: -4000,
  EFFECT_ADD: 8000,
  EFFECT_FRONT: 9000,
  BACKGROUND: -10000,
  FOREGROUND: 1000,
  LIGHT: 2000,
  FLOOD_LIGHT: 2000,
};
export const CAN_PACKABLE_LAYERS: readonly number[] = [1, 2];
export const HURT_CANT_HPSTEAL: Partial<Record<HURT_TYPE, boolean>> = { POISON: true };
export const SPINE_ANI_END_RATIO = 0.99;
