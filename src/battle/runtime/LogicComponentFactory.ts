import { battleData } from './battleData';
import type { LogicComponentBase } from './LogicComponentBase';
import { LogicGenericComponent } from './LogicGenericComponent';

export type LogicComponentClass = new (rawType: string, enabled?: boolean) => LogicComponentBase;

const registered = new Map<string, LogicComponentClass>();

/** Makes the logic components of a prefab; each component module registers its class as it loads. */
export class LogicComponentFactory {
  static registerComponent(typeName: string, type: LogicComponentClass): void {
    registered.set(typeName, type);
  }

  /** Scripts stand in the documents under a type id, which the battle data maps to the class name. */
  static createComponent(typeName: string, enabled = true): LogicComponentBase {
    const name = battleData.getClassName(typeName) ?? typeName;
    const type = registered.get(name) ?? LogicGenericComponent;
    return new type(name, enabled);
  }
}
