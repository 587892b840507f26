/*
 * Sets the poison values for a blast and the soaked ground after it, and adds a slow that is
 * refreshed in every step on the ground. The number lists name places in the prop skill's
 * parameters, not amounts.
 */
import type { BlastRow } from './BlastObject';
import { GroundObject, type GroundRow } from './GroundObject';
import type { PropSkill } from './PropObject';
import { StayDebuff } from './StayDebuff';

/** The poison fruit: its acid slows whoever stands in it. */
export class DuBaoGuoShi extends GroundObject {
  acidSlowRatio = 0;
  private readonly slow = new StayDebuff('DebuffAcidSlow');
  protected readonly blast: BlastRow = {
    origin: 'POISON_FRUIT',
    element: 'POISON',
    effect: '2d/animNode/prefab/517_daoju_du',
    size: [0, 9],
    ratio: [2, 8],
  };
  protected readonly ground: GroundRow = {
    clip: 'nianye',
    baseWidth: 150,
    baseHeight: 66,
    size: [1, 10],
    ratio: [3],
    duration: [4],
    blastLayers: [6],
    layerChance: [7],
    abnormal: 'POISONING',
    draw: '毒爆果实',
  };

  override setParams(propSkill: PropSkill): void {
    super.setParams(propSkill);
    this.acidSlowRatio = this.param(5);
  }

  override loadRes(): void {
    this.loadPrefab('game/effProp/prop6');
  }

  override destroy(): void {
    // Enemies may still be slowed when the ground goes, so the slow is ended before the actor is.
    this.slow.end();
    super.destroy();
  }

  getAcidXRange(): number {
    return this.groundXRange;
  }
  getAcidYRange(): number {
    return this.groundYRange;
  }

  protected override onGround(): void {
    // Found by range around the middle, unlike the ground's own strikes, which use a box.
    const enemies = this.controller.getEnemiesByRange(this.position, this.groundRangeSize, false);
    this.slow.update(enemies, this.actor, this.acidSlowRatio);
  }
}
