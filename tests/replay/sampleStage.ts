import { ROOMS } from '../../content/battle/rooms';
import { sampleSnapshot } from '../../content/battle/sampleSnapshot';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { registerPlainFighters } from '../../src/battle/runtime/plainBattle';
import { db } from '../../src/config/db';
import { links } from '../../src/core/links';

export { prepareSampleGame as prepareSample } from '../../stand-ins/game-server/sampleGame';

/**
 * Plain fighters take the field while any of the classes that fight for real is missing: a half-filled
 * field would prove nothing. Answers whether they do.
 */
export function standInForMissingFighters(): boolean {
  if (links.Role && links.MonsterBase && links.PropSystem) return false;
  registerPlainFighters();
  return true;
}

/** A player with skills and props at the start of a stage. */
export function snapshotOf(stageId: number, more: Partial<PlayerSnapShot> = {}): PlayerSnapShot {
  const rooms = db
    .get_from_stage_db(stageId)!
    .roomModules.map((id) => ROOMS[db.get_from_room_module_db(id)!.readPath]);
  return sampleSnapshot(rooms, { battleId: `stage ${stageId}`, stageId, ...more });
}
