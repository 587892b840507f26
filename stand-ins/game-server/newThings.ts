/*
 * Makes things that have an identity of their own, each with a uuid from the counter that
 * `players` keeps.
 */
import type { Draw } from '../../src/core/helpers/random';
import type { EquipmentData } from '../../src/equipment/EquipmentData';
import { type EquipmentRecipe, makeEquipment } from '../../src/equipment/equipmentGenerator';
import type { ItemStack } from '../../src/items/itemTypes';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import type { Players } from './Players';
import { Refusal } from './Refusal';

export function newEquipment(players: Players, itemId: string, quality = 1): EquipmentData {
  return equipmentFrom(players, { itemId, quality });
}

/** With `draw` the piece does not depend on the server's luck. */
export function equipmentFrom(
  players: Players,
  recipe: EquipmentRecipe,
  draw: Draw = () => players.random(),
): EquipmentData {
  // A recipe that yields no piece refuses the command, before a number is spent on it.
  const piece = makeEquipment(recipe, draw);
  if (!piece) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
  // Taken from the counter even when `draw` is given, so pieces made alike still differ in uuid.
  piece.param.uuid = players.nextNumber();
  return piece;
}

export function newProp(players: Players, propId: string): ItemStack {
  return { itemId: propId, amount: 1, param: { uuid: players.nextNumber(), star: 0 } };
}
