import { Actor } from '../Actor';

/** A picture of the ground, or in front of everybody. It keeps the order that its room gave it. */
export class Background extends Actor {
  override loadBaseData(): void {
    this.type = 'STATIC_CLEAN';
  }
  override loadRes(): void {
    this.createResNode();
  }
  override tryUpdateZIndex(): void {}
}
