import { Timer, type TimerNode } from '../../core/flow/Timer';
import { NetworkWS } from './NetworkWS';
import type { SeasionWS } from './SeasionWS';
import { SAVE_SERVER, type SaveReplies, type SaveRequest } from './saveMessages';

const LINK_WAIT_S = 1;

/** The one connection to the save server, through which the developers' tools write into the project. */
export class GameRemoteRouter {
  private static _instance: GameRemoteRouter | undefined;
  private static _bLinking = false;

  private readonly __registedRouter = new Map<unknown, (data: any) => void>();

  constructor(readonly seasion?: SeasionWS) {
    if (!seasion) console.error('没有设置seasion');
    seasion?.on('data', (message) => this.__registedRouter.get(message?.route)?.(message.data));
  }

  /** Asking for it while there is none starts a connection. */
  static get instance(): GameRemoteRouter | undefined {
    GameRemoteRouter.create();
    return GameRemoteRouter._instance;
  }

  static get bLinking(): boolean {
    return GameRemoteRouter._bLinking;
  }

  static create(): void {
    if (GameRemoteRouter._instance || GameRemoteRouter._bLinking) return;
    const seasion = NetworkWS.newSeasion(SAVE_SERVER.host, SAVE_SERVER.port);
    GameRemoteRouter._bLinking = true;
    const onFailed = (): void => {
      seasion.offAll();
      console.error('链接存档服务器失败!');
      GameRemoteRouter._instance = undefined;
      GameRemoteRouter._bLinking = false;
    };
    seasion.on('open', () => {
      GameRemoteRouter._instance = new GameRemoteRouter(seasion);
      GameRemoteRouter._bLinking = false;
    });
    seasion.on('error', onFailed);
    seasion.on('close', onFailed);
  }

  /** Calls at once when the link is up, or a second later when it is up by then, or else never. */
  static whenLinked(use: (router: GameRemoteRouter) => void, node?: TimerNode): void {
    const tryUse = (): boolean => {
      const router = GameRemoteRouter.instance;
      if (router) use(router);
      return !!router;
    };
    if (!tryUse()) Timer.callLater(LINK_WAIT_S, tryUse, node);
  }

  sendMsgToServer(message: SaveRequest): void {
    this.seasion?.write(message);
  }

  /** A route has one handler: replies carry nothing else that tells whose they are. */
  registerRouter<Route extends keyof SaveReplies>(
    route: Route,
    handler: (data: SaveReplies[Route] | undefined) => void,
  ): void {
    if (route && handler) this.__registedRouter.set(route, handler);
  }
}
