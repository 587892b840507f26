import { GOD_CARD_LEVEL, ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import type { Attributes } from '../role/attributeSums';
import type { RoleState } from '../role/RoleState';
import { isCardValid } from './pay/payRules';

/** A player has the level of the best card that he owns. */
export function godCardLevelOf(role: RoleState): GOD_CARD_LEVEL {
  if (role.amountOf(ITEM_ID.GOD_CARD_2) > 0) return GOD_CARD_LEVEL.level2;
  return role.amountOf(ITEM_ID.GOD_CARD_1) > 0 ? GOD_CARD_LEVEL.level1 : GOD_CARD_LEVEL.none;
}

export function godCardBenefits(role: RoleState, level = godCardLevelOf(role)): Attributes {
  return level ? Object.fromEntries(db.get_from_god_card_db(level)?.benefits ?? []) : {};
}

/** Cached by their rows, since every price on a screen asks for them. */
const vipBenefitMaps = new WeakMap<object, Attributes>();

/** The benefits of the stored level, also while VIP is locked. */
export function vipBenefits(role: RoleState, level = role.accountRecord('mgrVip').vipLevel ?? 0): Attributes {
  const pairs = db.get_from_vip_db(level, true)?.benefits ?? [];
  const benefits = vipBenefitMaps.get(pairs) ?? Object.fromEntries(pairs);
  vipBenefitMaps.set(pairs, benefits);
  return benefits;
}

/** The first card spares the player ads only after the day's share of them. */
export function isFreeOfAds(role: RoleState): boolean {
  const level = godCardLevelOf(role);
  if (level !== GOD_CARD_LEVEL.level1) return level === GOD_CARD_LEVEL.level2;
  return (role.record('mgrGodCard').todayAdCount ?? 0) >= db.get_from_gad_card_base_config_db(1)!.freeAdCount;
}

export function monthCardBenefits(role: RoleState): Attributes {
  return isCardValid(role, 'monthCard') ? { ROLE_EXP_BONUS: 0.1 } : {};
}
