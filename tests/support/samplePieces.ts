import type { EQUIPMENT_PART } from '../../src/config/Const';
import { db } from '../../src/config/db';
import type { EquipmentData } from '../../src/equipment/EquipmentData';
import { makeEquipment } from '../../src/equipment/equipmentGenerator';
import type { ItemStack } from '../../src/items/itemTypes';
import { bootGame, type Game, type GameOptions } from './bootGame';

const PLENTY = 1e7;

/** A piece of the best quality with low rolls, unless the test says otherwise. */
export function samplePiece(
  uuid: number,
  param: Partial<EquipmentData['param']> = {},
  part: EQUIPMENT_PART = 'WEAPON',
): EquipmentData {
  const { id: itemId } = Object.values(db.get_equipment_db()).find((row) => row.part === part)!;
  const { quality = Object.keys(db.get_equipment_quality_db()).length } = param;
  const piece = makeEquipment({ itemId, quality }, () => 0.3)!;
  return { ...piece, param: { ...piece.param, uuid, ...param } };
}

interface Holdings extends GameOptions {
  bag?: readonly EquipmentData[];
  worn?: readonly EquipmentData[];
  /** By item id, in place of plenty. */
  amounts?: Readonly<Record<string, number>>;
}

/** The veteran on the main screen, with only these pieces, and plenty of all coins, materials and gems. */
export async function enterWith({ bag = [], worn = [], amounts = {}, ...options }: Holdings): Promise<Game> {
  const materials = Object.values(db.get_item_db()).filter(({ category }) =>
    ['COIN', 'MATERIALS'].includes(category),
  );
  const itemDatas: Record<string, ItemStack[]> = {};
  for (const { id } of [...materials, ...Object.values(db.get_gemstone_db())])
    itemDatas[id] = [{ itemId: id, amount: amounts[id] ?? PLENTY, param: null }];
  for (const piece of bag) itemDatas[piece.itemId] = [...(itemDatas[piece.itemId] ?? []), piece];
  const wearedEquipments = Object.fromEntries(
    worn.map((piece) => [db.get_from_equipment_db(piece.itemId)!.part, piece]),
  );
  const role = { mgrItems: { itemDatas }, mgrEquipment: { wearedEquipments }, ...options.role };
  const game = await bootGame({ account: 'veteran', ...options, role });
  game.enter();
  return game;
}

/** Taps each in turn, and gives the server and the screen a second to answer. */
export function tapAll(game: Game, panel: string, ...fields: string[]): void {
  for (const field of fields) {
    game.tap(`${panel}.${field}`);
    game.host.advance(1);
  }
}
