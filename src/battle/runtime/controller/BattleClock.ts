import { GAME_MODE } from '../../../config/Const';
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import type { SceneNode } from '../../../platform/engine/SceneNode';
import type { _GameContext } from '../_GameContext';
import type { GameController } from '../GameController';
import { LAZY_FRAME_AMOUNT } from '../LAZY_FRAME_AMOUNT';
import type { StageData } from '../PlayerSnapShot';
import type { BattleCanvas, BattleHud } from './BattleHud';
import { SlowMotion } from './SlowMotion';

type Key = string | number;

/** The battle's clocks, pause flags and time scales. */
export abstract class BattleClock {
  MODE: GAME_MODE = GAME_MODE.MAIN;
  /** None in logic-only runs and after the screen has closed. */
  panel: BattleHud | undefined;
  comGame: BattleCanvas | undefined;
  /** Parent of every drawn actor; none in logic-only runs. */
  root: SceneNode | undefined;

  /** Number of the running step; the first is 1. Commands are stamped with it. */
  totalFrame = 0;
  /** Steps spent walking to a fight and fighting. */
  battleFrame = 0;
  /** Unscaled seconds, pauses of the field included. */
  gameLogicTime = 0;
  /** The actors' clock: scaled seconds. */
  _curTime_ = 0;
  /** Unscaled seconds while the field runs. */
  _realCurTime_ = 0;
  _frameIndex_ = 0;
  _dt_ = 0;
  sysLazyIndex = 0;
  _timeScale = 1;
  readonly skillTimeScales = new SlowMotion();
  readonly dieTimeScales = new SlowMotion();

  /** Freezes the whole step: no frame, no timer. */
  bGameLogicPause = true;
  /** Pauses the field, not the clock. */
  bGamePause = false;
  bGameStart = false;

  private readonly timerCalls: Record<Key, { callFunc: (dt: number) => void } | undefined> = {};
  private timerKeys: string[] | undefined;

  constructor(readonly gameContext: _GameContext) {}

  /** Every battle is a `GameController`: this class is only one of its bases. */
  protected get self(): GameController {
    return this as unknown as GameController;
  }

  get curStageData(): StageData {
    return this.gameContext.playerSnapShot.curStageData!;
  }

  stageId = 0;
  /** The stage's `stage_db` row. */
  stageConfig!: Row<'stage_db'>;
  multiple = 1;

  get width(): number {
    return this.gameContext.playerSnapShot.screenWidth;
  }
  get height(): number {
    return this.gameContext.playerSnapShot.screenHeight;
  }
  get halfWidth(): number {
    return this.width / 2;
  }
  get halfHeight(): number {
    return this.height / 2;
  }

  get timeScale(): number {
    return this._timeScale * Math.min(this.skillTimeScales.slowest, this.dieTimeScales.slowest);
  }
  set timeScale(scale: number) {
    this._timeScale = scale;
  }
  setTimeScaleLevel(level: number): void {
    this._timeScale = db.get_from_game_speed_level_db(level)?.speed ?? 1;
  }
  setSkillTimeScaleByKey(key: Key, factor: number): void {
    this.skillTimeScales.set(key, factor);
  }
  deleteSkillTimeScaleByKey(key: Key): void {
    this.skillTimeScales.delete(key);
  }
  clearSkillTimeScale(): void {
    this.skillTimeScales.clear();
  }
  /** The factor under the key, 1 without one; without a key the slowest of all. */
  getSkillTimeScale(key?: Key): number {
    return this.skillTimeScales.of(key);
  }
  setDieTimeScaleByKey(key: Key, factor: number): void {
    this.dieTimeScales.set(key, factor);
  }
  deleteDieTimeScaleByKey(key: Key): void {
    this.dieTimeScales.delete(key);
  }
  getDieTimeScale(key?: Key): number {
    return this.dieTimeScales.of(key);
  }

  /** Calls the function with the scaled step in every step, after actors and systems. */
  registerTimerCall(key: Key, callFunc: (dt: number) => void): void {
    this.timerCalls[key] = { callFunc };
    this.timerKeys = undefined;
  }
  unregisterTimerCall(key: Key): void {
    delete this.timerCalls[key];
    this.timerKeys = undefined;
  }
  updateTimerCalls(dt: number): void {
    this.timerKeys ??= Object.keys(this.timerCalls);
    for (const key of this.timerKeys) this.timerCalls[key]?.callFunc(dt);
  }

  protected advanceFieldClock(dt: number, scaled: number): void {
    this._dt_ = scaled;
    this._curTime_ += scaled;
    this._realCurTime_ += dt;
    this.sysLazyIndex = (this.sysLazyIndex + 1) % LAZY_FRAME_AMOUNT;
  }
}
