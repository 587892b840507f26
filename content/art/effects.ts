/*
 * Tells how each effect of the game is to look, as two lookup tables from a resource path to a
 * plan of element, clips and size. The tables are built once, when the module loads: small helpers
 * make single plans, and lists of names or endings are expanded into entries and spread into the
 * first table. The second table is keyed by skeleton path instead of prefab path, so its plans
 * need no skeleton of their own. Helpers, prefixes and shared clip sets must stay above the
 * tables, since a const used before its line has run throws. Imports are types alone and vanish at
 * run time.
 */
import type { EffectManner } from './effectManners';
import type { Theme } from './effectParts';

/** A skeleton made of lights: its clips and what each of them looks like. */
export interface EffectPlan {
  /**
   * Applies to the clips that themes does not name. In EffBuff five clips have an element of their
   * own, and dun is left with base.
   */
  theme: Theme;
  /**
   * Keys are the clip names that callers ask for, values the manner each is drawn in. Names are
   * plain strings, so the compiler checks the manner but not the spelling of a clip, and a lookup
   * of an unlisted name gives undefined although the type does not say so.
   */
  clips: Readonly<Record<string, EffectManner>>;
  /** Of the clips that are of another element than the rest. */
  themes?: Readonly<Record<string, Theme>>;
  /**
   * Plans made by the helpers carry 1 unless told otherwise, and the tables range from 0.7 to 2.
   * EffBuff is written by hand without it, so a reader has to cope with undefined.
   */
  size?: number;
  /** Clips that the battle puts at half the height of a fighter, and that are to stand on his feet. */
  onBody?: readonly string[];
  /** Where its skeleton lies, when battles know that path. */
  skeleton?: string;
}

/**
 * Entries are merged by spreading, so when two of them give the same path the later one silently
 * replaces the earlier. Groups that share a beginning, like the three for shengLongJi_, therefore
 * need endings that differ.
 */
type Plans = Record<string, EffectPlan>;

/**
 * For effects with a single clip, which is named skill. The short skeleton name is written into
 * both the folder and the file: role_xuli becomes 2d/spine/role_xuli_d/role_xuli. Without a name
 * the && leaves the field undefined instead of building a path around the word undefined. The size
 * has to be given to reach the fourth argument, which is why prop13 passes a plain 1.
 */
const eff = (theme: Theme, skill: EffectManner, size = 1, skeleton?: string): EffectPlan => ({
  theme,
  clips: { skill },
  size,
  skeleton: skeleton && `2d/spine/${skeleton}_d/${skeleton}`,
});
/**
 * For effects with several clips or with one that is not called skill. The clip object is stored
 * as it is, not copied, so plans given the same object share it. It takes no skeleton; longHun
 * spreads the result and adds the field itself.
 */
const clips = (theme: Theme, all: EffectPlan['clips'], size = 1): EffectPlan => ({ theme, clips: all, size });
/**
 * Returns a copy of the plan that lists every clip it has, so onBody(eff('blood', 'aura')) gets
 * ['skill']. The argument stays unchanged, but a list it already had would be replaced. Where just
 * some clips belong on the body the list is written out, as in EffBuff, which leaves out dun.
 */
const onBody = (plan: EffectPlan): EffectPlan => ({ ...plan, onBody: Object.keys(plan.clips) });
/** The same effect under several endings, each of its own element. */
const each = (
  path: string,
  themes: Readonly<Record<string, Theme>>,
  plan: (theme: Theme, ending: string) => EffectPlan,
): Plans =>
  Object.fromEntries(Object.entries(themes).map(([ending, theme]) => [path + ending, plan(theme, ending)]));

/**
 * Prefixes are joined to names as they stand, so the closing slash matters: with the ending lei_1
 * the key becomes game/effRoleAtk/shengLongJi_lei_1. In the wuLianZhan list the position of a
 * manner gives the number in the path, so wuLianZhan_fire_4 is a slash, and reordering the list
 * would change which step looks like what. The three steps of fuWenZhiLiBullet grow the same way,
 * with sizes 1, 1.25 and 1.5.
 */
