import { DAY_S } from '../../src/core/helpers/calendar';
import { bossConfig } from '../../src/modes/worldBoss/worldBossRules';
import { RANK_IDS, type RankId, type RankSnapshot } from '../../src/social/ranks/RankEntry';
import { rankWeekOf } from '../../src/social/ranks/weeks';
import type { ServerEntry } from '../host-sdk/Ranks';
import type { Call } from './Call';
import { rivalsOf } from './rivals';
import { ownRolesOf, portraitOf, rankUidOf, resultsOf, stageOf } from './standings';

type World = Pick<Call, 'players' | 'referee' | 'now'>;

export interface Standing {
  uid: string;
  score: number;
  portrait(): RankSnapshot;
}

/** The world boss's week stays on show through the settlement that follows it. */
export function bossWeekOf(timeS: number): number {
  return rankWeekOf(timeS - bossConfig().settlementDay * DAY_S);
}

/** The sample players and the real ones, the best first. The stages' leaderboard knows no weeks. */
export function standingsOf(world: World, rankId: RankId, week: number): Standing[] {
  const real = world.players
    .all()
    .flatMap((player) => ownRolesOf(player, world))
    .map((call) => ({
      uid: rankUidOf(call),
      score: scoreOf(call, rankId, week),
      portrait: () => portraitOf(call),
    }));
  return [...rivalsOf(world, rankId, week), ...real]
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score);
}

/** What the host's rank service holds of a leaderboard. */
export function leaderboardOf(world: World, rankId: string, bLast: boolean): ServerEntry[] {
  const known = Object.values(RANK_IDS).find((id) => id === rankId);
  if (!known) return [];
  const week = (known === RANK_IDS.WORLD_BOSS ? bossWeekOf : rankWeekOf)(world.now / 1000) - Number(bLast);
  return standingsOf(world, known, week).map(({ uid, score, portrait }) => ({
    uid,
    score,
    // The power that a player is ranked by is the one that he has last had entered.
    batchUserData: { ...portrait(), ...(known === RANK_IDS.POWER && { fightPower: score }) },
  }));
}

function scoreOf(call: Call, rankId: RankId, week: number): number {
  if (rankId !== RANK_IDS.STAGE) return resultsOf(call)[rankId]?.[week]?.score ?? 0;
  const stageId = stageOf(call.role);
  return stageId > 1 ? stageId : 0;
}
