/*
 * Plays the shops through a whole booted game: taps go in by screen path, and the checks read
 * screen texts, held amounts, tips and sent commands. `enter` boots a prepared role and has
 * `arrive` bring it to a bare main screen and hand back the managers to ask. From there the tests
 * move on with `tap` and return with `backTo`, both of which advance the host's clock, so
 * cooldowns, late answers and the turn of the day happen in game time. Coins and limits carry over
 * from step to step within a test, so the order of its steps matters.
 */
import { expect, test } from 'vitest';
import { bootGame, type Game, type GameOptions, RETURNING } from '../../tests/support/bootGame';
import { openPanel } from '../../tests/support/openPanel';

const SHOP = 'PanelMainShop.nodePage';
const BOXES = `${SHOP}.pageBox`;

/** Starts on the main screen, after the third stage. */
async function enter({ items = {}, ...options }: GameOptions & { items?: Record<string, number> } = {}) {
  // Each entry becomes a stack of its own: `{ 1: 180 }` turns into `1: [{ itemId: '1', amount: 180
  // }]`. The caller's items are spread last, so a test can override the 60 of item 3 or the 2 of
  // item 514.
  const itemDatas = Object.fromEntries(
    Object.entries({ 3: 60, 514: 2, ...items }).map(([itemId, amount]) => [itemId, [{ itemId, amount }]]),
  );
  const mgrGameStage = { curStageId: 4, stageRevengeCount: 3 };
  const role = { ...RETURNING, mgrGameStage, mgrItems: { itemDatas } };
  // The order matters: `options` may replace `now`, but not the role put together here.
  const game = await bootGame({ now: '2024-04-23T12:00:00+08:00', ...options, role });
  return { game, ...(await arrive(game)) };
}

/**
 * Also serves after `game.restart()`: the first test calls it again and checks the restarted game
 * through the managers this second call returns.
 */
async function arrive(game: Game) {
  const { ViewManager } = await import('../ui/views/ViewManager');
  const { heldAmountOf } = await import('../items/heldAmount');
  game.tap('PanelLoading.buttonEnter');
  game.until(() => game.screen.panels()[0] === 'PanelMain');
  game.dismissNotices();
  // The first panel is the main screen; what opened above it is closed so that the tests start
  // from that screen alone.
  for (const panel of ViewManager.getPanels().slice(1)) panel.close(true);
  return { ViewManager, held: heldAmountOf, mgrShop: (await import('./store/mgrShop')).mgrShop };
}

/**
 * The paths are worked out before the first tap, so a row that an earlier tap may move needs a
 * call of its own. The pause after each tap lets the game react before the next.
 */
function tap(game: Game, ...paths: string[]): void {
  for (const path of paths) {
    game.tap(path);
    game.host.advance(0.6);
  }
}

/** Taps beside the dialogs above this panel until they are gone. */
function backTo(game: Game, panel: string): void {
  // The check comes before the tap, so a panel already on top costs neither taps nor time. Ten
  // taps are allowed; after that it throws instead of looping forever.
  for (let taps = 0; game.screen.panels().at(-1) !== panel; taps++) {
    if (taps > 9) throw new Error(`Still open: ${game.screen.panels()}`);
    game.host.tap(10, 10);
    game.host.advance(1);
  }
}

/**
 * Finds a row by its shown name, as positions shift when a taken good leaves the list. It looks at
 * the first 20 children, and undefined means that the good is not listed, which the tests also use
 * as a check.
 */
function rowNamed(game: Game, list: string, name: string): string | undefined {
  const rows = Array.from({ length: 20 }, (_, i) => `${list}.children.${i}`);
  return rows.find((row) => game.screen.textsOf(`${row}.labelName`)[0] === name);
}

const sentOf = (game: Game, cmd: string) => game.sent.filter((one) => one === cmd).length;

