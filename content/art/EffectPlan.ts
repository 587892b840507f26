import type { Part } from './drawing';
import type { EffectManner, Layer } from './effectManners';
import type { Theme } from './effectParts';

/** A layer that may also show one of the plan's own pictures. */
export interface OwnLayer extends Omit<Layer, 'part'> {
  part: string;
  /** Its width over time, in place of the size. */
  wide?: Layer['alpha'];
}

/** A manner that is written for one effect alone. */
export interface OwnManner {
  seconds: number;
  bEndless?: boolean;
  layers: readonly OwnLayer[];
}

/** Pictures that only one family shows, and the path of their sheet. */
export interface OwnPictures {
  path: string;
  parts: Readonly<Record<string, Part>>;
}

/** A skeleton made of lights: its clips and what each of them looks like. */
export interface EffectPlan {
  theme: Theme;
  clips: Readonly<Record<string, EffectManner | OwnManner>>;
  pictures?: OwnPictures;
  /** The element of each clip whose element is not `theme`. */
  themes?: Readonly<Record<string, Theme>>;
  size?: number;
  /** Seconds for which a clip shows nothing: it starts with a cast, and its blow falls later. */
  delays?: Readonly<Record<string, number>>;
  /** Clips that the battle puts at half the height of a fighter, and that are to stand on his feet. */
  onBody?: readonly string[];
  /** Where its skeleton lies, when battles know that path. */
  skeleton?: string;
}

/** By the path of the prefab, or of the skeleton. */
export type EffectPlans = Readonly<Record<string, EffectPlan>>;

export const eff = (theme: Theme, skill: EffectManner, size = 1, skeleton?: string): EffectPlan => ({
  theme,
  clips: { skill },
  size,
  skeleton: skeleton && `2d/spine/${skeleton}_d/${skeleton}`,
});
export const clips = (theme: Theme, all: EffectPlan['clips'], size = 1): EffectPlan => ({
  theme,
  clips: all,
  size,
});
export const onBody = (plan: EffectPlan): EffectPlan => ({ ...plan, onBody: Object.keys(plan.clips) });
/** The same effect under several endings, each of its own element. */
export const each = (
  path: string,
  themes: Readonly<Record<string, Theme>>,
  plan: (theme: Theme, ending: string) => EffectPlan,
): EffectPlans =>
  Object.fromEntries(Object.entries(themes).map(([ending, theme]) => [path + ending, plan(theme, ending)]));

export const ROLE = 'game/effRoleAtk/';
export const MONSTER = 'game/effMonsterAtk/';
export const PROP = 'game/effProp/';
export const RUNE = 'game/effRune/';
export const TIMED = '2d/animNode/prefab/517_';

/** Effects that play once and go, by the end of their path. */
export const timed = (
  plans: Readonly<Record<string, readonly [Theme, EffectManner, size?: number]>>,
): EffectPlans =>
  Object.fromEntries(Object.entries(plans).map(([name, plan]) => [TIMED + name, eff(...plan)]));
