/*
 * Sends the two requests that change a pet's skills, locking a slot and learning at random. Each
 * first looks at the local data and, if that rules the request out, answers the callback at once
 * without asking the server. Otherwise success is announced by a message to the panels and the
 * outcome goes to the callback.
 */
import { ITEM_ID } from '../../config/Const';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import type { ItemUuid } from '../../items/itemTypes';
import { mgrItems } from '../../items/mgrItems';
import { request, unlessReasonGiven } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { mgrPet } from '../mgrPet';
import type { PetData, PetDone, PetRef } from '../PetData';
import { fullLearnCostOf, hasRoomToLearn } from './skillRules';

declare module '../../net/Protocol' {
  interface Protocol {
    pet_change_skill_lock_state(param: PetRef & { skillIdx: number }): void;
    pet_random_skill(param: PetRef): Lesson;
  }
}

interface Lesson {
  code: ERROR_CODE;
  /** The slot that has changed. */
  idx: number;
  /** The item that is lacking. */
  itemId: string;
}

/**
 * The returned SUCCESS says only that the request was made; whether the server agreed is told by
 * the callback.
 */
export function changeSkillLockState(
  petId: string,
  uuid: ItemUuid,
  skillIdx: number,
  callback?: PetDone,
): ERROR_CODE {
  // A function, because the skill is looked up again after the answer: the message must carry the
  // new lock state, not the one before the request.
  const skill = () => mgrPet.getPetData(petId, uuid)?.param.skills[skillIdx];
  if (!skill()) {
    callback?.(false);
    return ERROR_CODE.NOT_FOUND;
  }
  const slot = { petId, uuid, skillIdx };
  request(CLIENT_2_SERVER_CMD.PET_CHANGE_SKILL_LOCK_STATE, slot, {
    exclusive: true,
    failTip: ({ code }) => (code === SERVER_ERROR_CODE.FAILED ? '锁定超数量超上限！' : '操作失败！'),
    onOk: () => MsgHandler.sendMsg(MESSAGE.PET_CHANGE_SKILL_LOCK_STATE, { ...slot, bLock: skill()?.lock }),
    done: (ok) => callback?.(ok),
  });
  return ERROR_CODE.SUCCESS;
}

/** The server draws a skill for the pet. */
export function randomDeductSkill(
  petId: string,
  uuid: ItemUuid,
  callback?: (ok: boolean, code?: ERROR_CODE, idx?: number, itemId?: string) => void,
): void {
  const refusal = refusalToLearn(mgrPet.getPetData(petId, uuid));
  if (refusal) {
    callback?.(false, refusal.code, -1, refusal.itemId ?? '');
    return;
  }
  // Filled from the reply or from the failure's data, then read in done. A failure without data
  // leaves it empty, and the callback gets an undefined code.
  let lesson: Partial<Lesson> = {};
  request(
    CLIENT_2_SERVER_CMD.PET_RANDOM_SKILL,
    { petId, uuid },
    {
      exclusive: true,
      failTip: unlessReasonGiven('学习失败！'),
      onOk: (reply) => {
        lesson = reply;
        // Marked before the message goes out, so that listeners which react to it already find the
        // data dirty.
        mgrPet.setPetDataDirty(true);
        MsgHandler.sendMsg(MESSAGE.MSG_REFRESH_PET, { petId, uuid });
      },
      onFail: (_, { data }) => {
        lesson = data ?? {};
      },
      done: (ok) => callback?.(ok, lesson.code, lesson.idx, lesson.itemId),
    },
  );
}

/**
 * The first obstacle counts: no such pet, then no slot to use, then a lacking item. Undefined
 * means that the request may go out.
 */
function refusalToLearn(pet: PetData | null): Partial<Lesson> | undefined {
  if (!pet) return { code: ERROR_CODE.NOT_FOUND };
  if (!hasRoomToLearn(pet)) return { code: ERROR_CODE.NO_SLOT };
  // One stone is asked for even when the tables name no price and the cost list is empty.
  const itemId = mgrItems.findLacking([[ITEM_ID.PET_SKILL_STONE, 1], ...fullLearnCostOf(pet)]);
  return itemId ? { code: ERROR_CODE.MATERIAL_NOT_ENOUGH, itemId } : undefined;
}
