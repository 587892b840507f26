/*
 * On start, gives a square guide of range 200, so 400 units a side, to those children of its node
 * that have no guide yet; the others keep their settings.
 */
import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { MapAttackRangeShow, RANGE_SHAPE } from './MapAttackRangeShow';

export class ComAddMapAttackRangeShow extends Component {
  override start(): void {
    for (const child of this.node.children) {
      if (child.getComponent(MapAttackRangeShow)) continue;
      Object.assign(child.addComponent(MapAttackRangeShow), { range: 200, type: RANGE_SHAPE.square });
    }
  }
}

registerComponent('ComAddMapAttackRangeShow', ComAddMapAttackRangeShow);
