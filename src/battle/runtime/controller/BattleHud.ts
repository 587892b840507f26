import type { ATTACK_ATTRIBUTE_TYPE, HURT_TYPE } from '../../../config/Const';
import type { Camera } from '../../../platform/engine/Camera';
import type { SceneNode } from '../../../platform/engine/SceneNode';
import type { XY } from '../../../platform/math/points';
import type { GComponent } from '../../../platform/toolkit/GComponent';
import type { GObject } from '../../../platform/toolkit/GObject';
import type { Role } from '../../actors/heroes/Role';
import type { PropSystem } from '../../skills/props/PropSystem';

/** What a battle calls of its screen and reads from it. A run without presentation has none. */
export interface BattleHud {
  init(): void;
  initRoleSomeUI(): void;
  initProp(hand: PropSystem): void;
  refreshProp(slot: number): void;
  roleDie(): void;
  updateUi(dt: number): void;
  updatesetedMaxGameSpeedValue(): void;
  playBossWarning(): void;
  playBossWarningOut(): void;
  getHurtValueRoot(): GComponent;
  getButtonBag(): Pick<GObject, 'node'>;
  getCenter(): Pick<GObject, 'node'>;
  addExp(role: Role, amount: number): void;
  /** Called when loot has reached the bag. */
  scaleBag(): void;
  curGameSpeedLevel: number;
  setedMaxGameSpeedLevel: number;
  setedMaxGameSpeedValue: number;
  customPlayerFiringRangeInfo?: { getInfo(): object };
}

/** One of the numbers that fly up from fighters. */
export interface HurtNumberWidget extends GObject {
  fillData(value: number, hurtTypes: HURT_TYPE[], element?: ATTACK_ATTRIBUTE_TYPE): void;
}

/** What the battle uses of the drawn camera: it only writes to it. */
export interface BattleCamera {
  orthoHeight: number;
  readonly node: { setPosition(x: number, y: number): void };
  screenToWorld(point: Readonly<XY>): XY;
}

/** What a battle takes of its scene; the nodes are the engine's, and the logic only hands them on. */
export interface BattleCanvas {
  root: SceneNode;
  camera: BattleCamera;
  /** Height of the design resolution. */
  designHeight?: number;
  cameraShadow?: Camera;
  cameraShadow2?: Camera;
  shadowLayer?: SceneNode | null;
  shadowLayer2?: SceneNode | null;
}
