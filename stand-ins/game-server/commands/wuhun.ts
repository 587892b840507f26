/*
 * Keeps a role's souls: which one is worn, its locks, its talents and its proficiency. Requests
 * first pass ownSoul, or talentOf where talents are concerned, so a soul that the role lacks is
 * refused before anything is spent or changed. Levels and experience live in maps keyed by soul id
 * within one record. Battles feed the experience through the upkeep, and addExp turns it into
 * levels and sends the new maps to the client.
 */
import { ITEM_ID, TRAINING_MODES } from '../../../src/config/Const';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { sumPairs } from '../../../src/role/attributeSums';
import { SoulTalents, stepRowOf } from '../../../src/wuhun/SoulTalents';
import {
  lockIdsOf,
  lockPrice,
  neededProficiencyExp,
  ownedLockCount,
  soulOfLock,
} from '../../../src/wuhun/soulRules';
import { asStacks, type Call, type Pairs } from '../Call';
import type { Commands, SnapshotShare, Upkeep } from '../Commands';
import { idIn, text } from '../params';
import { Refusal } from '../Refusal';

/** As the prompt before a reset promises. */
const REFUND = 0.8;

function soulsOf(call: Call) {
  return call.record('mgrWuhun', {
    wuHunLearnedTalentLevel: {},
    wuHunProficientLevel: {},
    wuHunProficientExp: {},
  });
}

export const wuhunSnapshot: SnapshotShare = (call, snapshot) => {
  const soulId = call.role.record('mgrWuhun').curWuhunItemId;
  if (soulId) Object.assign(snapshot, { wuhunItemId: soulId, wuhunlevel: ownedLockCount(call.role, soulId) });
};

/** Each use of the soul's skill that the re-run has seen is one point of experience. */
export const proficiencyUpkeep: Upkeep = (call) => {
  const { battle } = call.player;
  // Waits for a finished battle with uses still to count, and leaves it alone while another role
  // of the account is the current one.
  if (battle?.state !== 'over' || !battle.soulUses || battle.roleId !== call.account.curRoleId) return;
  // Uses in a training mode earn nothing, but are still cleared below.
  if (!TRAINING_MODES.includes(battle.snap.mode))
    addExp(call, String(battle.snap.wuhunItemId), battle.soulUses);
  // Cleared so that the next upkeep does not pay for the same battle again.
  battle.soulUses = 0;
};

