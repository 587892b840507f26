import { Condition } from '../config/Condition';
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import type { Row } from '../config/tables';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { CopManager } from '../net/CopManager';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { frame } from '../platform/engine/frame';
import type { GObject } from '../platform/toolkit/GObject';
import { mgrPayShop } from '../shop/pay/mgrPayShop';
import { GuideManager } from '../ui/feedback/GuideManager';
import { mgrPanelQueue } from '../ui/feedback/mgrPanelQueue';
import { mgrTip } from '../ui/feedback/mgrTip';

export { PLAY_METHOD };

declare module '../net/Protocol' {
  interface Protocol {
    play_method_changed(param: { playMethodId: string }): void;
  }
  interface RoleRecords {
    mgrPlayMethod: RoleRecordOf<typeof mgrPlayMethod>;
  }
}

/** These are earned on the role's own screens, so their notices do not wait for the main screen. */
const ANNOUNCED_AT_ONCE: readonly string[] = [PLAY_METHOD.TALENT, PLAY_METHOD.TRANSFER];
/** The main screen scans twice a second, and a server that keeps refusing is not asked so often. */
const RETRY_GAP_MS = 10_000;

/** Which of the game's features are open to the player, and the notices of those that have just opened. */
export class mgrPlayMethod extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrPlayMethod';

  /** The features whose unlock the player has seen. */
  static playedUnlockPlayMethodIds: string[] = [];
  /** The buttons that a notice's icon flies to, by the `target` of its row. */
  static readonly registeredNodes = new Map<string, GObject>();
  /** Features whose confirmation has failed, with the engine's time from which it may be sent again. */
  private static readonly retryTimesMs = new Map<string, number>();

  static override readonly recordFields = kept(this, { playedUnlockPlayMethodIds: 'serverRole' });

  static override onLoad(): void {
    super.onLoad();
    this.retryTimesMs.clear();
    this.tryManualCompleteGuide();
  }

  static isPlayMethodUnlocked(id: string): boolean {
    return this.isPlayedUnlock(id);
  }

  static isPlayedUnlock(id: string): boolean {
    const method = db.get_from_play_method_db(id);
    if (!method) return false;
    return (
      this.playedUnlockPlayMethodIds.includes(id) ||
      (method.bNotShowUnlockAction && Condition.tryAnalysisCondition(method.unlockCondition)) ||
      CopManager.getBooleanValue(db.COP_DB_ID.b_douyin_material)
    );
  }

  /** Tells the player how to open the feature. */
  static getPlayMethodDesc(id: string): string {
    return db.get_from_play_method_db(id)?.unlockDesc ?? '';
  }

  /** For a tap on a feature's button: answers whether it is open, and otherwise tells the player what opens it. */
  static checkUnlocked(id: string): boolean {
    const bOpen = this.isPlayMethodUnlocked(id);
    if (!bOpen) mgrTip.showMsgTip(this.getPlayMethodDesc(id));
    return bOpen;
  }

  /** Announces the first feature that is due, or only the given one. Answers whether one was due. */
  static tryPlayUnlockPlayMethod(id?: string | null): boolean {
    for (const method of Object.values(db.get_play_method_db())) {
      if ((id && method.id !== id) || !this.isDue(method)) continue;
      if (this.retryTimesMs.has(method.id)) {
        this.confirmAgain(method.id);
        continue;
      }
      this.playUnlockNewPlayMethod(method.id);
      return true;
    }
    return false;
  }

  static playUnlockNewPlayMethod(id: string): void {
    const method = db.get_from_play_method_db(id);
    if (!method || method.bNotShowUnlockAction || this.isPlayedUnlock(id)) return;
    if (!method.bSpeUnlock) {
      const context = {
        playMethodId: id,
        bAutoOpenPanel: method.bAuto,
        bImmediatelyOpen: ANNOUNCED_AT_ONCE.includes(id),
      };
      mgrPanelQueue.tryAddPanel('FUNCTION', Panels.PanelUnlockNewPlayMethod, context, null, id);
    } else if (id === PLAY_METHOD.FIRST_CHARGE_GIFT) {
      const onClose = (): void => mgrPayShop.setFirstChargeGiftOpened();
      mgrPanelQueue.tryAddPanel('FUNCTION', Panels.PanelFirstChargeGift, null, onClose, id);
      this.endUnlockPlayMethod(id);
    }
  }

  /** Has the server note the unlock, and starts the feature's guide. Calls back whatever the server says. */
  static endUnlockPlayMethod(id: string, callback?: () => void): void {
    if (this.isPlayedUnlock(id)) {
      callback?.();
      return;
    }
    request(
      CLIENT_2_SERVER_CMD.PLAY_METHOD_CHANGED,
      { playMethodId: id },
      {
        exclusive: true,
        onOk: () => this.takeUnlock(id),
        onFail: () => {
          if (!this.retryTimesMs.has(id)) this.retryTimesMs.set(id, 0);
        },
        done: () => callback?.(),
      },
    );
  }

  /** Nobody is guided to a feature that he has had since an earlier run. */
  static tryManualCompleteGuide(): void {
    for (const id of this.playedUnlockPlayMethodIds) {
      const guideId = db.get_from_play_method_db(id)?.guideId;
      if (guideId) GuideManager.manualMarkCompleteGuideIds[guideId] = true;
    }
  }

  static registerNode(name: string, node: GObject): void {
    this.registeredNodes.set(name, node);
  }

  /** The object's screen may have been closed since. */
  static getRegisteredObj(name: string): GObject | undefined {
    return this.registeredNodes.get(name);
  }

  /** The server does not hear of it, so it lasts until the next load. */
  static _debugUnlockAll(): void {
    const closed = Object.keys(db.get_play_method_db()).filter((id) => !this.isPlayedUnlock(id));
    this.playedUnlockPlayMethodIds = [...this.playedUnlockPlayMethodIds, ...closed];
  }

  /** A special row that nothing announces is never due: it would hold up all rows behind it. */
  private static isDue(method: Row<'play_method_db'>): boolean {
    if (this.isPlayedUnlock(method.id)) return false;
    if (method.bSpeUnlock && method.id !== PLAY_METHOD.FIRST_CHARGE_GIFT) return false;
    if (method.guideId && !Condition.tryAnalysisCondition(method.guideCondition)) return false;
    return Condition.tryAnalysisCondition(method.unlockCondition);
  }

  private static confirmAgain(id: string): void {
    if (frame.timeMs < this.retryTimesMs.get(id)!) return;
    this.retryTimesMs.set(id, frame.timeMs + RETRY_GAP_MS);
    this.endUnlockPlayMethod(id);
  }

  private static takeUnlock(id: string): void {
    this.playedUnlockPlayMethodIds = [...this.playedUnlockPlayMethodIds, id];
    MsgHandler.sendMsg(MESSAGE.PLAY_METHOD_CHANGED);
    const guideId = db.get_from_play_method_db(id)?.guideId;
    if (guideId && !GuideManager.isGuideCompleted(guideId)) GuideManager.tryStartGuide(guideId);
    MsgHandler.sendMsg(MESSAGE.MSG_UNLOCK_NEW_PLAYMENTHOD);
  }
}

declare module '../core/links' {
  interface Links {
    mgrPlayMethod: typeof mgrPlayMethod;
  }
}
links.mgrPlayMethod = mgrPlayMethod;
