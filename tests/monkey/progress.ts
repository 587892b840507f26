import type { Program } from './program';

/** Fields that each side changes in its own time. */
const OWN_PACE = new RegExp(
  [
    // The client never reads this counter.
    'openHoleCounter$',
    // The client begins the day of the ads' revenue when it is looked at, the server with the first ad.
    '^\\.mgrVip\\.(adRevenue|lastAdRevenue)',
    // The client hears of these now and then: a new day's minutes, the power that it sends, the mail.
    '^\\.mgr(OnlineReward|RankPower|Email)\\b',
  ].join('|'),
);

type Progress = Record<string, any>;

/** All that the client knows of what the server keeps of the player. */
export function progressOf({ gameManagers, presentRecord, mgrSecretRealm }: Program): Progress {
  const records: Progress = {};
  for (const { RECORD_KEY: key } of gameManagers)
    records[key] = { ...presentRecord('serverAccount', key), ...presentRecord('serverRole', key) };
  // A stack that is used up counts as none.
  const stacks = Object.entries<{ amount: number }[]>(records.mgrItems.itemDatas);
  records.mgrItems = Object.fromEntries(
    stacks.map(([itemId, those]) => [itemId, those.filter(({ amount }) => amount)]),
  );
  // The server forgets an offer only when it makes the next.
  records.mgrSecretRealm = mgrSecretRealm.getSecretRealm();
  return JSON.parse(JSON.stringify(records));
}

/** Names each field that has changed, with both values. */
export function changesIn(before: any, after: any, path = ''): string[] {
  if (Object.is(before, after) || OWN_PACE.test(path) || isSameTime(before, after)) return [];
  if (isNothing(before) && isNothing(after)) return [];
  if (![before, after].every((value) => value && typeof value === 'object'))
    return [`${path}: ${JSON.stringify(before)?.slice(0, 80)} → ${JSON.stringify(after)?.slice(0, 80)}`];
  const keys = new Set([...Object.keys(before), ...Object.keys(after)]);
  return [...keys].flatMap((key) => changesIn(before[key], after[key], `${path}.${key}`));
}

/** What was never set is no different from what has been begun with nothing in it. */
function isNothing(value: unknown): boolean {
  return !value || (typeof value === 'object' && Object.values(value).every(isNothing));
}

/** Both sides note by their own clocks, in seconds, when something has begun. */
function isSameTime(before: unknown, after: unknown): boolean {
  return Number(before) > 1e9 && Math.abs(Number(before) - Number(after)) < 10;
}
