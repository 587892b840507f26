/*
 * Runs the weekly world boss from its entry gate to its rewards. The gate checks the phase, takes
 * a ticket and notes phase and week in the role's storage; the snapshot reads the phase from
 * there, and the end of the battle settles by the snapshot's phase and the noted week. Phases with
 * a health total are measured by progress in percent, the others by raw damage, and that split
 * runs through score, rewards and quick start.
 */
import { GAME_MODE, WORLD_BOSS_ENTRY_TYPE } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { PLAY_METHOD } from '../../../src/config/PLAY_METHOD';
import type { Row } from '../../../src/config/tables';
import { floorExact } from '../../../src/core/helpers/rounding';
import type { ItemStack } from '../../../src/items/itemTypes';
import type { WeeklyBoss } from '../../../src/modes/worldBoss/mgrWorldBoss';
import {
  BOSS_SCORE,
  barsBrokenBy,
  bossConfig,
  challengeStartOf,
  hpAmong,
  isForRole,
} from '../../../src/modes/worldBoss/worldBossRules';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { RANK_IDS } from '../../../src/social/ranks/RankEntry';
import { rankWeekOf } from '../../../src/social/ranks/weeks';
import { asStacks, type Call } from '../Call';
import type { Commands, Gates, SnapshotShare } from '../Commands';
import { bossWeekOf } from '../leaderboards';
import { demandUnlocked, settleBattle } from '../modeRuns';
import { fieldsOf, rowOf, whole } from '../params';
import { Refusal } from '../Refusal';
import { enterResult, resultsOf } from '../standings';
import { grantForAd } from './ads';
import { takeIdentity } from './ranks';

type Phase = Row<'world_boss_phase_db'>;

/** The share of a phase's rewards that a run gets even when it has barely scratched the boss. */
const LEAST_SHARE = 0.3;

/**
 * The current phase is the highest one open to the role. The progress map holds the best
 * percentage by phase id, and the list holds the phases whose first reward has been claimed.
 */
function progressOf(call: Call) {
  return call.record('mgrWorldBoss', {
    curWorldBossPhase: 1,
    maxWorldBossPhaseProgress: {},
    obtainFirstRewardPhasees: [],
  });
}

/** The last run that the gate has let through. */
function runOf({ roleStorage }: Call): { phase: number; week: number } {
  return (roleStorage.worldBossRun ??= { phase: 1, week: 0 });
}

function resultOf(call: Call, week = bossWeekOf(call.nowS)) {
  // The zeros come first and a stored result overwrites them. A week without a result spreads
  // undefined, which adds nothing, so callers get zeros.
  return { score: 0, damage: 0, ...resultsOf(call)[RANK_IDS.WORLD_BOSS]?.[week] };
}

/** An affix, a domain and an exposure, the same for all players. Each kind turns at a pace of its own. */
function bossOf({ nowS }: Call): WeeklyBoss {
  const week = bossWeekOf(nowS);
  const bosses = Object.values(db.get_world_boss_db());
  const { id: bossId, PREFAB } = bosses[week % bosses.length];
  // Entries that the boss already has by birth are left out of the choice, so none is given twice.
  const inborn = rowOf('monster_prefab_db', PREFAB).entryIds ?? [];
  const { SPECIAL, AREA, REDUCE } = WORLD_BOSS_ENTRY_TYPE;
  const bossEntries = [SPECIAL, AREA, REDUCE].map((kind, i) => {
    const choices = Object.values(db.get_world_boss_entry_db()).filter(
      ({ id, type }) => type === kind && !inborn.includes(id),
    );
    // The first kind moves on by one each week; the second and third gain a further one or two
    // steps after each full round. With three choices in week 7, floor(7 / 3) is 2, so the places
    // are 7 % 3 = 1, 9 % 3 = 0 and 11 % 3 = 2.
    return choices[(week + i * Math.floor(week / choices.length)) % choices.length].id;
  });
  return { bossId, bossEntries };
}

