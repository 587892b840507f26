/*
 * Hands out effects for the battle, taking an idle one of the same prefab when there is one and
 * otherwise building it and showing it through the battle. Spine effects and the other life
 * effects have separate pools with separate limits. An effect that is over comes back through
 * recycle, which either resets and keeps it or destroys it for good.
 */
import { LIFE_EFFECT_MODE } from '../../config/Const';
import type { EffectParams } from '../actors/EffectParams';
import type { GameController } from '../runtime/GameController';
import { EffSpine } from './effects/EffSpine';
import { LifeEffect } from './effects/LifeEffect';

type Pool<T> = Record<string, T[]>;

const EFFECT_POOL_MAX_SIZE = 2;
const SPINE_POOL_MAX_SIZE = 100;

/** Makes the battle's effects and keeps the idle ones, by prefab. */
export class EffectPools {
  readonly lifeEffectPool: Pool<LifeEffect> = {};
  private readonly effSpinePool: Pool<EffSpine> = {};

  constructor(private readonly battle: GameController) {}

  addEffect(params: EffectParams): LifeEffect {
    // With bNoUseEffPool set a new effect is built even if an idle one waits. Spine effects do not
    // look at this flag.
    const idle = params.bNoUseEffPool ? undefined : this.lifeEffectPool[params.prefab!]?.pop();
    if (!idle) return this.show(new LifeEffect('effect', 'effect', this.battle.root), params);
    idle.reuse(params);
    return idle;
  }

  addSpineEff(params: EffectParams): EffSpine {
    const idle = this.effSpinePool[params.prefab!]?.pop();
    const effect = idle ?? this.show(new EffSpine('EffSpine', 'EffSpine', this.battle.root), params);
    idle?.reuse(params);
    // New and reused effects both pass through here, so a reused one does not stay where it last
    // played.
    this.place(effect, params);
    return effect;
  }

  /**
   * The limit counts idle effects per prefab, not those in play. With two plain effects of a
   * prefab idle, a third one that comes back is destroyed.
   */
  recycle(effect: LifeEffect, prefab: string): void {
    const bSpine = effect instanceof EffSpine;
    const pool: Pool<LifeEffect> = bSpine ? this.effSpinePool : this.lifeEffectPool;
    const idle = (pool[prefab] ??= []);
    if (idle.length >= (bSpine ? SPINE_POOL_MAX_SIZE : EFFECT_POOL_MAX_SIZE)) {
      effect.realDestroy();
      return;
    }
    effect.reset();
    idle.push(effect);
  }

  clear(): void {
    for (const pool of [this.lifeEffectPool, this.effSpinePool]) {
      for (const prefab of Object.keys(pool)) {
        for (const effect of pool[prefab]) effect.realDestroy();
        delete pool[prefab];
      }
    }
  }

  private show<T extends LifeEffect>(effect: T, params: EffectParams): T {
    effect.controller = this.battle;
    effect.setParam(params);
    this.battle.initActorShow(effect);
    return effect;
  }

  /**
   * In other modes, or when there is no actor to follow, the position is left untouched.
   */
  private place(effect: EffSpine, { mode, pos, followActor, offsetPos }: EffectParams): void {
    const { FIX_POS, NONE, FOLLOW_ACTOR, FOLLOW_ACTOR_BACK } = LIFE_EFFECT_MODE;
    if (mode === FIX_POS || mode === NONE) effect.setPosition(pos.x, pos.y);
    else if (followActor && (mode === FOLLOW_ACTOR || mode === FOLLOW_ACTOR_BACK)) {
      effect.setPosition(followActor.x + offsetPos.x, followActor.y + offsetPos.y);
    }
  }
}
