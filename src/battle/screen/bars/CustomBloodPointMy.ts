/*
 * Marks the hero with a pointer that follows like a bar but shows no HP, hides while the hero is
 * inactive and fades by the shared rule for blood bars.
 */
import { bound, pages, view } from '../../../ui/view';
import type { FightActor } from '../../actors/fight/FightActor';
import { ActorBarBase } from './ActorBarBase';

/** Tells the player's own hero from the ally. */
@view
export class CustomBloodPointMy extends bound(ActorBarBase, 'ui://game/CustomBloodPointMy', {
  CC_ctrlBShowToughness: pages(2),
}) {
  protected refresh(hero: FightActor): void {
    this.visible = hero.active;
    this.fadeWith(hero);
  }
}
