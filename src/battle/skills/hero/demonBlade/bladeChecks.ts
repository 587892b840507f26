/*
 * Yes-or-no questions about a blow, a fighter or the player's hero, answered afresh from their
 * present state at each call.
 */
import { db } from '../../../../config/db';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { _GameContext } from '../../../runtime/_GameContext';

const SWORDSMAN = 'profession_1';
const AWAKENED_FROM = 4;

export function isKnifeHit({ hurtTypes }: FightParams): boolean {
  // The whole tag must match, so a blow tagged only YAO_ZHAN is not a knife hit.
  return hurtTypes.includes('YAO_ZHAN_MIE');
}

export function isCommonOrElite({ category }: FightActor): boolean {
  return category === 'MONSTER' || category === 'ELITE';
}

export function hasZhan({ buffSystem }: FightActor): boolean {
  return buffSystem.getBuffsByEntryLogicId('DEBUFF_ZHAN').length > 0;
}

export function hasMie({ buffSystem }: FightActor): boolean {
  return buffSystem.getBuffsByEntryLogicId('DEBUFF_MIE').length > 0;
}

/** Asks about the player's hero, also for an ally's skill. */
export function isAwakenedSwordsman(context: _GameContext): boolean {
  const profession = db.get_from_role_profession_db(context.mgrRole_getProfession(), true);
  // Level 4 passes and 3 does not. Without a profession row the answer is false and the level is
  // not asked for.
  return profession?.category === SWORDSMAN && context.mgrRole_getAwakeningLevel() >= AWAKENED_FROM;
}
