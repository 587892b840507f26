/*
 * Builds the battle's scene without a page: a headless host with real prefabs and skeletons, late
 * loads, and a small tree with canvas, root and camera. The panels are replaced by a function that
 * gives the battle a ReadingHud and collects the callbacks the scene is waiting for. Those run
 * only once the scene is bound, and then host and battle go to the caller, who advances the
 * frames.
 */
import { packArt } from '../../content/art/packArt';
import { packBattle } from '../../content/battle/packBattle';
import { _GameContext } from '../../src/battle/runtime/_GameContext';
import type { GameController } from '../../src/battle/runtime/GameController';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { mgrGameStage } from '../../src/battle/stage/mgrGameStage';
import { ComponentGame } from '../../src/battle/view/ComponentGame';
import { SceneGame } from '../../src/battle/view/SceneGame';
import { ViewManager } from '../../src/ui/views/ViewManager';
import '../../src/entries/boot/linkEngine';
import { links } from '../../src/core/links';
import { Camera } from '../../src/platform/engine/Camera';
import { SceneNode } from '../../src/platform/engine/SceneNode';
import { scenes } from '../../src/platform/engine/scenes';
import { type HeadlessHost, startHeadless } from '../../src/platform/headless/startHeadless';
import { ReadingHud } from './ReadingHud';

/** The prefabs and skeletons on the field, as the browser gets them. All other assets are made up. */
const FIGURES = [...packBattle(), ...packArt()].filter(
  ({ kind }) => kind === 'prefab' || kind === 'skeleton',
);

/** Loads take up to two seconds, each another time, and the same times in each run. */
function loadsLateAndOutOfOrder({ assets }: HeadlessHost): void {
  assets.makeUp = true;
  // Bound before it is replaced below, so that the new load can still reach the old one.
  const load = assets.load.bind(assets);
  let asked = 0;
  assets.load = (path, kind, answer) => {
    // The first load takes 1.919 s and the second 1.838 s, so of two asked for together the later
    // one arrives first. The count starts anew with each host, which keeps the times the same in
    // each run.
    assets.delay(path, ((++asked * 7919) % 2000) / 1000);
    load(path, kind, answer);
  };
}

/** The battle's scene on the headless engine, its screen open and its first step due with the next frame. */
export function enterBattleScene(snapshot: PlayerSnapShot): { host: HeadlessHost; battle: GameController } {
  const host = startHeadless({ width: snapshot.screenWidth, height: snapshot.screenHeight });
  for (const { path, data } of FIGURES) host.assets.add(path, data);
  loadsLateAndOutOfOrder(host);
  const opened: (() => void)[] = [];
  // The snapshot and the stage's data are shared state, set before the scene is made and bound.
  mgrGameStage.curPlayerSnapData = snapshot;
  links.mgrTip = { showMsgTip() {} } as never;
  Object.assign(ViewManager, {
    closeAllPanels() {},
    openPanel(name: string, context: any, onOpened?: () => void) {
      if (name === 'PanelGameLoading') opened.push(context.callback);
      if (name !== 'PanelGame') return;
      // The controller gets its screen as soon as the panel is asked for; only the news that it
      // has opened waits.
      context.gamecontroller.init(new ReadingHud(context.gamecontroller), context.comGame);
      opened.push(onOpened!);
    },
  });
  _GameContext.curStageData = snapshot.curStageData!;

  const canvas = new SceneNode('CC_nodeCanvas');
  const game = canvas.addComponent(ComponentGame);
  game.root = new SceneNode('root');
  canvas.addChild(game.root);
  const eye = new SceneNode('camera');
  canvas.addChild(eye);
  game.camera = eye.addComponent(Camera);
  scenes.current.addChild(canvas);
  const scene = new SceneGame();
  scene.bindScene(scenes.current);
  // A callback may open another panel and so add to the list, hence the loop runs until it is
  // empty.
  while (opened.length) opened.shift()!();
  return { host, battle: scene.gameController! };
}
