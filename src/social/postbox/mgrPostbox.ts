/*
 * Keeps the player's posts in the manager's record and exchanges mails with a host service that
 * answers over the message bus. A fetch started by `doGetPost` returns through `onFetchResult`,
 * which sends the mails with a default title on as a message that `onMails` in this same class
 * stores. Room is counted in unread posts without a star; mails beyond it go to `waitingMails`,
 * and looking at, taking or deleting a post lets them in. Sending handles one post at a time, and
 * a serial links the answer to its callback. `onLoad` has to run first, because it finds the
 * highest uid in use and registers the listeners.
 */
import { ChannelManager } from '../../channel/ChannelManager';
import { Condition } from '../../config/Condition';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { DAY_S, getTimeByParam } from '../../core/helpers/calendar';
import { kept } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { mgrTip } from '../../ui/feedback/mgrTip';
import {
  POST_TITLE_TYPE,
  type PostBase,
  type PostDraft,
  type PostInfo,
  parseMailText,
  readPostBase,
  SDK_GET_USER_EMAIL_RESULT,
  SDK_SEND_EMAIL_TO_USER_RESULT,
  type UserMail,
  type UserMailResult,
  type UserMailService,
} from './posts';

export { POST_BOX_GROUP_APLICATION_STATE, POST_TITLE_TYPE, POST_TYPE1, POST_TYPE2 } from './posts';

/** Starred posts count for their own limit only. */
const MOST_UNREAD = 100;
const MOST_LOOKED = 100;
const MOST_STARRED = 50;
/**
 * How long a sent mail lives, in seconds like every time that `now()` gives here.
 */
const LIFE_S = 7 * DAY_S;
/**
 * `tryUpdate` fetches only when more than this many seconds have passed; at exactly 60 it still
 * waits.
 */
const FETCH_GAP_S = 60;
const SUCCESS = 1;
const MSG_POST_SEND = 'MSG_POST_SEND';

