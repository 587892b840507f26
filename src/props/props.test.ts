/*
 * Plays the prop pages of a booted game through touches and taps, then checks the panels, texts,
 * tips, sent commands and manager state. openProps builds a saved role and leaves the prop page
 * open; lift splits a drag into the hold and the drop, so a test can look or act in between.
 * Entries in server.troubles make the server refuse or delay chosen commands. Time moves through
 * the host, so a test must advance it before it expects a reply or an opened panel. Game modules
 * are imported dynamically once the game is booted.
 */
import { expect, test } from 'vitest';
import { bootGame, type Game, type GameOptions, RETURNING } from '../../tests/support/bootGame';
import { closeGotItems } from '../../tests/support/rewards';

const PAGE = 'PanelMainProp.nodePage';
const gridCell = (index: number) => `${PAGE}.listProp.children.${index}`;
const slot = (n: number) => `${PAGE}.nodePropItem${n}`;

interface Holding extends GameOptions {
  /** The stars of the props that the player owns. */
  stars?: Record<string, number>;
  /**
   * In slot order, with null for a gap; an empty list stands for a player who has put in nothing
   * yet.
   */
  slots?: (string | null)[];
  /**
   * Amounts by item id, added to the default stock or put in place of it.
   */
  items?: Record<string, number>;
}

/** Opens the prop page. By default its grid begins with two props that the player owns: 冰霜守护号角 and 熔岩魔瓶. */
async function openProps({
  stars,
  slots = ['prop_1', 'prop_2'],
  items = {},
  role,
  ...options
}: Holding = {}) {
  // A test names just the stars it cares about: a default prop keeps its place, and with it its
  // uuid, when its star is overridden.
  const owned = Object.entries({ prop_1: 0, prop_2: 0, prop_11: 0, prop_4: 0, ...stars });
  const itemDatas = Object.fromEntries([
    ...owned.map(([itemId, star], uuid) => [itemId, [{ itemId, amount: 1, param: { uuid, star } }]]),
    ...Object.entries({ 3: 60, ...items }).map(([itemId, amount]) => [itemId, [{ itemId, amount }]]),
  ]);
  // Owned props are marked as shown, so that their unlock panels do not cover the main screen when
  // a test begins.
  const mgrProp = { usingPropIds: slots, showedUnlockPropIds: owned.map(([id]) => id) };
  const game = await bootGame({
    ...options,
    role: { ...RETURNING, mgrItems: { itemDatas }, mgrProp, ...role },
  });
  const { ViewManager } = await import('../ui/views/ViewManager');
  game.tap('PanelLoading.buttonEnter');
  game.until(() => game.screen.panels()[0] === 'PanelMain');
  game.host.advance(1);
  game.tap('PanelMain.buttonProp');
  game.host.advance(1);
  return { game, ViewManager, props: (await import('./mgrProp')).mgrProp };
}

/** Holds a cell, with a thumb that slips a little, until its prop lifts; answers how to drop it. */
function lift(game: Game, from: string): (to: string) => void {
  const start = game.screen.placeOf(from)!;
  game.host.touch('start', start.x, start.y);
  // A slip of 10 by 15 must still count as holding still; a further test moves 40 downwards and
  // expects a scroll.
  game.host.touch('move', start.x + 10, start.y + 15);
  game.host.advance(0.6);
  // The target is located at drop time, when the lift may already have changed the page.
  return (to) => {
    const { x, y } = game.screen.placeOf(to)!;
    game.host.touch('move', (start.x + x) / 2, (start.y + y) / 2);
    game.host.touch('move', x, y);
    game.host.touch('end', x, y);
    // Gives the reply time to arrive, so the caller can check the slots right away.
    game.host.advance(0.5);
  };
}

/**
 * An empty cell has no such text, so the result is undefined.
 */
const nameIn = (game: Game, cell: string) => game.screen.textsOf(`${cell}.labelPropName`)[0];
const sentOf = (game: Game, cmd: string) => game.sent.filter((one) => one === cmd).length;

