import { ManagerBase, type ManagerClass } from './ManagerBase';

/** Base of the framework's managers. */
export class Manager extends ManagerBase {
  static override _managerInstances: ManagerClass[] = [];
  /** The framework cannot work without this manager: switching it off is refused. */
  protected static readonly bIndispensable: boolean = false;

  static loadAllManagers(): void {
    Manager.runPasses(['onLoad', 'onStart']);
  }

  static override setEnabled(flag: boolean): void {
    if (!flag && this.bIndispensable) console.warn(`${this.name}为qvframework必备模块，无法禁用！`);
    else super.setEnabled(flag);
  }

  /** Asked first by every operation of a manager that may be off: false, with a warning, when it is. */
  protected static checkEnabled(): boolean {
    if (this.bEnabled) return true;
    console.warn(`${this.name}模块被禁用，无法使用！如需使用，请配置${this.name}.setEnabled(true)。`);
    return false;
  }
}
