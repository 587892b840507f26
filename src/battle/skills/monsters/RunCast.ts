import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import type { Blow } from '../../effects/blow';
import { QVMath } from '../../runtime/QVMath';
import { unitOf } from './direction';
import { MonsterCast } from './MonsterCast';

/** How far before its target a run ends where the room has no place behind it. */
const SHORT_GAP = 10;

/** Runs in a straight line through the enemy, and throws over whom it meets. */
export abstract class RunCast extends MonsterCast {
  abstract maxTriggerDistance: number;
  abstract maxTriggerAngle: number;
  /** How far behind the enemy the run ends. */
  abstract dashDistance: number;
  /** The cast does not begin where the run would end outside the room. */
  protected readonly bNeedsRoom: boolean = false;

  protected override isInPlace(target: FightActor): boolean {
    if (!this.isWithin(target, this.maxTriggerDistance, this.maxTriggerAngle)) return false;
    return !this.bNeedsRoom || this.hasRoomBehind(target);
  }

  private hasRoomBehind(target: FightActor): boolean {
    const { controller } = this;
    return controller.isPosInMapSafeRect(
      controller.findEnemyInLinePos(this.monster, target, this.dashDistance),
    );
  }

  /** Sets the speed and answers how many seconds the run takes; one that would never end takes none. */
  protected aimRun(target: FightActor, speed: number): number {
    const { controller, monster, dirSpeed } = this;
    const { x, y } = this.hasRoomBehind(target)
      ? controller.findEnemyInLinePos(monster, target, this.dashDistance)
      : controller.findEnemyInLinePos2(monster, target, SHORT_GAP);
    const length = QVMath.distance(monster.x, monster.y, x, y);
    if (length === 0 || speed <= 0) {
      this.stopDash();
      return 0;
    }
    dirSpeed.x = ((x - monster.x) / length) * speed;
    dirSpeed.y = ((y - monster.y) / length) * speed;
    return length / speed;
  }

  /** A blow that throws the way of the run. */
  protected runBlow(blow: Blow): FightParams {
    return this.skillBlow({ repelDir: unitOf(this.dirSpeed.x, this.dirSpeed.y), ...blow });
  }
}
