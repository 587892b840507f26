import { db } from '../../src/config/db';
import { type CoreRunes, isHoleOpen } from '../../src/role/professions/coreHoles';
import { coreIdsOf } from '../../src/role/professions/tree';
import { isOnPath } from '../../src/runes/resonance';
import { RUNES, type Rune } from '../../src/runes/runeFamily';
import { Bench } from './Bench';
import type { Call } from './Call';

// A rune that sits in a core has left the bag, and goes back when it comes out.

export const runeBenchOf = (call: Call) =>
  new Bench(call, RUNES, 'mgrRuneExtraction', (rune) => isOnPath(call.role, rune));

/** Each open hole of the role's cores has its place in the list: the client's red point looks for the empty ones. */
export function coreRunesOf(call: Call): CoreRunes {
  const { core2runeIds, profession } = call.record('mgrRole', { core2runeIds: {} });
  for (const coreId of coreIdsOf(profession)) {
    const holes = (core2runeIds[coreId] ??= []);
    const open = db
      .get_from_role_core_db(coreId)
      ?.runeHoleUnlock.findLastIndex((_, idx) => isHoleOpen(call.role, coreId, idx));
    while (holes.length <= (open ?? -1)) holes.push(null);
  }
  return core2runeIds;
}

/** True when any has come out. */
export function takeOutOfCores(call: Call, isMeant: (rune: Rune) => boolean): boolean {
  const taken: string[] = [];
  for (const holes of Object.values(coreRunesOf(call))) {
    holes.forEach((runeId, idx) => {
      const rune = RUNES.rowOf(runeId);
      if (!rune || !isMeant(rune)) return;
      taken.push(rune.id);
      holes[idx] = null;
    });
  }
  return call.grant(taken.map((itemId) => ({ itemId, amount: 1 }))).length > 0;
}

/** Answers the holes as they are then. */
export function endResonances(call: Call, isMeant: (rune: Rune) => boolean) {
  const record = call.record('mgrRuneExtraction', { usingRuneCategorys: [] });
  const ended = RUNES.rows.filter(isMeant).map(({ category }) => category);
  record.usingRuneCategorys = record.usingRuneCategorys.map((held) =>
    held && ended.includes(held) ? null : held,
  );
  return record.usingRuneCategorys;
}
