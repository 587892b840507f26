import type { XY } from '../../../platform/math/points';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { FightActor } from '../../actors/fight/FightActor';
import { fieldToLayer } from '../fieldToLayer';

/** A widget that stands over a fighter's head and goes where the fighter goes. */
export abstract class ActorBarBase<A extends FightActor = FightActor> extends CustomComponentBase {
  actor: A | undefined;
  /** Added to the bar's place above the fighter, in units of the screen; y runs up. */
  offset: Readonly<XY> = { x: 0, y: 0 };

  @CustomComponentBase.requireResourceLoaded
  fillData(actor: A, offset: Readonly<XY>): void {
    this.actor = actor;
    this.offset = offset;
    this.onFilled(actor);
  }

  /** Once a logic step. */
  @CustomComponentBase.requireResourceLoaded
  tryUpdate(_dt: number): void {
    const { actor, parent, offset } = this;
    if (!actor?.resNode || !parent) return;
    this.refresh(actor);
    if (!this.visible) return;
    const { x, y } = fieldToLayer(actor, parent);
    const { shownScale } = actor.controller.cameraSystem;
    this.setPosition(x + offset.x, y - offset.y - actor.bloodHeight / shownScale);
    this.sortingOrder = actor.zIndex;
  }

  protected onFilled(_actor: A): void {}
  protected abstract refresh(actor: A): void;

  protected fadeWith(actor: A): void {
    this.alpha = actor.bShowBloodBar && !actor.bDead ? 1 : 0;
  }
}
