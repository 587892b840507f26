import type { Actor, MonsterBase, MonsterRecord } from './awaited';
import type { Point } from './BattleField';
import { BattleRooms } from './BattleRooms';

/** The training ground's placed monsters and taps. */
export abstract class BattleTraining extends BattleRooms {
  firingRangeSystem: any;
  /** The next tap places a monster. */
  bInCreateMonster = false;
  firingGeneratedMonsterDatas: Record<number, { mapActorData: MonsterRecord }> = {};
  clickedActors: Actor[] = [];

  clickPos(_screenPos: Point): void {
    throw new Error('unbuilt');
  }
  spawnMonster(_records: readonly MonsterRecord[]): void {
    throw new Error('unbuilt');
  }
  generateMonsterWithFiring(_record: MonsterRecord, _pos: Point): MonsterBase | undefined {
    throw new Error('unbuilt');
  }
  addFiringRangeMonster(_record: MonsterRecord): MonsterBase | undefined {
    throw new Error('unbuilt');
  }
}
