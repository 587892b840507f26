/*
 * Describes the elites, which stand between ordinary monsters and bosses, as changes to a shared
 * row. Most build on ELITE and strike at close range; the one that shoots builds on SHOOTER. Clip
 * lengths are given only where they differ from the usual ones.
 */
import { SCORPION } from '../art/figures/beasts';
import { APE, CROW, HORSE, TIGER, TOAD } from '../art/figures/elites';
import { OGRE } from '../art/figures/monsters';
import { DEMON_GUARD } from '../art/figures/spirits';
import { ELITE, type MonsterKinds, SHOOTER } from './MonsterKind';

/**
 * elite03 has to set `category` itself, since SHOOTER carries 'MONSTER'. It also keeps SHOOTER's
 * other values, such as `STANCE` 20 where ELITE has 40, and its empty `detectionId`, so its blow
 * is timed by `attackProgress` 0.5. The others fall back on ELITE's `s_monster1_atk` unless they
 * name another shape.
 */
export const ELITES: MonsterKinds = {
  elite01: {
    name: '断角统领',
    figure: OGRE,
    size: [130, 180],
    row: ELITE,
    skills: ['XuLiZhongJi', 'ZuoYouLianChui', 'ChongFengShaChe'],
    clips: { atk: 1.1 },
  },
  elite02: {
    name: '夜鸦刺客',
    figure: CROW,
    size: [110, 160],
    row: { ...ELITE, SPEED: 220, TOUGHNESS: 130, hpScale: 0.8 },
    skills: ['YouYingShanBi', 'GaoKongShiZiZhan'],
    clips: { skill1: 0.8, skill1_2: 1.3 },
  },
  elite03: {
    name: '金蟾巫祝',
    figure: TOAD,
    size: [120, 150],
    row: { ...SHOOTER, category: 'ELITE', TOUGHNESS: 120, BULLET_PREFAB: 'game/effMonsterAtk/BulletSpit' },
    skills: ['GuWu'],
  },
  elite04: {
    name: '铁臂山魈',
    figure: APE,
    size: [140, 170],
    row: { ...ELITE, detectionId: 's_monster3_atk' },
    skills: ['ShuangShouTiaoChui', 'ZuoYouLianChui'],
  },
  elite05: {
    name: '白额虎卫',
    figure: TIGER,
    size: [120, 165],
    row: { ...ELITE, SPEED: 200, hpScale: 0.9, detectionId: 's_monster4_atk' },
    skills: ['LianXuZhuaJi', 'YinShenZhiCi'],
    clips: { skill1: 1.3, skill2_2: 1.1 },
  },
  elite06: {
    name: '马面先锋',
    figure: HORSE,
    size: [120, 185],
    row: { ...ELITE, SPEED: 190, detectionId: 's_monster5_atk' },
    skills: ['ChongFengShaChe', 'DaLiTaiTi'],
  },
  elite07: {
    name: '紫尾毒蝎',
    figure: SCORPION,
    size: [150, 150],
    row: { ...ELITE, defenseScale: 1.3, hpScale: 0.9, detectionId: 's_monster6_atk' },
    skills: ['FeiXieChuoDi', 'QianCiShaChe'],
  },
  elite08: {
    name: '魔殿卫',
    figure: DEMON_GUARD,
    size: [130, 190],
    row: { ...ELITE, TOUGHNESS: 180, defenseScale: 1.2 },
    skills: ['XuLiShangTiao', 'XuanFengZhan'],
  },
};
