/*
 * Plays two days of spending by taps, reads the results off the screens, then restarts the game
 * and reads them again. The steps depend on one another: the pack pays for the card, the sprint's
 * gift holds the tokens of the fourth wheel, and ten draws there finish the sprint's task. `take`
 * claims and then closes the reward, so that the next tap meets a free screen. `lookAround` starts
 * and ends on the main screen, so it can run twice.
 */
import { expect, test } from 'vitest';
import { rowWith, tapBeside, tapThrough } from '../support/accountTaps';
import { bootGame, type Game, RETURNING } from '../support/bootGame';
import { closeGotItems, sleepUntil } from '../support/rewards';

/** Two days in the middle of a round, whatever the device's zone. */
const WEDNESDAY = Date.parse('2026-06-24T12:00:00+08:00');
const THURSDAY = Date.parse('2026-06-25T13:00:00+08:00');
const CARD = 'PanelPay.page1.nodeMonthCard';
const BOXES = 'PanelMainShop.nodePage.pageBox';
const HUB = 'PanelLottery';
const SPRINT = 'PanelSprintSkin2';
/**
 * Rows are found by the text on them; this one asks for ten draws, which the loop of ten below
 * supplies.
 */
const TASK = '在冥王现世抽取10次';
const signDay = (n: number): string => `PanelSevenDaySignIn.nodeDay${n}.buttonNormal`;

const text = (game: Game, path: string): string => game.screen.textsOf(path).join(' ');

function take(game: Game, path: string): Record<string, number> {
  game.tap(path);
  return closeGotItems(game);
}

function openSprint(game: Game, page: 'Task' | 'Gift'): void {
  tapThrough(game, 'PanelMain.buttonActivity');
  const row = rowWith(game, 'PanelActivity.list', '冥王冲刺');
  tapThrough(game, `${row}.buttonItem`, `${SPRINT}.buttonPage${page}`);
}
/**
 * Closes the two panels that `openSprint` opened, the upper one first.
 */
const leaveSprint = (game: Game) => tapThrough(game, `${SPRINT}.buttonClose`, 'PanelActivity.buttonClose');

/** What the screens say of all that the player has done, from the main screen and back to it. */
function lookAround(game: Game): Record<string, string> {
  const seen: Record<string, string> = {};
  // Taps its way first and reads afterwards, so the calls form one route: `boxes` leaves
  // `PanelPay`, which `card` opened. Changing their order breaks the taps.
  const read = (what: string, path: string, ...way: string[]): void => {
    tapThrough(game, ...way);
    seen[what] = text(game, path);
  };
  read('seals', 'PanelMain.nodeDiamondBar');
  read('diamonds', 'PanelMain.nodeCoinBar');
  read('card', `${CARD}.labelLeftTime`, 'PanelMain.buttonPay');
  read('boxes', `${BOXES}.labelLevel1Progress`, 'PanelPay.buttonBack', 'PanelMain.buttonShop');
  tapThrough(game, 'PanelMainShop.nodePage.buttonClose', 'PanelMain.buttonLottery');
  read('miracle', `${HUB}.pageSkin.labelTimes`, `${HUB}.buttonPageSkin`);
  read('soul', `${HUB}.pageWuhun.labelLotteryCount`, `${HUB}.buttonPageWuhun`);
  read('pet', `${HUB}.pagePet.labelProgress`, `${HUB}.buttonPagePet`);
  // This wheel is read by trying to draw: with every prize taken, the tap yields only a tip. With
  // prizes left it would draw one and change what is being read.
  tapThrough(game, `${HUB}.buttonPageSkin2`, `${HUB}.pageSkin2.buttonLottery`);
  seen.skin2 = game.tips.at(-1)!;
  tapThrough(game, `${HUB}.buttonClose`);
  openSprint(game, 'Task');
  read('task', rowWith(game, `${SPRINT}.listTask`, TASK));
  leaveSprint(game);
  tapThrough(game, 'PanelMain.buttonSign');
  // None of the three days can be claimed at this point, so the taps only bring tips and change
  // nothing.
  for (const day of [1, 2, 3]) {
    tapThrough(game, signDay(day));
    seen[`day${day}`] = game.tips.at(-1)!;
  }
  tapThrough(game, 'PanelSevenDaySignIn.buttonBack');
  return seen;
}

