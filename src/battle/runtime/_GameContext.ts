import { CLOTHING_TYPE, type EQUIPMENT_PART } from '../../config/Const';
import { links } from '../../core/links';
import type { XY } from '../../platform/math/points';
import type { AttributeRecord } from '../actors/fight/attributes';
import { _GameContextDebuger } from './_GameContextDebuger';
import { _GameLogicFunc, type Arms } from './_GameLogicFunc';
import { battleData, type PrefabRecord, type ServerJsonData } from './battleData';
import type { ResultCompareInfo } from './controller/BattleCommands';
import type { ShapeRecord } from './controller/BattleHits';
import type { PlayerCommandRecord } from './controller/PlayerCommand';
import { FiringRangeFacade } from './FiringRangeFacade';
import type { GameController } from './GameController';
import type { LogicInnerTimer, TimerBinding } from './LogicInnerTimer';
import { LogicTimer } from './LogicTimer';
import { LogicUUID } from './LogicUUID';
import type { BatchData, EndCallback, ItemStack, PlayerSnapShot, StageData } from './PlayerSnapShot';
import { QVMath } from './QVMath';
import type { RoomLoader } from './stageRooms';
import { UTweenSystem } from './UTweenSystem';

type Id = string | number;

export interface ClothingRequest extends Arms {
  type: CLOTHING_TYPE;
  /** Asks for the player of this battle, whose clothing the snapshot holds. */
  bSelf?: boolean;
  skinId?: Id | null;
}

const nothing = (): void => {};

/**
 * One for each battle, and the battle's only way to anything outside it. The client fills the static
 * slots at its start; a logic-only run reaches none of them and answers from the snapshot.
 */
export class _GameContext extends FiringRangeFacade {
  /** Attack shapes by name: `cfg/AttackShape`. */
  static colliderShapeDatas: Record<string, ShapeRecord> = {};
  static loadJsonFun: RoomLoader | null = null;
  static mgrSound_play: (sound: string, bLoop?: boolean) => void = nothing;
  static mgrSound_playMusic: (music: string) => void = nothing;
  static mgrTip_showMsgTip: (text: string, position?: XY) => void = nothing;
  static mgrRole_setRoleDataDirty: (flag: boolean) => void = nothing;
  static mgrRole_debugReincarnation: (callback: (ok: boolean) => void) => void = nothing;
  static mgrGameStage_enterNextRoom: (stageData: StageData | null, from?: null, to?: null) => void = nothing;
  static mgrGameStage_noteEnd: EndCallback = nothing;
  static mgrVerifyBattle_beginBattle: (callback: (ok: boolean) => void) => void = nothing;
  static mgrVerifyBattle_endBattle: (
    totalFrame: number,
    result: ResultCompareInfo,
    callback: (ok: boolean) => void,
  ) => void = nothing;
  static mgrVerifyBattle_verifyBattleProcess: (
    controller: GameController,
    commands: PlayerCommandRecord[],
  ) => void = nothing;
  static mgrVerifyBattle_verifyBattleProcessTick: (controller: GameController) => void = nothing;
  /** Developer menu: multiplies attack and hit points. */
  static attackHpScale = 1;
  static bDebugLogCostToughness = false;
  /** The stage that the player is in; re-runs beside it read their snapshot's. */
  static curStageData: StageData | null = null;

  /** True in a logic-only run: actors build no drawn nodes. */
  bOnlyLogicMain = false;
  /** Timers ask this of their owner, and the context owns some. */
  readonly isValid = true;
  readonly logicTimer = new LogicTimer();
  readonly qvMath = new QVMath();
  readonly UUID = new LogicUUID();
  readonly tweenSystem = new UTweenSystem();
  readonly debuger: _GameContextDebuger;