test('a prop dragged into a slot and raised is in the next battle, and there after a restart', async () => {
  const { game } = await openProps({ items: { 13: 1, 2: 100 } });
  // prop_4 goes to the fourth slot while the third stays empty, which leaves a gap in the saved
  // list.
  lift(game, gridCell(1))(slot(4));
  expect([1, 2, 3, 4].map((n) => nameIn(game, slot(n)))).toEqual(['血瓶', '应急屏障', undefined, '熔岩魔瓶']);
  // prop_11 takes the place of prop_1, which goes back to the front of the grid.
  lift(game, gridCell(0))(slot(1));
  expect([slot(1), gridCell(0)].map((cell) => nameIn(game, cell))).toEqual(['冰霜守护号角', '血瓶']);

  game.tap(slot(4));
  game.tap('PanelPropUpLevel.buttonLevelUp');
  game.host.advance(0.5);
  const stars = [1, 2].map((row) =>
    game.screen.textsOf(`PanelPropUpLevel.listLevel.children.${row}.labelDesc`),
  );
  // Row 1 is reached and tells its effect; row 2 is still ahead and shows question marks in place
  // of its text.
  expect(stars.flat()).toEqual([expect.stringContaining('火焰伤害'), '?'.repeat(19)]);
  game.tap('PanelPropUpLevel.buttonClose');
  expect(game.screen.textsOf(`${slot(4)}.labelLevel`)).toEqual(['1级']);
  expect(game.screen.textsOf(`${PAGE}.labelSpeValue`)).toEqual(['+0.5%']);

  // What follows can come just from the saved record, so it proves that both the drags and the
  // raise were kept.
  await game.restart();
  const { mgrGameStage } = await import('../battle/stage/mgrGameStage');
  game.enter();
  game.setOut();
  game.untilPanels('PanelGame');
  const { usingPropIds, propStarMap, roleBatchData } = mgrGameStage.curPlayerSnapData!;
  // The gap reaches the battle as null and keeps prop_4 at index 3.
  expect(usingPropIds).toEqual(['prop_11', 'prop_2', null, 'prop_4']);
  expect(propStarMap).toMatchObject({ prop_4: 1 });
  expect(roleBatchData.entryIds).toContain('PropRongYanMoPingLv1');
  expect(game.errors).toEqual([]);
});

test('a miss, a scroll, a locked prop, a slot and a refusal move nothing', async () => {
  const { game, props } = await openProps();
  // Dropped on its own cell in the grid, which is no slot.
  lift(game, gridCell(0))(gridCell(0));
  expect(game.screen.textsOf(gridCell(2))).toContain('通关第3关解锁');
  // Props in slots do not take part in dragging; this gesture must leave them as they are.
  lift(game, slot(1))(slot(3));
  const { x, y } = game.screen.placeOf(gridCell(0))!;
  game.host.touch('start', x, y);
  // Moving 40 downwards before the hold time is over makes it a scroll, so waiting 0.6 afterwards
  // lifts nothing.
  game.host.touch('move', x, y + 40);
  game.host.advance(0.6);
  expect(game.screen.placeOf(`${PAGE}.nodeBlack`)).toBeNull();
  game.host.touch('end', x, y);
  game.host.advance(0.5);
  // Neither a request nor a detail panel may come of these gestures.
  expect([sentOf(game, 'prop_replace'), game.screen.panels().at(-1)]).toEqual([0, 'PanelMainProp']);

  game.server.troubles.set('prop_replace', { refuse: true });
  lift(game, gridCell(0))(slot(3));
  // The request did go out this time, but a refused answer leaves the slots alone.
  expect([sentOf(game, 'prop_replace'), props.getUsingPropIds()]).toEqual([1, ['prop_1', 'prop_2']]);
  expect(game.screen.placeOf(`${PAGE}.nodeBlack`)).toBeNull();
  // The third cell holds a locked prop, which does not lift however long it is held.
  lift(game, gridCell(2));
  expect(game.screen.placeOf(`${PAGE}.nodeBlack`)).toBeNull();
  expect(game.errors).toEqual([]);
});

