/*
 * Keeps the server's record of each drop and answers drop questions from it. A `drop_update` push
 * merges into `dropInfo`, and each public method passes its arguments to a `DropRoller` built on
 * the `dropInfo` of that moment. Rolling, selecting rows, counting and noting a drop therefore all
 * work on the same record.
 */
import type { DROP_MODE } from '../../config/Const';
import { links } from '../../core/links';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { SERVER_2_CLIENT_CMD } from '../../net/SERVER_CMDS';
import { ownRole } from '../../role/ownRole';
import { type DropChoice, DropRoller, type DropRow } from './DropRoller';
import type { DropInfo, DropResult } from './dropTypes';

declare module '../../net/Protocol' {
  interface Pushes {
    drop_update: DropInfo;
  }
  interface RoleRecords {
    mgrDrop: RoleRecordOf<typeof mgrDrop>;
  }
}

/** What each drop has given the role. What the client rolls itself is never added to the items: the server rolls those. */
export class mgrDrop extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrDrop';

  static dropInfo: DropInfo = {};

  static override readonly recordFields = kept(this, { dropInfo: 'serverRole' });

  protected static override readonly pushes: PushHandlers = {
    [SERVER_2_CLIENT_CMD.DROP_UPDATE]: (records) => {
      // A pushed drop replaces its whole entry, while drops that the push leaves out keep theirs:
      // `{ a: 1, b: 2 }` with `{ b: 3 }` becomes `{ a: 1, b: 3 }`.
      this.dropInfo = { ...this.dropInfo, ...records };
    },
  };

  /** The flag has no effect. */
  static drop(
    dropId: string | null | undefined,
    _flag?: boolean,
    filter?: DropChoice['filter'],
    rewrite?: DropChoice['rewrite'],
  ): DropResult {
    return this.roller().roll(dropId, { filter, rewrite });
  }

  static getDropRowDatas(
    dropId: string,
    mode: DROP_MODE,
    filter?: DropChoice['filter'],
    rewrite?: DropChoice['rewrite'],
  ): DropRow[] {
    return this.roller().select(dropId, mode, { filter, rewrite });
  }

  static isCellDroped(row: DropRow, itemId: string): boolean {
    return this.roller().hasDropped(row, itemId);
  }

  /**
   * For callers that have only a row's key: the id and the index stand in for the row.
   */
  static isCellDropedByIdAndIdx(id: string, dropIndex: number, itemId: string): boolean {
    return this.roller().hasDropped({ id, dropIndex }, itemId);
  }

  static getRowDropCount(id: string, dropIndex: number): number {
    return this.roller().countOf({ id, dropIndex });
  }

  /** Holds until the server next sends that drop's record. */
  static recordCellDrop(row: DropRow, itemId: string): void {
    this.roller().noteDrop(row, itemId);
  }

  /**
   * Built anew for each call, because a push puts another object into `dropInfo`; a roller that
   * was kept would go on with the old one.
   */
  private static roller(): DropRoller {
    return new DropRoller(ownRole, this.dropInfo, Math.random);
  }
}

declare module '../../core/links' {
  interface Links {
    mgrDrop: typeof mgrDrop;
  }
}
links.mgrDrop = mgrDrop;