test('a player takes the free good, buys by the dialog and at rising prices, and finds it so after a restart', async () => {
  const { game, held, mgrShop } = await enter({ items: { 1: 180 } });
  const row = (name: string) => rowNamed(game, `${SHOP}.pageDiamond.listShops`, name);
  tap(game, 'PanelMain.buttonShop', `${SHOP}.buttonDiamondPage`);
  expect(mgrShop.hasFreeGood('DIAMOND')).toBe(true);
  tap(game, `${row('每日好礼')}.buttonBuyFree`);
  backTo(game, 'PanelMainShop');
  // The gift's 20 diamonds lift 180 to 200, and the taken good has left the list, so its row is
  // undefined.
  expect([held('1'), row('每日好礼'), mgrShop.hasFreeGood('DIAMOND')]).toEqual([200, undefined, false]);

  tap(game, `${row('体力补给')}.buttonBuy`);
  backTo(game, 'PanelMainShop');
  // The first pack cost 80, leaving 120, and the next already asks 100. A good with such a
  // changing price is bought straight from the row, without the dialog.
  expect(game.screen.textsOf(row('体力补给')!)).toEqual(['体力补给', 'x30', '限购:3/4', '100']);

  // His 120 diamonds would buy seven keys, but the day's limit is five.
  const number = () =>
    ['labelBuyNum', 'labelCost'].flatMap((one) => game.screen.textsOf(`PanelBuyShopItem.${one}`));
  // The keys' price is fixed, so their button opens the dialog. Going below one is clamped back to
  // x1.
  tap(game, `${row('宝石钥匙')}.buttonBuy`, 'PanelBuyShopItem.buttonSub');
  expect(number()).toEqual(['x1', '16']);
  // Wherever the tap puts the slider, the number is at least 1, so four additions reach the limit
  // of 5 and stay there.
  tap(game, 'PanelBuyShopItem.sliderNum', ...Array(4).fill('PanelBuyShopItem.buttonAdd'));
  expect(number()).toEqual(['x5', '80']);
  tap(game, 'PanelBuyShopItem.buttonBuy');
  backTo(game, 'PanelMainShop');
  expect([held('17'), held('1')]).toEqual([5, 40]);
  expect(game.screen.textsOf(row('宝石钥匙')!)).toContain('已售罄');
  // The pack asks 100 and 40 are left, so the row shows the tip and sends nothing: the three
  // commands are the gift, the pack and the keys.
  tap(game, `${row('体力补给')}.buttonBuy`);
  expect([game.tips, sentOf(game, 'shop_buy')]).toEqual([['血晶不足'], 3]);

  await game.restart();
  const again = await arrive(game);
  expect([again.held('17'), again.mgrShop.isShopSaleOut('goods_diamondShop_6')]).toEqual([5, true]);
  expect(game.errors).toEqual([]);
});

test('goods for ads count their ads and cool down, and an open page has its goods back at five', async () => {
  const { game, held } = await enter({ now: '2024-04-24T04:59:00+08:00' });
  const row = (name: string) => rowNamed(game, `${SHOP}.pageDiamond.listShops`, name);
  tap(game, 'PanelMain.buttonShop', `${SHOP}.buttonDiamondPage`);
  tap(game, `${row('一箱金币')}.buttonAd`);
  // This good asks for two ads, and after the first it has paid no gold yet.
  expect([held('2'), game.screen.textsOf(`${row('一箱金币')}.buttonAd`)]).toEqual([0, ['1/2']]);
  // Functions rather than strings, so that each row is looked up just before its tap, after the
  // earlier purchase has changed the list.
  for (const path of [() => `${row('一把血晶')}.buttonAd`, () => `${row('每日好礼')}.buttonBuyFree`]) {
    tap(game, path());
    backTo(game, 'PanelMainShop');
  }
  // The countdown is read a few seconds after the ad, so any second from 04:50 to 04:59 will do.
  expect(game.screen.textsOf(`${row('一把血晶')}.labelCding`)[0]).toMatch(/^04:5\d$/);
  expect([row('每日好礼'), sentOf(game, 'shop_sync')]).toEqual([undefined, 0]);

  // The clock started one minute before five, so the day turns during this wait while the page
  // stays open.
  game.until(() => row('每日好礼'), 70);
  game.host.advance(5);
  // A single sync brings the new day, and the ad watched before five no longer counts: 1/2 has
  // become 0/2.
  expect([sentOf(game, 'shop_sync'), game.screen.textsOf(`${row('一箱金币')}.buttonAd`)]).toEqual([
    1,
    ['0/2'],
  ]);
});

