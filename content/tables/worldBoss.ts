import { WORLD_BOSS_ENTRY_TYPE } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { entries } from '../entries/worldBoss';
import { monsterPrefab, monsterSkeleton } from '../monsters/allMonsters';
import { iconName, SKILL_ICON_FOLDER } from '../SampleEntry';
import { descOf } from './entries';

/** An exposure only multiplies the weakness that the boss has already. */
const WEAKNESSES = ['FIRE', 'POISON', 'ICE', 'ELECTRIC'].map((element): [string, number] => [
  `${element}_INJURED_INCREASE`,
  0.1,
]);

/** An affix, a domain or an exposure, in the words of its sample entry. */
function weeklyEntry(id: string): Partial<Row<'world_boss_entry_db'>> {
  const { name, icon } = entries[id];
  const { SPECIAL, AREA, REDUCE } = WORLD_BOSS_ENTRY_TYPE;
  const bForRole = id.endsWith('LingYu');
  const ofBoss = id.startsWith('skillBaoLu') ? REDUCE : SPECIAL;
  return {
    name,
    desc: descOf(id),
    icon: icon ? `${SKILL_ICON_FOLDER}/${iconName(icon)}` : '',
    type: bForRole ? AREA : ofBoss,
    bForRole,
  };
}

export const worldBossTables: TableRows = {
  kuang_bao_phase_db: {
    0: { kuangBaoTime: 0, attributes: [['RAPID', 1]] },
    1: { kuangBaoTime: 60, attributes: [['RAPID', 1.3]] },
    2: {
      kuangBaoTime: 120,
      bChaos: true,
      attributes: [
        ['RAPID', 1.6],
        ['CHAOS_RESISTANCE', 0.5],
      ],
    },
  },
  world_boss_db: {
    w_boss_1: {
      name: '寒狱天魔',
      stageId: 30001,
      spineUrl: monsterSkeleton('w_boss_01'),
      nameIcon: 'ui://game/boss_name_w_boss_01',
      PREFAB: monsterPrefab('w_boss_01'),
      attack: 80,
      elemental: 'ICE',
    },
  },
  world_boss_phase_db: {
    1: {
      id: 1,
      bHaveHp: true,
      awakeLevel: 0,
      attributes: [['HP', 20000], ['DEFENSE', 100], ...WEAKNESSES],
    },
    2: { id: 2, bHaveHp: false, awakeLevel: 0, attributes: [] },
  },
  world_boss_blood_db: {
    1: {
      attributes: [['HP', 20000], ['DEFENSE', 100], ...WEAKNESSES],
    },
    2: {
      attributes: [['HP', 40000], ['DEFENSE', 200], ...WEAKNESSES],
    },
  },
  world_boss_entry_db: Object.fromEntries(
    Object.keys(entries)
      .filter((id) => id.startsWith('skill'))
      .map((id) => [id, weeklyEntry(id)]),
  ),
  world_boss_base_config_db: {
    1: { id: 1, defensiveFactorRange: [500, 2000], maxDefensiveFactorNeedTime: 120 },
  },
};
