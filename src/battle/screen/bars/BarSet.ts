import type { GComponent } from '../../../platform/toolkit/GComponent';
import { SparkCustomPool } from '../../../ui/feedback/SparkCustomPool';
import type { FightActor } from '../../actors/fight/FightActor';
import type { ActorBarBase } from './ActorBarBase';

const NO_OFFSET = { x: 0, y: 0 };

/** The bars of one kind: one for each living fighter that has been given one, and a pool of the others. */
export class BarSet<A extends FightActor, B extends ActorBarBase<A>> {
  /** By the fighter's uuid. */
  readonly shown = new Map<number, { actor: A; bar: B }>();
  private readonly pool: SparkCustomPool<B>;

  constructor(
    barClass: new () => B,
    private readonly layer: GComponent,
  ) {
    this.pool = new SparkCustomPool(barClass);
  }

  give(actor: A): void {
    if (this.shown.has(actor.uuid)) return;
    const bar = this.layer.addChild(this.pool.get());
    bar.fillData(actor, NO_OFFSET);
    this.shown.set(actor.uuid, { actor, bar });
  }

  update(dt: number): void {
    for (const [uuid, { actor, bar }] of this.shown) {
      if (!actor._bDestoryed && actor.resNode && !actor.bDead) {
        bar.tryUpdate(dt);
        continue;
      }
      bar.removeFromParent();
      this.pool.put(bar);
      this.shown.delete(uuid);
    }
  }

  destroy(): void {
    this.pool.destroy();
  }
}
