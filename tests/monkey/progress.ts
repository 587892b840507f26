import { db } from '../../src/config/db';
import type { RecordFields } from '../../src/core/managers/managerRecord';
import type { ItemStack } from '../../src/items/itemTypes';
import type { Player } from '../../stand-ins/game-server/Players';
import type { Program } from './program';

/** Values that each side changes in its own time. */
const OWN_PACE = new RegExp(
  [
    // The client never reads this counter, and no answer tells it.
    '^mgrEquipment.openHoleCounter$',
    // The client clears the slots in the morning, the server at the next gift. `lastGetTime` tells of each gift.
    '^mgrDailyEnegry.dailyEnegryRecord.timeSlotStatus',
    // The client begins the day of the ads' revenue when it is looked at, the server with the first ad.
    '^mgrVip.(adRevenue|lastAdRevenue)',
    // The client begins the record of a box that was never opened, the server with the first draw.
    String.raw`^mgrBoxLottery.lotteryDatas.\w+$`,
    // The server begins a new day's minutes, and the client hears of that with the next minute.
    '^mgrOnlineReward',
    // The choice for the next fight, which the server hears at its start.
    '^mgrGameStage.lastMultiple$',
    // When the client has last sent its power. The server only answers that.
    '^mgrGameStage.last(TimerUploadRankTime|UploadPower)$',
    // An order goes through the host, from which each side hears of its steps.
    '^mgrPay.curOrders',
  ].join('|'),
);

const LONGEST_ANSWER_S = 60;
const OFFER_S = db.get_from_secret_realm_base_config_db(1)!.duration;

interface Keeper {
  readonly RECORD_KEY: string;
  readonly recordFields: RecordFields;
}

/** By their paths, the values of the server's records that the client holds otherwise: its own, and the server's. */
export function differencesOf({ gameManagers, mgrAccount }: Program, player: Player): Map<string, string> {
  const { accountStorage: serverAccount, roleStorages } = player;
  const serverRole = roleStorages[serverAccount.mgrAccount.curRoleId];
  const found = new Map<string, string>();
  for (const manager of [mgrAccount as Keeper, ...gameManagers])
    for (const [field, { place, fresh }] of Object.entries(manager.recordFields)) {
      const [section, name] = typeof place === 'string' ? [place, field] : place;
      if (section !== 'serverAccount' && section !== 'serverRole') continue;
      const key = manager.RECORD_KEY;
      const kept = { serverAccount, serverRole }[section][key]?.[name] ?? fresh;
      compare(copyOf(manager[field as never]), copyOf(kept), `${key}.${field}`, found);
    }
  return found;
}

/** Without stacks of which nothing is left, and without a realm's offer that has run out: both sides leave them lying. */
function copyOf(value: unknown): unknown {
  return JSON.parse(JSON.stringify(value ?? null), (_, inner) => {
    if (Array.isArray(inner)) return inner.filter((one) => one?.amount !== 0).sort(byUuid);
    const bRealm = inner && 'stageId' in Object(inner) && 'startTime' in inner;
    return bRealm && Date.now() / 1000 > inner.startTime + OFFER_S ? null : inner;
  });
}

/** The order of the things in the bag is each side's own. */
function byUuid(one: ItemStack | null, other: ItemStack | null): number {
  return (one?.param?.uuid ?? 0) - (other?.param?.uuid ?? 0);
}

function compare(held: any, kept: any, path: string, found: Map<string, string>): void {
  if (Object.is(held, kept) || isSameTime(held, kept) || (isNothing(held) && isNothing(kept))) return;
  if ([held, kept].every((value) => value && typeof value === 'object')) {
    for (const key of new Set([...Object.keys(held), ...Object.keys(kept)]))
      compare(held[key], kept[key], `${path}.${key}`, found);
  } else if (!OWN_PACE.test(path)) {
    const [own, other] = [held, kept].map((value) => JSON.stringify(value)?.slice(0, 80));
    found.set(path, `${own}, not ${other}`);
  }
}

/** What was never set is no different from what has been begun with nothing in it. */
function isNothing(value: unknown): boolean {
  return !value || (typeof value === 'object' && Object.values(value).every(isNothing));
}

/** Both sides note by their own clocks when something has begun: the client with the answer, which may get lost first. */
function isSameTime(heldS: unknown, keptS: unknown): boolean {
  return Number(heldS) > 1e9 && Math.abs(Number(heldS) - Number(keptS)) < LONGEST_ANSWER_S;
}
