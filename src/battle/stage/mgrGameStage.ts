import { mgrChannel } from '../../channel/mgrChannel';
import { GAME_LOADING_TYPE, GAME_MODE, SHOP_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { TaskManager } from '../../core/flow/TaskManager';
import { links } from '../../core/links';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { mgrSound } from '../../core/managers/mgrSound';
import { BLESSING_CODE, mgrDivineBlessing } from '../../equipment/blessing/mgrDivineBlessing';
import { mgrItems } from '../../items/mgrItems';
import { mgrAccount } from '../../login/mgrAccount';
import { mgrGame } from '../../login/mgrGame';
import { mgrSecretRealm, type SecretRealm } from '../../modes/secretRealm/mgrSecretRealm';
import { LOGIN_STATE } from '../../net/loginStates';
import { isDropped, request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { Server } from '../../net/Server';
import { StatisticalManager } from '../../net/StatisticalManager';
import type { Asset } from '../../platform/engine/Asset';
import { mgrProp } from '../../props/mgrProp';
import { mgrPlayMethod, PLAY_METHOD } from '../../role/mgrPlayMethod';
import { mgrRole } from '../../role/mgrRole';
import { mgrShop } from '../../shop/store/mgrShop';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { _GameContext } from '../runtime/_GameContext';
import { _GameContextDebuger } from '../runtime/_GameContextDebuger';
import type {
  EndCallback,
  EndRecord,
  FriendInfo,
  ItemStack,
  PlayerSnapShot,
  StageData,
} from '../runtime/PlayerSnapShot';
import { QVMath } from '../runtime/QVMath';
import { loadStageRooms, type RoomLoader } from '../runtime/stageRooms';
import { mgrFightingLog } from './mgrFightingLog';
import { mgrVerifyBattle } from './mgrVerifyBattle';
import { forgetOwed } from './owedCommands';
import { StagePreload } from './StagePreload';
import { StageProgress } from './StageProgress';
import { afterSettlement, noteSettlement, reloadPlayer, settleRun, showLateRewards } from './settleRun';

declare module '../../net/Protocol' {
  interface Protocol {
    game_stage_start(param: StageStart): { snap: PlayerSnapShot; maxLogCount: number };
    game_stage_end(param: StageEnd): EndReply;
  }
}

export interface StageOptions {
  stageId: number;
  mode: GAME_MODE;
  title: string;
  endCallback?: EndCallback | null;
  enterCallback?: (() => void) | null;
  bFirstGame?: boolean;
  multiple?: number;
  friendInfo?: FriendInfo | null;
  /** More that the mode's start tells the server. */
  ext?: Record<string, unknown>;
  /** Notes what the run's end will ask for, should the game be closed before it does. */
  noteEnd?: EndCallback;
}

type MainStart = Pick<StageOptions, 'stageId' | 'multiple' | 'enterCallback' | 'bFirstGame'>;

export interface StageStart
  extends Pick<StageOptions, 'stageId' | 'mode' | 'multiple' | 'bFirstGame' | 'ext'> {
  screenWidth: number;
  screenHeight: number;
}

interface StageEnd extends Pick<EndRecord, 'killRoomMonsterIdxes' | 'wuHunUseCount'> {
  curSelectStageId: number;
  mode: GAME_MODE;
  multiple: number;
  nickName: string;
  headIcon: string;
  gameSpeedLevel: number;
  verifyData: EndRecord['verifyData'] | '';
}

interface EndReply {
  curStageId: number;
  bWin: boolean;
  bChangeSelectStageId: boolean;
  stageRevengeCount: number;
  bUseExpPotion: boolean;
  bUploadRank: boolean;
  secretRealmInfo: SecretRealm | null;
  accumulateDropItems: ItemStack[];
}

/** Whoever has played this stage is offered to subscribe, once, on the hosts that know subscriptions. */
const SUBSCRIPTION_OFFER_STAGE = 3;

/** Runs every stage from its start on the server to the way back to the main screen. One run at a time. */
export class mgrGameStage extends StageProgress {
  /** Repeats of a settlement while the server is still verifying, and the time between them in ms. */
  static readonly end_stage_timeoue_count = 2;
  static readonly end_stage_request_delta_time = 1000;

  /** 0 while no stage runs. */
  static runingStageId = 0;
  static curPlayerSnapData: PlayerSnapShot | null = null;
  static roomTaskManager: TaskManager | null = null;
  static roomActorTaskManager: TaskManager | null = null;
  static preloadedAssets: Asset[] = [];
  /** The `noteEnd` of the current run, or of the last one. */
  static noteEnd: StageOptions['noteEnd'];
  /** Whether the offerings for the next run are on their way to the server. */
  private static bOffering = false;

  static override onLoad(): void {
    super.onLoad();
    this.bOffering = false;
  }

  // ---- starting ----

  static tryStartStage(stageId: number, multiple: number, friendInfo?: FriendInfo | null): void {
    if (!this.isStageUnlock(stageId)) {
      mgrTip.showMsgTip('未解锁');
      return;
    }
    const { energyId, consume } = db.get_from_stage_base_config_db(1)!;
    if (mgrItems.getItemAmount(energyId) < consume * multiple) {
      mgrTip.showMsgTip(`${db.get_from_item_db(energyId)?.name}不足`);
      if (!mgrShop.isEnergyAdSaleOut()) ViewManager.openPanel(Panels.PanelEnergy);
      return;
    }
    this.startMainStage({ stageId, multiple, enterCallback: null, bFirstGame: false }, friendInfo);
  }

  static startMainStage(start: MainStart, friendInfo?: FriendInfo | null): void {
    this.startChainStage(GAME_MODE.MAIN, start, friendInfo);
  }

  /** Starts a stage for players who come from a channel's feed. */
  static startHuoKeStage(start: MainStart): void {
    this.startChainStage(GAME_MODE.HOUKE, start);
  }

  static startOtherStage(options: Omit<StageOptions, 'enterCallback' | 'bFirstGame'>): void {
    this.startStage({ ...options, bFirstGame: false, enterCallback: null });
  }

  static startStage(options: StageOptions): void {
    if (!this.refusesSecondRun()) afterSettlement(() => this.offerAndStart(options));
  }

  private static offerAndStart(options: StageOptions): void {
    if (options.mode !== GAME_MODE.MAIN) {
      this.requestStart(options);
      return;
    }
    this.bOffering = true;
    mgrDivineBlessing.onGameStart(options.multiple ?? 1, (reply) => {
      this.bOffering = false;
      if (reply.code !== SERVER_ERROR_CODE.SUCCESS) {
        if (!isDropped(reply.code)) mgrTip.showMsgTip('开始关卡失败');
        this.ensureMainScreen();
      } else if (reply.data?.code === BLESSING_CODE.SHORT) this.askForOfferings(options);
      else this.requestStart(options);
    });
  }

  private static startChainStage(mode: GAME_MODE, start: MainStart, friendInfo?: FriendInfo | null): void {
    const { stageId, multiple = 1 } = start;
    this.startStage({
      ...start,
      mode,
      friendInfo,
      title: db.get_from_stage_db(stageId)?.name ?? '',
      noteEnd: (_drops, result) =>
        noteSettlement(CLIENT_2_SERVER_CMD.GAME_STAGE_END, endOf(stageId, multiple, mode, result)),
      endCallback: (drops, result) => this.endStage(drops, stageId, multiple, mode, result),
    });
  }

  /** Whether a run goes on, or is about to start. */
  static isBusy(): boolean {
    return this.runingStageId !== 0 || this.bOffering;
  }

  private static refusesSecondRun(): boolean {
    if (!this.isBusy()) return false;
    console.error('正在运行中，不能重复开始');
    return true;
  }

  /** A start from the loading screen has nothing behind it. A link that has ended shows its own prompt. */
  private static ensureMainScreen(): void {
    if (Server.loginState !== LOGIN_STATE.LOGINED || ViewManager.isPanelOpening(Panels.PanelMain)) return;
    this.returnToMain();
  }

  private static askForOfferings(options: StageOptions): void {
    mgrTip.alertPrompt2(
      '提示',
      '祭品数量不足，无法激活神之赐福，是否继续？',
      '继续关卡',
      '前往获取',
      () => {
        mgrDivineBlessing.markRefresh();
        this.requestStart(options);
      },
      () => {
        mgrDivineBlessing.tryActive(true);
        if (mgrPlayMethod.checkUnlocked(PLAY_METHOD.SHOP))
          ViewManager.openPanel(Panels.PanelMainShop, { param: SHOP_CATEGORY.DIVINE_BLESSING });
      },
    );
  }

  private static requestStart(options: StageOptions): void {
    if (this.refusesSecondRun()) return;
    const { stageId, mode, multiple, bFirstGame, ext, friendInfo } = options;
    this.runingStageId = stageId;
    if (friendInfo) console.log('无法验证');
    const fail = (code: number): void => {
      console.log('开始关卡失败 mgrGameStage.startStage failed', code);
      if (!Server.bEnded) mgrTip.showMsgTip('开始关卡失败');
      this.runingStageId = 0;
      this.ensureMainScreen();
    };
    request(
      CLIENT_2_SERVER_CMD.GAME_STAGE_START,
      {
        stageId,
        mode,
        multiple,
        bFirstGame,
        screenWidth: QVMath.roundToPrecision(ViewManager.fullWidth),
        screenHeight: QVMath.roundToPrecision(ViewManager.fullHeight),
        ext,
      },
      {
        onOk: ({ snap, maxLogCount }, { code }) => {
          if (!snap) {
            fail(code);
            return;
          }
          this.doStartStage(snap, options);
          mgrFightingLog.start(maxLogCount ?? 0);
        },
        onFail: fail,
      },
    );
  }

  private static doStartStage(snap: PlayerSnapShot, options: StageOptions): void {
    mgrSound.cleanAllEffectAudios();
    _GameContextDebuger.enable = links.engine.DEBUG;
    const stage = db.get_from_stage_db(options.stageId);
    const stageData = this.createStageData(snap, options);
    _GameContext.curStageData = stageData;
    this.noteEnd = options.noteEnd;
    forgetOwed();

    this.roomTaskManager = new TaskManager('loadRoom', true);
    for (const roomId of stage?.roomModules ?? []) {
      const path = db.get_from_room_module_db(roomId)?.readPath;
      if (path) this.roomTaskManager.addJson(path);
    }
    snap.curStageData = stageData;
    snap.gameTimerIsFullScreen = mgrGameTimer.isFullScreen();
    snap.stageShowFightWord = this.bShowFightWord;
    this.curPlayerSnapData = snap;
    ViewManager.enterScene('SceneGame', (error: unknown) => {
      if (error) this.giveUpStart();
    });
    StatisticalManager.onStageStart(stage?.statistics);
  }

  private static createStageData(snap: PlayerSnapShot, options: StageOptions): StageData {
    let bEnded = false;
    const stageData: StageData = {
      stageId: options.stageId,
      mode: options.mode,
      title: options.title,
      bFirstGame: options.bFirstGame ?? false,
      enterCallback: options.enterCallback,
      multiple: options.multiple ?? 1,
      // The friend that the server knows of comes first, since it fights the battle again with him.
      friendInfo: snap.friendInfo ?? options.friendInfo,
      roomJsons: [],
      roomIdx: 0,
      killRoomMonsterIdxes: snap.allRoomMonsterInfos.map(() => []),
      // The hero and the last enemy can die together, and the exit stays open meanwhile.
      endCallback: (drops, result) => {
        if (bEnded || _GameContext.curStageData !== stageData) return;
        bEnded = true;
        try {
          options.endCallback?.(drops, result);
        } finally {
          this.runingStageId = 0;
        }
      },
    };
    return stageData;
  }

  /** The battle cannot be entered: back to the main screen, and free for another start. */
  private static giveUpStart(): void {
    this.endChangeScene(() => this.returnToMain());
    this.cleanCurStageData();
    // A tip would pass unseen behind the loading screen.
    mgrTip.alertPrompt('提示', '开始关卡失败', '确定');
  }

  // ---- rooms ----

  /** The loading screen calls it once the room files are there. */
  static generateRoomJson(done: () => void): void {
    const snapshot = this.curPlayerSnapData!;
    const stageData = snapshot.curStageData!;
    console.log('开始关卡', stageData.stageId);
    const load: RoomLoader = (path, answer) =>
      links.engine.loadResource(path, 'json', (error, asset) => {
        // The player may have left meanwhile.
        if (_GameContext.curStageData !== stageData) return;
        if (!error) this.addPreloadedAsset(asset);
        answer(error ? null : asset.json);
      });
    loadStageRooms(stageData, snapshot, load, (failedRoomId) => {
      if (failedRoomId !== null) {
        console.error('地图json加载失败!关卡：room1');
        this.giveUpStart();
        return;
      }
      const preload = this.renewRoomActorTasks(false);
      if (stageData.friendInfo) preload.addFriend(stageData.friendInfo);
      preload.addRun(stageData.bFirstGame);
      preload.addRoom(stageData.roomJsons[0]);
      this.roomActorTaskManager!.start();
      done();
    });
  }

  /** The loading panel starts the tasks when the screen is dark. */
  static enterNextRoom(
    stageData: StageData | null,
    loadFinishCallback?: (() => void) | null,
    startCallback?: (() => void) | null,
  ): void {
    console.warn('进入下一个房间', stageData?.roomIdx);
    const room = stageData?.roomJsons[stageData.roomIdx];
    const preload = this.renewRoomActorTasks(true);
    if (room) preload.addRoom(room);
    const curtain = ViewManager.openPanel(Panels.PanelRoomLoading, { loadFinishCallback, startCallback });
    // On a slow network the last curtain is still there: it follows the new list, but does not start it.
    if (!curtain) this.roomActorTaskManager!.start();
  }

  static addPreloadedAsset(asset?: Asset | null): void {
    if (!asset) return;
    asset.addRef();
    this.preloadedAssets.push(asset);
  }

  static releasePreloadedAssets(): void {
    for (const asset of this.preloadedAssets.splice(0)) asset.decRef();
  }

  private static renewRoomActorTasks(bLog: boolean): StagePreload {
    this.destroyTasks();
    this.roomActorTaskManager = new TaskManager('loadRoomActor', bLog);
    return new StagePreload(this.roomActorTaskManager, (asset) => this.addPreloadedAsset(asset));
  }

  private static destroyTasks(): void {
    this.roomTaskManager?.destroy();
    this.roomActorTaskManager?.destroy();
    this.roomTaskManager = null;
    this.roomActorTaskManager = null;
  }

  // ---- the end ----

  /** Settles a run of the main chain; the server may still be verifying it. */
  static endStage(
    _drops: ItemStack[],
    stageId: number,
    multiple: number,
    mode: GAME_MODE,
    result: Partial<EndRecord> | undefined,
  ): void {
    settleRun(CLIENT_2_SERVER_CMD.GAME_STAGE_END, endOf(stageId, multiple, mode, result), {
      bWaits: true,
      onOk: (reply) => {
        this.takeSettlement(reply, multiple);
        this.leaveWithSettlement(reply, stageId);
      },
      onFail: (code, bTimedOut) => {
        const reason = bTimedOut ? '结算超时' : '结算失败';
        if (!Server.bEnded) {
          console.error(`${reason} mgrGameStage.endStage failed`, code);
          mgrTip.showMsgTip(reason);
        }
        this.endChangeScene(() => this.returnToMain());
      },
    });
  }

  /** Also for a settlement that the next load of the player's data has asked for. */
  static takeSettlement(reply: Partial<EndReply>, multiple: number): void {
    this.takeKept(reply);
    this.lastMultiple = multiple;
    if (reply.bUploadRank) this.clearStageRank();
    mgrSecretRealm.syncSecretRealmInfo(reply.secretRealmInfo);
    if (reply.bChangeSelectStageId) {
      this.curSelectStageId = this.curStageId;
      this.saveRecord();
    }
    mgrProp.tryUnlockAllProp();
  }

  private static leaveWithSettlement(
    { accumulateDropItems, bWin }: Partial<EndReply>,
    stageId: number,
  ): void {
    const openMain = () =>
      this.returnToMain(() => {
        if (stageId === SUBSCRIPTION_OFFER_STAGE) mgrChannel.tryOpenSubscribePanel();
      });
    ViewManager.openPanel(Panels.PanelGameSettlement, {
      accumulateDropItems,
      bWin,
      gameMode: GAME_MODE.MAIN,
      closeFunc: () => this.endChangeScene(openMain),
    });
  }

  /** After a trial the managers hold the trial role, which is gone: the player's own has to be loaded first. */
  private static returnToMain(onOpened?: () => void): void {
    if (!mgrAccount.isCurRoleLoaded()) {
      reloadPlayer();
      return;
    }
    ViewManager.openPanel(Panels.PanelMain, null, onOpened);
    showLateRewards();
  }

  /** Another player or role takes over: the battle ends at once, and nobody hears of it. */
  static abandonRun(): void {
    if (!_GameContext.curStageData) return;
    mgrVerifyBattle.forgetBattle();
    this.leaveScene(true);
    this.destroyTasks();
    this.cleanCurStageData();
  }

  /** Every mode leaves its battle through here. */
  static endChangeScene(callback?: (() => void) | null): void {
    const mode = _GameContext.curStageData?.mode;
    this.leaveScene();
    this.destroyTasks();
    callback?.();
    this.showOutGameLoading();
    _GameContext.curStageData = null;
    // The hero's sums may still hold what he had only there.
    if (mode === GAME_MODE.FIRING_RANGE || mode === GAME_MODE.WORLD_BOSS) mgrRole.setRoleDataDirty(true);
  }

  private static leaveScene(bImmediately = false): void {
    this.releasePreloadedAssets();
    ViewManager.closeAllPanels(bImmediately);
    ViewManager.enterScene('SceneEmpty');
  }

  /** Forgets the run without leaving a scene; the task lists go on for whoever holds them. */
  static cleanCurStageData(): void {
    _GameContext.curStageData = null;
    this.roomTaskManager = null;
    this.roomActorTaskManager = null;
    this.runingStageId = 0;
  }

  static showOutGameLoading(): void {
    const context = { callback: null, type: GAME_LOADING_TYPE.out };
    ViewManager.openPanel(Panels.PanelGameLoading, context, null, true);
  }
}

function endOf(
  curSelectStageId: number,
  multiple: number,
  mode: GAME_MODE,
  result?: Partial<EndRecord>,
): StageEnd {
  return {
    curSelectStageId,
    mode,
    multiple,
    killRoomMonsterIdxes: result?.killRoomMonsterIdxes ?? [],
    nickName: mgrGame.getUploadNickName(),
    headIcon: mgrGame.getUploadAvatarUrl(),
    wuHunUseCount: result?.wuHunUseCount ?? 0,
    gameSpeedLevel: result?.gameSpeedLevel ?? 1,
    verifyData: result?.verifyData ?? '',
  };
}

declare module '../../core/links' {
  interface Links {
    mgrGameStage: typeof mgrGameStage;
  }
}
links.mgrGameStage = mgrGameStage;
