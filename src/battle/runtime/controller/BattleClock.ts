import { GAME_MODE } from '../../../config/Const';
import type { GameController } from '../GameController';
import type { GameContext } from './awaited';
import type { BattleCanvas, BattleHud } from './BattleHud';

/** The battle's clocks, pause flags and time scales. */
export abstract class BattleClock {
  MODE: GAME_MODE = GAME_MODE.MAIN;
  /** None in logic-only runs and after the screen has closed. */
  panel: BattleHud | undefined;
  comGame: BattleCanvas | undefined;
  /** Parent of every drawn actor; none in logic-only runs. */
  root: any;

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

  /** Freezes the whole step: no frame, no timer. */
  bGameLogicPause = true;
  /** Pauses the field, not the clock. */
  bGamePause = false;
  bGameStart = false;

  constructor(readonly gameContext: GameContext) {}

  /** This battle as its actors know it. */
  protected get self(): GameController {
    return this as unknown as GameController;
  }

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
    throw new Error('unbuilt');
  }
  set timeScale(_scale: number) {
    throw new Error('unbuilt');
  }
  setTimeScaleLevel(_level: number): void {
    throw new Error('unbuilt');
  }
  setSkillTimeScaleByKey(_key: string | number, _factor: number): void {
    throw new Error('unbuilt');
  }
  deleteSkillTimeScaleByKey(_key: string | number): void {
    throw new Error('unbuilt');
  }
  clearSkillTimeScale(): void {
    throw new Error('unbuilt');
  }
  /** The factor under the key, 1 without one; without a key the slowest of all. */
  getSkillTimeScale(_key?: string | number): number {
    throw new Error('unbuilt');
  }
  setDieTimeScaleByKey(_key: string | number, _factor: number): void {
    throw new Error('unbuilt');
  }
  deleteDieTimeScaleByKey(_key: string | number): void {
    throw new Error('unbuilt');
  }
  getDieTimeScale(_key?: string | number): number {
    throw new Error('unbuilt');
  }

  /** Calls the function with the scaled step in every step, after actors and systems. */
  registerTimerCall(_key: string | number, _callFunc: (dt: number) => void): void {
    throw new Error('unbuilt');
  }
  unregisterTimerCall(_key: string | number): void {
    throw new Error('unbuilt');
  }
}
