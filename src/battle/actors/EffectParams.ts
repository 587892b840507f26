import type { ACTOR_CATEGORY, LIFE_EFFECT_MODE } from '../../config/Const';
import type { Actor } from './Actor';
import type { Point } from './Point';

/** The pooled record with which every battle effect is asked for. */
export interface EffectParams {
  category?: ACTOR_CATEGORY;
  prefab?: string;
  /** Seconds; −1 is endless. */
  life?: number;
  mode?: LIFE_EFFECT_MODE;
  followActor?: Actor;
  offsetPos: Point;
  pos: Point;
  sokectNode?: Point;
  speed?: number;
  bFadeIn?: boolean;
  bFadeOut?: boolean;
  bNoUseEffPool?: boolean;
}

/** What a caller says of an effect; the rest has defaults. */
export interface EffectRequest {
  prefab: string;
  /** Default: `EFFECT`. */
  category?: ACTOR_CATEGORY;
  /** Seconds; default −1, endless. */
  life?: number;
  /** Default: `FOLLOW_ACTOR`, or `FIX_POS` when a position is given. */
  mode?: LIFE_EFFECT_MODE;
  /** Default: the actor that asks. */
  followActor?: Actor;
  offsetX?: number;
  offsetY?: number;
  pos?: Readonly<Point>;
  speed?: number;
  bFadeIn?: boolean;
  bFadeOut?: boolean;
  bNoUseEffPool?: boolean;
}
