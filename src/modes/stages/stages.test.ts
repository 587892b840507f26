/*
 * Plays sessions of the booted game to check the stage list, the chaos levels and the secret realm
 * from the outside. Each test enters as a veteran, some with an altered role, presses controls by
 * their path on the screen, and compares texts, tips and held items with what they were before.
 * Waiting is done by advancing the host or its clock, so a step that opens or closes a panel has
 * to be followed by such an advance or by untilPanels before the next one counts on it.
 */
import { expect, test } from 'vitest';
import { type Game, RETURNING } from '../../../tests/support/bootGame';
import { enterAsVeteran, MIGHTY, press, takeSettlement } from '../../../tests/support/modeGame';
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import type { CustomStageItem } from './CustomStageItem';

/** The path of a stage's cell, which must be in view. */
function cellOf(game: Game, panel: string, stageId: number): string {
  // The index counts the cells that exist now, not the entries of the list. For a stage out of
  // view findIndex gives -1, and the path leads to no cell.
  const cells: CustomStageItem[] = (game.screen.objectAt(`${panel}.listStages`) as any).children;
  return `${panel}.listStages.children.${cells.findIndex((cell) => cell.stageId === stageId)}`;
}

/**
 * The function handed back reads the amount at each call, so a test has to store the earlier
 * number itself before it can compare.
 */
async function heldOf() {
  const { mgrItems } = await import('../../items/mgrItems');
  return (itemId: string) => mgrItems.getItemAmount(itemId);
}

test('a passed stage is chosen, its chest opened once, and it is fought at a multiple with potions', async () => {
  const game = await enterAsVeteran();
  const held = await heldOf();
  const { mgrGameStage } = await import('../../battle/stage/mgrGameStage');
  // Fixes the limit at 2 whatever the role has reached, so that the two presses of the add button
  // below end at the double reward.
  mgrGameStage.getMaxMultiple = () => 2;
  press(game, 'PanelMain.buttonFighting');
  // The panel is expected to open on the stage before the current one, which is the last the
  // veteran has passed.
  const last = db.get_from_stage_db(mgrGameStage.curStageId - 1)!;
  expect(game.screen.textsOf('PanelStage.labelStageName')).toEqual([last.name]);

  // The path is taken once and used for three presses, so the list must not move its cells in
  // between.
  const cell = cellOf(game, 'PanelStage', 11);
  const [diamonds, energy, potions] = [ITEM_ID.DIAMOND, ITEM_ID.ENERGY, ITEM_ID.EXP_POTION].map(held);
  // The first press pays out and covers the panel, and the wait and the tap in the corner clear
  // that away. The second must pay nothing: the diamonds are up by 50 in total, and the tip says
  // the chest is already taken.
  press(game, `${cell}.buttonBox`);
  game.host.advance(2);
  game.host.tap(10, 10);
  game.untilPanels('PanelMain', 'PanelStage');
  press(game, `${cell}.buttonBox`);
  expect([held(ITEM_ID.DIAMOND) - diamonds, game.tips.at(-1)]).toEqual([50, '已领取']);

  press(game, cell, 'PanelStage.buttonAddReward', 'PanelStage.buttonAddReward', 'PanelStage.buttonUseExp');
  expect(game.screen.textsOf('PanelStage')).toEqual(expect.arrayContaining(['枯骨陵', '2倍奖励', '-10']));
  game.tap('PanelStage.buttonEnter');
  game.untilPanels('PanelGame');
  // Collects the drops of all monsters in all rooms as planned for this battle, while it is still
  // running.
  const drops = mgrGameStage
    .curPlayerSnapData!.allRoomMonsterInfos.flat()
    .flatMap(({ dropItems }) => dropItems);
  // The sum starts at 360 and adds only the drops that are experience. With two such drops of 10
  // and 20 it is 390, and the settlement has to bring at least 4 * 390 = 1560.
  const exp = drops.reduce((sum, { itemId, amount }) => sum + (itemId === ITEM_ID.EXP ? amount : 0), 360);
  // The energy is already gone while the battle runs, hence the check before the settlement is
  // taken.
  expect(held(ITEM_ID.ENERGY)).toBe(energy - 10);
  expect(takeSettlement(game).rewards[ITEM_ID.EXP]).toBeGreaterThanOrEqual(4 * exp);
  expect([held(ITEM_ID.EXP_POTION), game.errors]).toEqual([potions - 2, []]);
});

