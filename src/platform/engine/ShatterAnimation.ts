import { Component } from './Component';
import { registerComponent } from './componentRegistry';
import { ShatterMesh } from './ShatterMesh';

/** Plays the clips "idle", the whole picture, and "break", its bursting, on the meshes below its node. */
export class ShatterAnimation extends Component {
  private clip = 'idle';
  private time = 0;

  play(clip: 'idle' | 'break' | (string & {})): void {
    this.clip = clip;
    this.time = 0;
    this.show();
  }

  override update(dt: number): void {
    if (this.clip !== 'break') return;
    this.time += dt;
    this.show();
  }

  private show(): void {
    for (const mesh of this.node.getComponentsInChildren(ShatterMesh)) mesh.time = this.time;
  }
}

registerComponent('ShatterAnimation', ShatterAnimation);
