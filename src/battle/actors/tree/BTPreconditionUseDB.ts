/*
 * Looks its entry up at each read; without a database the value is undefined.
 */
import { BTPrecondition } from './BTPrecondition';

export class BTPreconditionUseDB extends BTPrecondition {
  constructor(readonly _dataToCheck: string) {
    super();
  }

  protected get value(): unknown {
    return this.database?.getData(this._dataToCheck);
  }
}
