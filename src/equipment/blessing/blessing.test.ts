/*
 * Plays the blessing through the game's screens and checks the tips, the shown prices, the
 * offerings left and the battle's snapshot. Each test enters the game with a set amount of
 * offerings or a set time, locks words by tapping rows, switches the blessing on and, in most
 * cases, starts a battle. The server's troubles delay or refuse single commands, to show that
 * offerings and state survive a double tap or a failed start.
 */
import { expect, test } from 'vitest';
import { wordsOf } from '../../../stand-ins/game-server/blessedDrops';
import { leavePanel } from '../../../tests/support/leavePanel';
import { openPanel } from '../../../tests/support/openPanel';
import { enterWith, tapAll } from '../../../tests/support/samplePieces';
import type { PlayerSnapShot } from '../../battle/runtime/PlayerSnapShot';
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';

const PANEL = 'PanelDivineBlessing';
const OFFERING = ITEM_ID.DIVINE_BLESSING_COIN;
const word = (index: number) => `listWords.listEntry.children.${index}`;
/**
 * The offerings for one run at multiple 1, read from the table so that the tests follow a change
 * of price.
 */
const costOf = (locked: number) => db.get_from_divine_blessing_db(locked)!.itmes[0][1];

async function startStage(multiple: number): Promise<void> {
  const { mgrGameStage } = await import('../../battle/stage/mgrGameStage');
  mgrGameStage.startMainStage({ stageId: 1, multiple });
}

async function snapshotOfBattle(): Promise<PlayerSnapShot> {
  const { ViewManager } = await import('../../ui/views/ViewManager');
  return ViewManager.getPanelByViewName<any>('PanelGame').gameController.gameContext.playerSnapShot;
}

test('the locked words are on the blessed part that the next stage drops, which costs offerings by its multiple', async () => {
  const game = await enterWith({ amounts: { [OFFERING]: 100 } });
  await openPanel(game, PANEL);
  tapAll(game, PANEL, 'loaderPart');
  // The fourth part of the list is the ring, whose drops are checked below.
  tapAll(game, 'PanelDivineBlessingSelectPart', 'compPart.listPart.children.3');
  // The button is refused while nothing is locked. Words 0, 1 and 2 are then locked, word 3 meets
  // the limit, and the second tap on word 1 frees it, so words 0 and 2 remain.
  tapAll(game, PANEL, 'buttonActive', word(0), word(1), word(2), word(3), word(1));
  // The first tip comes from the change of part, which switches the blessing off before it asks
  // for the new part.
  expect(game.tips).toEqual(['切换成功', '请选择需要锁定的词条', '最多只能锁定3个词条']);
  expect(game.screen.textsOf(`${PANEL}.textWordUse`)).toEqual([`每次消耗: ${costOf(2)}`]);

  // The late answer lets the second tap fall while the panel still shows the blessing as off. Both
  // taps then ask for on, and the blessing must end up on, not flipped back.
  game.server.troubles.set('divine_blessing_active', { late: 200 });
  game.tap(`${PANEL}.buttonActive`);
  tapAll(game, PANEL, 'buttonActive');
  expect(game.screen.textsOf(`${PANEL}.buttonActive`)).toEqual(['激活中']);
  tapAll(game, PANEL, 'buttonClose');

  await startStage(2);
  game.untilPanels('PanelGame');
  const { mgrItems } = await import('../../items/mgrItems');
  const snapshot = await snapshotOfBattle();
  const words = [0, 2].map((index) => wordsOf('RING')[index]);
  const rings = snapshot.allRoomMonsterInfos
    .flat()
    .flatMap(({ dropItems = [] }) => dropItems)
    .filter(({ itemId }) => db.get_from_equipment_db(itemId, true)?.part === 'RING');
  // Without the check on the length, the loop below would pass when no ring drops at all.
  expect([rings.length > 0, snapshot.isShowDivineBlessing]).toEqual([true, true]);
  for (const { param } of rings) {
    const attributes = param.entrys.map(
      ({ id }: { id: string }) => db.get_from_equipment_entry_db(id)!.attribute,
    );
    // A ring may carry further entries; the two locked words only have to be among them.
    expect(attributes).toEqual(expect.arrayContaining(words));
  }
  // A multiple of 2 doubles the price for two locked words.
  expect([mgrItems.getItemAmount(OFFERING), game.errors]).toEqual([100 - 2 * costOf(2), []]);
});

