/*
 * Describes a banner's picture and zone and lists the enemies inside that zone; it deals no blow
 * itself, but leaves the effect to whoever asks for the list.
 */
import { links } from '../../../core/links';
import type { FightActor } from '../../actors/fight/FightActor';
import { BannerObject } from './BannerObject';
import type { ZoneRow } from './ZoneObject';

/** The storm flag; its prop skill weakens the enemies in it. */
export class FengBaoQiZhi extends BannerObject {
  protected readonly prefab = 'game/effProp/prop15';
  protected override readonly zone: ZoneRow = {
    baseWidth: 300,
    baseHeight: 100,
    size: [0, 7],
    duration: [2, 8],
  };

  /**
   * Searches anew on each call, so the list fits the moment of asking.
   */
  getEnemiesInRange(): FightActor[] {
    return this.enemiesInBox(this.getRealXRange(), this.getRealYRange());
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    FengBaoQiZhi: typeof FengBaoQiZhi;
  }
}
links.FengBaoQiZhi = FengBaoQiZhi;
