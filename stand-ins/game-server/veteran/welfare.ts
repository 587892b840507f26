import { ITEM_ID } from '../../../src/config/Const';
import { asStacks } from '../Call';
import type { Start } from '../Commands';
import { rollPet } from '../commands/pets/owning';
import { addWarOrderExp } from '../commands/tracks';
import { sendMail } from '../mail';

/** It is the third day of his second round of signing, with an extra reward left over; his pass is under way. */
export const welfareVeteran: Start = (call) => {
  call.record('mgrSevenDaySignIn', {}).signInRecord = {
    lastSignTime: 0,
    lastSignIndex: 2,
    extraSignIndex: 1,
    currentRound: 2,
  };
  addWarOrderExp(call, 340);
  sendMail(call, {
    title: '新的首领现身了',
    content: '营地外的荒原上出现了强大的首领。\n每周结算一次，名列前茅的勇者将获得丰厚奖励。',
    attachments: [],
  });
  sendMail(call, {
    title: '维护补偿',
    content: '亲爱的勇者：\n服务器维护已经结束，让你久等了。请收下这份心意，继续冒险吧！',
    attachments: [
      ...asStacks([
        [ITEM_ID.DIAMOND, 100],
        [ITEM_ID.ENERGY, 30],
        [ITEM_ID.ENHANCEMENT_STONE, 10],
      ]),
      rollPet(call, 'pet_2', { quality: 4 }),
    ],
  });
};
