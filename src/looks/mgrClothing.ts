import type { ClothingRequest } from '../battle/runtime/_GameContext';
import { _GameLogicFunc } from '../battle/runtime/_GameLogicFunc';
import { CLOTHING_TYPE } from '../config/Const';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { mgrWuhun } from '../wuhun/mgrWuhun';
import { mgrRoleSkin } from './mgrRoleSkin';

export { CLOTHING_TYPE, type ClothingRequest };

/** What a hero's figure wears on the screens. */
export class mgrClothing extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrClothing';

  /** Only skins have a set for the main screen: everything else is worn there in its big form. */
  static getClothingIds(request: ClothingRequest): (string | number)[] {
    const { type } = request;
    const worn = request.bSelf ? this.getOwnClothing() : request;
    return [
      ...mgrRoleSkin.getClothingIds(worn.skinId, type),
      ..._GameLogicFunc.getArmsClothingIds(worn, type !== CLOTHING_TYPE.NORMAL),
    ];
  }

  /** The player's own clothing, for requests with `bSelf`. */
  static getOwnClothing(): Omit<ClothingRequest, 'type' | 'bSelf'> {
    const wuhunItemId = mgrWuhun.getCurWuhunItemId();
    return {
      wearedEquipments: mgrEquipment.getWearedEquipments(),
      wuhunItemId,
      wuhunlevel: wuhunItemId ? mgrWuhun.getUnlockedLockNum(wuhunItemId) : 0,
      skinId: mgrRoleSkin.getCurUseSkinId(),
    };
  }
}
