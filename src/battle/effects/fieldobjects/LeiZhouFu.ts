/*
 * Adds a chance of a stun to a blast. The prop skill's parameters give the chance, the base time
 * and the extra time per electrify level; the hit hook rolls once, works out the time and lets the
 * owner apply the control.
 */
import { Const } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import { BlastObject, type BlastRow } from './BlastObject';
import type { PropSkill } from './PropObject';

/** The thunder charm: it may stun, the longer the more the enemy is electrified. */
export class LeiZhouFu extends BlastObject {
  vertogoRatio = 0;
  vertogoDuration = 0;
  electrifyLayerIncreaseDuration = 0;
  protected readonly blast: BlastRow = {
    origin: 'LIGHTNING_SPELL',
    element: 'ELECTRIC',
    effect: '2d/animNode/prefab/517_daoju_lei',
    size: [0, 6],
    ratio: [1, 5],
  };

  override setParams(propSkill: PropSkill): void {
    super.setParams(propSkill);
    this.vertogoRatio = this.param(2);
    this.vertogoDuration = this.param(3);
    this.electrifyLayerIncreaseDuration = this.param(4);
  }

  override tryUpdateZIndex(): void {
    this.zIndex = Const.MAX_ZINDEX;
  }

  protected override afterHit(enemy: FightActor): void {
    if (this.gameContext.qvMath.random('雷咒符') >= this.vertogoRatio) return;
    const layers = enemy.getAbnormalDebuff('ELECTRIFY')?.level ?? 0;
    const seconds = this.vertogoDuration + this.electrifyLayerIncreaseDuration * layers;
    // With 2 seconds of base time, 1 per layer and 3 layers, the stun lasts 5 seconds. An enemy
    // frozen for longer than that gets no stun.
    if (enemy.freezeDuration <= seconds) this.actor.addControlToEnemy('VERTIGO', enemy, seconds);
  }
}
