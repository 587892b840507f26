import {
  type ABNORMAL_STATE,
  type ATTACK_ATTRIBUTE_TYPE,
  type ATTRIBUTE,
  type CONTROL_STATE,
  type DETECTION_GROUP,
  GAME_MODE,
  HURT_CANT_HPSTEAL,
  HURT_TYPE,
} from '../../../config/Const';
import { db } from '../../../config/db';
import { Color } from '../../../platform/math/Color';
import type { XY } from '../../../platform/math/points';
import type { UTween } from '../../runtime/UTween';
import { ueasing } from '../../runtime/ueasing';
import type { Attributes } from './attributes';
import type { DamageFactor } from './DamageFactor';
import type { FightActor } from './FightActor';
import { FighterAttributes } from './FighterAttributes';
import type { FightParams } from './FightParams';

type NumericAttribute = Exclude<keyof Attributes & ATTRIBUTE, 'PREFAB_URL'>;
type Element = Exclude<ATTACK_ATTRIBUTE_TYPE, 'NONE'>;

/** The order in which the defender's increases for each element are summed. */
const ELEMENTS: readonly Element[] = ['FIRE', 'POISON', 'ICE', 'ELECTRIC'];

/** The attributes that raise the damage dealt and the damage taken of each element. */
const DEALT: Readonly<Record<Element, NumericAttribute>> = {
  FIRE: 'FIRE_DAMAGE_INCREASE',
  POISON: 'POISON_DAMAGE_INCREASE',
  ICE: 'ICE_DAMAGE_INCREASE',
  ELECTRIC: 'ELECTRIC_DAMAGE_INCREASE',
};
const TAKEN: Readonly<Record<Element, NumericAttribute>> = {
  FIRE: 'FIRE_INJURED_INCREASE',
  POISON: 'POISON_INJURED_INCREASE',
  ICE: 'ICE_INJURED_INCREASE',
  ELECTRIC: 'ELECTRIC_INJURED_INCREASE',
};

/** The attribute that raises the damage to a target in each state. */
const AGAINST_STATE: Readonly<Record<ABNORMAL_STATE, NumericAttribute | undefined>> = {
  BURN: 'ABNORMAL_BURN_DAMAGE_INCREASE',
  POISONING: 'ABNORMAL_POISONING_DAMAGE_INCREASE',
  FROSTBITE: 'ABNORMAL_FROSTBITE_DAMAGE_INCREASE',
  ELECTRIFY: 'ABNORMAL_ELECTRIC_DAMAGE_INCREASE',
  DU_SU_BIAO_JI: undefined,
};

const BREAK_INCREASE = 0.25;

/** Seconds of the red flash: how long it stays, how long it fades, how long it still counts as running. */
const FLASH = { hold: 0.1, fade: 0.05, rest: 2 };

const RED = new Color(255, 0, 0);

function productOf(factors: readonly DamageFactor[]): number {
  let product = 1;
  for (const { v, bStright } of factors) product *= bStright ? v : 1 + v;
  return product;
}

/** The way of a blow: the attacker's steps, the defender's step, and the hooks of skills and buffs. */
export abstract class FighterBlows extends FighterAttributes {
  private flashTween: UTween | undefined;
  private _overlay = 0;

  // What concrete fighters provide.

  /** Hands the blow to the target's `hitProcess` and answers the final attack value. */
  abstract getAttack(target: FightActor, fightParams: FightParams): number;
  /** Takes `attackValue` as damage: shields, frozen damage, hp, number, flash, reaction. */
  abstract getHit(attacker: FightActor, fightParams: FightParams): void;
  onDead(_attacker: FightActor, _fightParams: FightParams): void {}

  abstract getAbnormalStates(): ABNORMAL_STATE[];
  abstract addAbnormalDebuff(state: ABNORMAL_STATE, source: FightActor, layers: number): unknown;

  // Attacker. The names and the order of the draws are the same in every run of a battle.

