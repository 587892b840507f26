/*
 * Builds a persistent root node of the design size, hangs a camera under it and joins the two
 * through the returned Canvas2D. Root, camera node and camera visibility take the same layer
 * value, and the camera is fully set before the canvas gets it and aligns.
 */
import { Alignment } from '../../platform/engine/Alignment';
import { Camera, CLEAR_FLAG } from '../../platform/engine/Camera';
import { Canvas2D } from '../../platform/engine/Canvas2D';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { screen } from '../../platform/engine/screen';
import { Transform2D } from '../../platform/engine/Transform2D';
import { GUIConfig } from '../controls/GUIConfig';
import { UI_CAMERA } from './sceneCameras';

export const UI_CANVAS = '__FGUI_CANVAS__';
/** Above all cameras of the scenes. */
const LAST_PRIORITY = 2 ** 30 + 1;

/** The interface's canvas with its camera. It stays through all changes of scene. */
export function makeCanvas(): Canvas2D {
  const { designWidth, designHeight } = screen;
  const node = new SceneNode(UI_CANVAS);
  node.layer = GUIConfig.defaultUILayer;
  node.setPosition(designWidth / 2, designHeight / 2);
  node.addComponent(Transform2D).setContentSize(designWidth, designHeight);
  scenes.addPersistent(node);
  node.addComponent(Alignment).margins = { left: 0, right: 0, top: 0, bottom: 0 };

  const eye = new SceneNode(UI_CAMERA);
  eye.layer = node.layer;
  eye.setPosition(0, 0, 1000);
  node.addChild(eye);
  const camera = eye.addComponent(Camera);
  camera.priority = LAST_PRIORITY;
  camera.visibility = GUIConfig.defaultUILayer;
  // Clearing depth alone keeps the colours that earlier cameras have drawn, so the interface lies
  // over the scene.
  camera.clearFlags = CLEAR_FLAG.DEPTH_ONLY;
  // Orthographic height counts from the centre to the edge: a design height of 720 gives 360.
  camera.orthoHeight = designHeight / 2;

  const canvas = node.addComponent(Canvas2D);
  canvas.camera = camera;
  canvas.align();
  return canvas;
}
