import { type ComponentRecord, LogicComponentBase } from './LogicComponentBase';
import { LogicComponentFactory } from './LogicComponentFactory';
import { PREFAB_TYPE } from './PREFAB_TYPE';

/** Names the skeleton whose clip lengths time an actor. */
export class LogicSkeleton extends LogicComponentBase {
  /** Id of the skeleton asset: the key of its clip lengths in the battle data. */
  skeletonData = '';

  override getClassName(): string {
    return PREFAB_TYPE.SKELETON;
  }

  override initializeFromJSON(record: ComponentRecord | null | undefined): void {
    this.skeletonData = record?._skeletonData?.__uuid__ ?? '';
  }
}

LogicComponentFactory.registerComponent(PREFAB_TYPE.SKELETON, LogicSkeleton);
