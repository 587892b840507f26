import type { GAME_MODE } from '../../config/Const';
import { db } from '../../config/db';
import { _GameContext } from './_GameContext';
import type { ResultCompareInfo } from './controller/BattleCommands';
import type { PlayerCommandRecord } from './controller/PlayerCommand';
import { GameController } from './GameController';
import type { PlayerSnapShot, StageData } from './PlayerSnapShot';
import { loadStageRooms } from './stageRooms';

export const LOGIC_STEP = 0.016667;
/** 30 minutes of logic time. */
const LAST_FRAME = 108000;

export interface SimulationResult {
  ended: boolean;
  currentFrame: number;
  result: ResultCompareInfo | null;
}

/** Answers true to keep the figures of an ended battle for a later request; otherwise it is released. */
export type SimulationCallback = (result: SimulationResult, simulator: QuickBattleSimulator) => unknown;

/** The commands that took effect in one frame; a checkpoint has none. */
export interface VerifyEntry {
  frame: number;
  commands?: PlayerCommandRecord[] | null;
}

/**
 * Fights a battle again from its snapshot and commands, without presentation and as fast as it goes.
 * Simulators live side by side under their names.
 */
export class QuickBattleSimulator {
  /** The most frames that run in one go. */
  static readonly DEFAULT_FRAME_BUDGET = 36000;
  static readonly VERIFY_TIMEOUT = 600000;
  /** Despite its name: when set, a run beyond its budget goes on asynchronously, in later turns. Otherwise it ends there. */
  static b_sync = false;
  /** The recorder's lines of the last step, for the developer tools. */
  static tempDebugFrameBaseInfo: string[] | null = null;
  private static readonly _schedulerSimulators = new Map<string, QuickBattleSimulator>();

  gameContext: _GameContext | null = null;
  gameController: GameController | null = null;
  capturedSoulUses = 0;
  capturedBossDamage = 0;
  currentFrame = 0;
  state: 'running' | 'paused' | 'ended' | null = null;
  capturedResult: ResultCompareInfo | null = null;
  /** The battle has ended by itself: not by a release, a fault or a spent budget. */
  bReachedEnd = false;
  verifyTimeout = 0;
  private readonly _runTaskList: { frame: number; callback?: SimulationCallback }[] = [];
  private _asyncTimer: ReturnType<typeof setTimeout> | undefined;

  private constructor(
    readonly uuid: string,
    readonly playerSnapShot: PlayerSnapShot,
  ) {
    try {
      if (playerSnapShot.curStageData) playerSnapShot.curStageData.endCallback = () => this.reachEnd();
      this.gameContext = new _GameContext(playerSnapShot, uuid);
      this.gameContext.bOnlyLogic = true;
      this.gameContext.bOnlyLogic2222 = true;
      this.gameController = new GameController(this.gameContext);
      this.gameController.init();
      this.gameController.bGameLogicPause = false;
    } catch (error) {
      console.error(`[QuickBattleSimulator:${uuid}] 初始化失败:`, error);
      this.cleanUp();
    }
    this.keepAlive();
  }

  /**
   * Prepares a snapshot for a re-run, in place. The callback gets null when a room does not load, and
   * no call at all when there is no such stage.
   */
  static genSimulatorPlayerSnapShotData(
    stageId: number,
    multiple: number,
    bFirstGame: boolean,
    mode: GAME_MODE,
    snapshot: PlayerSnapShot,
    callback: (snapshot: PlayerSnapShot | null) => void,
  ): void {
    const stage = db.get_from_stage_db(stageId);
    if (!stage) {
      console.log('关卡配置不存在');
      return;
    }
    console.log('快速战斗-创建SnapShot数据:', stageId);
    const stageData: StageData = {
      stageId,
      mode,
      bFirstGame,
      multiple,
      title: stage.name,
      roomJsons: [],
      roomIdx: 0,
      endCallback: null,
      enterCallback: null,
      friendInfo: snapshot.friendInfo ?? null,
      killRoomMonsterIdxes: [],
    };
    QuickBattleSimulator.loadRoomJsons(stageData, snapshot, (ok) => {
      if (ok) snapshot.curStageData = stageData;
      callback(ok ? snapshot : null);
    });
  }

  static loadRoomJsons(
    stageData: StageData,
    snapshot: PlayerSnapShot,
    callback: (ok: boolean) => void,
  ): void {
    stageData.killRoomMonsterIdxes = snapshot.allRoomMonsterInfos.map(() => []);
    const load = _GameContext.loadJsonFun ?? ((_path, answer) => answer(null));
    loadStageRooms(stageData, snapshot, load, (failedRoomId) => {
      if (failedRoomId !== null) console.error('快速战斗-地图json加载失败:', failedRoomId);
      callback(failedRoomId === null);
    });
  }

  /** A negative frame runs to the end, 0 only sets the battle up. */
  static runSimulation(
    uuid: string | undefined,
    frame: number,
    snapshot: PlayerSnapShot,
    callback?: SimulationCallback,
  ): void {
    const name = uuid ?? 'default';
    console.log('开始快速战斗...');
    const running = QuickBattleSimulator.getSimulator(name);
    if (running) {
      console.error('已经开始执行过一次快速战斗了，请勿重复调用 runSimulation');
      running.release();
    }
    const simulator = new QuickBattleSimulator(name, snapshot);
    QuickBattleSimulator._schedulerSimulators.set(name, simulator);
    simulator.tryRunSchedulerSimulationAsync(frame, callback);
  }