const ROLE = 'game/effRoleAtk/';
/**
 * Rows of the monster list become plans of size 1.4 in which seven clip names share one manner:
 * boss_03_skill1_d answers to skill, skill1 and skill3_2 alike with boom. A monster whose clips
 * must differ, such as boss_02_skill1_d with rain and then quake, needs an entry of its own.
 */
const MONSTER = 'game/effMonsterAtk/';
/**
 * The prop14_ and prop15_ groups choose the manner by ending: bottom becomes a circle, while back
 * and front become an aura.
 */
const PROP = 'game/effProp/';
/**
 * Several of these hold two clips in one plan, such as skill_top and skill_bottom of hongLei, so a
 * strike and a quake share one element and one size.
 */
const RUNE = 'game/effRune/';
/**
 * Ends within a file name and not at a folder, so xuanyun becomes 2d/animNode/prefab/517_xuanyun.
 * The rows joined to it pass no size or skeleton and so get one skill clip of size 1. Their as
 * const keeps the words literal; without it they would widen to string and no longer fit Theme and
 * EffectManner.
 */
const TIMED = '2d/animNode/prefab/517_';

/**
 * Used by both role_atk_d and role_atk_s_d, which differ in element alone, so a change here shows
 * in both. The type annotation keeps the manners from widening to string, which clips would not
 * accept.
 */
const BLADES: EffectPlan['clips'] = {
  atk1: 'slash',
  atk2: 'slashUp',
  atk3: 'thrust',
  atk4: 'spin',
  double_atk1: 'cross',
  double_atk2: 'slashUp',
  double_atk3: 'spin',
};

