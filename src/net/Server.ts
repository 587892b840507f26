import { Panels } from '../config/Panels';
import { Timer } from '../core/flow/Timer';
import { Global } from '../core/Global';
import { httpPost } from '../core/helpers/http';
import { generateUUID } from '../core/helpers/random';
import { formatClockOffset } from '../core/helpers/timeTexts';
import { links } from '../core/links';
import { storage } from '../platform/engine/storage';
import { LOGIN_INVALID_REASON, LOGIN_STATE, type SERVER_STATUS } from './loginStates';
import type { Pushes, ServerResult } from './Protocol';
import { dropRequests } from './request';
import { SdkBridgeQVSDKV7 } from './SdkBridgeQVSDKV7';
import { SERVER_2_CLIENT_CMD } from './SERVER_CMDS';
import { SERVER_SYSTEM_ERROR_CODE } from './SERVER_ERROR_CODE';
import { SERVER_VERSION } from './SERVER_VERSION';

export interface LoginInfo {
  /** Address of the commands. */
  gameServer: string;
  gameId: number;
  channelId: number | string;
  opentId: string;
  token: string;
  serverId: number;
}

export interface ServerEntry {
  serverId: number;
  serverName: string;
  status: SERVER_STATUS;
  /** 1 on the server that the account used last. */
  bLastLogin?: number;
  /** 1 on each that the account has played on. */
  bLogined?: number;
}

type Done = (ok: boolean, text: string) => void;
/** Gets no list when nothing was sent. */
type ReplyCallback = (results?: ServerResult[]) => void;

export interface SendOptions {
  /** Of a command that may have gone out before; else it gets a new one. */
  id?: string;
  /** Whether it may go out while a player's data is loading, before his managers are there. */
  bWhileLoading?: boolean;
  /** The player has not asked for it, and hears nothing of a server that is too busy for it. */
  bUnasked?: boolean;
  /** Called when the link gives the command up without an answer. */
  dropped?: (code: SERVER_SYSTEM_ERROR_CODE) => void;
}

interface QueuedCommand extends Pick<SendOptions, 'dropped' | 'bUnasked'> {
  /** The same in every attempt, so that the server can tell a repeat whose first answer got lost. */
  id: string;
  cmd: string;
  param: object | null;
  /** Failed attempts; one that has timed out counts for several. */
  requestCount: number;
  /** When the first attempt was made; 0 while the command waits. */
  startTime: number;
  callback: ReplyCallback;
}

interface Reply {
  code: number;
  msg?: string;
  data?: ServerResult[];
}

const LOOP_S = 0.1;
const RATE_WINDOW_MS = 1000;
const RETRY_S = 1;
const MAX_ATTEMPTS = 50;
/** A dead connection would hold up the queue for good. */
const HTTP_TIMEOUT_MS = 15000;
/** After that the player may try again, or play on where he is. */
const LOGIN_PATIENCE_S = 30;
/** After that the answer to a login is taken to be lost, and no longer explains why a token is refused. */
const LOST_LOGIN_S = 120;
/** The player waits as long for an attempt that is swallowed as for so many that fail at once. */
const ATTEMPTS_OF_A_TIMEOUT = HTTP_TIMEOUT_MS / 1000 / RETRY_S;

const { VERSION_NOT_MATCH, TOKEN_INVALID, NETWORK_ERROR, SERVER_MAINTENANCE, NONE } = LOGIN_INVALID_REASON;

/** Title and text of the prompt that ends a login. */
const ENDINGS: Readonly<Record<number, readonly [title: string, text: (detail: string) => string]>> = {
  [VERSION_NOT_MATCH]: [
    '版本异常',
    (version) => `版本已更新,请重新进入游戏！\n【当前版本：${SERVER_VERSION}，最新版本：${version}】`,
  ],
  [TOKEN_INVALID]: ['登录认证失效', () => '您的账号已在其他设备登录，如需继续游戏，请重启游戏！'],
  [NETWORK_ERROR]: ['网络异常', () => '网络异常，请检查网络并重启游戏！'],
  [SERVER_MAINTENANCE]: ['服务器维护中', (message) => message],
  [NONE]: ['未知异常', () => '未知异常，请重启游戏！'],
};

/**
 * The link to the game server: login, the queue with one command in flight, retries and the server's clock.
 */
