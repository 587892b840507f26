import { ccIsValid } from '../../platform/engine/validity';
import type { SyncMonitor } from './SyncMonitor';

interface Waiting {
  readonly monitor: SyncMonitor;
}
type Method = (this: any, ...args: any[]) => any;
type Decorator = <M extends Method>(method: M, context: ClassMethodDecoratorContext) => M;

const wrapped = new WeakSet<Method>();

/** Makes a decorator for methods whose calls wait, in their order, until a value of the view is there. */
export function requireValue(name: string, expected: unknown, dropOnceDisposed = false): Decorator {
  return <M extends Method>(method: M): M => {
    if (wrapped.has(method)) return method;
    const waiting = function (this: Waiting, ...args: any[]): any {
      let answer: unknown;
      this.monitor.monitorAsyncValue(name, expected, () => {
        if (!dropOnceDisposed || ccIsValid(this)) answer = method.apply(this, args);
      });
      return answer;
    };
    wrapped.add(waiting);
    return waiting as M;
  };
}

/**
 * For methods of views: a call made before the view has loaded runs once it has; one on a disposed view is dropped.
 * It gives a result only when it runs at once.
 */
export const requireResourceLoaded: Decorator = requireValue('bResourceLoaded', true, true);