/** Effects by the path of their prefab. */
export const EFFECTS: Readonly<Plans> = {
  [`${ROLE}role_atk_d`]: clips('base', BLADES),
  [`${ROLE}role_atk_s_d`]: clips('gold', BLADES),
  ...each(`${ROLE}shengLongJi_`, { base_1: 'base', lei_1: 'thunder', ice_1: 'ice' }, (theme) =>
    clips(theme, { shangceng: 'slashUp', xiaceng: 'charge' }, 1.3),
  ),
  ...each(`${ROLE}shengLongJi_`, { base_2: 'base', lei_2: 'thunder', ice_2: 'ice' }, (theme) =>
    clips(theme, { shangceng: 'slashUp' }, 1.6),
  ),
  ...each(`${ROLE}shengLongJi_`, { base_3: 'base', lei_3: 'thunder', ice_3: 'ice' }, (theme) =>
    clips(theme, { xian: 'line' }),
  ),
  [`${ROLE}wuLianZhan_xuli`]: eff('base', 'charge', 1.1, 'role_xuli'),
  ...Object.fromEntries(
    (['base', 'fire', 'thunder'] as const).flatMap((theme) =>
      (['thrust', 'slashUp', 'thrust', 'slash', 'spin'] as const).map((manner, i) => [
        `${ROLE}wuLianZhan_${theme}_${i + 1}`,
        eff(theme, manner, 1.25),
      ]),
    ),
  ),
  ...each(`${ROLE}guiYingShan_`, { base: 'base', poison: 'poison', fire: 'fire' }, (theme) =>
    eff(theme, 'spin', 1.8, `guiyingshan_${{ base: 'jichu', poison: 'du', fire: 'fire' }[theme as 'base']}`),
  ),
  ...each(`${ROLE}lieDiZhan_`, { base: 'base', ice: 'ice', fire: 'fire' }, (theme) =>
    eff(theme, 'quake', 1.5, `liedizhan_${theme === 'base' ? 'jichu' : theme}`),
  ),
  ...each(`${ROLE}lieDiZhan_`, { base_2: 'base', ice_2: 'ice', fire_2: 'fire' }, (theme) => ({
    theme,
    clips: { skill_bottom: 'quake', skill_top: 'burst' },
    size: 1.5,
    skeleton: `2d/spine/liedizhan_${theme === 'base' ? 'jichu' : theme}02_d/liedizhan_${theme === 'base' ? 'jichu' : theme}02`,
  })),
  ...each(`${ROLE}baiGuiYeXing_`, { base: 'dark', poison: 'poison', thunder: 'thunder' }, (theme) =>
    clips(theme, { xunhuan: 'ghost', bao: 'burst' }),
  ),
  [`${ROLE}fuWenZhiLiBuff`]: clips('gold', { xuli: 'charge', xunhuan_xiaceng: 'circle' }),
  ...Object.fromEntries(
    (['base', 'ice', 'poison'] as const).flatMap((theme) =>
      ['', '_2', '_3'].map((step, i) => [
        `${ROLE}fuWenZhiLiBullet_${theme}${step}`,
        eff(theme, 'bolt', 1 + i * 0.25),
      ]),
    ),
  ),
  [`${ROLE}juHe`]: clips('gold', { xuli: 'charge', daoguang: 'thrust' }, 1.4),
  [`${ROLE}shuangDao`]: clips('gold', { shuangdaozhan: 'cross' }, 1.5),
  [`${ROLE}shiPo`]: clips('base', { xuli: 'charge', shipo: 'cross' }, 1.2),
  [`${ROLE}shiPo_s`]: clips('gold', { xuli: 'charge', shipo: 'cross' }, 1.2),
  [`${ROLE}YaoDao`]: clips('blood', { idle: 'blade' }),
  [`${ROLE}HuoKuLouAtk`]: eff('fire', 'boom'),

  [`${MONSTER}boss_01_skill1_d`]: eff('earth', 'quake', 1.6),
  [`${MONSTER}boss_01_skill2_d`]: eff('blood', 'spin', 1.8),
  [`${MONSTER}boss_02_skill1_d`]: clips('ice', { skill1: 'rain', skill1_2: 'quake', skill: 'quake' }, 1.5),
  [`${MONSTER}boss_02_skill3_d`]: clips('ice', { skill3: 'thrust', skill3_2: 'quake', skill: 'quake' }, 1.5),
  ...Object.fromEntries(
    (
      [
        ['boss_03_skill1_d', 'fire', 'boom'],
        ['boss_03_skill2_d', 'fire', 'slash'],
        ['boss_04_skill1_d', 'dark', 'thrust'],
        ['boss_04_skill2_d', 'dark', 'spin'],
        ['boss_04_skill3_d', 'dark', 'burst'],
        ['boss_05_skill1_d', 'earth', 'quake'],
        ['boss_05_skill2_d', 'earth', 'spin'],
        ['mon_08_skill_d', 'base', 'slash'],
        ['mon_09_skill_d', 'blood', 'boom'],
        ['mon_12_skill_d', 'earth', 'quake'],
        ['s_mon_01_skill_d', 'earth', 'thrust'],
        ['s_mon_02_skill_d', 'thunder', 'charge'],
        ['s_mon_03_skill1_d', 'earth', 'quake'],
        ['s_mon_03_skill2_d', 'earth', 'quake'],
        ['s_mon_04_skill1_d', 'base', 'spin'],
        ['s_mon_04_skill2_2_d', 'base', 'cross'],
        ['s_mon_05_skill1_d', 'fire', 'thrust'],
        ['s_mon_05_skill2_d', 'fire', 'boom'],
        ['s_mon_06_skill1_d', 'ice', 'slash'],
        ['s_mon_06_skill2_d', 'ice', 'burst'],
        ['w_boss01_skill1_d', 'ice', 'quake'],
        ['w_boss01_skill2_d', 'ice', 'spin'],
        ['w_boss01_skill3_d', 'ice', 'rain'],
        ['w_boss01_skill4_1_d', 'ice', 'charge'],
        ['w_boss01_skill4_2_d', 'ice', 'rain'],
        ['w_boss01_skill4_3_d', 'ice', 'boom'],
        ['w_boss01_skill5_1_d', 'ice', 'charge'],
        ['w_boss01_skill5_2_d', 'ice', 'thrust'],
      ] as const
    ).map(([name, theme, manner]): [string, EffectPlan] => [
      MONSTER + name,
      // Callers name either the clip of the monster or simply the skill.
      clips(
        theme,
        Object.fromEntries(
          ['skill', 'skill1', 'skill1_2', 'skill2', 'skill2_2', 'skill3', 'skill3_2'].map((clip) => [
            clip,
            manner,
          ]),
        ),
        1.4,
      ),
    ]),
  ),
  [`${MONSTER}s_mon_02_buff_d`]: clips('gold', { bule: 'aura', red: 'aura', green: 'aura' }),

  [`${PROP}prop1`]: onBody(eff('blood', 'aura')),
  [`${PROP}prop2`]: onBody(eff('gold', 'shield')),
  [`${PROP}prop3`]: onBody(eff('base', 'aura')),
  [`${PROP}prop9`]: eff('dark', 'aura'),
  [`${PROP}prop12`]: clips('ice', { xishou: 'shield', baokai: 'burst' }),
  [`${PROP}prop13`]: eff('dark', 'puff', 1, 'prop13_puff'),
  ...each(`${PROP}prop14_`, { back: 'gold', bottom: 'gold', front: 'gold' }, (theme, ending) =>
    eff(theme, ending === 'bottom' ? 'circle' : 'aura', 1.3),
  ),
  ...each(`${PROP}prop15_`, { back: 'base', bottom: 'base', front: 'base' }, (theme, ending) =>
    eff(theme, ending === 'bottom' ? 'circle' : 'aura', 1.3),
  ),
  [`${PROP}prop16`]: onBody(eff('ice', 'aura')),
  [`${PROP}propGanTanHao`]: eff('gold', 'warn'),

  [`${RUNE}leiJi`]: eff('thunder', 'strike'),
  [`${RUNE}hongLei`]: clips('blood', { skill_top: 'strike', skill_bottom: 'quake' }, 1.2),
  [`${RUNE}leiBao`]: clips('thunder', { skill_top: 'strike', skill_bottom: 'burst' }, 1.5),
  [`${RUNE}leiDianHuDun`]: eff('thunder', 'shield'),
  [`${RUNE}ranBao`]: clips('fire', { shang: 'boom' }),
  [`${RUNE}ranBao2`]: clips('fire', { shang: 'boom' }, 1.4),
  [`${RUNE}dianHuoHuaEff`]: clips('thunder', { xunhuan: 'bolt', caizhong: 'burst', hit: 'hit' }, 0.8),
  [`${RUNE}juDuGuangHuan`]: eff('poison', 'circle', 2),
  [`${RUNE}dianLian`]: eff('thunder', 'line'),

  'game/effWuHun/longHunIdle': clips('gold', { intro: 'charge', idle: 'aura' }),
  'game/effWuHun/longHun': {
    ...clips('gold', { atk01: 'boom' }, 2),
    skeleton: '2d/spine/skill_sl_01_d/skill_sl_01',
  },
  ...each('game/effPet/', { fire: 'fire', poison: 'poison', ice: 'ice', electric: 'thunder' }, (theme) =>
    eff(theme, 'aura', 0.7),
  ),
  ...each(
    'game/effPet/',
    { fire_skill: 'fire', poison_skill: 'poison', ice_skill: 'ice', electric_skill: 'thunder' },
    (theme) => eff(theme, 'burst'),
  ),
  ...each('game/effPet/show_', { 3: 'base', 4: 'thunder', 5: 'gold' }, (theme) => eff(theme, 'circle', 0.8)),
  'game/effect/EffBuff': {
    theme: 'base',
    clips: {
      zhongdu: 'smoke',
      dongshang: 'frost',
      ranshao: 'fire',
      gandian: 'aura',
      jingu: 'circle',
      dun: 'shield',
    },
    themes: { zhongdu: 'poison', dongshang: 'ice', ranshao: 'fire', gandian: 'thunder', jingu: 'dark' },
    onBody: ['zhongdu', 'dongshang', 'ranshao', 'gandian', 'jingu'],
  },
  'game/effect/PetShowBackEff': eff('gold', 'circle'),
  'game/effSkin/skin_2': eff('fire', 'circle', 1.5),
  /** Marks the training ground on the main screen. */
  'game/mtr': eff('gold', 'circle'),
  'game/effect/uiFire': eff('fire', 'fire'),
  'game/effect/uiFireFightPower': eff('fire', 'fire', 1.2),
  'game/Chuansongmen_01': clips('base', { idle: 'circle' }, 1.4),

  ...Object.fromEntries(
    (
      [
        ['chuguai_01', 'dark', 'puff'],
        ['xuanyun', 'gold', 'stars'],
        ['zhan', 'blood', 'cross'],
        ['zhan_01', 'blood', 'cross'],
        ['zhan_ci', 'blood', 'thrust'],
        ['zhan_hit_01', 'base', 'hit'],
        ['zhan_hit_02', 'gold', 'hit'],
        ['mie', 'dark', 'boom'],
        ['lightning_mb', 'thunder', 'strike'],
        ['daoju_lei', 'thunder', 'boom'],
        ['daoju_huo', 'fire', 'boom'],
        ['daoju_du', 'poison', 'boom'],
        ['daoju_bing', 'ice', 'boom'],
        ['skill_lx_01', 'gold', 'charge'],
        ['skill_lx_02', 'gold', 'boom'],
        ['skill_sl_05', 'gold', 'burst'],
        ['skill_sl_06', 'gold', 'thrust'],
        ['skill_sl_07', 'gold', 'boom'],
        ['tffw_she_hit', 'poison', 'hit'],
        ['baiguiyexing_zidan_dian', 'thunder', 'ghost'],
        ['baiguiyexing_zidan_du', 'poison', 'ghost'],
        ['baiguiyexing_zidan_jichu', 'dark', 'ghost'],
        ['bgyx_hit_du', 'poison', 'hit'],
        ['bgyx_hit_jichu', 'dark', 'hit'],
        ['bgyx_hit_lei', 'thunder', 'hit'],
        ['gys_du', 'poison', 'spin'],
        ['gys_fire', 'fire', 'spin'],
        ['gys_jichu', 'base', 'spin'],
        ['slj_ice_01', 'ice', 'slashUp'],
        ['slj_ice_02', 'ice', 'burst'],
        ['slj_jichu_01', 'base', 'slashUp'],
        ['slj_jichu_02', 'base', 'burst'],
        ['slj_lei_01', 'thunder', 'slashUp'],
        ['slj_lei_02', 'thunder', 'burst'],
        ['wyz_fire', 'fire', 'cross'],
        ['wyz_jichu', 'base', 'cross'],
        ['wyz_lei', 'thunder', 'cross'],
        ['san_du', 'poison', 'puff'],
        ['san_jichu', 'dark', 'puff'],
        ['san_lei', 'thunder', 'puff'],
        ['dan_po_blue', 'base', 'burst'],
        ['dan_po_gold', 'gold', 'burst'],
        ['dan_po_purple', 'thunder', 'burst'],
        ['dan_po_red', 'blood', 'burst'],
        ['dianji_baokai', 'gold', 'burst'],
        ['huli_baokai', 'gold', 'burst'],
        ['huli_xuli', 'gold', 'charge'],
        ['kaorou', 'fire', 'smoke'],
        ['mon_02_dead', 'dark', 'puff'],
        ['moyan_blue', 'base', 'fire'],
        ['moyan_purple', 'thunder', 'fire'],
        ['moyan_red', 'blood', 'fire'],
        ['room_kqq_blue', 'base', 'circle'],
        ['room_kqq_purple', 'thunder', 'circle'],
        ['boss02_skill1_xueqiu', 'ice', 'bolt'],
        ['boss_06_skill1', 'fire', 'boom'],
        ['boss_06_skill2', 'fire', 'slash'],
        ['boss_06_skill3', 'fire', 'spin'],
        ['boss_06_skill4_bottom', 'fire', 'circle'],
        ['boss_06_skill4_top', 'fire', 'boom'],
        ['boss_06_skill5_bottom', 'fire', 'quake'],
        ['boss_06_skill5_top', 'fire', 'boom'],
        ['boss_kuangbao', 'blood', 'aura'],
        ['buff_kb_bottom', 'blood', 'circle'],
        ['buff_kb_top', 'blood', 'aura'],
        ['dj_11', 'ice', 'wave'],
        ['dzjd', 'earth', 'quake'],
        ['fbgh', 'base', 'circle'],
        ['baoshi_posui', 'ice', 'burst'],
        ['bc_01', 'gold', 'burst'],
        ['bc_02', 'gold', 'burst'],
        ['ts_02_d', 'gold', 'aura'],
        ['ui_baoshi_01', 'ice', 'burst'],
        ['ui_baoshi_02', 'gold', 'burst'],
        ['ui_ct_sx', 'gold', 'burst'],
        ['ui_fuhua_smoke', 'base', 'puff'],
        ['ui_hecheng', 'gold', 'charge'],
        ['ui_tqsd_hysw', 'gold', 'circle'],
        ['ui_tqsd_jh', 'gold', 'burst'],
        ['ui_tqsd_yrsw', 'fire', 'circle'],
        ['ui_xuanwo_purple', 'thunder', 'circle'],
        ['ui_xuanwo_red', 'blood', 'circle'],
        ['w_boss01_atk2_hit', 'ice', 'hit'],
        ['w_boss01_dimian', 'ice', 'circle'],
        ['w_boss01_dimian2', 'ice', 'quake'],
        ['w_boss01_quan', 'ice', 'circle'],
        ['yunshi_hit', 'fire', 'boom'],
        ['zhuanzhi_01', 'gold', 'charge'],
        ['zhuanzhi_02', 'gold', 'burst'],
        ['zhuanzhi_03', 'gold', 'aura'],
        ['zhuanzhi_04', 'gold', 'burst'],
      ] as const
    ).map(([name, theme, manner]) => [TIMED + name, eff(theme, manner)]),
  ),
  '2d/animNode/prefab/486_tqdj_glow': eff('gold', 'circle'),
};

