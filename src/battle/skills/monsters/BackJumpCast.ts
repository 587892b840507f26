import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { MonsterCast } from './MonsterCast';

const TRIES = 3;

/** The way back in after the jump. The numbers are shares of the clip. */
export interface Lunge {
  clip: string;
  flight: readonly [start: number, end: number];
  /** The share of the clip that is left when the blow falls. */
  hitAt: number;
}

/** Begins with a jump away from the enemy. */
export abstract class BackJumpCast extends MonsterCast {
  /** Two steps: the first one given, and the wait in which the monster jumps. */
  protected jumpSteps(begin: () => void): BTNode[] {
    return [this.once(begin), this.until(0, (dt) => this.move(dt))];
  }

  /** The first step. The speed is that of the whole way in the whole clip, so the monster gets only part of it. */
  protected hopBack(clip: string, distance: number, [start, end]: readonly number[]): FightActor | undefined {
    this.resetCd();
    const clipS = this.play(clip);
    const target = this.faceEnemy();
    if (!target) return undefined;
    this.aimBack(target, distance, clipS);
    this.startMove([start * clipS, end * clipS]);
    return target;
  }

  /** The speed that would take the monster so far from the target in so many seconds, as the room allows. */
  protected aimBack(target: FightActor, distance: number, seconds: number): void {
    const { monster, dirSpeed } = this;
    dirSpeed.x = seconds > 0 ? (this.findSafeX(monster, target, distance) - monster.x) / seconds : 0;
    dirSpeed.y = 0;
  }

  /** The x at this distance, half or a quarter of it from the point, on the monster's side of the target. */
  protected findSafeX({ x, y }: Readonly<XY>, target: FightActor, distance: number): number {
    let way = this.monster.x - target.x > 0 ? distance : -distance;
    for (let i = 0; i < TRIES; i++, way /= 2) {
      if (this.controller.isPosInMapSafeRect({ x: x + way, y })) return x + way;
    }
    return x;
  }

  protected beginLunge({ clip, flight: [start, end] }: Lunge): boolean {
    const clipS = this.play(clip);
    if (!this.faceEnemy()) return false;
    this.startMove([start * clipS, end * clipS]);
    return true;
  }
  protected readonly fly = (dt: number): void => this.move(dt, this.takeOffOrEnd);
}
