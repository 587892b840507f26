import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { stopTweensOf, tween } from '../../platform/engine/Tween';
import { Vec3 } from '../../platform/math/Vec3';

/** Moves its node to and fro for ever. The console finds the node as `testNode`. */
export class TestMove extends Component {
  private readonly place = new Vec3();

  override start(): void {
    this.place.copy(this.node.position);
    tween(this.place).to(5, { x: 50, y: 50 }).to(10, { x: -50, y: -50 }).repeatForever().start();
    Object.assign(globalThis, { testNode: this.node });
  }

  override update(): void {
    this.node.setPosition(this.place);
  }

  override onDestroy(): void {
    stopTweensOf(this.place);
  }
}

registerComponent('TestMove', TestMove);