test('the shop and its dialogs that stand open at five show the new day', async () => {
  const { game, mgrShop } = await enter({ now: '2024-04-24T04:59:00+08:00', items: { 1: 500 } });
  const { mgrVip } = await import('./vip/mgrVip');
  // The host's clock runs in milliseconds, this field in seconds. Dated to the present moment,
  // level 3 holds until the day turns.
  Object.assign(mgrVip, { adRevenueLevel: 3, lastAdRevenueTime: game.host.clock.now / 1000 });
  const gemKeys = 'goods_diamondShop_6';
  // Buys two of the day's five keys, so that the dialog has 3 left to show.
  game.answerOf((done) => mgrShop.buyShop(gemKeys, 2, done));
  backTo(game, 'PanelMain');
  tap(game, 'PanelMain.buttonShop', `${SHOP}.buttonVipPage`, `${SHOP}.pageVip.buttonAdRevenueLvl`);
  await openPanel(game, 'PanelBuyShopItem', { shopId: gemKeys });
  // Takes the digit after `Lv`, `Lv.` or a colon, so `(剩余购买次数:3/5)` gives 3. A text without one
  // gives undefined and fails the comparison.
  const shown = () =>
    ['PanelAdRevenue.labelLevel', `${SHOP}.pageVip.buttonAdRevenueLvl`, 'PanelBuyShopItem.labelCanBuyNum']
      .flatMap((path) => game.screen.textsOf(path))
      .map((text) => /(?:Lv\.?|:)(\d)/.exec(text)?.[1]);
  expect(shown()).toEqual(['3', '3', '3']);
  // 70 seconds carry the game from 04:59 past five: both level texts fall back to 1, and all five
  // keys are on sale again.
  game.host.advance(70);
  expect(shown()).toEqual(['1', '1', '5']);
});

test('a purchase that is not judged leaves the good as it was, and one whose answer gets lost is made once', async () => {
  const { game, mgrShop } = await enter();
  const buy = () => game.answerOf<[boolean]>((done) => mgrShop.buyShop('goods_diamondShop_1', 1, done))[0];
  game.server.troubles.set('shop_buy', { refuse: true, times: 1 });
  // Only the first try is refused. The second goes through and uses up the stock, which is why the
  // third fails with the sold-out tip.
  expect([buy(), buy(), buy(), game.tips.at(-1)]).toEqual([false, true, false, '已售罄']);

  const gift = 'goods_chilingShop_1';
  const take = () => game.answerOf<[boolean]>((done) => mgrShop.buyShop(gift, 1, done))[0];
  game.server.troubles.set('shop_buy', { drop: true, times: 1 });
  // Although the answer is dropped once, the caller still hears true, and the good counts as sold
  // out.
  expect([take(), mgrShop.isShopSaleOut(gift)]).toEqual([true, true]);
});

