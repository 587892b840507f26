/*
 * Tests both warehouses, partly by taps on the screens and partly by calls to their managers, and
 * compares labels, tips and the commands sent. Managers are imported inside the tests, after the
 * game has started. The `db` imported at the top is a different copy from the one the running
 * client uses, which lets a test change one side alone.
 */
import { expect, onTestFinished, test } from 'vitest';
import { bootGame } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';
import { enterWith, samplePiece, tapAll } from '../../../tests/support/samplePieces';
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { byIdDescending } from './stackOrder';

const pieces = (count: number, firstUuid: number) =>
  Array.from({ length: count }, (_, i) => samplePiece(firstUuid + i));
/**
 * Uuids from 9500 on stay clear of the bag's, which start at 9000 and reach 9239 in the largest
 * bag used here.
 */
const stored = (count: number) => ({
  mgrEquipmentWarehouse: { warehouseItems: { 0: pieces(count, 9500) }, unlockedPageIdxs: [] },
});

test('a piece goes into the equipment warehouse by its card, and comes back in fast mode, which is remembered', async () => {
  const panel = 'PanelEquipWarehouse';
  const game = await enterWith({ bag: pieces(2, 9000), role: stored(0) });
  const counts = () =>
    ['labelBagHaveNum', 'labelWarehouseHaveNum'].flatMap((name) => game.screen.textsOf(`${panel}.${name}`));
  tapAll(game, 'PanelMain', 'buttonRole');
  tapAll(game, 'PanelMainRole', 'nodePage.buttonEquipmentWarehouse');
  tapAll(game, panel, 'listBag.children.0');
  tapAll(game, 'PanelEquipmentDetail', 'nodeNew.list.children.2.buttonPut');
  // Of two pieces in the bag one has moved, so each side counts 1.
  expect(counts()).toEqual(['1', '1']);
  // The page has more cells than pieces, and the second must take no place on the screen.
  expect(game.screen.placeOf(`${panel}.listWarehouse.children.1`)).toBeNull();

  tapAll(game, panel, 'buttonFast');
  // After the restart a single tap moves the piece only if fast mode was saved.
  await game.restart();
  game.enter();
  await openPanel(game, panel);
  // The delay keeps the first move unanswered during the second tap, so just one command may go
  // out.
  game.server.troubles.set('equip_warehouse_remove', { late: 300 });
  game.tap(`${panel}.listWarehouse.children.0`);
  tapAll(game, panel, 'listWarehouse.children.0');
  expect(counts()).toEqual(['2', '0']);
  expect(game.sent.filter((cmd) => cmd === 'equip_warehouse_remove')).toHaveLength(1);

  game.server.troubles.set('equip_warehouse_put', { late: 300 });
  game.tap(`${panel}.listBag.children.0`);
  // The panel closes before the answer to the put arrives. The move must still be complete when
  // the panel opens again, without an error from the closed one.
  tapAll(game, panel, 'buttonClose');
  await openPanel(game, panel);
  expect([counts(), game.errors]).toEqual([['1', '1'], []]);
});

test('pages are bought in their order, for the price that the prompt names', async () => {
  const panel = 'PanelEquipWarehouse';
  const game = await enterWith({ role: stored(1) });
  const { mgrPayCurrency } = await import('../../shop/pay/mgrPayCurrency');
  const { db: clientDb } = await import('../../config/db');
  const price = db.get_from_epuip_warehouse_page_db(1)!.unlockCost;
  // Only the client's table gets the negative price; the prompt and the check of the purse must
  // still work with the positive one.
  clientDb.get_from_epuip_warehouse_page_db(1)!.unlockCost = -price;
  const before = mgrPayCurrency.getCurrencyCount();
  await openPanel(game, panel);
  // `buttonPage3` is page 2, and page 1 before it is closed, so it gives the tip. `buttonPage2`
  // then brings the prompt.
  tapAll(game, panel, 'buttonPage3', 'buttonPage2');
  expect(game.tips).toEqual(['请先解锁上一页']);
  expect(game.readPrompt()).toEqual([`是否花费${price}火凤印章解锁当前仓库页？`, '取消', '确定']);
  tapAll(game, 'PanelPrompt', 'button2');
  expect(mgrPayCurrency.getCurrencyCount()).toBe(before - price);
  // Page 0 holds one piece, so a count of 0 shows that the panel has turned to the new page.
  expect(game.screen.textsOf(`${panel}.labelWarehouseHaveNum`)).toEqual(['0']);

  // Page 2 may now be bought, so the prompt appears, but the empty purse stops it before sending.
  // The one command counted is the earlier purchase.
  mgrPayCurrency.currencyCount = 0;
  tapAll(game, panel, 'buttonPage3');
  tapAll(game, 'PanelPrompt', 'button2');
  expect(game.tips.at(-1)).toBe('货币不足');
  expect(game.sent.filter((cmd) => cmd === 'equip_warehouse_unlock_page')).toHaveLength(1);
});

