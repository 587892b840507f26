import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { byMonster, monsterPrefab, rowOf } from '../monsters/allMonsters';

/** `monster_prefab_db` scales them for each kind of monster. A fallen one leaves its experience. */
const figures = (HP: number, ATTACK: number, DEFENSE: number, EXP: number): Partial<Row<'monster_db'>> => ({
  attributes: Object.entries({ HP, ATTACK, DEFENSE, EXP }) as Row<'monster_db'>['attributes'],
});

export const stageFigures = (
  factor: number,
  attack = factor,
  wealth = 1,
): Record<string, Partial<Row<'monster_db'>>> => ({
  monster: figures(600 * factor, 20 * attack, 50 * factor, 10 * wealth),
  elite: figures(2400 * factor, 25 * attack, 80 * factor, 30 * wealth),
  boss: figures(7200 * factor, 30 * attack, 100 * factor, 100 * wealth),
});

/**
 * By stage of the road: how much its monsters endure, and how hard they hit. `npm run bench cards` tells whether a
 * stage is hard enough for cards to decide it. A boss who lands few of his blows has a higher `attackScale`.
 */
const ROAD_STRENGTHS: readonly (readonly [health: number, attack: number])[] = [
  [0.5, 0.5],
  [0.9, 0.8],
  [1.2, 1.1],
  [1.7, 1.7],
  [2.8, 1.85],
  [2.9, 2],
  [4.3, 2.25],
  [5.8, 2.5],
  [6.8, 3.3],
  [7.5, 4.2],
  [10.4, 4.8],
  [10, 5.8],
];

function roadFigures(stageId: number) {
  const [health, attack] = ROAD_STRENGTHS[stageId - 1];
  return stageFigures(health, attack, stageId);
}

export const monsterTables: TableRows = {
  monster_prefab_db: byMonster(monsterPrefab, rowOf),
  monster_db: {
    ...Object.fromEntries(range(2, ROAD_STRENGTHS.length).map((id) => [id, roadFigures(id)])),
    /** The training ground starts with `monster101`, which has to outlast a streak of blows. */
    1: { ...roadFigures(1), monster101: figures(9000, 30, 50, 4) },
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