  /** A normal attack: it can miss and be critical. */
  attackProcess(target: FightActor | undefined | null, fightParams: FightParams): void {
    if (!target) return;
    fightParams.bCanCritical = true;
    fightParams.bCanEffect = true;
    if (this.gameContext.qvMath.random('攻击miss') < fightParams.attackSource.MISS_RATIO) {
      // The record is not given back: its preset value would be booked as damage.
      this.showOutcome(target, fightParams, HURT_TYPE.MISS);
      return;
    }
    this.onNormalAttackBeforeEffect(target, fightParams);
    this.onAttackBeforeEffect(target, fightParams);
    this.calcNormalAttackValue(target, fightParams);
    this.onAttackNormal(target, fightParams);
  }

  /** By a skill, a field object or an element: never misses, and is critical only if the caller allows it. */
  elementalAttackProcess(target: FightActor | undefined | null, fightParams: FightParams): void {
    if (!target) return;
    fightParams.bCanEffect = true;
    this.onAttackBeforeEffect(target, fightParams);
    this.calcNormalAttackValue(target, fightParams);
    this.onAttackNormal(target, fightParams);
  }

  /** A tick of damage over time: base value only, straight into the target's hit step. */
  abnormalAttackProcess(target: FightActor | undefined | null, fightParams: FightParams): void {
    if (!target) return;
    fightParams.bCanEffect = false;
    this.onAbnormalAttackBefore(target, fightParams);
    this.onAttackBeforeEffect(target, fightParams);
    this.calcBaseAttackValue(target, fightParams);
    target.hitProcess(this.self, fightParams);
    this.onAttackAfterEffect(target, fightParams);
    this.controller.putFightParams(fightParams);
  }

  private onAttackNormal(target: FightActor, fightParams: FightParams): void {
    const { controller } = this;
    const { attackValue } = fightParams;
    this.dealBlow(target, fightParams);
    for (const differences of this.skillSystem.onAttackExtraAttacks(target, fightParams)) {
      const extra = controller.getFightParamsFromPool().copy(fightParams);
      extra.hitFactors.length = 0;
      this.dealBlow(target, Object.assign(extra, { attackValue }, differences));
      controller.putFightParams(extra);
    }
    controller.putFightParams(fightParams);
  }
  private dealBlow(target: FightActor, fightParams: FightParams): void {
    fightParams.attackValue = this.getAttack(target, fightParams);
    if (fightParams.bCanEffect) this.onAttackAfterEffect(target, fightParams);
  }

  /** Finds fighters of the other side in an attack shape at `place` that looks the way this fighter looks. */
  protected findInShape(shape: string, place: Readonly<XY>, onFound: (found: FightActor[]) => void): void {
    const group = this.TARGET_DETECTION_GROUP as DETECTION_GROUP;
    this.controller.tryDetectionWithShape(group, place, this.forward, shape, 100, onFound);
  }

  /** A normal attack that adds its target to `hits` when it lands. */
  protected attackAndList(target: FightActor, fightParams: FightParams, hits?: FightActor[]): void {
    this.attackProcess(target, fightParams);
    if (fightParams.bHit) hits?.push(target);
  }

  calcNormalAttackValue(target: FightActor, fightParams: FightParams): void {
    const bCritical = this.rollCritical(fightParams);
    if (fightParams.fixDamage) {
      fightParams.attackValue = fightParams.fixDamage;
      fightParams.factors.length = 0;
    } else {
      this.calcBaseAttackValue(target, fightParams);
    }
    if (bCritical) {
      const reduced = 1 - (fightParams.criticalDamageReduceRatio ?? 0);
      const bonus = this.CRITICAL_DAMAGE + (fightParams.criticalDamageAddRatio ?? 0);
      const v = fightParams.fixCriticalDamageValue || 1 + bonus * reduced;
      fightParams.attackValue! *= v;
      // For those who read the list later; the value above already holds it.
      fightParams.factors.push({ k: 'BASE_CRITICAL_DAMAGE', v, bStright: true });
    }
    this.lastAttackValue = fightParams.attackValue!;
  }

