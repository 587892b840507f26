import { ACCESS } from '../../config/Const';
import { db } from '../../config/db';
import type { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { isSourceLocked, sourceOf } from './itemSources';

/** Names the places where items come from, and leads the player there. */
export class mgrAccess extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrAccess';

  static getAccessDesc(kind: ACCESS, param = ''): string {
    const name = sourceOf(kind)?.name;
    return (typeof name === 'function' ? name(param) : name) ?? '';
  }

  static getAccessPlayMethod(kind: ACCESS, _param?: string): PLAY_METHOD | null {
    return sourceOf(kind)?.feature ?? null;
  }

  /**
   * True when the player has been sent on his way, even where that opens nothing.
   * @param context that of the item details which he comes from
   */
  static showAccessWay(kind: ACCESS, param = '', context?: { itemId?: string }): boolean {
    if (isSourceLocked(kind)) {
      mgrTip.showMsgTip(db.get_from_play_method_db(this.getAccessPlayMethod(kind)!)?.unlockDesc ?? '');
      return false;
    }
    sourceOf(kind)?.go?.(param, context?.itemId);
    return kind !== ACCESS.WATCH_AD;
  }
}
