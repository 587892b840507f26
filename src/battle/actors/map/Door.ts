/*
 * Shows a door that idles until the controller's current fighting hero is close, then plays its
 * opening clip.
 */
import { Actor } from '../Actor';

const REACH_X = 150;

/** Opens for good once a hero comes near. */
export class Door extends Actor {
  override loadBaseData(): void {
    this.type = 'STATIC_ZINDEX';
  }

  override loadRes(): void {
    const { name } = this;
    this.createResNode((node) => this.setSkeletonUrl(node, name));
    this.setLogicSkeletonUrl(this.createLogicNode(), name, () => this.setAnimation('idle', true, 1, true));
  }

  override update(dt: number): void {
    super.update(dt);
    const role = this.controller.getCurFightingRole();
    // Only the sideways distance counts: 149 opens it, 150 does not.
    if (role && Math.abs(role.x - this.x) < REACH_X) this.setAnimation('open', false, 1, false);
  }
}
