/*
 * Holds a node's width, height and anchor as read from a prefab record, and registers itself with
 * the component factory when the module loads.
 */
import { type ComponentRecord, LogicComponentBase } from './LogicComponentBase';
import { LogicComponentFactory } from './LogicComponentFactory';
import { PREFAB_TYPE } from './PREFAB_TYPE';

/** Size and anchor of a headless node. */
export class LogicTransform extends LogicComponentBase {
  width = 100;
  height = 100;
  anchorX = 0.5;
  anchorY = 0.5;

  override getClassName(): string {
    return 'LogicTransform';
  }

  override initializeFromJSON(record: ComponentRecord | null | undefined): void {
    // Only a missing or null value keeps the default; an anchorY of 0 in the record replaces 0.5.
    this.width = record?.width ?? this.width;
    this.height = record?.height ?? this.height;
    this.anchorX = record?.anchorX ?? this.anchorX;
    this.anchorY = record?.anchorY ?? this.anchorY;
  }
}

LogicComponentFactory.registerComponent(PREFAB_TYPE.TRANSFORM, LogicTransform);
LogicComponentFactory.registerComponent('LogicTransform', LogicTransform);
