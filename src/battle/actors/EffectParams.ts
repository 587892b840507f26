import type { ACTOR_CATEGORY, LIFE_EFFECT_MODE } from '../../config/Const';
import type { XY } from '../../platform/math/points';
import type { Actor } from './Actor';

/** The pooled record with which every battle effect is asked for. */
export interface EffectParams {
  category?: ACTOR_CATEGORY;
  prefab?: string;
  /** Seconds; −1 is endless. */
  life?: number;
  mode?: LIFE_EFFECT_MODE;
  followActor?: Actor;
  offsetPos: XY;
  pos: XY;
  sokectNode?: XY;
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
  pos?: Readonly<XY>;
  speed?: number;
  bFadeIn?: boolean;
  bFadeOut?: boolean;
  bNoUseEffPool?: boolean;
}

export interface SpineEffectRequest extends EffectRequest {
  /** The clip to start with. */
  anim?: string;
  /** Default: true. */
  loop?: boolean;
  /** Default: 1. */
  animSpeed?: number;
  /** Default: an effect whose clip does not loop ends with it. */
  onEnd?: () => void;
}

/** A skeletal effect on the field. */
export interface SpineEffect extends Actor {
  playAnim(name: string, loop?: boolean, speed?: number, onEnd?: () => void): void;
}
