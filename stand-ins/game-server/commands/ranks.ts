import { db } from '../../../src/config/db';
import { RANK_IDS, type RankId } from '../../../src/social/ranks/RankEntry';
import { holdsPlace, powerWeekOf, rankRewardsOf } from '../../../src/social/ranks/rankRules';
import { rankWeekOf } from '../../../src/social/ranks/weeks';
import { asStacks, type Call } from '../Call';
import type { Commands, Upkeep } from '../Commands';
import { standingsOf } from '../leaderboards';
import { sendMail, timedTitle } from '../mail';
import { memberOf, text } from '../params';
import { enterResult, powerOf, rankUidOf, resultsOf } from '../standings';

const TITLE_DAYS = 7;
const MOST_TEXT = 4000;

/** The leaderboards that pay each week, by the names that their mails give them. */
const WEEKLY = [
  [RANK_IDS.POWER, '战力榜'],
  [RANK_IDS.WORLD_BOSS, '世界首领讨伐榜'],
] as const;

export const rankCommands: Commands = {
  rank_power_upload(call) {
    const record = call.record('mgrRankPower', { historyPower: {} });
    const curPower = enterPower(call);
    const weekIdx = powerWeekOf(call.nowS);
    record.historyPower[weekIdx] = curPower;
    record.lastUpdateTime = call.nowS;
    return { curPower, weekIdx, lastUpdateTime: call.nowS };
  },

  /** The score that comes with it counts for nothing: the server knows every score better. */
  upload_rank_data(call, param) {
    if (memberOf(param.rankId, RANK_IDS) === RANK_IDS.POWER) enterPower(call);
    takeIdentity(call, param);
  },
};

/** A week's places are paid with the role's first command after its end, however much later that is. */
export const rankUpkeep: Upkeep = (call) => {
  for (const [rankId, name] of WEEKLY) {
    for (const [week, result] of Object.entries(resultsOf(call)[rankId] ?? {})) {
      if (result.bPaid || Number(week) >= rankWeekOf(call.nowS)) continue;
      result.bPaid = true;
      const place =
        1 + standingsOf(call, rankId, Number(week)).findIndex(({ uid }) => uid === rankUidOf(call));
      if (place) payPlace(call, { rankId, name, place });
    }
  }
};

/** The name and the avatar that others see. An empty one leaves the last. */
export function takeIdentity(call: Call, param: { nickName?: unknown; headIcon?: unknown }): void {
  const game = call.record('mgrGame', {});
  for (const field of ['nickName', 'headIcon'] as const)
    game[field] = text(param[field] ?? '', MOST_TEXT) || game[field];
}

function enterPower(call: Call): number {
  const score = powerOf(call.role);
  enterResult(call, RANK_IDS.POWER, rankWeekOf(call.nowS), { score });
  return score;
}

function payPlace(
  call: Call,
  { rankId, name, place }: { rankId: RankId; name: string; place: number },
): void {
  const rows = rankRewardsOf(rankId);
  const { rewards = [] } =
    rows.find((row) => holdsPlace(row, place)) ?? rows.find(({ rankRange }) => !rankRange.length) ?? {};
  const isTitle = (itemId: string): boolean => !!db.get_from_title_db(itemId, true);
  const lent = rewards.some(([itemId]) => isTitle(itemId)) ? `称号自领取起${TITLE_DAYS}天内有效。` : '';
  sendMail(call, {
    title: `${name}奖励`,
    content: `少侠在已结算的一期${name}中位列第${place}名，奖励随信奉上。${lent}`,
    attachments: asStacks(rewards).map((stack) =>
      isTitle(stack.itemId) ? timedTitle(stack.itemId, TITLE_DAYS) : stack,
    ),
  });
}
