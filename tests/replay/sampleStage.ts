import { ATTACK_SHAPES } from '../../content/battle/attackShapes';
import { mathTables } from '../../content/battle/mathTables';
import { serverData } from '../../content/battle/prefabs';
import { ROOMS } from '../../content/battle/rooms';
import { sampleSnapshot } from '../../content/battle/sampleSnapshot';
import { sampleTables } from '../../content/tables/packTables';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { registerPlainFighters } from '../../src/battle/runtime/plainBattle';
import { db } from '../../src/config/db';
import { links } from '../../src/core/links';
import { prepareVerifier } from '../../src/entries/verifier';

/** Loads the sample game as the verifier does. A client's engine that is there already stays. */
export function prepareSample(): void {
  const { engine } = links;
  prepareVerifier({
    tables: sampleTables(),
    serverData: serverData(),
    mathData: mathTables(),
    attackShapes: ATTACK_SHAPES,
    loadJson: (path, answer) => answer(ROOMS[path] ?? null),
  });
  if (engine) links.engine = engine;
}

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
