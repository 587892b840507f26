import { BaseMsg } from './BaseMsg';
import { MsgHandler } from './MsgHandler';

export type ManagerClass = typeof ManagerBase;
type LifeCycleCall = 'onInit' | 'onLoad' | 'onStart';

/**
 * What the two kinds of managers share. A manager is its class: it lives for the whole run and is never
 * instantiated. Statics are inherited by reading, so a manager's own value is always written to `this`.
 */
export class ManagerBase {
  /** Every lifecycle pass skips a manager that is off. */
  static bEnabled = true;
  static readonly bCallerValid: boolean = true;
  /** In order of registration. Each kind has its own. */
  static _managerInstances: ManagerClass[] = [];
  static _bNetworkResponseRegistered = false;

  static init(): void {
    this._managerInstances.push(this);
  }

  static onInit(): void {}

  /** Runs again whenever the player's data is replaced: an override stops its own old timers first. */
  static onLoad(): void {
    MsgHandler.registerListeners(this, { [BaseMsg.RECORD_RESET]: () => this.loadRecord() });
    if (Object.hasOwn(this, '_bNetworkResponseRegistered') && this._bNetworkResponseRegistered) return;
    this._bNetworkResponseRegistered = true;
    this.onRegisterNetworkResponseListeners();
  }

  static onStart(): void {}

  static loadRecord(): void {}

  static saveRecord(): void {}

  /** Once per class: listen here for what the server sends unasked. */
  static onRegisterNetworkResponseListeners(): void {}

  static setEnabled(flag: boolean): void {
    this.bEnabled = flag;
  }

  static isEnabled(): boolean {
    return this.bEnabled;
  }

  static isMsgCallerValid(): boolean {
    return true;
  }

  /** Each pass is complete before the next begins, and one failing manager stops no other. */
  protected static runPasses(calls: readonly LifeCycleCall[]): void {
    for (const call of calls) {
      for (const manager of this._managerInstances) {
        if (!manager.bEnabled) continue;
        try {
          manager[call]();
        } catch (error) {
          console.error(
            call === 'onStart' ? 'Manager.onStart has error' : 'Manager.loadAllManager has error',
            error,
          );
        }
      }
    }
  }
}
