/*
 * Plays real battles in a booted game and checks what the dialogs over them do: that they hold the
 * battle, let it go on when closed, and keep or report what was chosen. Most tests start from a
 * shared helper that brings the game to a running battle and returns ways to open panels and to
 * ask whether time stands still. Input goes through taps and touches on the screen, and results
 * are read from panels, texts and the battle's own frame count.
 */
import { expect, test } from 'vitest';
import { bootGame, RETURNING } from '../../../tests/support/bootGame';
import type { ActorSkeleton } from '../view/ActorSkeleton';
import type { PanelGame } from './PanelGame';

/** A battle of a player who has lost often enough to be given the settings button. */
async function inBattle() {
  const game = await bootGame({
    role: { ...RETURNING, mgrGameStage: { curStageId: 2, stageRevengeCount: 9 } },
    width: 720,
    height: 1280,
  });
  const { ViewManager } = await import('../../ui/views/ViewManager');
  game.enter();
  game.setOut();
  game.untilPanels('PanelGame');
  const open = (button: string): void => {
    game.tap(`PanelGame.${button}`);
    // Gives the panel time to open before its contents are read or tapped.
    game.host.advance(0.6);
  };
  const battle = ViewManager.getPanelByViewName<PanelGame>('PanelGame')!.gameController;
  // Moves the game on by 0.2 seconds and compares the battle's frame count. Because asking costs
  // time, its position in a list of expectations matters: what stands after it is read 0.2 seconds
  // later.
  const stands = (): boolean => {
    const frame = battle.totalFrame;
    game.host.advance(0.2);
    return battle.totalFrame === frame;
  };
  return { game, open, battle, stands };
}

test('the bag shows all but experience, and a tap beside it lets the battle go on', async () => {
  const { game, open, stands } = await inBattle();
  open('buttonBag');
  expect([game.screen.textsOf('PanelGameBag.listItems'), stands()]).toEqual([['x80'], true]);
  // A single thing lies in the middle.
  expect(game.screen.placeOf('PanelGameBag.listItems.children.0')?.x).toBeCloseTo(360);
  // This tap lands on the dialog and must not close it; the one near the top edge lies beside it
  // and does.
  game.host.tap(120, 640);
  expect(game.screen.panels()).toContain('PanelGameBag');
  game.host.tap(360, 60);
  expect([stands(), game.screen.panels()]).toEqual([false, ['PanelGame']]);
});

test('the bag and the settings, opened with two thumbs, hold the battle until both are closed', async () => {
  const { game, stands } = await inBattle();
  const touch = (phase: 'start' | 'end', button: string, id: number): void => {
    const { x, y } = game.screen.placeOf(`PanelGame.${button}`)!;
    game.host.touch(phase, x, y, id);
  };
  // Both fingers go down before either is lifted, so the two taps overlap and both panels open.
  for (const phase of ['start', 'end'] as const) {
    touch(phase, 'buttonBag', 0);
    touch(phase, 'buttonSetting', 1);
  }
  game.host.advance(0.5);
  expect(game.screen.panels()).toEqual(['PanelGame', 'PanelGameBag', 'PanelGameSetting']);
  game.tap('PanelGameSetting.button2');
  // Closing one of two dialogs must not release the battle while the other is open.
  expect([stands(), game.screen.panels()]).toEqual([true, ['PanelGame', 'PanelGameBag']]);
  game.host.tap(360, 60);
  expect(stands()).toBe(false);
});

