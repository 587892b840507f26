/*
 * Runs the booted game on a stepped clock and checks the screens that cover loading: how long they
 * stay, what they wait for and that they give way in the end. `onMainScreen` puts in a task
 * manager of its own, to which the tests add calls that finish at once, late or not at all. What
 * they check is mostly the list of open panels.
 */
import { expect, test } from 'vitest';
import { bootGame, RETURNING } from '../../../tests/support/bootGame';
import { GAME_LOADING_TYPE } from '../../config/Const';
import type { ActorResNode } from '../view/ActorResNode';
import type { PanelGame } from './PanelGame';
import type { PanelGameLoading } from './PanelGameLoading';

async function onMainScreen() {
  const game = await bootGame({ role: RETURNING });
  const { ViewManager } = await import('../../ui/views/ViewManager');
  const { mgrGameStage } = await import('../stage/mgrGameStage');
  const { TaskManager } = await import('../../core/flow/TaskManager');
  game.enter();
  const tasks = new TaskManager();
  // The stage and the test share this object, so calls added later still count as resources to
  // load. Left empty, there is nothing to wait for.
  mgrGameStage.roomActorTaskManager = tasks;
  return { game, ViewManager, mgrGameStage, tasks };
}

// `called` is the number of progress reports made when the callback ran. On the way in that is 39
// of 78, half way; on the way out it is the last of 45. The one-element list also proves that the
// callback ran just once.
test.each([
  { name: 'in, with nothing to load', type: GAME_LOADING_TYPE.in, called: [39], frames: 78 },
  { name: 'out', type: GAME_LOADING_TYPE.out, called: [45], frames: 45 },
])('the way $name takes $frames frames', async ({ type, called, frames }) => {
  const { game, ViewManager } = await onMainScreen();
  const shown: number[] = [];
  const calls: number[] = [];
  const context = { type, callback: () => calls.push(shown.length) };
  const panel = ViewManager.openPanelNamed<PanelGameLoading>('PanelGameLoading', context)!;
  // Replaces the display, so each report lands in `shown` and can be counted.
  panel.setProgress = (percent) => void shown.push(percent);
  game.until(() => panel.bClosing);
  expect([calls, shown.length, shown.at(-1)]).toEqual([called, frames, 100]);
});

test('the way out of a battle and the title are as short on a slow device', async () => {
  const { game, ViewManager } = await onMainScreen();
  ViewManager.openPanel('PanelGameLoading', { type: GAME_LOADING_TYPE.out });
  // Six frames of 0.2 s. A way counted in frames would need 45 of them, or 9 s, so this passes
  // only if progress follows the time.
  game.host.advance(1.2, 0.2);
  expect(game.screen.panels()).toEqual(['PanelMain']);
  await game.restart();
  game.host.advance(2.4, 0.2);
  expect(game.screen.placeOf('PanelLoading.buttonEnter')).not.toBeNull();
});

test('the battle does not begin while one of a hundred resources is missing', async () => {
  const { game, ViewManager, tasks } = await onMainScreen();
  let finish = (): void => {};
  let begun = false;
  for (let i = 0; i < 99; i++) tasks.addCall(null);
  // The hundredth call keeps its `done` for later, so the loading stands still at 99 of 100.
  tasks.addCall((done) => {
    finish = done;
  });
  ViewManager.openPanel('PanelGameLoading', { type: GAME_LOADING_TYPE.in, callback: () => (begun = true) });
  game.host.advance(5);
  // Loading makes up the first half of the way: 99 percent of it reads 49.50%.
  expect([begun, game.screen.textsOf('PanelGameLoading.labelProgress')]).toEqual([
    false,
    ['正在努力加载...49.50%'],
  ]);
  finish();
  // Four frames a second: the battle, which runs by now, is seen all the same.
  game.host.advance(2, 0.25);
  expect([begun, game.screen.panels()]).toEqual([true, ['PanelMain']]);
});