export class Server {
  static bInit = false;
  static loginInfo: LoginInfo | undefined;
  static serverList: ServerEntry[] = [];
  /** Holds the token: never to be logged. */
  static url: string | undefined;
  /** The login that the player has begun last, until he is in. */
  private static wanted: { serverId: number; done: Done } | undefined;
  /** Logins that the host may still answer. Each replaces the token. */
  private static readonly pendingLogins = new Set<Timer>();
  /** Addresses with the tokens of repeated logins. Only the newest token is good, and only the game server knows which. */
  private static otherUrls: string[] = [];
  static loginState: LOGIN_STATE = LOGIN_STATE.NOT_LOGIN;
  static loginInvalidReason: LOGIN_INVALID_REASON = NONE;
  static loginInvalidMsg = '';
  /** From the end of a login until the next one succeeds: the link's prompt says all there is to say. */
  static bEnded = false;
  /** From a change of the login or the role until the managers load: they still hold the last one's state. */
  static bChangingPlayer = false;
  static endPrompt: { bClosing: boolean; close(): void } | undefined;
  /** Server clock minus local clock, in milliseconds. */
  static serverTimeOffset = 0;
  static cmds: QueuedCommand[] = [];
  static cmdEngineTime: Timer | undefined;
  /** The most sends in one second. */
  static maxRequestCount = 8;
  static cmdTimeQueue: { cmd: string; startTime: number }[] = [];
  static readonly frequencyHighResponse: ServerResult[] = [
    { cmd: '', code: SERVER_SYSTEM_ERROR_CODE.REQUEST_FREQUENCY_TOO_HIGH, data: null },
  ];
  static _networkState: 'none' | 'connecting' = 'none';
  static panelTimeout: { close(): void } | undefined;
  /** In milliseconds; after that the player sees that the game waits. */
  static CMD_TIMEOUT = 1000;

  static init(): void {
    if (Server.bInit) return;
    Server.bInit = true;
    Server.cmdEngineTime = Timer.callLoop(
      LOOP_S,
      () => {
        Server.startHead();
        Server.showLateness();
      },
      true,
    );
  }

  // ---- login ----

  /** The answer comes as a message, to the loading screen. */
  static requestLogin(): void {
    Server.loginState = LOGIN_STATE.LOGINING;
    const { loginMethods = [] } = SdkBridgeQVSDKV7.baseChannelInfo ?? {};
    SdkBridgeQVSDKV7.onlineLogin(loginMethods[0]?.id, true);
  }

  static recordServerList(list: ServerEntry[]): void {
    Server.serverList = list.reverse();
  }

  /** None once the login has ended: the player may enter the same server again. */
  static getCurrentLoginServer(): ServerEntry | undefined {
    if (Server.bEnded) return undefined;
    return Server.serverList.find(({ serverId }) => serverId === Server.loginInfo?.serverId);
  }

  static getLastLoginServer(): ServerEntry | undefined {
    return Server.serverList.find(({ bLastLogin }) => bLastLogin === 1);
  }

  /** @param done hears a no when the host is slow, and still a yes when that comes */
  static loginGameServer(serverId: number, done: Done): void {
    if (!Server.serverList.some((server) => server.serverId === serverId)) {
      done(false, '服务器不存在');
      return;
    }
    const bInGame = Server.loginState === LOGIN_STATE.LOGINED;
    Server.loginState = LOGIN_STATE.LOGINING;
    const login = { serverId, done };
    Server.wanted = login;
    const refuse = (text: string): void => {
      if (Server.wanted !== login || !patience.isRunning()) return;
      patience.stop();
      // A player whom another server turns away is still logged in at his own.
      if (bInGame && !Server.bEnded) Server.loginState = LOGIN_STATE.LOGINED;
      Server.loginInvalidReason = NONE;
      done(false, text);
    };
    const patience = Timer.callLater(LOGIN_PATIENCE_S, () => refuse('登录超时，请稍后再试'));
    Server.askHost(serverId, refuse);
  }

