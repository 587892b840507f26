import type { ENTRY_ID } from '../../../config/ids/ENTRY_ID';
import type { FightActor } from '../../actors/fight/FightActor';
import { removeAt } from '../../collision/QuadTree';
import { ensureBuff, findBuff } from '../ensureBuff';

/**
 * A debuff that enemies hold while they stand in a circle. All zones of a kind share its key: leaving one
 * zone ends it, and another in which the enemy still stands gives it back.
 */
export class StayDebuff {
  private readonly inside: FightActor[] = [];

  constructor(private readonly entryId: ENTRY_ID) {}

  /** `enemies` are those who stand in the circle now. A ratio of 0 gives no debuff. */
  update(enemies: readonly FightActor[], source: FightActor, ratio: number): void {
    const { inside } = this;
    for (const enemy of enemies) {
      if (ratio > 0) ensureBuff(enemy, this.entryId, { source, params: [ratio, -1] });
      if (!inside.includes(enemy)) inside.push(enemy);
    }
    for (let i = inside.length - 1; i >= 0; i--) {
      if (!enemies.includes(inside[i])) this.endOn(removeAt(inside, i));
    }
  }

  /** Ends the debuff on everybody in the circle, when the zone is over. */
  end(): void {
    for (const enemy of this.inside) this.endOn(enemy);
    this.inside.length = 0;
  }

  private endOn(enemy: FightActor): void {
    const buff = findBuff(enemy, this.entryId);
    if (buff) buff.life = 0;
  }
}