test('no offerings go for a start that is refused, or for one that goes on without the blessing', async () => {
  // Just enough for one run with one word at multiple 1.
  const game = await enterWith({ amounts: { [OFFERING]: costOf(1) } });
  const { mgrItems } = await import('../../items/mgrItems');
  await openPanel(game, PANEL);
  tapAll(game, PANEL, word(0), 'buttonActive', 'buttonClose');
  game.server.troubles.set('game_stage_start', { refuse: true, times: 1 });
  await startStage(1);
  game.host.advance(3);
  // At multiple 2 the run needs twice what the player holds, so the game asks before it goes on.
  await startStage(2);
  expect(game.readPrompt()[0]).toContain('祭品数量不足');
  // This button starts the stage without the blessing, so the amount must still be the whole
  // costOf(1): neither start has taken any.
  game.tap('PanelPrompt.button1');
  game.untilPanels('PanelGame');
  expect([mgrItems.getItemAmount(OFFERING), (await snapshotOfBattle()).isShowDivineBlessing]).toEqual([
    costOf(1),
    false,
  ]);
});

test('the stage names the price of what is locked, and the blessing stays on while the player gets offerings', async () => {
  // One offering short of the price for three words, yet enough to switch the blessing on with
  // one.
  const game = await enterWith({ amounts: { [OFFERING]: costOf(3) - 1 } });
  tapAll(game, 'PanelMain', 'buttonFighting');
  tapAll(game, 'PanelStage', 'buttonDivine');
  tapAll(game, PANEL, word(0), 'buttonActive');
  game.host.advance(3);
  // Two more locks raise the price above what the player holds while the blessing is already on.
  tapAll(game, PANEL, word(1), word(2), 'buttonClose');
  expect(game.screen.textsOf('PanelStage.labelDivineConsume')).toEqual([`-${costOf(3)}`]);

  tapAll(game, 'PanelStage', 'buttonEnter');
  // This button leads to the shop, where the next tap gets the missing offerings.
  tapAll(game, 'PanelPrompt', 'button2');
  tapAll(game, 'PanelMainShop', 'nodePage.pageDivineBlessing.listShops.children.0.buttonBuyFree');
  // Leaves one panel after another until the stage is on top again.
  while (game.screen.panels().at(-1) !== 'PanelStage') {
    leavePanel(game);
    game.host.advance(1);
  }
  tapAll(game, 'PanelStage', 'buttonEnter');
  game.untilPanels('PanelGame');
  // The blessing was not switched on a second time, so it must have stayed on during the visit to
  // the shop.
  expect((await snapshotOfBattle()).isShowDivineBlessing).toBe(true);
});

test('a profession trial, whose monsters leave nothing, takes no offerings', async () => {
  const hero = { profession: 'profession', level: 12 };
  const game = await enterWith({ amounts: { [OFFERING]: 9 }, role: { mgrRole: hero } });
  await openPanel(game, PANEL);
  tapAll(game, PANEL, word(0), 'buttonActive', 'buttonClose');
  const { startTrial } = await import('../../role/professions/trial');
  startTrial('profession_1_1');
  game.untilPanels('PanelGame');
  const { mgrItems } = await import('../../items/mgrItems');
  expect([mgrItems.getItemAmount(OFFERING), (await snapshotOfBattle()).isShowDivineBlessing]).toEqual([
    9,
    false,
  ]);
});

// The game day turns at 05:00, so 04:00 on Tuesday still counts as Monday and is open, while 05:01
// is closed.
test.each([
  { day: 'Monday', at: '2026-12-28T05:01+08:00', bOpen: true },
  { day: 'the night after Monday', at: '2026-12-29T04:00+08:00', bOpen: true },
  { day: 'Tuesday', at: '2026-12-29T05:01+08:00', bOpen: false },
])('on $day the blessing is open: $bOpen', async ({ at, bOpen }) => {
  const game = await enterWith({ now: Date.parse(at), role: { mgrDivineBlessing: { bAlwaysOpen: false } } });
  const { mgrDivineBlessing } = await import('./mgrDivineBlessing');
  await openPanel(game, PANEL);
  tapAll(game, PANEL, word(0), 'buttonActive');
  // The open state arrives only with a refresh, and the manager's loop needs two ticks of 1.3 s
  // for it: one finds it due, the next one asks.
  game.host.advance(3);
  expect([mgrDivineBlessing.bOpen(), mgrDivineBlessing.isActive()]).toEqual([bOpen, bOpen]);
  expect(game.tips).toEqual([bOpen ? '切换成功' : '活动未开启,无法激活']);
});