test('a move that does not fit, or names what is not there, is not sent', async () => {
  // The bag is full, and the store's first page has two places left.
  const bag = pieces(240, 9000);
  const game = await enterWith({ bag, role: stored(28) });
  const { mgrEquipmentWarehouse: warehouse } = await import('./mgrEquipmentWarehouse');
  const [kept] = warehouse.getWarehouseItems(0);
  // In order: 28 + 3 is over 30, page 1 is closed, the second item has amount 2, the piece is not
  // in the bag, and the bag has no room.
  const sent = [
    warehouse.putWarehouseItem(0, bag.slice(0, 3)),
    warehouse.putWarehouseItem(1, [bag[0]]),
    warehouse.putWarehouseItem(0, [bag[0], { ...bag[1], amount: 2 }]),
    warehouse.putWarehouseItem(0, [kept]),
    warehouse.removeWarehouseItem(0, [{ ...kept, amount: -1 }]),
  ];
  expect(sent).not.toContain(true);
  // Only the two refusals for lack of space give a tip; the other three are silent.
  expect(game.tips).toEqual(['仓库空间不足', '背包空间不足']);
  expect(game.answerOf((done) => warehouse.putWarehouseItem(0, bag.slice(0, 2), done))).toEqual([true]);
  // Two pieces have just left the bag, so there is room again, and the refusal now comes from the
  // amount 1 where −1 is needed.
  expect(warehouse.removeWarehouseItem(0, [kept])).toBe(false);
  expect(warehouse.getWarehouseItems(0)).toHaveLength(30);
});

test('the shared warehouse moves whole stacks, and only in fast mode', async () => {
  const panel = 'PanelWarehouse';
  const game = await enterWith({ bag: pieces(1, 9000) });
  const { mgrAccount } = await import('../../login/mgrAccount');
  const { mgrItems } = await import('../../items/mgrItems');
  // The store need not start empty, so the test counts from here.
  const before = mgrAccount.getWarehouseItems().length;
  tapAll(game, 'PanelMain', 'buttonWarehouse');
  tapAll(game, panel, 'listBag.children.0');
  expect([game.screen.panels().at(-1), mgrAccount.getWarehouseItems().length]).toEqual([panel, before]);
  // The first bag tap moves the piece and the second a stack of gems, which makes 2 more entries.
  // A remaining amount of 0 shows that the stack went whole.
  tapAll(game, panel, 'buttonFast', 'listBag.children.0', 'buttonGemstone', 'listBag.children.0');
  const gem = mgrAccount.getWarehouseItems().find(({ itemId }) => db.get_from_gemstone_db(itemId, true))!;
  expect([mgrAccount.getWarehouseItems().length - before, mgrItems.getItemAmount(gem.itemId)]).toEqual([
    2, 0,
  ]);
  tapAll(game, panel, 'listWarehouse.children.0');
  expect(mgrAccount.getWarehouseItems()).toHaveLength(before + 1);
});

test('the shared warehouse takes nothing that is bound to the role, and no more than it has room for', async () => {
  const game = await bootGame({ account: 'veteran' });
  game.enter();
  const { mgrAccount } = await import('../../login/mgrAccount');
  const { mgrItems } = await import('../../items/mgrItems');
  const { mgrPet } = await import('../../pets/mgrPet');
  const put = (itemId: string) =>
    game.answerOf((done) => mgrAccount.putWarehouseItem([mgrItems.getItemByItemId(itemId)!], done))[0];
  const itemIds = [mgrPet.followPetData!.petId, 'prop_1', ITEM_ID.ENERGY, ITEM_ID.ENHANCEMENT_STONE];
  expect(itemIds.map(put)).toEqual([false, false, false, true]);

  // Only the server's table is changed, so the client sends.
  const level = db.get_from_warehouse_level_db(mgrAccount.getWarehouseLevel())!;
  const { gridAmount } = level;
  // The table outlives this test, so the old size has to be put back for those that follow.
  onTestFinished(() => void Object.assign(level, { gridAmount }));
  // The room now equals what is stored, so one more stack is too many for the server.
  level.gridAmount = mgrAccount.getWarehouseItems().length;
  expect(put(ITEM_ID.SLOTSTONE_2)).toBe(false);
  // Four attempts above and this one make five, so the refused ones were sent too and it was the
  // server that turned them down.
  expect(game.sent.filter((cmd) => cmd === 'account_warehouse_put_item')).toHaveLength(5);
});

test('ids of digits go by their value, before all others', () => {
  // As text '9' would come before '101'; by value 101 leads. The ids with letters follow in
  // descending order of text.
  const stacks = ['a_1', '9', 'b_1', '101'].map((itemId) => ({ itemId, amount: 1 }));
  expect(stacks.sort(byIdDescending).map(({ itemId }) => itemId)).toEqual(['101', '9', 'b_1', 'a_1']);
});
