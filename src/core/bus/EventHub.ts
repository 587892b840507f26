/** Owns listeners. Once `bCallerValid` is not true, they are dropped at the next message. */
export interface ICaller {
  readonly bCallerValid: boolean;
}

export interface Listener {
  /** Runs with the caller as `this`. */
  readonly handler: (data: any) => void;
  readonly caller: ICaller | null;
}

/** A caller also ends with its scene object. `isValid` is read off that, so this module needs no engine. */
export function isGone(caller: ICaller): boolean {
  return caller.bCallerValid !== true || (caller as { isValid?: unknown }).isValid === false;
}

/**
 * Listeners by name, called in the order in which they were attached; one that fails stops no other.
 * The lists are never changed in place, so an emission under way is safe from its own listeners.
 */
export class EventHub {
  private readonly listeners = new Map<string, readonly Listener[]>();

  on(name: string, listener: Listener): void {
    this.listeners.set(name, [...(this.listeners.get(name) ?? []), listener]);
  }

  off(name: string, listener: Listener): void {
    const left = this.listeners.get(name)?.filter((other) => other !== listener);
    if (left?.length) this.listeners.set(name, left);
    else this.listeners.delete(name);
  }

  emit(name: string, data?: unknown): void {
    const list = this.listeners.get(name);
    if (!list) return;
    // One guard around the whole walk costs less than one around each call.
    for (let i = 0; i < list.length; i++) {
      try {
        for (; i < list.length; i++) {
          const { caller, handler } = list[i];
          if (caller === null || !isGone(caller)) handler.call(caller, data);
        }
      } catch (error) {
        console.warn('MsgHandler.listener has error!', error);
      }
    }
  }
}

/** The hub that the whole program shares. */
export const globalHub = new EventHub();
