/*
 * Keeps the id of the worn skin in the role's record and passes on the attributes that skins give,
 * worked out by `skinAttributes` from the role's present state. At start it registers its item
 * extension under its record key; each load raises the change flag, so that a sum of the hero's
 * strength takes the skins in.
 */
import { ChangeFlag } from '../core/ChangeFlag';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import { mgrItems } from '../items/mgrItems';
import { skinAttributes } from '../looks/lookSums';
import type { Attributes } from './attributeSums';
import { ownRole } from './ownRole';

declare module '../net/Protocol' {
  interface RoleRecords {
    mgrRoleSkin: RoleRecordOf<typeof mgrRoleSkin>;
  }
}

/** The skins that the hero owns, and the one he wears. */
export class mgrRoleSkin extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrRoleSkin';

  /** Empty: the look of his profession. */
  static curUseSkinId = '';
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, { curUseSkinId: 'serverRole' });

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrRoleSkin);
  }

  static override onLoad(): void {
    super.onLoad();
    this.changed.raise();
  }

  /**
   * Lowers the flag as it answers, so one change is reported to one caller only.
   */
  static isSkinDataDirty(): boolean {
    return this.changed.take();
  }

  static getCurUseSkinId(): string {
    return this.curUseSkinId;
  }

  /**
   * Worked out at each call, so nothing stored here can go stale.
   */
  static getSkinAttributes(): Attributes {
    return skinAttributes(ownRole);
  }
}

links.mgrRoleSkin = mgrRoleSkin;
