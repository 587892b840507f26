/*
 * Raises a role's level and awakening tier, and records for which levels the extra attributes were
 * obtained. All changes go through `grow`, which writes them into the role's record. Levels are
 * bounded by the maximum of the current tier; awakening moves to another tier and empties the list
 * of extras. The debug commands use the same steps without any payment.
 */
import { ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { range } from '../../../src/config/enumerations';
import { AD_EVENT_DB_ID } from '../../../src/config/ids/AD_EVENT_DB_ID';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { awakeningObstacle, maxLevelOf, mayBeEarnedWithoutAd } from '../../../src/role/levelRules';
import type { Growth } from '../../../src/role/mgrRole';
import type { Call } from '../Call';
import type { Commands } from '../Commands';
import { NEW_HERO } from '../newRole';
import { flag, rowOf, whole } from '../params';
import { Refusal } from '../Refusal';
import { hasEarnedAd, useEarnedAd } from './ads';

const MOST_ADDED_TIERS = 100;
const DEBUG_LEVELS = 10;

export const levelCommands: Commands = {
  role_level_up(call, param) {
    const bExtras = flag(param.bObtainExtraAttributes);
    // Taken out before `addLevel` changes the record, because the price is that of the level being
    // left: going from 4 to 5 costs the `needExp` of row 4.
    const { awakeningLevel, level } = growthOf(call);
    const growth = addLevel(call, bExtras);
    call.spend([[ITEM_ID.EXP, db.get_from_role_level_db(awakeningLevel, level)!.needExp]]);
    if (bExtras) payForExtras(call, growth.level, AD_EVENT_DB_ID.reward_level_up_all_get);
    return growth;
  },
  role_obtain_extra_attributes(call, param) {
    const level = whole(param.level, 1);
    const growth = growthOf(call);
    if (level > growth.level) throw new Refusal(SERVER_ERROR_CODE.LEVEL_NOT_REACHED);
    // Claimed without rewards: this only enters the level in the list and refuses one that is
    // already there.
    call.claimOnce(growth.extraObtainedLevels, level, []);
    payForExtras(call, level, AD_EVENT_DB_ID.reward_obtain_level_attribute);
    return growth.extraObtainedLevels;
  },
  role_awaken(call) {
    if (awakeningObstacle(call.role)) throw new Refusal(SERVER_ERROR_CODE.CONDITION_NOT_MET);
    call.spend(rowOf('role_awakening_db', growthOf(call).awakeningLevel).needMaterials);
    return awaken(call, 1);
  },

  debug_role_add_level(call, param) {
    const bExtras = flag(param.bObtainExtraAttributes);
    const { level, awakeningLevel } = growthOf(call);
    // From level 95 with a maximum of 100 it stops at 100, not 105.
    const last = Math.min(level + DEBUG_LEVELS, maxLevelOf(awakeningLevel));
    // The first step stands outside the loop so that a role already at its maximum is refused
    // instead of getting an unchanged answer.
    let growth = addLevel(call, bExtras);
    while (growth.level < last) growth = addLevel(call, bExtras);
    return growth;
  },
  debug_role_max_level(call) {
    const level = maxLevelOf(growthOf(call).awakeningLevel);
    return grow(call, { level, extraObtainedLevels: [...range(1, level)] });
  },
  debug_role_add_awakening_level: (call, param) =>
    awaken(call, whole(param.addLevel, -MOST_ADDED_TIERS, MOST_ADDED_TIERS), growthOf(call).level),
  debug_role_reincarnation: (call) => awaken(call, 1),
};

function growthOf(call: Call): Growth {
  return call.record('mgrRole', { level: 1, awakeningLevel: 0, extraObtainedLevels: [] });
}

/** Answers only the growth, without the rest of the role's record. */
function grow(call: Call, changes: Partial<Growth>): Growth {
  // `Object.assign` changes the record itself, so later calls of `growthOf` in the same command
  // see the new values.
  const { level, awakeningLevel, extraObtainedLevels } = Object.assign(growthOf(call), changes);
  return { level, awakeningLevel, extraObtainedLevels };
}

function addLevel(call: Call, bExtras: boolean): Growth {
  const { level, awakeningLevel, extraObtainedLevels } = growthOf(call);
  if (level >= maxLevelOf(awakeningLevel)) throw new Refusal(SERVER_ERROR_CODE.MAX_LEVEL);
  if (bExtras) extraObtainedLevels.push(level + 1);
  return grow(call, { level: level + 1 });
}

/**
 * Without a `level` the role falls back to that of a new hero. A level that is passed in is kept,
 * but cut to the maximum of the new tier.
 */
function awaken(call: Call, tiers: number, level = NEW_HERO.level): Growth {
  const awakeningLevel = growthOf(call).awakeningLevel + tiers;
  // Checked before anything is written, so a tier without a row, too high or below the first,
  // leaves the role as it was.
  rowOf('role_awakening_db', awakeningLevel, SERVER_ERROR_CODE.MAX_LEVEL);
  return grow(call, {
    awakeningLevel,
    level: Math.min(level, maxLevelOf(awakeningLevel)),
    extraObtainedLevels: [],
  });
}

/** The server hears nothing of shares and shortcuts: where they would do, it takes the player's word. */
function payForExtras(call: Call, level: number, adEventId: string): void {
  // An earned ad is used up even where the level could do without one. With no ad earned, such a
  // level passes free, and any other is left to `useEarnedAd`.
  if (hasEarnedAd(call, adEventId) || !mayBeEarnedWithoutAd(growthOf(call).awakeningLevel, level))
    useEarnedAd(call, adEventId);
}
