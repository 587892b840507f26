/*
 * Has two separate paths to damage: `getConsumeLayer` sets the price in layers of a strike by
 * `triggerHurt`, while `tryTriggerAtk` hits the enemies in its box at once, whatever their layers.
 */
import { LIFE_EFFECT_MODE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { LayerResonance } from './LayerResonance';
import { strikeWithLightning } from './resonanceBlows';

/**
 * Whole sides with the hero in the middle, so an enemy 150 above is out of reach.
 */
const BURST = { width: 640, height: 300 };

/** Turns deep electrification into lightning strikes. A weapon skill discharges into all enemies around the hero. */
export class SkillGongMingLei3 extends LayerResonance {
  @param(1) consumeLayer = 0;
  @param(2) factor = 0;
  @param(3) damageProb = 0;

  getConsumeLayer(): number {
    return this.consumeLayer;
  }

  triggerHurt(enemy: FightActor): void {
    strikeWithLightning(this, enemy, this.factor);
  }

  tryTriggerAtk(): void {
    if (!this.damageProb) return;
    const { actor } = this;
    actor.effect({
      prefab: '2d/animNode/prefab/517_dzjd',
      category: 'EFFECT_BACK',
      life: 3,
      mode: LIFE_EFFECT_MODE.NONE,
      pos: actor,
    });
    for (const enemy of this.controller.getEnemiesByRangeXAndY(actor, BURST.width, BURST.height)) {
      // Each enemy gets a new blow, since skills such as `SkillGongMingWu2` write into the
      // parameters of a blow before it lands.
      const blow = this.blow({
        factor: this.damageProb,
        origin: 'GONG_MING_LEI',
        hurtTypes: ['SKILL'],
        element: 'ELECTRIC',
        attackType: 'GROUP',
        skillType: 'MAIN_WEAPON',
      });
      actor.attackProcess(enemy, blow);
    }
  }
}
