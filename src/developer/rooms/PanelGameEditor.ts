import { Panels } from '../../config/Panels';
import { clamp } from '../../core/helpers/values';
import { loadPrefab } from '../../core/scene/assets';
import { convertFguiPosToScreenPos } from '../../core/scene/nodes';
import type { Camera } from '../../platform/engine/Camera';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { screen } from '../../platform/engine/screen';
import type { XY } from '../../platform/math/points';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { FguiTools } from '../../ui/FguiTools';
import type { FguiTouchEvent } from '../../ui/FguiTouchEvent';
import { bound, FLAG, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrDebug } from '../mgrDebug';
import type { ComponentGameEditor } from './ComponentGameEditor';

declare module '../../ui/view' {
  interface Contexts {
    /** `bAuto` exports this room, and then those that follow it in the GM menu's list. */
    PanelGameEditor: { roomModuleId: number; bAuto?: boolean };
  }
}

const LOAD_FAILED = 'GameRoot加载失败!';
const FIRST_HEIGHT = 4000;
const MOST_HEIGHT = 5000;
const ZOOM_STEP = 0.1;

/** Shows a room's prefab, exports it, and lets one try paths over its mesh. */
@view
export class PanelGameEditor extends bound(PanelBase, 'ui://game/PanelGameEditor', {
  CC_nodeGameRoot: GComponent,
  CC_nodeHurtValueRoot: GComponent,
  CC_ctrlLightState: FLAG,
  CC_buttonClose: [GButton, 'onClickLeave'],
}) {
  comGame: ComponentGameEditor | undefined;
  camera: Camera | undefined;
  /** The ends of the test path that have been clicked so far. */
  pathPoints: XY[] = [];
  private gameRoot: SceneNode | undefined;

  override getShadowAlpha(): number {
    return 0;
  }

  /** The room is drawn below all of the interface. */
  override isHideAllBottomPanel(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    import('./roomTools').then(
      (tools) => this.loadGameRoot(tools.ComponentGameEditor),
      (error) => console.error(LOAD_FAILED, error),
    );
  }

  override onDestroy(): void {
    super.onDestroy();
    this.gameRoot?.destroy();
  }

  getHurtValueRoot(): GComponent {
    return this.nodeHurtValueRoot;
  }

  /** The battle calls these two methods of its screen. In the editor nobody fights. */
  onMsgShowHurtValue(): void {}
  addExp(): void {}

  /** The GM menu has closed everything else. */
  onClickLeave(): void {
    this.close();
    if (!ViewManager.isPanelOpeningAndNotClose(Panels.PanelMain)) ViewManager.openPanel(Panels.PanelMain);
  }

  private loadGameRoot(tool: typeof ComponentGameEditor): void {
    if (this.isDisposed) return;
    loadPrefab('game/GameRoot', (gameRoot) => {
      const comGame = gameRoot?.getComponentInChildren(tool);
      if (!comGame) console.error(LOAD_FAILED);
      if (!gameRoot || !comGame || this.isDisposed) {
        gameRoot?.destroy();
        return;
      }
      // A camera draws whole trees, so among the panel's children the room could be neither zoomed nor moved.
      scenes.current.addChild(gameRoot);
      this.gameRoot = gameRoot;
      this.comGame = comGame;
      comGame.registerKey();
      comGame.loadRoom(this.context.roomModuleId, () => this.onRoomLoaded(comGame));
    });
  }

  private onRoomLoaded(comGame: ComponentGameEditor): void {
    const { camera } = comGame;
    this.camera = camera;
    camera.orthoHeight = FIRST_HEIGHT;
    FguiTools.registerMouseWheelHandler(this.nodeGameRoot, ({ mouseWheelDelta }) => {
      const height = camera.orthoHeight * (mouseWheelDelta > 0 ? 1 - ZOOM_STEP : 1 + ZOOM_STEP);
      camera.orthoHeight = clamp(height, screen.designHeight / 2, MOST_HEIGHT);
    });
    FguiTools.registerTouchHandler(this.nodeGameRoot, (event) => {
      if (event.name === 'MOVED') pan(camera, event);
      else if (event.bClicked) this.onClickRoom(comGame, event.pos);
    });
    if (this.context.bAuto)
      comGame.generateNavigationData(() => comGame.exportMapInfo(() => this.openNextRoom()));
  }

  private onClickRoom(comGame: ComponentGameEditor, place: XY): void {
    const { pathfindingSystem, camera, root } = comGame;
    if (!pathfindingSystem) return;
    const point = root.convertToNodeSpaceAR(camera.screenToWorld(convertFguiPosToScreenPos(place)));
    const [start] = this.pathPoints.length === 1 ? this.pathPoints : [];
    this.pathPoints = start ? [start, point] : [point];
    const path = start ? pathfindingSystem.findPath(start, point) : [];
    if (path.length) comGame.drawPath(path);
    console.log('点击', point);
    comGame.markPoint(point);
  }

  private openNextRoom(): void {
    if (this.isDisposed) return;
    ViewManager.closeAllPanels();
    const roomModuleId = mgrDebug.roomModuleIds[++mgrDebug.roomModuleIdx];
    if (roomModuleId === undefined) {
      console.warn('自动导出结束！');
      return;
    }
    ViewManager.openPanel(Panels.PanelGameEditor, { roomModuleId, bAuto: true });
    console.warn(`自动导出房间${this.context.roomModuleId}`);
  }
}

/** The map follows the finger. The interface's y points down, the world's up. */
function pan({ node, orthoHeight }: Camera, { _deltaX, _deltaY }: FguiTouchEvent): void {
  const scale = orthoHeight / (screen.designHeight / 2);
  node.setPosition(node.x - _deltaX * scale, node.y + _deltaY * scale);
}
