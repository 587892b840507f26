/*
 * Describes the ways to narrow down pets for release: by highest quality, by highest star or by
 * talent. Each entry of `RELEASE_LIMITS` pairs the options to offer, read from the config tables
 * when asked for, with the test that holds a pet against the chosen value.
 */
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import type { PetParam } from '../PetData';

export type LimitValue = number | string;
interface LimitOption {
  name: string;
  value: LimitValue;
}

interface Limit {
  /** The value that lets every pet through. */
  none: LimitValue;
  options(): LimitOption[];
  admits(param: PetParam, value: LimitValue): boolean;
}

export const RELEASE_FILTER = { EMPTY: 0, QUALITY: 1, STAR: 2, TALENT: 3 } as const;
/**
 * Leaving out 0 makes the record below demand a limit for each other kind, so a kind added without
 * one does not compile.
 */
export type LimitKind = Exclude<(typeof RELEASE_FILTER)[keyof typeof RELEASE_FILTER], 0>;

function ceiling(field: 'star' | 'quality', unlimited: string, options: () => LimitOption[]): Limit {
  return {
    none: -1,
    options: () =>
      [...options(), { name: unlimited, value: -1 }].sort((a, b) => Number(b.value) - Number(a.value)),
    // A value of 3 admits 1, 2 and 3 but not 4. The comparison gives -1 no special treatment.
    admits: (param, value) => param[field] <= Number(value),
  };
}

function talentOptions(): LimitOption[] {
  const lowest = new Map<string, Row<'pet_talent_skill_db'>>();
  db.foreach_from_pet_talent_skill_db((_id, _quality, row) => {
    // Keeps one row for each talent id, the one of lowest quality. Rows of quality 3, 1 and 2
    // leave the 1; on a tie the first stays.
    if (row.quality < (lowest.get(row.id)?.quality ?? Infinity)) lowest.set(row.id, row);
  });
  return [...lowest.values()].map(({ smallName, id }) => ({ name: smallName, value: id }));
}

/** What the release screen selects pets by. */
export const RELEASE_LIMITS: Readonly<Record<LimitKind, Limit>> = {
  [RELEASE_FILTER.QUALITY]: ceiling('quality', '品质不限制', () =>
    Object.values(db.get_pet_quality_db()).map(({ name, quality }) => ({
      name: `${name}及以下`,
      value: quality,
    })),
  ),
  [RELEASE_FILTER.STAR]: ceiling('star', '星级不限制', () =>
    Object.values(db.get_pet_up_star_db()).map(({ star }) => ({ name: `${star}星及以下`, value: star })),
  ),
  [RELEASE_FILTER.TALENT]: {
    none: '',
    options: () => [...talentOptions(), { name: '天赋不限制', value: '' }],
    admits: ({ talentId }, value) => talentId === value,
  },
};
