import { onTestFinished, vi } from 'vitest';
import { db } from '../../src/config/db';
import { PLAY_METHOD } from '../../src/config/PLAY_METHOD';
import type { CustomStageItem } from '../../src/modes/stages/CustomStageItem';
import type { HeadlessHost, HeadlessOptions } from '../../src/platform/headless/startHeadless';
import type { GList } from '../../src/platform/toolkit/GList';
import type { PanelBase } from '../../src/ui/views/PanelBase';
import type { Commands } from '../../stand-ins/game-server/Commands';
import { accountCommands } from '../../stand-ins/game-server/commands/account';
import { FOR_DEVELOPERS, GameServer } from '../../stand-ins/game-server/GameServer';
import { growHero } from '../../stand-ins/game-server/growHero';
import { VETERAN } from '../../stand-ins/game-server/newRole';
import type { Records } from '../../stand-ins/game-server/Players';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import type { ChannelKey } from '../../stand-ins/host-sdk/channels';
import { UnseenScreen } from '../../stand-ins/host-sdk/HostScreen';
import { HostSdk } from '../../stand-ins/host-sdk/HostSdk';
import type { screenProbe } from '../../stand-ins/screenProbe';
import { freshAssets, makeUpLikeTheBrowser } from './gameAssets';

export interface GameOptions extends Pick<HeadlessOptions, 'flags' | 'now' | 'width' | 'height'> {
  /** Who logs in; "veteran" is far along. Only "gm" and names like "veteran-gm" may send debug commands. */
  account?: string;
  /** The channel that the host plays. */
  channel?: ChannelKey;
  /** Fields that the player's role has on the server from the start, by manager, on top of `growHero`. */
  role?: Readonly<Record<string, Records>>;
  /** The first-charge gift pops up once in a run. Unless a test asks for that, only a newcomer meets it. */
  bOffersFirstCharge?: boolean;
  /** Answers of the game server, beside or in place of the usual. */
  commands?: Commands;
  /** The seed of the game server's rolls, which are the same in every run. */
  seed?: number;
  /** Keeps the server's players over `restartServer`. */
  file?: string;
}

// Each boot evaluates the whole program anew, and the first of a file has to compile it.
vi.setConfig({ testTimeout: 120_000 });
prepareSampleGame();

export const ALL_GUIDES = Object.keys(db.get_guide_db()).map(Number);

/** A player who has won the first stage, and so starts on the main screen, without guides and notices. */
export const RETURNING = {
  mgrGameStage: { curStageId: 2, stageRevengeCount: 1 },
  mgrGuide: { completedGuideIds: ALL_GUIDES },
  mgrPlayMethod: { playedUnlockPlayMethodIds: Object.values(PLAY_METHOD) as string[] },
};

/** The first secret realm is on offer to the player, whatever the date. */
export const WITH_REALM = { mgrSecretRealm: { curSecretRealmInfo: { stageId: 50001, startTime: 2 ** 33 } } };

/** Warnings that a sound game gives too. */
const USUAL_WARNINGS = new RegExp(
  [
    '^AluManager模块被禁用',
    '^ChannelManager.registerKeyboardListener',
    'callback not found! -1',
    '^mgrNetworkWebSocket 连接断开',
    '^进入下一个房间',
    '^配置表合并注册：重复注册',
    '^网络游戏，无法通过客户端直接',
  ].join('|'),
);

/**
 * Starts the whole game without a screen, with the sample content and the stand-ins. No time has passed when it
 * returns, so a test can still prepare troubles.
 *
 * Every boot is a fresh program, apart from the server's as in life. Take its classes with `await import(…)` after the
 * boot: what a test imports at its top is the server's copy.
 */
export async function bootGame(options: GameOptions = {}): Promise<Game> {
  const game = new Game(options);
  onTestFinished(async () => {
    // What this program imports lazily must not come in while the next one loads.
    await vi.dynamicImportSettled();
    game.stop();
  });
  await game.restart();
  return game;
}

