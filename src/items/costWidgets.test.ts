/*
 * Puts single cost widgets on the main panel of a booted game and checks what they show and what a
 * tap on them does. `showWidget` boots and enters the game, adds the widget and returns it with
 * the item manager and a spy on `openPanel`. The tests then fill the widget, change amounts
 * through `mgrItems`, tap by path and compare texts and controller pages.
 */
import { expect, test, vi } from 'vitest';
import { bootGame } from '../../tests/support/bootGame';
import type { CustomCoinBar } from './CustomCoinBar';
import type { CustomConsumeItem } from './CustomConsumeItem';
import type { CustomConsumeItemList } from './CustomConsumeItemList';
import type { CustomCostItem } from './CustomCostItem';

/** Every veteran holds 500 of each material. The widget is "PanelMain.widget". */
async function showWidget<Widget>(name: string) {
  const game = await bootGame({ account: 'veteran2' });
  const { ViewManager } = await import('../ui/views/ViewManager');
  const { mgrItems } = await import('./mgrItems');
  game.enter();
  const main = ViewManager.getPanelByViewName('PanelMain')!;
  const widget = main.addChild(ViewManager.createCustom(name)!);
  widget.setPosition(60, 400);
  // Gives the panel the property by which the paths in the tests name the widget.
  Object.assign(main, { widget });
  game.host.advance(0.2);
  return { game, main, mgrItems, widget: widget as Widget, open: vi.spyOn(ViewManager, 'openPanel') };
}

test('a list of costs follows what is held, and a tap on an icon asks for its details', async () => {
  const { game, widget, mgrItems, open } = await showWidget<CustomConsumeItemList>('CustomConsumeItemList');
  widget.fillData([
    ['101', 502],
    ['2', 12000],
  ]);
  // Page 1 means enough: 500 held falls short of 502, while 8.80万 covers 1.20万.
  const look = () => widget.list.children.map((cell) => (cell as CustomConsumeItem).ctrlEnough.selectedIndex);
  expect([game.screen.textsOf('PanelMain.widget'), look()]).toEqual([
    ['500', '/502', '8.80万', '/1.20万'],
    [0, 1],
  ]);
  // This makes exactly 502, which counts as enough. The widget is not filled again, so it has to
  // follow the change by itself.
  mgrItems.addItemAmount('101', 2);
  expect([game.screen.textsOf('PanelMain.widget'), look()]).toEqual([
    ['502', '/502', '8.80万', '/1.20万'],
    [1, 1],
  ]);
  game.tap('PanelMain.widget.list.children.1.buttonIcon');
  expect(open).toHaveBeenCalledExactlyOnceWith('PanelItemDetail', { itemId: '2' });
  // The spy lets the real call through, so its result is the opened panel, which is closed before
  // the next tap.
  open.mock.results[0].value.close(true);

  // Two costs become four, and the tap goes to the last cell, which the first fill did not have.
  widget.fillData(['101', '2', '22', '1'].map((itemId) => [itemId, 1]));
  game.host.advance(0.1);
  game.tap('PanelMain.widget.list.children.3.buttonIcon');
  expect(open).toHaveBeenLastCalledWith('PanelItemDetail', { itemId: '1' });
});

test('a stone tells the panel that holds it when it is chosen anew, and turns red when none is left', async () => {
  const { game, main, widget, mgrItems } = await showWidget<CustomCostItem>('CustomCostItem');
  // The mock plays the panel's part: it fills the widget anew with the tapped stone as the chosen
  // one.
  const changeInlayCurSelectStoneId = vi.fn((itemId: string) => widget.fillData('101', itemId));
  Object.assign(main, { changeInlayCurSelectStoneId });
  widget.fillData('101', '22');
  expect([widget.labelAmount.text, widget.ctrlSelect.selectedIndex]).toEqual([
    '[color=#1dca53]500[/color]/1',
    1,
  ]);
  // The first tap chooses 101. The second finds it chosen already, so only one call is expected.
  game.tap('PanelMain.widget');
  game.tap('PanelMain.widget');
  expect(changeInlayCurSelectStoneId.mock.calls).toEqual([['101']]);
  // Taking all 500 turns the text red but leaves the stone chosen, on page 0.
  mgrItems.addItemAmount('101', -500);
  expect([widget.labelAmount.text, widget.ctrlSelect.selectedIndex]).toEqual([
    '[color=#da6161]0[/color]/1',
    0,
  ]);
});

test("the pay currency's bar shows the account's balance, and its button fetches the prices", async () => {
  const { game, widget, mgrItems } = await showWidget<CustomCoinBar>('CustomCoinBar');
  const { mgrPayCurrency } = await import('../shop/pay/mgrPayCurrency');
  // The 7 added here must not show up: the bar reads 6480, the account's balance, and not the held
  // amount.
  mgrItems.addItemAmount('pay_currency_999', 7);
  widget.fillData('pay_currency_999');
  expect([game.screen.textsOf('PanelMain.widget'), widget.buttonAdd.visible]).toEqual([['6480'], false]);
  widget.fillData('pay_currency_999', true);
  game.tap('PanelMain.widget.buttonAdd');
  // The prices arrive some time after the tap, so the test runs the game on until the entry is
  // there.
  game.until(() => mgrPayCurrency.payInfo.pay_currency_1);
  expect(mgrPayCurrency.payInfo.pay_currency_1.price).toBe('600');
});
