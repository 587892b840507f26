/*
 * Plans the effects of the weapon skills for every look a skill comes in. Small tables map the
 * look in a prefab's path to a theme, and each, numbered and named turn them into the paths and
 * names wanted, so one rule covers a whole family. The rune bullets and ghost trails are exported
 * as lists of their own, and the bullets' plans are also entered among the skeletons.
 */
import { clips, type EffectPlans, each, eff, ROLE, timed } from '../EffectPlan';
import type { Theme } from '../effectParts';

/**
 * Keys in this and the next tables are the looks as prefab paths spell them, and values are
 * themes. The two can differ, as lei does from thunder here.
 */
const RISING = { base: 'base', lei: 'thunder', ice: 'ice' } as const;
/**
 * The plain look takes the dark theme here, though the same key means base in RISING and earth in
 * WAVES.
 */
const FLASHES = { base: 'dark', poison: 'poison', fire: 'fire' } as const;
const WAVES = { base: 'earth', ice: 'ice', fire: 'fire' } as const;
/**
 * Used for the gate prefabs and again for the wraith skeletons, so a new look adds an entry to
 * both.
 */
const GHOSTS = { base: 'dark', poison: 'poison', thunder: 'thunder' } as const;
/**
 * The place in this list is the number of the strike, counted from 1: wuLianZhan_thunder_4 gets
 * passingCutDown. Reordering it changes which prefab gets which cut.
 */
const STRIKES = ['passingCut', 'passingCutUp', 'passingCut', 'passingCutDown', 'passingStar'] as const;

/** Skeletons name two of the looks otherwise than prefabs do. */
const named = (look: string): string => ({ base: 'jichu', poison: 'du' })[look] ?? look;
/** Themes by the ends of paths in which a number follows the look. */
const numbered = (n: number, themes: Readonly<Record<string, Theme>>): Record<string, Theme> =>
  Object.fromEntries(Object.entries(themes).map(([look, theme]) => [`${look}_${n}`, theme]));

/** These bullets strike, so their prefabs have bodies; pets add the second and the third blade. */
export const RUNE_BULLETS = Object.entries({ base: 'gold', ice: 'ice', poison: 'poison' } as const).flatMap(
  ([look, theme]) =>
    (['runeBlade', 'runeBlade2', 'runeBlade3'] as const).map((manner, i) => ({
      prefab: `${ROLE}fuWenZhiLiBullet_${look}${i ? `_${i + 1}` : ''}`,
      skeleton: `art/${manner}_${theme}`,
      plan: eff(theme, manner, 1 + i * 0.15),
    })),
);

/** The bands that ghosts leave behind, by their prefabs. */
export const GHOST_TRAILS: Readonly<Record<string, Theme>> = {
  '2d/animNode/prefab/517_baiguiyexing_zidan_jichu': 'dark',
  '2d/animNode/prefab/517_baiguiyexing_zidan_du': 'poison',
  '2d/animNode/prefab/517_baiguiyexing_zidan_dian': 'thunder',
};

/**
 * Paths use the look itself, but the last argument of eff needs the skeleton's spelling from
 * named. For the second lieDiZhan prefabs the number is cut off first: base_2 becomes base, then
 * jichu, and gives liedizhan_jichu02. Their clips follow the spread, so that the two named clips
 * replace the ones from eff.
 */
export const effects: EffectPlans = {
  ...each(`${ROLE}shengLongJi_`, numbered(1, RISING), (theme) =>
    clips(theme, { shangceng: 'rushWind', xiaceng: 'dust' }),
  ),
  ...each(`${ROLE}shengLongJi_`, numbered(2, RISING), (theme) => clips(theme, { shangceng: 'risingCut' })),
  ...each(`${ROLE}shengLongJi_`, numbered(3, RISING), (theme) => clips(theme, { xian: 'line' })),
  [`${ROLE}wuLianZhan_xuli`]: eff('base', 'charge', 1.1, 'role_xuli'),
  ...Object.fromEntries(
    (['base', 'fire', 'thunder'] as const).flatMap((theme) =>
      STRIKES.map((manner, i) => [`${ROLE}wuLianZhan_${theme}_${i + 1}`, eff(theme, manner)]),
    ),
  ),
  ...each(`${ROLE}guiYingShan_`, FLASHES, (theme, look) =>
    eff(theme, 'flashCuts', 1, `guiyingshan_${named(look)}`),
  ),
  ...each(`${ROLE}lieDiZhan_`, WAVES, (theme, look) =>
    eff(theme, look === 'fire' ? 'fireWave' : 'groundWave', 1, `liedizhan_${named(look)}`),
  ),
  ...each(`${ROLE}lieDiZhan_`, numbered(2, WAVES), (theme, ending) => ({
    ...eff(theme, 'spikeBed', 1, `liedizhan_${named(ending.replace('_2', ''))}02`),
    clips: { skill_bottom: 'spikeGround', skill_top: 'spikeBed' },
  })),
  ...each(`${ROLE}baiGuiYeXing_`, GHOSTS, (theme) =>
    clips(theme, { xunhuan: 'ghostGate', bao: 'ghostBurst' }),
  ),
  [`${ROLE}fuWenZhiLiBuff`]: clips('gold', { xuli: 'runeGather', xunhuan_xiaceng: 'runeCircle' }),

  // What pets add.
  ...timed({
    bgyx_hit_du: ['poison', 'hit', 1.4],
    bgyx_hit_jichu: ['dark', 'hit', 1.4],
    bgyx_hit_lei: ['thunder', 'hit', 1.4],
    gys_du: ['poison', 'hit', 2.4],
    gys_fire: ['fire', 'hit', 2.4],
    gys_jichu: ['dark', 'hit', 2.4],
    slj_ice_01: ['ice', 'circle', 3],
    slj_ice_02: ['ice', 'groundBlast'],
    slj_jichu_01: ['base', 'circle', 3],
    slj_jichu_02: ['base', 'groundBlast'],
    slj_lei_01: ['thunder', 'circle', 3],
    slj_lei_02: ['thunder', 'groundBlast'],
    wyz_fire: ['fire', 'crossCuts'],
    wyz_jichu: ['base', 'crossCuts'],
    wyz_lei: ['thunder', 'crossCuts'],
    san_du: ['poison', 'umbrella'],
    san_jichu: ['dark', 'umbrella'],
    san_lei: ['thunder', 'umbrella'],
  }),
};

/**
 * The nine bullet plans are keyed by manner and theme, not by look, so the plain look appears as
 * art/runeBlade_gold. Their prefabs are not among the effects above; whoever needs them reads
 * RUNE_BULLETS.
 */
export const skeletons: EffectPlans = {
  ...Object.fromEntries(
    Object.entries(GHOSTS).map(([look, theme]) => [
      `2d/spine/baiGui_${look}_d/baiGui_${look}`,
      clips(theme, { idle: 'wraith' }),
    ]),
  ),
  ...Object.fromEntries(RUNE_BULLETS.map(({ skeleton, plan }) => [skeleton, plan])),
};