export class Game {
  server: GameServer;
  readonly sdk: HostSdk;
  /** The host's own sheets and widgets; `bCompletes = false` has the player cancel ads, shares and payments. */
  readonly hostScreen = new UnseenScreen();
  readonly serverLog: string[] = [];
  /** What the game or the server has logged as an error. */
  readonly errors: string[] = [];
  /** What the game has logged as a warning, but for what every run warns of. */
  readonly warnings: string[] = [];
  /** The tips, host and screen of the present run: a restart replaces them. */
  tips: string[] = [];
  host!: HeadlessHost;
  screen!: typeof screenProbe;
  private readonly device = new Map<string, string>();
  private offlineUntil = 0;

  constructor(private readonly options: GameOptions) {
    for (const level of ['log', 'info'] as const) vi.spyOn(console, level).mockImplementation(() => {});
    vi.spyOn(console, 'warn').mockImplementation((...parts) => {
      const text = parts.map(describe).join(' ');
      if (!USUAL_WARNINGS.test(text)) this.warnings.push(text);
    });
    vi.spyOn(console, 'error').mockImplementation((...parts) => {
      this.errors.push(parts.map(describe).join(' '));
    });
    this.server = this.newServer(options.role);
    this.sdk = new HostSdk({
      account: options.account ?? 'player',
      channel: options.channel,
      screen: this.hostScreen,
      login: (account) => this.server.login(account),
      boards: (rankId, bLast) => this.server.leaderboard(rankId, bLast, this.sdk.account),
      till: (request) => this.server.till(request),
      gameServer: () => 'http://game/game',
    });
  }

  /** The player opens the game again: server, host and device keep what they have. */
  async restart(): Promise<void> {
    const now = this.host?.clock.now ?? this.options.now;
    this.host?.stop();
    vi.resetModules();
    const { startHeadless } = await import('../../src/platform/headless/startHeadless');
    const { scenes } = await import('../../src/platform/engine/scenes');
    await import('../../src/entries/game');
    const { mgrTip } = await import('../../src/ui/feedback/mgrTip');
    const { battleData } = await import('../../src/battle/runtime/battleData');
    battleData.onUnknownClip = (text) => void this.errors.push(text);
    this.screen = (await import('../../stand-ins/screenProbe')).screenProbe;
    this.sdk.connect((await import('../../src/net/QVSdkMiddleware')).QVSdkMiddleware);

    const { role, account, bOffersFirstCharge = !role && !account } = this.options;
    if (!bOffersFirstCharge)
      (await import('../../src/shop/pay/mgrPayShop')).mgrPayShop.setFirstChargeGiftOpened();

    const { showMsgTip } = mgrTip;
    this.tips = [];
    mgrTip.showMsgTip = (text, ...look) => {
      this.tips.push(text);
      showMsgTip(text, ...look);
    };
    this.host = startHeadless({ ...this.options, now, storage: this.device, assets: freshAssets() });
    this.host.http.reply('http://game/', ({ url, body }) => {
      if (this.host.clock.now < this.offlineUntil) return { status: 0 };
      const answer = this.server.handle(url, body!);
      return answer ? { ...answer, delayS: answer.lateMs / 1000 } : undefined;
    });
    makeUpLikeTheBrowser(this.host);
    scenes.load('start');
  }

  /** Cuts the game off from its server for so long. */
  cutLine(seconds: number): void {
    this.offlineUntil = this.host.clock.now + seconds * 1000;
  }

  restartServer(): void {
    this.server.close();
    this.server = this.newServer();
  }

  private newServer(role?: GameOptions['role']): GameServer {
    const { commands, seed = 1, file } = this.options;
    return new GameServer({
      commands: { ...startingWith(role), ...commands },
      seed,
      file,
      log: (text) => {
        this.serverLog.push(text);
        // Nothing that a player does may depend on a debug command.
        if (text.endsWith(FOR_DEVELOPERS)) this.errors.push(text);
      },
      now: () => Date.now(),
    });
  }

  stop(): void {
    this.server.close();
    this.host?.stop();
    vi.restoreAllMocks();
  }

