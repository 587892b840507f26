import type { Actor } from '../../../actors/Actor';

const UNKNOWN_S = 0.5;

/** How long the clip of an effect's skeleton plays. It comes from the battle data, so it is the same undrawn. */
export function effectSeconds({ gameContext }: Actor, skeleton: string, clip = 'skill'): number {
  return gameContext.getSpineAnimTime(`2d/spine/${skeleton}_d/${skeleton}`, clip) || UNKNOWN_S;
}