/** A phase that the role may attack now, and has a ticket for. */
function openPhase(call: Call, value: unknown): Phase {
  const phase = rowOf('world_boss_phase_db', whole(value, 1));
  demandUnlocked(call, PLAY_METHOD.WORLD_BOSS);
  if (call.nowS < challengeStartOf(call.nowS)) throw new Refusal(SERVER_ERROR_CODE.WORLD_BOSS_SETTLEMENT);
  const { awakeningLevel = 0 } = call.role.record('mgrRole');
  if (phase.id > progressOf(call).curWorldBossPhase || awakeningLevel < phase.awakeLevel)
    throw new Refusal(SERVER_ERROR_CODE.LOCK);
  // The ticket is only looked for here. The callers that use it up spend it themselves, while
  // world_boss_start just answers with the boss.
  if (call.amountOf(bossConfig().ticketId) < 1) throw new Refusal(SERVER_ERROR_CODE.NO_TICKET);
  return phase;
}

/** The ticket is taken with the battle's start, so that a start that fails on the way costs nothing. */
export const worldBossGates: Gates = {
  [GAME_MODE.WORLD_BOSS](call, { stageId, multiple }, ext) {
    const phase = openPhase(call, fieldsOf<{ worldBossCurPhase: number }>(ext).worldBossCurPhase);
    // The stage comes with the request, so it must be the stage of this week's boss, and a
    // multiple other than 1 is refused.
    if (stageId !== rowOf('world_boss_db', bossOf(call).bossId).stageId || multiple !== 1)
      throw new Refusal(SERVER_ERROR_CODE.INVAILD_PARAM);
    call.spend([[bossConfig().ticketId, 1]]);
    // Written after the spend, so a refused start leaves the former run's phase and week in place.
    Object.assign(runOf(call), { phase: phase.id, week: bossWeekOf(call.nowS) });
  },
};

export const worldBossSnapshot: SnapshotShare = (call, snapshot) => {
  // Snapshots of other modes are left as they are.
  if (snapshot.mode !== GAME_MODE.WORLD_BOSS) return;
  const { bossEntries } = bossOf(call);
  snapshot.worldBossBaseConfig = bossConfig();
  snapshot.worldBossCurPhase = runOf(call).phase;
  // The entries are split by whom they act on: those for the role go into one list and the rest
  // into the boss's.
  snapshot.worldBossRoleEntry = bossEntries.filter(isForRole);
  snapshot.worldBossCurBossEntries = bossEntries.filter((entryId) => !isForRole(entryId));
  // The boss pays by the damage that he has taken, and leaves nothing on the field.
  for (const monster of snapshot.allRoomMonsterInfos.flat()) monster.dropItems = [];
};

