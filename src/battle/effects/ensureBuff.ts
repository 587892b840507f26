import { db } from '../../config/db';
import type { FightActor } from '../actors/fight/FightActor';
import type { BuffBase } from './BuffBase';

export interface BuffRequest {
  /** Who causes it. */
  source: FightActor;
  /** What becomes of a buff that the target carries already. Default: it stays as it is. */
  again?: 'layer' | 'refresh';
  /** Parameters that replace the entry's own. */
  params?: readonly (string | number)[];
}

/** The target's buff of an entry under the entry's fixed key, also one that has ended but is still stored. */
export function findBuff(target: FightActor, entryId: string): BuffBase | undefined {
  const uuid = db.get_from_entry(entryId, true)?.uuid;
  return uuid ? target.buffSystem.getBuff(uuid) : undefined;
}

/** Gives the target the buff of an entry under its fixed key. Nothing for an entry that does not exist. */
export function ensureBuff(
  target: FightActor,
  entryId: string,
  { source, again, params }: BuffRequest,
): BuffBase | undefined {
  const uuid = db.get_from_entry(entryId, true)?.uuid;
  if (!uuid) return undefined;
  const { buffSystem } = target;
  const known = buffSystem.getBuff(uuid);
  if (known && again === 'layer') known.addLayer(1);
  if (known && again !== 'refresh') return known;
  buffSystem.createBuffWithUUID(entryId, target, uuid, params && { entryId, params: params.map(String) });
  const buff = buffSystem.getBuff(uuid);
  if (buff && !known) buff.attackSource = source;
  return buff;
}
