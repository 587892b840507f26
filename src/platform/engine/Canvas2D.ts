/*
 * Centres its node on the visible screen and fits the camera's height to it, when enabled and
 * again whenever the canvas or design resolution changes.
 */
import type { Camera } from './Camera';
import { Component } from './Component';
import { registerComponent } from './componentRegistry';
import { screen } from './screen';

/** The root of flat things: its camera shows exactly the visible screen. */
export class Canvas2D extends Component {
  /**
   * Setting it aligns nothing; the height follows at the next `align`.
   */
  camera: Camera | null = null;
  alignWithScreen = true;

  override onEnable(): void {
    screen.events.on('canvas-resize', this.align, this);
    screen.events.on('design-resolution-changed', this.align, this);
    this.align();
  }
  override onDisable(): void {
    screen.events.offAll(this);
  }

  align(): void {
    if (!this.alignWithScreen) return;
    this.node.setPosition(screen.visibleWidth / 2, screen.visibleHeight / 2);
    // Half the height: 1280 visible units give 640.
    if (this.camera) this.camera.orthoHeight = screen.visibleHeight / 2;
  }
}

registerComponent('Canvas2D', Canvas2D);
