import { vi } from 'vitest';
import { links } from '../../src/core/links';
import { LOGIN_STATE } from '../../src/net/loginStates';
import { NativeBridge } from '../../src/net/NativeBridge';
import { QVSdkMiddleware } from '../../src/net/QVSdkMiddleware';
import { type RequestOptions, request } from '../../src/net/request';
import { SdkBridgeQVSDKV7 } from '../../src/net/SdkBridgeQVSDKV7';
import { Server } from '../../src/net/Server';
import { ServerProxy } from '../../src/net/ServerProxy';
import { type HeadlessHost, startHeadless } from '../../src/platform/headless/startHeadless';
import { GameServer, type GameServerOptions } from '../../stand-ins/game-server/GameServer';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { HostSdk } from '../../stand-ins/host-sdk/HostSdk';

export interface TestLink {
  host: HeadlessHost;
  game: GameServer;
  sdk: HostSdk;
  /** Tips, prompts and panels, in order. */
  shown: string[];
  /** Whatever went to the console. */
  logged: unknown[][];
}

/** For tests of the link itself, whose commands are made up and so are in no protocol. */
export const requestAny = request as (
  cmd: string,
  payload: object | null,
  options?: RequestOptions<any>,
) => void;

/**
 * Kept for the whole module, so that the sample game is prepared once however many links are
 * started.
 */
let bPrepared = false;

/** The link and the SDK bridge as after the start of the program, with the stand-ins at their other ends. */
export function startLink(options: GameServerOptions & { account?: string } = {}): TestLink {
  if (!bPrepared) prepareSampleGame();
  bPrepared = true;
  const host = startHeadless();
  const shown: string[] = [];
  const logged: unknown[][] = [];
  for (const level of ['log', 'info', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation((...parts) => void logged.push([level, ...parts]));

  // Only strings are kept: `show('tip')('a', 3, 'b')` notes "tip a b".
  const show =
    (kind: string) =>
    (...parts: unknown[]) =>
      void shown.push([kind, ...parts.filter((part) => typeof part === 'string')].join(' '));
  Object.assign(links, {
    mgrTip: { showMsgTip: show('tip'), alertAboveAll: show('prompt') },
    mgrAccount: { setAccountOpenId() {} },
    ViewManager: {
      bInited: true,
      // The returned panel can only be closed, which is noted too, so `shown` tells the order of
      // opening and closing.
      openPanel(name: string) {
        shown.push(`open ${name}`);
        return { close: () => void shown.push(`close ${name}`) };
      },
    },
  });

  // These fields belong to the class itself and outlive a test, so each is set back by hand. A new
  // one that changes during a session needs a line here.
  Object.assign(Server, {
    bInit: false,
    cmds: [],
    cmdTimeQueue: [],
    loginInfo: undefined,
    loginState: LOGIN_STATE.NOT_LOGIN,
    bEnded: false,
    serverTimeOffset: 0,
    _networkState: 'none',
    panelTimeout: undefined,
  });
  ServerProxy.gameLogics.clear();
  ServerProxy.curAdEventId = null;
  NativeBridge.bRegisterNativeCallback = false;
  NativeBridge.init();
  SdkBridgeQVSDKV7.init();

  // The options come last, so a test can pass a `log` of its own.
  const game = new GameServer({ log: () => {}, ...options });
  host.http.reply('http://game/', ({ url, body }) => {
    const answer = game.handle(url, body!);
    // The server counts in milliseconds and the host in seconds: a `lateMs` of 500 delays the
    // answer by 0.5.
    return answer ? { ...answer, delayS: answer.lateMs / 1000 } : undefined;
  });
  const sdk = new HostSdk({
    account: options.account ?? 'player',
    // Logs in at the same server instance that answers the requests, so both ends know the
    // account.
    login: (account) => game.login(account),
    gameServer: () => 'http://game/game',
  });
  sdk.connect(QVSdkMiddleware);
  return { host, game, sdk, shown, logged };
}

/** Answers what the login said. */
export function logIn({ host }: TestLink): string {
  let answer = '';
  ServerProxy.requestLogin();
  // The list must hold the id that is logged in to next.
  Server.recordServerList([{ serverId: 1, serverName: '一服', status: 0 }]);
  Server.loginGameServer(1, (_, text) => {
    answer = text;
  });
  // The callback fills `answer` while this time passes; a reply later than 0.1 s is missed.
  host.advance(0.1);
  return answer;
}