  private rollCritical(fightParams: FightParams): boolean {
    if (!fightParams.bCanCritical) return false;
    const draw = this.gameContext.qvMath.random('攻击暴击');
    if (draw >= this.CRITICAL_RATIO && !fightParams.bMustCritical) return false;
    fightParams.hurtTypes.push(HURT_TYPE.CRITICAL);
    return true;
  }

  calcBaseAttackValue(target: FightActor, fightParams: FightParams): void {
    const { factors, attackAttributeTypes } = fightParams;
    const increase = this.DAMAGE_INCREASE;
    if (increase > 0) factors.push({ k: 'BASE_DAMAGE_INCREASE', v: increase });
    const final = this.FINAL_DAMAGE_INCREASE;
    if (final > 0) factors.push({ k: 'BASE_FINAL_DAMAGE_INCREASE', v: final });
    const element = this.getAttackAttributeDamageIncreaseAll(attackAttributeTypes);
    if (element !== 0) factors.push({ k: 'BASE_ATTRIBUTE_DAMAGE_INCREASE', v: element, bStright: true });
    const abnormal = this.getAbnormalDamageIncrese(target.getAbnormalStates());
    if (abnormal !== 0) factors.push({ k: 'BASE_ABNORMAL_DAMAGE_INCREASE', v: abnormal, bStright: true });
    if (this.controller.MODE === GAME_MODE.MAIN) {
      const main = this.MAIN_DAMAGE_INCREASE;
      if (main > 0) factors.push({ k: 'BASE_MAIN_DAMAGE_INCREASE', v: main });
    }
    if (this.isElementalDamage(fightParams)) {
      const v = Math.max(0, 1 + this.ELEMENT_PENETRATION - target.ELEMENTAL_RESISTANCE);
      factors.push({ k: 'BASE_ELEMENTAL_PENETRATION', v, bStright: true });
    }
    if (target.bChaos) {
      const v = Math.max(0, 1 + this.CHAOS_PENETRATION - target.CHAOS_RESISTANCE);
      factors.push({ k: 'BASE_CHAOS_PENETRATION', v, bStright: true });
    }
    fightParams.attackValue = this.ATTACK * this.calcAtkFinalFactor(fightParams);
  }

  calcAbnormalAttackValue(target: FightActor, fightParams: FightParams): void {
    this.calcBaseAttackValue(target, fightParams);
  }

  /** HP steal, paid once a blow. A dead source gets none: it would rise again without a revival. */
  onHurtOthers(fightParams: FightParams): void {
    for (const type of fightParams.hurtTypes) if (HURT_CANT_HPSTEAL.has(type)) return;
    const heal = this.HPSTEAL * this.HP;
    if (!(heal > 0) || this.bDead) return;
    this.hp += heal;
    this.controller.showHurtValue(this, heal, [HURT_TYPE.HP_STEAL]);
  }

  /** 1 + the increases of the distinct elements. */
  getAttackAttributeDamageIncreaseAll(elements: readonly ATTACK_ATTRIBUTE_TYPE[]): number {
    let sum = 0;
    for (let i = 0; i < elements.length; i++) {
      const element = elements[i];
      if (element !== 'NONE' && elements.indexOf(element) === i) sum += this[DEALT[element]];
    }
    return 1 + sum;
  }

  getAbnormalDamageIncrese(states: readonly ABNORMAL_STATE[]): number {
    let product = 1;
    for (const state of states) {
      const attribute = AGAINST_STATE[state];
      if (attribute) product *= 1 + this[attribute];
    }
    return product;
  }

