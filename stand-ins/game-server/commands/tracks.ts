/*
 * Serves two reward tracks, the growth fund and the war order, whose levels pay out in two lanes.
 * `claimsOf` builds the same claim commands for both, and these go through `markDue`, which notes
 * levels as taken before the items are granted. The goods open the extra lane when it is bought,
 * and the upkeep turns spent energy into war order experience. The war order's record is reached
 * through `passOf`, which first renews it for a new day or turn, so merely reading it can send
 * mail and push an update.
 */
import { ITEM_ID, PAY_CATEGORY } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { PLAY_METHOD } from '../../../src/config/PLAY_METHOD';
import { DAY_S } from '../../../src/core/helpers/calendar';
import { mgrGameTimer } from '../../../src/core/managers/mgrGameTimer';
import type { ItemStack } from '../../../src/items/itemTypes';
import { totalsOf } from '../../../src/items/totals';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import {
  BOTH_LANES,
  canObtain,
  GROWTH_FUND,
  highestOf,
  LANES,
  type Lane,
  type Track,
  type TrackRecord,
  turnEndOf,
  WAR_ORDER,
  type WarOrderRecord,
} from '../../../src/shop/tracks/trackRules';
import { asStacks, type Call } from '../Call';
import type { Commands, Goods, Start, Upkeep } from '../Commands';
import { dayOf } from '../days';
import { sendMail } from '../mail';
import { rowOf, whole } from '../params';
import { contentsOf, deliverWorth, grantPairs } from '../products';
import { Refusal } from '../Refusal';

const EXP_PER_ENERGY = 2;

/**
 * A function rather than a constant, because `markDue` pushes into these lists and each record
 * needs its own.
 */
const untouched = (): TrackRecord => ({
  obtainedNormalRewardLves: [],
  obtainedExtraRewardLves: [],
  bOpenedExtraReward: false,
});

/**
 * Makes the record on first use and afterwards answers that same object, so changes made to it
 * stay in the save.
 */
const fundOf = (call: Call): TrackRecord => (call.record('mgrGrowthFund', {}).growthFundData ??= untouched());

export const growthFundStart: Start = fundOf;

/**
 * The key inside each callback's object is the name under which a claim's answer carries the
 * record.
 */
export const trackCommands: Commands = {
  ...claimsOf('growth_fund', GROWTH_FUND, (call) => ({ growthFundData: fundOf(call) })),
  ...claimsOf('war_order', WAR_ORDER, (call) => ({ warOrderData1: passOf(call) })),
  war_order_request_data: passOf,
};

export const growthFundGoods: Goods = {
  sells: (payId) => payId === ITEM_ID.GROWTH_FUND,
  check(call) {
    if (fundOf(call).bOpenedExtraReward) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
  },
  deliver(call, payId) {
    // A payment may arrive when the lane is already open. It cannot be opened twice, so
    // `deliverWorth` answers for the purchase instead.
    if (fundOf(call).bOpenedExtraReward) return deliverWorth(call, payId);
    const growthFundData = Object.assign(fundOf(call), { bOpenedExtraReward: true });
    call.push(SERVER_2_CLIENT_CMD.GROWTH_FUND_UPDATE, { growthFundData, bBuy: true });
    return {};
  },
};

export const warOrderGoods: Goods = {
  sells: (_, category) => category === PAY_CATEGORY.WAR_ORDER,
  deliver(call, payId) {
    const pass = passOf(call);
    // A product without a row here adds no levels.
    const extraLv = db.get_from_war_order_pay_extra_db(payId, true)?.extraLv ?? 0;
    pass.bOpenedExtraReward = true;
    // Bought levels stop at the track's top: level 28 plus 10 ends at 30 if 30 is the highest. The
    // experience towards the next level is left alone.
    pass.lv = Math.min(pass.lv + extraLv, highestOf(WAR_ORDER.levels()));
    tellPass(call, pass, true);
    return { itemDatas: grantPairs(call, contentsOf(payId)) };
  },
};

/** Opens the pass when its time has come, turns its days and turns, and pays experience for the energy that is spent. */
export const warOrderUpkeep: Upkeep = (call) => {
  // The unlock condition matters for the first opening alone; a role that has a pass goes on with
  // it.
  if (
    !WAR_ORDER.recordOf(call.role) &&
    !call.role.holds(rowOf('play_method_db', PLAY_METHOD.WAR_ORDER).unlockCondition)
  )
    return;
  // Fetched before the energy is looked at, so the day and turn move on even if nothing was spent,
  // and `todayExp` below belongs to today.
  const pass = passOf(call);
  const energy = Object.fromEntries(totalsOf(call.spent))[ITEM_ID.ENERGY] ?? 0;
  // With a daily limit of 100 and 70 earned so far, 30 energy is worth 60 but pays 30.
  const exp = Math.min(
    EXP_PER_ENERGY * energy,
    rowOf('war_order_base_config_db', 1).maxDayExp - pass.todayExp,
  );
  if (exp <= 0) return;
  pass.todayExp += exp;
  addWarOrderExp(call, exp);
};

