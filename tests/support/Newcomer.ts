import { tapBeside } from './accountTaps';
import { bootGame, type Game, type GameOptions } from './bootGame';
import { leavePanel } from './leavePanel';

export const ROLE_PAGE = 'PanelMainRole.nodePage';

const FIGHT_S = 300;
/** The cells of the bag that need no scrolling. */
const IN_VIEW = 10;
/** The guides that ask for a drag, by slot. The hole of the first one shows the prop, the others also show the slot. */
const GUIDED_DRAGS = ['132', '135', '136'];
const FIRST_PROP = 'PanelMainProp.nodePage.listProp.children.0';
const NOTICES = /^Panel(UnlockNewPlayMethod|PropUnlock|FirstChargeGift)$/;

/** A new account that is played by touches alone. The managers are only read. */
export class Newcomer {
  /** Each guide and notice that he has met, in their order: "110", "PROP", "prop_7". */
  readonly met: string[] = [];
  private run!: Awaited<ReturnType<typeof managers>>;

  private constructor(readonly game: Game) {}

  /** Starts the game, which waits on the title screen. */
  static async arrives(options: GameOptions = {}): Promise<Newcomer> {
    const player = new Newcomer(await bootGame(options));
    player.run = await managers();
    return player;
  }

  get level(): number {
    return this.run.mgrRole.getLevel();
  }
  get batch() {
    return structuredClone(this.run.mgrRole.getBatchData());
  }
  get power(): number {
    return this.run.mgrRole.calcFightPower(this.batch);
  }
  get nextStageId(): number {
    return this.run.mgrGameStage.curStage;
  }
  get top(): string | undefined {
    return this.game.screen.panels().at(-1);
  }

  async restart(): Promise<void> {
    await this.game.restart();
    this.run = await managers();
    this.tap('PanelLoading.buttonEnter');
    this.game.until(() => this.game.screen.panels()[0] === 'PanelMain');
    this.game.host.advance(1);
  }

  /** Taps one after the other, each when the last has had its effect. */
  tap(...paths: string[]): void {
    for (const path of paths) {
      this.game.tap(path);
      this.game.host.advance(1);
    }
  }

  tapBeside(): void {
    tapBeside(this.game);
  }

  /** Holds a prop until it lifts, and drops it into a slot. */
  drag(from: string, slot: number): void {
    const { host, screen } = this.game;
    const start = screen.placeOf(from)!;
    host.touch('start', start.x, start.y);
    host.advance(1);
    this.noteGuide();
    const { x, y } = screen.placeOf(`PanelMainProp.nodePage.nodePropItem${slot}`)!;
    host.touch('move', (start.x + x) / 2, (start.y + y) / 2);
    host.touch('move', x, y);
    host.touch('end', x, y);
    host.advance(1);
  }

  /** Does what the guide's step on the screen asks for. */
  followStep(): void {
    const slot = GUIDED_DRAGS.indexOf(this.noteGuide()!) + 1;
    if (slot) this.drag(slot === 1 ? 'PanelGuide.graphHole' : FIRST_PROP, slot);
    else this.tap('PanelGuide.graphHole');
  }

  /** Follows the guides and taps the notices away, until he is left alone. */
  settle(): void {
    const { screen, host } = this.game;
    for (let quietS = 0, steps = 0; quietS < 2; quietS++) {
      const notice = screen.panels().find((name) => NOTICES.test(name));
      if (!notice && this.top !== 'PanelGuide') {
        host.advance(0.6);
        continue;
      }
      if (++steps > 40) throw new Error(`Stuck after ${this.met} on ${screen.panels()}`);
      quietS = -1;
      if (notice) {
        const { playMethodId, propId } = this.contextOf(notice);
        this.note(playMethodId ?? propId ?? notice);
        this.tapBeside();
      } else this.followStep();
    }
  }

  /** Leaves one panel after the other and follows what comes, until the main screen or the named one is on top. */
  goBack(to = 'PanelMain'): void {
    this.settle();
    for (let steps = 0; this.top !== to; steps++) {
      if (steps > 20) throw new Error(`No way back from ${this.game.screen.panels()}`);
      this.leave();
      this.settle();
    }
  }

