/*
 * Changes what a role wears or shows: skin, title, head frame and head picture. Each choice is a
 * single id in a role record, written after a test that the role may use it. Titles can also run
 * out, so they have a second path: expired ones are taken from the bag, and a chosen title that is
 * gone with them is cleared and the client told.
 */
import { db } from '../../../src/config/db';
import { DAY_S } from '../../../src/core/helpers/calendar';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import type { Call } from '../Call';
import type { Commands, SnapshotShare } from '../Commands';
import { idIn, rowOf, text } from '../params';
import { Refusal } from '../Refusal';

export const lookCommands: Commands = {
  role_skin_use: (call, param) => wearSkin(call, owned(call, idIn('role_skin_db', param.skinId))),
  // Taking a skin off names no item, so it skips the ownership test.
  role_skin_uninstall: (call) => wearSkin(call, ''),

  title_change(call, param) {
    // Expired titles must go first: owned() looks at the amount in the bag alone and would accept
    // a title whose time is up.
    dropExpiredTitles(call);
    const titleId = owned(call, idIn('title_db', param.titleId));
    call.record('mgrTitle', {}).titleId = titleId;
    return { titleId };
  },
  head_frame_change(call, param) {
    const headFrameId = owned(call, idIn('head_frame_db', param.headFrameId));
    call.record('mgrTitle', {}).headFrameId = headFrameId;
    return { headFrameId };
  },
  head_spr_change(call, param) {
    const headSprId = text(param.headSprId);
    const { defaultAmount, unlockCondition } = rowOf('head_spr_db', headSprId);
    // A picture with a default amount is open to everybody; any other needs its unlock condition
    // met.
    if (!defaultAmount && !call.role.holds(unlockCondition)) throw new Refusal(SERVER_ERROR_CODE.LOCK);
    call.record('mgrTitle', {}).headSprId = headSprId;
    return { headSprId };
  },
  title_expired: dropExpiredTitles,
};

export const lookSnapshot: SnapshotShare = (call, snapshot) => {
  snapshot.roleSkinId = call.role.record('mgrRoleSkin').curUseSkinId ?? '';
  snapshot.titleId = call.role.record('mgrTitle').titleId ?? '';
};

/** A player who has the title already keeps it that much longer. */
export function lendTitle(call: Call, itemId: string, days: number): void {
  // A held title without an end time falls through both branches and stays as it is. With days =
  // 7, a title that has 2 days left ends 9 days from now, while one whose end has passed gets 7
  // days counted from now.
  const [held] = call.itemsOf(itemId);
  if (!held) {
    const param = { uuid: call.players.nextNumber(), endTime: call.nowS + days * DAY_S };
    call.grant([{ itemId, amount: 1, param }]);
  } else if (held.param?.endTime)
    call.changeParam(held, { endTime: Math.max(call.nowS, held.param.endTime) + days * DAY_S });
}

function owned(call: Call, itemId: string): string {
  if (call.amountOf(itemId) <= 0) throw new Refusal(SERVER_ERROR_CODE.NO_ITEM);
  return itemId;
}

function wearSkin(call: Call, curUseSkinId: string): { curUseSkinId: string } {
  call.record('mgrRoleSkin', {}).curUseSkinId = curUseSkinId;
  return { curUseSkinId };
}

function dropExpiredTitles(call: Call): void {
  for (const { itemId, param } of Object.keys(db.get_title_db()).flatMap((id) => call.itemsOf(id))) {
    // A title lasts up to, but not including, its end second. Where endTime is undefined the
    // comparison is false, so a title without one is kept.
    if (param?.endTime <= call.nowS) call.take(itemId, param.uuid);
  }
  const record = call.record('mgrTitle', {});
  // Another copy that has not run out keeps the title on. The push below is sent just when a
  // choice was really cleared.
  if (!record.titleId || call.amountOf(record.titleId) > 0) return;
  record.titleId = '';
  call.push(SERVER_2_CLIENT_CMD.TITLE_UPDATE, { titleId: '' });
}