/** Short posts between players, through the host's mail. The game does not start it, and no screen shows it. */
export class mgrPostbox extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrPostbox';

  /**
   * Keyed by uid. Whole-number keys are listed in ascending order, so `Object.values` gives the
   * posts in the order of their uids.
   */
  static allPostInfos: Record<number, PostInfo> = {};
  /** Posts added since the postbox was last opened. */
  static redPointNum = 0;
  /**
   * In seconds. It is part of the record, so the gap between fetches also counts across a restart.
   */
  static lastRequestGetPostTime = 0;
  /** The rows of `postbox_custom_db` that have been delivered. */
  static customPostArr: number[] = [];
  /** Fetched mails that have found no room. The host does not hand them out again. */
  static waitingMails: UserMail[] = [];

  static override readonly recordFields = kept(this, {
    allPostInfos: 'localRole',
    redPointNum: 'localRole',
    lastRequestGetPostTime: 'localRole',
    customPostArr: 'localRole',
    waitingMails: 'localRole',
  });

  /** Whoever starts the postbox sets it. Without one nothing is fetched, and every send fails. */
  static mailService: UserMailService | undefined;

  /**
   * Not among the `recordFields`, so the list is not kept with the posts.
   */
  private static readonly blackUids = new Set<string>();
  /** By the serial of the call that waits for its result. */
  private static readonly callbacks = new Map<string, (ok: boolean) => void>();
  /**
   * Fetches and sends draw from the same counter, so no two calls share a serial while the game
   * runs.
   */
  private static nextSerial = 1;
  /**
   * Not recorded either; `loadDefault` works it out again from the posts.
   */
  private static largestUid = 0;
  private static bSending = false;
  /**
   * `default` while a requested fetch is unanswered, otherwise `none`. `onFetchResult` reads it to
   * decide whether an empty list is worth a message.
   */
  private static pendingTitleType: number = POST_TITLE_TYPE.none;

  /**
   * The record is loaded by the parent first, since `loadDefault` goes through the posts it holds.
   * The listeners come last, so a mail cannot be added before the highest uid is known.
   */
  static override onLoad(): void {
    super.onLoad();
    this.loadDefault();
    Object.assign(globalThis, { mgrPostbox });
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_POST_GET_MAILS_SUC]: this.onMails,
      [SDK_SEND_EMAIL_TO_USER_RESULT]: this.onSendResult,
      [SDK_GET_USER_EMAIL_RESULT]: this.onFetchResult,
    });
  }

  /**
   * Restores the highest uid and drops posts with an item that the item table does not know.
   * Without the first step the next post would get uid 1 and overwrite a kept one. A dropped post
   * still counts for the maximum, and deleting inside the loop is fine because `Object.values` has
   * already made its own array.
   */
  static loadDefault(): void {
    for (const { uid, base } of Object.values(this.allPostInfos)) {
      this.largestUid = Math.max(this.largestUid, uid);
      if (!areKnown(base.items)) delete this.allPostInfos[uid];
    }
  }

  // ---- what the box holds ----

  static getRedPointNum(): number {
    return this.redPointNum;
  }

  static getAllPostInfos(): Record<number, PostInfo> {
    return this.allPostInfos;
  }

  static getPostInfoByUid(uid: number): PostInfo | undefined {
    return this.allPostInfos[uid];
  }

  /**
   * A post with items counts as looked only once it is taken, so opening it is not enough to free
   * its room. A post without items needs just the look. An unknown uid gives false.
   */
  static isPostLooked(uid: number): boolean {
    const post = this.getPostInfoByUid(uid);
    return !!post && (post.base.items.length ? post.bTaked : post.bLooked);
  }

  /**
   * Gives one of two separate groups. With false the starred posts are left out, which keeps them
   * out of the unread limit, the looked limit and `deleteAllPost`.
   */
  static getPostUuids(bStar: boolean): number[] {
    return Object.values(this.allPostInfos).flatMap((post) => (post.bStar === bStar ? post.uid : []));
  }

  static getPostArrNew(bStar = false): number[] {
    return this.getPostUuids(bStar).filter((uid) => !this.isPostLooked(uid));
  }

  static getPostArrLooked(bStar = false): number[] {
    return this.getPostUuids(bStar).filter((uid) => this.isPostLooked(uid));
  }

  // ---- getting posts ----

  static tryUpdate(): void {
    if (now() - this.lastRequestGetPostTime > FETCH_GAP_S) this.doGetPost();
    this.tryAddCustomPost();
  }

  /**
   * Fetches whatever the gap says; only `tryUpdate` checks it. The time is saved before the
   * service is looked for, so the gap starts anew even when there is no service.
   */
  static doGetPost(): void {
    this.lastRequestGetPostTime = now();
    this.saveRecord();
    if (!this.mailService) return;
    this.pendingTitleType = POST_TITLE_TYPE.default;
    this.mailService.getUserEmail({ userId: encodeURIComponent(ownUserId()), userData: this.newSerial() });
  }

  static doAboutOpenDialog(): void {
    this.doGetPost();
    if (this.redPointNum <= 0) return;
    this.redPointNum = 0;
    this.saveRecord();
  }

  /**
   * Delivers configured posts whose time window is open and whose condition holds. A row that
   * fails either test is not recorded, so a later call tries it again. When the box is full the
   * remaining rows also wait for a later call.
   */
  static tryAddCustomPost(): void {
    for (const row of Object.values(db.get_postbox_custom_db())) {
      if (!this.hasRoom()) return;
      // `getTimeByParam` gives milliseconds, while `now()` is in seconds. Both ends of the window
      // belong to it.
      const [start, end] = [row.startTime, row.endTime].map((time) => getTimeByParam(...time) / 1000);
      if (now() < start || now() > end || this.customPostArr.includes(row.id)) continue;
      if (!Condition.tryAnalysisCondition(row.condition)) continue;
      // The id is saved before the post is added, so a row is handed out at most once.
      this.customPostArr.push(row.id);
      this.saveRecord();
      // The spread brings in all columns of the row, but `readPostBase` copies just the eight
      // fields of a post. The keys below translate the columns that have another name or shape.
      this.doAddPostBase({
        ...row,
        sendTime: start,
        receiveUserId: ownUserId(),
        titleId: row.preId,
        items: row.items.map(([itemId, amount]) => ({ itemId, amount })),
      });
    }
  }

  /** False for a post that is not complete. */
  static doAddPostBase(given: Partial<PostBase> | null | undefined): boolean {
    const base = readPostBase(given);
    if (!base) return false;
    // Counted up only after the check, so an incomplete post uses no uid. Room is not checked
    // here; the callers do that first.
    const uid = ++this.largestUid;
    const post = {
      uid,
      base,
      bStar: false,
      bLooked: false,
      bTaked: false,
      receiveTime: now(),
      lookTime: 0,
      starTime: 0,
    };
    this.allPostInfos[uid] = post;
    this.redPointNum++;
    this.saveRecord();
    console.log('添加待检查邮件 doAddPost ', post);
    return true;
  }

  // ---- what the player does with a post ----

  static doLookPost(uid: number): boolean {
    return this.mark(uid, 'bLooked', MESSAGE.MSG_POST_LOOKED);
  }

  /** It only marks the post: no item is added. */
  static doTakePost(uid: number): boolean {
    return this.mark(uid, 'bTaked', MESSAGE.MSG_POST_TAKED);
  }

  /**
   * Takes posts with and without items, starred ones included. The list is made before the first
   * take, so a waiting mail that comes in meanwhile is left for the next call, and a post deleted
   * meanwhile just gives false. The filter does the taking, and its result shows whether there was
   * anything to take.
   */
  static takeAllPost(): void {
    const taken = Object.values(this.allPostInfos).filter(({ uid }) => this.doTakePost(uid));
    if (!taken.length) mgrTip.showMsgTip('暂无可领取的邮件！');
  }

  static doClickStarPost(uid: number, bTip = false): void {
    const post = this.getPostInfoByUid(uid);
    if (post?.bStar) this.setStar(post, false);
    else this.doStarPost(uid, bTip);
  }

  static doStarPost(uid: number, bTip = false): boolean {
    const post = this.getPostInfoByUid(uid);
    if (!post) return refuse('没有找到邮件', bTip);
    if (post.bStar) return refuse('已经星标', bTip);
    // Counted before the new star is set, so the 50th star is accepted and the 51st refused.
    if (this.getPostUuids(true).length >= MOST_STARRED) return refuse('已达星标邮件上限', bTip);
    post.starTime = now();
    this.setStar(post, true);
    return true;
  }

  /**
   * Deleting may free room for a waiting mail, so new posts can appear in the box during this
   * call.
   */
  static doDeletePost(uid: number): void {
    if (!this.getPostInfoByUid(uid)) return;
    delete this.allPostInfos[uid];
    this.saveRecord();
    MsgHandler.sendMsg(MESSAGE.MSG_POST_DELETE, uid);
    this.letWaitingIn();
  }

  /**
   * Removes looked posts without a star. Unread posts, and those whose items are not yet taken,
   * stay.
   */
  static deleteAllPost(): void {
    for (const uid of this.getPostArrLooked()) this.doDeletePost(uid);
  }

  // ---- sending ----

  static checkSendAll({ receiveUserId, titleId, contentId, items = [] }: PostDraft, bTip = false): boolean {
    if (receiveUserId === ownUserId()) return refuse('不能给自己寄件', bTip);
    if (!areKnown(items)) return false;
    if (!titleId) return refuse('请填写称呼', bTip);
    if (!contentId) return refuse('请填写正文内容', bTip);
    return !!receiveUserId || refuse('请完整填写邮政编码', bTip);
  }

  /** It calls back only when the post has gone out. */
  static doSendPost(post: PostDraft, bTip = false, callback?: () => void): void {
    if (!this.checkSendAll(post, bTip)) return;
    if (this.bSending) {
      mgrTip.showMsgTip('正在等待上封邮件的发送结果中，请稍后再试！');
      return;
    }
    // Runs once for each accepted send. The flag is cleared before the message and the callback,
    // so a callback that throws does not block later sends.
    const end = (ok: boolean): void => {
      this.bSending = false;
      if (ok) {
        MsgHandler.sendMsg(MSG_POST_SEND);
        callback?.();
      } else mgrTip.showMsgTip('当前服务器未开启或网络连接已断开，请稍后再试！');
    };
    const base = readPostBase({ ...post, items: post.items ?? [], sendTime: now(), sendUserId: ownUserId() });
    // A draft can pass the checks above and still be incomplete, for example with a `type1` of 0.
    // It then ends with the same tip as a failed send.
    if (!base || !this.mailService) {
      end(false);
      return;
    }
    const userData = this.newSerial();
    // The callback and the flag are set before the host is called, so an answer given during the
    // call itself is also handled properly.
    this.callbacks.set(userData, end);
    this.bSending = true;
    this.mailService.sendEmailToUser({
      content: JSON.stringify(base),
      userIds: [base.receiveUserId],
      expiration: this.getExpiration(),
      userData,
    });
  }

  /**
   * A point in time, not a duration, as whole seconds.
   */
  static getExpiration(): number {
    return Math.floor(now() + LIFE_S);
  }

  /** The list is for screens; the postbox itself does not consult it. */
  static addBlackUids(userId: string): void {
    this.blackUids.add(userId);
  }

  static isBlackUid(userId: string): boolean {
    return this.blackUids.has(userId);
  }

  private static newSerial(): string {
    return String(this.nextSerial++);
  }

  private static onSendResult({ code, msg, userData }: UserMailResult): void {
    if (code === SUCCESS) console.log('mgrPostbox: a post has been sent');
    else console.warn('mgrPostbox: a post could not be sent', msg);
    const callback = this.callbacks.get(userData);
    // Removed before it is called, so a second answer with the same serial finds nothing, even if
    // the first callback threw.
    this.callbacks.delete(userData);
    callback?.(code === SUCCESS);
  }

  private static onFetchResult({ code, msg, emailData }: UserMailResult): void {
    // Read and reset at once, so a failed answer ends the request too.
    const bRequested = this.pendingTitleType === POST_TITLE_TYPE.default;
    this.pendingTitleType = POST_TITLE_TYPE.none;
    if (code !== SUCCESS || !Array.isArray(emailData)) {
      console.warn('mgrPostbox: the host has given no list of mails', msg);
      return;
    }
    const mails = emailData.filter(hasDefaultTitle);
    // An answer to a request is passed on even when it is empty, so listeners learn that the fetch
    // is over. One that nobody asked for is passed on only if it has mails.
    if (mails.length || bRequested)
      MsgHandler.sendMsg(MESSAGE.MSG_POST_GET_MAILS_SUC, { type: POST_TITLE_TYPE.default, mails });
  }

  private static onMails({ type, mails }: { type: number; mails: UserMail[] }): void {
    if (type !== POST_TITLE_TYPE.default) return;
    let bAdded = false;
    for (const mail of mails) {
      // The add stands before `||` so that it runs for each mail. The other way round, it would be
      // skipped after the first success.
      if (this.hasRoom()) bAdded = this.doAddPostBase(parseMailText(mail.content)) || bAdded;
      else {
        console.log('mgrPostbox: a mail waits for room', mail);
        this.waitingMails.push(mail);
        this.saveRecord();
      }
    }
    if (bAdded) MsgHandler.sendMsg(MESSAGE.MSG_POST_ADD);
  }

  /**
   * Room depends on unread posts without a star: 99 leave room for one more, 100 leave none.
   */
  private static hasRoom(): boolean {
    return this.getPostArrNew().length < MOST_UNREAD;
  }

  private static letWaitingIn(): void {
    if (!this.waitingMails.length || !this.hasRoom()) return;
    while (this.waitingMails.length && this.hasRoom()) {
      // `pop` takes the mail that was added to the list last. One that cannot be read takes up no
      // room, so the loop goes on to the next.
      const mail = this.waitingMails.pop()!;
      console.log('mgrPostbox: a waiting mail comes in', mail);
      this.doAddPostBase(parseMailText(mail.content));
    }
    this.saveRecord();
    MsgHandler.sendMsg(MESSAGE.MSG_POST_ADD);
  }

  /**
   * Both marks set `lookTime`, so taking a post that was looked at earlier makes it count as
   * recently looked. A flag that is already set gives false and sends no message.
   */
  private static mark(uid: number, flag: 'bLooked' | 'bTaked', message: MESSAGE): boolean {
    const post = this.getPostInfoByUid(uid);
    if (!post || post[flag]) return false;
    post[flag] = true;
    post.lookTime = now();
    this.saveRecord();
    MsgHandler.sendMsg(message, uid);
    this.tryDeletePostLooked();
    // Needed even when nothing was deleted, since the mark itself may have turned an unread post
    // into a looked one.
    this.letWaitingIn();
    return true;
  }

  private static tryDeletePostLooked(): void {
    const oldestFirst = this.getPostArrLooked().sort(
      (a, b) => this.allPostInfos[a].lookTime - this.allPostInfos[b].lookTime,
    );
    // Cuts off the newest 100 and deletes the rest: with 103 looked posts the oldest 3 go, with
    // 100 or fewer the slice is empty.
    for (const uid of oldestFirst.slice(0, -MOST_LOOKED)) {
      console.log('tryDeletePostLooked 删除过多已查看邮件', uid);
      this.doDeletePost(uid);
    }
  }

  private static setStar(post: PostInfo, bStar: boolean): void {
    post.bStar = bStar;
    this.saveRecord();
    MsgHandler.sendMsg(MESSAGE.MSG_POST_STAR, post.uid);
    mgrTip.showMsgTip(bStar ? '添加星标' : '取消星标');
  }
}

function now(): number {
  return mgrGameTimer.getRealWorldTime();
}

function ownUserId(): string {
  return ChannelManager.channelInfo.uuid ?? '';
}

/**
 * True for an empty list, so a post without items passes.
 */
function areKnown(items: PostBase['items']): boolean {
  return items.every(({ itemId }) => db.get_from_item_db(itemId, true));
}

/**
 * A mail without a title counts as default. A title that is no JSON, or has another type, drops
 * the mail.
 */
function hasDefaultTitle(mail: UserMail | null): boolean {
  if (mail && (!mail.title || parseMailText(mail.title)?.type === POST_TITLE_TYPE.default)) return true;
  console.warn('mgrPostbox: a mail of another type is dropped', mail?.title);
  return false;
}

/**
 * The return type is the literal false, so a check can refuse and show its tip in one return
 * statement.
 */
function refuse(tip: string, bTip: boolean): false {
  if (bTip) mgrTip.showMsgTip(tip);
  return false;
}
