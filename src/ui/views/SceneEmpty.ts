import { view } from '../view';
import { SceneBase } from './SceneBase';

/** Entered to leave a battle, or while data is replaced. */
@view('scene/SceneEmpty')
export class SceneEmpty extends SceneBase {}
