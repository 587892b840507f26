/*
 * Answers questions about a sprint's tasks and gifts from its description and its record, changing
 * neither. Table getters are picked by the names in the description, so the same functions serve
 * all sprints. A gift's limit type chooses the counter that both the taken count and the refusal
 * rest on.
 */
import { ACTIVITY_STAGE, E_GIFT_LIMIT_TYPE, E_GIFT_TYPE } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import type { StageRecord } from '../schedule/scheduleRules';
import type { Sprint } from './sprints';

export type SprintTask = Row<Sprint['taskTable']>;
export type SprintGift = Row<Sprint['giftTable']>;

export interface SprintRecord extends StageRecord {
  activityStage: ACTIVITY_STAGE;
  activityPeriod: number;
  bTaskTakedIds: string[];
  giftTakedInRoundObj: Record<string, number>;
  giftTakedInDayObj: Record<string, number>;
  dailyResetTime: number;
}

/**
 * The getter's name is built from the table's: pet_sprint_task_db is read through
 * get_pet_sprint_task_db.
 */
export function tasksOf({ taskTable }: Sprint): SprintTask[] {
  return Object.values(db[`get_${taskTable}`]());
}

export function giftsOf({ giftTable }: Sprint): SprintGift[] {
  return Object.values(db[`get_${giftTable}`]());
}

export function taskOf({ taskTable }: Sprint, taskId: string): SprintTask | null {
  return db[`get_from_${taskTable}`](taskId, true);
}

export function giftOf({ giftTable }: Sprint, giftId: string): SprintGift | null {
  return db[`get_from_${giftTable}`](giftId, true);
}

export function isOpen(record: StageRecord): boolean {
  return record.activityStageNew === ACTIVITY_STAGE.IN_PROGRESS;
}

/**
 * A gift of type pay takes its rewards from the pay table under the same id, or none if that table
 * has no such row.
 */
export function rewardsOfGift(gift: SprintGift): [string, number][] {
  return gift.type === E_GIFT_TYPE.pay ? (db.get_from_pay_db(gift.id)?.rewards ?? []) : gift.rewards;
}

/** How often the gift has been taken in the day or round that limits it. */
export function takenCountOf(record: SprintRecord, gift: SprintGift): number {
  // A gift that has no entry yet counts as taken 0 times.
  return countsOf(record, gift)?.[gift.id] ?? 0;
}

/** Why the gift cannot be taken now, whatever it is paid with; nothing when it can. */
export function giftRefusalOf(
  record: SprintRecord,
  gift: SprintGift | null,
): { code: SERVER_ERROR_CODE; tip: string } | undefined {
  // The order matters: the gift must be known before its limit type is read, and the type before
  // its count is compared.
  if (!isOpen(record)) return { code: SERVER_ERROR_CODE.CONFIG_NOT_FOUND, tip: '活动未开启！' };
  if (!gift) return { code: SERVER_ERROR_CODE.ILLEGAL_PARAM, tip: '礼包不存在！' };
  if (!countsOf(record, gift)) return { code: SERVER_ERROR_CODE.ILLEGAL_PARAM, tip: '礼包类型错误！' };
  // The limit is inclusive: with a limitCount of 1, a count of 0 passes and a count of 1 is
  // refused.
  if (takenCountOf(record, gift) >= gift.limitCount)
    return { code: SERVER_ERROR_CODE.CONDITION_NOT_MET, tip: '没有次数了' };
  return undefined;
}

/**
 * Limit types other than daily and round have no counter; giftRefusalOf turns that undefined into
 * a refusal.
 */
function countsOf(record: SprintRecord, { limitType }: SprintGift): Record<string, number> | undefined {
  if (limitType === E_GIFT_LIMIT_TYPE.DAILY) return record.giftTakedInDayObj;
  return limitType === E_GIFT_LIMIT_TYPE.ROUND ? record.giftTakedInRoundObj : undefined;
}
