import type { ABNORMAL_STATE, ATTACK_ATTRIBUTE_TYPE, CONTROL_STATE } from '../../../config/Const';
import type { FightActor } from './FightActor';
import { FighterAttributes } from './FighterAttributes';
import type { FightParams } from './FightParams';

/** The way of a blow: the attacker's steps, the defender's step, and the hooks of skills and buffs. */
export abstract class FighterBlows extends FighterAttributes {
  // What concrete fighters provide.

  /** Hands the blow to the target's `hitProcess` and answers the final attack value. */
  abstract getAttack(target: FightActor, fightParams: FightParams): number;
  /** Takes `attackValue` as damage: shields, frozen damage, hp, number, flash, reaction. */
  abstract getHit(attacker: FightActor, fightParams: FightParams): void;
  onDead(_attacker: FightActor, _fightParams: FightParams): void {}

  // Attacker.

  attackProcess(_target: FightActor | undefined, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  elementalAttackProcess(_target: FightActor | undefined, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  abnormalAttackProcess(_target: FightActor | undefined, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  calcNormalAttackValue(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  calcBaseAttackValue(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  calcAbnormalAttackValue(target: FightActor, fightParams: FightParams): void {
    this.calcBaseAttackValue(target, fightParams);
  }
  /** HP steal. */
  onHurtOthers(_fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  getAttackAttributeDamageIncreaseAll(_elements: readonly ATTACK_ATTRIBUTE_TYPE[]): number {
    throw new Error('unbuilt');
  }
  getAbnormalDamageIncrese(_states: readonly ABNORMAL_STATE[]): number {
    throw new Error('unbuilt');
  }
  calcAtkFinalFactor(_fightParams: FightParams): number {
    throw new Error('unbuilt');
  }
  calcHitFinalFactor(_fightParams: FightParams): number {
    throw new Error('unbuilt');
  }
  calcEntryAtkFinalFactor(_fightParams: FightParams): number {
    throw new Error('unbuilt');
  }
  isElementalDamage(_fightParams: FightParams): boolean {
    throw new Error('unbuilt');
  }

  // Defender.

  hitProcess(_attacker: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  calcHitAttackValue(_fightParams: FightParams): number {
    throw new Error('unbuilt');
  }
  getHitAttributeDamageIncreaseAll(_elements: readonly ATTACK_ATTRIBUTE_TYPE[]): number {
    throw new Error('unbuilt');
  }
  /** The red flash of a hit. */
  sharkRed(): void {
    throw new Error('unbuilt');
  }

  // Hooks, handed on to skills and buffs.

  onNormalAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAbnormalAttackBefore(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAttackAfterEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAttackAnimAfterEffect(): void {
    throw new Error('unbuilt');
  }
  onBreakAfterEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onKillAfterEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onParryAfterEffect(_attacker: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  isInvincible(_attacker: FightActor, _fightParams: FightParams): boolean {
    throw new Error('unbuilt');
  }
  onHitBeforeEffect(_attacker: FightActor, _fightParams: FightParams): boolean {
    throw new Error('unbuilt');
  }
  onHitAfterEffect(_attacker: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onDeathBeforeEffect(_attacker: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAddAbnormalAfter(_state: ABNORMAL_STATE, _target: FightActor): void {
    throw new Error('unbuilt');
  }
  onAddControlBefore(_state: CONTROL_STATE, _attacker: FightActor): boolean {
    throw new Error('unbuilt');
  }
}
