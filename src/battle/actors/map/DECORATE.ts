import { Actor } from '../Actor';

/** A thing that stands in a room, and behind whom one can stand. */
export class DECORATE extends Actor {
  override loadBaseData(): void {
    this.type = 'STATIC_ZINDEX';
  }
  override loadRes(): void {
    this.createResNode();
  }
}
