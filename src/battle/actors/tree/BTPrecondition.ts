/*
 * A condition that holds unless check is overridden; tick reports a failed check as Running.
 */
import { BTResult } from './BTResult';
import type { Database } from './Database';

export class BTPrecondition {
  database: Database | undefined;

  check(): boolean {
    return true;
  }

  tick(_dt: number): BTResult {
    return this.check() ? BTResult.Ended : BTResult.Running;
  }
}
