/*
 * Runs the settlement dialog inside a booted game and checks what a player would see and own
 * afterwards. The first three tests open the dialog directly with a context made up for the case,
 * while the last reaches it by playing a secret realm stage. Time moves only when a test advances
 * the host, so each tap or opening is followed by a wait before the result is read.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, RETURNING, WITH_REALM } from '../../../tests/support/bootGame';
import { GAME_MODE, ITEM_ID } from '../../config/Const';
import type { ItemStack } from '../../items/itemTypes';
import type { PanelGameSettlement, SettlementContext } from './PanelGameSettlement';

async function onMainScreen() {
  const game = await bootGame({ account: 'gm', role: { ...RETURNING, ...WITH_REALM } });
  const { ViewManager } = await import('../../ui/views/ViewManager');
  game.enter();
  const settle = (context: Partial<SettlementContext>): PanelGameSettlement => {
    // A dialog left from an earlier call is closed first, so a test can settle several runs in a
    // row and each one loads with its own context.
    ViewManager.getPanelByViewName('PanelGameSettlement')?.close();
    // A won main stage is the default; a test names only what differs from it.
    const whole = { bWin: true, gameMode: GAME_MODE.MAIN, ...context };
    const panel = ViewManager.openPanelNamed<PanelGameSettlement>('PanelGameSettlement', whole)!;
    game.host.advance(1);
    return panel;
  };
  return { game, settle };
}

const plain = (itemId: string, amount = 1): ItemStack => ({ itemId, amount });
/**
 * The uuid is the negated quality, so two pieces of the same item, such as pet_1 with quality 5
 * and 3, still have different ids.
 */
const piece = (itemId: string, quality: number): ItemStack => ({
  itemId,
  amount: 1,
  param: { uuid: -quality, quality, mainAttributeValue: 1, enhanceLvl: 0, entrys: [], gemstoneSlots: [] },
});

test('rewards are shown by group and worth, also those that the role does not hold', async () => {
  const { game, settle } = await onMainScreen();
  const shown = [
    piece('pet_1', 5),
    piece('pet_1', 3),
    plain('1'),
    plain('22'),
    plain('2'),
    piece('equip_top_2', 1),
    piece('equip_ring_1', 4),
    piece('equip_ring_1', 2),
  ];
  // Each index from 0 to 7 occurs once, so the dialog gets the same eight stacks out of order and
  // has to sort them back.
  const given = [7, 3, 1, 6, 4, 0, 5, 2].map((i) => shown[i]);
  // Ten stacks go in and eight come out: egg_1 and nothing are filtered away.
  const panel = settle({ accumulateDropItems: [plain('egg_1'), plain('nothing'), ...given] });
  expect([panel.dropItemArr, panel.listItems.numItems]).toEqual([shown, 8]);
  expect(panel.buttonDouble.visible).toBe(false);

  // Child 5 is the equip_top_2 piece, which the role does not hold, so a tap on it must not open
  // the equipment details.
  game.tap('PanelGameSettlement.listItems.children.5');
  game.host.advance(1);
  expect(game.screen.panels()).not.toContain('PanelEquipmentDetail');
  game.tap('PanelGameSettlement.buttonOk');
  game.untilPanels('PanelMain');
  expect(game.errors).toEqual([]);
});

test('a defeat without rewards says so, offers no doubling and is reported', async () => {
  const { game, settle } = await onMainScreen();
  // The spy has to be in place before the dialog opens, because the report is sent while it loads.
  const report = vi.spyOn((await import('../../net/StatisticalManager')).StatisticalManager, 'onStageEnd');
  settle({ bWin: false, gameMode: GAME_MODE.ADVENTURE, stageId: 2, accumulateDropItems: [] });
  expect(game.screen.textsOf('PanelGameSettlement')).toEqual([
    '获得奖励',
    '这次没有收获',
    '失 败',
    '道具亮了就点，升级、换装后再来挑战！',
    '确定',
  ]);
  // 50102 is the statistics value found for stage 2, and 0 stands for the defeat.
  expect(report.mock.calls).toEqual([[50102, 0]]);
});