test('a second finger does not drop the prop that the first one drags', async () => {
  const { game, props } = await openProps();
  const dropOn = lift(game, gridCell(1));
  const other = game.screen.placeOf(slot(4))!;
  // The last argument makes this another finger, which taps slot 4 while the first still carries
  // the prop.
  game.host.tap(other.x, other.y, 1);
  dropOn(slot(3));
  // Slot 3, where the first finger let go, gets the prop.
  expect(props.getUsingPropIds()).toEqual(['prop_1', 'prop_2', 'prop_4']);
});

test('who has nothing in his slots is guided through his first three drags, again after a miss', async () => {
  const { game, ViewManager, props } = await openProps({
    slots: [],
    role: { mgrGuide: { completedGuideIds: [] } },
  });
  const { GuideManager } = await import('../ui/feedback/GuideManager');
  const guides = [GuideManager.getRunnungGuideId()];
  // The first round misses on purpose and the second hits slot 1.
  for (const target of [gridCell(0), slot(1)]) {
    const dropOn = lift(game, gridCell(3));
    guides.push(GuideManager.getRunnungGuideId());
    dropOn(target);
    game.host.advance(1);
    guides.push(GuideManager.getRunnungGuideId());
  }
  // Lifting moves guide 132 on to 133, the miss brings 132 back, and the hit leads to 135.
  expect([guides, props.getUsingPropIds()]).toEqual([[132, 133, 132, 133, 135], ['prop_4']]);

  // One who comes back later is guided on, but not to what he has taken along himself.
  ViewManager.closePanel('PanelMainProp');
  game.host.advance(1);
  // Put in by the manager while the page is closed. On return guide 136 runs, not 135, because
  // prop_1 is already in a slot.
  props.replace('prop_1', 1);
  game.host.advance(1);
  game.tap('PanelMain.buttonProp');
  game.until(() => GuideManager.getRunnungGuideId() === 136);
  // The grid now begins with prop_2. Again the first drop misses, and the guide must outlast that.
  for (const target of [gridCell(0), slot(3)]) lift(game, gridCell(0))(target);
  game.until(() => GuideManager.getRunnungGuideId() === 134);
  expect(props.getUsingPropIds()).toEqual(['prop_4', 'prop_1', 'prop_2']);
  game.tap(`${PAGE}.buttonClose`);
  game.untilPanels('PanelMain');
  expect(game.errors).toEqual([]);
});

test('a guide that asks for one prop lets go of a player who drags the next one', async () => {
  const { game, props } = await openProps({
    slots: ['prop_4'],
    role: { mgrGuide: { completedGuideIds: [132, 133] } },
  });
  const { GuideManager } = await import('../ui/feedback/GuideManager');
  expect(GuideManager.getRunnungGuideId()).toBe(135);
  // The second cell is prop_2, while guide 135 is running. Dropping it must lead on to 134 and not
  // leave the player stuck.
  lift(game, gridCell(1))(slot(2));
  game.host.advance(1);
  expect([props.getUsingPropIds(), GuideManager.getRunnungGuideId()]).toEqual([['prop_4', 'prop_2'], 134]);
  game.tap(`${PAGE}.buttonClose`);
  game.untilPanels('PanelMain');
});

test('a guide that the tables lack is skipped, and the next one starts', async () => {
  const { game, ViewManager } = await openProps({
    slots: ['prop_4'],
    role: { mgrGuide: { completedGuideIds: [132, 133] } },
  });
  const { GuideManager } = await import('../ui/feedback/GuideManager');
  // The running guide is cancelled before its entry is deleted, so reopening the page has to
  // choose a guide afresh.
  GuideManager.cancelGuide(135);
  ViewManager.closePanel('PanelMainProp');
  game.host.advance(1);
  for (const guideId of [135, 136]) GuideManager.guides.delete(guideId);
  game.tap('PanelMain.buttonProp');
  game.host.advance(1);
  // With 135 and 136 gone, the choice falls on 134.
  expect(GuideManager.getRunnungGuideId()).toBe(134);
});

