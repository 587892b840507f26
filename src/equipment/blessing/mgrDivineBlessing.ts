import type { EQUIPMENT_PART } from '../../config/Const';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ServerResult } from '../../net/Protocol';
import { type RequestOptions, request, unasked } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';

declare module '../../net/Protocol' {
  interface Protocol {
    divine_blessing_refresh(param: Empty): RefreshReply;
    divine_blessing_set_part_select(param: {
      /** Null asks for the part that the server holds. */
      part: EQUIPMENT_PART | null;
      selectEntryIds: readonly string[] | null;
    }): BlessingSelection;
    divine_blessing_active(param: { isActive: boolean }): BlessingReply;
    divine_blessing_cost_item(param: { multiple: number }): BlessingReply;
  }
}

/** Why the server leaves the blessing off. */
export const BLESSING_CODE = { SHORT: -1, NOTHING_LOCKED: -2 } as const;

interface BlessingReply {
  /** A `BLESSING_CODE`; any other code is a success. */
  code?: number;
  isActive?: boolean;
}

export interface BlessingSelection extends BlessingReply {
  part: EQUIPMENT_PART;
  /** The entries that can be locked for the part. */
  attributeEntryIds: string[];
  selectEntryIds: string[];
}

interface RefreshReply {
  isActive: boolean;
  isOpen: boolean;
  lastRefreshTime: number;
  selectedEntryIds: string[];
}

type Answer<T> = (reply: ServerResult<T>) => void;

const TICK_S = 1.3;

/**
 * On some days the player may pay offerings for each main stage, so that its equipment drops with entries of his choice.
 * The server keeps all of it; this is a copy of what screens show, fetched anew each game day.
 */
export class mgrDivineBlessing extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrDivineBlessing';
  /** The most entries that can be locked. */
  static MAX_SELECT_COUNT = 3;

  private static open = false;
  private static active = false;
  /** 0: a refresh is due. */
  private static lastRefreshTimeS = 0;
  /** How many entries are locked for the blessed part. */
  private static lockedCount = 0;
  private static syncState: 'none' | 'needSync' | 'syncing' = 'none';
  private static loop: Timer | null = null;

  static override onLoad(): void {
    super.onLoad();
    this.MAX_SELECT_COUNT = Object.keys(db.get_divine_blessing_db()).length;
    this.takeRefresh({});
    this.syncState = 'none';
    this.loop?.stop();
    this.loop = Timer.callLoop(TICK_S, () => this.onTimerLoop(), true);
  }

  static bOpen(): boolean {
    return this.open;
  }

  static isActive(): boolean {
    return this.active;
  }

  static markRefresh(): void {
    this.lastRefreshTimeS = 0;
  }

  /** The offerings for one run with so many locked entries. */
  static getItemNeedCount(count: number): [itemId: string, amount: number][] {
    return (count > 0 && db.get_from_divine_blessing_db(count)?.itmes) || [];
  }

  static getCostItem(multiple: number): number {
    return (this.getItemNeedCount(this.lockedCount)[0]?.[1] ?? 0) * multiple;
  }

  /**
   * @param part null asks for the part that the server holds
   * @param selectEntryIds null only asks for the current selection
   */
  static setPartSelect(
    part: EQUIPMENT_PART | null,
    selectEntryIds: readonly string[] | null,
    callback?: Answer<BlessingSelection>,
  ): void {
    const answer: Answer<BlessingSelection> = (reply) => {
      this.lockedCount = reply.data?.selectEntryIds?.length ?? this.lockedCount;
      this.takeActive(reply);
      callback?.(reply);
    };
    request(
      CLIENT_2_SERVER_CMD.DIVINE_BLESSING_SET_PART_SELECT,
      { part, selectEntryIds },
      { ...whole(answer), failTip: '请求服务器神之赐福数据失败' },
    );
  }

  static tryActive(isActive: boolean, callback?: Answer<BlessingReply>): void {
    request(
      CLIENT_2_SERVER_CMD.DIVINE_BLESSING_ACTIVE,
      { isActive },
      whole((reply) => {
        this.takeActive(reply);
        callback?.(reply);
        this.markRefresh();
      }),
    );
  }

  /** Pays the offerings for a main stage, which waits for the answer. */
  static onGameStart(multiple: number, callback: Answer<BlessingReply>): void {
    request(CLIENT_2_SERVER_CMD.DIVINE_BLESSING_COST_ITEM, { multiple }, whole(callback));
  }

  /** One tick finds that a refresh is due, the next one asks. */
  static onTimerLoop(): void {
    if (this.syncState === 'needSync') unasked(() => this.refresh());
    else if (this.syncState === 'none' && this.isRefreshDue()) this.syncState = 'needSync';
  }

  private static isRefreshDue(): boolean {
    const { lastRefreshTimeS } = this;
    return !lastRefreshTimeS || mgrGameTimer.isNextDay(lastRefreshTimeS, mgrGameTimer.getRealWorldTime());
  }

  private static refresh(): void {
    this.syncState = 'syncing';
    request(
      CLIENT_2_SERVER_CMD.DIVINE_BLESSING_REFRESH,
      {},
      {
        onOk: (reply) => {
          this.takeRefresh(reply);
          MsgHandler.sendMsg(MESSAGE.DIVINE_BLESSING_SYNC);
        },
        done: () => {
          this.syncState = 'none';
        },
      },
    );
  }

  private static takeRefresh(reply: Partial<RefreshReply>): void {
    this.active = reply.isActive ?? false;
    this.open = reply.isOpen ?? false;
    this.lastRefreshTimeS = reply.lastRefreshTime ?? 0;
    this.lockedCount = reply.selectedEntryIds?.length ?? 0;
  }

  private static takeActive({ data }: ServerResult<BlessingReply>): void {
    if (data) this.active = data.isActive ?? false;
    MsgHandler.sendMsg(MESSAGE.DIVINE_BLESSING_SYNC);
  }
}

/** The whole reply, whatever its code; also when the server has given none. */
function whole<T>(answer: Answer<T>): RequestOptions<T> {
  return { onOk: (_, reply) => answer(reply), onFail: (_, reply) => answer(reply) };
}
