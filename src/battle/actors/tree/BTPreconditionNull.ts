/*
 * Asks whether a database entry is absent, treating undefined and null alike; 0 and false count as
 * present.
 */
import { type MemberOf, numbers } from '../../../config/enumerations';
import { BTPreconditionUseDB } from './BTPreconditionUseDB';

export const NullFunction = numbers({ NotNull: 1, Null: 2 });
export type NullFunction = MemberOf<typeof NullFunction>;

export class BTPreconditionNull extends BTPreconditionUseDB {
  constructor(
    key: string,
    readonly func: NullFunction,
  ) {
    super(key);
  }

  override check(): boolean {
    const absent = this.value === undefined || this.value === null;
    // Null returns absent as it is, NotNull its opposite.
    return absent === (this.func === NullFunction.Null);
  }
}
