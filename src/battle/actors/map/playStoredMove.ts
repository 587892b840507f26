import type { Actor } from '../Actor';

/** Plays the clip named by the blackboard's "tempMoveAnim", or the usual one. */
export function playStoredMove(actor: Actor): void {
  actor.setAnimation(actor.database?.getData<string>('tempMoveAnim') || 'move', false, 1, true);
}
