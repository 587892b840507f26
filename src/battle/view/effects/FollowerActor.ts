/*
 * Base classes for actors that depend on another one. Each update runs the actor's own logic, then
 * `follow`, and then ends the follower if its actor is no longer valid. `HeadActor` fills in
 * `follow` to stay over the actor's head.
 */
import { ACTOR_CATEGORY, ACTOR_TYPE } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import { Actor } from '../../actors/Actor';

/** Accompanies an actor and ends with it. */
export abstract class FollowerActor extends Actor {
  constructor(
    readonly followActor: Actor,
    parent: Actor['parent'],
    nameEnd = '',
  ) {
    super(followActor.name + nameEnd, ACTOR_CATEGORY.NONE, '0', parent, Actor.NEXT_EFFECT_ONLY_UUID);
  }

  override loadBaseData(): void {
    this.type = ACTOR_TYPE.EFFECT_DYNAMIC;
  }

  override update(dt: number): void {
    super.update(dt);
    this.follow();
    if (!this.followActor.bCallerValid) this.destroy();
  }

  override get drawnAside(): Readonly<XY> | undefined {
    return this.followActor.drawnAside;
  }

  protected follow(): void {}
}

type Carrier = Actor & { bloodHeight?: number; bShowBloodBar?: boolean; bDead?: boolean };

/** Stands over the actor's head, before everything of his. */
export abstract class HeadActor extends FollowerActor {
  /**
   * `declare` narrows the type without creating a field, which could otherwise overwrite what the
   * base constructor stored.
   */
  declare readonly followActor: Carrier;

  constructor(
    followActor: Actor,
    readonly offset: Readonly<XY>,
    parent: Actor['parent'],
    nameEnd: string,
  ) {
    super(followActor, parent, nameEnd);
  }

  protected override follow(): void {
    const { followActor, offset } = this;
    // An actor at y 100 with a `bloodHeight` of 80 and an offset of 10 puts this at 190. Actors
    // without that height count as 0.
    this.setPosition(followActor.x + offset.x, followActor.y + (followActor.bloodHeight ?? 0) + offset.y);
    this.opacity = followActor.opacity;
  }

  override tryUpdateZIndex(): void {
    // One above a `LifeEffect` that follows the same actor in front, which takes his `zIndex` plus
    // 1.
    this.zIndex = this.followActor.zIndex + 2;
  }
}
