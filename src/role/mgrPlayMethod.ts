import { Condition } from '../config/Condition';
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { CopManager } from '../net/CopManager';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { GuideManager } from '../ui/feedback/GuideManager';

declare module '../net/Protocol' {
  interface Protocol {
    play_method_changed(param: { playMethodId: string }): void;
  }
  interface RoleRecords {
    mgrPlayMethod: RoleRecordOf<typeof mgrPlayMethod>;
  }
}

/** Which of the game's features are open to the player. */
export class mgrPlayMethod extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrPlayMethod';

  /** Those whose unlock the player has seen. */
  static playedUnlockPlayMethodIds: string[] = [];

  static override readonly recordFields = kept(this, { playedUnlockPlayMethodIds: 'serverRole' });

  static override onLoad(): void {
    super.onLoad();
    this.tryManualCompleteGuide();
  }

  static isPlayMethodUnlocked(id: string): boolean {
    const method = db.get_from_play_method_db(id);
    if (!method) return false;
    return (
      this.playedUnlockPlayMethodIds.includes(id) ||
      (method.bNotShowUnlockAction && !!Condition.tryAnalysisCondition(method.unlockCondition)) ||
      CopManager.getBooleanValue(db.COP_DB_ID.b_douyin_material)
    );
  }

  /** Has the server note the unlock, and starts the feature's guide. Calls back whatever the server says. */
  static endUnlockPlayMethod(id: string, callback?: () => void): void {
    if (this.isPlayMethodUnlocked(id)) {
      callback?.();
      return;
    }
    const onOk = (): void => {
      this.playedUnlockPlayMethodIds.push(id);
      MsgHandler.sendMsg(MESSAGE.PLAY_METHOD_CHANGED);
      const guideId = db.get_from_play_method_db(id)?.guideId;
      if (guideId && !GuideManager.isGuideCompleted(guideId)) GuideManager.tryStartGuide(guideId);
      MsgHandler.sendMsg(MESSAGE.MSG_UNLOCK_NEW_PLAYMENTHOD);
    };
    request(
      CLIENT_2_SERVER_CMD.PLAY_METHOD_CHANGED,
      { playMethodId: id },
      { onOk, done: () => callback?.() },
    );
  }

  /** Nobody is guided to a feature that he has had since an earlier run. */
  static tryManualCompleteGuide(): void {
    for (const id of this.playedUnlockPlayMethodIds) {
      const guideId = db.get_from_play_method_db(id)?.guideId;
      if (guideId) GuideManager.manualMarkCompleteGuideIds[guideId] = true;
    }
  }
}

links.mgrPlayMethod = mgrPlayMethod;