/**
 * Leaves `todayExp` alone, so the daily limit is the caller's concern and does not bind other
 * sources of experience.
 */
export function addWarOrderExp(call: Call, exp: number): void {
  const pass = passOf(call);
  pass.exp += exp;
  // One gain may cross several levels: 250 experience against two steps of 100 raises the level by
  // 2 and leaves 50. At the top there is no next row, so the loop ends and further experience
  // piles up.
  for (let next = nextLevelOf(pass); next && pass.exp >= next.needExp; next = nextLevelOf(pass)) {
    pass.exp -= next.needExp;
    pass.lv++;
  }
  tellPass(call, pass);
}

function nextLevelOf({ lv }: WarOrderRecord) {
  return db.get_from_war_order_level_db(lv + 1, true);
}

/** The pass as it holds now. What was due and not taken at a turn's end comes by mail. */
function passOf(call: Call): WarOrderRecord {
  const record = call.record('mgrWarOrder', {});
  const old = record.warOrderData1;
  const bRunning = !!old && call.nowS < turnEndOf(old);
  // The same turn and the same day: nothing to renew, and no update is pushed.
  if (bRunning && dayOf(old.todayRefreshTime) === dayOf(call.nowS)) return old;
  // Must run before the record is replaced below, since `markDue` reads the levels and lists of
  // the old turn.
  const attachments = bRunning ? [] : markDue(call, WAR_ORDER, BOTH_LANES);
  if (attachments.length)
    sendMail(call, {
      title: '战令奖励补发',
      content: '上一期战令已经结束，这是你还没有领取的奖励。',
      attachments,
    });
  // A new day within a turn keeps level and experience. A new turn starts at level 1 and is dated
  // from a weekly reset, not from the moment the role came by.
  const turn = bRunning
    ? old
    : {
        ...untouched(),
        lv: 1,
        exp: 0,
        turnStartTime: mgrGameTimer.getWeeklyResetTime(call.nowS) - 7 * DAY_S,
      };
  // This is a new object, so a reference taken before the renewal no longer points at the saved
  // pass.
  record.warOrderData1 = { ...turn, todayExp: 0, todayRefreshTime: call.nowS };
  tellPass(call, record.warOrderData1);
  return record.warOrderData1;
}

function tellPass(call: Call, warOrderData1: WarOrderRecord, bBuy = false): void {
  call.push(SERVER_2_CLIENT_CMD.WAR_ORDER_UPDATE, { warOrderData1, bBuy });
}

function claimsOf(
  prefix: 'growth_fund' | 'war_order',
  track: Track,
  recordOf: (call: Call) => object,
): Commands {
  const take = (call: Call, lanes: readonly Lane[], level?: number) => {
    // Comes before `markDue`, since it may start a new turn whose levels are the ones to claim.
    // The answer still shows what was just taken, because it holds the same record object.
    const record = recordOf(call);
    const due = markDue(call, track, lanes, level);
    // Levels already taken and levels not yet reached end in the same refusal.
    if (!due.length) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    return { ...record, itemDatas: call.grant(due) };
  };
  return Object.fromEntries([
    [`${prefix}_obtain_all_reward`, (call: Call) => take(call, BOTH_LANES)],
    ...BOTH_LANES.flatMap((lane) => [
      [`${prefix}_obtain_all_${lane}_reward`, (call: Call) => take(call, [lane])],
      [
        `${prefix}_obtain_${lane}_reward`,
        (call: Call, { lv }: { lv?: unknown }) => take(call, [lane], whole(lv, 1)),
      ],
    ]),
  ]);
}

/** Notes what is due as taken, and answers it, one stack of each item. */
function markDue(call: Call, track: Track, lanes: readonly Lane[], onlyLevel?: number): ItemStack[] {
  // Without `onlyLevel` each level is compared with itself, so the filter lets them all through.
  const due = track
    .levels()
    .filter(({ level }) => level === (onlyLevel ?? level))
    .flatMap((row) =>
      lanes.flatMap((lane) => {
        if (!canObtain(track, call.role, lane, row.level)) return [];
        track.recordOf(call.role)![LANES[lane].obtained].push(row.level);
        return row[LANES[lane].rewards];
      }),
    );
  return asStacks(totalsOf(due));
}
