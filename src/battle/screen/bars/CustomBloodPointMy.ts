import { GController } from '../../../platform/toolkit/GController';
import { view } from '../../../ui/view';
import type { FightActor } from '../../actors/fight/FightActor';
import { ActorBarBase } from './ActorBarBase';

/** Tells the player's own hero from the ally. */
@view('ui://game/CustomBloodPointMy', { CC_ctrlBShowToughness: GController })
export class CustomBloodPointMy extends ActorBarBase {
  declare ctrlBShowToughness: GController;

  protected refresh(hero: FightActor): void {
    this.visible = hero.active;
    this.fadeWith(hero);
  }
}
