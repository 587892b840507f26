/*
 * Redraws on every update, with one `range` for all active children, so the circles follow
 * children that move.
 */
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { RangeGuide } from './RangeGuide';

export class MapAttackChildRangeShow extends RangeGuide {
  override update(): void {
    this.graphics.clear();
    for (const child of this.node.children) if (child.active) this.drawCircle(child);
  }
}

registerComponent('MapAttackChildRangeShow', MapAttackChildRangeShow);