  /** Adds commands and runs on; answers how many commands there were. */
  static runToFrame(
    uuid: string,
    target: number,
    callback?: SimulationCallback,
    verifyList?: readonly VerifyEntry[] | null,
  ): number {
    const simulator = QuickBattleSimulator.getSimulator(uuid);
    if (!simulator) {
      console.error(`验证器不存在:${uuid}`);
      return 0;
    }
    let count = 0;
    for (const { frame, commands } of verifyList ?? []) {
      count += commands?.length ?? 0;
      // Commands for a frame that is over would never run nor be deleted.
      if (frame <= simulator.currentFrame) continue;
      for (const { command, param } of commands ?? []) {
        simulator.gameController?.addPlayerCommand(command, param, frame, false);
      }
    }
    simulator.tryRunSchedulerSimulationAsync(target, callback);
    return count;
  }

  static getSimulator(uuid: string): QuickBattleSimulator | undefined {
    return QuickBattleSimulator._schedulerSimulators.get(uuid);
  }

  /** Releases the simulators that have been idle for too long, for hosts that lose track of a battle. */
  static clearTimeoutSimulations(): number {
    // The clock only ages idle simulators (border: Date.now).
    const now = Date.now();
    const idle = [...QuickBattleSimulator._schedulerSimulators.values()].filter(
      (simulator) => simulator.verifyTimeout <= now,
    );
    for (const simulator of idle) simulator.release();
    return idle.length;
  }

  static destroyAllSimulations(): void {
    for (const simulator of QuickBattleSimulator._schedulerSimulators.values()) simulator.release();
  }

  /** Runs follow each other in the order they were asked for. */
  tryRunSchedulerSimulationAsync(frame: number, callback?: SimulationCallback): void {
    this._runTaskList.push({ frame, callback });
    if (this._runTaskList.length === 1) this.runNext();
  }

  end(): void {
    if (this.state === 'ended') return;
    this.state = 'ended';
    try {
      this.gameContext?.leave();
      const controller = this.gameController;
      this.capturedSoulUses = controller?.wuHunUseCount ?? 0;
      this.capturedBossDamage = controller?.worldBoss?.getTotalDamage() ?? 0;
      this.capturedResult = controller?.resultCompareInfo ?? controller?.getResultCompareInfo() ?? null;
    } catch (error) {
      console.error(`[QuickBattleSimulator:${this.uuid}] end() 出错:`, (error as Error)?.message);
    }
  }

  release(): void {
    this.end();
    const { _schedulerSimulators: simulators } = QuickBattleSimulator;
    if (simulators.get(this.uuid) === this) simulators.delete(this.uuid);
    this.cleanUp();
  }

  private reachEnd(): void {
    this.bReachedEnd ||= !this.isEnded();
    this.end();
  }

  private runNext(): void {
    const { frame } = this._runTaskList[0];
    if (frame === 0 && this.state !== 'ended') {
      this.finish({ ended: false, currentFrame: 0, result: null });
    } else {
      this.run(frame < 0 ? LAST_FRAME : frame);
    }
  }

  private run(target: number): void {
    clearTimeout(this._asyncTimer);
    if (this.state !== 'ended') {
      this.state = 'running';
      this.simulate(target);
    }
    // Read anew: the battle may have ended the simulator meanwhile.
    if (!this.isEnded() && this.currentFrame >= target) {
      this.state = 'paused';
      this.capturedResult = this.gameController!.getResultCompareInfo();
      this.finish({ ended: false, currentFrame: this.currentFrame, result: this.capturedResult });
      return;
    }
    if (!this.isEnded()) {
      if (QuickBattleSimulator.b_sync) {
        // The timer only cuts a long run into turns (border: setTimeout).
        this._asyncTimer = setTimeout(() => this.run(target), 0);
        return;
      }
      console.error('算力溢出.');
      this.end();
    }
    this.finish({ ended: true, currentFrame: this.currentFrame, result: this.capturedResult });
  }

  private simulate(target: number): void {
    const controller = this.gameController!;
    try {
      for (let left = QuickBattleSimulator.DEFAULT_FRAME_BUDGET; left > 0; left--) {
        if (this.currentFrame >= target || this.isEnded()) return;
        controller.update(LOGIC_STEP);
        this.currentFrame = controller.totalFrame;
      }
    } catch (error) {
      console.error(`[QuickBattleSimulator:${this.uuid}] 模拟出错:`, (error as Error)?.message);
      console.error((error as Error)?.stack);
      this.end();
    }
  }

  private isEnded(): boolean {
    return this.state === 'ended';
  }

  private finish(result: SimulationResult): void {
    this.keepAlive();
    const keep = this._runTaskList.shift()?.callback?.(result, this) === true;
    if (result.ended) keep ? this.cleanUp() : this.release();
    else if (this._runTaskList.length) this.runNext();
  }

  private keepAlive(): void {
    // The clock only ages idle simulators (border: Date.now).
    this.verifyTimeout = Date.now() + QuickBattleSimulator.VERIFY_TIMEOUT;
  }

  private cleanUp(): void {
    clearTimeout(this._asyncTimer);
    const controller = this.gameController;
    this._runTaskList.length = 0;
    this.gameController = null;
    this.gameContext = null;
    this.state = 'ended';
    controller?.releaseAll();
  }
}
