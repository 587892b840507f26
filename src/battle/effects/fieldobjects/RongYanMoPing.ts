/*
 * Describes the lava bottle as data: one row for its blast, one for the burning ground, both
 * pointing into the prop skill's parameters.
 */
import type { BlastRow } from './BlastObject';
import { GroundObject, type GroundRow } from './GroundObject';

/** The lava bottle. */
export class RongYanMoPing extends GroundObject {
  /**
   * With `ratio: [2, 7]`, a parameter 2 of 2 and a parameter 7 of 3 give 6 when strengthened.
   */
  protected readonly blast: BlastRow = {
    origin: 'MOLY_BALL',
    element: 'FIRE',
    effect: '2d/animNode/prefab/517_daoju_huo',
    size: [0, 8],
    ratio: [2, 7],
  };
  protected readonly ground: GroundRow = {
    clip: 'xunhuan',
    baseWidth: 170,
    baseHeight: 80,
    size: [1, 9],
    ratio: [3],
    duration: [4],
    blastLayers: [5],
    layerChance: [6],
    abnormal: 'BURN',
    draw: '熔岩魔瓶',
  };

  override loadRes(): void {
    this.loadPrefab('game/effProp/prop4');
  }

  getBurnXRange(): number {
    return this.groundXRange;
  }
  getBurnYRange(): number {
    return this.groundYRange;
  }
}
