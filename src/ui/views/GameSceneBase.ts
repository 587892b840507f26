import type { Camera } from '../../platform/engine/Camera';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { SceneBase } from './SceneBase';

/** A scene whose parts are wanted from everywhere while it runs. */
export abstract class GameSceneBase extends SceneBase {
  static gameController: object | undefined;
  static camera: Camera | undefined;
  static rootNode: SceneNode | undefined;
}
