/*
 * Shows a running battle and takes the player's taps. Once loaded, the panel passes itself to the
 * controller, which calls back to set up speed, props and hero gauges and then to refresh the
 * figures with each step. Speed and automatic props change the display at once and go to the
 * controller as commands. The game mode decides which parts are visible, and the training modes
 * also pass taps on to the field. On destruction the panel detaches from the controller and saves
 * the settings it has read.
 */
import { GAME_MODE, SOUND_ID } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { formatTemplateString } from '../../core/helpers/format';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { mgrSound } from '../../core/managers/mgrSound';
import { convertFguiPosToScreenPos } from '../../core/scene/nodes';
import { mgrDebug } from '../../developer/mgrDebug';
import { mgrGame } from '../../login/mgrGame';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GGroup } from '../../platform/toolkit/GGroup';
import { GImage } from '../../platform/toolkit/GImage';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GRoot } from '../../platform/toolkit/GRoot';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GTransition } from '../../platform/toolkit/GTransition';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { mgrGodCard } from '../../shop/pay/mgrGodCard';
import { CustomFiringRangeInfo } from '../../training/meters/CustomFiringRangeInfo';
import { CustomHurtStatis } from '../../training/meters/CustomHurtStatis';
import { CustomPlayerFiringRangeInfo } from '../../training/meters/CustomPlayerFiringRangeInfo';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { FguiTools } from '../../ui/FguiTools';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { SparkCustomPool } from '../../ui/feedback/SparkCustomPool';
import { bound, listOf, own, pages, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { PanelStype } from '../../ui/views/PanelStype';
import { ViewManager } from '../../ui/views/ViewManager';
import type { Actor } from '../actors/Actor';
import type { BuffShowParams } from '../actors/BuffShowParams';
import type { BattleCanvas, BattleHud } from '../runtime/controller/BattleHud';
import type { GameController } from '../runtime/GameController';
import type { SkillBDLeiDianZhiQu } from '../skills/hero/lightning/SkillBDLeiDianZhiQu';
import type { PropSystem } from '../skills/props/PropSystem';
import type { SkillBase } from '../skills/SkillBase';
import { mgrGameStage } from '../stage/mgrGameStage';
import { BloodBars } from './bars/BloodBars';
import { fieldToLayer } from './fieldToLayer';
import { CustomBuffItem } from './gauges/CustomBuffItem';
import { CustomExp } from './gauges/CustomExp';
import { CustomGameLongHun } from './gauges/CustomGameLongHun';
import { CustomGameProgress } from './gauges/CustomGameProgress';
import { CustomGameYaoDao } from './gauges/CustomGameYaoDao';
import { CustomQiRen } from './gauges/CustomQiRen';
import type { SoulGaugeBase } from './gauges/SoulGaugeBase';
import { CustomProps } from './props/CustomProps';
import { glide, percent } from './trailing';

/** Parts of the screen that only some modes show. */
const MODE_PARTS = [
  'customGameProgress',
  'nodeTitle',
  'nodeRevenge',
  'buttonBag',
  'buttonSetting',
  'buttonHurtStatis',
] as const;
/**
 * Each name is also a member of the panel, which is what lets `layOutForMode` switch them by
 * `this[part]`.
 */
type ModePart = (typeof MODE_PARTS)[number];

/**
 * What a mode without a row in `SHOWN_IN` gets. The settings button is missing because there the
 * number of attempts decides on it.
 */
const STAGE_PARTS: readonly ModePart[] = ['customGameProgress', 'nodeTitle', 'nodeRevenge', 'buttonBag'];
/** Modes without a row are stages on the road. */
const SHOWN_IN: Readonly<Partial<Record<GAME_MODE, readonly ModePart[]>>> = {
  [GAME_MODE.FIRING_RANGE]: ['buttonSetting'],
  [GAME_MODE.PLAYER_FIRING_RANGE]: ['buttonSetting', 'buttonHurtStatis'],
  [GAME_MODE.ADVENTURE]: ['nodeTitle', 'buttonBag'],
  [GAME_MODE.WORLD_BOSS]: ['buttonSetting'],
  [GAME_MODE.HOUKE]: [],
};
/** A player who has set out more often than this may open the settings, and so leave a stage. */
const ATTEMPTS_WITHOUT_SETTINGS = 3;
/**
 * The gap between the top of the buff list and the description above it.
 */
const BUFF_DESC_ABOVE = 8;

const {
  SKILL_BD_LEI_DIAN_ZHI_QU,
  SKILL_JU_HE_ZHAN,
  SKILL_SHUANG_DAO_LIU,
  SKILL_WU_HUN_LONG_XI,
  SKILL_WU_HUN_YAO_DAO,
} = db.ENTRY_LOGIC_ID;

/**
 * `comGame` may be left out; it is only passed on to the controller's `init`.
 */
declare module '../../ui/view' {
  interface Contexts {
    PanelGame: { gamecontroller: GameController; comGame?: BattleCanvas };
  }
}

/**
 * The screen of every battle. It may halt the battle or leave it; all else that the player decides goes to the
 * controller as a command for the next step, so that the battle can be run again without a screen.
 */
@view
export class PanelGame
  extends bound(CustomPanelBase, 'ui://game/PanelGame', {
    CC_progressHp: GProgressBar,
    CC_progressHpSlow: GProgressBar,
    CC_progressMp: GProgressBar,
    CC_progressMpSlow: GProgressBar,
    CC_progressShield: GProgressBar,
    CC_progressKuangLei: GProgressBar,
    CC_labelHp: GTextField,
    CC_labelMp: GTextField,
    CC_labelStageName: GTextField,
    CC_nodeTitle: GGroup,
    CC_nodeRevenge: GComponent,
    CC_labelRevengeCount: GTextField,
    CC_customGameProgress: own(() => CustomGameProgress),
    CC_customProps: own(() => CustomProps),
    CC_customQiRen: own(() => CustomQiRen),
    CC_nodeRootLongHun: GComponent,
    CC_nodeBloodBarRoot: GComponent,
    CC_nodeBossBlood: GComponent,
    CC_loaderBossName: GLoader,
    CC_nodeBossWarning: GComponent,
    CC_effBossWarning: GTransition,
    CC_effBossWarningOut: GTransition,
    CC_nodeHurtValueRoot: GComponent,
    CC_nodeCenter: GComponent,
    CC_nodeEffCenter: GComponent,
    CC_nodeGameRoot: GComponent,
    CC_nodeFiringRangeRoot: GComponent,
    CC_buffList: listOf(() => CustomBuffItem),
    CC_buffDesc: GGroup,
    CC_labelBuffName: GTextField,
    CC_labelBuffDesc: GRichTextField,
    CC_buttonGameSpeed: [GComponent, 'onClickButtonGameSpeed'],
    CC_ctrlGameSpeed: pages(3),
    CC_buttonAdAuto: [GComponent, 'onClickButtonAdAuto'],
    CC_controllerAuto: pages('lock', 'close', 'open'),
    CC_nodeAutoSkillCountdown: GGroup,
    CC_buttonBag: [GImage, 'onClickButtonBag'],
    CC_effBagPop: GTransition,
    CC_buttonSetting: [GImage, 'onClickButtonSetting'],
    CC_buttonHurtStatis: [GImage, 'onClickButtonHurtStatis'],
  })
  implements BattleHud
{
  override PANEL_NAME = 'PanelGame';
  /** The server has refused the battle: it stands still until the player leaves. */
  forceToExitGame = false;
  /**
   * Undefined until `onResourceLoaded`, hence the optional calls.
   */
  bars: BloodBars | undefined;
  customLongHun: CustomGameLongHun | undefined;
  customYaoDao: CustomGameYaoDao | undefined;
  customPlayerFiringRangeInfo: CustomPlayerFiringRangeInfo | undefined;
  /**
   * Set at the end of `onResourceLoaded`; before that it is undefined in spite of its type.
   */
  customHurtStatis!: CustomHurtStatis;

  curGameSpeedLevel = 1;
  maxGameSpeedLevel = 1;
  /** The highest level and factor of this battle, which the server is told. */
  setedMaxGameSpeedLevel = 1;
  /**
   * Taken from the controller's factor in force, whereas the level above comes from the player's
   * choice.
   */
  setedMaxGameSpeedValue = 1;
  bAutoProp = false;
  /**
   * Being set also tells `onDestroy` that `bAutoProp` holds a real choice.
   */
  propSystem: PropSystem | undefined;
  /**
   * The list's renderer reads its rows from here by index.
   */
  showBuffParams: BuffShowParams[] = [];
  curShowBuffId = '';
  /** The buff whose description has closed with the latest touch. */
  private closedBuffId = '';
  private bSpeedRead = false;
  /**
   * Floating numbers return here when they have finished, and the pool goes with the panel.
   */
  private readonly expPool = new SparkCustomPool(CustomExp);
  /** The floating number that took off last. */
  private expFloater: CustomExp | undefined;

  get gameController(): GameController {
    return this.context.gamecontroller;
  }

  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }
  override getShadowAlpha(): number {
    return 0;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { gameController: battle } = this;
    MsgHandler.registerListeners(this, { MSG_VERIFY_BATTLE_FAIL: () => this.onVerifyBattleFail() });
    // Touch begin comes before the click, so an open description is already closed when
    // `onClickBuff` runs.
    GRoot.inst.on(UI_EVENT.TOUCH_BEGIN, this.closeBuffDesc, this);
    // Made before the controller gets the panel, so that a call back from `init` finds the bars.
    this.bars = new BloodBars(battle, this);
    battle.init(this, this.context.comGame);
    mgrSound.playMusic(SOUND_ID.bgm_battle);
    battle.curStageData.enterCallback?.();
    this.layOutForMode();
    this.customHurtStatis = this.nodeCenter.addChild(new CustomHurtStatis({ gameController: battle }));
    // Placed by its button, 400 to the left and 382 above, and hidden until that button is tapped.
    this.customHurtStatis.setPosition(this.buttonHurtStatis.x - 400, this.buttonHurtStatis.y - 382);
    this.customHurtStatis.visible = false;
  }

  override onDestroy(): void {
    super.onDestroy();
    // The root may be gone already when the panel is destroyed.
    GRoot.inst?.off(UI_EVENT.TOUCH_BEGIN, this.closeBuffDesc, this);
    mgrSound.cleanAllEffectAudios();
    this.bars?.destroy();
    this.expPool.destroy();
    this.customPlayerFiringRangeInfo = undefined;
    // Clears the reference only while it is this panel's, so that another panel registered since
    // keeps its place.
    if (this.gameController.panel === this) this.gameController.panel = undefined;
    // A speed that was never read must not overwrite the player's setting.
    if (this.bSpeedRead) mgrGame.setGameSpeedType(this.curGameSpeedLevel);
    // Without `initProp` the flag is still its default false, and saving it would wipe the
    // player's choice.
    if (this.propSystem) mgrGame.setAutoProp(this.bAutoProp);
  }

  // ---- the controller's calls ----

  init(): void {
    // The stored level counts as used from the start, even if the player never touches the button.
    this.curGameSpeedLevel = this.setedMaxGameSpeedLevel = mgrGame.getGameSpeedType();
    this.bSpeedRead = true;
    this.maxGameSpeedLevel = mgrGodCard.getMainGameSpeed();
    // With a maximum of 1 there is nothing to switch.
    this.buttonGameSpeed.visible = this.maxGameSpeedLevel > 1;
    this.refreshGameSpeed();

    this.buffList.setVirtual();
    this.buffList.itemRenderer = (index, item) => item.fillData(this.showBuffParams[index]);
    this.buffList.on(UI_EVENT.CLICK_ITEM, this.onClickBuff, this);
    this.buffDesc.visible = false;
  }

  initProp(propSystem: PropSystem): void {
    // Both mana bars start at the true value, so the slow one does not glide there from its
    // layout's value.
    this.updateMpImmediately();
    this.propSystem = propSystem;
    this.customProps.initProp(propSystem);
    // The stored wish counts only while automatic props are unlocked.
    this.bAutoProp = mgrGame.bCanAutoProp() && mgrGame.isAutoProp();
  }

  initRoleSomeUI(): void {
    // Either of the two skills is enough to show this gauge.
    this.customQiRen.visible = !!(this.heroSkill(SKILL_JU_HE_ZHAN) ?? this.heroSkill(SKILL_SHUANG_DAO_LIU));
    if (this.customQiRen.visible) this.customQiRen.init(this.gameController);
    this.customLongHun = this.syncGauge(SKILL_WU_HUN_LONG_XI, this.customLongHun, CustomGameLongHun);
    this.customYaoDao = this.syncGauge(SKILL_WU_HUN_YAO_DAO, this.customYaoDao, CustomGameYaoDao);
  }

  /** Once a running logic step. */
  updateUi(dt: number): void {
    const { role, bLoadedProp } = this.gameController;
    // The controller may call before there is a hero, and everything below reads from him.
    if (!role) return;
    this.updateBloodBar(dt);
    this.updateRoleBlood();
    // Until the props are loaded only the health, mana and soul gauges move; speed, progress,
    // buffs and props wait.
    if (!bLoadedProp) return;
    this.refreshGameSpeed();
    this.customGameProgress.updateGameProgress();
    this.refreshBuffs();
    this.customProps.tryUpdate(dt);
    this.refreshAutoProp();
  }

  refreshProp(slot: number): void {
    this.customProps.refreshProp(slot);
  }

  roleDie(): void {
    this.customProps.refreshWhileRoleDie();
  }

  updatesetedMaxGameSpeedValue(): void {
    this.setedMaxGameSpeedValue = Math.max(this.setedMaxGameSpeedValue, this.gameController._timeScale);
  }

  addExp(role: Actor, amount: number): void {
    // A hero without a node has no place on the screen. Otherwise the latest number takes the
    // amount if it still can, so gains in quick succession share one number.
    if (!role.resNode || this.expFloater?.tryAdd(amount)) return;
    const floater = this.nodeHurtValueRoot.addChild(this.expPool.get());
    this.expFloater = floater;
    const { x, y } = fieldToLayer(role, this.nodeHurtValueRoot);
    floater.setPosition(x, y);
    // When the number is done it leaves its parent before the pool takes it, so that its next use
    // can add it afresh.
    floater.fillData(amount, () => {
      floater.removeFromParent();
      this.expPool.put(floater);
    });
  }

  playBossWarning(callback?: () => void): void {
    // Sized anew for each warning, to cover the view as it is now.
    this.nodeBossWarning.setSize(ViewManager.width, ViewManager.height);
    this.nodeBossWarning.visible = true;
    // The two animations work on the same warning, so each stops the other before it starts.
    this.effBossWarningOut.stop();
    this.effBossWarning.play(callback);
  }

  playBossWarningOut(): void {
    this.effBossWarning.stop();
    // The node stays visible until the closing animation has ended; hiding it earlier would cut
    // that off.
    this.effBossWarningOut.play(() => {
      this.nodeBossWarning.visible = false;
    });
  }

  scaleBag(): void {
    this.effBagPop.play();
  }
  getButtonBag(): GImage {
    return this.buttonBag;
  }
  getCenter(): GComponent {
    return this.nodeCenter;
  }
  getHurtValueRoot(): GComponent {
    return this.nodeHurtValueRoot;
  }
  getEffectNode(): SceneNode {
    return this.nodeEffCenter.node;
  }

  // ---- the player's taps ----

  onClickButtonGameSpeed(): void {
    console.log('PanelGame.onClickButtonGameSpeed');
    // With a maximum of 3 the levels go 1, 2, 3, 1. The comparison also brings a stored level
    // above the present maximum back to 1.
    const level = this.curGameSpeedLevel >= this.maxGameSpeedLevel ? 1 : this.curGameSpeedLevel + 1;
    this.curGameSpeedLevel = level;
    this.setedMaxGameSpeedLevel = Math.max(this.setedMaxGameSpeedLevel, level);
    this.refreshGameSpeed();
    // The button has changed already; the battle's own speed is left to the command.
    this.gameController.addPlayerChangeTimeScaleCommand(level);
  }

  onClickButtonAdAuto(): void {
    console.log('PanelGame.onClickButtonAdAuto');
    // While locked, a tap only explains itself: the flag stays and no command is sent.
    if (!mgrGame.bCanAutoProp()) {
      mgrTip.showMsgTip(mgrGame.baseConfig.autoPropTip);
      return;
    }
    this.bAutoProp = !this.bAutoProp;
    // Carries the new state rather than a mere toggle, so the command can be read without knowing
    // the state before.
    this.gameController.addPlayerAutoPropCommand(this.bAutoProp);
    this.refreshAutoProp();
  }

  onClickButtonSetting(): void {
    console.log('PanelGame.onClickButtonSetting');
    const { gameController: controller } = this;
    ViewManager.openPanel(Panels.PanelGameSetting, {
      controller,
      fOnExit: () => {
        // The battle halts before it is left. This is the one exit in the panel that passes true;
        // the one after a refused battle passes nothing.
        controller.bGamePause = true;
        controller.exitGame(true);
      },
    });
  }

  onClickButtonBag(): void {
    console.log('PanelGame.onClickButtonBag');
    const { accumulateDropItems } = this.gameController;
    ViewManager.openPanel(Panels.PanelGameBag, { accumulateDropItems });
  }

  onClickButtonHurtStatis(): void {
    console.log('PanelGame.onClickButtonHurtStatis');
    this.customHurtStatis.visible = !this.customHurtStatis.visible;
  }

  /**
   * Remembers which buff this touch has closed. With buff A open, a tap on A closes it here and
   * the click that follows sees the same id and leaves it closed; the next tap finds nothing open,
   * stores an empty id and opens A again.
   */
  private closeBuffDesc(): void {
    this.closedBuffId = this.buffDesc.visible ? this.curShowBuffId : '';
    this.buffDesc.visible = false;
  }

  private onClickBuff({ buffId, buffParam, x }: CustomBuffItem): void {
    if (buffId === this.closedBuffId) return;
    const { buffDesc, buffList } = this;
    buffDesc.visible = true;
    this.curShowBuffId = buffId;
    // The item's x counts from the start of the scrolled content: at x 300 with the list scrolled
    // by 120 it appears at 180.
    const shownX = x - (buffList.scrollPane?.posX ?? 0);
    // The description stands on top of the list, its left edge in line with the tapped buff.
    buffDesc.setPosition(buffList.x + shownX, buffList.y - buffDesc.height - BUFF_DESC_ABOVE);
    const row = db.get_from_role_buff_db(buffId);
    this.labelBuffName.text = row?.name ?? '';
    // The buff's own skill parameters fill the description's template; a buff without a table row
    // shows empty texts.
    this.labelBuffDesc.text = formatTemplateString(row?.desc ?? '', buffParam?.skillParams ?? []);
  }

  private onVerifyBattleFail(): void {
    // Further refusals must not stack up more prompts.
    if (this.forceToExitGame) return;
    this.forceToExitGame = true;
    this.gameController.bGameLogicPause = true;
    mgrTip.alertPrompt('警告', '检测到数据异常!', '退出', () => this.gameController.exitGame());
  }

  // ---- what is shown ----

  private layOutForMode(): void {
    const { gameController: battle } = this;
    const shown = SHOWN_IN[battle.MODE];
    // An empty row is still a row: `HOUKE` hides every part, while a mode without one falls back
    // to `STAGE_PARTS`.
    for (const part of MODE_PARTS) this[part].visible = (shown ?? STAGE_PARTS).includes(part);
    if (!shown) {
      const attempts = mgrGameStage.getRevengeCount();
      // Overrides the loop above for stages: 3 attempts keep the button hidden, 4 show it.
      this.buttonSetting.visible = attempts > ATTEMPTS_WITHOUT_SETTINGS;
      // The label includes the current attempt, so a stored 0 shows as 1.
      this.labelRevengeCount.text = String(attempts + 1);
      this.customGameProgress.init(battle);
    }
    if (battle.MODE === GAME_MODE.FIRING_RANGE) this.beginTraining(CustomFiringRangeInfo);
    else if (battle.MODE === GAME_MODE.PLAYER_FIRING_RANGE) {
      const info = this.beginTraining(CustomPlayerFiringRangeInfo);
      // Moved relative to the place that the meter has given itself: 50 to the right and 100 down.
      info.setPosition(info.x + 50, info.y + 100);
      this.customPlayerFiringRangeInfo = info;
    } else this.labelStageName.text = battle.curStageData.title;
  }

  /** Lets taps reach the field, and shows the mode's figures. */
  private beginTraining<T extends GComponent>(
    meterClass: new (context: { gameController: GameController }) => T,
  ): T {
    const { gameController } = this;
    FguiTools.registerTouchHandler(this.nodeGameRoot, ({ bClicked, pos }) => {
      // Only completed clicks count. `clickPos` expects a screen position, so the toolkit's
      // coordinates are converted first.
      if (bClicked) gameController.clickPos(convertFguiPosToScreenPos(pos));
    });
    return this.nodeFiringRangeRoot.addChild(new meterClass({ gameController }));
  }

  /** The gauge is made when the hero first has the skill, and only hidden when he loses it. */
  private syncGauge<S extends SkillBase, G extends SoulGaugeBase<S>>(
    logicId: string,
    known: G | undefined,
    gaugeClass: new () => G,
  ): G | undefined {
    // Looked up on every call, so calling again after the hero's skills have changed brings the
    // gauge into line.
    const skill = this.heroSkill<S>(logicId);
    if (known) known.visible = !!skill;
    if (!skill) return known;
    const gauge = known ?? this.nodeRootLongHun.addChild(new gaugeClass());
    // Centres the gauge on its root, which needs the width and height that come with the loaded
    // layout.
    gauge.waitResourceLoaded(() => gauge.setPosition(-gauge.width / 2, -gauge.height / 2));
    // Also done for a known gauge, since the hero may by now hold another skill object under the
    // same id.
    gauge.fillData(skill);
    return gauge;
  }

  private updateBloodBar(dt: number): void {
    // Once the bars report true the stage progress gives way to them, and nothing in the panel
    // shows it again.
    if (this.bars?.update(dt)) this.customGameProgress.visible = false;
    this.customLongHun?.tryUpdate(dt);
    this.customYaoDao?.tryUpdate(dt);
  }

  private updateRoleBlood(): void {
    const { role } = this.gameController;
    const { hp, HP, mp, MP } = role;
    this.progressHp.value = percent(hp, HP);
    this.progressMp.value = percent(mp, MP);
    // The slow bars follow the value just set, so the fast ones have to be written first.
    glide(this.progressHpSlow, this.progressHp.value);
    glide(this.progressMpSlow, this.progressMp.value);
    // Measured against the hero's full health, as a shield has no maximum of its own here; an
    // empty one hides the bar.
    this.progressShield.value = percent(role.getShield(), HP);
    this.progressShield.visible = this.progressShield.value > 0;
    this.labelHp.text = formatSigal2Chinese(hp);
    this.labelMp.text = formatSigal2Chinese(mp);
    const thunder = this.heroSkill<SkillBDLeiDianZhiQu>(SKILL_BD_LEI_DIAN_ZHI_QU);
    // Only a hero with this skill has the energy to show; without it the bar stays untouched.
    if (!thunder) return;
    glide(
      this.progressKuangLei,
      percent(thunder.getCurrentKuangLeiEnergy(), thunder.final_maxKuangLeiEnergy),
    );
  }

  private updateMpImmediately(): void {
    const { mp, MP } = this.gameController.role;
    this.progressMp.value = this.progressMpSlow.value = percent(mp, MP);
  }

  private refreshBuffs(): void {
    const buffs = this.gameController.role.getAllShowBuffParams();
    // Stored before the count is set, because the list's renderer reads from this array.
    this.showBuffParams = buffs;
    this.buffList.numItems = buffs.length;
    // A description must not outlive its buff: when the id is gone from the list, it closes.
    if (!buffs.some(({ id }) => id === this.curShowBuffId)) this.buffDesc.visible = false;
  }

  private refreshGameSpeed(): void {
    const debugScale = mgrDebug.gameTimeScale;
    // No command tells of the GM menu's speed, so a re-run of the battle does not know it.
    if (debugScale) this.gameController.timeScale = debugScale;
    // Comes after the debug factor is applied, so that the highest value can take it in.
    this.updatesetedMaxGameSpeedValue();
    this.ctrlGameSpeed.selectedPage = String(this.curGameSpeedLevel);
  }

  private refreshAutoProp(): void {
    // The lock goes before the player's choice, so a flag left on does not show as open.
    const page = !mgrGame.bCanAutoProp() ? 'lock' : this.bAutoProp ? 'open' : 'close';
    this.controllerAuto.selectedPage = page;
    // The countdown is only hidden here; leaving `open` does not bring it back.
    if (page === 'open') this.nodeAutoSkillCountdown.visible = false;
  }

  /**
   * Undefined when the hero lacks the skill. The type parameter is the caller's claim about the id
   * and is not checked.
   */
  private heroSkill<S extends SkillBase>(logicId: string): S | undefined {
    return this.gameController.role.skillSystem.getSkillByEntryLogicId<S>(logicId);
  }
}
