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
  curGameSpeedLevel: number;
  setedMaxGameSpeedLevel: number;
  setedMaxGameSpeedValue: number;
  customPlayerFiringRangeInfo?: { getInfo(): unknown };
}

/** The battle scene's canvas: its nodes and cameras are the engine's, and the logic only hands them on. */
export interface BattleCanvas {
  root: any;
  camera: any;
  cameraShadow?: any;
  cameraShadow2?: any;
  shadowLayer?: any;
  shadowLayer2?: any;
}
