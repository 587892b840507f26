/*
 * Keeps the id of the borne title in the role's record, passes on the attributes that titles give,
 * and names the effects to load for a title. Its item extension is registered once at start, and
 * each load raises a change flag that the next question about changes takes down.
 */
import { db } from '../config/db';
import { ChangeFlag } from '../core/ChangeFlag';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import { mgrItems } from '../items/mgrItems';
import { titleAttributes } from '../looks/lookSums';
import type { Attributes } from './attributeSums';
import { ownRole } from './ownRole';

declare module '../net/Protocol' {
  interface RoleRecords {
    mgrTitle: RoleRecordOf<typeof mgrTitle>;
  }
}

/** The titles that the hero owns, and the one he bears. */
export class mgrTitle extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrTitle';

  /** Empty: none. */
  static titleId = '';
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, { titleId: 'serverRole' });

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrTitle);
  }

  static override onLoad(): void {
    super.onLoad();
    this.changed.raise();
  }

  static isTitleDataDirty(): boolean {
    return this.changed.take();
  }

  static getTitleId(): string {
    return this.titleId;
  }

  /**
   * Calculated from the role's present state at each call; the flag only tells others when to ask
   * again.
   */
  static getTitleAttributes(): Attributes {
    return titleAttributes(ownRole);
  }

  /** The effects in front of a title and behind it. */
  static getPreloadedTitleAssets(titleId: string | number | null | undefined): string[] | null {
    // Null, undefined, 0 and an empty id skip the table and give null, so a hero without a title
    // needs no check by the caller.
    const title = titleId ? db.get_from_title_db(titleId) : null;
    return title && [title.effFront, title.effBack];
  }
}
