/*
 * Compares the truthiness of a database entry with rhs; an absent entry counts as false.
 */
import { BTPreconditionUseDB } from './BTPreconditionUseDB';

export class BTPreconditionBool extends BTPreconditionUseDB {
  constructor(
    key: string,
    readonly rhs: boolean,
  ) {
    super(key);
  }

  override check(): boolean {
    return Boolean(this.value) === this.rhs;
  }
}
