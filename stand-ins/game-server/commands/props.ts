import { db } from '../../../src/config/db';
import { ERROR_CODE } from '../../../src/config/ERROR_CODE';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import type { Call } from '../Call';
import type { Commands, Makers, Start } from '../Commands';
import { newProp } from '../newThings';
import { idIn, whole } from '../params';
import { Refusal } from '../Refusal';

const SLOTS = 4;

function handOf(call: Call) {
  return call.record('mgrProp', { usingPropIds: [], showedUnlockPropIds: [] });
}

export const propMakers: Makers = { PROP: newProp };

/** The props that nobody need unlock. */
export const propStart: Start = (call) => {
  const propIds = Object.entries(db.get_prop_db()).flatMap(([id, row]) => (row.bDefaultUnlock ? [id] : []));
  call.grant(propIds.map((propId) => newProp(call.players, propId)));
  call.record('mgrProp', { usingPropIds: propIds.slice(0, SLOTS), showedUnlockPropIds: propIds });
};

export const propCommands: Commands = {
  prop_unlock(call, param) {
    const propId = idIn('prop_db', param.propId);
    if (call.amountOf(propId) > 0) throw new Refusal(SERVER_ERROR_CODE.UNLOCKED);
    call.grant([newProp(call.players, propId)]);
    return { code: ERROR_CODE.SUCCESS };
  },
  prop_replace(call, param) {
    const propId = idIn('prop_db', param.propId);
    const idx = whole(param.idx, 0, SLOTS - 1);
    const hand = handOf(call);
    if (call.amountOf(propId) <= 0) throw new Refusal(SERVER_ERROR_CODE.PROP_NOT_UNLOCK);
    if (hand.usingPropIds.some((id, i) => id === propId && i !== idx))
      throw new Refusal(SERVER_ERROR_CODE.PROP_ALREADY_EQUIP);
    hand.usingPropIds = Array.from({ length: SLOTS }, (_, i) =>
      i === idx ? propId : (hand.usingPropIds[i] ?? null),
    );
    return { code: ERROR_CODE.SUCCESS, usingPropIds: hand.usingPropIds };
  },
  prop_unequip(call, param) {
    const propId = idIn('prop_db', param.propId);
    const hand = handOf(call);
    hand.usingPropIds = hand.usingPropIds.map((id) => (id === propId ? null : id));
    return { code: ERROR_CODE.SUCCESS, usingPropIds: hand.usingPropIds };
  },
  prop_set_showed(call, param) {
    const hand = handOf(call);
    hand.showedUnlockPropIds = [...new Set([...hand.showedUnlockPropIds, idIn('prop_db', param.propId)])];
    return { code: ERROR_CODE.SUCCESS, showedUnlockPropIds: hand.showedUnlockPropIds };
  },
};
