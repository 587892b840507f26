import type { ATTACK_ATTRIBUTE_TYPE, HURT_TYPE } from '../../../config/Const';
import type { Panels } from '../../../config/Panels';
import type { XY } from '../../../platform/math/points';
import type { ContextOf } from '../../../ui/view';
import type { Actor } from '../../actors/Actor';
import type { EffectParams } from '../../actors/EffectParams';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import type { EffSpine } from '../../view/effects/EffSpine';
import type { LifeEffect } from '../../view/effects/LifeEffect';

/**
 * All that a battle shows beside its actors. A logic-only run has none: the controller's calls of these
 * names then do nothing, and nothing in here may reach back into what decides the battle.
 */
export interface BattlePresentation {
  addEffect(params: EffectParams): LifeEffect | undefined;
  addSpineEff(params: EffectParams): EffSpine | undefined;
  recycleLifeEffect(effect: LifeEffect, prefab: string): void;
  getLifeEffParamPool(): Record<string, LifeEffect[]>;

  showHurtValue(actor: Actor, value: number, hurtTypes: HURT_TYPE[], element?: ATTACK_ATTRIBUTE_TYPE): void;
  clearAllHurtAnimations(): void;
  setOnlyShowSpeHurtValue(flag: boolean): void;
  /** Once a step with a screen, after the actors. */
  updateHurtValues(): void;

  addShadow(duration: number, opacity: number, fadeOutTime: number): void;
  /** Shows the monster to the camera that takes the pictures for its afterimages. */
  moveToShadowLayer(monster: MonsterBase): void;
  addSMonsterShadow(monster: MonsterBase, duration: number): Actor | undefined;
  addScreenBreak(duration: number, opacity: number): Actor | undefined;
  /** Once a step, behind all that moves: afterimages and screen breaks run down by the scaled step. */
  updateShadows(dt: number): void;

  /** Where loot flies to and where the screen's middle is, in battle coordinates. */
  getBagPos(): XY;
  getCenterPos(): XY;
  /** The effect stays so far above the screen's middle until it ends. */
  keepAtCenter(effect: Actor, lift: number): void;
  /** The point of the field under a point of the screen. */
  toFieldPos(screenPos: Readonly<XY>): XY;
  drawRange(): void;

  /** Whether the player has yet to learn the props, and can now. */
  isPropGuideDue(): boolean;
  /** Whether the guide runs now; without it nothing may hold the battle. */
  startPropGuide(): boolean;
  isPropGuideRunning(): boolean;
  preloadPrefabs(paths: readonly string[]): void;
  openPanel<Name extends Panels>(panel: Name, context: ContextOf<Name>): void;
  release(): void;
}
