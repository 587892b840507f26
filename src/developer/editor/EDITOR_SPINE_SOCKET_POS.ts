import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { stored } from '../../platform/engine/stored';

/** Keeps a node beside a socket's node, in the running game too. The two must share their parent. */
export class EDITOR_SPINE_SOCKET_POS extends Component {
  @stored socketNode: SceneNode | null = null;
  @stored updateNode: SceneNode | null = null;
  @stored offsetX = 0;
  @stored offsetY = 0;
  @stored scale = 1;

  override update(): void {
    const { socketNode, updateNode, scale } = this;
    if (!socketNode || !updateNode) return;
    updateNode.setPosition(socketNode.x + this.offsetX, socketNode.y + this.offsetY, 0);
    updateNode.setScale(scale, scale, scale);
  }
}

registerComponent('EDITOR_SPINE_SOCKET_POS', EDITOR_SPINE_SOCKET_POS);
