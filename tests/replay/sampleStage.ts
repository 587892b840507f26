/*
 * Builds the snapshot of a sample battle by following a stage's room modules to their room data.
 */
import { ROOMS } from '../../content/battle/rooms';
import { sampleSnapshot } from '../../content/battle/sampleSnapshot';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { db } from '../../src/config/db';

export { prepareSampleGame as prepareSample } from '../../stand-ins/game-server/sampleGame';

/** A player with skills and props at the start of a stage. */
export function snapshotOf(stageId: number, more: Partial<PlayerSnapShot> = {}): PlayerSnapShot {
  const rooms = db
    .get_from_stage_db(stageId)!
    .roomModules.map((id) => ROOMS[db.get_from_room_module_db(id)!.readPath]);
  // `more` comes last, so a caller can replace even the battle's id, as runs with several seeds
  // do.
  return sampleSnapshot(rooms, { battleId: `stage ${stageId}`, stageId, ...more });
}
