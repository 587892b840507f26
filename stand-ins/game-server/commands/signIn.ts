import {
  E_SIGN_IN_STATE,
  extraStateOf,
  FIRST_SIGN_RECORD,
  SIGN_DAYS,
  type SignInRecord,
  signDayOf,
  signStateOf,
} from '../../../src/activities/welfare/signRules';
import { FREE_TYPE } from '../../../src/config/Const';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { asStacks, type Call } from '../Call';
import type { Commands, Daily } from '../Commands';
import { dayOf } from '../days';
import { whole } from '../params';
import { useEarnedAd } from './ads';

const recordOf = (call: Call): SignInRecord =>
  call.record('mgrSevenDaySignIn', { signInRecord: FIRST_SIGN_RECORD }).signInRecord;

/** A day that is missed costs nothing. A new round lets the extra rewards of the last one lapse. */
export const signInDaily: Daily = (call) => {
  const record = recordOf(call);
  if (!record.lastSignTime || dayOf(record.lastSignTime) === dayOf(call.nowS)) return;
  record.lastSignTime = 0;
  if (++record.lastSignIndex >= SIGN_DAYS)
    Object.assign(record, FIRST_SIGN_RECORD, { currentRound: record.currentRound + 1 });
};

export const signInCommands: Commands = {
  sign_sync: recordOf,
  sign_in: (call, param) =>
    claimDay(call, param.dayIndex, signStateOf, (record, { signItems }) => {
      record.lastSignTime = call.nowS;
      return signItems;
    }),
  /** The server cannot see a share, so such a day asks for no proof. */
  sign_extra: (call, param) =>
    claimDay(call, param.dayIndex, extraStateOf, (record, { extraType, adEventId, extraItems }) => {
      if (extraType === FREE_TYPE.WATCH_AD) useEarnedAd(call, adEventId);
      record.extraSignIndex++;
      return extraItems;
    }),
};

/** The answer holds the record even when the day's reward is not to be had. */
function claimDay(
  call: Call,
  day: unknown,
  stateOf: typeof signStateOf,
  take: (record: SignInRecord, row: NonNullable<ReturnType<typeof signDayOf>>) => [string, number][],
) {
  const dayIndex = whole(day, 0, SIGN_DAYS - 1);
  const signInRecord = recordOf(call);
  if (stateOf(signInRecord, signInRecord.lastSignTime > 0, dayIndex) !== E_SIGN_IN_STATE.CanSign) {
    call.code = SERVER_ERROR_CODE.FAILED;
    return { signInRecord, itemDatas: [] };
  }
  return {
    signInRecord,
    itemDatas: call.grant(asStacks(take(signInRecord, signDayOf(signInRecord, dayIndex)!))),
  };
}
