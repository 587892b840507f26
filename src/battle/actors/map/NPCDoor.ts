import { PoppingActor } from './PoppingActor';
import { playStoredMove } from './playStoredMove';

/** How far the feet are above the actor's position. */
const FEET = 134;

/** Somebody who comes through a door. */
export class NPCDoor extends PoppingActor {
  override loadBaseData(): void {
    this.type = 'DYNAMIC';
    this.category = 'ROLE';
  }

  override loadRes(): void {
    this.createResNode();
    this.setLogicSkeletonUrl(this.createLogicNode(), this.name, () => {
      this.size = 0;
    });
  }

  override playMovAnim(): void {
    playStoredMove(this);
  }

  override tryUpdateZIndex(): void {
    this.zIndex = (FEET - this.y) * this.zIndexScale;
  }
}