test('a prop can be taken out of its slot, but not the last one', async () => {
  const { game, props } = await openProps();
  // Emptying slot 1 leaves [null, 'prop_2']. The second round is refused, since one prop has to
  // stay.
  for (const n of [1, 2]) {
    game.tap(slot(n));
    game.tap('PanelPropUpLevel.buttonDown');
    game.host.advance(0.5);
    game.tap('PanelPropUpLevel.buttonClose');
  }
  expect([game.tips, props.getUsingPropIds()]).toEqual([
    ['卸下成功', '至少携带1个道具'],
    [null, 'prop_2'],
  ]);
  expect(nameIn(game, gridCell(0))).toBe('血瓶');
});

test('the detail of a prop puts it into a slot, by a drag or a tap', async () => {
  const { game, ViewManager, props } = await openProps({ stars: { prop_4: 2 } });
  // Opens the detail, counts the entries still hidden and taps the button that leads to
  // PanelReplace.
  const choose = (propId: string) => {
    ViewManager.openPanel('PanelPropDetail', { propId });
    game.host.advance(0.5);
    const told = game.screen.textsOf('PanelPropDetail.listEntry').filter((text) => text === '??????');
    game.tap('PanelPropDetail.buttonEquip');
    game.host.advance(0.6);
    return told.length;
  };
  // PanelReplace must have closed by itself after the success, and the detail no longer offers to
  // equip the prop.
  const close = () => {
    game.host.advance(0.5);
    expect(game.screen.panels().at(-1)).toBe('PanelPropDetail');
    expect(game.screen.placeOf('PanelPropDetail.buttonEquip')).toBeNull();
    ViewManager.closePanel('PanelPropDetail');
    game.host.advance(0.5);
  };
  // At star 2 three entries are hidden; prop_11 below, at star 0, has five.
  expect(choose('prop_4')).toBe(3);
  lift(game, 'PanelReplace.loaderProp')('PanelReplace.nodePropItem5');
  // The fifth cell is refused on the client: the tip appears, no request is counted, and the panel
  // stays open for the next drag.
  expect([game.tips, sentOf(game, 'prop_replace')]).toEqual([['栏位未开放'], 0]);
  lift(game, 'PanelReplace.loaderProp')('PanelReplace.nodePropItem3');
  close();
  expect(choose('prop_11')).toBe(5);
  // A tap takes the same path as a drop, here putting prop_11 in place of prop_1.
  game.tap('PanelReplace.nodePropItem1');
  close();
  expect([props.getUsingPropIds(), nameIn(game, slot(3))]).toEqual([
    ['prop_11', 'prop_2', 'prop_4'],
    '熔岩魔瓶',
  ]);
  expect(game.errors).toEqual([]);
});

