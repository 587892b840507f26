import { tables } from '../../config/tableStore';
import { BaseMsg } from '../bus/BaseMsg';
import { MsgHandler } from '../bus/MsgHandler';
import { links } from '../links';

export type ManagerClass = typeof ManagerBase;
type LifeCycleCall = 'onInit' | 'onLoad' | 'onStart';

/**
 * What the two kinds of managers share. A manager is its class: it lives for the whole run and is never
 * instantiated. Statics are inherited by reading, so a manager's own value is always written to `this`.
 */
export class ManagerBase {
  /** For `_inspectionView`: a missing view only warns, or fails the inspection. */
  static readonly LOG_LEVEL_WARN = 1;
  static readonly LOG_LEVEL_ERROR = 2;

  /** Every lifecycle pass skips a manager that is off. */
  static bEnabled = true;
  static readonly bCallerValid: boolean = true;
  /** In order of registration. `Manager` and `GameManager` each have a list of their own. */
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

  /** Every manager that is on looks whether it finds what it relies on. */
  static inspectionAllManagers(): boolean {
    let passed = true;
    for (const manager of this._managerInstances) {
      if (!manager.bEnabled) continue;
      try {
        if (manager._runInspection()) continue;
        console.error(`Manager:[${manager.name}]自检未通过！`);
      } catch (error) {
        console.error('Manager.inspectionAllManagers has error', error);
      }
      passed = false;
    }
    return passed;
  }

  /** For a manager's own check, which calls `_inspectionDb` and `_inspectionView`. */
  static _runInspection(): boolean {
    return true;
  }

  /** @param fieldTypes the field codes that the manager counts on */
  static _inspectionDb(
    tableName: string,
    rule: string,
    fieldTypes: Readonly<Record<string, string>>,
  ): boolean {
    const table = tables.get(tableName);
    if (!table) {
      console.error(`[警告]${this.name}自检未通过：配置表[${tableName}]未找到!`);
      return false;
    }
    const faults: string[] = [];
    if (table.rule !== rule) faults.push(`当前规则为[${table.rule}]，值类型不符合预期[${rule}]。`);
    for (const [field, expected] of Object.entries(fieldTypes)) {
      const type = table.fieldName_2_type[field];
      if (type !== expected)
        faults.push(`字段[${field}]当前类型为[${type}]，值类型不符合预期[${expected}]。`);
    }
    for (const fault of faults) console.warn(`[警告]${this.name}自检未通过：配置表[${tableName}]，${fault}`);
    return faults.length === 0;
  }

  /** @param levels `LOG_LEVEL_WARN` or `LOG_LEVEL_ERROR`, by view name */
  static _inspectionView(levels: Readonly<Record<string, number>>): boolean {
    const { ViewManager } = links;
    let passed = true;
    for (const [viewName, level] of Object.entries(levels)) {
      const known =
        ViewManager.isPanelViewName(viewName) ||
        ViewManager.isSceneViewName(viewName) ||
        ViewManager.isCustomViewName(viewName) ||
        ViewManager.isPrefabViewName(viewName);
      if (known) continue;
      const result = level === ManagerBase.LOG_LEVEL_WARN ? '自检发现异常' : '自检未通过';
      console.warn(`[警告]${this.name}${result}：viewName[${viewName}]对应的View未找到！。`);
      if (level !== ManagerBase.LOG_LEVEL_WARN) passed = false;
    }
    return passed;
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