test.each([
  { name: 'however long its first frames last', frameS: 0.8, bDialog: false },
  { name: 'also when a dialog has come before it', frameS: 0.1, bDialog: true },
])('the first fight is seen with its ground, $name', async ({ frameS, bDialog }) => {
  const game = await bootGame();
  const { ViewManager } = await import('../../ui/views/ViewManager');
  const { mgrTip } = await import('../../ui/feedback/mgrTip');
  game.tap('PanelLoading.buttonEnter');
  // The dialog has to come up once the battle panel is there, whereas the slow frames have to
  // start with the loading screen.
  game.until(() => game.screen.panels().includes(bDialog ? 'PanelGame' : 'PanelGameLoading'));
  if (bDialog) mgrTip.alertPrompt('提示', '', '好的');
  // The limit of 50 frames lets a loading screen that never closes fail the next check instead of
  // hanging the test.
  for (let i = 0; i < 50 && game.screen.panels().includes('PanelGameLoading'); i++)
    game.host.advance(frameS, frameS);
  expect(game.screen.panels()).not.toContain('PanelGameLoading');
  const { actorsMap } = ViewManager.getPanelByViewName<PanelGame>('PanelGame')!.gameController;
  const grounds = Object.values(actorsMap).filter(({ category }) => category === 'BACKGROUND');
  // Comparing with `[true]` asks for exactly one ground, and for that one to be drawn.
  expect(grounds.map(({ resNode }) => !!(resNode as ActorResNode).renderNode)).toEqual([true]);
});

test('a ground that cannot be loaded keeps nobody out of the fight', async () => {
  const { game } = await onMainScreen();
  const { _GameContext } = await import('../runtime/_GameContext');
  game.setOut();
  // The room data must have arrived before it can be changed, and the change must come before the
  // ground is loaded from it.
  game.until(() => _GameContext.curStageData?.roomJsons?.length);
  for (const { category, actorResData } of _GameContext.curStageData!.roomJsons![0].actors)
    if (category === 'BACKGROUND') Object.assign(actorResData, { prefabUrl: 'game/none', components: [] });
  game.host.advance(3);
  expect(game.screen.panels()).toEqual(['PanelGame']);
});

test.each([
  { name: 'with its effect', bMissing: false },
  { name: 'without it', bMissing: true },
])('the curtain $name loads the next room while it is closed', async ({ bMissing }) => {
  const { game, ViewManager, tasks } = await onMainScreen();
  if (bMissing) game.host.assets.fail('game/effect/roomTransition');
  const events: string[] = [];
  tasks.addCall((done) => {
    events.push('loading');
    // The timer follows the stepped clock. Nothing has begun after 0.4 s, yet all is covered by
    // 2.8 s, so the 2 s of loading start between 0.4 and 0.8 s, behind the closed curtain.
    setTimeout(done, 2000);
  });
  ViewManager.openPanel('PanelRoomLoading', {
    loadFinishCallback: () => events.push('covered'),
    startCallback: () => events.push(`open: ${game.screen.panels()}`),
  });
  game.host.advance(0.4);
  expect(events).toEqual([]);
  game.host.advance(2.4);
  expect(events).toEqual(['loading', 'covered']);
  game.host.advance(0.5);
  // The event lists the panels at the moment of the call: the curtain is already gone from them.
  expect(events.at(-1)).toBe('open: PanelMain');
});

test('a curtain that is still closed when the hero leaves the next room opens all the same', async () => {
  const { game, ViewManager, mgrGameStage, tasks } = await onMainScreen();
  // Never calls back, so the curtain cannot open by finishing its loading.
  tasks.addCall(() => {});
  ViewManager.openPanel('PanelRoomLoading');
  game.host.advance(2);
  const actorResData = { name: '', prefabUrl: 'game/effect/DoorBoss', components: [] };
  const room = { actors: [{ category: 'DOOR', actorResData }], fightPoses: [] };
  // Only the fields given here are filled in; `as never` gets the partial stage data past the type
  // check.
  mgrGameStage.enterNextRoom({ roomIdx: 0, roomJsons: [room] } as never);
  game.host.advance(2);
  expect(game.screen.panels()).toEqual(['PanelMain']);
});
