import { expect, test } from 'vitest';
import { tapThrough } from '../support/accountTaps';
import { bootGame } from '../support/bootGame';

test('who knows what a tap opens taps on in there, without a pause', async () => {
  const game = await bootGame({ account: 'veteran' });
  /** The commands that two taps, 0.3 seconds apart, have sent. */
  const tapTwice = (...paths: [string, string]): string[] => {
    const before = game.sent.length;
    for (const path of paths) {
      const { x, y } = game.screen.placeOf(path)!;
      game.host.tap(x, y);
      game.host.advance(0.3);
    }
    return game.sent.slice(before);
  };
  game.enter();
  tapThrough(game, 'PanelMain.buttonRole');
  expect(tapTwice('PanelMainRole.nodePage.buttonLevelUp', 'PanelRoleLevelUp.buttonLevelUp')).toContain(
    'role_level_up',
  );
  tapThrough(game, 'PanelMainRole.nodePage.buttonBack', 'PanelMain.buttonExplore');
  tapThrough(game, 'PanelMainCamp.nodePage.buttonWorldBoss', 'PanelWorldBoss.buttonShop');
  expect(tapTwice('PanelDreamShop.listShops.children.1.buttonBuy', 'PanelBuyShopItem.buttonBuy')).toContain(
    'shop_buy',
  );
});
