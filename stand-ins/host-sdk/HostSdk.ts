import { Troubles } from '../Troubles';
import { ANSWERS } from './answers';
import { FEATURE_ANSWERS, newFeatures } from './channelFeatures';
import { CHANNELS, type Channel, type ChannelKey } from './channels';
import { type HostScreen, UnseenScreen } from './HostScreen';
import type { Till } from './payments';
import { Ranks, type ServerBoards } from './Ranks';
import { SHEETS } from './sheets';
import { widgetChangeOf } from './widgets';

export interface HostOptions {
  account: string;
  /** The channel that the host plays; without one it offers none of their features. */
  channel?: ChannelKey;
  screen?: HostScreen;
  /** Asks the game server to let the account in; answers the token. */
  login(account: string): string | Promise<string>;
  /** Where the game then sends its commands. */
  gameServer(): string;
  /** Without one the host sells nothing. */
  till?: Till;
  /** Without them its leaderboards hold only what the client reports. */
  boards?: ServerBoards;
}

export interface SdkRequest {
  cmd: string;
  data?: any;
}

/**
 * The host's SDK as the game sees it. It connects itself to a middleware object, in a page to the global one,
 * and keeps a list of what it was asked.
 */
export class HostSdk {
  readonly requests: SdkRequest[] = [];
  /** By name of the command. */
  readonly troubles = new Troubles();
  /** By name of the command; a test may put others in their place. */
  readonly answers = { ...ANSWERS, ...FEATURE_ANSWERS };
  /** What the player has done with the channel's features. */
  readonly features = newFeatures();
  readonly channel: Channel;
  readonly screen: HostScreen;
  readonly ranks: Ranks;
  clipboard = '';
  /** The last is the one that the account used last. */
  playedServerIds = [1];
  notices: readonly object[] = [];
  readonly account: string;
  readonly login: HostOptions['login'];
  readonly gameServer: HostOptions['gameServer'];
  readonly till: Till;
  /** The account and the token of the last login. */
  session = { openId: '', token: '' };
  /** By pay id, as the till last told them. */
  products: Record<string, { proName: string; price: number } | undefined> = {};
  private onResponse: (text: string) => void = () => {};
  private lastNumber = 0;

  constructor({
    account,
    login,
    gameServer,
    till,
    boards,
    channel = 'debug',
    screen = new UnseenScreen(),
  }: HostOptions) {
    this.channel = CHANNELS[channel];
    this.screen = screen;
    this.ranks = new Ranks(boards);
    this.account = account;
    this.login = login;
    this.gameServer = gameServer;
    this.till = till ?? (() => ({ code: 0 }));
  }

  connect(middleware: { request(text: string): unknown; onResponse(text: string): void }): void {
    middleware.request = (text) => {
      this.take(JSON.parse(text));
      return true;
    };
    this.onResponse = (text) => middleware.onResponse(text);
  }

  /** Says something unasked, never inside the game's own call. */
  tell(cmd: string, data: object): void {
    setTimeout(() => this.onResponse(JSON.stringify({ cmd, data })), 0);
  }

  nextNumber(): number {
    return ++this.lastNumber;
  }

  private take(request: SdkRequest): void {
    this.requests.push(request);
    const { late = 0, refuse, drop, malformed } = this.troubles.next(request.cmd);
    const change = widgetChangeOf(request);
    if (change) this.screen.setWidget(...change);
    if (drop || !Object.hasOwn(this.answers, request.cmd)) return;
    setTimeout(() => {
      if (malformed) this.onResponse('{"cmd":');
      else if (refuse) this.finish(request, { code: 0, msg: '渠道拒绝了请求' });
      else this.askPlayer(request);
    }, late);
  }

  private askPlayer(request: SdkRequest): void {
    const { cmd, data } = request;
    const sheet = SHEETS[cmd]?.(data ?? {}, this);
    if (!sheet) {
      this.answer(request);
      return;
    }
    if (sheet.shown) this.tell(sheet.shown, { ...data, code: 1, msg: '' });
    this.screen.ask(sheet, (bCompleted) => {
      if (bCompleted) this.answer(request);
      else this.tell(sheet.result ?? `${cmd}Result`, { ...data, code: 0, msg: '用户取消' });
    });
  }

  /** An answer that is no promise goes out at once, so that a test which steps the clock can rely on it. */
  private answer(request: SdkRequest): void {
    const answer = this.answers[request.cmd](request.data ?? {}, this);
    if (!(answer instanceof Promise)) {
      this.finish(request, answer);
      return;
    }
    answer.then(
      (result) => this.finish(request, result),
      (error) => this.finish(request, { code: 0, msg: String(error) }),
    );
  }

  private finish({ cmd, data }: SdkRequest, result: object | null): void {
    if (result)
      this.onResponse(JSON.stringify({ cmd: `${cmd}Result`, data: { userData: data?.userData, ...result } }));
  }
}
