import type { Build, FightPlan } from '../replay/arena';

const runes = (...names: string[]) => names.map((name) => `SkillBD${name}`);

/** All that a player can carry at once. */
const FULL_BUILD: Build = {
  entryIds: [
    ...['QiRen', 'WuQiJingTong', 'JuHeZhan', 'ShiPo', 'MoHua'].map((name) => `SkillTalent${name}`),
    'SkillWeaponShengLongJi10',
    'SkillWeaponShengLongJiLei',
    ...runes('LeiJi', 'HongLei8', 'LeiDianZhiHuan8', 'DianHuoHua', 'HuoHuaJianShe8', 'HuoHuaTanShe8'),
    ...runes('WenYiZhiYuan', 'BoDongDieCeng8', 'CuiDu', 'DuSheZhaoHuan8', 'RanBao', 'HuoKuLou8'),
    ...['BaseLei5', 'Lei2', 'Lei3', 'LeiDu'].map((name) => `SkillGongMing${name}`),
    ...['', 'Suo1', 'Suo2', 'Suo3', 'Talent1_lv5', 'Talent2_lv5'].map((name) => `skillWuHunYaoDao${name}`),
    ...['ShengLongJi1', 'ShengLongJi3', 'CiKeBenNeng3', 'YuanSuZhuanJing3'].map((name) => `SkillPet${name}`),
    ...['RongYanMoPing', 'DuBaoGuoShi', 'LeiZhouFu', 'YingJiPingZhang'].map((name) => `Prop${name}Lv10`),
  ],
  bPet: true,
};

/**
 * The full build against so many, on automatic. Nobody falls, so that every step is as full as the others.
 */
export function crowdedFight(fighters: number): FightPlan {
  const wave = Array.from({ length: fighters - 1 }, (_, i) => ({
    prefab: 'game/monster/mon01_d',
    x: ((i * 97) % 700) - 200,
    y: ((i * 61) % 500) - 250,
    after: 0,
  }));
  return {
    name: 'crowd',
    seed: 1,
    hero: { ...FULL_BUILD, attributes: { HP: 1e12 } },
    monsterHpScale: 1e9,
    bAutoProp: true,
    rooms: [[wave]],
  };
}
