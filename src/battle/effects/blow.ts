import type { ATTACK_ATTRIBUTE_TYPE, HURT_TYPE } from '../../config/Const';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';

/** What bullets and field objects say of a blow. */
export interface Blow {
  /** Names the factor; without it the blow has none. */
  key?: string;
  factor?: number;
  /** Under which the hero's damage is counted. */
  origin?: HURT_TYPE;
  hurtTypes?: readonly HURT_TYPE[];
  element?: ATTACK_ATTRIBUTE_TYPE;
}

/** A pooled record for one blow of `source`; the attack that gets it puts it back. */
export function fillBlow(
  source: FightActor,
  { key, factor = 1, origin, hurtTypes, element }: Blow,
): FightParams {
  const params = source.controller.getFightParamsFromPool();
  params.attackSource = source;
  params.originHurtType = origin;
  if (key !== undefined) params.factors.push({ k: key, v: factor, bStright: true });
  if (hurtTypes) params.hurtTypes.push(...hurtTypes);
  if (element) params.attackAttributeTypes.push(element);
  return params;
}
