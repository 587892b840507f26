import { type MemberOf, numbers } from '../config/enumerations';
import { type ICaller, MsgHandler, type MsgListeners } from './bus/MsgHandler';
import { links } from './links';

/** How a screen of other proportions is filled: by a wider view, or by pictures at its edges. */
export const ResolutionAdapterMode = numbers({ extension: 0, edge: 1 });
export type ResolutionAdapterMode = MemberOf<typeof ResolutionAdapterMode>;

/** The framework's constants, and short forms of the message bus's calls. */
export class GlobalBase {
  static readonly FRAMEWORK_VERSION = '3.6.0';
  /** How often the channel slots on a screen look for changes, in seconds. */
  static readonly CHANNEL_SLOT_UPDATE_GAP = 0.1;

  /** Whether the game runs outside a built package. */
  static get B_DEV_MODE(): boolean {
    return links.engine ? !links.engine.BUILD : false;
  }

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
