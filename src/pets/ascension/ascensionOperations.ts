/*
 * Checks and sends the request to ascend a pet. The rules come from `objectionToAscending`; a
 * success marks the pet data dirty and announces the pet, so open screens can redraw.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import type { ItemUuid } from '../../items/itemTypes';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { ownRole } from '../../role/ownRole';
import { mgrPet } from '../mgrPet';
import type { PetDone, PetRef } from '../PetData';
import { allows } from '../petOperation';
import { objectionToAscending } from './ascensionRules';

declare module '../../net/Protocol' {
  interface Protocol {
    pet_ge_add(param: PetRef): void;
  }
}

/**
 * Silent by default, so it can also serve callers that want just the answer.
 */
export function isCanPetGeAdd(petId: string, uuid: ItemUuid, bShowTips = false): boolean {
  return allows({ petId, uuid }, bShowTips, (pet) => objectionToAscending(ownRole, pet));
}

export function doPetGeAdd(petId: string, uuid: ItemUuid, callback?: PetDone): void {
  if (!isCanPetGeAdd(petId, uuid, true)) {
    // A refusal is answered at once, without a request, so the callback hears of it too.
    callback?.(false);
    return;
  }
  request(
    CLIENT_2_SERVER_CMD.PET_GE_ADD,
    { petId, uuid },
    {
      exclusive: true,
      failTip: '升阶失败！',
      onOk: () => {
        // Marked dirty before the message goes out, since listeners such as the main pet page read
        // `mgrPet` as soon as they hear it.
        mgrPet.setPetDataDirty(true);
        MsgHandler.sendMsg(MESSAGE.MSG_REFRESH_PET, { petId, uuid });
      },
      done: (ok) => callback?.(ok),
    },
  );
}
