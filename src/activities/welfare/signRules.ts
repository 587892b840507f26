import { db } from '../../config/db';
import { type MemberOf, names, numbers } from '../../config/enumerations';

export const SIGN_DAYS = 7;

export const E_SIGN_TURN_TYPE = names('FIRST', 'CIRCLE');
export type E_SIGN_TURN_TYPE = MemberOf<typeof E_SIGN_TURN_TYPE>;

export const E_SIGN_IN_STATE = numbers({ NotSigned: 0, CanSign: 1, Signed: 2 });
export type E_SIGN_IN_STATE = MemberOf<typeof E_SIGN_IN_STATE>;

export interface SignInRecord {
  /** 0 for never. */
  lastSignTime: number;
  /** The day that is signed next, or was signed today. */
  lastSignIndex: number;
  /** The next day whose extra reward can be taken. */
  extraSignIndex: number;
  currentRound: number;
}

export const FIRST_SIGN_RECORD: Readonly<SignInRecord> = {
  lastSignTime: 0,
  lastSignIndex: 0,
  extraSignIndex: 0,
  currentRound: 1,
};

const { NotSigned, CanSign, Signed } = E_SIGN_IN_STATE;

export function turnTypeOf({ currentRound }: SignInRecord): E_SIGN_TURN_TYPE {
  return currentRound === 1 ? E_SIGN_TURN_TYPE.FIRST : E_SIGN_TURN_TYPE.CIRCLE;
}

export function signDayOf(record: SignInRecord, dayIndex: number) {
  return db.get_from_sign_db(turnTypeOf(record), dayIndex + 1);
}

export function signStateOf(
  { lastSignIndex }: SignInRecord,
  bSignedToday: boolean,
  dayIndex: number,
): E_SIGN_IN_STATE {
  if (dayIndex > lastSignIndex) return NotSigned;
  return dayIndex < lastSignIndex || bSignedToday ? Signed : CanSign;
}

/** The extra rewards are taken in the order of their days, each after its day's signing. */
export function extraStateOf(record: SignInRecord, bSignedToday: boolean, dayIndex: number): E_SIGN_IN_STATE {
  if (dayIndex < record.extraSignIndex) return Signed;
  const bDue = dayIndex === record.extraSignIndex && signStateOf(record, bSignedToday, dayIndex) === Signed;
  return bDue ? CanSign : NotSigned;
}
