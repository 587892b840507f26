/*
 * Keeps the title, head frame and head picture that the player shows, and checks ownership before
 * a change is asked of the server. Titles and frames are owned as items in the bag, pictures by
 * table amount or unlock condition. A change goes out as an exclusive request; the reply is stored
 * first, and then a message tells the screens. Once loaded, a loop looks for titles past their end
 * time and reports them, and a push from the server can then clear the title shown.
 */
import { Condition } from '../config/Condition';
import { ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { ChangeFlag } from '../core/ChangeFlag';
import { Timer } from '../core/flow/Timer';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { mgrGameTimer } from '../core/managers/mgrGameTimer';
import { type PushHandlers, WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import { mgrItems } from '../items/mgrItems';
import { type RequestOptions, request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import type { Attributes } from '../role/attributeSums';
import { ownRole } from '../role/ownRole';
import { mgrTip } from '../ui/feedback/mgrTip';
import { titleAttributes } from './lookSums';

declare module '../net/Protocol' {
  interface Protocol {
    title_change(param: { titleId: string }): { titleId: string };
    head_frame_change(param: { headFrameId: string }): { headFrameId: string };
    head_spr_change(param: { headSprId: string }): { headSprId: string };
    title_expired(): void;
  }
  interface Pushes {
    title_update: { titleId: string };
  }
  interface RoleRecords {
    mgrTitle: RoleRecordOf<typeof mgrTitle>;
  }
}

/** The rows that stand for "no title" and "no frame" in the lists. */
export const DEFAULT_TITLE_ID = '2999';
export const DEFAULT_FRAME_ID = '3999';

/**
 * Seconds from one look for expired titles to the next.
 */
const EXPIRY_SPAN_S = 1;

/** The titles, head frames and head pictures that the player owns, and the ones he shows. */
export class mgrTitle extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrTitle';

  /** Empty: none. */
  static titleId = '';
  /** Empty: none. */
  static headFrameId = '';
  static headSprId: string = ITEM_ID.HEAD_DEFAULT;
  private static expiryTimer: Timer | null = null;
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, {
    titleId: 'serverRole',
    headFrameId: 'serverRole',
    headSprId: 'serverRole',
  });

  protected static override readonly pushes: PushHandlers = {
    title_update: ({ titleId }) => {
      // The server changes the shown title by this push, as when the title expires; a missing id
      // is stored as the empty string, which means no title.
      this.titleId = titleId ?? '';
      this.changed.raise();
      MsgHandler.sendMsg(MESSAGE.MSG_TITLE_UPDATE_UI);
    },
  };

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrTitle);
  }

  static override onLoad(): void {
    super.onLoad();
    this.changed.raise();
    // Ends the loop of an earlier load; without the stop, each further load would leave one more
    // loop asking the server.
    this.expiryTimer?.stop();
    this.expiryTimer = Timer.callLoop(EXPIRY_SPAN_S, () => this.tryUpdateTitleExpired(), true);
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        if (db.get_from_title_db(itemId, true)) this.changed.raise();
      },
    });
  }

  static setTitleDataDirty(flag: boolean): void {
    this.changed.set(flag);
  }

  static isTitleDataDirty(): boolean {
    return this.changed.take();
  }

  static getTitleId(): string {
    return this.titleId;
  }

  static getHeadFrameId(): string {
    return this.headFrameId;
  }

  static getHeadSprId(): string {
    return this.headSprId;
  }

  /**
   * Needs a row in the title table as well as the item, so another kind of item in the bag does
   * not pass. The end time is not looked at: a title counts until its item is gone.
   */
  static isHaveTitle(titleId: string): boolean {
    return !!db.get_from_title_db(titleId, true) && mgrItems.getItemAmount(titleId) > 0;
  }

  static isHaveHeadFrame(frameId: string): boolean {
    return !!db.get_from_head_frame_db(frameId, true) && mgrItems.getItemAmount(frameId) > 0;
  }

  /** Unlike with head frames, the items in the bag play no part. */
  static isHaveHeadSpr(headSprId: string): boolean {
    const head = db.get_from_head_spr_db(headSprId, true);
    return !!head && (head.defaultAmount > 0 || !!Condition.tryAnalysisCondition(head.unlockCondition));
  }

  /** In seconds of the server's clock; a title without an end time is held for good. */
  static getTitleEndTime(titleId: string): number | undefined {
    // An end time of 0 also becomes undefined, so such a title does not expire.
    return mgrItems.getItemByItemId(titleId)?.param?.endTime || undefined;
  }

  static changeTitle(titleId: string): void {
    if (!this.isHaveTitle(titleId)) {
      mgrTip.showMsgTip('暂未拥有称号或称号已过期！');
      return;
    }
    // Of the three changes only this one raises the changed flag too, and only once the server has
    // agreed.
    const options = this.changing('changeTitle', '更换称号失败', MESSAGE.MSG_TITLE_UPDATE_UI);
    request(
      CLIENT_2_SERVER_CMD.TITLE_CHANGE,
      { titleId },
      { ...options, done: (ok) => ok && this.changed.raise() },
    );
  }

  static changeHeadFrame(headFrameId: string): void {
    if (!this.isHaveHeadFrame(headFrameId)) {
      mgrTip.showMsgTip('暂未拥有称号框！');
      return;
    }
    const options = this.changing('changeHeadFrame', '更换头像框失败', MESSAGE.MSG_HEAD_FRAME_UPDATE_UI);
    request(CLIENT_2_SERVER_CMD.HEAD_FRAME_CHANGE, { headFrameId }, options);
  }

  static changeHeadSpr(headSprId: string): void {
    if (!this.isHaveHeadSpr(headSprId)) {
      mgrTip.showMsgTip('暂未拥有头像！');
      return;
    }
    const options = this.changing('changeHeadSpr', '更换头像失败', MESSAGE.MSG_HEAD_SPR_UPDATE_UI);
    request(CLIENT_2_SERVER_CMD.HEAD_SPR_CHANGE, { headSprId }, options);
  }

  /** The server takes the title away by its item pushes; until then it is asked again at every tick. */
  static tryUpdateTitleExpired(): void {
    const now = mgrGameTimer.getRealWorldTime();
    // Without an end time, now is compared with itself, which gives false. With an end of 100 the
    // title still holds at 100 and has expired at any later time, such as 101.
    const hasExpired = (titleId: string): boolean => (this.getTitleEndTime(titleId) ?? now) < now;
    // Goes through the ids of the whole table; a title not in the bag has no end time and drops
    // out. One command serves for all expired titles, as it names none.
    if (Object.keys(db.get_title_db()).some(hasExpired))
      request(CLIENT_2_SERVER_CMD.TITLE_EXPIRED, null, { exclusive: true });
  }

  static getTitleAttributes(): Attributes {
    return titleAttributes(ownRole);
  }

  /** The effects in front of a title and behind it. */
  static getPreloadedTitleAssets(titleId: string | number | null | undefined): string[] | null {
    const title = titleId ? db.get_from_title_db(titleId) : null;
    return title && [title.effFront, title.effBack];
  }

  /**
   * Shared by the three changes. A reply carries just the field of its own command, hence Partial.
   * It must be stored before the message is sent, so that a listener reading the getters finds the
   * new id.
   */
  private static changing(
    operation: string,
    failTip: string,
    message: MESSAGE,
  ): RequestOptions<Partial<RoleRecordOf<typeof mgrTitle>>> {
    return {
      exclusive: true,
      failTip,
      onOk: (reply) => {
        this.takeKept(reply);
        MsgHandler.sendMsg(message);
      },
      onFail: (code) => console.error(`${failTip} mgrTitle.${operation} failed`, code),
    };
  }
}
