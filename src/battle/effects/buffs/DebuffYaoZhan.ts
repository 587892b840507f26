import { BuffBase } from '../BuffBase';

/** Endless. Parameter: damage-taken factor. */
export class DebuffYaoZhan extends BuffBase {
  protected override hitFactor(): number {
    return this.num(0);
  }
}
