/*
 * Runs the main screen, from which the player starts a fight or opens the other features. Loading
 * the panel registers its listeners, builds the scene with the hero, and starts a timer that looks
 * for notices to open. From then on update refreshes locks and red points, counts idle time for
 * the nudge, shows the VIP level and drives the hero's cycle. Clicks on the feature buttons go to
 * the ButtonBoard, which works from the rows of mainButtons. Requests for a page arrive as
 * messages and either open its panel or bring the open one to the front.
 */
import { CustomMainEnegry } from '../activities/welfare/CustomMainEnegry';
import { CustomMainOnline } from '../activities/welfare/CustomMainOnline';
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import type { RoleAvatar } from '../battle/view/avatars/RoleAvatar';
import { CLOTHING_TYPE, ITEM_ID, type MAIN_PAGE, SOUND_ID } from '../config/Const';
import { db } from '../config/db';
import type { Panels } from '../config/Panels';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { TaskManager } from '../core/flow/TaskManager';
import { Timer } from '../core/flow/Timer';
import { mgrSound } from '../core/managers/mgrSound';
import { CustomCoinBar } from '../items/CustomCoinBar';
import { mgrAccount } from '../login/mgrAccount';
import { mgrGame } from '../login/mgrGame';
import { mgrTeamStage } from '../modes/tower/mgrTeamStage';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import { GGroup } from '../platform/toolkit/GGroup';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GTransition } from '../platform/toolkit/GTransition';
import { mgrProp } from '../props/mgrProp';
import { mgrPlayMethod } from '../role/mgrPlayMethod';
import { mgrPayShop } from '../shop/pay/mgrPayShop';
import { mgrVip } from '../shop/vip/mgrVip';
import type { GEvent } from '../ui/controls/GEvent';
import { GLabel } from '../ui/controls/GLabel';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { hasDefaultFont, loadDefaultFont } from '../ui/defaultFont';
import { GuideManager } from '../ui/feedback/GuideManager';
import { mgrPanelQueue } from '../ui/feedback/mgrPanelQueue';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../ui/view';
import { CustomPanelBase } from '../ui/views/CustomPanelBase';
import { PanelStype } from '../ui/views/PanelStype';
import { ViewManager } from '../ui/views/ViewManager';
import { ButtonBoard, boardBindings, registerTargets } from './ButtonBoard';
import { CustomMainPlayerInfo } from './CustomMainPlayerInfo';
import { IdleCycle } from './IdleCycle';
import { MAIN_BUTTONS, MAIN_TARGETS, type MainButton, mainButtonRows, PAGE_BUTTONS } from './mainButtons';
import { skipGuidesInMaterialMode, startEarlyGuide, startPropGuide } from './mainGuides';
import { dressOwnHero, showOwnHero } from './ownFigure';

declare module '../ui/view' {
  interface Contexts {
    PanelMain: { page?: MAIN_PAGE };
  }
}

const ROAD_ENDS = '这条路已经走到尽头！神魔塔、秘境和世界首领，还在等你。';
/**
 * Seconds between two looks for notices that wait to be opened.
 */
const PUMP_S = 0.5;
/** Each nudge makes the wait for the next one so much longer. */
const NUDGE_DELAY_S = 5;

/**
 * CAMP and EXPLORE lead to the same panel, so asking for one while the other is open just brings
 * it to the front. The satisfies clause makes the compiler reject a MAIN_PAGE without a panel.
 */
const PAGE_PANELS = {
  ROLE: 'PanelMainRole',
  CAMP: 'PanelMainCamp',
  EXPLORE: 'PanelMainCamp',
  PROP: 'PanelMainProp',
  SHOP: 'PanelMainShop',
} as const satisfies Record<MAIN_PAGE, Panels>;

/**
 * Pairs of a holder and the effect shown in it. The first name must be a member of the panel,
 * written without the CC_ of its binding, because buildScene reads this[holder].
 */
const DECORATIONS = [
  ['nodeFiringSpine', 'game/mtr'],
  ['nodeKaoRou', '2d/animNode/prefab/517_kaorou'],
  ['nodeFire', 'game/effect/uiFire'],
  ['nodeVipEffect', '2d/animNode/prefab/486_tqdj_glow'],
] as const;

