import { links } from '../core/links';
import type { ServerResult } from './request';
import { CLIENT_2_SERVER_CMD } from './SERVER_CMDS';
import { SERVER_ERROR_CODE, SERVER_SYSTEM_ERROR_CODE } from './SERVER_ERROR_CODE';
import { Server } from './Server';

export type ResultHandler = (result: ServerResult) => void;
type AdDone = (ok: boolean) => void;

const { SUCCESS, FAILED } = SERVER_ERROR_CODE;

/** The one way in which managers send commands and hear what the server says unasked. */
export class ServerProxy {
  /** One for each wire name. They stay for the whole run. */
  static readonly gameLogics = new Map<string, ResultHandler>();
  /** Of the ad that is being watched. */
  static curAdEventId: string | null = null;

  static registerGameLogic(cmd: string, handler: ResultHandler): void {
    ServerProxy.gameLogics.set(cmd, handler);
  }

  /** @param unanswered called when the command ends without a result of its own: then the handler never runs */
  static send(
    cmd: string,
    param: object | null = null,
    handler?: ResultHandler,
    unanswered?: (code: number) => void,
  ): void {
    if (handler) ServerProxy.registerGameLogic(cmd, handler);
    Server.send(
      cmd,
      param,
      (results) => {
        if (!results) return;
        ServerProxy.route(results);
        if (!results.some((result) => result?.cmd === cmd))
          unanswered?.(SERVER_SYSTEM_ERROR_CODE.SERVER_ERROR);
      },
      unanswered,
    );
  }

  static requestLogin(): void {
    Object.assign(globalThis, { ServerProxy });
    Server.init();
    Server.requestLogin();
  }

  static requestGameSave(handler: ResultHandler, unanswered?: (code: number) => void): void {
    ServerProxy.send(CLIENT_2_SERVER_CMD.REQUEST_GAME_SAVE, null, handler, unanswered);
  }

  // ---- ads: the server grants what they earn ----

  static useAdTicket(adEventId: string, done: AdDone): void {
    ServerProxy.send(CLIENT_2_SERVER_CMD.AD_USE_TICKET, { adEventId }, ({ code }) => {
      if (code === FAILED) console.error('使用广告券失败!');
      done(code === SUCCESS);
    });
  }

  static startAd(adEventId: string, done: AdDone): void {
    if (ServerProxy.curAdEventId) {
      console.error(`正在播放广告：${ServerProxy.curAdEventId}`);
      return;
    }
    ServerProxy.curAdEventId = adEventId;
    ServerProxy.sendAd(CLIENT_2_SERVER_CMD.AD_START, adEventId, ({ code, data }) => {
      if (code !== SUCCESS) ServerProxy.curAdEventId = null;
      done(code === SUCCESS);
      if (code === FAILED) console.error(`正在播放广告：${data?.adEventId !== adEventId}`);
    });
  }

  static endAd(adEventId: string, bPlayed: boolean, done: AdDone): void {
    if (!bPlayed) {
      ServerProxy.curAdEventId = null;
      done(false);
      return;
    }
    if (ServerProxy.curAdEventId !== adEventId) {
      console.error('未开始广告：true');
      return;
    }
    ServerProxy.sendAd(CLIENT_2_SERVER_CMD.AD_END, adEventId, ({ code }) => {
      ServerProxy.curAdEventId = null;
      done(code === SUCCESS);
      if (code !== SUCCESS) console.error(`广告播放失败：${code}`);
    });
  }

  static skipAd(adEventId: string, done: AdDone): void {
    ServerProxy.send(CLIENT_2_SERVER_CMD.AD_SKIP, { adEventId }, ({ code }) => {
      if (code !== SUCCESS) console.error(`广告跳过失败：${code}`);
      done(code === SUCCESS);
    });
  }

  /** A command that gets no answer must not block every later ad. */
  private static sendAd(cmd: string, adEventId: string, handler: ResultHandler): void {
    ServerProxy.send(cmd, { adEventId }, handler, () => {
      ServerProxy.curAdEventId = null;
    });
  }

  private static route(results: readonly ServerResult[]): void {
    for (const result of results) {
      const handler = ServerProxy.gameLogics.get(result?.cmd);
      if (!handler) {
        console.error('未注册的游戏逻辑', result?.cmd);
        continue;
      }
      try {
        handler(result);
      } catch (error) {
        console.error('游戏逻辑异常', result.cmd, error);
      }
    }
  }
}

links.ServerProxy = ServerProxy;
