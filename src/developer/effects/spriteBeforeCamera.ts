import type { Camera } from '../../platform/engine/Camera';
import { Opacity2D } from '../../platform/engine/Opacity2D';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import { Transform2D } from '../../platform/engine/Transform2D';

/** Puts the camera above the origin, and a new sprite that it sees at the origin. */
export function spriteBeforeCamera(camera: Camera, name: string): Sprite {
  camera.node.setPosition(0, 0, 1000);
  const node = new SceneNode(name);
  node.layer = camera.visibility;
  node.addComponent(Transform2D);
  node.addComponent(Opacity2D);
  node.parent = camera.node.parent;
  return node.addComponent(Sprite);
}
