/*
 * Checks the item cell inside a running game: how amounts are written, how delays and conversions
 * run and are cut short, and which face and details belong to a category. `showCell` hangs one
 * cell on the main panel, and its `fill` returns the face that is visible shortly afterwards.
 * Refilling this same cell is part of what is tested, since faces and animations must not carry
 * over.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, RETURNING } from '../../tests/support/bootGame';
import type { CustomEquipmentItem } from '../equipment/CustomEquipmentItem';
import type { PanelBase } from '../ui/views/PanelBase';
import type { CustomNormalItem } from './CustomNormalItem';
import type { ItemCellData } from './itemCell';

async function showCell() {
  const game = await bootGame({ role: RETURNING });
  const { CustomItem } = await import('./CustomItem');
  const { ViewManager } = await import('../ui/views/ViewManager');
  game.enter();
  const cell = new CustomItem();
  ViewManager.getPanelByViewName<PanelBase>('PanelMain')!.addChild(cell);
  const faces = () => cell.children.filter(({ visible }) => visible);
  // Returns undefined at run time while a delayed cell is still waiting, because no face is
  // visible yet.
  const fill = <Face = CustomNormalItem>(data: ItemCellData): Face => {
    cell.fillData(data);
    game.host.advance(0.1);
    return faces()[0] as Face;
  };
  return { game, ViewManager, cell, faces, fill };
}

const ring = (mainAttributeValue: number): ItemCellData => ({
  itemId: 'equip_ring_1',
  amount: 1,
  param: { uuid: 77, quality: 3, mainAttributeValue, enhanceLvl: 0, entrys: [], gemstoneSlots: [] },
});

test('the amount is written by the type of the cell', async () => {
  const { fill } = await showCell();
  // Chances are rounded down, so 0.125 reads 12%. The case of 0.29 guards against floating point,
  // where 0.29 * 100 falls just below 29.
  const texts: [Partial<ItemCellData>, string][] = [
    [{}, ''],
    [{ amount: 9999 }, 'x9999'],
    [{ amount: 12345 }, 'x1.23万'],
    [{ type: 'drop', amount: 0.125 }, '12%'],
    [{ type: 'drop', amount: 0.29 }, '29%'],
    [{ type: 'material', amount: 5, needAmount: 5 }, '5/5'],
    [{ type: 'material', amount: 3, needAmount: 5 }, '[color=#fa9796]3[/color]/5'],
  ];
  for (const [data, text] of texts) expect(fill({ itemId: '2', ...data }).labelAmount.text).toBe(text);
});

test('a cell pops in late, turns into what the item became, and a refill ends both', async () => {
  const { game, cell, faces, fill } = await showCell();
  const converted = { itemId: 'egg_1', amount: 1, convertItemId: '2', convertItemAmount: 50 };
  fill({ ...converted, showDelayTime: 0.5 });
  expect([cell.scaleX, faces().length]).toEqual([0.4, 0]);
  // Enough for the whole course: 0.5 s of waiting, then 0.7 s for the conversion, with the pop
  // running beside it.
  game.host.advance(1.5);
  const face = faces()[0] as CustomNormalItem;
  const look = () => [face.loaderIcon.url, face.labelAmount.text, cell.scaleX, face.nodeContent.scaleX];
  expect(look()).toEqual(['2d/icon/item/coin', '50', 1, 1]);

  // Each refill comes 0.4 s after the fill, which is in the midst of the shrinking in the first
  // case and before the delayed show in the second.
  for (const before of [converted, { ...converted, showDelayTime: 0.5 }]) {
    fill(before);
    game.host.advance(0.3);
    fill({ itemId: '1', amount: 2 });
    game.host.advance(1.5);
    expect(look()).toEqual(['2d/icon/item/diamond', 'x2', 1, 1]);
  }
});

test('each category has its face and its details', async () => {
  const { game, ViewManager, cell, faces, fill } = await showCell();
  const { db } = await import('../config/db');
  (await import('./itemExtensions')).ITEM_EXTENSIONS.mgrRuneExtraction(db.get_item_db());
  // The panels are not really opened; only the name and the context passed to `openPanel` are
  // compared.
  vi.spyOn(ViewManager, 'isPanelViewName').mockReturnValue(true);
  const open = vi.spyOn(ViewManager, 'openPanel').mockReturnValue(undefined);
  const cases: [ItemCellData, face: string, panel: string, context: object][] = [
    [ring(1), 'CustomEquipmentItem', 'PanelEquipmentDetail', { equipUuid: 77, equipmentData: ring(1) }],
    [{ itemId: 'pet_1', param: { quality: 3, star: 1 } }, 'CustomNormalPetItem', 'PanelPetInfo', {}],
    [{ itemId: 'rune_HongLei_1' }, 'CustomNormalItem', 'PanelRuneResonance', { runeId: 'rune_HongLei_1' }],
    [{ itemId: '2' }, 'CustomNormalItem', 'PanelItemDetail', { itemId: '2', bNotShowGo: true }],
  ];
  for (const [data, face, panel, context] of cases) {
    fill({ ...data, fOnClick: () => cell.showDetail(true) });
    expect(faces().map(({ name }) => name)).toEqual([face]);
    game.host.advance(0.5);
    game.host.click(cell.node);
    expect(open).toHaveBeenLastCalledWith(panel, expect.objectContaining(context));
  }
  // A drop has no details, so the count of opened panels stays at 4. The three children are the
  // three faces, made once and reused across the fills.
  fill({ itemId: '2', type: 'drop' });
  cell.showDetail();
  expect([open.mock.calls.length, cell.numChildren]).toEqual([4, 3]);

  // The weaker ring gets "false" and the stronger "true"; with comparing turned off the arrow is
  // "none".
  const arrows = [ring(1), ring(999), { ...ring(999), bCompare: false }].map(
    (data) => fill<CustomEquipmentItem>(data).bUp.selectedPage,
  );
  expect(arrows).toEqual(['false', 'true', 'none']);
  expect(game.errors).toEqual([]);
});
