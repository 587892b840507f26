/*
 * Takes the player from the start of the program into the game. `loadingState` only moves from
 * `None` to `pre`, `choose` and `post`, and falls back from `post` to `choose` when the login
 * ends. Each loading phase runs a `TaskManager`, and a full bar calls `onProgressFull`, which
 * leads to the choice or to `startGame`. Steps that wait for the host store their `done` in a
 * field; the matching message handler completes it. The choice logs in to `curServerId`, and
 * success starts the second phase.
 */
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { ChannelManager } from '../channel/ChannelManager';
import { mgrChannel } from '../channel/mgrChannel';
import { DbManager } from '../config/DbManager';
import { db } from '../config/db';
import { type MemberOf, numbers } from '../config/enumerations';
import { Panels } from '../config/Panels';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { TaskManager } from '../core/flow/TaskManager';
import { Timer } from '../core/flow/Timer';
import { time } from '../core/helpers/clock';
import { isPlatformH5 } from '../core/helpers/host';
import { RoundTableProbabilityForNumberArray } from '../core/helpers/random';
import { clamp } from '../core/helpers/values';
import { links } from '../core/links';
import { CopManager } from '../net/CopManager';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { Server, type ServerEntry } from '../net/Server';
import { ServerProxy } from '../net/ServerProxy';
import { assets } from '../platform/engine/assets';
import { flags } from '../platform/engine/flags';
import { GComponent } from '../platform/toolkit/GComponent';
import { GImage } from '../platform/toolkit/GImage';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { loadDefaultFont } from '../ui/defaultFont';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, pages, view } from '../ui/view';
import { FguiViewBase } from '../ui/views/FguiViewBase';
import { PanelStype } from '../ui/views/PanelStype';
import { ViewManager } from '../ui/views/ViewManager';
import {
  ATTACK_SHAPES,
  hasBattleFiles,
  loadMissingBattleFiles,
  MATH_DATA,
  SERVER_DATA,
  setUpBattles,
} from './battleFiles';
import { openFirstScreen } from './firstScreen';
import { LoadingPanelBase } from './LoadingPanelBase';
import {
  addFrameworkStep,
  addGameDataStep,
  addGameSaveStep,
  addSdkVersionStep,
  addStep,
  TICK_S,
} from './loadingSteps';
import { mgrGame } from './mgrGame';
import type { Notice } from './notices/PanelAnnounceMent';
import { PreloadAllResource } from './preload/PreloadAllResource';
import { QrLogin } from './servers/QrLogin';
import { reportFailedLogin } from './servers/reportFailedLogin';
import { type DownloadProgress, UPDATER_UI_MSG } from './update/UPDATER_UI_MSG';
import { UpdaterScript } from './update/UpdaterScript';

export const LoadingState = numbers({ None: 0, pre: 1, choose: 2, post: 3 });
export type LoadingState = MemberOf<typeof LoadingState>;

interface LoginResult {
  code: number;
  msg: string;
  serverList?: ServerEntry[];
  type?: string;
}

/** Ends the loading step that waits for the host's answer. */
type Completion = (() => void) | null;

const PRELOAD = '预加载资源';
/**
 * The pages of `ctrlState`: the buttons of the choice, or the progress bar.
 */
const CHOOSE_PAGE = 0;
const PROGRESS_PAGE = 1;
const NOTICE_TIMEOUT_S = 3;
export const LOAD_FAILED = '资源加载失败，请检查网络并重启游戏！';
const MAIN_SCREEN_PREFABS = [
  '2d/animNode/prefab/517_kaorou',
  'game/effect/uiFire',
  'game/mtr',
  'game/RoleDefaultMain',
];

/** The fights that a channel's feed can lead to, with the trial role of each. */
const TRIALS = [
  { weight: 0, roleId: '1', stageId: 98001 },
  { weight: 100, roleId: '2', stageId: 1 },
] as const;