  constructor(
    readonly playerSnapShot: PlayerSnapShot,
    debugId?: string,
  ) {
    super();
    this.qvMath.setSeed(playerSnapShot.randomSeed);
    this.debuger = new _GameContextDebuger(this, debugId);
    this.debuger.enable = _GameContextDebuger.enable;
    if (_GameContextDebuger.enable) {
      this.UUID.debugger = this.debuger;
      this.qvMath.debugger = this.debuger;
    }
  }

  static get serverJsonData(): ServerJsonData | null {
    return battleData.json;
  }
  static set serverJsonData(json: ServerJsonData | null) {
    battleData.json = json;
  }

  static getPrefabJson(path: string): PrefabRecord[] | null {
    return battleData.getPrefabJson(path);
  }

  static getClassName(typeId: string): string | null {
    return battleData.getClassName(typeId);
  }

  /** Seconds; 0 when the clip is unknown, and the caller then has a length of its own. */
  static getSpineAnimTime(skeletonId: string | null, animation: string): number {
    return battleData.getSpineAnimTime(skeletonId, animation);
  }

  static getSpineUUID(skeletonPath: string): string | null {
    return battleData.getSpineUUID(skeletonPath);
  }

  /** `bOnlyLogicMain` by the name under which the simulator sets it. */
  set bOnlyLogic2222(flag: boolean) {
    this.bOnlyLogicMain = flag;
  }

  enter(controller: GameController): void {
    this.debuger.start(controller);
  }

  leave(): void {
    this.debuger.stop();
  }

  /** Runs once a logic step, before the battle's own update. */
  update(step: number): void {
    this.tweenSystem.update(step);
    this.logicTimer.updateTime(step);
  }

  callLater(
    delay: number,
    callback: (timer: LogicInnerTimer) => void,
    binding?: TimerBinding | null,
  ): LogicInnerTimer {
    return this.logicTimer.callLater(delay, callback, binding);
  }

  callLoop(
    interval: number,
    callback: (timer: LogicInnerTimer) => void,
    binding?: TimerBinding | null,
  ): LogicInnerTimer {
    return this.logicTimer.callLoop(interval, callback, binding);
  }

  callFrameLoop(callback: (timer: LogicInnerTimer) => void, binding?: TimerBinding | null): LogicInnerTimer {
    return this.logicTimer.callFrameLoop(callback, binding);
  }

  getPrefabJson(path: string): PrefabRecord[] | null {
    return battleData.getPrefabJson(path);
  }

  getClassName(typeId: string): string | null {
    return battleData.getClassName(typeId);
  }

  /** Takes the skeleton's resource path, where the static one takes its asset id. */
  getSpineAnimTime(skeletonPath: string, animation: string): number {
    return battleData.getSpineAnimTime(battleData.getSpineUUID(skeletonPath), animation);
  }

  // From the snapshot, the same in every run.

  mgrRole_getBatchData(): BatchData {
    return this.playerSnapShot.roleBatchData;
  }

  mgrRole_getProfession(): number {
    return this.playerSnapShot.roleProfession;
  }

  mgrRole_getAwakeningLevel(): number {
    return this.playerSnapShot.roleAwakeningLevel ?? 0;
  }

  mgrRole_getLevel(): number {
    return this.playerSnapShot.roleLevel ?? 0;
  }

  mgrEquipment_getWearedEquipmentByPart(part: EQUIPMENT_PART): ItemStack | null {
    return this.playerSnapShot.wearedEquipments?.[part] ?? null;
  }

  mgrProp_getUsingPropIds(): (string | 0 | null)[] {
    return this.playerSnapShot.usingPropIds ?? [];
  }

  mgrProp_getStar(propId: string): number {
    return this.playerSnapShot.propStarMap?.[propId] ?? 0;
  }

  mgrWorldBoss_curChallengingPhase(): number {
    return this.playerSnapShot.worldBossCurPhase ?? 1;
  }

  mgrWorldBoss_getBossAttibutes(bossId: Id): AttributeRecord {
    return _GameLogicFunc.mgrWorldBoss_getBossAttibutes(bossId, this.mgrWorldBoss_curChallengingPhase());
  }