  calcAtkFinalFactor(fightParams: FightParams): number {
    return productOf(fightParams.factors);
  }
  calcHitFinalFactor(fightParams: FightParams): number {
    return productOf(fightParams.hitFactors);
  }
  /** Leaves out all factors but those that entries have added. */
  calcEntryAtkFinalFactor(fightParams: FightParams): number {
    return productOf(fightParams.factors.filter(({ k }) => db.get_from_entry(k, true)));
  }
  isElementalDamage({ attackAttributeTypes: elements }: FightParams): boolean {
    return elements.length > 1 || (elements.length === 1 && elements[0] !== 'NONE');
  }

  // Defender.

  hitProcess(attacker: FightActor, fightParams: FightParams): void {
    const { qvMath } = this.gameContext;
    if (qvMath.random('受击流程') <= this.PARRY) {
      this.showOutcome(this.self, fightParams, HURT_TYPE.PARRY);
      this.onParryAfterEffect(attacker, fightParams);
      return;
    }
    if (this.isInvincible(attacker, fightParams) || this.onHitBeforeEffect(attacker, fightParams)) return;
    fightParams.attackValue = Math.max(0, this.calcHitAttackValue(fightParams));
    fightParams.bHit = true;
    this.rollElements(fightParams);
    this.getHit(attacker, fightParams);
    this.onHitAfterEffect(attacker, fightParams);
    if (this.bDead) {
      this.onDeathBeforeEffect(attacker, fightParams);
      if (this.bDead) this.onDead(attacker, fightParams);
    }
    fightParams.attackSource.onHurtOthers(fightParams);
  }

  /** Each element of the blow may leave its abnormal state behind; burn and poison ticks never do. */
  private rollElements(fightParams: FightParams): void {
    const { hurtTypes, attackAttributeTypes, attackAttributeExtraAbnormalRatio: extra } = fightParams;
    if (hurtTypes.includes(HURT_TYPE.BURN) || hurtTypes.includes(HURT_TYPE.POISON)) return;
    for (const element of attackAttributeTypes) {
      const row = db.get_from_attack_attribute_db(element, true);
      if (!row) continue;
      const draw = this.gameContext.qvMath.random('属性攻击');
      if (draw < row.ratio + (extra[element] ?? 0)) {
        this.addAbnormalDebuff(row.abnormalState, fightParams.attackSource, 1);
      }
    }
  }

  calcHitAttackValue(fightParams: FightParams): number {
    const { hitFactors } = fightParams;
    if (this.isInBreakToughness()) hitFactors.push({ k: 'BREAK_INCREASE', v: BREAK_INCREASE });
    const reduction = this.DAMAGE_REDUCTION;
    if (reduction > 0) hitFactors.push({ k: 'DAMAGE_REDUCTION', v: 1 - reduction, bStright: true });
    const final = this.FINAL_DAMAGE_REDUCTION;
    if (final > 0) hitFactors.push({ k: 'FINAL_DAMAGE_REDUCTION', v: 1 - final, bStright: true });
    const element = this.getHitAttributeDamageIncreaseAll(fightParams.attackAttributeTypes);
    if (element > 1) hitFactors.push({ k: 'HIT_ATTRIBUTE_DAMAGE_INCREASE', v: element, bStright: true });
    const defense = this.DEFENSE;
    const sum =
      defense +
      (fightParams.attackSource.defensiveFactor || this.controller.stageConfig?.defensiveFactor || 0);
    if (sum !== 0) hitFactors.push({ k: 'DEFENSE', v: 1 - defense / sum, bStright: true });
    return fightParams.attackValue! * this.calcHitFinalFactor(fightParams);
  }

  /** 1 + how much more the fighter takes of each element present. */
  getHitAttributeDamageIncreaseAll(elements: readonly ATTACK_ATTRIBUTE_TYPE[]): number {
    let sum = 0;
    for (const element of ELEMENTS) if (elements.includes(element)) sum += this[TAKEN[element]];
    return 1 + sum;
  }

