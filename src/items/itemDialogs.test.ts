/*
 * Plays through the item details and the dialog of received items in a booted game, by tapping
 * paths and reading the texts on the screen. Most tests start from `showDetail`, which boots the
 * role, limits what is unlocked, and opens the panel; the game it returns then serves for taps,
 * tips, open panels and sent commands. The last test enters a fight instead and looks at the
 * monsters' loot.
 */
import { expect, test } from 'vitest';
import { bootGame, RETURNING } from '../../tests/support/bootGame';
import { enterFight } from '../../tests/support/enterFight';
import type { Row } from '../config/tables';
import type { ContextOf } from '../ui/view';

const DETAIL = 'PanelItemDetail';
const source = (index: number) => `${DETAIL}.listAccess.children.${index}`;

interface Showing extends Partial<ContextOf<'PanelItemDetail'>> {
  /** The ore pieces that the player holds. They are item 21, and five of them make an ore, item 22. */
  pieces?: number;
  /** The item's sources, in place of its own. */
  access?: Row<'item_db'>['access'];
}

/** Opens an item's details for a player who has unlocked only the shop and the props. */
async function showDetail({ pieces = 0, access, itemId = '22', ...context }: Showing) {
  const game = await bootGame({
    role: {
      ...RETURNING,
      mgrItems: { itemDatas: { 21: [{ itemId: '21', amount: pieces }] } },
    },
  });
  game.enter();
  const { db } = await import('../config/db');
  const { ViewManager } = await import('../ui/views/ViewManager');
  const { mgrItems } = await import('./mgrItems');
  const { mgrPlayMethod } = await import('../role/mgrPlayMethod');
  mgrPlayMethod.isPlayMethodUnlocked = (id) => id === 'SHOP' || id === 'PROP';
  // The sources are written into the loaded table row, so this has to happen before the panel
  // opens and reads them.
  if (access) db.get_from_item_db(itemId)!.access = access;
  ViewManager.openPanel(DETAIL, { itemId, ...context });
  // Lets the opening run its course before the first look or tap; `tap` does the same after each
  // tap.
  game.host.advance(0.6);
  const tap = (path: string): void => {
    game.tap(path);
    game.host.advance(0.6);
  };
  // `amounts` is a function, so each call reads what is held at that moment: the pieces first,
  // then the ore.
  return { game, tap, db, ViewManager, amounts: () => ['21', '22'].map((id) => mgrItems.getItemAmount(id)) };
}

test('open sources come first; a locked one says what opens it, and an open one leads there', async () => {
  let jumps = 0;
  const { game, tap, db } = await showDetail({
    access: [
      ['ELEMENT', '1'],
      ['WATCH_AD', ''],
      ['SHOP', 'STAR'],
    ],
    fOnJump: () => jumps++,
  });
  // The table lists ELEMENT, WATCH_AD, SHOP. The locked ELEMENT moves to the end and the two open
  // ones keep their order, so index 1 is the shop and index 2 the locked source. The advertisement
  // has no button text.
  expect([0, 1, 2].map((i) => game.screen.textsOf(source(i)))).toEqual([
    ['观看任意广告'],
    ['星尘商店', '前往'],
    ['元素秘境', '前往'],
  ]);
  // Scrolls the list before its last source is tapped.
  game.host.wheel(game.screen.placeOf(source(1))!.x, game.screen.placeOf(source(1))!.y, -1000);
  game.host.advance(1);
  tap(`${source(2)}.buttonGo`);
  // The locked source shows its unlocking text and does not call `fOnJump`.
  expect([game.tips, jumps]).toEqual([[db.get_from_play_method_db('ELEMENT_DUNGEONS')!.unlockDesc], 0]);
  tap(`${source(1)}.buttonGo`);
  // The open source calls `fOnJump` once, and the details are gone once the shop is there.
  expect([game.screen.panels(), jumps]).toEqual([['PanelMain', 'PanelPropShop'], 1]);
});

test('every kind of source has a name and can be followed, and an open prop screen only turns its page', async () => {
  // With `bNotShowGo` the source shows its name alone, without the text of the button.
  const { game, ViewManager } = await showDetail({ access: [['SHOP', 'STAR']], bNotShowGo: true });
  const { ACCESS } = await import('../config/Const');
  const { mgrAccess } = await import('./sources/mgrAccess');
  const { mgrPlayMethod } = await import('../role/mgrPlayMethod');
  expect(game.screen.textsOf(source(0))).toEqual(['星尘商店']);
  ViewManager.openPanel('PanelMainProp');
  mgrAccess.showAccessWay('PROP_LOTTERY');
  game.host.advance(0.5);
  expect(game.screen.textsOf('PanelMainProp')).toContain('道具抽奖暂未开放');

  // From here on nothing is locked, so no kind of source can fail for that reason.
  mgrPlayMethod.isPlayMethodUnlocked = () => true;
  for (const kind of Object.values(ACCESS)) {
    // A shop source needs the name of a shop as its param; the other kinds all get the same one.
    const param = kind === 'SHOP' ? 'DIVINE_BLESSING' : 'PET';
    // Advertisements have a description but lead nowhere, so only they answer false. The kind is
    // passed as the message, which names the one that fails.
    expect([!!mgrAccess.getAccessDesc(kind, param), mgrAccess.showAccessWay(kind, param)], kind).toEqual([
      true,
      kind !== 'WATCH_AD',
    ]);
    game.host.advance(0.3);
  }
  expect(game.errors).toEqual([]);
});