  private static askHost(serverId: number, refuse?: (text: string) => void): void {
    const lost = Timer.callLater(LOST_LOGIN_S, () => Server.pendingLogins.delete(lost));
    Server.pendingLogins.add(lost);
    SdkBridgeQVSDKV7.loginGameServer(serverId, undefined, ({ code, msg, loginData }) => {
      Server.pendingLogins.delete(lost);
      if (code !== 1 || !loginData) {
        refuse?.(msg);
        return;
      }
      const { gameServer, gameId, channelId, openId, token } = loginData;
      console.log('loginData:', { ...loginData, token: '***' });
      const info = { gameServer, gameId, channelId, opentId: openId, token, serverId };
      const { wanted, loginInfo: own } = Server;
      if (wanted?.serverId === serverId) Server.enter(info, wanted.done);
      else if (own?.serverId === serverId && own.opentId === openId) Server.otherUrls.push(addressOf(info));
      // The host has gone over to a server that the player no longer wants, and would sell to him there.
      else if (own && own.serverId !== serverId && Server.loginState === LOGIN_STATE.LOGINED)
        Server.askHost(own.serverId);
    });
  }

  static doDebugChoose(done: Done): void {
    const read = (name: string, fallback: string): string =>
      storage.getItem(Global.RECORD_DATA_KEY + name) || fallback;
    const callback = (userId: string, address: string, channelId: string, gameId: number): void => {
      const opentId = userId || String(Date.now());
      const inputs = { openId: opentId, serverAddr: address, channelId, gameId };
      for (const [name, value] of Object.entries(inputs))
        storage.setItem(Global.RECORD_DATA_KEY + name, String(value));
      Server.enter({ gameServer: address, gameId, channelId, opentId, token: '', serverId: 1 }, done);
    };
    links.ViewManager.openPanel(Panels.PanelDebugLogin, {
      defaultUserId: read('openId', String(Date.now())),
      defaultServerAddr: read('serverAddr', 'http://127.0.0.1:9998/game'),
      defaultChannelId: read('channelId', '1'),
      defaultGameId: Number(read('gameId', '517')),
      callback,
    });
  }

  static doOnlineLoginFail(): void {
    Server.loginInvalidReason = NONE;
  }

  private static enter(info: LoginInfo, done: Done): void {
    Server.dropCommands(0);
    Server.bChangingPlayer = !!Server.loginInfo;
    Server.loginInfo = info;
    links.mgrAccount.setAccountOpenId(info.opentId);
    Server.wanted = undefined;
    Server.otherUrls = [];
    Server.url = addressOf(info);
    console.log('登录游戏服务器  encodeOpenId:', encodeURIComponent(info.opentId));
    Server.loginState = LOGIN_STATE.LOGINED;
    Server.bEnded = false;
    Server.endPrompt?.close();
    Server.endPrompt = undefined;
    done(true, '登录成功');
  }

  /** Ends the login: what is queued is dropped, and the player is told why. */
  static invaildLogin(
    reason: LOGIN_INVALID_REASON,
    text = '',
    code: SERVER_SYSTEM_ERROR_CODE = SERVER_SYSTEM_ERROR_CODE.LOGIN_VERIFY_FAILED,
  ): void {
    Server.loginState = LOGIN_STATE.LOGIN_INVALID;
    Server.loginInvalidReason = reason;
    Server.loginInvalidMsg = text;
    const lost = Server.cmds;
    Server.cmds = [];
    Server.bEnded = true;
    Server.showEnding();
    for (const command of lost) giveUp(command, code);
  }

  /** The prompt comes back when the player has left it and has not chosen another server. */
  private static showEnding(): void {
    const { mgrTip, ViewManager } = links;
    if (Server.endPrompt && !Server.endPrompt.bClosing) return;
    if (Server.endPrompt && ViewManager.isPanelOpening(Panels.PanelServerChoose)) return;
    const [title, content] = ENDINGS[Server.loginInvalidReason] ?? ENDINGS[NONE];
    const chooseServer = (): void => void ViewManager.openPanel(Panels.PanelServerChoose);
    const button = Server.loginInvalidReason === SERVER_MAINTENANCE ? '切换服务器' : undefined;
    Server.endPrompt = mgrTip.alertAboveAll(title, content(Server.loginInvalidMsg), button, chooseServer);
  }

  // ---- the queue ----

