import { bound, view } from '../../ui/view';
import { SceneBase } from '../../ui/views/SceneBase';

/** An empty scene to try things out in. Nothing in the game enters it. */
@view
export class SceneDevtest extends bound(SceneBase, 'scene/SceneDevtest') {}