test('the energy gift is claimed from the details of energy, once in its hours', async () => {
  const { game, tap, ViewManager } = await showDetail({ itemId: '3' });
  tap(`${source(0)}.buttonGo`);
  expect(game.screen.textsOf('PanelGetItemDialog.listItems')).toEqual(['x30', 'x500']);
  // A tap in the corner of the screen dismisses the dialog of received items; later tests rely on
  // this too.
  game.host.tap(5, 5);
  // Opens the details again for a second try within the same hours, which the tips answer with a
  // refusal.
  ViewManager.openPanel(DETAIL, { itemId: '3' });
  game.host.advance(0.5);
  tap(`${source(0)}.buttonGo`);
  expect(game.tips).toEqual(['当前时间段已领取，请稍后再来', '福利礼包已领取']);
});

test('an ore leads to its pieces, which merge in the chosen number until none is left', async () => {
  // At five pieces to an ore, 15 pieces allow three merges.
  const { game, tap, amounts } = await showDetail({ pieces: 15 });
  const counts = () =>
    ['labelMaterialCount', 'labelMergeCount'].flatMap((label) => game.screen.textsOf(`${DETAIL}.${label}`));
  tap(`${source(0)}.buttonGo`);
  // The pieces' details take the place of the ore's: the panel is listed once, not twice.
  expect(game.screen.panels()).toEqual(['PanelMain', DETAIL]);
  // Three presses end at x3, the most that 15 pieces allow.
  for (let press = 0; press < 3; press++) tap(`${DETAIL}.buttonAdd`);
  expect(counts()).toEqual(['15', 'x3']);
  // A tap on the slider chooses a number as well: here 2, which costs 2 × 5 = 10 pieces.
  tap(`${DETAIL}.sliderMerge`);
  expect(counts()).toEqual(['10', 'x2']);

  tap(`${DETAIL}.buttonMerge`);
  // 15 - 10 leaves 5 pieces beside 2 ores, and the chosen number falls to 1, the most that 5
  // pieces allow.
  expect([game.screen.textsOf('PanelGetItemDialog.listItems'), amounts(), counts()]).toEqual([
    ['x2'],
    [5, 2],
    ['5', 'x1'],
  ]);
  game.host.tap(5, 5);
  game.host.advance(0.5);
  tap(`${DETAIL}.buttonMerge`);
  // The last five pieces make the third ore. With none left, the details close by themselves and
  // only the dialog stays.
  expect([game.screen.panels(), amounts(), game.errors]).toEqual([
    ['PanelMain', 'PanelGetItemDialog'],
    [0, 3],
    [],
  ]);
});

test('a merge that the server refuses says so', async () => {
  const { game, tap } = await showDetail({ itemId: '21', pieces: 2, bShowMerge: true });
  // Adds the pieces on the client alone. It now counts 2 + 3 = 5 and sends the merge, while the
  // server still has 2 and refuses.
  (await import('./mgrItems')).mgrItems.addItemAmount('21', 3);
  tap(`${DETAIL}.buttonMerge`);
  expect([game.screen.panels(), game.tips]).toEqual([['PanelMain', DETAIL], ['合成失败']]);
});

test('too few pieces send nothing, and show where more come from', async () => {
  const { game, tap } = await showDetail({ itemId: '21', pieces: 2, bShowMerge: true });
  tap(`${DETAIL}.buttonMerge`);
  // A second details panel opens above the first to show the sources, hence the name twice.
  expect([game.screen.panels(), game.tips]).toEqual([['PanelMain', DETAIL, DETAIL], ['【铁矿碎片】不足！']]);
  tap(`${source(0)}.buttonGo`);
  // Following a source closes both of them.
  expect(game.screen.panels()).not.toContain(DETAIL);
  expect(game.sent).not.toContain('item_merge');
});

test('received items are shown batch by batch, with what they turned into and their details', async () => {
  const { game, tap, ViewManager } = await showDetail({});
  const { mgrTip } = await import('../ui/feedback/mgrTip');
  ViewManager.closePanel(DETAIL, true);
  // Two calls make two batches. The first holds an item 13 that was converted into 30 of item 11.
  mgrTip.addGotItemTips([
    { itemId: '13', amount: 1, param: { convertItemDatas: [{ itemId: '11', amount: 30 }] } },
  ]);
  mgrTip.addGotItemTips([{ itemId: '13', amount: 2 }]);
  game.host.advance(1.5);
  // By now the cell has turned into the converted item, so it shows 30; the second batch is still
  // waiting.
  expect(game.screen.textsOf('PanelGetItemDialog.listItems')).toEqual(['30']);
  game.host.tap(5, 5);
  game.host.advance(1);
  // Dismissing the first batch has brought up the second, and its cell opens the details of item
  // 13.
  tap('PanelGetItemDialog.listItems.children.0');
  expect(game.screen.textsOf(`${DETAIL}.listAccess`)).toEqual(['星尘商店', '主线探索']);
});

test('a boss carries what the loot lists roll, and the other monsters do not', async () => {
  const { snap } = await enterFight();
  // Item 11 marks a carrier. Exactly one monster of all the rooms together may have it.
  const carriers = snap.allRoomMonsterInfos
    .flat()
    .filter(({ dropItems }) => dropItems.some(({ itemId }) => itemId === '11'));
  expect(carriers).toHaveLength(1);
});