  /** The game server's commands so far, by their wire names. */
  get sent(): string[] {
    return this.host.http.calls.map(({ body }) => JSON.parse(body!).cmd);
  }

  /** Lets frames pass until the condition holds. */
  until(holds: () => unknown, limitS = 20): void {
    for (let frame = 0; !holds(); frame++) {
      if (frame > limitS * 60) {
        throw new Error(`Never came: ${holds}\nOpen: ${this.screen.panels()}\n${this.errors.join('\n')}`);
      }
      this.host.frames();
    }
  }

  /** Lets frames pass until exactly these panels are open, from the bottom to the top. */
  untilPanels(...names: string[]): void {
    this.until(() => String(this.screen.panels()) === String(names));
  }

  /** Waits until a path like "PanelMain.buttonFighting" is shown and can be tapped, and touches it. */
  tap(path: string): void {
    this.until(() => this.screen.placeOf(path) && this.takesTap(path));
    const { x, y } = this.screen.placeOf(path)!;
    this.host.tap(x, y);
  }

  private takesTap(path: string): boolean {
    const [panel, target] = [path.split('.')[0], path].map((one) => this.screen.objectAt(one)!);
    return (panel as PanelBase).takesTap(target.localToGlobal(target.width / 2, target.height / 2));
  }

  /** Goes from the title to the main screen; for a `RETURNING` player. */
  enter(): void {
    this.tap('PanelLoading.buttonEnter');
    this.untilPanels('PanelMain');
  }

  /** Starts a stage from the main screen: the one that the list of stages has selected, or else the last. */
  setOut(): void {
    this.tap('PanelMain.buttonFighting');
    this.until(() => this.screen.placeOf('PanelStage.buttonEnter'));
    const { children } = this.screen.objectAt('PanelStage.listStages') as GList<CustomStageItem>;
    const cells = children as CustomStageItem[];
    if (!cells.some(({ bSelected }) => bSelected)) {
      const stageIds = cells.map(({ stageId }) => stageId);
      this.tap(`PanelStage.listStages.children.${stageIds.indexOf(Math.max(...stageIds))}`);
    }
    this.tap('PanelStage.buttonEnter');
  }

  /** Taps away the notices of new features and props that the main screen has for him. */
  dismissNotices(): void {
    for (let quietS = 0; quietS < 2; quietS++) {
      this.host.advance(1);
      if (
        !this.screen
          .panels()
          .some((name) => /^Panel(UnlockNewPlayMethod|PropUnlock|FirstChargeGift)$/.test(name))
      )
        continue;
      this.host.tap(10, 10);
      quietS = -1;
    }
  }

  /** Waits for a prompt; answers its text and those of its buttons. */
  readPrompt(): string[] {
    this.until(() => this.screen.panels().includes('PanelPrompt'));
    this.host.advance(0.5);
    return ['labeContent', 'button1', 'button2'].flatMap((part) =>
      this.screen.textsOf(`PanelPrompt.${part}`),
    );
  }

  /** Starts an operation that ends in a callback, and answers what that gets. */
  answerOf<Answer extends unknown[]>(ask: (callback: (...answer: Answer) => void) => unknown): Answer {
    let answer: Answer | undefined;
    ask((...given) => {
      answer = given;
    });
    this.until(() => answer);
    return answer!;
  }
}

/** An error with the place that threw it. */
function describe(logged: unknown): string {
  return logged instanceof Error ? `${logged.stack?.split('\n', 4).join('')}` : String(logged);
}

function startingWith(role: GameOptions['role']): Commands {
  let waiting = role;
  return {
    request_game_save(call, param) {
      if (waiting && !call.player.openId.startsWith(VETERAN)) growHero(call);
      for (const [manager, fields] of Object.entries(waiting ?? {}))
        call.roleStorage[manager] = { ...call.roleStorage[manager], ...structuredClone(fields) };
      waiting = undefined;
      return accountCommands.request_game_save!(call, param);
    },
  };
}