  /**
   * Called when the player or his role changes: whatever still waits was asked for the last one, and so is what its end
   * makes others ask at once.
   * @param kept 1 for the command whose answer has changed the role
   */
  static dropCommands(kept: 0 | 1): void {
    dropRequests();
    while (Server.cmds.length > kept)
      giveUp(Server.cmds.splice(kept, 1)[0], SERVER_SYSTEM_ERROR_CODE.LOGIN_VERIFY_FAILED);
  }

  static send(
    cmd: string,
    param: object | null,
    callback: ReplyCallback,
    { id = generateUUID(), bWhileLoading = false, bUnasked, dropped }: SendOptions = {},
  ): void {
    if (Server.loginState !== LOGIN_STATE.LOGINED) {
      if (Server.bEnded) Server.showEnding();
      else links.mgrTip.showMsgTip('游戏登录失效，请重启游戏');
      callback();
      dropped?.(SERVER_SYSTEM_ERROR_CODE.LOGIN_VERIFY_FAILED);
      return;
    }
    if (Server.bChangingPlayer && !bWhileLoading) {
      callback();
      dropped?.(SERVER_SYSTEM_ERROR_CODE.LOGIN_VERIFY_FAILED);
      return;
    }
    const now = Date.now();
    // The device's clock may have been set back.
    Server.cmdTimeQueue = Server.cmdTimeQueue.filter(
      ({ startTime }) => Math.abs(now - startTime) <= RATE_WINDOW_MS,
    );
    if (Server.cmdTimeQueue.length >= Server.maxRequestCount) {
      links.mgrTip.showMsgTip('请求频率过快，请稍后再试');
      callback(Server.frequencyHighResponse.map((response) => ({ ...response, cmd })));
      return;
    }
    Server.cmdTimeQueue.push({ cmd, startTime: now });
    console.log('准备发送到服务器指令:', cmd, ' ,参数：', param);
    Server.cmds.push({ id, cmd, param, requestCount: 0, startTime: 0, callback, bUnasked, dropped });
  }

  private static startHead(): void {
    const head = Server.cmds[0];
    if (!head || head.startTime) return;
    head.startTime = Date.now();
    Server.attempt(head);
  }

  private static attempt(command: QueuedCommand): void {
    const { id, cmd, param } = command;
    console.log('发送到服务器指令:', cmd, ' ,参数:', param);
    httpPost({
      url: `${Server.url}&commandId=${id}`,
      postData: JSON.stringify({ cmd, param, version: SERVER_VERSION }),
      contentType: 'application/json',
      timeoutMillisecond: HTTP_TIMEOUT_MS,
      success: (text) => {
        const reply = readReply(text);
        if (!isHead(command)) return;
        if (reply) Server.take(command, reply);
        else Server.retry(command, 'malformed reply');
      },
      fail: (reason) => {
        if (isHead(command)) Server.retry(command, reason);
      },
    });
  }

  private static retry(command: QueuedCommand, reason: string): void {
    console.warn('Server.send on error:', reason);
    command.requestCount += reason === 'timeout' ? ATTEMPTS_OF_A_TIMEOUT : 1;
    if (command.requestCount >= MAX_ATTEMPTS) {
      Server.invaildLogin(NETWORK_ERROR, '', SERVER_SYSTEM_ERROR_CODE.SERVER_ERROR);
      return;
    }
    Timer.callLater(RETRY_S, () => {
      if (isHead(command)) Server.attempt(command);
    });
  }

  private static take(command: QueuedCommand, reply: Reply): void {
    const { code, msg = '' } = reply;
    console.log('收到服务器返回:', reply);
    switch (code) {
      case SERVER_SYSTEM_ERROR_CODE.SUCCESS:
        Server.takeResults(command, reply.data!);
        break;
      case SERVER_SYSTEM_ERROR_CODE.LOGIN_VERIFY_FAILED:
        if (!Server.tryOtherToken(command)) Server.invaildLogin(TOKEN_INVALID);
        break;
      case SERVER_SYSTEM_ERROR_CODE.SERVER_MAINTENANCE:
        Server.invaildLogin(SERVER_MAINTENANCE, msg, code);
        break;
      case SERVER_SYSTEM_ERROR_CODE.SERVER_BUSY:
        // An earlier attempt may have been carried out, and only its answer got lost.
        if (command.requestCount) {
          Server.retry(command, 'busy');
          break;
        }
        if (!command.bUnasked) links.mgrTip.showMsgTip('服务器繁忙，请稍后再试');
        Server.cmds.shift();
        giveUp(command, code);
        break;
      default:
        console.warn('Server.send on error:', code, msg);
        Server.invaildLogin(NONE, '', SERVER_SYSTEM_ERROR_CODE.SERVER_ERROR);
    }
  }

