/*
 * Joins the four groups of monsters into one table and derives from each kind the names and data
 * that other content needs. `byMonster` walks that table and builds a record under the keys that
 * one of the name functions gives. `rowOf` and `figureOf` turn the same kind into its table row
 * and its figure, so the skills listed once reach both.
 */
import { joined } from '../../src/core/helpers/gather';
import type { FighterPlan } from '../art/fighter';
import { MONSTER_MOVES } from '../art/monsterMoves';
import { blowTimes } from '../tables/blows';
import { BOSSES } from './bosses';
import { ELITES } from './elites';
import type { MonsterKind, MonsterKinds, MonsterRow } from './MonsterKind';
import { ORDINARY } from './ordinary';
import { WORLD_BOSSES } from './worldBosses';

export const MONSTERS: MonsterKinds = joined('monsters', [ORDINARY, ELITES, BOSSES, WORLD_BOSSES]);

export const monsterPrefab = (id: string): string => `game/monster/${id}_d`;
export const monsterSkeleton = (id: string): string => `2d/spine/${id}_d/${id}`;
const namePicture = (id: string): string => `boss_name_${id}`;
const isBoss = ({ category }: MonsterRow): boolean => category === 'BOSS' || category === 'WORLD_BOSS';

/** A record with what `make` answers for each kind; those for which it answers nothing are left out. */
export function byMonster<T>(
  keyOf: (id: string) => string,
  make: (kind: MonsterKind, id: string) => T | undefined,
): Record<string, T> {
  return Object.fromEntries(
    Object.entries(MONSTERS).flatMap(([id, kind]) => {
      const value = make(kind, id);
      return value === undefined ? [] : [[keyOf(id), value]];
    }),
  );
}

export function rowOf({ name, row, skills = [], hits }: MonsterKind, id: string): MonsterRow {
  // The row is spread after the entries made from `skills`, so a row with `entryIds` of its own
  // keeps them, as w_boss_01 does. For boss01, `ZaDi` becomes `SkillMonsterZaDi`.
  return {
    entryIds: skills.map((skill) => `SkillMonster${skill}`),
    ...row,
    name,
    ...(hits && { bloodType: 1 }),
    ...(isBoss(row) && { bossNameIcon: `ui://game/${namePicture(id)}` }),
  };
}

/** The figure with the moves of its skills. */
export function figureOf({ figure, skills = [], row }: MonsterKind): FighterPlan {
  // The manners are merged into a new object because kinds can share a figure, as both dummies do.
  // A row with an empty `detectionId` needs an `attackProgress`: SHOOTER's gives the blows [0.5].
  return {
    ...figure,
    manners: Object.assign({}, figure.manners, ...skills.map((skill) => MONSTER_MOVES[skill])),
    blows: { atk: row.detectionId ? blowTimes(row.detectionId) : [row.attackProgress!] },
  };
}

/** The words on each boss's name picture. */
export const BOSS_NAMES = byMonster(namePicture, ({ name, row }) => (isBoss(row) ? name : undefined));
