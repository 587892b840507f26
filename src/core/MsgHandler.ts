import { type EventDispatcher, globalHub, type HubListener } from './EventHub';
import { isDestroyed } from './isDestroyed';

/** Owns listeners. Once `bCallerValid` is not true, they are dropped at the next send. */
export interface ICaller {
  readonly bCallerValid: boolean;
}

/** From message name to handler; the handler runs with the caller as `this`. */
export type MsgListeners = Readonly<Record<string, ((data: any) => void) | null | undefined>>;

function isGone(caller: ICaller | null | undefined): boolean {
  return !!caller && (caller.bCallerValid !== true || isDestroyed(caller));
}

/** The message bus: the statics are the bus itself, an instance holds the listeners of one caller. */
export class MsgHandler {
  /** One entry per caller, in the order of their first registration. */
  private static readonly globalHandlers = new Map<ICaller | null, MsgHandler>();

  private readonly registeredListeners = new Map<string, HubListener>();
  private readonly startedListeners = new Map<string, HubListener>();
  private bStarted = false;

  constructor(private readonly eventTarget: EventDispatcher = globalHub) {}

  static registerListeners(caller: ICaller | null | undefined, listeners: MsgListeners): void {
    const owner = caller ?? null;
    let handler = MsgHandler.globalHandlers.get(owner);
    if (!handler) {
      handler = new MsgHandler();
      handler.startProcMsg();
      MsgHandler.globalHandlers.set(owner, handler);
    }
    handler.registerListeners(listeners, owner);
  }

  static removeAllListeners(caller: ICaller | null | undefined): void {
    const owner = caller ?? null;
    MsgHandler.globalHandlers.get(owner)?.stopProcMsg();
    MsgHandler.globalHandlers.delete(owner);
  }

  /** Returns after every listener has run, so that a sender can collect answers in `data`. */
  static sendMsg(name: string, data?: unknown): void {
    let first: MsgHandler | undefined;
    for (const [caller, handler] of MsgHandler.globalHandlers) {
      if (isGone(caller)) MsgHandler.removeAllListeners(caller);
      else first ??= handler;
    }
    first?.sendMsg(name, data);
  }

  registerListeners(listeners: MsgListeners, caller?: ICaller | null): void {
    for (const [name, handler] of Object.entries(listeners)) {
      if (!handler) continue;
      if (this.registeredListeners.has(name)) {
        console.log(`[警告] MsgHandler.registerListeners msg重复注册！ msgName=${name}`);
      }
      this.registeredListeners.set(name, (data) => {
        if (isGone(caller)) return;
        try {
          handler.call(caller, data);
        } catch (error) {
          console.warn('MsgHandler.listener has error!', error);
        }
      });
    }
    if (this.bStarted) this.startProcMsg();
  }

  /** A name that is attached already keeps its first listener: managers load again on every role switch. */
  startProcMsg(): void {
    this.bStarted = true;
    for (const [name, listener] of this.registeredListeners) {
      if (this.startedListeners.has(name)) continue;
      this.eventTarget.on(name, listener, this);
      this.startedListeners.set(name, listener);
    }
  }

  stopProcMsg(): void {
    for (const [name, listener] of this.startedListeners) this.eventTarget.off(name, listener, this);
    this.startedListeners.clear();
    this.bStarted = false;
  }

  sendMsg(name: string, data?: unknown): void {
    try {
      this.eventTarget.emit(name, data);
    } catch (error) {
      console.warn('MsgHandler.sendMsg has exception', error);
    }
  }
}
