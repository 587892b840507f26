import type { ATTRIBUTE } from '../../../config/Const';
import type { Point } from '../Point';

/** Attributes that a base record may hold but that no fighter answers. */
type Unread =
  | 'DROP_RATIO'
  | 'LIGHTNING_HIT_DAMAGE_INCREASE'
  | 'THUNDER_DAMAGE_INCREASE'
  | 'ROLE_EXP_BONUS'
  | 'EQUIP_SOCKETING_SUCCESS_RATE'
  | 'AYBSS_TICKET_FREE_AMOUNT'
  | 'EQUIP_GOD_CASTING_MATERIAL_COSUME'
  | 'SHOP_GOODS_DISCOUNT'
  | 'TREASURE_HUNT_ENERGY_FREE_AMOUNT'
  | 'MAIN_KILL_DROP_ADD_RATIO';

/** What a fighter answers for each attribute: `fighter.ATTACK`. */
export type Attributes = {
  readonly [K in Exclude<ATTRIBUTE, Unread>]: K extends 'PREFAB_URL' ? string : number;
};

/** A fighter's base values by attribute; an absent one counts as 0. */
export type AttributeRecord = Partial<Record<ATTRIBUTE, any>>;
export type AttributeValue = number | string | Point;
