import { registerComponent } from '../../../platform/engine/componentRegistry';
import { stored } from '../../../platform/engine/stored';
import { Vec2 } from '../../../platform/math/Vec2';
import { RangeGuide } from './RangeGuide';

export const RANGE_SHAPE = { circle: 0, square: 1 } as const;

/** On a fight position, its range is the distance at which the fight starts. */
export class MapAttackRangeShow extends RangeGuide {
  /** A `RANGE_SHAPE`. Its tip for authors: 0圆 1矩形 */
  @stored type: number = RANGE_SHAPE.circle;
  /** Moves only the square. */
  @stored offSetY = 0;
  private drawn = { range: 0, offSetY: 0 };

  override update(): void {
    const { range, offSetY, graphics } = this;
    if (range === this.drawn.range && offSetY === this.drawn.offSetY) return;
    this.drawn = { range, offSetY };
    graphics.clear();
    if (this.node.active && this.type === RANGE_SHAPE.circle) {
      this.drawCircle(Vec2.ZERO);
      return;
    }
    graphics.rect(-range, -range + offSetY, 2 * range, 2 * range);
    graphics.fill();
    graphics.stroke();
  }
}

registerComponent('MapAttackRangeShow', MapAttackRangeShow);
