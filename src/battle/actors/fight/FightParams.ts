import {
  type ATTACK_ATTRIBUTE_TYPE,
  type ATTACK_TYPE,
  type HURT_TYPE,
  PROP_SHOOT_CATEGORY,
  type SKILL_TYPE,
} from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { DamageFactor } from './DamageFactor';
import type { FightActor } from './FightActor';

/** One blow against one target. The controller pools them. */
export class FightParams {
  shootCategory: PROP_SHOOT_CATEGORY = PROP_SHOOT_CATEGORY.MELEE;
  /** The fighter credited with the blow; whoever fills the record sets it. */
  attackSource!: FightActor;
  readonly position: XY = { x: 0, y: 0 };
  readonly repelDir: XY = { x: 0, y: 0 };
  readonly hurtTypes: HURT_TYPE[] = [];
  readonly attackAttributeTypes: ATTACK_ATTRIBUTE_TYPE[] = [];
  /** What the attacker's side multiplies the damage by. */
  readonly factors: DamageFactor[] = [];
  /** What the defender's side multiplies the damage by. */
  readonly hitFactors: DamageFactor[] = [];
  /** The type under which the hero's damage is counted; needed whenever he is the source. */
  originHurtType: HURT_TYPE | undefined;
  readonly attackAttributeExtraAbnormalRatio: Partial<Record<ATTACK_ATTRIBUTE_TYPE, number>> = {};

  attackValue: number | undefined;
  attackType: ATTACK_TYPE | undefined;
  skillType: SKILL_TYPE | undefined;
  fixDamage: number | undefined;
  bCanCritical: boolean | undefined;
  bMustCritical: boolean | undefined;
  fixCriticalDamageValue: number | undefined;
  criticalDamageReduceRatio: number | undefined;
  criticalDamageAddRatio: number | undefined;
  bCanEffect: boolean | undefined;
  /** Still readable after the record went back to the pool. */
  bHit: boolean | undefined;
  bKill: boolean | undefined;
  costHp: number | undefined;
  toughness: number | undefined;
  stance: number | undefined;
  balance: number | undefined;
  repelDistance: number | undefined;
  downDuration: number | undefined;

  /** Fills this record, which must be fresh from the pool, like the other. */
  copy(other: FightParams): this {
    const own = this as Record<string, any>;
    for (const [key, value] of Object.entries(other)) {
      if (Array.isArray(own[key])) own[key].push(...value);
      else if (typeof own[key] === 'object') Object.assign(own[key], value);
      else own[key] = value;
    }
    return this;
  }

  /** Resets all but `bHit`, which the pool clears when it hands the record out. */
  clear(): void {
    this.shootCategory = PROP_SHOOT_CATEGORY.MELEE;
    this.attackSource = undefined as never;
    this.position.x = this.position.y = 0;
    this.repelDir.x = this.repelDir.y = 0;
    this.hurtTypes.length = 0;
    this.attackAttributeTypes.length = 0;
    this.factors.length = 0;
    this.hitFactors.length = 0;
    this.originHurtType = undefined;
    const extra = this.attackAttributeExtraAbnormalRatio;
    for (const key in extra) extra[key as ATTACK_ATTRIBUTE_TYPE] = 0;
    this.attackValue = undefined;
    this.attackType = undefined;
    this.skillType = undefined;
    this.fixDamage = undefined;
    this.bCanCritical = undefined;
    this.bMustCritical = undefined;
    this.fixCriticalDamageValue = undefined;
    this.criticalDamageReduceRatio = undefined;
    this.criticalDamageAddRatio = undefined;
    this.bCanEffect = undefined;
    this.bKill = undefined;
    this.costHp = undefined;
    this.toughness = undefined;
    this.stance = undefined;
    this.balance = undefined;
    this.repelDistance = undefined;
    this.downDuration = undefined;
  }
}
