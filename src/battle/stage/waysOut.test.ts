import { expect, test } from 'vitest';
import { Refusal } from '../../../stand-ins/game-server/Refusal';
import { bootGame, RETURNING } from '../../../tests/support/bootGame';

async function startStage() {
  const { mgrGameStage } = await import('./mgrGameStage');
  mgrGameStage.tryStartStage(1, 1);
  return mgrGameStage;
}

test('a player whose battle is refused gets out of it through the warning', async () => {
  const refuse = () => {
    throw new Refusal(1);
  };
  const game = await bootGame({ role: RETURNING, commands: { verrify_battle_process: refuse } });
  game.enter();
  const stage = await startStage();
  game.until(() => game.sent.includes('verrify_battle_process'), 60);
  expect(game.readPrompt()).toEqual(['检测到数据异常!', '退出']);
  game.tap('PanelPrompt.button1');
  game.until(() => game.sent.includes('game_stage_end'));
  expect(stage.isBusy()).toBe(false);
});

test.each(['map/room1', 'scenes/SceneGame'])(
  'without %s the player is back on the main screen',
  async (path) => {
    const game = await bootGame({ role: RETURNING });
    game.enter();
    game.host.assets.fail(path);
    const stage = await startStage();
    expect(game.readPrompt()).toEqual(['开始关卡失败', '确定']);
    game.untilPanels('PanelMain', 'PanelPrompt');
    expect(stage.isBusy()).toBe(false);
  },
);