/** The first panel of every run: loads what the login needs, waits for the player to enter, and loads the game. */
@view
export class PanelLoading extends bound(LoadingPanelBase, 'ui://load/PanelLoading', {
  CC_ctrlState: pages(2),
  CC_labelServerId: GTextField,
  CC_buttonEnter: [GComponent, 'onClickEnter'],
  CC_buttonServer: [GComponent, 'onClickServer'],
  CC_buttonNotice: [GImage, 'onClickNotice'],
  CC_buttonQRCode: [GImage, 'onClickQRCode'],
  CC_buttonScan: [GImage, 'onClickScan'],
  CC_ctrlBScan: pages(2),
  CC_buttonAge: [GLoader, 'onClickAge'],
  CC_ctrlAge: pages(1),
  CC_loaderLogo: GLoader,
  CC_labelAuthor: GTextField,
}) {
  override PANEL_NAME = '加载界面';

  loadingState: LoadingState = LoadingState.None;
  /** The server that the enter button logs in to; 0 for none. */
  curServerId = 0;
  /**
   * Set when the server list names no server used before. It makes the panel skip the
   * announcements and the choice.
   */
  bNewPlayer = false;
  /**
   * While true, the updater's messages set the bar and `update` leaves it alone.
   */
  private bUpdaterRunning = false;
  /**
   * True from the request to its answer, so that a second tap sends no second login.
   */
  private bClickEnter = false;
  private bBattleFilesRetried = false;
  private offlinePrompt: { close(): void } | undefined;
  /**
   * These three hold the `done` of a step that is waiting for the host. Null means that nobody
   * waits, either because the step has not begun or because it is over.
   */
  private backChannelCallback: Completion = null;
  private backOnlineLoginCallback: Completion = null;
  private noticeCallback: Completion = null;
  private _allNotices: Notice[] = [];
  private readonly qrLogin = new QrLogin();

  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The listeners come first, since a host may answer inside the call.
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_BASE_CHANNEL_INFO_CHANGED]: this.onSdkBaseChannelInfoChanged,
      [BaseMsg.SDK_ONLINE_LOGIN_RESULT]: this.onMsgSdkOnlineLoginResult,
      [BaseMsg.SDK_GET_GAME_NOTICE_RESULT]: this.onMsgSdkGameNoticeResult,
    });
    this.doLoadPre();
  }

  override update(dt: number): void {
    super.update(dt);
    // Checked before the bar is filled, so that a login which has ended cannot start the game in
    // the same frame. Once the game has started this panel no longer deals with it.
    if (this.loadingState === LoadingState.post && !this.bStarted && Server.bEnded) this.returnToChoice();
    const bLoading = this.loadingState === LoadingState.pre || this.loadingState === LoadingState.post;
    if (bLoading && !this.bUpdaterRunning) this.fillLoadingProgress(dt);
    this.showOffline(bLoading && !this.bStarted && assets.bOffline);
  }

  protected override onProgressFull(): void {
    // The bar fills once per phase; the state tells which of the two has ended.
    if (this.loadingState === LoadingState.pre) this.doWaitChoose();
    else this.startGame();
  }

  // ---- up to the login ----

  doLoadPre(): void {
    if (this.loadingState !== LoadingState.None) return;
    this.loadingState = LoadingState.pre;
    this.ctrlState.selectedIndex = PROGRESS_PAGE;
    this.buttonAge.visible = false;
    this.labelAuthor.text = '';

    const tasks = new TaskManager('PanelLoadingPre', true);
    addStep(tasks, '初始化', () => ViewManager.updateResulation());
    // Put before the tables and packages, so that an update has replaced its files before they are
    // read.
    if (flags.native && !isPlatformH5()) tasks.addCall((done) => this.runUpdater(done), '初始化');
    tasks.addFguiPapckage('base', PRELOAD, true);
    tasks.addCall((done) => DbManager.loadDb(done), '加载配置表');
    tasks.addCall((done) => {
      // Stored before the request, since the host may answer inside the call and `complete` would
      // then find nothing to end.
      this.backChannelCallback = done;
      SdkBridgeQVSDKV7.requestBaseChannelInfo();
    }, '获取基础包信息');
    addStep(tasks, PRELOAD, loadDefaultFont);
    tasks.addCall((done) => {
      this.backOnlineLoginCallback = done;
      ServerProxy.requestLogin();
    }, '登录');
    addStep(tasks, PRELOAD, () => {
      // Decided when the step runs, not when it is queued: only the login before it reveals
      // whether the player is new. The package joins the queue that is already running.
      if (!this.isCanJumpSomeFlow()) tasks.addFguiPapckage('announcement', PRELOAD, true);
    });
    tasks.addCall(
      (done) => (this.isCanJumpSomeFlow() ? done() : this.requestNotices(done)),
      '请求游戏公告信息',
    );
    this.runSteps(tasks);
  }

  /** A player who is new, or comes from a feed, enters at once: no announcements, no choice. */
  isCanJumpSomeFlow(): boolean {
    return ChannelManager.channelInfo.isLaunchGameFromChannelFeed || this.bNewPlayer;
  }

  onSdkBaseChannelInfoChanged(): void {
    const { isShowAgeLevelInfo, licenceInfo, ageLevelMin } = ChannelManager.baseChannelInfo;
    this.buttonAge.visible = isShowAgeLevelInfo;
    this.loaderLogo.url = '_qvsdk_ui/game_logo';
    this.labelAuthor.text = licenceInfo;
    this.ctrlAge.selectedPage = String(ageLevelMin);
    // Also runs for a later change of the information. The callback is null by then, so only the
    // display is renewed.
    this.complete('backChannelCallback');
  }

  /**
   * Handles the first login and later results alike. A refusal completes nothing, so the loading
   * stays at the login step. An authorisation from another device may come without servers; then
   * the current server stays and only the code panel is replaced by a prompt.
   */
  onMsgSdkOnlineLoginResult({ code, msg, serverList, type }: LoginResult): void {
    console.log('PanelLoading.onMsgSdkOnlineLoginResult', { code, msg, serverList, type });
    if (code !== 1) {
      mgrTip.alertPrompt0('警告', msg);
      return;
    }
    const bAuthorised = type === 'authorization';
    if (serverList?.length) {
      // A missing list counts as an error only while the login step is waiting. A later result
      // without servers is passed over.
      if (!this.pickServer(serverList)) return;
    } else if (!bAuthorised && this.backOnlineLoginCallback) mgrTip.alertPrompt0('警告', '服务器不存在');
    if (!bAuthorised) return;
    ViewManager.getPanelByViewName(Panels.PanelLoadQRCode)?.close();
    mgrTip.alertPrompt('警告', '切换账号成功，请进入游戏', '好的');
  }

  onMsgSdkGameNoticeResult({ code, notice }: { code: number; notice?: Notice[] }): void {
    // An answer after the time limit finds no callback and is dropped, so it neither opens a panel
    // over the choice nor fills `_allNotices`.
    if (!this.noticeCallback) return;
    const done = () => this.complete('noticeCallback');
    if (code !== 1 || !notice?.length) {
      done();
      return;
    }
    this._allNotices = notice;
    const panel = ViewManager.openPanel(Panels.PanelAnnounceMent, { notice });
    // With a panel, the step ends when the reader closes it. With none, and none on its way, it
    // ends at once; otherwise the loading would wait for a panel that never comes.
    if (panel) panel.onClose(done);
    else if (!ViewManager.isPanelOpening(Panels.PanelAnnounceMent)) done();
  }

  // ---- the player's choice ----

  doWaitChoose(): void {
    // Keeps a further full bar from logging a new player in again.
    if (this.loadingState !== LoadingState.pre) return;
    this.loadingState = LoadingState.choose;
    if (this.isCanJumpSomeFlow()) this.doClickEnter();
    else this.showChoice();
  }

  isInChooseState(): boolean {
    return this.loadingState === LoadingState.choose;
  }

  refreshCurServerId(): void {
    this.labelServerId.text = `${this.curServerId}服`;
  }

  doClickEnter(): void {
    if (!this.isInChooseState() || this.bClickEnter) return;
    this.bClickEnter = true;
    // The answer may come long after the player has moved on. `doLoadPost` and
    // `doOpenServerChoose` each check the state for themselves, so a late success does not start
    // the loading twice.
    Server.loginGameServer(this.curServerId, (ok, message) => {
      this.bClickEnter = false;
      if (ok) {
        this.doLoadPost();
        return;
      }
      // A player who was to enter at once has no button yet to try again with.
      this.showChoice();
      reportFailedLogin(message, () => this.doOpenServerChoose());
    });
  }

  doOpenServerChoose(): void {
    if (!this.isInChooseState()) return;
    // Choosing a server here changes only what the enter button will use; the login still needs a
    // tap on it.
    const loadChooseCb = (serverId: number): void => {
      this.curServerId = serverId;
      this.refreshCurServerId();
    };
    ViewManager.openPanel(Panels.PanelServerChoose, { bFromLoading: true, loadChooseCb });
  }

  onClickEnter(): void {
    console.log('PanelLoading.onClickEnter');
    this.doClickEnter();
  }

  onClickServer(): void {
    console.log('PanelLoading.onClickServer');
    this.doOpenServerChoose();
  }

  onClickNotice(): void {
    console.log('PanelLoading.onClickNotice');
    if (!this.isInChooseState()) return;
    if (this._allNotices.length)
      ViewManager.openPanel(Panels.PanelAnnounceMent, { notice: this._allNotices });
    else mgrTip.showMsgTip('暂无公告');
  }

  onClickQRCode(): void {
    console.log('PanelLoading.onClickQRCode');
    if (this.isInChooseState()) this.qrLogin.showCode();
  }

  onClickScan(): void {
    console.log('PanelLoading.onClickScan');
    if (this.isInChooseState()) this.qrLogin.scanCode();
  }

  onClickAge(): void {
    console.log('PanelLoading.onClickAge');
    ViewManager.openPanel(Panels.PanelAge, { ageLevelInfo: ChannelManager.baseChannelInfo.ageLevelInfo });
  }

  // ---- into the game ----

  doLoadPost(): void {
    // Several logins may succeed, a slow one and a later one. The first to arrive moves the state
    // on, and the others stop here.
    if (!this.isInChooseState()) return;
    this.loadingState = LoadingState.post;
    this.ctrlState.selectedIndex = PROGRESS_PAGE;
    // A slow host may let the player in while he reads that it is slow, or looks for another server.
    ViewManager.closeAllPanelsFliter([this.viewName]);

    const tasks = new TaskManager('PanelLoadingPost', true);
    const addPackage = (name: string) => tasks.addFguiPapckage(name, PRELOAD, true);
    const addPrefab = (path: string) => tasks.addResource(path, 'prefab', PRELOAD, true);
    // The order matters: the save comes first, and the steps further down read game data when they
    // run.
    addGameSaveStep(tasks);
    addFrameworkStep(tasks);
    addStep(tasks, '框架检查');
    addGameDataStep(tasks);
    addStep(tasks, '游戏数据检查');
    addSdkVersionStep(tasks);
    ['base', 'itemEff', 'itemEff2'].forEach(addPackage);
    tasks.addResource(...ATTACK_SHAPES, PRELOAD, true);
    addPrefab('game/RoleDefault');
    tasks.addResource(...SERVER_DATA, PRELOAD, true);
    tasks.addResource(...MATH_DATA, PRELOAD, true);
    addStep(tasks, PRELOAD, () => {
      // The count is read when the step runs, since it needs the loaded data. With a count above 0
      // the packages and prefabs of the main screen join the running queue; otherwise they are
      // left out.
      if (mgrGameStage.getRevengeCount() <= 0) return;
      ['channel', 'main'].forEach(addPackage);
      MAIN_SCREEN_PREFABS.forEach(addPrefab);
    });
    addStep(tasks, PRELOAD, () => {
      if (CopManager.getBooleanValue(db.COP_DB_ID.i_preload_res)) PreloadAllResource.preLoadRes(tasks);
    });
    this.runSteps(tasks);
  }

  /** Goes on with the server that the player has chosen and logged in to after another one had failed. */
  enterChosen(serverId: number): void {
    this.curServerId = serverId;
    this.doLoadPost();
  }

  startGame(): void {
    if (this.bStarted) return;
    // Must precede `bStarted`: while files are missing the flag stays false, so a later frame can
    // come here again and go through.
    if (!hasBattleFiles()) {
      this.retryBattleFiles();
      return;
    }
    this.bStarted = true;
    links._ActorClassRegister.init();
    FguiViewBase.bRealAutoReleaseGUIPackage = mgrChannel.isAutoReleaceRes();
    setUpBattles();
    // The first screen may have to wait for the server.
    const closeBeneathIt = (): void => {
      if (ViewManager.getTopPanel() !== this && !ViewManager.isPanelOpening(Panels.PanelTimeout))
        this.close(true);
    };
    Timer.callLoop(TICK_S, closeBeneathIt, this.node);
    mgrGame.updateAdInGuideByCop();
    // Left open while the game was loading, it would stay beneath the first screen.
    ViewManager.getPanelByViewName(Panels.PanelAge)?.close();
    openFirstScreen(startTrial);
  }

  private runUpdater(done: () => void): void {
    this.bUpdaterRunning = true;
    const onUiMsg = (message: string, data?: DownloadProgress): void => {
      console.log(`Updater.onUiMsg msg=[${message}] data=[${JSON.stringify(data)}]`);
      if (message === UPDATER_UI_MSG.GET_VERSION_START) this.setProgress(0, '正在检查版本：');
      else if (message === UPDATER_UI_MSG.DOWNLOAD_PROGRESS && data)
        this.setProgress(percentOf(data), '正在下载补丁：');
      else if (message === UPDATER_UI_MSG.DOWNLOAD_SUCCESS) this.setProgress(100, '更新完毕：');
      else if (message === UPDATER_UI_MSG.ENTER_NEXT_SCENE && this.bUpdaterRunning) {
        this.bUpdaterRunning = false;
        done();
      }
    };
    new UpdaterScript(this.node, onUiMsg).startUpdate();
  }

  /** The server that the account used last, else the newest. */
  private pickServer(serverList: ServerEntry[]): boolean {
    Server.recordServerList(serverList);
    const last = Server.getLastLoginServer();
    if (!last) this.bNewPlayer = true;
    const serverId = last?.serverId ?? Math.max(0, ...serverList.map((server) => server.serverId));
    if (!serverId) {
      mgrTip.alertPrompt0('警告', '服务器不存在');
      return false;
    }
    this.curServerId = serverId;
    this.refreshCurServerId();
    this.complete('backOnlineLoginCallback');
    return true;
  }

  /** A silent host holds nobody up, and a player who reads is never hurried. */
  private requestNotices(done: () => void): void {
    this.noticeCallback = done;
    // Measured by the clock and not by counting ticks, so time during which the device stood still
    // counts too.
    const deadline = time() + NOTICE_TIMEOUT_S;
    let bDue = false;
    const watch = (timer: Timer): void => {
      // The wait ends a tick later, so that an answer from while the device stood still has had its turn.
      const bWasDue = bDue;
      bDue = time() >= deadline;
      // At the first tick past the limit `bWasDue` is still false, so the wait goes on for one
      // tick more. It also goes on while the announcements are open. If the step has been
      // completed by then, the timer just stops, without an error.
      if (!bWasDue || ViewManager.isPanelOpening(Panels.PanelAnnounceMent)) return;
      timer.stop();
      if (!this.noticeCallback) return;
      console.error('请求游戏公告信息超时,跳过公告展示');
      this.complete('noticeCallback');
    };
    Timer.callLoop(TICK_S, watch, this.node);
    SdkBridgeQVSDKV7.getGameNotice();
  }

  private complete(step: 'backChannelCallback' | 'backOnlineLoginCallback' | 'noticeCallback'): void {
    const done = this[step];
    // Cleared before the call, so that a second answer finds null and ends no later step, and so
    // that whatever the callback sets is not wiped out afterwards.
    this[step] = null;
    done?.();
  }

  private showChoice(): void {
    this.ctrlState.selectedIndex = CHOOSE_PAGE;
    this.ctrlBScan.selectedIndex = ChannelManager.baseChannelInfo.isSupportScanQrcodeLogin ? 1 : 0;
    this.refreshCurServerId();
  }

  /** The downloads wait for the network, and the loading goes on once it is back. */
  private showOffline(bOffline: boolean): void {
    // Called each frame, so `??=` keeps it to one prompt for as long as the network is gone.
    if (bOffline) this.offlinePrompt ??= mgrTip.alertPrompt0('警告', LOAD_FAILED);
    else {
      this.offlinePrompt?.close();
      // Without this, a second loss of the network would show no prompt.
      this.offlinePrompt = undefined;
    }
  }

  /** For a login that has ended: the player can enter again, and may then be another one. */
  private returnToChoice(): void {
    // Stops the steps of the old login first; left running, they would go on loading for it while
    // the player chooses.
    this.taskManager?.destroy();
    this.loadingState = LoadingState.choose;
    this.showChoice();
  }

  /** Tries only once. When the files come, the next frame starts the game. */
  private retryBattleFiles(): void {
    // `startGame` may come here in each frame while files are missing, so the flag keeps the
    // requests down to one retry.
    if (this.bBattleFilesRetried) return;
    this.bBattleFilesRetried = true;
    loadMissingBattleFiles(() => {
      if (!hasBattleFiles()) mgrTip.alertPrompt0('警告', LOAD_FAILED);
    });
  }
}

/**
 * Counts finished patches plus the part of the current one. With 4 patches, index 1 and half the
 * bytes, that is (0.5 + 1) / 4, or 37.5. Without a patch count it divides by 1, and the clamps
 * keep the result between 0 and 100 whatever the updater sends.
 */
function percentOf({ bytePercent = 0, patchIdx = 0, patchCount }: DownloadProgress): number {
  return clamp((clamp(bytePercent, 0, 1) + patchIdx) / (patchCount || 1), 0, 1) * 100;
}

function startTrial(): void {
  const index = RoundTableProbabilityForNumberArray(TRIALS.map(({ weight }) => weight));
  // A negative index from the draw falls back to the first entry.
  const { roleId, stageId } = TRIALS[Math.max(0, index)];
  const enterCallback = (): void => {
    // Runs once the fight has been entered, since the stage has to start with the trial role.
    mgrGame.resetHuoKeData();
    SdkBridgeQVSDKV7.reportChannelFeedSceneLoaded();
  };
  // The stage waits for this callback, so that it starts after the trial role has been set.
  mgrGame.setHuoKeData(roleId, () =>
    mgrGameStage.startHuoKeStage({ stageId, bFirstGame: false, multiple: 1, enterCallback }),
  );
}