  mgrGameStage_isHaveNextRoom(): boolean {
    return _GameLogicFunc.mgrGameStage_isHaveNextRoom(this.playerSnapShot.curStageData);
  }

  mgrClothing_getClothingIds(request: ClothingRequest): Id[] {
    const big = request.type !== CLOTHING_TYPE.NORMAL;
    const worn = request.bSelf ? { ...this.playerSnapShot, skinId: this.playerSnapShot.roleSkinId } : request;
    const skin = _GameLogicFunc.mgrRoleSkin_getClothingIds(worn.skinId, big);
    return skin.concat(_GameLogicFunc.getArmsClothingIds(worn, big));
  }

  // Calls to the client: a logic-only run makes none of them and sees neutral values.

  mgrSound_play(sound: string, bLoop?: boolean): void {
    if (!this.bOnlyLogic) _GameContext.mgrSound_play?.(sound, bLoop);
  }

  mgrSound_playMusic(music: string): void {
    if (!this.bOnlyLogic) _GameContext.mgrSound_playMusic?.(music);
  }

  mgrTip_showMsgTip(text: string, position?: XY): void {
    if (!this.bOnlyLogic) _GameContext.mgrTip_showMsgTip?.(text, position);
  }

  mgrRole_setRoleDataDirty(flag: boolean): void {
    if (!this.bOnlyLogic) _GameContext.mgrRole_setRoleDataDirty?.(flag);
  }

  mgrRole_debugReincarnation(callback: (ok: boolean) => void): void {
    if (!this.bOnlyLogic) _GameContext.mgrRole_debugReincarnation?.(callback);
  }

  mgrDebug_attackHpScale(): number {
    return this.bOnlyLogic ? 1 : _GameContext.attackHpScale;
  }

  mgrDebug_bDebugLogCostToughness(): boolean {
    return !this.bOnlyLogic && _GameContext.bDebugLogCostToughness;
  }

  mgrVerifyBattle_beginBattle(callback: (ok: boolean) => void): void {
    if (!this.bOnlyLogic) _GameContext.mgrVerifyBattle_beginBattle(callback);
  }

  mgrVerifyBattle_endBattle(
    totalFrame: number,
    result: ResultCompareInfo,
    callback: (ok: boolean) => void,
  ): void {
    if (!this.bOnlyLogic) _GameContext.mgrVerifyBattle_endBattle(totalFrame, result, callback);
  }

  mgrGameStage_noteEnd(...ending: Parameters<EndCallback>): void {
    if (!this.bOnlyLogic) _GameContext.mgrGameStage_noteEnd(...ending);
  }

  mgrVerifyBattle_verifyBattleProcess(controller: GameController, commands: PlayerCommandRecord[]): void {
    if (!this.bOnlyLogic) _GameContext.mgrVerifyBattle_verifyBattleProcess(controller, commands);
  }

  mgrVerifyBattle_verifyBattleProcessTick(controller: GameController): void {
    if (!this.bOnlyLogic) _GameContext.mgrVerifyBattle_verifyBattleProcessTick(controller);
  }

  /** Changes the room at once, calls `onEntered` half a second later and `afterEntered` soon after that. */
  mgrGameStage_enterNextRoom(onEntered?: (() => void) | null, afterEntered?: (() => void) | null): void {
    this.debuger.logRunFrame('进入下一个房间');
    const stageData = this.bOnlyLogic ? this.playerSnapShot.curStageData : _GameContext.curStageData;
    if (stageData) stageData.roomIdx++;
    if (!this.bOnlyLogic) _GameContext.mgrGameStage_enterNextRoom(stageData ?? null, null, null);
    this.callLater(
      0.5,
      () => {
        onEntered?.();
        this.callLater(0.01, () => afterEntered?.(), this);
      },
      this,
    );
  }
}

declare module '../../core/links' {
  interface Links {
    _GameContext: typeof _GameContext;
  }
}
links._GameContext = _GameContext;
