import { bound, view } from '../view';
import { SceneBase } from './SceneBase';

/** Entered to leave a battle, or while data is replaced. */
@view
export class SceneEmpty extends bound(SceneBase, 'scene/SceneEmpty') {}
