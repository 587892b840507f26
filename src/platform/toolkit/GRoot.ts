import type { AudioClip } from '../engine/dataAssets';
import { doors } from '../engine/doors';
import { input } from '../engine/input';
import type { SceneNode } from '../engine/SceneNode';
import { screen } from '../engine/screen';
import { GComponent } from './GComponent';
import { parts } from './kinds';
import { settings } from './settings';
import { stage } from './stage';

/** The object that everything on the screen lies in. It is as large as the visible screen, in design units. */
export class GRoot extends GComponent {
  private static root: GRoot | undefined;

  /** None until `create` has run, and after its node has ended. */
  static get inst(): GRoot {
    return GRoot.root as GRoot;
  }
  static get exists(): boolean {
    return !!GRoot.root && !GRoot.root.isDisposed;
  }

  /** Makes the root once, inside the canvas of the interface. */
  static create(canvas: SceneNode): GRoot {
    if (GRoot.exists) return GRoot.root!;
    const root = new GRoot();
    GRoot.root = root;
    root.name = 'GRoot';
    canvas.addChild(root.node);
    stage.root = root.node;
    stage.size = root;
    root.onWindowResize();
    parts.listenToInput(root.node);
    input.root = root.node;
    return root;
  }

  /** Takes the size of the canvas. */
  onWindowResize(): void {
    const canvas = this.node.parent?.transform2D;
    const width = canvas?.width ?? screen.visibleWidth;
    const height = canvas?.height ?? screen.visibleHeight;
    this.setSize(width, height);
    this.node.setPosition(-(canvas?.anchorX ?? 0) * width, (1 - (canvas?.anchorY ?? 0)) * height);
  }

  /** Plays a sound once; the scale is on top of the common volume of buttons. */
  playOneShotSound(clip: AudioClip, volumeScale = 1): void {
    const volume = Math.max(0, Math.min(1, settings().buttonSoundVolumeScale * volumeScale));
    doors.sound.play(clip, { loop: false, volume, from: 0 });
  }

  protected override _ended(): void {
    super._ended();
    if (GRoot.root !== this) return;
    GRoot.root = undefined;
    stage.root = undefined;
    stage.size = { width: screen.designWidth, height: screen.designHeight };
  }
}