/** The hero at his camp fire, and the ways to every feature. */
@view
export class PanelMain extends bound(CustomPanelBase, 'ui://main/PanelMain', {
  ...boardBindings(MAIN_BUTTONS, GComponent),
  CC_buttonFighting: [GButton, 'onClickFeature'],
  CC_buttonPlayerInfo: [own(() => CustomMainPlayerInfo), 'onClickFeature'],
  CC_buttonOnline: [own(() => CustomMainOnline), 'onClickFeature'],
  CC_buttonEnergy: [own(() => CustomMainEnegry), 'onClickFeature'],
  CC_buttonWarehouse: [GLabel, 'onClickFeature'],
  CC_layoutRightTop: GGroup,
  CC_layoutLeft: GGroup,
  CC_ctrlBVipLock: pages(2),
  CC_loaderLevel: GLoader,
  CC_labelBuff1CL: GTextField,
  CC_nodeDiamondBar: own(() => CustomCoinBar),
  CC_nodeCoinBar: own(() => CustomCoinBar),
  CC_nodeEnergyBar: own(() => CustomCoinBar),
  CC_nodeSpine: GComponent,
  CC_nodeFiringSpine: GComponent,
  CC_nodeKaoRou: GComponent,
  CC_nodeFire: GComponent,
  CC_nodeVipEffect: GComponent,
  CC_labelStageNumber: GTextField,
  CC_labelStageName: GTextField,
  CC_labelStageDesc: GRichTextField,
  CC_labelCost: GTextField,
  CC_transNudge: GTransition,
}) {
  override PANEL_NAME = '主界面';
  /**
   * Undefined until loadRole has run; afterwards it is replaced with each change of skin, so don't
   * keep a reference to it elsewhere.
   */
  roleAvatar: RoleAvatar | undefined;
  readonly idleCycle = new IdleCycle();
  /** Seconds since the last touch or nudge. */
  noOperateTime = 0;
  readonly triggerAutoGuideTime = 5;
  /**
   * Number of nudges given so far. A touch does not reset it, so the waits go on growing for as
   * long as this panel lives.
   */
  triggerAutoGuideCount = 0;
  /**
   * The rows are read once, when the panel is constructed; later changes show through the
   * functions in a row, not through a new set of rows.
   */
  private readonly board = new ButtonBoard<PanelMain, MainButton>(this, MAIN_BUTTONS, mainButtonRows());

  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }

  override isShadowEnabled(): boolean {
    return false;
  }

  /** The player may come back from the list of stages, where he has chosen another one, or from a guide. */
  override show(): void {
    // Has to be read before super.show(), while the panel still has the visibility it was left
    // with.
    const bComesBack = !this.visible;
    super.show();
    this.showStage();
    if (bComesBack) this.tryOpenInviteRoom();
  }

  /**
   * With the font already there the result is null, as there is nothing to wait for. Otherwise the
   * single task ends when the font loader calls done.
   */
  override createPreloadTaskManager(): TaskManager | null {
    if (hasDefaultFont()) return null;
    const tasks = new TaskManager('PanelMain');
    tasks.addCall((done) => loadDefaultFont(done), '预加载资源');
    return tasks;
  }

  override onResourceLoaded(): void {
    // The base class announces that the panel has opened, upon which a guide may start.
    skipGuidesInMaterialMode();
    super.onResourceLoaded();
    if (mgrGame.isClickAuth()) mgrGame.tryRequestUserInfo();
    MsgHandler.registerListeners(this, {
      [MESSAGE.DO_TOUCH_BEGIN]: this.onTouchBegin,
      [MESSAGE.MSG_CHANGE_WEAPON_SUC]: this.updateWeapon,
      [MESSAGE.MSG_CHANGE_MAIN_PAGE]: this.onMsgChangeMainPage,
      [MESSAGE.MSG_UNLOCK_NEW_PLAYMENTHOD]: this.refreshRedPoint,
      [MESSAGE.MSG_ROLE_SKIN_UPDATE_UI]: this.refreshRoleSkin,
      // The host may tell only now by which link the player has come.
      [BaseMsg.SDK_CHANNEL_INFO_RESULT]: this.tryOpenInviteRoom,
    });
    // The timer is tied to the panel's node. While the panel is hidden a tick does nothing, so
    // notices wait until the player is back on the main screen.
    Timer.callLoop(PUMP_S, () => this.visible && this.tryOpenPanel(), this.node);
    this.triggerGuide();
    this.queueNotices();
    mgrPayShop.tryOpenFirstChargeGiftPanel();
    registerTargets(this, MAIN_TARGETS);
    this.buildScene();
    mgrSound.playMusic(SOUND_ID.bgm_home);
    this.refreshRedPoint();
    startPropGuide();
    // Covers a link that is known by now. One that becomes known later is handled by the
    // SDK_CHANNEL_INFO_RESULT listener, and one used on the way back by show.
    this.tryOpenInviteRoom();
  }

  override update(dt: number): void {
    // Runs each frame, so a lock or red point follows the game's state even where no message
    // announces the change.
    this.refreshRedPoint();
    this.countIdleTime(dt);
    this.updateVip();
    this.idleCycle.update(dt);
  }

  onClickFeature(event: GEvent): void {
    this.board.onClick(event);
  }

  getButtonProp(): GComponent {
    return this.buttonProp;
  }

  /** A notice that is opened while a battle is starting would be closed unread. */
  tryOpenPanel(): void {
    if (mgrGameStage.isBusy()) return;
    this.queueNotices();
    mgrPanelQueue.processQueue();
  }

  triggerGuide(): void {
    startEarlyGuide();
  }

  /** Takes a player who has come by a friend's link to the friend's room. */
  tryOpenInviteRoom(): void {
    // Load, return and the SDK's message all lead here, so the same query can pass through more
    // than once. Without both the share flag and a room id nothing is recorded or followed.
    const { shareQuery } = SdkBridgeQVSDKV7;
    if (!shareQuery.bRoomShare || !shareQuery.roomId) return;
    SdkBridgeQVSDKV7.joinedShareRoom[shareQuery.roomId] = true;
    mgrTeamStage.followInvitation();
  }

  refreshRedPoint(): void {
    // A button listed in PAGE_BUTTONS must have a child named 'lock', or this line throws and
    // stops the whole refresh.
    for (const name of PAGE_BUTTONS) this[name].getChild('lock')!.visible = !this.board.isOpen(name);
    this.board.refresh();
    // Comes after the board's refresh, which may hide or show buttons. The two groups then close
    // the gaps at once instead of keeping the old positions.
    this.layoutRightTop.ensureBounds();
    this.layoutLeft.ensureBounds();
  }

  /**
   * During a guide the request is dropped, not postponed: a page sliding in would cover what the
   * guide points at.
   */
  onMsgChangeMainPage({ page }: { page: MAIN_PAGE }): void {
    if (GuideManager.hasGuideRunning()) return;
    const name = PAGE_PANELS[page];
    // A panel that is already closing doesn't count as open, since bringing it to the front would
    // leave the player with nothing a moment later. A new one is opened instead.
    const panel = ViewManager.getPanels().find(({ viewName, bClosing }) => viewName === name && !bClosing);
    if (!panel) {
      ViewManager.openPanel(name);
      return;
    }
    // The last child is drawn on top. With role and camp open in that order, a request for ROLE
    // gives camp, role, and no second role panel.
    panel.parent!.setChildIndex(panel, panel.parent!.numChildren - 1);
    // Pages hide what lies beneath them, and here the order has changed without a panel being
    // opened or closed, so visibility has to be worked out again.
    ViewManager.refreshPanelVisible();
  }

  /**
   * The old avatar is destroyed first, so that two heroes don't sit at the fire. The cycle must be
   * given the new one, or it would go on playing clips on the destroyed avatar; if it was waiting
   * for 'end', it returns to standing.
   */
  loadRole(): void {
    this.roleAvatar?.destroy();
    this.roleAvatar = showOwnHero(this.nodeSpine, CLOTHING_TYPE.ZJM);
    this.idleCycle.setAvatar(this.roleAvatar);
  }

  refreshRoleSkin(): void {
    this.loadRole();
  }

  /**
   * A new weapon is put on the existing avatar, so unlike a change of skin it doesn't disturb the
   * cycle.
   */
  updateWeapon(): void {
    dressOwnHero(this.roleAvatar, CLOTHING_TYPE.ZJM);
  }

  /**
   * A level without a row in the table leaves the icon empty.
   */
  refreshWarehouse(): void {
    this.buttonWarehouse.icon = db.get_from_warehouse_level_db(mgrAccount.getWarehouseLevel())?.icon ?? '';
  }

  updateVip(): void {
    const level = mgrVip.getVipLevel();
    // Page 0 is for a player with a VIP level, page 1 for one without. At level 0 the loader keeps
    // its old url.
    this.ctrlBVipLock.selectedIndex = level > 0 ? 0 : 1;
    if (level > 0) this.loaderLevel.url = db.get_from_vip_db(level, true)?.icon;
  }

  /**
   * Called on load and again by tryOpenPanel, so something unlocked while the panel stays open is
   * noticed too.
   */
  private queueNotices(): void {
    mgrPlayMethod.tryPlayUnlockPlayMethod();
    mgrProp.triggerPropUnlock(this.buttonProp);
  }

  private buildScene(): void {
    this.loadRole();
    for (const [holder, prefab] of DECORATIONS) mgrTip.showLocalEffect(prefab, this[holder]);
    // The names of the bars don't match the items: nodeDiamondBar holds PAY_CURRENCY, while
    // DIAMOND goes into nodeCoinBar.
    this.nodeDiamondBar.fillData(ITEM_ID.PAY_CURRENCY, true);
    this.nodeCoinBar.fillData(ITEM_ID.DIAMOND, false);
    this.nodeEnergyBar.fillData(ITEM_ID.ENERGY, true);
    this.refreshWarehouse();
  }

  /** The chosen stage. A player who has passed the last one may fight it again, and reads where to go from here. */
  private showStage(): void {
    // A choice beyond the player's current stage is cut down to it: with 12 selected and 9
    // current, stage 9 is shown.
    const stageId = Math.min(mgrGameStage.getSelectStage(), mgrGameStage.curStage);
    const stage = db.get_from_stage_db(stageId);
    const { energyId, consume } = db.get_from_stage_base_config_db(1)!;
    this.labelStageNumber.text = `第${stageId}关`;
    this.labelStageName.text = stage?.name ?? '';
    const bPassed = mgrGameStage.isStagePassed(stageId);
    // Being passed is not enough for the closing text. If stages 3 and 5 are passed and 5 is still
    // current, 5 shows ROAD_ENDS, but 3 keeps its own description; the fight button offers a
    // repeat for both.
    this.labelStageDesc.text = bPassed && stageId === mgrGameStage.curStage ? ROAD_ENDS : (stage?.desc ?? '');
    this.labelCost.text = `消耗${db.get_from_item_db(energyId)?.name} ${consume}`;
    this.buttonFighting.title = bPassed ? '再次挑战' : '开始冒险';
  }

  /** The fight button nudges a player who does nothing, ever more rarely. */
  private countIdleTime(dt: number): void {
    // A guide halts the count without clearing it, so the seconds gathered before it still count
    // afterwards.
    if (GuideManager.hasGuideRunning()) return;
    this.noOperateTime += dt;
    // With the starting values the waits are 5, 10, 15 seconds and so on, each measured from the
    // last nudge or touch.
    if (this.noOperateTime < this.triggerAutoGuideTime + NUDGE_DELAY_S * this.triggerAutoGuideCount) return;
    this.triggerAutoGuideCount++;
    this.noOperateTime = 0;
    this.transNudge.play();
  }

  private onTouchBegin(): void {
    this.noOperateTime = 0;
    this.transNudge.stop();
    // Stopping the transition midway can leave the button tilted, so it is set straight by hand.
    this.buttonFighting.rotation = 0;
  }
}