test('the small shops sell for their own coins, and the energy panel for an ad', async () => {
  const { game, held, ViewManager } = await enter({ items: { 19: 40 } });
  tap(game, 'PanelMain.nodeEnergyBar.buttonAdd');
  expect(game.screen.textsOf('PanelEnergy.labelLeftCount')).toEqual(['3']);
  // An ad that was not seen leaves the offer standing.
  game.hostScreen.bCompletes = false;
  tap(game, 'PanelEnergy.buttonAd');
  expect([game.screen.panels().at(-1), game.tips]).toEqual(['PanelEnergy', ['广告触发失败']]);
  game.hostScreen.bCompletes = true;
  tap(game, 'PanelEnergy.buttonAd');
  // The ad's 30 energy comes on top of the 60 held at the start, and the reward dialog stands
  // where the energy panel was.
  expect([held('3'), game.screen.panels()]).toEqual([90, ['PanelMain', 'PanelGetItemDialog']]);
  backTo(game, 'PanelMain');

  ViewManager.openPanel('PanelTeamShop');
  game.host.advance(1);
  const keys = () => rowNamed(game, 'PanelTeamShop.listShopItem', '宝石钥匙')!;
  tap(game, `${keys()}.buttonBuy`);
  backTo(game, 'PanelTeamShop');
  tap(game, `${keys()}.buttonBuy`);
  // One purchase gave 3 keys for 30 of the 40 coins; the second finds only 10 and is refused.
  expect([held('17'), held('19'), game.tips.at(-1)]).toEqual([3, 10, '神魔令不足']);
  // The colon is full-width here, unlike the one in the main shop's `限购:3/4`.
  expect(game.screen.textsOf(keys())).toEqual(expect.arrayContaining(['7折', '限购：4/5']));
  backTo(game, 'PanelMain');

  ViewManager.openPanel('PanelDreamShop');
  game.host.advance(1);
  const gift = () => rowNamed(game, 'PanelDreamShop.listShops', '梦的余温')!;
  tap(game, `${gift()}.buttonBuyFree`);
  backTo(game, 'PanelDreamShop');
  expect(game.screen.textsOf(gift())).toEqual(expect.arrayContaining(['本周剩余:0/1', '已售罄']));
  expect(game.errors).toEqual([]);
});

test('a player reads the odds, opens ten boxes with his keys and one more with diamonds', async () => {
  const { game, held } = await enter({ items: { 17: 10, 1: 30 } });
  tap(game, 'PanelMain.buttonShop', `${BOXES}.buttonQuestion1`);
  expect(game.screen.textsOf('PanelBoxDropInfo').filter((text) => /%|必得/.test(text))).toEqual([
    ...['70.0%', '23.0%', '5.5%', '1.2%', '0.2%', '0.1%'],
    '10次内必得3阶或以上，60次内必得4阶或以上',
  ]);
  tap(game, 'PanelBoxDropInfo.buttonArrowRight', 'PanelBoxDropInfo.buttonArrowRight');
  expect(game.screen.textsOf('PanelBoxDropInfo.labelLevel')).toEqual(['LV.2']);
  backTo(game, 'PanelMainShop');

  const shown = () => (game.screen.objectAt('PanelOpenBox.listBoxItem') as any).numItems;
  tap(game, `${BOXES}.buttonTenOpen1`);
  game.host.advance(1);
  // The ten keys are spent, so the button for a single box now asks 20 diamonds instead.
  expect([shown(), held('17'), game.screen.textsOf('PanelOpenBox.buttonOneOpen1')]).toEqual([10, 0, ['20']]);
  tap(game, 'PanelOpenBox.buttonTenOpen1', 'PanelOpenBox.buttonOneOpen1');
  game.host.advance(1);
  // 30 diamonds are too few for ten boxes, hence the tip, but enough for one: 10 remain and the
  // list shrinks to a single item.
  expect([game.tips, shown(), held('1')]).toEqual([['消耗不足！'], 1, 10]);
  tap(game, 'PanelOpenBox.buttonClose');
  expect(game.screen.textsOf(`${BOXES}.labelLevel1Progress`)).toEqual(['11/20']);
  expect(game.errors).toEqual([]);
});