test('the chosen stage stays chosen, also over its battle and on the main screen, until a newer one is won', async () => {
  // With the current stage at 3, stages 1 and 2 are passed and 4 is still locked, which gives one
  // stage of each kind to tap.
  const game = await enterAsVeteran(MIGHTY, {
    account: 'player',
    role: { ...RETURNING, mgrGameStage: { curStageId: 3, stageRevengeCount: 1 } },
  });
  const nameOf = (id: number) => db.get_from_stage_db(id)!.name;
  const onCard = () =>
    ['labelStageNumber', 'labelStageName', 'buttonFighting'].flatMap((part) =>
      game.screen.textsOf(`PanelMain.${part}`),
    );
  const inList = () => game.screen.textsOf('PanelStage.labelStageName');
  const open = () => press(game, 'PanelMain.buttonFighting');
  // Notices are dismissed at the end, so that the main screen can be read and pressed right
  // afterwards.
  const fight = () => {
    game.setOut();
    takeSettlement(game);
    game.dismissNotices();
  };
  expect(onCard()).toEqual(['第3关', nameOf(3), '开始冒险']);

  open();
  press(game, cellOf(game, 'PanelStage', 4));
  expect([inList(), game.tips]).toEqual([[nameOf(3)], ['未解锁']]);
  press(game, cellOf(game, 'PanelStage', 2), 'PanelStage.buttonClose');
  const older = ['第2关', nameOf(2), '再次挑战'];
  expect(onCard()).toEqual(older);
  // Fighting the passed stage 2 again must leave the card as it was. Only the win on stage 3
  // further down moves it on to 4.
  fight();
  expect(onCard()).toEqual(older);

  open();
  expect(inList()).toEqual([nameOf(2)]);
  press(game, cellOf(game, 'PanelStage', 3), 'PanelStage.buttonClose');
  fight();
  expect(onCard()).toEqual(['第4关', nameOf(4), '开始冒险']);
});

test('who clears the last chaos level stays on it, takes its chest, and gets tickets for the day’s two ads', async () => {
  const ticket = ITEM_ID.STAGE_CHAO_TICKET;
  // Level 12 is the last one, so the win leaves no further level to move to and the name must stay
  // the same.
  const game = await enterAsVeteran(MIGHTY, { role: { mgrChaosDungeons: { curLevel: 12 } } });
  const held = await heldOf();
  const tickets = held(ticket);
  press(game, 'PanelMain.buttonExplore', 'PanelMainCamp.nodePage.buttonChaos', 'PanelStageChaos.buttonEnter');
  expect([takeSettlement(game).bWin, held(ticket)]).toEqual([true, tickets - 1]);
  expect(game.screen.textsOf('PanelStageChaos.labelStageName')).toEqual(['混沌之心']);

  const diamonds = held(ITEM_ID.DIAMOND);
  const ad = 'PanelStageChaos.buttonAdTicket';
  // Each round names what to press and what the ad button must then show: the chest leaves both
  // ads, the first ad leaves one, and after the second the button shows no text. The tickets go
  // from one below the start to one above it, and the diamonds rise by the chest's 50.
  for (const [path, title] of [
    [`${cellOf(game, 'PanelStageChaos', 20012)}.buttonBox`, ['(2/2)']],
    [ad, ['(1/2)']],
    [ad, []],
  ] as const) {
    press(game, path);
    game.host.advance(2);
    game.host.tap(10, 10);
    game.untilPanels('PanelMain', 'PanelMainCamp', 'PanelStageChaos');
    expect(game.screen.textsOf(ad)).toEqual(title);
  }
  expect([held(ITEM_ID.DIAMOND), held(ticket), game.errors]).toEqual([diamonds + 50, tickets + 1, []]);
});

test('a locked level and a missing ticket send nothing, and the server admits neither', async () => {
  const game = await enterAsVeteran();
  const { mgrChaosDungeons } = await import('../dungeons/mgrChaosDungeons');
  const { request } = await import('../../net/request');
  // Level 5 is refused as locked. Level 4 is open, but the tickets do not suffice for 9 at once.
  mgrChaosDungeons.start(5, 1);
  mgrChaosDungeons.start(4, 9);
  // Gives a request time to go out, so that its absence from the sent ones means something.
  game.host.advance(1);
  expect([game.tips, game.sent.includes('game_stage_start')]).toEqual([['未解锁', '门票不足'], false]);
  // Asks the server directly, past the checks of the client, and keeps the first part of its
  // answer, which tells whether the start is admitted.
  const isAdmitted = (stageId: number, mode: number, multiple = 1) => {
    const start = { stageId, mode: mode as never, multiple, screenWidth: 720, screenHeight: 1280 };
    return game.answerOf<[boolean, number]>((done) => request('game_stage_start', start, { done }))[0];
  };
  const refused = [
    isAdmitted(20005, 3),
    isAdmitted(20004, 3, 9),
    isAdmitted(10001, 3),
    isAdmitted(50101, 5),
    isAdmitted(60010, 8),
  ];
  // The admitted start at the end shows that the refusals come from the arguments and not from the
  // way of asking. It is asked after the refused ones, so it cannot influence them.
  expect([refused.includes(true), isAdmitted(20004, 3)]).toEqual([false, true]);
});

test('a secret realm counts down, and its dialog and its entry go when it lapses', async () => {
  const game = await enterAsVeteran();
  press(game, 'PanelMain.secretRealm.buttonSecretRealm');
  // Accepts 09:50 to 09:59, since a few seconds of the ten minutes have passed by the time the
  // dialog is read.
  expect(game.screen.textsOf('PanelSecretRealm.labelCountdown')).toEqual([expect.stringMatching(/^09:5\d$/)]);
  game.host.clock.pass(600_000);
  game.untilPanels('PanelMain');
  game.host.advance(0.2);
  // The entry still exists after the lapse and is hidden by its scale, so its absence cannot be
  // what is tested.
  expect(game.screen.objectAt('PanelMain.secretRealm')!.scaleX).toBe(0);
});