test('the battle waits behind a late answer of the server, and behind a message that nobody asked for', async () => {
  const { game, battle, stands } = await inBattle();
  const { mgrTip } = await import('../../ui/feedback/mgrTip');
  // The hero's animation has its own clock, so a halted frame count alone would not prove that the
  // picture stands still too.
  const clipTime = () => (battle.role.skeleton as ActorSkeleton).getCurrent()!.trackTime;
  game.server.troubles.set('verrify_battle_process', { late: 5000, times: 1 });
  game.until(() => game.screen.panels().includes('PanelTimeout'), 40);
  game.host.frames();
  const shown = clipTime();
  // The list is evaluated from left to right, so the second clip time is taken after the 0.2
  // seconds that the first entry lets pass.
  expect([stands(), clipTime()]).toEqual([true, shown]);
  game.until(() => !game.screen.panels().includes('PanelTimeout'), 10);
  expect(stands()).toBe(false);
  mgrTip.alertPrompt('提示', '', '好的');
  expect(stands()).toBe(true);
  game.tap('PanelPrompt.button1');
  expect(stands()).toBe(false);

  game.server.troubles.set('verrify_end_battle', { late: 5000, times: 1 });
  // The second delay hits the report of the battle's end: the battle is already decided, and the
  // settlement may open only after the answer.
  game.until(() => battle.bDecided && game.screen.panels().includes('PanelTimeout'), 120);
  expect(stands()).toBe(true);
  game.untilPanels('PanelGame', 'PanelGameSettlement');
});

test('the settings change volumes and numbers at once, and keep them', async () => {
  const { game, open, battle, stands } = await inBattle();
  const drag = (slider: string, steps: number, stepX: number): string[] => {
    const { x, y } = game.screen.placeOf(`PanelGameSetting.${slider}.nodeHandle`)!;
    game.host.touch('start', x, y);
    for (let i = 1; i <= steps; i++) game.host.touch('move', x + i * stepX, y);
    game.host.touch('end', x + steps * stepX, y);
    return game.screen.textsOf(`PanelGameSetting.${slider}`);
  };
  open('buttonSetting');
  // Each step is less than a percent of the track.
  expect(drag('comMusic', 70, -1)).toEqual(['75%']);
  // One move far past the end of the track stops at 0%.
  expect(drag('comSound', 1, -400)).toEqual(['0%']);
  game.tap('PanelGameSetting.buttonSwitchFightWord');
  game.host.tap(360, 60);
  // A tap beside the settings does not release the battle, unlike with the bag; it takes the
  // button.
  expect([battle.gameContext.playerSnapShot.stageShowFightWord, stands()]).toEqual([false, true]);
  game.tap('PanelGameSetting.button2');
  expect([game.screen.panels(), stands()]).toEqual([['PanelGame'], false]);

  await game.restart();
  const { mgrSound } = await import('../../core/managers/mgrSound');
  const { mgrGameStage } = await import('../stage/mgrGameStage');
  game.enter();
  // Read after the restart, so the values must have been stored: 75% comes back as 0.75.
  expect([mgrSound.getMusicVolmue(), mgrSound.getEffectVolume(), mgrGameStage.getShowFightWord()]).toEqual([
    0.75,
    0,
    false,
  ]);
});

test('an offer counts the ads that were seen, and tells its opener', async () => {
  const game = await bootGame({ role: { ...RETURNING, mgrGame: { gameSpeedAdCount: 9 } } });
  const { ViewManager } = await import('../../ui/views/ViewManager');
  game.enter();
  const answer = (panel: string, button: string): unknown[] => {
    let texts: string[] = [];
    const [ok] = game.answerOf<[boolean]>((useAdCallback) => {
      ViewManager.openPanelNamed(panel, { useAdCallback });
      game.host.advance(1);
      // The texts are taken before the tap, as they show the state the offer opened with. A panel
      // without a speed label adds just its count.
      texts = ['labelSpeed', 'labelUsedCount'].flatMap((label) => game.screen.textsOf(`${panel}.${label}`));
      game.tap(`${panel}.${button}`);
    });
    return [...texts, ok];
  };
  // The ad seen here is the tenth, so the next offer is for double speed and counts from 0 again.
  // Declining answers false.
  expect(answer('PanelGameSpeed', 'buttonAd')).toEqual(['获取5分钟1.5倍速', '9/10', true]);
  expect(answer('PanelGameSpeed', 'buttonNo')).toEqual(['获取5分钟2倍速', '0/10', false]);
  expect(answer('PanelGameAutoSkill', 'buttonAd')).toEqual(['0/10', true]);
  expect(answer('PanelGameAutoSkill', 'buttonNo')).toEqual(['1/10', false]);
});
