import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

type Monster = Partial<Row<'monster_prefab_db'>>;

const MONSTER: Monster = {
  category: 'MONSTER',
  script: 'NormalMonster',
  shootCategory: 'MELEE',
  rangeType: 'NORMAL',
  RANGE: 110,
  SEARCH_ANGLE: 40,
  RAPID: 1,
  SPEED: 150,
  TOUGHNESS: 60,
  TOUGHNESS_RECOVER_SPEED: 4,
  STANCE: 20,
  BALANCE: 24,
  attackScale: 1,
  defenseScale: 1,
  hpScale: 1,
  breakToughnessTime: 1.5,
  breakExtraToughnessRatio: 0.2,
  repelToughnessRatio: 0.1,
  playRatioEverHundred: 0.7,
  appearProgress: 0.8,
  waitEffExtraTime: 0.5,
  atkCd: 1.2,
  detectionId: 'monster2_atk',
};

const ARCHER: Monster = {
  ...MONSTER,
  shootCategory: 'RANGE',
  RANGE: 480,
  SPEED: 120,
  TOUGHNESS: 40,
  hpScale: 0.7,
  atkCd: 2,
  detectionId: '',
  attackProgress: 0.5,
  BULLET_PREFAB: 'game/effMonsterAtk/BulletMonster',
  BULLET_SPEED: 420,
  BULLET_OFFSET: [30, 60],
};

const BOSS: Monster = {
  ...MONSTER,
  category: 'BOSS',
  bossNameIcon: 'ui://game/boss_name_01',
  RANGE: 200,
  SPEED: 130,
  TOUGHNESS: 300,
  TOUGHNESS_RECOVER_SPEED: 6,
  STANCE: 60,
  BALANCE: 0,
  breakToughnessTime: 3,
  bHitAndDownBanMove: true,
  atkCd: 1.6,
  detectionId: 'boss1_atk',
};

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
    'game/monster/mon01_d': { ...MONSTER, name: '野猪妖', extraId: 'pig' },
    'game/monster/mon02_d': { ...ARCHER, name: '林中弓手', extraId: 'archer' },
    'game/monster/mon14_d': {
      ...MONSTER,
      name: '石甲兵',
      RANGE: 140,
      TOUGHNESS: 90,
      defenseScale: 1.5,
      detectionId: 'monster14_atk',
      entryIds: ['SkillMonsterTiaoChui', 'SkillMonsterYinShenZhiCi'],
    },
    'game/monster/elite01_d': {
      ...MONSTER,
      category: 'ELITE',
      name: '断角统领',
      RANGE: 160,
      TOUGHNESS: 160,
      STANCE: 40,
      breakToughnessTime: 2,
      atkCd: 1.4,
      detectionId: 's_monster1_atk',
      entryIds: ['SkillMonsterXuLiZhongJi', 'SkillMonsterZuoYouLianChui'],
    },
    'game/monster/boss01_d': {
      ...BOSS,
      script: 'MonsterBossPig',
      name: '裂山猪王',
      entryIds: ['SkillMonsterZaDi', 'SkillMonsterTiaoChui'],
    },
    /** Counts hits in place of damage. */
    'game/monster/mon_muzhuang_d': {
      ...MONSTER,
      name: '木桩',
      SPEED: 0,
      bloodType: 1,
      attackScale: 0,
    },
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
    10001: stage(1.5),
    20001: stage(1.6),
    99991: stage(1),
    99999: stage(1),
  },
  monster_special_hp_db: {
    'game/monster/mon_muzhuang_d': {
      stageBloods: [
        [1, 10],
        [100, 20],
      ],
    },
  },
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
