import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { byMonster, monsterPrefab, rowOf } from '../monsters/allMonsters';
import { BOSS } from '../monsters/MonsterKind';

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

const stage = (factor: number): Record<string, Partial<Row<'monster_db'>>> => ({
  monster: { attributes: strength(600 * factor, 30 * factor, 50 * factor, 4) },
  elite: { attributes: strength(2400 * factor, 45 * factor, 80 * factor, 15) },
  boss: { attributes: strength(7200 * factor, 60 * factor, 100 * factor, 40) },
});

export const monsterTables: TableRows = {
  monster_prefab_db: {
    ...byMonster(monsterPrefab, rowOf),
    'game/monster/w_boss_01_d': {
      ...BOSS,
      category: 'WORLD_BOSS',
      bossNameIcon: 'ui://game/boss_name_02',
      script: 'WorldBoss',
      name: '寒狱天魔',
      detectionId: 'w_boss1_atk',
      entryIds: ['SkillWBossBingDao', 'SkillWBossHanBingPao', 'SkillWBossAtk2'],
    },
  },
  monster_db: {
    /** The training ground starts with the numbered one. */
    1: { ...stage(1), monster101: stage(1).monster! },
    2: stage(1.4),
    3: stage(1.4),
    4: stage(1.45),
    5: stage(1.5),
    6: stage(1.55),
    7: stage(1.6),
    10001: stage(1.5),
    20001: stage(1.6),
    99991: stage(1),
    99999: stage(1),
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
      spineUrl: '2d/spine/boss01_d/boss01',
      nameIcon: 'ui://game/boss_name_02',
      PREFAB: 'game/monster/w_boss_01_d',
      attack: 80,
      elemental: 'ICE',
    },
  },
  world_boss_phase_db: {
    1: {
      id: 1,
      bHaveHp: true,
      awakeLevel: 0,
      attributes: [
        ['HP', 20000],
        ['DEFENSE', 100],
      ],
    },
    2: { id: 2, bHaveHp: false, awakeLevel: 0, attributes: [] },
  },
  world_boss_blood_db: {
    1: {
      attributes: [
        ['HP', 20000],
        ['DEFENSE', 100],
      ],
    },
    2: {
      attributes: [
        ['HP', 40000],
        ['DEFENSE', 200],
      ],
    },
  },
  world_boss_entry_db: {
    skillWBossKuangBao: { name: '狂暴', desc: '战斗越久，攻势越急。', type: 1 },
    skillWBossPoJia: { name: '破甲', desc: '攻击持有护盾的目标时伤害提高。', type: 3 },
    skillWBossRuanGuLingYu: {
      name: '软骨领域',
      desc: '英雄的暴击率与暴击伤害降低。',
      type: 2,
      bForRole: true,
    },
  },
  world_boss_base_config_db: {
    1: { id: 1, defensiveFactorRange: [500, 2000], maxDefensiveFactorNeedTime: 120 },
  },
};
