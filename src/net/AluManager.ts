import { Manager } from '../core/managers/Manager';

type Getter = (params: readonly (string | number)[]) => unknown;
type Descriptor = (condition: unknown, value: unknown) => string | undefined;

/**
 * The framework's own language of conditions. The game's tables use another, and the game registers nothing
 * here. It switches this manager off, so that every condition counts as met.
 */
export class AluManager extends Manager {
  static readonly getterHandlers = new Map<string, Getter>();
  static readonly descriptorHandlers = new Map<string, Descriptor | undefined>();

  static registerGetter(getterId: string, getter: Getter, descriptor?: Descriptor): void {
    AluManager.getterHandlers.set(getterId, getter);
    AluManager.descriptorHandlers.set(getterId, descriptor);
  }

  static check(_aluId: string): boolean {
    AluManager.checkEnabled();
    return true;
  }

  static parseLogicExpressions(_expression: string): boolean {
    AluManager.checkEnabled();
    return true;
  }

  static getConditionDescs(_aluId: string): string[] {
    AluManager.checkEnabled();
    return [];
  }
}
