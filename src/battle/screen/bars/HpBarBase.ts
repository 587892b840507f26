import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { withChildren } from '../../../ui/view';
import type { FightActor } from '../../actors/fight/FightActor';
import { percent, QUICK, trail } from '../trailing';
import { ActorBarBase } from './ActorBarBase';

/** A fighter's HP, and behind it what the last blows took. */
export abstract class HpBarBase<A extends FightActor = FightActor> extends withChildren(ActorBarBase, {
  cc_progressBarRed: GProgressBar,
  cc_progressBarBloodSlow: GProgressBar,
})<A> {
  /** The HP that the trailing bar shows. */
  cushowHp = 0;

  protected override onFilled(actor: A): void {
    this.cushowHp = actor.HP;
  }

  protected showHp(actor: A): void {
    const { hp, HP } = actor;
    this.cushowHp = trail(this.cushowHp, hp, QUICK);
    this.progressBarBloodSlow.value = percent(this.cushowHp, HP);
    this.progressBarRed.value = percent(hp, HP);
    this.fadeWith(actor);
  }
}