  /** Leaves the panel on top. */
  leave(): void {
    leavePanel(this.game);
  }

  /** Taps the props in turn until this panel comes; answers the snapshot of the battle. */
  fightUntil(panel: string) {
    const { game } = this;
    game.until(() => game.screen.panels().includes('PanelGame'));
    const { curStageData: _running, ...sent } = this.run.mgrGameStage.curPlayerSnapData!;
    const snapshot = structuredClone(sent);
    const slots = Math.min(3, snapshot.usingPropIds!.filter(Boolean).length);
    for (let second = 0; !game.screen.panels().includes(panel); second++) {
      if (second > FIGHT_S) throw new Error(`The fight has no end: ${game.screen.panels()}`);
      if (this.top === 'PanelGuide') this.followStep();
      else if (slots && this.top === 'PanelGame')
        this.tap(`PanelGame.customProps.buttonProp${1 + (second % slots)}`);
      else game.host.advance(1);
    }
    return snapshot;
  }

  /** Fights until the main screen is back, from the given button or else from the main screen. */
  fight(start?: string) {
    const { game } = this;
    if (start) game.tap(start);
    else game.setOut();
    const snapshot = this.fightUntil('PanelGameSettlement');
    game.host.advance(2);
    game.tap('PanelGameSettlement.buttonOk');
    game.until(
      () => game.screen.panels()[0] === 'PanelMain' && !game.screen.panels().includes('PanelGameLoading'),
    );
    game.host.advance(1);
    return snapshot;
  }

  /** On the role page, takes every level that the player has the experience for, without an ad. */
  levelUp(): void {
    this.goBack('PanelMainRole');
    while (this.game.screen.placeOf(`${ROLE_PAGE}.buttonLevelUp`)) {
      this.tap(`${ROLE_PAGE}.buttonLevelUp`, 'PanelRoleLevelUp.buttonLevelUp');
      this.goBack('PanelMainRole');
    }
  }

  /** On the role page, puts on whatever an arrow in the bag calls better, but for these parts. */
  wearBetter(...keptParts: string[]): void {
    const { screen } = this.game;
    const { mgrEquipment, db, canWear, ownRole } = this.run;
    const isBetter = ({ cellData: piece }: any): boolean =>
      !keptParts.includes(db.get_from_equipment_db(piece.itemId)!.part) &&
      canWear(ownRole, piece.itemId) &&
      mgrEquipment.getFightPowerChange(piece) > 0;
    this.tap(`${ROLE_PAGE}.buttonEquipment`);
    for (let worn = 0; worn < IN_VIEW; worn++) {
      this.goBack('PanelMainRole');
      const cells = (screen.objectAt(`${ROLE_PAGE}.listItems`) as any).children.slice(0, IN_VIEW);
      const index = cells.findIndex(isBetter);
      if (index < 0) return;
      this.tap(`${ROLE_PAGE}.listItems.children.${index}`);
      const buttons = 'PanelEquipmentDetail.nodeNew.groupBtns';
      this.tap(screen.placeOf(`${buttons}.buttonWear`) ? `${buttons}.buttonWear` : `${buttons}.buttonChange`);
    }
  }

  private contextOf(panel: string): Record<string, string> {
    return (this.game.screen.objectAt(panel) as any).context;
  }

  private noteGuide(): string | undefined {
    return this.top === 'PanelGuide' ? this.note(String(this.contextOf('PanelGuide').id)) : undefined;
  }

  private note(what: string): string {
    if (this.met.at(-1) !== what) this.met.push(what);
    return what;
  }
}

/** The managers of the running program. */
async function managers() {
  return {
    ...(await import('../../src/config/db')),
    ...(await import('../../src/role/mgrRole')),
    ...(await import('../../src/role/ownRole')),
    ...(await import('../../src/equipment/forgeRules')),
    ...(await import('../../src/equipment/mgrEquipment')),
    ...(await import('../../src/battle/stage/mgrGameStage')),
  };
}
