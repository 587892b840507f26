/*
 * Runs a lottery for pets with rounds, two guarantees, daily offers and daily tasks. The commands
 * reach their record through `petWheelRecordOf`, which first brings it up to the present round and
 * day. The player has to choose an up item before drawing; each draw then raises `baodiCount`,
 * which narrows the prizes when a guarantee falls due and goes back to 0 when the up item comes.
 */
import { db } from '../../../../src/config/db';
import type { ItemStack } from '../../../../src/items/itemTypes';
import { SERVER_2_CLIENT_CMD } from '../../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../../src/net/SERVER_ERROR_CODE';
import { petBaseConfig } from '../../../../src/pets/petChecks';
import { petsOf } from '../../../../src/pets/petSums';
import type { PetWheelRecord } from '../../../../src/shop/lottery/pet/mgrPetWheel';
import {
  freshTaskInfos,
  type PetPrize,
  petPrizesWith,
  petRoundAt,
  petWheelConfig,
} from '../../../../src/shop/lottery/pet/petWheelRules';
import { claimTask, restartTasks } from '../../baseTasks';
import { asStacks, type Call } from '../../Call';
import type { Commands, Daily, Start } from '../../Commands';
import { dayOf } from '../../days';
import { flag, rowOf, text, whole } from '../../params';
import { Refusal } from '../../Refusal';
import { useEarnedAd } from '../ads';
import { rollPet } from '../pets/owning';
import { drawByWeight, payForDraws } from './drawing';

/** The server's clock is that of UTC+8. */
const ZONE_HOURS = 8;
/** The small guarantee is a pet of this quality or a better one. */
const SURE_QUALITY = 4;

const baseTaskIds = () => Object.values(db.get_pet_wheel_task_db()).map(({ baseTaskId }) => baseTaskId);

/** The record as it holds now: a new round clears the up item, a new day the tasks. The luck stays. */
export function petWheelRecordOf(call: Call): PetWheelRecord {
  const [year, month, day, hour, ...rest] = petWheelConfig().timeBegin;
  // `Date.UTC` counts months from 0 and carries hours below 0 into the day before: hour 0 becomes
  // -8, which is 16:00 UTC on the previous day.
  const { round, begin } = petRoundAt(call.now, Date.UTC(year, month - 1, day, hour - ZONE_HOURS, ...rest));
  const record = call.record('mgrPetWheel', {
    round,
    curUpItemId: '',
    eggSpineIdx: 0,
    eggNameIdx: 0,
    baodiCount: 0,
    taskInfos: freshTaskInfos(0),
  });
  // Rounds come round again, so their number does not tell who has been away for a whole cycle.
  const lastSeenS = record.taskInfos.dailyStartTime;
  // `lastSeenS` is in seconds and `begin` in milliseconds. It was read before the task infos are
  // replaced below, which would overwrite it with the present time.
  if (record.round !== round || lastSeenS * 1000 < begin) Object.assign(record, { round, curUpItemId: '' });
  // Renews the wheel's own counters and the base tasks together, so neither carries progress over
  // from an earlier day.
  if (dayOf(lastSeenS) !== dayOf(call.nowS)) {
    record.taskInfos = freshTaskInfos(call.nowS);
    restartTasks(call, baseTaskIds());
  }
  return record;
}

export const petWheelStart: Start = petWheelRecordOf;
export const petWheelDaily: Daily = (call) =>
  call.push(SERVER_2_CLIENT_CMD.PET_WHEEL_INFO_SYNC, petWheelRecordOf(call));

