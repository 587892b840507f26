import { Actor } from '../Actor';

/** A thing in a room that one can stand in front of or behind. */
export class DECORATE extends Actor {
  override loadBaseData(): void {
    this.type = 'STATIC_ZINDEX';
  }
  override loadRes(): void {
    this.createResNode();
  }
}
