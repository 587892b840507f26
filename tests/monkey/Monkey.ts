import type { Point } from '../../src/platform/math/points';
import type { Dice } from '../replay/Dice';
import type { Game } from '../support/bootGame';
import { openRooms } from '../support/openRooms';
import { sleepUntil } from '../support/rewards';
import { type Program, program } from './program';
import { differencesOf } from './progress';
import { exitOf, placeOf, type Target, targetsOf } from './targets';

const DAY_MS = 24 * 3600 * 1000;
/** The monkey sees the game as on a slow phone, which saves time. */
const FRAME_S = 1 / 20;
const MOST_STEPS_HOME = 150;
/** The login has gone over to another device, and the player can only leave the game. */
const LEFT = 'PanelLoadQuit';
/** The end of the prompt after a login that the link has given up. */
const LINK_ENDED = /请.*重启游戏！$/;
/** The prompts after a start of the game that goes on no more, for want of data or of the host's login. */
const START_FAILED = /^(获取游戏数据|渠道拒绝了请求)/;
/** So many taps are enough for one screen. */
const MOST_STAY = 60;

const GARBLED = /undefined|null|NaN|Infinity|\[object/;

/** What the monkey does, and how often out of a thousand times. */
const WHIMS: Readonly<Record<Whim, number>> = {
  tapSomething: 787,
  tapAnywhere: 40,
  drag: 80,
  wait: 50,
  troubles: 30,
  sleep: 6,
  goHome: 4,
  logInAgain: 3,
};
type Whim = 'tapSomething' | 'tapAnywhere' | 'drag' | 'wait' | 'troubles' | 'sleep' | 'goHome' | 'logInAgain';

/** What may happen to the next answers of the game server and the host. */
const TROUBLES: Readonly<Record<string, (game: Game, times: number) => void>> = {
  late: ({ server }, times) => server.troubles.set('*', { late: 1000, times }),
  // The client has asked again by then.
  'far too late': ({ server }, times) => server.troubles.set('*', { late: 16000, times }),
  refused: ({ server }, times) => server.troubles.set('*', { refuse: true, times }),
  'late host': ({ sdk }, times) => sdk.troubles.set('*', { late: 2000, times }),
  'refusing host': ({ sdk }, times) => sdk.troubles.set('*', { refuse: true, times }),
  cancelling: ({ hostScreen }) => {
    hostScreen.bCompletes = false;
  },
  'none for a minute': (game) => game.cutLine(60),
};
/** The share of the game server's answers that get lost after it has acted. */
const LOST = 0.05;
/** The client waits 15 s for an answer that never comes, and asks again at once after one that it cannot read. */
const SILENT = 0.2;
/** The share of attempts that reach the game server only after the client has given them up and asked again. */
const STRAY = 0.004;

/** Plays at random, and prefers what he has seldom tapped. The same dice make him do the same again. */
export class Monkey {
  actions = 0;
  /** What he has done, each with the number of the action. */
  readonly log: string[] = [];
  readonly seen = new Set<string>();
  readonly faults: string[] = [];
  private readonly boredom = new Map<string, number>();
  private run!: Program;
  /** What the client is known to hold otherwise than the server, so that each is told once. */
  private differences: ReadonlyMap<string, string> = new Map();
  private lastTop: string | undefined;
  private stay = 0;

  constructor(
    private readonly game: Game,
    private readonly dice: Dice,
  ) {
    const { server } = game;
    const handle = server.handle.bind(server);
    server.handle = (address, body) => {
      if (!dice.chance(STRAY)) return handle(address, body);
      const lateS = dice.whole(16, 60);
      this.note(`${JSON.parse(body).cmd} strays for ${lateS} s`);
      setTimeout(() => handle(address, body), lateS * 1000);
      return null;
    };
    const { troubles } = server;
    const next = troubles.next.bind(troubles);
    troubles.next = (cmd) => {
      const trouble = next(cmd);
      if (Object.keys(trouble).length || !dice.chance(LOST)) return trouble;
      const loss = dice.chance(SILENT) ? 'drop' : 'malformed';
      this.note(`the answer to ${cmd} gets lost (${loss})`);
      return { [loss]: true };
    };
  }

  /** Must be called after each start of the game. */
  async comeIn(): Promise<void> {
    this.run = await program();
    openRooms(this.game);
  }

  async act(): Promise<void> {
    this.actions++;
    const { dice, top } = this;
    for (const panel of this.panels) this.seen.add(panel);
    const garbled = this.game.screen.textsOf(`${top}`).filter((text) => GARBLED.test(text));
    if (garbled.length) this.faults.push(`${top} says ${garbled}`);
    if (top === LEFT) await this.reopen();
    else if (this.stay > MOST_STAY || (this.isLinkEnded() && dice.chance(0.1))) await this.goHome();
    else if (top === 'PanelTimeout' && dice.chance(0.5)) this.advance(1);
    else if (top === 'PanelGuide' && dice.chance(0.5)) this.followGuide();
    else if (top === 'PanelGame' && dice.chance(0.4)) this.advance(3);
    else await this[this.nextWhim()]();
    // Now and then the next tap comes before anything has moved.
    if (!dice.chance(0.3)) this.advance(0.7 * dice.next());
    this.compareRecords();
  }

  private nextWhim(): Whim {
    let left = this.dice.whole(1, 1000);
    for (const [whim, times] of Object.entries(WHIMS)) {
      left -= times;
      if (left <= 0) return whim as Whim;
    }
    return 'tapSomething';
  }

  private get panels(): string[] {
    return this.game.screen.panels();
  }
  private get top(): string | undefined {
    return this.panels.at(-1);
  }
  private get targets(): Target[] {
    return targetsOf(this.run);
  }
  private note(what: string): void {
    this.log.push(`${this.actions}: ${what}`);
  }
  private advance(seconds: number): void {
    this.game.host.advance(seconds, FRAME_S);
  }

  // ---- what he does ----

  private tapSomething(): void {
    const { targets, dice, top } = this;
    this.stay = top === this.lastTop ? this.stay + 1 : 0;
    this.lastTop = top;
    const exit = dice.chance(this.stay * 0.015) && exitOf(targets, top);
    const target = exit || this.chooseFreshest(targets);
    if (!target) return;
    const look = () => `${this.panels} ${this.targets.length} ${this.game.host.http.calls.length}`;
    const before = look();
    const bTwice = dice.chance(0.1);
    this.note(`${bTwice ? 'double tap' : 'tap'} ${target.key}`);
    this.game.host.tap(target.x, target.y);
    this.advance(0.1);
    if (bTwice) this.game.host.tap(target.x, target.y);
    // The monkey is bored sooner by a target that does nothing.
    this.boredom.set(target.key, (this.boredom.get(target.key) ?? 0) + (look() === before ? 3 : 1));
  }

  private chooseFreshest(targets: readonly Target[]): Target | undefined {
    const weights = targets.map(({ key }) => (1 + (this.boredom.get(key) ?? 0)) ** -1.5);
    let left = this.dice.next() * weights.reduce((sum, weight) => sum + weight, 0);
    return targets.find((_, i) => {
      left -= weights[i];
      return left < 0;
    });
  }

  private tapAnywhere(): void {
    const { x, y } = this.anyPlace();
    this.note(`tap at ${x}, ${y}`);
    this.game.host.tap(x, y);
  }
  private anyPlace(): Point {
    return { x: this.dice.whole(0, 719), y: this.dice.whole(0, 1279) };
  }

  private drag(): void {
    const { targets, dice } = this;
    const from = targets.length ? dice.pick(targets) : this.anyPlace();
    const to = targets.length && dice.chance(0.4) ? dice.pick(targets) : this.anyPlace();
    const heldS = dice.chance(0.5) ? 1 : 0.05;
    const [start, end] = [from, to].map((at) => ('key' in at ? at.key : `${at.x}, ${at.y}`));
    this.note(`drag from ${start} to ${end} after ${heldS} s`);
    this.dragAfter(heldS, from, () => to);
  }

  private dragAfter(heldS: number, from: Point, findEnd: () => Point): void {
    const { host } = this.game;
    host.touch('start', from.x, from.y);
    this.advance(heldS);
    const { x, y } = findEnd();
    host.touch('move', (from.x + x) / 2, (from.y + y) / 2);
    this.advance(FRAME_S);
    host.touch('move', x, y);
    host.touch('end', x, y);
  }

  private wait(): void {
    this.note('wait');
    this.advance(1 + 5 * this.dice.next() ** 2);
  }

  private troubles(): void {
    const kind = this.dice.pick(Object.keys(TROUBLES));
    const times = this.dice.whole(1, 3);
    this.note(`the next ${times} answers: ${kind}`);
    TROUBLES[kind](this.game, times);
  }
  private endTroubles(): void {
    const { server, sdk, hostScreen } = this.game;
    for (const { troubles } of [server, sdk]) troubles.set('*', null);
    this.game.cutLine(0);
    hostScreen.bCompletes = true;
  }

  private sleep(): void {
    const hours = this.dice.whole(1, 48);
    this.note(`sleep ${hours} hours`);
    sleepUntil(this.game, this.game.host.clock.now + (hours / 24) * DAY_MS);
  }

  /** Does what the step on the screen asks for: some want the finger to stay, and then to move on. */
  private followGuide(): void {
    this.note('follow the guide');
    const targets = (): Point[] => {
      const guide = this.game.screen.objectAt('PanelGuide') as
        | { context?: { ndoeUrls?: string[] } }
        | undefined;
      const nodes = this.run.ViewManager.findNodes(guide?.context?.ndoeUrls ?? []);
      return nodes.map((node) => placeOf(this.run, node));
    };
    const [from = { x: 360, y: 640 }] = targets();
    this.dragAfter(1, from, () => targets()[1] ?? from);
  }

  // ---- what has to hold ----

  /** Goes to the main screen from anywhere, by what a player would tap to leave a screen. */
  private async goHome(): Promise<void> {
    this.note('go home');
    this.stay = 0;
    this.endTroubles();
    const passed: string[] = [];
    for (let steps = 0; String(this.panels) !== 'PanelMain'; steps++) {
      const { top, panels, dice } = this;
      if (steps > MOST_STEPS_HOME) {
        const words = this.game.screen.textsOf(`${top}`);
        throw new Error(`No way home: ${words}\n${passed.slice(-20).join('\n')}`);
      }
      const bStuck = steps % 40 === 39 && this.isStartFailed();
      if (top === LEFT || bStuck || this.isLinkEnded()) await this.reopen();
      // The server that the monkey has chosen may be closed for repairs.
      if (String(panels) === 'PanelLoading,PanelServerChoose') this.chooseServer();
      // What has not helped twice is passed over.
      const exit = exitOf(this.targets, this.top, steps % 3 ? 0 : dice.next());
      passed.push(`${panels}: ${exit?.key}`);
      if (top === 'PanelGuide') this.followGuide();
      else if (exit) this.game.host.tap(exit.x, exit.y);
      // Nobody can leave his first fight.
      this.advance(top === 'PanelGame' ? 5 : 1);
    }
  }
  private isLinkEnded(): boolean {
    return this.game.screen.textsOf(`${this.top}`).some((text) => LINK_ENDED.test(text));
  }
  /** Whatever has been opened on top of the prompt. */
  private isStartFailed(): boolean {
    return this.panels.some((panel) =>
      this.game.screen.textsOf(panel).some((text) => START_FAILED.test(text)),
    );
  }
  private chooseServer(): void {
    for (const part of [/CustomServerChoose2Item$/, /PanelServerChoose.*buttonEnter$/]) {
      const targets = this.targets.filter(({ key }) => part.test(key));
      if (!targets.length) return;
      const { x, y } = this.dice.pick(targets);
      this.game.host.tap(x, y);
      this.advance(0.5);
    }
  }

  private async reopen(): Promise<void> {
    this.note('open the game again');
    await this.game.restart();
    await this.comeIn();
  }

  private async logInAgain(): Promise<void> {
    await this.goHome();
    await this.reopen();
  }

  /** While no command is under way, the client's managers hold what the server does. */
  private compareRecords(): void {
    const { Server, mgrAccount } = this.run;
    const bLoaded = mgrAccount.getCurRoleId() !== 0 && mgrAccount.isCurRoleLoaded();
    if (Server.cmds.length || Server.bEnded || !bLoaded) return;
    const player = this.game.server.players.find(`${mgrAccount.getAccountOpenId()}`)!;
    const differences = differencesOf(this.run, player);
    const fresh = [...differences].filter(([path]) => !this.differences.has(path));
    if (fresh.length)
      this.faults.push(
        `The client holds ${fresh
          .slice(0, 12)
          .map((one) => one.join(': '))
          .join('; ')}`,
      );
    this.differences = differences;
  }
}
