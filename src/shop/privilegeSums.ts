import { GOD_CARD_LEVEL, ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import { DAY_S } from '../core/helpers/calendar';
import type { Attributes } from '../role/attributeSums';
import type { RoleState } from '../role/RoleState';

/** A player has the level of the best card that he owns. */
export function godCardLevelOf(role: RoleState): GOD_CARD_LEVEL {
  if (role.amountOf(ITEM_ID.GOD_CARD_2) > 0) return GOD_CARD_LEVEL.level2;
  return role.amountOf(ITEM_ID.GOD_CARD_1) > 0 ? GOD_CARD_LEVEL.level1 : GOD_CARD_LEVEL.none;
}

export function godCardBenefits(role: RoleState, level = godCardLevelOf(role)): Attributes {
  return level ? Object.fromEntries(db.get_from_god_card_db(level)?.benefits ?? []) : {};
}

/** Of the stored level, also while VIP is locked. */
export function vipBenefits(role: RoleState, level = role.accountRecord('mgrVip').vipLevel ?? 0): Attributes {
  return Object.fromEntries(db.get_from_vip_db(level)?.benefits ?? []);
}

export function hasMonthCard(role: RoleState): boolean {
  const { monthCardOpenTime = 0, monthCardDuration = 0 } = role.record('mgrPayShop');
  return monthCardOpenTime > 0 && role.nowS() <= monthCardOpenTime + monthCardDuration * DAY_S;
}

export function monthCardBenefits(role: RoleState): Attributes {
  return hasMonthCard(role) ? { ROLE_EXP_BONUS: 0.1 } : {};
}
