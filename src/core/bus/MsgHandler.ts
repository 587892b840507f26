import { type EventHub, globalHub, type ICaller, isGone, type Listener } from './EventHub';

export type { ICaller };

/** From message name to handler; the handler runs with the caller as `this`. */
export type MsgListeners = Readonly<Record<string, ((data: any) => void) | null | undefined>>;

type Caller = ICaller | null | undefined;

/** The message bus: the statics are the bus itself, an instance holds the listeners of one caller. */
export class MsgHandler {
  /** One for each caller, in the order of their first registration. */
  private static globalHandlers: readonly MsgHandler[] = [];
  private static readonly byCaller = new Map<ICaller | null, MsgHandler>();

  private readonly registeredListeners = new Map<string, Listener>();
  private readonly startedListeners = new Map<string, Listener>();
  private bStarted = false;
  private caller: ICaller | null = null;

  constructor(private readonly eventTarget: EventHub = globalHub) {}

  static registerListeners(caller: Caller, listeners: MsgListeners): void {
    const owner = caller ?? null;
    let handler = MsgHandler.byCaller.get(owner);
    if (!handler) {
      handler = new MsgHandler();
      handler.caller = owner;
      handler.startProcMsg();
      MsgHandler.globalHandlers = [...MsgHandler.globalHandlers, handler];
      MsgHandler.byCaller.set(owner, handler);
    }
    handler.registerListeners(listeners, owner);
  }

  static removeAllListeners(caller: Caller): void {
    const handler = MsgHandler.byCaller.get(caller ?? null);
    if (!handler) return;
    handler.stopProcMsg();
    MsgHandler.byCaller.delete(handler.caller);
    MsgHandler.globalHandlers = MsgHandler.globalHandlers.filter((other) => other !== handler);
  }

  /** Returns after every listener has run, so that a sender can collect answers in `data`. */
  static sendMsg(name: string, data?: unknown): void {
    const handlers = MsgHandler.globalHandlers;
    for (let i = 0; i < handlers.length; i++) {
      const { caller } = handlers[i];
      if (caller !== null && isGone(caller)) MsgHandler.removeAllListeners(caller);
    }
    // All handlers share one hub, so the first one reaches every listener.
    MsgHandler.globalHandlers[0]?.sendMsg(name, data);
  }

  registerListeners(listeners: MsgListeners, caller: Caller = null): void {
    for (const [name, handler] of Object.entries(listeners)) {
      if (!handler) continue;
      if (this.registeredListeners.has(name)) {
        console.log(`[警告] MsgHandler.registerListeners msg重复注册！ msgName=${name}`);
      }
      this.registeredListeners.set(name, { handler, caller });
    }
    if (this.bStarted) this.startProcMsg();
  }

  /** A name that is attached already keeps its first listener: managers load again on every role switch. */
  startProcMsg(): void {
    this.bStarted = true;
    for (const [name, listener] of this.registeredListeners) {
      if (this.startedListeners.has(name)) continue;
      this.eventTarget.on(name, listener);
      this.startedListeners.set(name, listener);
    }
  }

  stopProcMsg(): void {
    for (const [name, listener] of this.startedListeners) this.eventTarget.off(name, listener);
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
