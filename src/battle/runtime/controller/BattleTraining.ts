/*
 * Places monsters on the field from records and turns a tap into clicks on whatever stands there.
 * One conversion from screen to field position serves both the panel for a new monster and the
 * search in the quad trees. Placing writes the position into the record, creates and maps the
 * actor, and then keeps the record under the actor's uuid until `unmapActor` drops it.
 */
import { GAME_MODE, MONSTER_STATE } from '../../../config/Const';
import { Panels } from '../../../config/Panels';
import type { XY } from '../../../platform/math/points';
import { Rect } from '../../../platform/math/Rect';
import type { Actor } from '../../actors/Actor';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import type { FiringRangeSystem } from '../FiringRangeSystem';
import { MapActorFactory } from '../MapActorFactory';
import type { MapActorRecord } from '../RoomJson';
import { BattleRooms } from './BattleRooms';
import { isA } from './fieldClasses';

/** The training ground: monsters placed by hand, and taps on what stands there. */
export abstract class BattleTraining extends BattleRooms {
  /** Made in the two training modes only. */
  firingRangeSystem: FiringRangeSystem | undefined;
  /** Whether the next tap places a monster. */
  bInCreateMonster = false;
  /** The records of the placed monsters, by uuid. */
  firingGeneratedMonsterDatas: Record<number, { mapActorData: MapActorRecord }> = {};
  readonly clickedActors: Actor[] = [];

  override unmapActor(actor: Actor): void {
    super.unmapActor(actor);
    delete this.firingGeneratedMonsterDatas[actor.uuid];
  }

  clickPos(screenPos: Readonly<XY>): void {
    // Emptied first because the list is reused: a tap without presentation or trees also leaves it
    // empty.
    this.clickedActors.length = 0;
    const { presentation, quadTrees } = this;
    if (!presentation || !quadTrees) return;
    const { x, y } = presentation.toFieldPos(screenPos);
    if (this.bInCreateMonster) {
      // The flag holds for one tap, and that same tap still reaches the actors below.
      this.bInCreateMonster = false;
      presentation.openPanel(Panels.PanelFiringMonster, {
        fOnAdd: (record: MapActorRecord) => this.generateMonsterWithFiring(record, { x, y }),
      });
    }
    for (const tree of Object.values(quadTrees)) tree.retrieve(new Rect(x, y, 1, 1), this.clickedActors);
    // The set clicks an actor once even when the search has found it more than once.
    for (const actor of new Set(this.clickedActors)) {
      actor.onClick({ x, y }, screenPos);
      if (this.MODE === GAME_MODE.FIRING_RANGE && isA(actor, 'MonsterBase')) {
        presentation.openPanel(Panels.PanelFiringMonsterEntryDebug, { gamecontroller: this, monster: actor });
      }
    }
  }

  spawnMonster(records: readonly MapActorRecord[]): void {
    for (const record of records) this.generateMonsterWithFiring(record, record);
  }

  generateMonsterWithFiring(record: MapActorRecord, { x, y }: Readonly<XY>): MonsterBase | undefined {
    // Writes into the caller's own record, so the stored data carries the position where the
    // monster was placed.
    record.x = x;
    record.y = y;
    const monster = this.addFiringRangeMonster(record);
    // A record without a resulting actor is not kept.
    if (monster) this.firingGeneratedMonsterDatas[monster.uuid] = { mapActorData: record };
    return monster;
  }

  addFiringRangeMonster(record: MapActorRecord): MonsterBase | undefined {
    const monster = MapActorFactory.createActor<MonsterBase>(record, this.root, this.self);
    if (!monster) return undefined;
    this.mapActor(monster);
    monster.setScale(-1, 1);
    monster.setFSMState(MONSTER_STATE.wait);
    return monster;
  }
}
