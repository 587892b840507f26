/*
 * Runs whole stages against a booted game and checks how the player gets out when something goes
 * wrong: a refused battle, an asset that cannot be loaded, a server that is busy, a login
 * elsewhere, a maintenance. The tests share one path. They boot the game and enter it, start stage
 * 1-1, move the clock until a command is sent or a panel shows, then compare the prompt, the open
 * panels and the manager's busy flag with what the player should see.
 */
import { expect, test } from 'vitest';
import { Refusal } from '../../../stand-ins/game-server/Refusal';
import { ALL_GUIDES, bootGame, type Game, RETURNING } from '../../../tests/support/bootGame';

/**
 * The manager is imported at the call, after the test has booted its game, and returned so that
 * the test can ask whether it is still busy.
 */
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

test('a busy answer to every step of the verification loses no honest fight', async () => {
  const game = await bootGame({ role: RETURNING });
  game.enter();
  // Each of the four commands is refused once, so the fight reaches its settlement only if every
  // one of them is sent again.
  for (const cmd of [
    'verrify_begin_battle',
    'verrify_battle_process',
    'verrify_end_battle',
    'game_stage_end',
  ])
    game.server.troubles.set(cmd, { refuse: true, times: 1 });
  await startStage();
  game.until(() => game.screen.panels().includes('PanelGameSettlement'), 120);
  // The log holds exactly one entry, so the repeated commands did not count as a second fight.
  expect(game.serverLog).toEqual([expect.stringContaining(': won, ')]);
  expect(game.screen.panels()).not.toContain('PanelPrompt');
});

const PROP_GUIDE = 190;
/**
 * Guide 190 is the one guide left open and one of the three prop slots is filled, which is what
 * BattleView.isPropGuideDue asks for.
 */
const SHOWN_PROPS = {
  ...RETURNING,
  mgrGuide: { completedGuideIds: ALL_GUIDES.filter((id) => id !== PROP_GUIDE) },
  mgrProp: { usingPropIds: ['prop_4', null, null] },
};

test.each([
  { name: 'in the fight', isThere: ({ sent }: Game) => sent.includes('verrify_begin_battle') },
  { name: 'at its settlement', isThere: ({ sent }: Game) => sent.includes('verrify_end_battle') },
  {
    name: 'while the player is shown a prop',
    isThere: ({ screen }: Game) => screen.panels().includes('PanelGuide'),
    role: SHOWN_PROPS,
  },
])(
  'a login lost $name leaves the link’s prompt on top, and nothing else speaks',
  async ({ isThere, role = RETURNING }) => {
    const game = await bootGame({ role });
    game.enter();
    await startStage();
    game.until(() => isThere(game), 120);
    game.server.login('player');
    (await import('../../equipment/blessing/mgrDivineBlessing')).mgrDivineBlessing.markRefresh();
    game.until(() => game.screen.panels().includes('PanelPrompt'));
    const { ViewManager } = await import('../../ui/views/ViewManager');
    // Kept to prove by identity that the same panel is still on top later, and not a second prompt
    // with the same text.
    const prompt = ViewManager.getTopPanel();
    game.until(() => game.screen.panels().includes('PanelMain'), 120);
    game.host.advance(5);
    expect(game.screen.panels()).toEqual(['PanelMain', 'PanelPrompt']);
    expect(ViewManager.getTopPanel()).toBe(prompt);
    expect(game.readPrompt()).toEqual(['您的账号已在其他设备登录，如需继续游戏，请重启游戏！']);
    expect([game.tips, game.errors]).toEqual([[], []]);
  },
);

test('the prompt of a maintenance comes back to a player who has chosen no other server', async () => {
  const game = await bootGame({ role: RETURNING });
  game.enter();
  game.host.http.reply('http://game/', { json: { code: -101, msg: '两点开服' } });
  expect(game.readPrompt()).toEqual(['两点开服', '切换服务器']);
  const { ViewManager } = await import('../../ui/views/ViewManager');
  // The prompt is closed without its button being tapped, so no other server has been chosen when
  // the stage starts.
  ViewManager.closePanel('PanelPrompt', true);
  await startStage();
  expect(game.readPrompt()).toEqual(['两点开服', '切换服务器']);
});
