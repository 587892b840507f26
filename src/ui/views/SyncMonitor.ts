/*
 * Lets code wait for a value without knowing whether it is there yet. Registering writes the value
 * onto the container first and then offers it to those who wait for that name; monitoring looks at
 * the container first and joins the queue only if the present value does not do.
 */
import { guard } from '../../platform/engine/guard';
import { ccIsValid } from '../../platform/engine/validity';

type Waiter = (value: any) => void;

/** Named values of a view that come later. Each is kept as a field of the view itself. */
export class SyncMonitor {
  private readonly waiters = new Map<string, Waiter[]>();

  constructor(private readonly container: object) {}

  registerAsyncValue(name: string, value: unknown): void {
    Object.assign(this.container, { [name]: value });
    // Walks a copy, because a waiter that is served takes itself off the list meanwhile.
    for (const waiter of [...(this.waiters.get(name) ?? [])]) guard(() => waiter(value));
  }
  unregisterAsyncValue(name: string): void {
    this.registerAsyncValue(name, undefined);
  }
  getCurrentAsyncValue(name: string): any {
    return (this.container as Record<string, any>)[name];
  }

  /** Calls back once: now, or when the value becomes the wanted one, or one that passes the test. */
  monitorAsyncValue(name: string, expected: unknown, callback: Waiter): void {
    if (typeof callback !== 'function') {
      console.warn('SyncMonitor.monitorAsyncValue callback not function!');
      return;
    }
    const passes = (value: unknown): boolean => {
      if (typeof expected === 'function') return !!expected(value);
      // Null and undefined count as equal, so waiting for null is over at once while the field is
      // unset.
      return (expected ?? null) === (value ?? null);
    };
    const current = this.getCurrentAsyncValue(name);
    if (passes(current)) {
      callback(current);
      return;
    }
    const waiter = (value: unknown): void => {
      const list = this.waiters.get(name) ?? [];
      // A callback may register the same name again. That inner round can serve a waiter which the
      // outer copy still holds, and this check keeps it from being called twice.
      if (!list.includes(waiter) || !passes(value)) return;
      list.splice(list.indexOf(waiter), 1);
      callback(value);
    };
    const list = this.waiters.get(name);
    if (list) list.push(waiter);
    else this.waiters.set(name, [waiter]);
  }
  monitorAsyncValueExists(name: string, callback: Waiter): void {
    this.monitorAsyncValue(name, (value: unknown) => value !== undefined && value !== null, callback);
  }
  monitorAsyncValueValid(name: string, callback: Waiter): void {
    this.monitorAsyncValue(name, ccIsValid, callback);
  }
}
