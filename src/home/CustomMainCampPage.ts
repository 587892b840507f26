/*
 * Runs the camp page with its feature buttons, their locks, the boss and the effects of the chaos
 * entrance. A `ButtonBoard` decides by the rows of `campButtonRows` what each button shows and
 * what a tap does. `fillData` runs once the resources are loaded and again when a feature is
 * unlocked, and sets locks, descriptions and effects. `update` refreshes only the board, so the
 * rest waits for the unlock message.
 */
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Timer } from '../core/flow/Timer';
import type { Skeleton } from '../platform/engine/Skeleton';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import type { GTextField } from '../platform/toolkit/GTextField';
import type { GEvent } from '../ui/controls/GEvent';
import { mgrTip } from '../ui/feedback/mgrTip';
import { addSkeleton, playSkeleton } from '../ui/showSkeleton';
import { bound, FLAG, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { ButtonBoard, boardBindings, registerTargets } from './ButtonBoard';
import { CAMP_BUTTONS, CAMP_TARGETS, type CampButton, campButtonRows } from './campButtons';

const FORGE = '2d/spine/paiqishan_d/paiqishan';
const CHAOS_EFFECT = '2d/animNode/prefab/517_ts_02_d';
const BOSS = '2d/spine/zjm_boss_01_d/zjm_boss_01';
/**
 * Seconds from the callback of `playSkeleton` to the change from the intro to the idle loop.
 */
const BOSS_INTRO_S = 1.5;
const BOSS_EFFECTS = [
  ['nodeWorldBossEff1', '2d/animNode/prefab/517_w_boss01_dimian'],
  ['nodeWorldBossEff2', '2d/animNode/prefab/517_w_boss01_dimian2'],
  ['nodeWorldBossEff3', '2d/animNode/prefab/517_w_boss01_quan'],
] as const;

/**
 * Pairs each lock controller with the button whose lock it shows. Both forge controllers follow
 * the same button, so they turn together.
 */
const UNLOCK_CONTROLLERS = [
  ['treasureHuntUnlockCtrl', 'buttonTreasureHunt'],
  ['chaosUnlockCtrl', 'buttonChaos'],
  ['forge1UnlockCtrl', 'buttonForge1'],
  ['forge2UnlockCtrl', 'buttonForge1'],
  ['worldBossUnlcokCtrl', 'buttonWorldBoss'],
] as const;

/** The valley around the camp, with the ways to the world boss, the dungeons, the treasure hunt and the workshop. */
@view
export class CustomMainCampPage extends bound(CustomComponentBase, 'ui://mainCamp/CustomMainCampPage', {
  ...boardBindings(CAMP_BUTTONS, GComponent),
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_worldBossUnlcokCtrl: FLAG,
  CC_chaosUnlockCtrl: FLAG,
  CC_forge1UnlockCtrl: FLAG,
  CC_forge2UnlockCtrl: FLAG,
  CC_treasureHuntUnlockCtrl: FLAG,
  CC_elementUnlockCtrl: FLAG,
  CC_loaderSpineWorldBoss: GComponent,
  CC_loaderSpineForge1: GComponent,
  CC_nodeWorldBossEff1: GComponent,
  CC_nodeWorldBossEff2: GComponent,
  CC_nodeWorldBossEff3: GComponent,
  CC_nodeEffChaos: GComponent,
  CC_nodeTitleChaos: GComponent,
  CC_nodeTitleTreasureHunt: GComponent,
  CC_nodeTitleWorldBoss: GComponent,
  CC_nodeTitleForge1: GComponent,
  CC_nodeTitleChaosLock: GComponent,
  CC_nodeTitleTreasureHuntLock: GComponent,
  CC_nodeTitleWorldBossLock: GComponent,
  CC_nodeTitleForge1Lock: GComponent,
}) {
  /**
   * The board only stores the page here and looks up the buttons by name on refresh, so it can be
   * made before the view's children are there.
   */
  private readonly board = new ButtonBoard<CustomMainCampPage, CampButton>(
    this,
    CAMP_BUTTONS,
    campButtonRows(),
  );
  private boss: Skeleton | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    registerTargets(this, CAMP_TARGETS);
    // Fills the page at once, as the message registered next only covers unlocks that happen from
    // then on.
    this.fillData();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_UNLOCK_NEW_PLAYMENTHOD]: this.fillData });
    playSkeleton(addSkeleton(this.loaderSpineForge1), FORGE, 'idle', true);
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(): void {
    for (const [controller, button] of UNLOCK_CONTROLLERS) {
      // The page is chosen by its name, 'true' or 'false', so the boolean is turned into text. An
      // open button gives 'true'.
      this[controller].selectedPage = `${this.board.isOpen(button)}`;
    }
    for (const button of CAMP_BUTTONS) {
      // Relies on each button of CAMP_BUTTONS having a text child named `lockDesc`. A button
      // without `lockedBy` gets an empty description.
      (this[button].getChild('lockDesc') as GTextField).text = this.board.getLockDesc(button);
    }
    this.board.refresh();
    this.showChaos(this.board.isOpen('buttonChaos'));
    // While the boss is still locked its skeleton is not loaded; the unlock message leads back
    // here and loads it then.
    if (this.board.isOpen('buttonWorldBoss')) this.loadBoss();
  }

  override update(): void {
    this.board.refresh();
  }

  onClickFeature(event: GEvent): void {
    this.board.onClick(event);
  }

  onClickClose(): void {
    this.getPanel()?.close();
  }

  private showChaos(bOpen: boolean): void {
    // The node's visibility serves as the memory of what was shown last, so repeated calls of
    // `fillData` do not start the effect again.
    if (this.nodeEffChaos.visible === bOpen) return;
    this.nodeEffChaos.visible = bOpen;
    mgrTip.showLocalEffect(bOpen ? CHAOS_EFFECT : null, this.nodeEffChaos);
  }

  private loadBoss(): void {
    // `fillData` can run many times, but the boss is added once. The field is set before the
    // animation is requested, so a second call in the meantime stops here too.
    if (this.boss) return;
    const boss = addSkeleton(this.loaderSpineWorldBoss);
    this.boss = boss;
    // The intro plays once without looping. BOSS_INTRO_S seconds after the callback, track 0 is
    // switched to the idle loop.
    playSkeleton(boss, BOSS, 'intro', false, () =>
      Timer.callLater(BOSS_INTRO_S, () => boss.setAnimation(0, 'idle', true), this.node),
    );
    // The effects around the boss are requested along with him and do not wait for the intro to
    // end.
    for (const [holder, prefab] of BOSS_EFFECTS) mgrTip.showLocalEffect(prefab, this[holder]);
  }
}
