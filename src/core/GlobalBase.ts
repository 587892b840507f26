import { type ICaller, MsgHandler, type MsgListeners } from './MsgHandler';

/** The framework's constants, and the message bus in short. */
export class GlobalBase {
  static readonly FRAMEWORK_VERSION = '3.6.0';
  /** How often the channel slots on a screen look for changes, in seconds. */
  static readonly CHANNEL_SLOT_UPDATE_GAP = 0.1;

  static sendMsg(name: string, data?: unknown): void {
    MsgHandler.sendMsg(name, data);
  }

  static registerListeners(caller: ICaller | null, listeners: MsgListeners): void {
    MsgHandler.registerListeners(caller, listeners);
  }

  static removeAllListeners(caller: ICaller | null): void {
    MsgHandler.removeAllListeners(caller);
  }
}