test('no slip costs boxes or blocks the buttons: a second tap, an early close, a cancelled ad, a closed shop', async () => {
  const { game, held } = await enter({ items: { 17: 30 } });
  // The late answer keeps the first opening unfinished when the tap for ten boxes comes.
  game.server.troubles.set('box_lottery_once', { late: 1000, times: 1 });
  tap(game, 'PanelMain.buttonShop', `${BOXES}.buttonOneOpen1`, `${BOXES}.buttonTenOpen1`);
  expect(game.tips).toEqual(['开启中']);
  game.until(() => game.screen.objectAt('PanelOpenBox.buttonClose')?.touchable);
  tap(game, 'PanelOpenBox.buttonClose', `${BOXES}.buttonOneOpen1`);
  game.host.advance(1);
  // 30 keys less two single boxes; the refused tap for ten cost nothing.
  expect(held('17')).toBe(28);

  game.hostScreen.bCompletes = false;
  tap(game, 'PanelOpenBox.buttonAdOpen1');
  game.hostScreen.bCompletes = true;
  tap(game, 'PanelOpenBox.buttonAdOpen1');
  game.host.advance(1);
  // Of the two taps, only the one whose ad was completed counts.
  expect(game.screen.textsOf('PanelOpenBox.buttonAdOpen1')).toEqual(['1/2']);

  game.server.troubles.set('box_lottery_once', { late: 2000 });
  tap(game, 'PanelOpenBox.buttonOneOpen1', 'PanelOpenBox.buttonClose');
  // Closing early does not lose the box: its contents come in the reward dialog over the shop, and
  // the key count goes from 28 to 27.
  game.untilPanels('PanelMain', 'PanelMainShop', 'PanelGetItemDialog');
  backTo(game, 'PanelMainShop');
  expect(game.screen.textsOf(`${BOXES}.buttonOneOpen1`)).toEqual(['27/1']);

  // The first results are still coming in.
  tap(game, `${BOXES}.buttonOneOpen1`);
  game.until(() => game.screen.objectAt('PanelOpenBox.buttonClose')?.touchable);
  tap(game, 'PanelOpenBox.buttonOneOpen1', 'PanelOpenBox.buttonTenOpen1');
  game.host.advance(4);
  // 27 less two single boxes is 25. The tap for ten fell into the wait for the second and was
  // turned away.
  expect([held('17'), game.tips.at(-1)]).toEqual([25, '开启中，请稍后']);

  game.server.troubles.set('box_lottery_ten', { late: 2000 });
  tap(game, 'PanelOpenBox.buttonClose', `${BOXES}.buttonTenOpen1`, `${SHOP}.buttonClose`);
  // With the shop closed as well, the ten boxes' contents still appear, now over the main screen.
  game.untilPanels('PanelMain', 'PanelGetItemDialog');
  expect(game.errors).toEqual([]);
});

test('three ads unlock VIP, whose daily reward and gift he then claims', async () => {
  const { game, held } = await enter();
  const { mgrVip } = await import('./vip/mgrVip');
  const { mgrGameStage } = await import('../battle/stage/mgrGameStage');
  tap(game, 'PanelMain.buttonVip', 'PanelVipUnlock.buttonUnlock', 'PanelVipUnlock.buttonUnlock');
  expect(game.screen.textsOf('PanelVipUnlock.labelProgress')).toEqual(['2/3']);
  tap(game, 'PanelVipUnlock.buttonUnlock');
  expect(game.screen.textsOf('PanelVipLevelUp')).toEqual(
    expect.arrayContaining(['v0', 'v1', '等级1特权', '新']),
  );
  backTo(game, 'PanelMain');
  expect([held('1'), mgrVip.canObtain(), mgrGameStage.getMaxMultiple()]).toEqual([100, true, 2]);

  // The first round opens the VIP panel for the daily reward; the second needs it still open, so
  // each round returns there and not to the main screen.
  for (const paths of [['PanelMain.buttonVip', 'PanelVip.buttonDaily'], ['PanelVip.buttonGift']]) {
    tap(game, ...paths);
    backTo(game, 'PanelVip');
  }
  // The unlock had brought 100 diamonds; the two claims add 65 together and leave nothing to
  // obtain.
  expect([held('1'), mgrVip.canObtain()]).toEqual([165, false]);
  expect(game.screen.textsOf('PanelVip')).toEqual(expect.arrayContaining(['1/10', '已领取']));
  tap(game, 'PanelVip.buttonRight');
  expect(game.screen.textsOf('PanelVip')).toEqual(expect.arrayContaining(['VIP2权益', '尚未解锁']));
  // Neither button has a place on the VIP2 page, so the filter leaves an empty list.
  expect(['buttonRight', 'buttonDaily'].filter((one) => game.screen.placeOf(`PanelVip.${one}`))).toEqual([]);
  expect(game.errors).toEqual([]);
});
