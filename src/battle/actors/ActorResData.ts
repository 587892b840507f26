import type { ACTOR_COMPONENT_TYPE } from '../../config/Const';
import type { SpriteType } from '../../platform/engine/Sprite';
import type { XY } from '../../platform/math/points';

/** What an actor is built from; room files store one for each placed actor. */
export interface ActorResData {
  name: string;
  /** Without a prefab the actor is built from its components. */
  prefabUrl?: string;
  components?: readonly ActorResComponent[];
}

type Kinds = typeof ACTOR_COMPONENT_TYPE;

export type ActorResComponent =
  | { type: Kinds['SPRITE']; data: { url: string; maskUrl?: string; type?: SpriteType } }
  | { type: Kinds['SKELETON']; data: { url: string; skinIndex?: number; animation: string } }
  | { type: Kinds['RIGIBODY2D']; data: { type: number; group?: number } }
  | { type: Kinds['POLYGONCOLLIDER']; data: { points: readonly XY[] } }
  | { type: Kinds['BOXCOLLIDER']; data: { width: number; height: number } };