test('what the manager refuses is never sent, and a send that the link refuses still ends', async () => {
  const { game, props } = await openProps({ stars: { prop_1: 21 } });
  const { ERROR_CODE: CODE } = await import('../config/ERROR_CODE');
  const before = game.sent.length;
  // The calls run while this list is built, one after the other, and none may send anything or
  // change what the next one finds.
  const refusals = [
    [props.replace('prop_1', 2), CODE.ALREADY_EQUIP],
    [props.replace('prop_3', 2), CODE.LOCKED],
    [props.replace('prop_4', 4), CODE.INVALID_IDX],
    [props.unequip('prop_4', 0), CODE.NOT_FOUND],
    [props.equip(['prop_4', 'prop_4']), CODE.PARAM_ERROR],
    [props.equip(['prop_4', 'prop_11', 'prop_3']), CODE.FULL],
    [props.upgradeStar('prop_3'), CODE.LOCKED],
    [props.upgradeStar('prop_1'), CODE.STAR_MAX],
    [props.upgradeStar('prop_2'), CODE.MATERIAL_UNUSUAL],
    [props.tryUnlockProp('prop_12'), undefined],
  ];
  expect(refusals.map(([code]) => code)).toEqual(refusals.map(([, wanted]) => wanted));
  // One tip for all ten calls: just the missing material of prop_2 is told to the player.
  expect([game.sent.length, game.tips]).toEqual([before, ['【道具券】不足！']]);

  // With the condition check switched off the request does go out, and the refusal comes from the
  // server.
  expect(game.answerOf((done) => props.tryUnlockProp('prop_12', done, false))).toEqual([false, CODE.FAILED]);
  // Uses up the sends that the link allows. No time is advanced between the calls, so no reply has
  // put prop_4 into a slot, which would give ALREADY_EQUIP instead.
  for (let send = 0; send < 9; send++) props.replace('prop_4', 2);
  expect(game.answerOf((done) => props.replace('prop_4', 2, done))).toEqual([false, CODE.FAILED]);
});

test('the last star is paid for once however often it is tapped, and pays stardust back', async () => {
  const { game, props } = await openProps({ stars: { prop_1: 19 }, items: { 13: 41, 2: 4100 } });
  expect(props.isHaveRedPoint()).toBe(true);
  game.tap(slot(1));
  // The late reply leaves the first raise open when the second tap comes.
  game.server.troubles.set('prop_upgrade', { late: 300 });
  // Three taps in two rounds, but two requests: the second tap of the first round is swallowed.
  // The star goes from 19 to 21.
  for (const taps of [2, 1]) {
    for (let tap = 0; tap < taps; tap++) game.tap('PanelPropUpLevel.buttonLevelUp');
    game.host.advance(1);
  }
  expect([sentOf(game, 'prop_upgrade'), props.getStar('prop_1'), props.isHaveRedPoint()]).toEqual([
    2,
    21,
    false,
  ]);
  // What the last raise pays back arrives as convertItemDatas in its reply.
  expect(game.screen.textsOf('PanelGetItemDialog.listItems')).toEqual(['x300']);
  expect(game.screen.placeOf('PanelPropUpLevel.buttonLevelUp')).toBeNull();
});

test("another player's prop shows his stars, and nothing that would change the own one", async () => {
  const { game, ViewManager } = await openProps({ items: { 13: 9, 2: 900 } });
  // Star 5 differs from the own prop's star 0, so the text of row 5 proves that the passed data is
  // shown.
  const propData = { itemId: 'prop_1', amount: 1, param: { star: 5 } };
  ViewManager.openPanel('PanelPropUpLevel', { propId: 'prop_1', propData, bOther: true });
  game.host.advance(0.5);
  expect(game.screen.textsOf('PanelPropUpLevel.listLevel.children.5').join()).toContain('41%');
  // The own stock holds materials, so the buttons are missing because of bOther and not for want
  // of items.
  for (const button of ['buttonLevelUp', 'buttonDown'])
    expect(game.screen.placeOf(`PanelPropUpLevel.${button}`)).toBeNull();
});

test('the main screen announces a new prop once, also when the server was busy at first', async () => {
  const { game, props, ViewManager } = await openProps({ role: { mgrRole: { level: 36 } } });
  // The first two unlock requests are refused; the panel has to appear all the same.
  game.server.troubles.set('prop_unlock', { refuse: true, times: 2 });
  // The prop's condition has to hold for this role, as tryUnlockProp would otherwise never call
  // done.
  game.answerOf((done) => props.tryUnlockProp('prop_3', done));
  ViewManager.closePanel('PanelMainProp');
  game.untilPanels('PanelMain', 'PanelPropUnlock');
  game.host.advance(1);
  expect(game.screen.textsOf('PanelPropUnlock.labelName')).toEqual(['蓝瓶']);
  for (let tap = 0; tap < 2; tap++) game.host.tap(5, 5);
  game.host.advance(2);
  // Closing the panel reports the prop as shown exactly once.
  expect([game.screen.panels(), sentOf(game, 'prop_set_showed')]).toEqual([['PanelMain'], 1]);
  // After the restart no panel comes up, so the mark was kept by the server and not just in
  // memory.
  await game.restart();
  game.enter();
  game.host.advance(2);
  expect(game.screen.panels()).toEqual(['PanelMain']);
});

