/*
 * Describes the ordinary monsters and the two training dummies as changes to the MONSTER and
 * SHOOTER rows. Those that fight at close range build on MONSTER, those that shoot on SHOOTER or
 * on SPITTER, which is made from it here. Kinds with `hits` get `bloodType` 1 from `rowOf` and are
 * worn down by the number of hits, not by damage.
 */
import { CRAB, PUFFBALL, RAM, SPIDER, SPORE_CAP, WOLF } from '../art/figures/beasts';
import { ARCHER, BOAR, DUMMY, STONE_SOLDIER } from '../art/figures/monsters';
import { FIRE_IMP, ICE_BAT, SKELETON, SNOWBALL } from '../art/figures/spirits';
import { MONSTER, type MonsterKinds, type MonsterRow, SHOOTER } from './MonsterKind';

/**
 * Shoots more often than SHOOTER, with `atkCd` 0.5 in place of 2, but each shot is weaker. The
 * empty `detectionId` and the `attackProgress` of 0.5 stay as they are in SHOOTER.
 */
const SPITTER: MonsterRow = {
  ...SHOOTER,
  BULLET_PREFAB: 'game/effMonsterAtk/BulletSpit',
  atkCd: 0.5,
  attackScale: 0.7,
};

/**
 * Each pair in `hits` is a stage and the hits taken from there on: mon_muzhuang takes 10 on stages
 * 1 to 99 and 20 from stage 100. mon04 overrides SPITTER once more, to `attackScale` 0.5, and with
 * `SPEED` 0 relies on its `RANGE` of 650. Both dummies have `SPEED` and `attackScale` 0, and
 * `monsters.test.ts` expects them to be absent from the road.
 */
export const ORDINARY: MonsterKinds = {
  mon01: { name: '野猪妖', figure: BOAR, size: [90, 130], row: { ...MONSTER, extraId: 'pig' } },
  mon02: { name: '林中弓手', figure: ARCHER, size: [80, 120], row: { ...SHOOTER, extraId: 'archer' } },
  mon03: {
    name: '毒爆菇',
    figure: PUFFBALL,
    size: [80, 110],
    row: { ...MONSTER, RANGE: 70, SPEED: 210, BALANCE: 0, hpScale: 0.7 },
    skills: ['ZiBaoMoGu'],
  },
  mon04: {
    name: '孢子菇',
    figure: SPORE_CAP,
    size: [90, 130],
    row: {
      ...SPITTER,
      SPEED: 0,
      RANGE: 650,
      SEARCH_ANGLE: 0,
      attackScale: 0.5,
      BALANCE: 0,
      bHitAndDownBanMove: true,
    },
    skills: ['PenSheZiBaoMoGu'],
    hits: [[1, 5]],
  },
  mon05: {
    name: '毒囊蛛',
    figure: SPIDER,
    size: [110, 90],
    row: { ...SPITTER, RANGE: 380, SPEED: 260, BULLET_OFFSET: [40, 40] },
    skills: ['PenSheZiBaoZhiZhu'],
    hits: [[1, 3]],
  },
  mon06: {
    name: '铁钳蟹',
    figure: CRAB,
    size: [120, 100],
    row: { ...MONSTER, SPEED: 130, TOUGHNESS: 80, defenseScale: 1.6, hpScale: 0.8 },
    skills: ['QianCiShaChe'],
  },
  mon07: {
    name: '雪团精',
    figure: SNOWBALL,
    size: [100, 120],
    row: { ...MONSTER, TOUGHNESS: 70, hpScale: 1.1 },
    skills: ['GunDongChongJi'],
  },
  mon08: {
    name: '灰鬃狼',
    figure: WOLF,
    size: [90, 130],
    row: { ...MONSTER, SPEED: 210, TOUGHNESS: 50, hpScale: 0.8, detectionId: 'monster8_atk' },
    skills: ['FeiPu'],
  },
  mon09: {
    name: '蛮角羊',
    figure: RAM,
    size: [100, 130],
    row: { ...MONSTER, TOUGHNESS: 80, attackScale: 0.8, hpScale: 1.1, detectionId: 'monster10_atk' },
    skills: ['ChongFengZiTai'],
  },
  mon10: {
    name: '冰晶蝠',
    figure: ICE_BAT,
    size: [100, 120],
    row: { ...MONSTER, SPEED: 260, TOUGHNESS: 40, hpScale: 0.7 },
    skills: ['HouTiaoChongCi'],
  },
  mon11: {
    name: '焰灵',
    figure: FIRE_IMP,
    size: [90, 120],
    row: { ...SHOOTER, RANGE: 420, SPEED: 180 },
    skills: ['HouTiaoHuoQiu'],
  },
  mon12: {
    name: '白骨卒',
    figure: SKELETON,
    size: [90, 140],
    row: { ...MONSTER, SPEED: 170, hpScale: 0.9 },
    skills: ['ZuoYouLianChui'],
  },
  mon14: {
    name: '石甲兵',
    figure: STONE_SOLDIER,
    size: [110, 150],
    row: { ...MONSTER, RANGE: 140, TOUGHNESS: 90, defenseScale: 1.5, detectionId: 'monster14_atk' },
    skills: ['TiaoChui', 'YinShenZhiCi'],
    clips: { atk: 0.7, skill2_2: 1.1 },
  },
  /** The damage test's target. It counts no hits, so no row of points hangs above it. */
  mon_muren: { name: '木人', figure: DUMMY, size: [80, 140], row: { ...MONSTER, SPEED: 0, attackScale: 0 } },
  mon_muzhuang: {
    name: '木桩',
    figure: DUMMY,
    size: [80, 140],
    row: { ...MONSTER, SPEED: 0, attackScale: 0 },
    hits: [
      [1, 10],
      [100, 20],
    ],
  },
};
