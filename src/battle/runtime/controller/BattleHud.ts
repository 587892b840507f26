import type { XY } from '../../../platform/math/points';

/** What a battle calls of its screen and reads from it. A run without presentation has none. */
export interface BattleHud {
  init(): void;
  initRoleSomeUI(): void;
  initProp(hand: unknown): void;
  refreshProp(slot: number): void;
  roleDie(): void;
  updateUi(dt: number): void;
  updatesetedMaxGameSpeedValue(): void;
  playBossWarning(): void;
  playBossWarningOut(): void;
  getHurtValueRoot(): any;
  getButtonBag(): any;
  getCenter(): any;
  addExp(role: unknown, amount: number): void;
  /** Loot has reached the bag. */
  scaleBag(): void;
  curGameSpeedLevel: number;
  setedMaxGameSpeedLevel: number;
  setedMaxGameSpeedValue: number;
  customPlayerFiringRangeInfo?: { getInfo(): unknown };
}

/** What the battle uses of the drawn camera: it only writes to it. */
export interface BattleCamera {
  orthoHeight: number;
  readonly node: { setPosition(x: number, y: number): void };
  screenToWorld(point: Readonly<XY>): XY;
}

/** What a battle takes of its scene; the nodes are the engine's, and the logic only hands them on. */
export interface BattleCanvas {
  root: any;
  camera: BattleCamera;
  /** Height of the design resolution. */
  designHeight?: number;
  cameraShadow?: any;
  cameraShadow2?: any;
  shadowLayer?: any;
  shadowLayer2?: any;
}
