/*
 * Walks the plain road from the first screen through a battle to the rewards, once to the end and
 * once with the fight left early. Texts and coins on the main screen show what the player keeps,
 * and the server's log shows how it judged the battle.
 */
import { expect, test } from 'vitest';
import { ITEM_ID } from '../../src/config/Const';
import { bootGame, type Game, RETURNING } from '../support/bootGame';

const FIGHT_S = 300;

function takeRewards(game: Game): void {
  // The battle runs on the stepped clock, so FIGHT_S bounds the game's seconds and not the time of
  // the test.
  game.until(() => game.screen.panels().includes('PanelGameSettlement'), FIGHT_S);
  game.host.advance(2);
  game.tap('PanelGameSettlement.buttonOk');
  // The main panel can be open while the loading screen still covers it. Waiting for both
  // conditions keeps the following taps from landing on the cover.
  game.until(
    () => game.screen.panels().includes('PanelMain') && !game.screen.panels().includes('PanelGameLoading'),
  );
}

const coinsHeld = async () => (await import('../../src/items/mgrItems')).mgrItems.getItemAmount(ITEM_ID.COIN);

/** The main screen's texts without the energy's countdown, which runs on. */
const mainTexts = (game: Game) =>
  game.screen.textsOf('PanelMain').filter((text) => !/^\d\d:\d\d$/.test(text));

test('a new player fights at once, and finds his rewards and the next stage again after a restart', async () => {
  const game = await bootGame();
  game.tap('PanelLoading.buttonEnter');
  takeRewards(game);
  // toEqual on the whole list: exactly one battle was reported, and both sides agreed on it.
  expect(game.serverLog).toEqual([expect.stringMatching(/stage 1: won.*Both sides/)]);
  expect(game.tips).toEqual([]);
  const shown = mainTexts(game);
  expect(shown).toContain('第2关');
  const coins = await coinsHeld();
  expect(coins).toBeGreaterThan(1000);

  await game.restart();
  game.tap('PanelLoading.buttonEnter');
  game.untilPanels('PanelMain', 'PanelGuide');
  // Texts and coins were read before the restart, so whatever was not stored shows up as a
  // difference.
  expect([mainTexts(game), await coinsHeld()]).toEqual([shown, coins]);
  expect(game.errors).toEqual([]);
});

test('who leaves a fight keeps his stage and can start it again', async () => {
  // The settings, and with them the way out, come after the first attempts.
  const game = await bootGame({
    role: { ...RETURNING, mgrGameStage: { curStageId: 2, stageRevengeCount: 4 } },
  });
  game.enter();
  game.setOut();
  game.untilPanels('PanelGame');
  game.host.advance(3);
  game.tap('PanelGame.buttonSetting');
  game.host.advance(1);
  game.tap('PanelGameSetting.button1');
  takeRewards(game);
  game.dismissNotices();
  expect(mainTexts(game)).toContain('开始冒险');
  game.setOut();
  game.untilPanels('PanelGame');
  // The second battle has only begun and has no line yet, so the log holds just the one that he
  // left.
  expect(game.serverLog).toEqual([expect.stringMatching(/stage 2: left/)]);
  expect(game.errors).toEqual([]);
});