test('by taps alone a player pays, draws on each wheel, opens a box, ends a sprint task and signs in twice; a restart keeps it all', async () => {
  const role = { ...RETURNING, mgrGameStage: { curStageId: 8, stageRevengeCount: 7 } };
  const game = await bootGame({ role, now: WEDNESDAY });
  game.enter();
  game.dismissNotices();
  tapThrough(game, 'PanelMain.buttonSign');
  expect(take(game, signDay(1))).toMatchObject({ 1: 100 });
  tapThrough(game, 'PanelSevenDaySignIn.buttonBack');

  // The player lacks the card's price, and is led to the packs.
  tapThrough(game, 'PanelMain.buttonPay', `${CARD}.buttonBuy`);
  expect(take(game, 'PanelPayCurrency.list.children.4.buttonBuy')).toEqual({ pay_currency_999: 980 + 80 });
  tapBeside(game);
  tapThrough(game, `${CARD}.buttonBuy`, 'PanelPrompt.button1');
  expect(take(game, `${CARD}.buttonGet`)).toMatchObject({ 1: 60 });
  tapThrough(game, 'PanelPay.buttonBack');

  // The fourth wheel takes only its own tokens, which its sprint sells.
  openSprint(game, 'Gift');
  take(game, `${rowWith(game, `${SPRINT}.listGift`, '冥王至尊礼包')}.buttonPayCurrency`);
  leaveSprint(game);

  tapThrough(game, 'PanelMain.buttonLottery', `${HUB}.buttonPageSkin`);
  take(game, `${HUB}.pageSkin.buttonFive`);
  tapThrough(game, `${HUB}.buttonPageWuhun`);
  take(game, `${HUB}.pageWuhun.buttonLotteryFive`);
  tapThrough(game, `${HUB}.buttonPagePet`, `${HUB}.pagePet.buttonUp`);
  tapThrough(game, 'PanelPetWheelUpChoose.list.children.0', 'PanelPetWheelUpChoose.buttonSure');
  take(game, `${HUB}.pagePet.buttonLotteryFive`);
  tapThrough(game, `${HUB}.buttonPageSkin2`);
  for (let draws = 0; draws < 10; draws++) take(game, `${HUB}.pageSkin2.buttonLottery`);
  tapThrough(game, `${HUB}.buttonClose`);

  tapThrough(game, 'PanelMain.buttonShop', `${BOXES}.buttonOneOpen1`);
  // The close button cannot be touched at once after the box opens, so the test waits for it.
  game.until(() => game.screen.objectAt('PanelOpenBox.buttonClose')?.touchable);
  tapThrough(game, 'PanelOpenBox.buttonClose', 'PanelMainShop.nodePage.buttonClose');

  openSprint(game, 'Task');
  expect(take(game, `${rowWith(game, `${SPRINT}.listTask`, TASK)}.buttonItem`)).toMatchObject({ 523: 8 });
  leaveSprint(game);

  sleepUntil(game, THURSDAY);
  tapThrough(game, 'PanelMain.buttonSign');
  expect(take(game, signDay(2))).toMatchObject({ 1: 60 });
  tapThrough(game, 'PanelSevenDaySignIn.buttonBack');

  const seen = lookAround(game);
  // Seals start at 1060 from the pack and end at 1060 - 300 - 540 = 220. The brackets around 29
  // keep a 129 or a 290 from matching.
  expect(seen).toEqual({
    seals: String(1060 - 300 - 3 * 180),
    diamonds: expect.stringMatching(/^[5-9]\d\d$/),
    card: expect.stringContaining(']29['),
    boxes: '1/20',
    miracle: '10',
    soul: '10',
    pet: '10',
    skin2: '所有奖励已领取',
    task: expect.stringContaining('已领取'),
    day1: '已签到',
    day2: '已签到',
    day3: '未到时间',
  });
  await game.restart();
  game.enter();
  game.dismissNotices();
  // Compared with the first reading and not with the patterns above, so loosely matched values
  // such as the diamonds must also stay exactly the same.
  expect(lookAround(game)).toEqual(seen);
  expect(game.errors).toEqual([]);
});
