/*
 * Gives the range guides their shared pen and circle. `graphics` is set only in `start`, so
 * subclasses draw from `update`, and one that overrides `start` must call this one first.
 */
import { Component } from '../../../platform/engine/Component';
import { Graphics } from '../../../platform/engine/Graphics';
import { stored } from '../../../platform/engine/stored';
import type { XY } from '../../../platform/math/points';
import { BLUE, MAGENTA } from '../drawing';

export const DEFAULT_FIGHT_RANGE = 300;
const LINE_WIDTH = 3;
const DOT_RADIUS = 5;

/** Shows the author of a room how far something reaches. */
export abstract class RangeGuide extends Component {
  @stored range = DEFAULT_FIGHT_RANGE;
  protected graphics!: Graphics;

  override start(): void {
    this.graphics = this.getComponent(Graphics) ?? this.node.addComponent(Graphics);
    Object.assign(this.graphics, { strokeColor: BLUE, fillColor: MAGENTA, lineWidth: LINE_WIDTH });
  }

  protected drawCircle({ x, y }: XY): void {
    const { graphics } = this;
    // The dot is filled before the large circle is added, so that circle is only outlined.
    graphics.circle(x, y, DOT_RADIUS);
    graphics.fill();
    graphics.circle(x, y, this.range);
    graphics.stroke();
  }
}
