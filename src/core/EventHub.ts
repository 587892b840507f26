export type HubListener = (data: any) => void;

interface Entry {
  readonly listener: HubListener;
  readonly owner: unknown;
}

/** What `MsgHandler` needs of a dispatcher. */
export interface EventDispatcher {
  on(name: string, listener: HubListener, owner?: unknown): void;
  off(name: string, listener: HubListener, owner?: unknown): void;
  emit(name: string, data?: unknown): void;
}

/**
 * Listeners by name, called in the order in which they were attached.
 * The lists are never changed in place, so an emission under way is safe from its own listeners.
 */
export class EventHub implements EventDispatcher {
  private readonly entries = new Map<string, readonly Entry[]>();

  on(name: string, listener: HubListener, owner?: unknown): void {
    this.entries.set(name, [...(this.entries.get(name) ?? []), { listener, owner }]);
  }

  off(name: string, listener: HubListener, owner?: unknown): void {
    const left = this.entries.get(name)?.filter((e) => e.listener !== listener || e.owner !== owner);
    if (!left) return;
    if (left.length > 0) this.entries.set(name, left);
    else this.entries.delete(name);
  }

  emit(name: string, data?: unknown): void {
    const entries = this.entries.get(name);
    if (!entries) return;
    for (let i = 0; i < entries.length; i++) entries[i]!.listener(data);
  }
}

/** The one that the whole program shares. */
export const globalHub = new EventHub();
