import { expect, test } from 'vitest';
import { bootGame, RETURNING } from '../../../tests/support/bootGame';
import type { PanelGame } from './PanelGame';

/** One who has lost often enough to be given the settings button. */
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
    game.host.advance(0.6);
  };
  return { game, open, battle: ViewManager.getPanelByViewName<PanelGame>('PanelGame')!.gameController };
}

test('the bag shows all but experience, and a tap beside it lets the battle go on', async () => {
  const { game, open, battle } = await inBattle();
  open('buttonBag');
  expect([game.screen.textsOf('PanelGameBag.listItems'), battle.bGameLogicPause]).toEqual([['x80'], true]);
  // A single thing lies in the middle.
  expect(game.screen.placeOf('PanelGameBag.listItems.children.0')?.x).toBeCloseTo(360);
  game.host.tap(120, 640);
  expect(game.screen.panels()).toContain('PanelGameBag');
  game.host.tap(360, 60);
  game.host.advance(0.2);
  expect([game.screen.panels(), battle.bGameLogicPause]).toEqual([['PanelGame'], false]);
});

test('the settings change volumes and numbers at once, and keep them', async () => {
  const { game, open, battle } = await inBattle();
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
  expect(drag('comSound', 1, -400)).toEqual(['0%']);
  game.tap('PanelGameSetting.buttonSwitchFightWord');
  game.host.tap(360, 60);
  expect([battle.gameContext.playerSnapShot.stageShowFightWord, battle.bGameLogicPause]).toEqual([
    false,
    true,
  ]);
  game.tap('PanelGameSetting.button2');
  expect([game.screen.panels(), battle.bGameLogicPause]).toEqual([['PanelGame'], false]);

  game.host.advance(0.2);
  await game.restart();
  const { mgrSound } = await import('../../core/managers/mgrSound');
  const { mgrGameStage } = await import('../stage/mgrGameStage');
  game.enter();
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
      texts = ['labelSpeed', 'labelUsedCount'].flatMap((label) => game.screen.textsOf(`${panel}.${label}`));
      game.tap(`${panel}.${button}`);
    });
    return [...texts, ok];
  };
  expect(answer('PanelGameSpeed', 'buttonAd')).toEqual(['获取5分钟1.5倍速', '9/10', true]);
  expect(answer('PanelGameSpeed', 'buttonNo')).toEqual(['获取5分钟2倍速', '0/10', false]);
  expect(answer('PanelGameAutoSkill', 'buttonAd')).toEqual(['0/10', true]);
  expect(answer('PanelGameAutoSkill', 'buttonNo')).toEqual(['1/10', false]);
});
