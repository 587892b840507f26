import { links } from '../core/links';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import type { Command, ParamOf, Push, Pushes, ReplyOf, ServerResult } from './Protocol';
import { isDropped, request } from './request';
import { CLIENT_2_SERVER_CMD, SERVER_2_CLIENT_CMD } from './SERVER_CMDS';
import { SERVER_ERROR_CODE, SERVER_SYSTEM_ERROR_CODE } from './SERVER_ERROR_CODE';
import { type SendOptions, Server } from './Server';

declare module './Protocol' {
  interface Protocol {
    ad_use_ticket(param: AdEvent): AdEvent;
    ad_start(param: AdEvent): AdEvent;
    ad_end(param: AdEvent): AdEvent;
    ad_skip(param: AdEvent): AdEvent;
  }
}

type ResultHandler<T> = (result: ServerResult<T>) => void;

interface ProxyOptions extends Omit<SendOptions, 'dropped'> {
  /**
   * Called when the command ends without a result of its own: then the handler never runs.
   * `bTold`: the link has told the player why.
   */
  unanswered?: (code: number, bTold: boolean) => void;
}

type AdEvent = { adEventId: string };
/** `bTold`: the link has told the player why not. */
type AdDone = (ok: boolean, bTold?: boolean) => void;

const { FAILED } = SERVER_ERROR_CODE;
export const NO_AD = '广告触发失败';
/** Takes the place of an ad's id until the server has answered to its end. No other ad can start meanwhile. */
const ENDED = 'ended';
const PUSH_NAMES: ReadonlySet<string> = new Set(Object.values(SERVER_2_CLIENT_CMD));

/** Hands each element of a reply to its handler. Managers reach it through `request` and their `pushes`. */
export class ServerProxy {
  /** One for each wire name. They stay for the whole run. */
  static readonly gameLogics = new Map<string, ResultHandler<any>>();
  /** The ad that is being watched. */
  static curAdEventId: string | null = null;

  static registerGameLogic<P extends Push>(cmd: P, handler: ResultHandler<Pushes[P]>): void {
    ServerProxy.gameLogics.set(cmd, handler);
  }

  /** The command's result goes to the handler of this very send, also when the same command is queued again. */
  static send<C extends Command>(
    cmd: C,
    param?: ParamOf<C>,
    handler?: ResultHandler<ReplyOf<C>>,
    { unanswered, ...options }: ProxyOptions = {},
  ): void {
    // A push of the same name keeps its manager's handler.
    if (handler && !PUSH_NAMES.has(cmd)) ServerProxy.gameLogics.set(cmd, handler);
    const take = (results?: ServerResult[]): void => {
      if (!results) return;
      for (const result of results) route(result, result?.cmd === cmd ? handler : undefined);
      if (!results.some((result) => result?.cmd === cmd))
        unanswered?.(SERVER_SYSTEM_ERROR_CODE.SERVER_ERROR, false);
    };
    Server.send(cmd, param ?? null, take, { ...options, dropped: (code) => unanswered?.(code, true) });
  }

  static requestLogin(): void {
    Object.assign(globalThis, { ServerProxy });
    Server.init();
    Server.requestLogin();
  }

  static requestGameSave(handler: ResultHandler<ReplyOf<'request_game_save'>>): void {
    ServerProxy.send(CLIENT_2_SERVER_CMD.REQUEST_GAME_SAVE, null, handler, { bWhileLoading: true });
  }

  // ---- ads: the server grants what they earn. `done` is called whatever happens ----

  static useAdTicket(adEventId: string, done: AdDone): void {
    request(
      CLIENT_2_SERVER_CMD.AD_USE_TICKET,
      { adEventId },
      {
        exclusive: true,
        failTip: NO_AD,
        done: (ok, code) => {
          if (code === FAILED) console.error('使用广告券失败!');
          done(ok);
        },
      },
    );
  }

  static startAd(adEventId: string, done: AdDone): void {
    if (ServerProxy.curAdEventId) {
      console.error(`正在播放广告：${ServerProxy.curAdEventId}`);
      links.mgrTip.showMsgTip('正在播放广告');
      done(false);
      return;
    }
    ServerProxy.curAdEventId = adEventId;
    request(
      CLIENT_2_SERVER_CMD.AD_START,
      { adEventId },
      {
        failTip: NO_AD,
        onOk: () => done(true),
        onFail: (code, { data }) => {
          ServerProxy.curAdEventId = null;
          done(false);
          if (code === FAILED) console.error(`正在播放广告：${data?.adEventId !== adEventId}`);
        },
      },
    );
  }

  static endAd(adEventId: string, bPlayed: boolean, done: AdDone): void {
    if (!bPlayed) {
      ServerProxy.curAdEventId = null;
      done(false);
      return;
    }
    // An ad that was given up still counts, but the server knows only the one that was started last.
    if (ServerProxy.curAdEventId !== adEventId)
      request(CLIENT_2_SERVER_CMD.AD_START, { adEventId }, { persistent: true });
    ServerProxy.curAdEventId = ENDED;
    request(
      CLIENT_2_SERVER_CMD.AD_END,
      { adEventId },
      {
        persistent: true,
        done: (ok, code) => {
          ServerProxy.curAdEventId = null;
          done(ok, isDropped(code));
          if (!ok && !isDropped(code)) console.error(`广告播放失败：${code}`);
        },
      },
    );
  }

  static skipAd(adEventId: string, done: AdDone): void {
    request(
      CLIENT_2_SERVER_CMD.AD_SKIP,
      { adEventId },
      {
        exclusive: true,
        failTip: NO_AD,
        done: (ok, code) => {
          if (!ok && !isDropped(code)) console.error(`广告跳过失败：${code}`);
          done(ok);
        },
      },
    );
  }
}

function route(result: ServerResult, own?: ResultHandler<any>): void {
  const handler = own ?? ServerProxy.gameLogics.get(result?.cmd);
  if (!handler) {
    // No manager is loaded yet, and the game save that they load from tells the same.
    if (!WillResetRecordManager.__loadManagerCount__ && PUSH_NAMES.has(result?.cmd)) return;
    console.error('未注册的游戏逻辑', result?.cmd);
    return;
  }
  try {
    handler(result);
  } catch (error) {
    console.error('游戏逻辑异常', result.cmd, error);
  }
}

declare module '../core/links' {
  interface Links {
    ServerProxy: Pick<typeof ServerProxy, 'send' | 'registerGameLogic'>;
  }
}
links.ServerProxy = ServerProxy;
