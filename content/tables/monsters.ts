import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { byMonster, monsterPrefab, rowOf } from '../monsters/allMonsters';

/** A stage's figures of one kind of monster; `monster_prefab_db` scales them. */
const strength = (
  HP: number,
  ATTACK: number,
  DEFENSE: number,
  EXP: number,
): Row<'monster_db'>['attributes'] => [
  ['HP', HP],
  ['ATTACK', ATTACK],
  ['DEFENSE', DEFENSE],
  ['EXP', EXP],
];

export const stageFigures = (
  factor: number,
  attack = factor,
): Record<string, Partial<Row<'monster_db'>>> => ({
  monster: { attributes: strength(600 * factor, 30 * attack, 50 * factor, 4) },
  elite: { attributes: strength(2400 * factor, 45 * attack, 80 * factor, 15) },
  boss: { attributes: strength(7200 * factor, 60 * attack, 100 * factor, 40) },
});

export const monsterTables: TableRows = {
  monster_prefab_db: byMonster(monsterPrefab, rowOf),
  monster_db: {
    /** The training ground starts with the numbered one, which has to outlast a streak of blows. */
    1: { ...stageFigures(0.5), monster101: { attributes: strength(9000, 30, 50, 4) } },
    2: stageFigures(0.65),
    3: stageFigures(1),
    4: stageFigures(1.3),
    5: stageFigures(1.7),
    6: stageFigures(2.05),
    7: stageFigures(2.5),
    8: stageFigures(3),
    9: stageFigures(3.6),
    10: stageFigures(4.3),
    11: stageFigures(5.1),
    12: stageFigures(6),
    98001: stageFigures(10),
    99991: stageFigures(1),
    99999: stageFigures(1),
  },
  monster_special_hp_db: byMonster(monsterPrefab, ({ hits }) => hits && { stageBloods: hits }),
  skill_zhao_huan_db: {
    1: {
      weight: 3,
      maxNum: 2,
      prefab: 'game/monster/mon01_d',
      breakToughnessTimeScale: 1,
      defenceScale: 0.5,
      atkScale: 0.4,
      expScale: 0,
      hpScale: 0.08,
    },
    2: {
      weight: 1,
      maxNum: 1,
      prefab: 'game/monster/mon02_d',
      breakToughnessTimeScale: 1,
      defenceScale: 0.3,
      atkScale: 0.5,
      expScale: 0,
      hpScale: 0.05,
    },
  },
};
