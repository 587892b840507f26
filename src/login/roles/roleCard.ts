/*
 * Holds what the role panels share: the profession record of a role, the look that a Figure shows,
 * the texts of the card, and the creation of a normal role with the message that follows it.
 */
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Color } from '../../platform/math/Color';
import type { GTextField } from '../../platform/toolkit/GTextField';
import { mgrAccount, ROLE_TYPE, type RoleEntry } from '../mgrAccount';

type CardLabels = Record<'labelRoleIndex' | 'labelRoleInfo' | 'labelRoleLevel', GTextField>;

export function professionOf({ profession }: RoleEntry) {
  // A role without a profession is looked up under the key 'profession'.
  return db.get_from_role_profession_db(profession || 'profession');
}

export const lookOf = ({ profession, useSkinId }: RoleEntry) => ({ profession, skinId: useSkinId });

export function writeRoleCard(card: CardLabels, role: RoleEntry, index: number): void {
  const profession = professionOf(role);
  card.labelRoleIndex.text = String(index + 1);
  card.labelRoleInfo.text = profession?.name ?? '';
  if (profession?.nameColor) card.labelRoleInfo.color = Color.fromHex(profession.nameColor);
  card.labelRoleLevel.text = `${role.awakenLevel}觉${role.level}级`;
}

export function createOwnRole(done?: () => void): void {
  mgrAccount.createRole(ROLE_TYPE.NORMAL, (ok, _role, index) => {
    // Runs on failure too, and before the message, so PanelAccount no longer waits when it turns
    // to the new role.
    done?.();
    if (ok) MsgHandler.sendMsg(MESSAGE.MSG_CREATE_NEW_ROLE, index);
  });
}
