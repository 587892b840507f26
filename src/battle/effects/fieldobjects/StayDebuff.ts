import type { ATTRIBUTE } from '../../../config/Const';
import { db } from '../../../config/db';
import type { ENTRY_ID } from '../../../config/ids/ENTRY_ID';
import type { FightActor } from '../../actors/fight/FightActor';
import { removeAt } from '../../collision/QuadTree';

/**
 * A debuff that enemies hold while they stand in a circle. All zones of a kind share its key: leaving one
 * zone ends it, and another in which the enemy still stands gives it back.
 */
export class StayDebuff {
  private readonly inside: FightActor[] = [];

  /** `attribute` is what the debuff changes, if it changes one. */
  constructor(
    private readonly entryId: ENTRY_ID,
    private readonly attribute?: ATTRIBUTE,
  ) {}

  /** `enemies` are those who stand in the circle now. A ratio of 0 gives no debuff. */
  update(enemies: readonly FightActor[], owner: FightActor, ratio: number): void {
    const { inside, entryId } = this;
    const uuid = this.uuid;
    for (const enemy of enemies) {
      if (uuid !== undefined && ratio > 0 && !enemy.buffSystem.getBuff(uuid)) {
        enemy.buffSystem.createBuffWithUUID(entryId, owner, uuid, { entryId, params: [String(ratio), '-1'] });
        this.mark(enemy);
      }
      if (!inside.includes(enemy)) inside.push(enemy);
    }
    for (let i = inside.length - 1; i >= 0; i--) {
      if (!enemies.includes(inside[i])) this.endOn(removeAt(inside, i));
    }
  }

  /** The zone is over. */
  end(): void {
    for (const enemy of this.inside) this.endOn(enemy);
    this.inside.length = 0;
  }

  private endOn(enemy: FightActor): void {
    const uuid = this.uuid;
    const buff = uuid === undefined ? undefined : enemy.buffSystem.getBuff(uuid);
    if (!buff) return;
    buff.life = 0;
    this.mark(enemy);
  }

  private mark(enemy: FightActor): void {
    if (this.attribute) enemy.markPropertyDirty(this.attribute);
  }

  private get uuid(): string | undefined {
    return db.get_from_entry(this.entryId, true)?.uuid;
  }
}