  private showOutcome(target: FightActor, fightParams: FightParams, type: HURT_TYPE): void {
    const { attackValue, attackAttributeTypes } = fightParams;
    this.controller.showHurtValue(target, attackValue ?? 0, [type], attackAttributeTypes[0]);
  }

  // The red flash of a hit, for show only.

  /** 0 to 1: how red the outline is. */
  get overlay(): number {
    return this._overlay;
  }
  set overlay(ratio: number) {
    this._overlay = ratio;
    this.tintSkeleton(RED, ratio);
  }

  sharkRed(): void {
    const { freezeDuration, stoneDuration } = this.self;
    if (this.bOnlyLogicMain || freezeDuration > 0 || stoneDuration > 0) return;
    this.stopFlash();
    this.overlay = 1;
    this.flashTween = this.gameContext.tweenSystem
      .create(this)
      .delay(FLASH.hold)
      .to(FLASH.fade, { overlay: 0 }, { easing: ueasing.sineIn })
      .delay(FLASH.rest)
      .start();
  }

  protected stopFlash(): void {
    this.flashTween?.stop();
    this.flashTween = undefined;
  }

  // Hooks, handed on to skills and buffs.

  onNormalAttackBeforeEffect(target: FightActor, fightParams: FightParams): void {
    this.skillSystem.onNormalAttackBeforeEffect(target, fightParams);
  }
  onAttackBeforeEffect(target: FightActor, fightParams: FightParams): void {
    this.skillSystem.onAttackBeforeEffect(target, fightParams);
    this.skillSystem.onAttackBeforeEffect_2(target, fightParams);
    this.buffSystem.onAttackBeforeEffect(target, fightParams);
  }
  onAbnormalAttackBefore(target: FightActor, fightParams: FightParams): void {
    this.skillSystem.onAbnormalAttackBefore(target, fightParams);
  }
  onAttackAfterEffect(target: FightActor, fightParams: FightParams): void {
    this.skillSystem.onAttackAfterEffect(target, fightParams);
  }
  /** Called at the end of an attack animation. */
  onAttackAnimAfterEffect(): void {
    this.skillSystem.onAttackAnimAfterEffect();
  }
  /** Called on the attacker, when it has knocked the target down. */
  onBreakAfterEffect(target: FightActor, fightParams: FightParams): void {
    this.skillSystem.onBreakAfterEffect(target, fightParams);
  }
  /** Called on the attacker, when it has killed the target. */
  onKillAfterEffect(target: FightActor, fightParams: FightParams): void {
    this.skillSystem.onKillAfterEffect(target, fightParams);
  }
  onParryAfterEffect(attacker: FightActor, fightParams: FightParams): void {
    this.skillSystem.onParryAfterEffect(attacker, fightParams);
  }
  isInvincible(attacker: FightActor, fightParams: FightParams): boolean {
    return this.skillSystem.isInvincible(attacker, fightParams);
  }
  /** True cancels the hit; the buffs are asked only when no skill does. */
  onHitBeforeEffect(attacker: FightActor, fightParams: FightParams): boolean {
    return (
      this.skillSystem.onHitBeforeEffect(attacker, fightParams) ||
      this.buffSystem.onHitBeforeEffect(attacker, fightParams)
    );
  }
  onHitAfterEffect(attacker: FightActor, fightParams: FightParams): void {
    this.skillSystem.onHitAfterEffect(attacker, fightParams);
  }
  onDeathBeforeEffect(attacker: FightActor, fightParams: FightParams): void {
    this.skillSystem.onDeathBeforeEffect(attacker, fightParams);
    this.buffSystem.onDeathBeforeEffect(attacker, fightParams);
  }
  onAddAbnormalAfter(state: ABNORMAL_STATE, target: FightActor): void {
    this.skillSystem.onAddAbnormalAfter(state, target);
  }
  /** True refuses the control. */
  onAddControlBefore(state: CONTROL_STATE, attacker: FightActor): boolean {
    return this.skillSystem.onAddControlBefore(state, attacker);
  }
}