export const petWheelCommands: Commands = {
  pet_wheel_info_sync_request: petWheelRecordOf,

  pet_wheel_set_up_item(call, param) {
    const curUpItemId = text(param.itemId);
    const record = petWheelRecordOf(call);
    if (!petWheelConfig().bigRewardItemIds.includes(curUpItemId))
      throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
    // The choice is final for the round; it can be made again when a new round has cleared it.
    if (record.curUpItemId) throw new Refusal();
    record.curUpItemId = curUpItemId;
    return { curUpItemId };
  },

  /** A bag with room for one pet takes all that ten eggs hold. */
  pet_wheel_lottery(call, param) {
    const record = petWheelRecordOf(call);
    // Refuses a client that still shows another round, before anything is spent.
    if (whole(param.round, 0) !== record.round) throw new Refusal(SERVER_ERROR_CODE.ACTIVITY_NOT_OPEN);
    if (!record.curUpItemId) throw new Refusal(SERVER_ERROR_CODE.CONDITION_NOT_MET);
    if (petsOf(call.role).length >= petBaseConfig().bagLimit) throw new Refusal(SERVER_ERROR_CODE.FULL);
    const length = payForDraws(call, petWheelConfig(), flag(param.bMultiple));
    // The draws run one after another on the same record, so each starts from the luck the last
    // one left, and a guarantee can fall due in the middle of ten.
    const results = Array.from({ length }, () => hatch(call, record)).flat();
    const { baodiCount, eggSpineIdx, eggNameIdx } = record;
    return { baodiCount, eggSpineIdx, eggNameIdx, results };
  },

  pet_wheel_ad_get_daily_reward(call) {
    const [adEventId, limit, itemId, amount] = petWheelConfig().taskRewardAdAbount;
    useEarnedAd(call, adEventId);
    return dailyOffer(call, 'adCount', { limit, itemId, amount });
  },

  pet_wheel_buy_daily_reward(call) {
    const [costId, cost, limit, itemId, amount] = petWheelConfig().taskRewardBuyAbount;
    call.spend([[costId, Math.abs(cost)]]);
    return dailyOffer(call, 'buyCount', { limit, itemId, amount });
  },

  pet_wheel_obtain_daily_task_reward(call, param) {
    const { id, baseTaskId, rewardItem } = rowOf('pet_wheel_task_db', text(param.taskId));
    // Fetched before the task is claimed, so that on a new day the tasks restart first and
    // yesterday's progress cannot be claimed.
    const { taskInfos } = petWheelRecordOf(call);
    claimTask(call, baseTaskId);
    return { taskInfos, rewards: call.claimOnce(taskInfos.bTakedRewardIds, id, asStacks([rewardItem])) };
  },
};

/** The egg grows more splendid as the big guarantee comes nearer. */
export function setLuck(record: PetWheelRecord, baodiCount: number): void {
  const { baodiBCount, eggSpines } = petWheelConfig();
  // With 4 looks and a big guarantee at 80, a count of 50 gives 2.5 and so look 2. The count must
  // stay below `baodiBCount`, or the index would run past the last look; `hatch` sees to that,
  // since a draw at the guarantee resets it.
  const look = Math.floor((baodiCount / baodiBCount) * eggSpines.length);
  Object.assign(record, { baodiCount, eggSpineIdx: look, eggNameIdx: look });
}

function hatch(call: Call, record: PetWheelRecord): ItemStack[] {
  // Counts the present draw too: after 79 draws without the up item, the next is number 80 and
  // sure if the guarantee stands at 80.
  const luck = record.baodiCount + 1;
  const prize = drawByWeight(call, candidatesAt(luck, record.curUpItemId));
  const { itemId, itemCount, quality } = prize;
  // Only the up item clears the luck; a pet from the small guarantee lets it grow on.
  setLuck(record, itemId === record.curUpItemId ? 0 : luck);
  if (!isPet(prize)) return call.grant([{ itemId, amount: itemCount }]);
  // Pets are rolled singly, one stack for each, while other prizes come as one stack with an
  // amount.
  return call.grant(Array.from({ length: itemCount }, () => rollPet(call, itemId, { quality })));
}

function candidatesAt(luck: number, upItemId: string): PetPrize[] {
  const { baodiBCount, baodiSCount } = petWheelConfig();
  const prizes = petPrizesWith(upItemId);
  // Tested first, because a count that reaches the big guarantee may also be a multiple of the
  // small one.
  if (luck >= baodiBCount) return prizes.filter(({ itemId }) => itemId === upItemId);
  // A remainder of 0 makes the small guarantee due: with `baodiSCount` at 10, on draws 10, 20, 30
  // and so on.
  return luck % baodiSCount
    ? prizes
    : prizes.filter((prize) => isPet(prize) && prize.quality >= SURE_QUALITY);
}

function isPet({ itemId }: PetPrize): boolean {
  return !!db.get_from_pet_db(itemId, true);
}

function dailyOffer(
  call: Call,
  counter: 'adCount' | 'buyCount',
  { limit, ...reward }: ItemStack & { limit: number },
) {
  const { taskInfos } = petWheelRecordOf(call);
  // Counts before it compares: with a limit of 3, the third offer still passes and the fourth is
  // refused.
  if (++taskInfos[counter] > limit) throw new Refusal(SERVER_ERROR_CODE.COUNT_NOT_ENOUGH);
  return { taskInfos, rewards: call.grant([reward]) };
}
