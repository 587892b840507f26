import { _GameContext } from '../../../src/battle/runtime/_GameContext';
import type { GameController } from '../../../src/battle/runtime/GameController';
import type { PlayerSnapShot } from '../../../src/battle/runtime/PlayerSnapShot';
import { QuickBattleSimulator } from '../../../src/battle/runtime/QuickBattleSimulator';
import { SceneGame } from '../../../src/battle/view/SceneGame';
import { GAME_MODE } from '../../../src/config/Const';
import { links } from '../../../src/core/links';
import '../../../src/core/linkEngine';
import { frame } from '../../../src/platform/engine/frame';
import { scenes } from '../../../src/platform/engine/scenes';
import { ReadingHud } from '../../replay/ReadingHud';
import { prepareSample, snapshotOf } from '../../replay/sampleStage';

declare global {
  /** For whoever looks at the page with a script. */
  var battle: GameController;
  /** So many frames at once, without drawing them. */
  var skip: (frames: number) => void;
}

/** Holds no props, for as long as nothing else does. */
class EmptyHand {
  readonly curPropIds: string[] = [];
  init(): void {}
  setAutoProp(): void {}
  tryUpdate(): void {}
}

/** A stage of the sample game without the panels around it. `stage=1`, `snap={…}` for another player. */
export async function show(): Promise<void> {
  const query = new URLSearchParams(location.search);
  prepareSample();
  links.PropSystem ??= EmptyHand;
  const stageId = Number(query.get('stage') ?? 1);
  const snapshot = snapshotOf(stageId, JSON.parse(query.get('snap') ?? '{}'));
  const snap = await new Promise<PlayerSnapShot>((resolve) =>
    QuickBattleSimulator.genSimulatorPlayerSnapShotData(stageId, 1, false, GAME_MODE.MAIN, snapshot, (made) =>
      resolve(made!),
    ),
  );
  _GameContext.curStageData = snap.curStageData!;
  links.mgrGameStage = { curPlayerSnapData: snap } as never;
  links.ViewManager = {
    closeAllPanels() {},
    openPanel(name: string, context: any, onOpened?: () => void) {
      if (name === 'PanelGameLoading') setTimeout(context.callback, 0);
      if (name !== 'PanelGame') return;
      context.gamecontroller.init(new ReadingHud(context.gamecontroller), context.comGame);
      setTimeout(() => onOpened?.(), 0);
    },
  } as never;
  await new Promise<void>((resolve) => scenes.load('SceneGame', () => resolve()));
  const scene = new SceneGame();
  scene.bindScene(scenes.current);
  globalThis.battle = scene.gameController!;
  globalThis.skip = (frames) => {
    const { draw } = frame;
    frame.draw = null;
    for (let i = 0; i < frames; i++) frame.tick(1 / 60);
    frame.draw = draw;
  };
}
