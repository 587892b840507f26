import type { Attributes } from '../role/attributeSums';

/** Changes the hero's summed attributes by the first two parameters of an entry. */
export type Conversion = (attributes: Attributes, p0: number, p1: number) => void;

const ELEMENT_INCREASES = [
  'FIRE_DAMAGE_INCREASE',
  'ICE_DAMAGE_INCREASE',
  'ELECTRIC_DAMAGE_INCREASE',
  'POISON_DAMAGE_INCREASE',
];

/** What pet talents do before the battle, by the logic id of their entries. */
export const PET_CONVERSIONS: Readonly<Record<string, Conversion>> = {
  /** Each point of critical rate above 50 gives p0 critical damage, each above 100 gives p1. */
  SKILL_PET_BAO_JI_ZHUAN_HUAN(attributes, p0, p1) {
    const rate = attributes.CRITICAL_RATIO ?? 0;
    if (rate <= 0.5) return;
    const gain = 100 * Math.min(rate - 0.5, 0.5) * p0 + 100 * Math.max(rate - 1, 0) * p1;
    add(attributes, 'CRITICAL_DAMAGE', gain);
  },
  SKILL_PET_CHI_HUAN(attributes, _, p1) {
    add(attributes, 'RAPID', -p1);
  },
  SKILL_PET_CI_KE_BEN_NENG(attributes, p0, p1) {
    add(attributes, 'PARRY', p0);
    add(attributes, 'RAPID', p1);
  },
  SKILL_PET_YING_HUA_PI_FU(attributes, _, p1) {
    add(attributes, 'PARRY', -p1);
  },
  SKILL_PET_YUAN_SU_TIAO_HE(attributes, p0) {
    const highest = highestIncrease(attributes);
    if (ELEMENT_INCREASES.every((name) => attributes[name] < 0)) return;
    for (const name of ELEMENT_INCREASES) attributes[name] = highest * p0;
  },
  SKILL_PET_YUAN_SU_ZHUAN_JING(attributes, p0) {
    const highest = highestIncrease(attributes);
    for (const name of ELEMENT_INCREASES) if ((attributes[name] ?? 0) === highest) add(attributes, name, p0);
  },
};

function add(attributes: Attributes, name: string, value: number): void {
  attributes[name] = (attributes[name] ?? 0) + value;
}

/** Never below 0. */
function highestIncrease(attributes: Attributes): number {
  return Math.max(0, ...ELEMENT_INCREASES.map((name) => attributes[name] ?? 0));
}