export const wuhunCommands: Commands = {
  wuhun_active(call, param) {
    const wuhunItemId = ownSoul(call, param.wuhunItemId);
    soulsOf(call).curWuhunItemId = wuhunItemId;
    return { wuhunItemId };
  },
  wuhun_uninstall(call) {
    soulsOf(call).curWuhunItemId = null;
  },
  wuhun_unlock_lock(call, param) {
    const lockId = idIn('wuhun_suo_db', param.suoId);
    ownSoul(call, soulOfLock(lockId));
    if (call.amountOf(lockId) > 0) throw new Refusal(SERVER_ERROR_CODE.UNLOCKED);
    const price = lockPrice(call.role, lockId);
    // An empty price means that the lock has no cost set up; it is refused rather than given for
    // free.
    if (!price.length) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
    // The amounts are made positive whichever sign the price carries, since spend is given what to
    // take.
    call.spend(price.map(([itemId, amount]) => [itemId, Math.abs(amount)]));
    call.grant([{ itemId: lockId, amount: 1 }]);
  },

  wuhun_talent_learn(call, param) {
    const { soulId, id, talents } = talentOf(call, param);
    if (!talents.canLearn(id)) throw new Refusal(SERVER_ERROR_CODE.CONDITION_NOT_MET);
    if (!talents.hasPointsFor(id)) throw new Refusal(SERVER_ERROR_CODE.COUNT_NOT_ENOUGH);
    // A step without a cost is free. The spend comes before the level is written, so a payment
    // that fails teaches nothing.
    call.spend(talents.stepOf(id)?.costItems ?? []);
    const learned = soulsOf(call).wuHunLearnedTalentLevel;
    // The soul's levels are replaced by a copy in which this talent is one higher; a first step
    // goes from 0 to 1.
    learned[soulId] = { ...talents.levels, [id]: talents.levelOf(id) + 1 };
    return learned;
  },

  /** All above the fork is given up. The token, which is all that the screen asks for, pays the new branch's first step. */
  wuhun_talent_reset_learn_to_here(call, param) {
    const { soulId, id, talents } = talentOf(call, param);
    if (!talents.canSwitchTo(id)) throw new Refusal(SERVER_ERROR_CODE.CONDITION_NOT_MET);
    call.spend([[ITEM_ID.WU_HUN_TALENT_RESET_COIN, 1]]);
    // Steps on this path keep their levels. Learned talents off the path are removed and their
    // costs partly returned.
    const path = talents.tree.pathTo(id, talents.isLearned);
    const levels = Object.entries(talents.levels);
    const paid = levels
      .filter(([learned]) => !path.includes(learned))
      .flatMap(([given, level]) => costOf(given, level));
    // The costs are summed by item before the rounding. Steps of 2 and 3 make 5 and return 4,
    // where rounding each alone would return 1 + 2 = 3.
    const refund = Object.entries(sumPairs(paid)).map(
      ([itemId, amount]) => [itemId, Math.floor(amount * REFUND)] as const,
    );
    const { wuHunLearnedTalentLevel } = soulsOf(call);
    wuHunLearnedTalentLevel[soulId] = {
      ...Object.fromEntries(levels.filter(([learned]) => path.includes(learned))),
      [path.find((step) => !talents.isLearned(step))!]: 1,
    };
    return { wuHunLearnedTalentLevel, itemDatas: call.grant(asStacks(refund)) };
  },

  debug_wuhun_proficient_add_level(call, param) {
    const soulId = ownSoul(call, param.wuhunItemId);
    // Adds the whole need of the present level, so experience already gained carries over. At the
    // top level there is no need, and nothing is added.
    addExp(call, soulId, neededProficiencyExp(soulId, soulsOf(call).wuHunProficientLevel[soulId] ?? 0) ?? 0);
  },
  // Infinity stays infinite as each need is taken off, so the loop in addExp ends when no further
  // level exists, and the experience is then set to 0.
  debug_wuhun_proficient_level_max: (call, param) => addExp(call, ownSoul(call, param.wuhunItemId), Infinity),
  debug_wuhun_proficient_level_reset(call, param) {
    const soulId = ownSoul(call, param.wuhunItemId);
    const { wuHunLearnedTalentLevel, wuHunProficientLevel, wuHunProficientExp } = soulsOf(call);
    const maps = { wuHunLearnedTalentLevel, wuHunProficientLevel, wuHunProficientExp };
    // These are the record's own maps, so deleting the key clears the soul's talents along with
    // its level and experience.
    for (const map of Object.values(maps)) delete map[soulId];
    return maps;
  },
};

function ownSoul(call: Call, value: unknown): string {
  const soulId = idIn('wuhun_db', value);
  if (call.amountOf(soulId) <= 0) throw new Refusal(SERVER_ERROR_CODE.NO_ITEM);
  return soulId;
}

/** A soul's talents open with its last lock. */
function talentOf(call: Call, param: { wuhunItemId?: unknown; talentId?: unknown }) {
  const soulId = ownSoul(call, param.wuhunItemId);
  if (ownedLockCount(call.role, soulId) < lockIdsOf(soulId).length) throw new Refusal(SERVER_ERROR_CODE.LOCK);
  return { soulId, id: text(param.talentId), talents: new SoulTalents(call.role, soulId) };
}

/** The cost of all steps up to this level. */
function costOf(talentId: string, level: number): Pairs {
  // Steps are counted from the level they start at, so level 2 adds the costs of steps 0 and 1.
  return Array.from({ length: level }, (_, from) => stepRowOf(talentId, from)?.costItems ?? []).flat();
}

function addExp(call: Call, soulId: string, gained: number): void {
  const { wuHunProficientLevel, wuHunProficientExp } = soulsOf(call);
  let level = wuHunProficientLevel[soulId] ?? 0;
  let exp = (wuHunProficientExp[soulId] ?? 0) + gained;
  let needed = neededProficiencyExp(soulId, level);
  // One gain can pass several levels. With needs of 10 and then 20, an experience of 35 leaves 25,
  // then 5, two levels up. An undefined need marks the top level.
  while (needed !== undefined && exp >= needed) {
    exp -= needed;
    needed = neededProficiencyExp(soulId, ++level);
  }
  wuHunProficientLevel[soulId] = level;
  // At the top level what is left over is dropped.
  wuHunProficientExp[soulId] = needed === undefined ? 0 : exp;
  call.push(SERVER_2_CLIENT_CMD.WUHUN_PROFICIENT_UPDATE, { wuHunProficientLevel, wuHunProficientExp });
}
