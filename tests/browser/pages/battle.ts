/*
 * Runs one stage with small substitutes for the server and the view manager. The player's snapshot
 * is prepared first and put where the battle looks for its stage, then the battles are connected,
 * and last the scene is loaded and bound. Callbacks of the panels that would have opened are kept
 * in a queue until the scene's view exists. The running controller ends up in the global `battle`.
 */
import '../../../src/battle/registry/_ActorClassRegister';
import { _GameContext } from '../../../src/battle/runtime/_GameContext';
import type { GameController } from '../../../src/battle/runtime/GameController';
import { QuickBattleSimulator } from '../../../src/battle/runtime/QuickBattleSimulator';
import { connectBattles } from '../../../src/battle/stage/connectBattles';
import { SceneGame } from '../../../src/battle/view/SceneGame';
import { GAME_MODE } from '../../../src/config/Const';
import '../../../src/core/linkEngine';
import { links } from '../../../src/core/links';
import { scenes } from '../../../src/platform/engine/scenes';
import { screen } from '../../../src/platform/engine/screen';
import { ReadingHud } from '../../replay/ReadingHud';
import { prepareSample, snapshotOf } from '../../replay/sampleStage';

declare global {
  var battle: GameController | undefined;
}

/** `stage=1`: a stage of the sample game fights by itself, without the battle's screen. `snap={…}`: by another player. */
export async function show(): Promise<void> {
  const query = new URLSearchParams(location.search);
  screen.setDesignSize(720, 1280, 'fixedWidth');
  prepareSample();
  // Answers at once, inside send, and always with code 0. Only the beginning of a battle gets
  // data; a caller that reads fields from any other answer finds null.
  links.ServerProxy = {
    registerGameLogic() {},
    send: (cmd: string, _payload: unknown, callback?: (reply: any) => void) =>
      callback?.({ cmd, code: 0, data: cmd === 'verrify_begin_battle' ? { deltaTime: 10 } : null }),
  };
  const snapshot = snapshotOf(Number(query.get('stage') ?? 1), JSON.parse(query.get('snap') ?? '{}'));
  QuickBattleSimulator.genSimulatorPlayerSnapShotData(
    snapshot.stageId,
    1,
    false,
    GAME_MODE.MAIN,
    snapshot,
    (prepared) => {
      links.mgrGameStage = { curPlayerSnapData: prepared } as never;
      _GameContext.curStageData = prepared!.curStageData!;
    },
  );
  connectBattles();

  const opened: (() => void)[] = [];
  links.ViewManager = {
    closeAllPanels() {},
    openPanel(name: string, context: any, onOpened?: () => void) {
      if (name === 'PanelGameLoading') opened.push(context.callback);
      if (name !== 'PanelGame') return;
      // The reading HUD takes the place of the panel's own, and the controller has it before
      // onOpened runs.
      context.gamecontroller.init(new ReadingHud(context.gamecontroller), context.comGame);
      opened.push(onOpened!);
    },
  } as never;
  await new Promise<void>((resolve) => {
    scenes.load('SceneGame', (error, running) => {
      if (error) console.error(error);
      const view = new SceneGame();
      view.bindScene(running!);
      // A callback may open the next panel and so add to the queue while it is being emptied; the
      // length is therefore read anew each time round.
      while (opened.length) opened.shift()!();
      globalThis.battle = view.gameController;
      resolve();
    });
  });
}
