/*
 * Sets up the scene that the drawings of a page are added to. newWorld runs a scene with a camera
 * and returns its root; addNode hangs sized nodes below it.
 */
import { Camera } from '../../../src/platform/engine/Camera';
import { Opacity2D } from '../../../src/platform/engine/Opacity2D';
import { Scene } from '../../../src/platform/engine/Scene';
import { SceneNode } from '../../../src/platform/engine/SceneNode';
import { scenes } from '../../../src/platform/engine/scenes';
import { screen } from '../../../src/platform/engine/screen';
import { Transform2D } from '../../../src/platform/engine/Transform2D';
import { Color } from '../../../src/platform/math/Color';

/** A scene with one camera that shows 720 × 1280 units, and a node in its lower left corner. */
export function newWorld(background = '#2b2f3a'): SceneNode {
  screen.setDesignSize(720, 1280, 'showAll');
  const scene = new Scene('page');
  const eye = new SceneNode('camera');
  eye.setPosition(360, 640, 1000);
  const camera = eye.addComponent(Camera);
  // This is half of the visible height. With the camera at (360, 640), the view reaches from y = 0
  // to y = 1280, which puts the origin in the corner.
  camera.orthoHeight = 640;
  camera.clearColor = Color.fromHex(background);
  const root = new SceneNode('root');
  scene.addChild(eye);
  scene.addChild(root);
  scenes.run(scene);
  return root;
}

/**
 * The node gets its size and opacity components before it joins the parent. The position is
 * relative to that parent.
 */
export function addNode(parent: SceneNode, x: number, y: number, width = 100, height = 100): SceneNode {
  const node = new SceneNode();
  node.addComponent(Transform2D).setContentSize(width, height);
  node.addComponent(Opacity2D);
  node.setPosition(x, y);
  parent.addChild(node);
  return node;
}
