/*
 * Defines the cores, each with its skill, runes, sign and theme, and the professions that carry
 * them. `LINES` names cores by their key in `CORES`, and `PROFESSIONS` flattens the lines into one
 * record per profession with that key as `coreId`. Skills and runes are stored as bare names, from
 * which the two id builders make full ids.
 */
import { range } from '../src/config/enumerations';
import type { Theme } from './art/effectParts';
import type { SIGN } from './art/hud/shapes';

export interface CorePlan {
  name: string;
  /** Skills by their id without "SkillBD". Each rune is a category, and its quality the level of its skill. */
  skill: string;
  /**
   * Categories without a quality. `runeIdOf` joins the two: 'HongLei' at quality 3 gives
   * `rune_HongLei_3`.
   */
  runes: readonly string[];
  /**
   * `SIGN` is imported as a type only, so an unknown sign fails to compile while the drawing code
   * isn't loaded from here.
   */
  sign: keyof typeof SIGN;
  theme: Theme;
}

/** By id. The first three are those of the swordsman's line, the others those of the hunter's. */
export const CORES: Readonly<Record<string, CorePlan>> = {
  core_1: {
    name: '惊雷',
    skill: 'LeiJi',
    sign: 'bolt',
    theme: 'thunder',
    runes: [
      'HongLei',
      'LeiDianZhiHuan',
      'LeiDianLaoYin',
      'LeiBao',
      'MaBi',
      'LeiTingWanJun',
      'LeiDianChuanYue',
      'LeiDianGuoZai',
      'GuoZaiChaoZai',
      'LeiDianFangHu',
    ],
  },
  core_2: {
    name: '星火',
    skill: 'DianHuoHua',
    sign: 'sparks',
    theme: 'base',
    runes: [
      'HuoHuaJianShe',
      'ZiCanHuoHua',
      'ZiMuHuoHua',
      'XingXingZhiHuo',
      'HuoHuaJiPo',
      'HuoHuaLaoYin',
      'HuoHuaShouWei',
      'WeiXianHuoHua',
      'HuoHuaTanShe',
      'HuoHuaBaoJi',
      'ZiDongHuoHua',
    ],
  },
  core_3: {
    name: '狂雷',
    skill: 'LeiDianZhiQu',
    sign: 'storm',
    theme: 'gold',
    runes: [
      'ZhongJiLeiBao',
      'LeiNengKuoRong',
      'LeiNengShunYong',
      'KuangLeiZhiChao',
      'XingYunDianHu',
      'CanLeiBuQu',
      'LeiQuDiKang',
      'LeiXiYuHen',
      'LeiXueFenXin',
    ],
  },
  core_4: {
    name: '瘟疫',
    skill: 'WenYiZhiYuan',
    sign: 'skull',
    theme: 'poison',
    runes: [
      'BoDongDieCeng',
      'WenYiXieDu',
      'XuRuoQinShi',
      'SiWangTianZai',
      'DuLiangJiaJu',
      'ChuanRan',
      'DuSuBaoHu',
      'ShenJingMaBi',
    ],
  },
  core_5: {
    name: '淬毒',
    skill: 'CuiDu',
    sign: 'venom',
    theme: 'dark',
    runes: [
      'DuSheZhaoHuan',
      'DuSuBiaoJi',
      'DuNai',
      'DuSuJiaShen',
      'DuSuJiSu',
      'DuSuZhanSha',
      'DuSuZiCan',
      'DuXingBaoFa',
      'ZhiMingDuSu',
    ],
  },
  core_6: {
    name: '燃爆',
    skill: 'RanBao',
    sign: 'blast',
    theme: 'fire',
    runes: [
      'RanBaoZengFu',
      'CanDu',
      'HuoXiZengFu',
      'WanERanBao',
      'HuoDuYiChang',
      'RanBaoShiHua',
      'HuoKuLou',
      'ShengMingYuJin',
      'ZhiCanRanBao',
      'ZhiMingDiaoLing',
      'ZhuoShangJiaShen',
      'DuHuoDengJia',
    ],
  },
};

/** The skills of runes have so many levels. */
export const RUNE_QUALITIES = range(1, 8);

/**
 * Expects the bare name: 'LeiJi' gives `SkillBDLeiJi`, and a name that already had the prefix
 * would get it twice.
 */
export const coreSkillId = (skill: string): string => `SkillBD${skill}`;
export const runeIdOf = (category: string, quality: number): string => `rune_${category}_${quality}`;

/** Each line's professions with their cores, from its first tier on. */
export const LINES = {
  profession_1: [
    ['剑士', 'core_1'],
    ['剑豪', 'core_2'],
    ['剑圣', 'core_3'],
  ],
  profession_2: [
    ['猎手', 'core_4'],
    ['毒师', 'core_5'],
    ['焚天客', 'core_6'],
  ],
} as const;

export const PROFESSIONS = Object.entries(LINES).flatMap(([category, tiers], line) =>
  tiers.map(([name, coreId], tier) => ({
    id: `${category}_${tier + 1}`,
    name,
    category,
    coreId,
    line,
    tier,
  })),
);