test('the stardust shop sells at rising prices up to a limit, which begins anew the next day', async () => {
  // The clock starts one minute before five in the morning, so the daily limit can begin anew
  // within the wait of 70 further down.
  const { game } = await openProps({ items: { 11: 245 }, now: Date.parse('2024-03-07T04:59:00+08:00') });
  const { mgrItems } = await import('../items/mgrItems');
  const BUNDLE = 'PanelPropShop.listShopItem.children.1';
  game.tap(`${PAGE}.buttonStarShop`);
  // The texts are read before each purchase, so they show the price and the limit that this
  // purchase meets.
  const seen = [1, 2, 3].map(() => {
    game.host.advance(0.5);
    const texts = game.screen.textsOf(BUNDLE).slice(-3);
    game.tap(`${BUNDLE}.buttonBuy`);
    closeGotItems(game);
    return texts.join(' ');
  });
  game.host.advance(0.5);
  expect(seen).toEqual(['8折 限购：3/3 60', '8折 限购：2/3 80', '8折 限购：1/3 100']);
  // The prices 60, 80 and 100 add up to 240, which leaves 5 of 245; three bundles bring 15
  // tickets.
  expect(['11', '13'].map((id) => mgrItems.getItemAmount(id))).toEqual([5, 15]);
  expect(game.screen.textsOf(`${BUNDLE}.labelName`)).toEqual(['一箱道具券']);
  game.tap(`${BUNDLE}.buttonBuy`);
  // The fourth tap is answered by a tip, and the number of purchases sent stays at 3.
  expect([game.tips, sentOf(game, 'shop_buy')]).toEqual([['星尘不足'], 3]);

  game.until(() => game.screen.textsOf(`${BUNDLE}.labelBuyCount`)[0] === '限购：3/3', 70);
  game.host.advance(5);
  // The new day is fetched with a single request, also after some more time has passed.
  expect([sentOf(game, 'shop_sync'), game.errors]).toEqual([1, []]);
});

test('whoever has opened a box of props draws again, for stardust and for an ad', async () => {
  const { game, ViewManager } = await openProps({ items: { 11: 260, 513: 2 } });
  const BOX = 'PanelOpenPropBox';
  // Each drawn item shows one text, so the number of texts is the number of cards.
  const cards = () => game.screen.textsOf(`${BOX}.listItem`).length;
  ViewManager.openPanel(BOX, { itemDatas: [{ itemId: '13', amount: 7 }] });
  game.host.advance(0.5);
  expect(game.screen.textsOf(`${BOX}.listItem`)).toEqual(['x7']);
  expect(game.screen.textsOf(`${BOX}.buttonAd`)).toEqual(['2/2']);

  // Two quick taps must draw once: ten cards and one request.
  for (let tap = 0; tap < 2; tap++) game.tap(`${BOX}.buttonTen`);
  game.host.advance(1);
  expect([cards(), sentOf(game, 'box_lottery_ten')]).toEqual([10, 1]);
  // The number of draws left until the big prize is matched by pattern, so the test does not
  // depend on its value.
  expect(game.screen.textsOf(`${BOX}.labelGuarantee`)[0]).toMatch(/^再开\d+次必得大奖$/);
  game.tap(`${BOX}.buttonAd`);
  // Ten cards give way to a single one, which shows that the draw for the ad has come in; it also
  // uses one of the two tries.
  game.until(() => cards() === 1);
  expect(game.screen.textsOf(`${BOX}.buttonAd`)).toEqual(['1/2']);
  expect(game.errors).toEqual([]);
});
