import type { ATTRIBUTE } from '../config/Const';
import type { Attributes } from './attributeSums';

/** Each makes the hero stronger by a factor of 1 + its value. */
const GAINS: readonly ATTRIBUTE[] = [
  'DAMAGE_INCREASE',
  'FINAL_DAMAGE_INCREASE',
  'RECOVER_HP_INCREASE_RATIO',
  'SHIELD_INCREASE_RATIO',
  'RAPID',
];

/** Each makes the hero stronger by a factor of 1 / (1 - its value). */
const SAVINGS: readonly ATTRIBUTE[] = [
  'PARRY',
  'DAMAGE_REDUCTION',
  'FINAL_DAMAGE_REDUCTION',
  'ELEMENT_PENETRATION',
  'CHAOS_PENETRATION',
  'ELEMENTAL_RESISTANCE',
  'CHAOS_RESISTANCE',
];

/** What the elements are worth to each category of professions: factors, each 1 + its weighted attributes. */
const ELEMENT_FACTORS: Readonly<Record<string, readonly Partial<Record<ATTRIBUTE, number>>[]>> = {
  default: [
    { FIRE_DAMAGE_INCREASE: 0.125 },
    { ICE_DAMAGE_INCREASE: 0.125 },
    { ELECTRIC_DAMAGE_INCREASE: 0.125 },
    { POISON_DAMAGE_INCREASE: 0.125 },
    { ABNORMAL_BURN_DAMAGE_INCREASE: 0.125 },
    { ABNORMAL_FROSTBITE_DAMAGE_INCREASE: 0.125 },
    { ABNORMAL_ELECTRIC_DAMAGE_INCREASE: 0.125 },
    { ABNORMAL_POISONING_DAMAGE_INCREASE: 0.125 },
  ],
  profession_1: [
    { ELECTRIC_DAMAGE_INCREASE: 0.75 },
    { ABNORMAL_ELECTRIC_DAMAGE_INCREASE: 0.75 },
    { ICE_DAMAGE_INCREASE: 0.25 },
    { ABNORMAL_FROSTBITE_DAMAGE_INCREASE: 0.25 },
  ],
  profession_2: [
    { POISON_DAMAGE_INCREASE: 0.5, FIRE_DAMAGE_INCREASE: 0.25 },
    { ABNORMAL_POISONING_DAMAGE_INCREASE: 0.5, ABNORMAL_BURN_DAMAGE_INCREASE: 0.25 },
    { ICE_DAMAGE_INCREASE: 0.25 },
    { ABNORMAL_FROSTBITE_DAMAGE_INCREASE: 0.25 },
  ],
};

/** These are raised by a base ratio and a final ratio of their own. */
export const SCALED_ATTRIBUTES: readonly string[] = ['ATTACK', 'DEFENSE', 'HP'];

export function scaledValueOf(attributes: Readonly<Attributes>, name: string): number {
  const of = (key: string): number => attributes[key] ?? 0;
  return of(name) * (1 + of(`BASE_${name}_RATIO`)) * (1 + of(`FINAL_${name}_RATIO`));
}

/** One figure for a hero's strength; 0 for a category that nobody knows. */
export function fightPowerOf(attributes: Readonly<Attributes>, category = ''): number {
  if (!Object.hasOwn(ELEMENT_FACTORS, category)) return 0;
  const of = (name: string): number => attributes[name] ?? 0;
  const whole = (name: string): number => scaledValueOf(attributes, name);

  let power = 5 * whole('ATTACK') + 5 * whole('DEFENSE') + whole('HP');
  power *= 1 + Math.min(of('CRITICAL_RATIO'), 1) * of('CRITICAL_DAMAGE');
  for (const name of GAINS) power *= 1 + of(name);
  for (const name of SAVINGS) power /= 1 - of(name);

  let elements = 1;
  for (const weights of ELEMENT_FACTORS[category]) {
    elements *= Object.entries(weights).reduce((sum, [name, weight]) => sum + weight * of(name), 1);
  }
  return Math.floor(elements * power);
}