  /** The player may have replaced the token himself, by a second login whose answer is perhaps still to come. */
  private static tryOtherToken(command: QueuedCommand): boolean {
    const url = Server.otherUrls.pop();
    if (url) {
      Server.url = url;
      Server.attempt(command);
      return true;
    }
    const bMayCome = Server.pendingLogins.size > 0 && command.requestCount < MAX_ATTEMPTS - 1;
    if (bMayCome) Server.retry(command, 'old token');
    return bMayCome;
  }

  private static takeResults(command: QueuedCommand, results: ServerResult[]): void {
    const time = results.findIndex((result) => result?.cmd === SERVER_2_CLIENT_CMD.TIME_SYNC);
    if (time >= 0) {
      const serverTime = (results.splice(time, 1)[0].data as Pushes['time_sync'] | null)?.serverTime;
      // An answer that was under way while the phone slept tells the time from before.
      const bFresh = Date.now() - command.startTime < HTTP_TIMEOUT_MS;
      if (serverTime && bFresh) Server.serverTimeOffset = serverTime - Date.now();
    }
    const first = results[0];
    if (first?.cmd === SERVER_2_CLIENT_CMD.SERVER_VERSION_NOT_MATCH) {
      const data = first.data as Pushes['server_version_not_match'] | null;
      Server.invaildLogin(VERSION_NOT_MATCH, String(data?.serverVersion));
      return;
    }
    try {
      command.callback(results);
    } finally {
      // The command stays at the head until then, so that nothing overtakes its handlers.
      if (isHead(command)) Server.cmds.shift();
    }
  }

  private static showLateness(): void {
    const head = Server.cmds[0];
    const late = !!head?.startTime && Date.now() > head.startTime + Server.CMD_TIMEOUT;
    if (late === (Server._networkState === 'connecting')) return;
    Server._networkState = late ? 'connecting' : 'none';
    if (late) {
      Server.panelTimeout = links.ViewManager.openPanel(Panels.PanelTimeout);
      return;
    }
    // There is no panel if its opening was refused.
    Server.panelTimeout?.close();
    Server.panelTimeout = undefined;
  }

  // ---- the clock ----

  /** In milliseconds. */
  static getServerTime(): number {
    return Date.now() + Server.serverTimeOffset;
  }

  static showServerTime(): void {
    const time = new Date(Server.getServerTime()).toLocaleString();
    links.mgrTip.showMsgTip(
      `服务器时间： ${time}, 偏移: ${formatClockOffset(Server.serverTimeOffset / 1000)}`,
    );
  }
}

function isHead(command: QueuedCommand): boolean {
  return Server.cmds[0] === command;
}

function giveUp(command: QueuedCommand, code: SERVER_SYSTEM_ERROR_CODE): void {
  try {
    command.dropped?.(code);
  } catch (error) {
    console.error('游戏逻辑异常', command.cmd, error);
  }
}

/** None for a text that is no reply: that counts as a failed attempt. */
function readReply(text: string): Reply | null {
  try {
    const reply = JSON.parse(text);
    if (typeof reply?.code !== 'number') return null;
    return reply.code === SERVER_SYSTEM_ERROR_CODE.SUCCESS && !Array.isArray(reply.data) ? null : reply;
  } catch {
    return null;
  }
}

function addressOf({ gameServer, opentId, channelId, serverId, gameId, token }: LoginInfo): string {
  const others = Object.entries({ channelId, serverId, gameId, token });
  return `${gameServer}?userId=${encodeURIComponent(opentId)}${others.map(([name, value]) => `&${name}=${escapeDividers(value)}`).join('')}`;
}

/** Values go into the address as they came, for they may be encoded already; only what would divide them is escaped. */
function escapeDividers(value: unknown): string {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: they would break the address.
  return String(value).replace(/[&#\s\u0000-\u001f\u007f]/g, encodeURIComponent);
}
Object.assign(globalThis, { Server });