test('a run against the world boss shows its damage, or its progress where the boss has HP', async () => {
  const { game, settle } = await onMainScreen();
  const { db } = await import('../../config/db');
  const { mgrWorldBoss } = await import('../../modes/worldBoss/mgrWorldBoss');
  Object.assign(db.get_world_boss_phase_db(), { 1: { bHaveHp: true }, 2: { bHaveHp: false } });
  // The record equals the first run's 25000, which pins down that a tie is marked as a record
  // while 900 is not. The 40 is what phase 1 falls back on when a run brings no progress of its
  // own.
  Object.assign(mgrWorldBoss, { historyDamage: 25000, maxWorldBossPhaseProgress: { 1: 40 } });
  const runs: [Partial<SettlementContext>, texts: string[], bRecord: boolean][] = [
    [{ phase: 9, damage: 25000 }, ['本次伤害', '2.50万', '最高伤害', '2.50万'], true],
    [{ phase: 9, damage: 900 }, ['本次伤害', '900', '最高伤害', '2.50万'], false],
    [{ phase: 1, curProgress: 12 }, ['讨伐进度', '12%'], false],
    [{ phase: 1 }, ['讨伐进度', '40%'], false],
  ];
  for (const [run, texts, bRecord] of runs) {
    settle({ gameMode: GAME_MODE.WORLD_BOSS, ...run });
    // Cuts off the first three texts and the last one, which leaves those of the boss part.
    expect(game.screen.textsOf('PanelGameSettlement').slice(3, -1)).toEqual(texts);
    expect(!!game.screen.placeOf('PanelGameSettlement.nodeNewHistory')).toBe(bRecord);
  }
});

test('the rewards of a secret realm double once, and only for an ad that was seen', async () => {
  const { game } = await onMainScreen();
  const { mgrItems } = await import('../../items/mgrItems');
  const { mgrSecretRealm } = await import('../../modes/secretRealm/mgrSecretRealm');
  mgrSecretRealm.startStage();
  game.until(() => game.screen.panels().includes('PanelGameSettlement'), 300);
  game.host.advance(2);
  const panel = game.screen.objectAt('PanelGameSettlement') as PanelGameSettlement;
  const coins = panel.dropItemArr.find(({ itemId }) => itemId === '2')!.amount;
  // The coins held and the text of the coin row. The row is looked up anew on each call, since a
  // refresh may rebuild the list.
  const state = () => [
    mgrItems.getItemAmount('2'),
    game.screen.textsOf(
      `PanelGameSettlement.listItems.children.${panel.dropItemArr.findIndex(({ itemId }) => itemId === '2')}`,
    ),
  ];
  const double = (waitS = 2): void => {
    game.tap('PanelGameSettlement.buttonDouble');
    game.host.advance(waitS);
  };
  const [held, rows] = [mgrItems.getItemAmount('2'), panel.listItems.numItems];
  expect(game.answerOf(mgrSecretRealm.obtainDoubleRewards)).toEqual([]);

  // First the ad itself is refused, then the ad succeeds but the claim is refused throughout.
  // Neither may change the coins held or the row shown.
  game.sdk.troubles.set('/c/openAdv', { refuse: true, times: 1 });
  double();
  game.server.troubles.set('SECRET_REALM_DOUBLE_REWARD', { refuse: true, times: 10 });
  double(15);
  // The set drops repeated tips, so only the kinds of message and their first order count.
  expect([...new Set(game.tips)]).toEqual(['获取广告失败', '服务器繁忙，请稍后再试', '双倍奖励失败']);
  expect(state()).toEqual([held, [`x${coins}`]]);

  // Taps while the ticket, or the claim after it, is on its way spend no second ticket.
  game.answerOf((done) => mgrItems.debugAddItems([{ itemId: ITEM_ID.AD_FREE, amount: 5 }], done));
  game.server.troubles.set('SECRET_REALM_DOUBLE_REWARD', { refuse: true, times: 1 });
  // Six taps 0.08 seconds apart fall within about half a second. One ticket of the five may go,
  // and the single refusal of the claim must not cost the reward.
  for (let i = 0; i < 6; i++) {
    game.tap('PanelGameSettlement.buttonDouble');
    game.host.advance(0.08);
  }
  game.host.advance(2);
  expect(mgrItems.getItemAmount(ITEM_ID.AD_FREE)).toBe(4);
  expect(state()).toEqual([held + coins, [`x${2 * coins}`]]);
  // The extra rewards are merged into the rows already there, so the amounts grow but the number
  // of rows stays the same.
  expect([panel.buttonDouble.visible, panel.listItems.numItems]).toEqual([false, rows]);
});
