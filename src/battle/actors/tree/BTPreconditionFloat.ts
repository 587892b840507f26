/*
 * Compares a number in the database with a fixed right-hand side, using the operator chosen at
 * construction. The operators sit in a table keyed by FloatFunction.
 */
import { type MemberOf, numbers } from '../../../config/enumerations';
import { BTPreconditionUseDB } from './BTPreconditionUseDB';

export const FloatFunction = numbers({
  LessThan: 1,
  LessThanOrEqualTo: 2,
  GreaterThan: 3,
  GreaterThanOrEqualTo: 4,
  EqualTo: 5,
});
export type FloatFunction = MemberOf<typeof FloatFunction>;

const COMPARE: Readonly<Record<FloatFunction, (value: number, rhs: number) => boolean>> = {
  [FloatFunction.LessThan]: (value, rhs) => value < rhs,
  [FloatFunction.LessThanOrEqualTo]: (value, rhs) => value <= rhs,
  [FloatFunction.GreaterThan]: (value, rhs) => value > rhs,
  [FloatFunction.GreaterThanOrEqualTo]: (value, rhs) => value >= rhs,
  [FloatFunction.EqualTo]: (value, rhs) => value === rhs,
};

export class BTPreconditionFloat extends BTPreconditionUseDB {
  constructor(
    key: string,
    readonly rhs: number,
    readonly func: FloatFunction,
  ) {
    super(key);
  }

  override check(): boolean {
    const { value } = this;
    // The type is tested first: an absent or non-numeric entry fails whatever the operator is, and
    // text such as "2" is not converted.
    return typeof value === 'number' && COMPARE[this.func](value, this.rhs);
  }
}
