/*
 * Keeps which skin the hero wears and derives the rest: ownership from the item amounts in
 * mgrItems, clothing ids from the skin table, the bonus from all owned skins. Wearing and taking
 * off run through a local check and an exclusive request, and the new id is taken from the reply;
 * then a message tells the screens. A separate flag marks that the owned skins may have changed.
 */
import { CLOTHING_TYPE } from '../config/Const';
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { ChangeFlag } from '../core/ChangeFlag';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import { mgrItems } from '../items/mgrItems';
import { refuseWithTip } from '../net/operation';
import { type RequestOptions, request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import type { Attributes } from '../role/attributeSums';
import { ownRole } from '../role/ownRole';
import { skinAttributes } from './lookSums';

declare module '../net/Protocol' {
  interface Protocol {
    role_skin_use(param: { skinId: string }): WornSkin;
    role_skin_uninstall(param: Empty): WornSkin;
  }
  interface RoleRecords {
    mgrRoleSkin: RoleRecordOf<typeof mgrRoleSkin>;
  }
}

type WornSkin = { curUseSkinId: string };
type Done = (ok: boolean) => void;

/**
 * Which column of a skin's row holds the clothing for each place of display; getClothingIds looks
 * the column up by type.
 */
const CLOTHING_FIELD = {
  [CLOTHING_TYPE.NORMAL]: 'clothingIds',
  [CLOTHING_TYPE.BIG]: 'bigClothingIds',
  [CLOTHING_TYPE.ZJM]: 'zjmClothingIds',
} as const;

/** The skins that the hero owns, and the one he wears. */
export class mgrRoleSkin extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrRoleSkin';

  /** Empty: the look of his profession. */
  static curUseSkinId = '';
  /**
   * Raised on load and when the amount of a skin item changes. Wearing another skin does not raise
   * it, since the bonus counts owned skins.
   */
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, { curUseSkinId: 'serverRole' });

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrRoleSkin);
  }

  static override onLoad(): void {
    super.onLoad();
    this.changed.raise();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        if (db.get_from_role_skin_db(itemId, true)) this.changed.raise();
      },
    });
  }

  static setSkinDataDirty(flag: boolean): void {
    this.changed.set(flag);
  }

  static isSkinDataDirty(): boolean {
    return this.changed.take();
  }

  static getCurUseSkinId(): string {
    return this.curUseSkinId;
  }

  static isHaveSkin(skinId: string): boolean {
    return mgrItems.getItemAmount(skinId) > 0;
  }

  static doUseSkin(skinId: string, done?: Done): void {
    if (skinId === this.curUseSkinId) refuseWithTip('已激活此皮肤', done);
    else if (!this.isHaveSkin(skinId)) refuseWithTip('暂未拥有此皮肤！', done);
    else request(CLIENT_2_SERVER_CMD.ROLE_SKIN_USE, { skinId }, this.changing('激活失败！', done));
  }

  static doUninstallSkin(done?: Done): void {
    if (!this.curUseSkinId) refuseWithTip('未激活任何皮肤', done);
    else request(CLIENT_2_SERVER_CMD.ROLE_SKIN_UNINSTALL, {}, this.changing('卸载皮肤失败！', done));
  }

  /**
   * Gives a new array at each call, so a caller may change it without touching the table. No skin,
   * an unknown id or a missing column gives an empty list.
   */
  static getClothingIds(skinId: string | number | null | undefined, type: CLOTHING_TYPE): string[] {
    const skin = skinId ? db.get_from_role_skin_db(skinId, true) : null;
    return [...(skin?.[CLOTHING_FIELD[type]] ?? [])];
  }

  static getSkinAttributes(): Attributes {
    return skinAttributes(ownRole);
  }

  /**
   * Options shared by both commands. The caller's done hears of success and failure alike and runs
   * before the message; the message goes out only on success.
   */
  private static changing(failTip: string, done?: Done): RequestOptions<WornSkin> {
    return {
      exclusive: true,
      failTip,
      onOk: (reply) => this.takeKept(reply),
      done: (ok) => {
        done?.(ok);
        if (ok) MsgHandler.sendMsg(MESSAGE.MSG_ROLE_SKIN_UPDATE_UI);
      },
    };
  }
}

declare module '../core/links' {
  interface Links {
    mgrRoleSkin: typeof mgrRoleSkin;
  }
}
links.mgrRoleSkin = mgrRoleSkin;
