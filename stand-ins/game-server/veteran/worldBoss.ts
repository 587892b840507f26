import { bossConfig } from '../../../src/modes/worldBoss/worldBossRules';
import { RANK_IDS } from '../../../src/social/ranks/RankEntry';
import { rankWeekOf } from '../../../src/social/ranks/weeks';
import type { Start } from '../Commands';
import { enterResult } from '../standings';

/** He is on the week's leaderboard with a part of the third phase, and has a first reward to take. */
export const worldBossVeteran: Start = (call) => {
  Object.assign(call.record('mgrWorldBoss', {}), {
    curWorldBossPhase: 3,
    maxWorldBossPhaseProgress: { 1: 100, 2: 100, 3: 37.5 },
    obtainFirstRewardPhasees: [1],
  });
  enterResult(call, RANK_IDS.WORLD_BOSS, rankWeekOf(call.nowS), { score: 3037.5 });
  call.grant([{ itemId: bossConfig().ticketId, amount: 5 }]);
};
