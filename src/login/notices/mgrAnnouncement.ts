import { db } from '../../config/db';
import { kept } from '../../core/managers/managerRecord';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { mgrRole } from '../../role/mgrRole';
import { TimeVersion } from '../TimeVersion';

/** The announcements of the tables. What the player reads comes from the host. */
export class mgrAnnouncement extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrAnnouncement';

  /** The table's first key at the last check. */
  static announcementVersionId = '';
  /** The build that saved the record. */
  static gameVersion = '';

  static override readonly recordFields = kept(this, {
    announcementVersionId: 'localAccount',
    gameVersion: 'localAccount',
  });

  static override saveRecord(): void {
    this.gameVersion = TimeVersion.time;
    super.saveRecord();
  }

  static haveAnnouncement(): boolean {
    return firstKey() !== undefined;
  }

  /** True once for each new announcement, unless the player has only just begun. */
  static canPopAnnouncement(): boolean {
    const key = firstKey();
    if (key === undefined || key === this.announcementVersionId) return false;
    this.announcementVersionId = key;
    this.saveRecord();
    return mgrRole.getLevel() > 1;
  }
}

function firstKey(): string | undefined {
  return Object.keys(db.get_announcement_db())[0];
}
