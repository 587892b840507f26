/*
 * Lists the looks of monster skills as theme, manner, size and delay, and turns them into effect
 * plans keyed by asset path. `skeletal` and `plain` build the plans for two kinds of path, and a
 * skill that needs several effects spreads their results into one entry. The table by skill stays
 * exported for loading with a monster, and `effects` flattens the same plans into one lookup by
 * path. The warning of a heavy blow is drawn here too, with its own picture and layers.
 */
import { line, oval } from '../drawing';
import {
  clips,
  type EffectPlans,
  eff,
  MONSTER,
  type OwnManner,
  type OwnPictures,
  timed,
} from '../EffectPlan';
import type { EffectManner } from '../effectManners';
import type { Theme } from '../effectParts';
import { shown, swell, track } from '../tracks';

/** The delay is the time from the start of the effect to the skill's blow, in seconds. */
type Look = readonly [theme: Theme, manner: EffectManner, size: number, delay?: number];

/**
 * The delay is stored under the same clip name as the manner, so the two cannot drift apart. A
 * look without a delay gets 0; `FeiPu` has 0.52, so its blow falls 0.52 s after the effect starts.
 */
const skeletal = (name: string, clip: string, [theme, manner, size, delay = 0]: Look): EffectPlans => ({
  [`${MONSTER}${name}_d`]: { theme, clips: { [clip]: manner }, size, delays: { [clip]: delay } },
});
/**
 * There is no clip to choose here: the delay is filed under `skill`, so it counts only for a clip
 * of that name. An effect with another clip name needs `skeletal` or an entry written out, as in
 * `XuLiPenHuo`.
 */
const plain = (name: string, [theme, manner, size, delay = 0]: Look): EffectPlans => ({
  [`2d/animNode/prefab/517_${name}`]: { ...eff(theme, manner, size), delays: { skill: delay } },
});

/** By the skill's entry id without "SkillMonster". They are loaded with the room of a monster that has it. */
export const EFFECTS_OF_SKILLS: Readonly<Record<string, EffectPlans>> = {
  ChongFengShaChe: skeletal('s_mon_05_skill1', 'skill', ['gold', 'rush', 1.4]),
  ChongFengZiTai: skeletal('mon_09_skill', 'skill', ['earth', 'rush', 1]),
  QianCiShaChe: skeletal('s_mon_06_skill2', 'skill', ['poison', 'rush', 1.2]),
  RouDanChongJi: skeletal('boss_02_skill3', 'skill3', ['earth', 'rush', 1.9]),
  GunDongChongJi: skeletal('boss_05_skill2', 'skill', ['earth', 'rush', 1.5]),

  FeiPu: skeletal('mon_08_skill', 'skill', ['blood', 'slash', 0.9, 0.52]),
  FeiXieChuoDi: skeletal('s_mon_06_skill1', 'skill', ['poison', 'quake', 1.2, 0.46]),
  ShuangShouTiaoChui: skeletal('s_mon_03_skill2', 'skill', ['earth', 'stomp', 1.4, 0.48]),
  TiaoChui: skeletal('mon_12_skill', 'skill', ['earth', 'stomp', 1.3, 0.62]),
  TiaoPi: {
    ...plain('boss_06_skill4_top', ['blood', 'slash', 1.8, 0.5]),
    ...plain('boss_06_skill4_bottom', ['fire', 'quake', 1.7, 0.58]),
  },
  ZaDi: skeletal('boss_01_skill1', 'skill1', ['earth', 'quake', 1.6]),
  HouTiaoChongCi: skeletal('boss_04_skill3', 'skill3_2', ['fire', 'thrust', 1.7, 0.12]),
  HouTiaoHuoQiu: skeletal('boss_04_skill1', 'skill1', ['fire', 'boom', 1.2]),
  GaoKongShiZiZhan: skeletal('s_mon_01_skill', 'skill1_2', ['dark', 'cross', 1.6, 0.36]),

  ChuiDiYanTu: skeletal('boss_05_skill1', 'skill', ['earth', 'spikes', 1.6, 0.48]),
  DaLiTaiTi: skeletal('s_mon_05_skill2', 'skill', ['gold', 'slashUp', 1.3, 0.5]),
  DuoJiao: {
    ...plain('boss_06_skill5_top', ['fire', 'roar', 1.5, 0.58]),
    ...plain('boss_06_skill5_bottom', ['earth', 'stomp', 1.8, 0.58]),
  },
  FenSuiDaJi: {
    ...skeletal('boss_02_skill1', 'skill1', ['blood', 'quake', 1.7, 0.48]),
    ...plain('boss02_skill1_xueqiu', ['blood', 'bolt', 1.6]),
  },
  XuLiShangTiao: plain('boss_06_skill1', ['blood', 'slashUp', 2, 0.52]),
  XuLiXiaZhan: plain('boss_06_skill2', ['blood', 'slash', 2, 0.52]),
  XuLiZhongJi: skeletal('boss_01_skill2', 'skill2', ['blood', 'slash', 1.8, 0.42]),
  YinShenZhiCi: skeletal('s_mon_04_skill2_2', 'skill2_2', ['base', 'thrust', 1.1, 0.5]),
  ZuoYouLianChui: skeletal('s_mon_03_skill1', 'skill', ['earth', 'cross', 1.4, 0.52]),
  LianXuZhuaJi: skeletal('s_mon_04_skill1', 'skill1', ['blood', 'claws', 1.3, 0.52]),
  XuanFengZhan: plain('boss_06_skill3', ['blood', 'whirl', 1.8]),
  XuLiPenHuo: {
    [`${MONSTER}boss_04_skill2_d`]: clips('fire', { skill2: 'charge', skill2_2: 'breath' }, 1.35),
  },

  ZhaoHuanHuoBan: skeletal('boss_03_skill2', 'skill2', ['gold', 'roar', 2, 0.48]),
  JueDuiFangYu: skeletal('boss_03_skill1', 'skill1', ['ice', 'wall', 1.5]),
  GuWu: {
    ...skeletal('s_mon_02_skill', 'skill', ['gold', 'roar', 2.4, 0.62]),
    [`${MONSTER}s_mon_02_buff_d`]: {
      ...clips('gold', { bule: 'aura', red: 'aura', green: 'aura' }, 0.7),
      themes: { bule: 'ice', green: 'poison' },
    },
  },
  KuangBao: plain('boss_kuangbao', ['blood', 'burst', 2.2, 0.3]),
  ZiBaoMoGu: plain('mon_02_dead', ['poison', 'boom', 1.1, 0.15]),
  PenSheZiBaoMoGu: plain('zibao_mogu', ['dark', 'boom', 1.3, 0.25]),
  PenSheZiBaoZhiZhu: plain('zibao_zhizhu', ['poison', 'boom', 1.3, 0.25]),
};

