/*
 * Base of the components a `LogicNode` holds; subclasses give their class name and fill themselves
 * from a prefab record.
 */
import type { LogicNode } from './LogicNode';

/** A component as the prefab documents store it. */
export type ComponentRecord = Record<string, any>;

export abstract class LogicComponentBase {
  /**
   * Null until `LogicNode.addComponent` sets it.
   */
  node: LogicNode | null = null;

  constructor(
    readonly rawType: string,
    public enabled = true,
  ) {}

  abstract getClassName(): string;

  abstract initializeFromJSON(record: ComponentRecord | null | undefined): void;

  toString(): string {
    return `${this.getClassName()} (${this.enabled ? 'enabled' : 'disabled'})`;
  }
}
