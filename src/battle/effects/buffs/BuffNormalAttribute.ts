/*
 * Changes one attribute, chosen by the first parameter, by a fixed amount or by a share of its
 * base value.
 */
import type { ATTRIBUTE } from '../../../config/Const';
import { BuffBase } from '../BuffBase';

const FIXED = 0;
const MULTIPLY = 1;

/** Parameters: attribute, value, life, kind of value. */
export class BuffNormalAttribute extends BuffBase {
  static override readonly rules = { life: 2 };

  override onSetParam(): void {
    this.markAttributes();
    this.adds = { [this.params[0] as ATTRIBUTE]: (base: number) => this.valueOn(base) };
    super.onSetParam();
  }

  private valueOn(base: number): number {
    // The NaN default equals neither constant, so without a kind the buff adds 0. With MULTIPLY, a
    // base of 200 and a value of 0.1 add 20.
    const kind = this.num(3, Number.NaN);
    if (kind === FIXED) return this.num(1);
    return kind === MULTIPLY ? base * this.num(1) : 0;
  }
}