/**
 * A heavy blow is coming: a burst behind the monster, and under it a mark that nothing else on the ground looks like.
 * The battle stretches the clip, so that its ring has closed when the blow falls.
 */
export const THREAT = `${MONSTER}threat`;
/**
 * The arcs stop at -.1 because an SVG arc that ends exactly where it starts is not drawn. The
 * circle is about 898.5 round and a dash with its gap takes 56.16, so 16 light marks fit with no
 * seam; a new radius needs a new gap. The dark line of 26 under the red one of 17 leaves a rim of
 * 4.5 on both sides.
 */
const THREAT_PICTURES: OwnPictures = {
  path: 'art/threat',
  parts: {
    disc: {
      box: [-160, -160, 320, 320],
      svg:
        oval(0, 0, 140, 140, '#5c0820', 'opacity=".55"') +
        line('M143,0 A143,143 0 1 1 143,-.1Z', '#2b0614', 26) +
        line('M143,0 A143,143 0 1 1 143,-.1Z', '#ff3d2e', 17) +
        `<circle r="143" fill="none" stroke="#fff3d0" stroke-width="17" stroke-dasharray="14 42.16"/>`,
    },
  },
};
/**
 * The disc is at full size by 0.12 and then stands still as the target, while the ring shrinks
 * from 2 to 0.4 through the whole clip. Times are shares, so they keep their proportions when the
 * clip is stretched. Both have the same `high`, so that they lie equally flat on the ground.
 */
const WARNING: OwnManner = {
  seconds: 1,
  layers: [
    {
      part: 'burst',
      theme: 'fire',
      y: 75,
      size: swell(0, 0.25, 0.4, 1.6),
      turn: track(0, 0, 0.3, 24),
      alpha: shown(0, 0.12, 0.32),
    },
    { part: 'disc', high: 0.4, size: swell(0, 0.12, 0.6, 0.95), alpha: shown(0, 0.95, 1) },
    { part: 'ring', theme: 'fire', high: 0.4, size: track(0, 2, 1, 0.4), alpha: shown(0, 0.95, 1) },
  ],
};

/**
 * The first argument is a new object, so merging into it leaves the tables of the skills
 * unchanged. If two skills use the same path, the later one silently replaces the earlier, so
 * shared paths must carry the same look.
 */
export const effects: EffectPlans = Object.assign(
  { [THREAT]: { ...clips('blood', { skill: WARNING }), pictures: THREAT_PICTURES } },
  timed({ buff_kb_bottom: ['blood', 'circle'], buff_kb_top: ['blood', 'aura'] }),
  ...Object.values(EFFECTS_OF_SKILLS),
);
