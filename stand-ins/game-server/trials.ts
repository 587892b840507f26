import { db } from '../../src/config/db';
import { ERROR_CODE } from '../../src/config/ERROR_CODE';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { checkTransfer } from '../../src/role/professions/tree';
import type { Call } from './Call';
import { Refusal } from './Refusal';

/** The profession that is won on a stage, if any is. */
export function professionTriedOn(stageId: number): string | undefined {
  return Object.values(db.get_role_profession_db()).find((row) => row.stageId === stageId)?.id;
}

export function demandTransferable(call: Call, profession: string): void {
  if (checkTransfer(call.role, profession) !== ERROR_CODE.SUCCESS)
    throw new Refusal(SERVER_ERROR_CODE.INVAILD_PROFESSION);
}

/** A trial is started in the main mode but is no part of the road: it is free, and open to whoever may win it. */
export function trialGateOf(stageId: number): ((call: Call) => void) | undefined {
  const profession = professionTriedOn(stageId);
  return profession ? (call) => demandTransferable(call, profession) : undefined;
}
