export type Listener = (...args: any[]) => void;

interface Entry {
  readonly fn: Listener;
  readonly owner: unknown;
  readonly once: boolean;
  removed: boolean;
}

/**
 * Listeners by event name, called at once and in the order they were added.
 * A listener that is added during an emission waits for the next one; one that is removed is not called any more.
 */
export class EventHub {
  private readonly entries = new Map<string, readonly Entry[]>();

  /** The same function with the same owner is held once. */
  on(name: string, fn: Listener, owner?: unknown): void {
    this.add(name, fn, owner, false);
  }
  once(name: string, fn: Listener, owner?: unknown): void {
    this.add(name, fn, owner, true);
  }

  /** Removes one listener, or all of a name when no function is given. */
  off(name: string, fn?: Listener, owner?: unknown): void {
    const list = this.entries.get(name);
    if (!list) return;
    const kept = list.filter((entry) => {
      const hit = (!fn || entry.fn === fn) && (owner === undefined || entry.owner === owner);
      if (hit) entry.removed = true;
      return !hit;
    });
    if (kept.length) this.entries.set(name, kept);
    else this.entries.delete(name);
  }

  /** Removes every listener of an owner, or all there are. */
  offAll(owner?: unknown): void {
    for (const name of [...this.entries.keys()]) this.off(name, undefined, owner);
  }

  has(name: string): boolean {
    return this.entries.has(name);
  }

  emit(name: string, ...args: any[]): void {
    const list = this.entries.get(name);
    if (!list) return;
    for (const entry of list) {
      if (entry.removed) continue;
      if (entry.once) this.off(name, entry.fn, entry.owner);
      try {
        entry.fn.apply(entry.owner, args);
      } catch (error) {
        console.error(error);
      }
    }
  }

  private add(name: string, fn: Listener, owner: unknown, once: boolean): void {
    const list = this.entries.get(name) ?? [];
    if (list.some((entry) => entry.fn === fn && entry.owner === owner)) return;
    this.entries.set(name, [...list, { fn, owner, once, removed: false }]);
  }
}
