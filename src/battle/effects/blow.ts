import type { ATTACK_ATTRIBUTE_TYPE, HURT_TYPE } from '../../config/Const';
import type { XY } from '../../platform/math/points';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';

type PlainField =
  | 'attackType'
  | 'balance'
  | 'bCanCritical'
  | 'bMustCritical'
  | 'downDuration'
  | 'fixDamage'
  | 'repelDistance'
  | 'shootCategory'
  | 'skillType'
  | 'stance'
  | 'toughness';

/** What skills, buffs, bullets and field objects say of a blow. */
export interface Blow extends Partial<Pick<FightParams, PlainField>> {
  /** Multiplies the damage, under the name `key`. */
  factor?: number;
  key?: string;
  /** The type under which the hero's damage is counted. */
  origin?: HURT_TYPE;
  hurtTypes?: readonly HURT_TYPE[];
  element?: ATTACK_ATTRIBUTE_TYPE;
  /** Where the blow falls. */
  at?: Readonly<XY>;
  /** The direction in which the blow throws a hero. */
  repelDir?: Readonly<XY>;
}

/** A pooled record for one blow of `source`. The attack that gets it puts it back; `bHit` stays readable. */
export function fillBlow(
  source: FightActor,
  { factor, key = '', origin, hurtTypes, element, at, repelDir, ...fields }: Blow,
): FightParams {
  const params = source.controller.getFightParamsFromPool();
  params.attackSource = source;
  params.originHurtType = origin;
  if (factor !== undefined) params.factors.push({ k: key, v: factor, bStright: true });
  if (hurtTypes) params.hurtTypes.push(...hurtTypes);
  if (element) params.attackAttributeTypes.push(element);
  if (at) copyPoint(at, params.position);
  if (repelDir) copyPoint(repelDir, params.repelDir);
  return Object.assign(params, fields);
}

function copyPoint({ x, y }: Readonly<XY>, out: XY): void {
  out.x = x;
  out.y = y;
}