/** Skeletons that stand in the battle's own prefabs. */
export const EFFECT_SKELETONS: Readonly<Plans> = {
  '2d/spine/duShe_d/duShe': clips('poison', { come: 'puff', idle: 'ghost', atk: 'burst', out: 'puff' }),
  '2d/spine/huoKuLou_d/huoKuLou': clips('fire', { idle: 'ghost', move: 'ghost', atk: 'boom' }),
  '2d/spine/baiGui_d/baiGui': clips('dark', {
    idle: 'ghost',
    move: 'ghost',
    atk: 'burst',
    xunhuan: 'ghost',
    bao: 'burst',
  }),
  '2d/spine/dianHuoHua_d/dianHuoHua': clips('thunder', { idle: 'bolt', xunhuan: 'bolt' }, 0.8),
  '2d/spine/prop4_d/prop4': clips('fire', { xunhuan: 'fire' }, 1.5),
  '2d/spine/prop6_d/prop6': clips('poison', { nianye: 'smoke' }, 1.3),
  '2d/spine/prop10_d/prop10': clips('dark', {
    chuxian: 'puff',
    xiaoshi: 'puff',
    zzguanghuan: 'circle',
    baozha: 'boom',
  }),
  '2d/spine/prop14_d/prop14': clips('gold', { skill: 'aura' }),
  '2d/spine/prop15_d/prop15': clips('base', { skill: 'aura' }),
  '2d/spine/dj_12_d/dj_12': clips('ice', { xishou: 'shield' }),
};
