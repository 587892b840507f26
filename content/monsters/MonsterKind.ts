import type { Row } from '../../src/config/tables';
import type { FighterPlan } from '../art/fighter';
import type { MonsterSkill } from '../art/monsterMoves';

export type MonsterRow = Partial<Row<'monster_prefab_db'>>;

/** All that one kind of monster is. Its row, prefab, skeleton, clips and name picture are made from this. */
export interface MonsterKind {
  name: string;
  figure: FighterPlan;
  size: readonly [width: number, height: number];
  row: MonsterRow;
  /** In the order in which it prefers them. */
  skills?: readonly MonsterSkill[];
  /** Seconds of the clips that are not as long as usual. */
  clips?: Readonly<Record<string, number>>;
  /** For one that counts hits in place of damage: how many it takes, from which stage on. */
  hits?: Row<'monster_special_hp_db'>['stageBloods'];
}

/** By the name of the prefab, without its "_d". */
export type MonsterKinds = Readonly<Record<string, MonsterKind>>;

export const MONSTER: MonsterRow = {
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

export const SHOOTER: MonsterRow = {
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

export const ELITE: MonsterRow = {
  ...MONSTER,
  category: 'ELITE',
  RANGE: 160,
  TOUGHNESS: 160,
  STANCE: 40,
  breakToughnessTime: 2,
  atkCd: 1.4,
  detectionId: 's_monster1_atk',
};

export const BOSS: MonsterRow = {
  ...MONSTER,
  category: 'BOSS',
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
