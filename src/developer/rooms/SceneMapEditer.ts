/*
 * Hides the interface's canvas for as long as the scene lives. It is switched off once the
 * resources are loaded and on again in `onDestroy`; the two must stay paired, since the canvas is
 * shared and would otherwise stay dark for whatever opens next.
 */
import { MsgHandler } from '../../core/bus/MsgHandler';
import { SceneNode } from '../../platform/engine/SceneNode';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, view } from '../../ui/view';
import { SceneBase } from '../../ui/views/SceneBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { GameRemoteRouter } from '../saveLink/GameRemoteRouter';

/** An empty stage for editing maps. Nothing in the game enters it. */
@view
export class SceneMapEditer extends bound(SceneBase, 'scene/SceneMapEditer', {
  CC_nodeBg: SceneNode,
  CC_nodeCamera: SceneNode,
  CC_nodeGraphics: SceneNode,
  CC_nodeRoot: SceneNode,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    ViewManager.fguiCanvas.node.active = false;
    MsgHandler.registerListeners(this, { MSG_CTRL_1: () => {} });
    mgrTip.showMsgTip('ctrl+1可导出寻路配置');
    GameRemoteRouter.create();
  }

  /** The interface's canvas outlives the scene. */
  override onDestroy(): void {
    super.onDestroy();
    ViewManager.fguiCanvas.node.active = true;
  }
}
