import { Camera, CLEAR_FLAG } from '../../platform/engine/Camera';
import { LAYER } from '../../platform/engine/LAYER';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import type { Color } from '../../platform/math/Color';

export const UI_CAMERA = '__FGUI_CAMERA__';
const CLEAR_CAMERA = '__VIEW_MANAGER_AUTO_GEN_CLEAR_CAMERA__';

/** A scene whose own cameras clear nothing gets a camera that does, for as long as it needs it. */
export function keepScreenCleared(color: Color): void {
  let own: Camera | undefined;
  let cleared = false;
  for (const camera of Camera.all) {
    if (camera.node.name === CLEAR_CAMERA) own = camera;
    else if (camera.enabled && camera.clearFlags & (CLEAR_FLAG.COLOR | CLEAR_FLAG.SKYBOX)) cleared = true;
  }
  if (own) own.enabled = !cleared;
  else if (!cleared) addClearCamera(color);
}

function addClearCamera(color: Color): void {
  const node = new SceneNode(CLEAR_CAMERA);
  const camera = node.addComponent(Camera);
  Object.assign(camera, {
    priority: 0,
    visibility: 0,
    clearFlags: CLEAR_FLAG.SOLID_COLOR,
    clearColor: color,
    clearDepth: 0,
    clearStencil: 0,
    orthoHeight: 1,
    near: 1,
    far: 2000,
  });
  scenes.current.addChild(node);
}

/** Only the interface's own camera may draw the interface: another one would draw it twice. */
export function checkSceneCameras(): void {
  for (const camera of Camera.all) {
    if (camera.node.name === UI_CAMERA || !(camera.visibility & LAYER.UI_2D)) continue;
    console.error('ViewManager.enterScene scene中检测到非FGUI摄像机渲染了UI_2D layer。');
    console.error(`  已禁用camera:[${camera.name}]。请手动修改场景中的UI节点，禁止使用UI_2D layer。`);
    camera.visibility &= ~LAYER.UI_2D;
    camera.enabled = false;
  }
}
