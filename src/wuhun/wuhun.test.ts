/*
 * Plays the martial-soul panels of a booted game and compares what the screen shows with what the
 * managers hold. `veteran` boots and enters the game with the role overrides that a test needs,
 * and hands out the managers. The tests then tap by panel path and read tips, texts, item amounts
 * and battle entries. The first one goes on into a battle and reads the gained proficiency once
 * the settlement panel is up.
 */
import { expect, test } from 'vitest';
import { bootGame, type Game, type GameOptions } from '../../tests/support/bootGame';
import { openPanel } from '../../tests/support/openPanel';

const ESSENCE = '119';

/** The veteran has all locks of the dragon and the first two of the blade. */
async function veteran(role?: GameOptions['role']) {
  const game = await bootGame({ account: 'veteran-gm', role });
  game.enter();
  const { mgrWuhun } = await import('./mgrWuhun');
  const { mgrItems } = await import('../items/mgrItems');
  const { mgrRole } = await import('../role/mgrRole');
  // `batch` is a function because a purchase changes the role's data: a test calls it before and
  // after.
  return { game, mgrWuhun, mgrItems, batch: () => mgrRole.getBatchData() };
}

/**
 * Time moves on by 1 after a tap, so that a panel which one path opens is there for the next path.
 */
function press(game: Game, ...paths: string[]): void {
  for (const path of paths) {
    game.tap(path);
    game.host.advance(1);
  }
}

test('a player buys a lock, wakes the soul, and it grows in a verified battle', async () => {
  // At full strength the hero would win before the blade has come to its finisher, which is what counts.
  const { game, mgrWuhun, mgrItems, batch } = await veteran({
    mgrEquipment: { wearedEquipments: {} },
    mgrGameStage: { curStageId: 5 },
    mgrPet: { followPetData: null },
    mgrRole: { profession: 'profession', core2runeIds: {} },
    mgrRuneExtraction: { usingRuneCategorys: [] },
    mgrTalent: { learnedTalentIds: [] },
  });
  const critical = batch().baseData.CRITICAL_RATIO;
  expect(mgrWuhun.getEntries()).toEqual([]);
  await openPanel(game, 'PanelWuhun');
  // The second soul in the list still lacks locks, so its talent button answers with a tip.
  press(game, 'PanelWuhun.list.children.1', 'PanelWuhun.buttonTalent');
  expect(game.tips).toEqual(['解锁全部武魂锁后开放']);

  // The fourth slot is the third purchase, and costs as that.
  const keys = mgrItems.getItemAmount('118');
  press(game, 'PanelWuhun.button4', 'PanelWuhunSuo.buttonSure');
  expect(game.screen.panels().at(-1)).toBe('PanelWuhun');
  expect(keys - mgrItems.getItemAmount('118')).toBe(5);
  expect(batch().baseData.CRITICAL_RATIO).toBeCloseTo(critical + 0.05);

  // Using the blade brings its own entry and that of the lock just bought. The dragon is not in
  // use, yet its first lock still counts, while its talent does not.
  press(game, 'PanelWuhun.buttonUse', 'PanelWuhun.buttonClose');
  expect(batch().entryIds).toEqual(
    expect.arrayContaining(['skillWuHunYaoDao', 'skillWuHunYaoDaoSuo4', 'skillWuHunLongXiSuo1']),
  );
  expect(batch().entryIds).not.toContain('skillWuHunLongXiTalent1_lv5');

  const { mgrGameStage } = await import('../battle/stage/mgrGameStage');
  game.setOut();
  game.untilPanels('PanelGame');
  expect(mgrGameStage.curPlayerSnapData).toMatchObject({ wuhunItemId: 'wuhun_2', wuhunlevel: 3 });
  game.host.advance(2);
  game.tap('PanelGame.customYaoDao');
  game.until(() => game.screen.panels().includes('PanelGameSettlement'), 300);
  expect(game.serverLog).toEqual([expect.stringMatching(/won.*Both sides/)]);
  // Level and experience are added up, since the gain may show as either.
  expect(mgrWuhun.getProficientLevel('wuhun_2') + mgrWuhun.getWuhunProficientExp('wuhun_2')).toBeGreaterThan(
    0,
  );
  expect(game.errors).toEqual([]);
});

test('a branch opens when the talent before it is complete, and changing it gives four fifths back', async () => {
  const { game, mgrWuhun, mgrItems } = await veteran();
  const node = (id: string) => `PanelWuhunTalent.tree.nodes.${id}`;
  await openPanel(game, 'PanelWuhunTalent', { wuhunItemId: 'wuhun_1' });
  expect(mgrWuhun.canLearn('wuhun_1', 'longXi3_1')).toBe(false);
  press(game, 'PanelWuhunTalent.buttonUp');
  // Read after the raise that completes longXi2, so that its price stays out of the 30 below.
  const before = mgrItems.getItemAmount(ESSENCE);
  press(game, node('longXi3_1'), 'PanelWuhunTalent.buttonOpen', 'PanelWuhunTalent.buttonUp');
  expect(game.screen.textsOf(node('longXi3_1'))).toEqual(
    expect.arrayContaining(['2/5', expect.stringContaining('15%')]),
  );
  expect(game.screen.textsOf('PanelWuhunTalent.labelNum')).toEqual(['12']);
  expect(before - mgrItems.getItemAmount(ESSENCE)).toBe(30);

  press(game, node('longXi3_2'), 'PanelWuhunTalent.buttonReset', 'PanelPrompt.button2');
  expect(mgrWuhun.getLearnedTalents('wuhun_1')).toEqual({ longXi1: 5, longXi2: 5, longXi3_2: 1 });
  // Four fifths of 30 is 24, so 30 - 24 = 6 stays spent; the first level of the new branch adds
  // nothing to that.
  expect(before - mgrItems.getItemAmount(ESSENCE)).toBe(6);
  expect(game.errors).toEqual([]);
});

test('without points nothing is sent; at the top of the proficiency the bar reads "max"', async () => {
  const { game, mgrWuhun } = await veteran({
    mgrWuhun: { curWuhunItemId: 'wuhun_1', wuHunProficientLevel: { wuhun_1: 9 } },
  });
  expect(game.answerOf((done) => mgrWuhun.learn('wuhun_1', 'longXi2', done))[0]).toBe(false);
  expect(game.tips).toEqual(['剩余天赋点不足']);
  // The client itself turns the request down, before any command goes out.
  expect(game.sent).not.toContain('wuhun_talent_learn');

  mgrWuhun.debugAddWuHunProficienLevelMax();
  // The panel is opened only once the top level has arrived, so that it has that level to draw.
  game.until(() => mgrWuhun.getProficientLevel('wuhun_1') === mgrWuhun.getMaxProficientLevel());
  await openPanel(game, 'PanelWuhunTalent', { wuhunItemId: 'wuhun_1' });
  expect(game.screen.textsOf('PanelWuhunTalent.progressLevel')).toEqual(['max']);
});
