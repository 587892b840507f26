import type { FightActor } from '../../actors/fight/FightActor';
import type { ZoneObject } from '../../effects/fieldobjects/ZoneObject';
import type { ActorList } from '../../runtime/controller/ActorList';

/** Whether the fighter stands in any of the zones, whichever hero placed it. */
export function standsIn(fighter: FightActor, zones: ActorList<ZoneObject>): boolean {
  for (const zone of zones.items) if (zone.isActorInRange(fighter)) return true;
  return false;
}
