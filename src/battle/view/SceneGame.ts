import { GAME_LOADING_TYPE } from '../../config/Const';
import { Panels } from '../../config/Panels';
import { mgrDebug } from '../../developer/mgrDebug';
import { Server } from '../../net/Server';
import { frame } from '../../platform/engine/frame';
import { SceneNode } from '../../platform/engine/SceneNode';
import { bound, view } from '../../ui/view';
import { SceneBase } from '../../ui/views/SceneBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { Background } from '../actors/map/Background';
import { _GameContext } from '../runtime/_GameContext';
import { GameController } from '../runtime/GameController';
import { LOGIC_STEP } from '../runtime/QuickBattleSimulator';
import { mgrGameStage } from '../stage/mgrGameStage';
// Actors and controller show themselves through what these put into `links`.
import type { ActorResNode } from './ActorResNode';
import './ActorResNode';
import './DrawnParts';
import './avatars/PetAvatar';
import './avatars/RoleAvatar';
import './colliders/SparkPolygonCollider2D';
import './colliders/SparkPolygonCollider2DVariantForBullet';
import './dressRole';
import { BattleView } from './BattleView';
import { ComponentGame } from './ComponentGame';
import { registerNodeTweenAdapters } from './nodeTweenAdapters';

/** The battle goes on behind its own curtains, and behind the sandbox's switches, whose effect is watched. */
const SEEN_THROUGH: readonly string[] = [
  Panels.PanelGameLoading,
  Panels.PanelRoomLoading,
  Panels.PanelFiringRange,
];

/** The scene of a battle: makes it, opens its screen, and turns the engine's time into steps. */
@view
export class SceneGame extends bound(SceneBase, 'scene/SceneGame', { CC_nodeCanvas: SceneNode }) {
  comGame: ComponentGame | undefined;
  gameController: GameController | undefined;
  /** Engine seconds that have no step yet. */
  deltaTime = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buildUI();
  }

  buildUI(): void {
    const canvas = this.nodeCanvas.getComponent(ComponentGame);
    this.comGame = canvas ?? undefined;
    canvas?.registerKey();
    registerNodeTweenAdapters();
    this.init();
  }

  init(): void {
    ViewManager.closeAllPanels();
    const controller = new GameController(new _GameContext(mgrGameStage.curPlayerSnapData!));
    controller.presentation = new BattleView(controller);
    this.gameController = controller;
    mgrDebug.gameController = controller;
    // The screen's package is always there: it binds, and sets the battle up, while it opens.
    const openScreen = () =>
      ViewManager.openPanel(
        Panels.PanelGame,
        { gamecontroller: controller, comGame: this.comGame },
        () => {
          controller.bGameLogicPause = false;
        },
        true,
      );
    ViewManager.openPanel(
      Panels.PanelGameLoading,
      {
        type: GAME_LOADING_TYPE.in,
        callback: openScreen,
        isBattleShown: () => isGroundShown(controller),
      },
      undefined,
      true,
    );
  }

  /** Every step that the frame owes runs now, up to one ahead: a slow device skips none. */
  override update(dt: number): void {
    const { gameController } = this;
    if (!gameController) return;
    const covers = coversOfFight(gameController);
    // Behind a guide the hero rests, and is seen to breathe.
    frame.still = covers.some((name) => name !== Panels.PanelGuide) ? this.nodeCanvas : null;
    if (covers.length) return;
    this.deltaTime += dt;
    while (this.deltaTime >= 0) {
      this.deltaTime -= LOGIC_STEP;
      gameController.update(LOGIC_STEP);
    }
  }

  override onDestroy(): void {
    super.onDestroy();
    frame.still = null;
    this.gameController?.releaseAll();
    this.gameController = undefined;
  }
}

/**
 * The panels that hold the fight: whatever lies over it, since that keeps the player from answering a blow, whether he
 * has opened it or not.
 */
function coversOfFight(battle: GameController): string[] {
  // He cannot come back to a fight in which his login has ended, but is paid later for what it wins.
  if (Server.bEnded) return [];
  const names = ViewManager.getPanels()
    .filter((panel) => !panel.bClosing && panel.isResourceLoaded() && !SEEN_THROUGH.includes(panel.viewName))
    .map(({ viewName }) => viewName);
  const fight = names.indexOf(Panels.PanelGame);
  const covers = fight < 0 ? [] : names.slice(fight + 1);
  // While a fight is held its ground does not come, for which the curtain waits.
  if (!covers.length || !isGroundShown(battle)) return [];
  // A decided one waits for the server only.
  return battle.bDecided ? covers.filter((name) => name === Panels.PanelTimeout) : covers;
}

/** The pictures of the ground come a moment after the hero. */
function isGroundShown({ bGameStart, actorsMap }: GameController): boolean {
  const nodes = Object.values(actorsMap).flatMap((actor) =>
    actor instanceof Background && actor.resNode?.active ? (actor.resNode as ActorResNode) : [],
  );
  return bGameStart && nodes.every(({ renderNode, bMissing }) => renderNode || bMissing);
}