export const worldBossCommands: Commands = {
  world_boss_get_info: (call) => ({ ...bossOf(call), historyDamage: resultOf(call).damage }),

  world_boss_start(call, param) {
    openPhase(call, param.phase);
    return bossOf(call);
  },

  /** The damage is the re-run's and the phase is the snapshot's, whatever the player says. */
  world_boss_end: (call, param) =>
    settleBattle(call, GAME_MODE.WORLD_BOSS, ({ snap, bossDamage }) => {
      takeIdentity(call, param);
      const phase = rowOf('world_boss_phase_db', snap.worldBossCurPhase!);
      // Damage counts as a result only in a phase without a health total; elsewhere progress takes
      // its place.
      const damage = phase.bHaveHp ? 0 : Math.floor(bossDamage);
      // Progress is cut down to a tenth of a percent and capped at 100. Damage of 1000 against
      // 3000 health gives 333.3, then 333, then 33.3.
      const progress = phase.bHaveHp
        ? Math.min(100, floorExact((1000 * bossDamage) / hpAmong(phase.attributes)) / 10)
        : 0;
      const record = progressOf(call);
      const best = record.maxWorldBossPhaseProgress;
      // A weaker run never lowers the stored best, which quick start pays by.
      if (progress > (best[phase.id] ?? 0)) best[phase.id] = progress;
      // Clearing an earlier phase again must not open another one, so the phase has to be the
      // current one.
      if (progress === 100 && phase.id === record.curWorldBossPhase) record.curWorldBossPhase++;

      const score = scoreOf(phase, progress, damage);
      // Entered before the answer is built, so the historyDamage below already includes a run of
      // the present week. A run without damage enters nothing and gets no rewards.
      const bUploadRank = bossDamage > 0 && enterScore(call, score, damage);
      return {
        rewards: bossDamage > 0 ? pay(call, phase, progress, damage) : [],
        historyDamage: resultOf(call).damage,
        score,
        bUploadRank,
        curWorldBossPhase: record.curWorldBossPhase,
        maxWorldBossPhaseProgress: best,
        progress,
      };
    }),

  world_boss_quick_start(call, param) {
    const phase = openPhase(call, param.phase);
    const progress = progressOf(call).maxWorldBossPhaseProgress[phase.id] ?? 0;
    const { damage } = resultOf(call);
    // A phase with health needs stored progress of its own; the other kind needs damage from this
    // week's result.
    if (!(phase.bHaveHp ? progress : damage)) throw new Refusal(SERVER_ERROR_CODE.NO_HISTORY_DAMAGE);
    // Damage that has not broken a single bar is not enough for a quick start.
    if (!phase.bHaveHp && barsBrokenBy(damage) < 1) throw new Refusal(SERVER_ERROR_CODE.NOT_ENOUGH_ITEM);
    // Spent after all the refusals above, so a refused quick start keeps its ticket.
    call.spend([[bossConfig().ticketId, 1]]);
    return { rewards: pay(call, phase, progress, damage) };
  },

  world_boss_obtain_first_reward(call, param) {
    const { id, firstRewards } = rowOf('world_boss_phase_db', whole(param.phase, 1));
    const { curWorldBossPhase, obtainFirstRewardPhasees } = progressOf(call);
    // A phase counts as cleared once the current phase has moved past it, so the current one
    // itself is refused.
    if (id >= curWorldBossPhase) throw new Refusal(SERVER_ERROR_CODE.PROGRESS_NOT_REACHED);
    call.claimOnce(obtainFirstRewardPhasees, id, asStacks(firstRewards));
    return { obtainFirstRewardPhasees, rewards: firstRewards };
  },

  world_boss_add_ad_ticket(call) {
    const { ticketAdEventId, ticketId, adTicketAmount } = bossConfig();
    grantForAd(call, ticketAdEventId, [[ticketId, adTicketAmount]]);
  },
};

/** Damage too small to be told from a phase's progress counts as the last phase cleared. */
function scoreOf({ id, bHaveHp }: Phase, progress: number, damage: number): number {
  // Progress adds to the phase's base, so 45.5 percent in phase 3 scores three times perPhase plus
  // 45.5. In a phase without health, small damage scores as the phase before it at 100 percent.
  if (bHaveHp) return id * BOSS_SCORE.perPhase + progress;
  return damage > BOSS_SCORE.highestOfPhases ? damage : (id - 1) * BOSS_SCORE.perPhase + 100;
}

/** True when the leaderboard has changed. A run that ends after its week has comes too late for it. */
function enterScore(call: Call, score: number, damage: number): boolean {
  const { week } = runOf(call);
  if (week !== rankWeekOf(call.nowS)) return false;
  // A copy made before the new result is entered, so the comparison at the end still sees the old
  // score.
  const before = resultOf(call, week);
  // Score and damage keep their own maximum, so the two may come from different runs.
  enterResult(call, RANK_IDS.WORLD_BOSS, week, {
    score: Math.max(score, before.score),
    damage: Math.max(damage, before.damage),
  });
  return score > before.score;
}

function pay(call: Call, { bHaveHp, rewards }: Phase, progress: number, damage: number): ItemStack[] {
  // Turns the run into a part from 0 to 1 of what the phase can give: percent for a health phase,
  // broken bars out of all bars for the other.
  const done = bHaveHp
    ? progress / 100
    : barsBrokenBy(damage) / Object.keys(db.get_world_boss_blood_db()).length;
  // At 50 percent the share is 0.3 + 0.7 * 0.5 = 0.65, so a reward of 10 pays 6 after rounding
  // down. Full progress pays the whole amount.
  const share = LEAST_SHARE + (1 - LEAST_SHARE) * done;
  return call.grant(rewards.map(([itemId, amount]) => ({ itemId, amount: floorExact(amount * share) })));
}
