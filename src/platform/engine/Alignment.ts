import { Component } from './Component';
import { registerComponent } from './componentRegistry';
import { screen } from './screen';
import { stored } from './stored';

/** Keeps a node in the middle of what is above it, or of the screen, also when the window changes. */
export class Alignment extends Component {
  @stored centerX = true;
  @stored centerY = true;
  /** With margins the node also takes the size that they leave. Without them it keeps its own. */
  @stored margins: { left: number; right: number; top: number; bottom: number } | null = null;

  override onEnable(): void {
    screen.events.on('canvas-resize', this.align, this);
    screen.events.on('design-resolution-changed', this.align, this);
    this.align();
  }
  override onDisable(): void {
    screen.events.offAll(this);
  }

  align(): void {
    const { node } = this;
    const above = node.parent?.transform2D;
    const width = above?.width ?? screen.visibleWidth;
    const height = above?.height ?? screen.visibleHeight;
    const { left, right, top, bottom } = this.margins ?? { left: 0, right: 0, top: 0, bottom: 0 };
    if (this.margins) node.transform2D?.setContentSize(width - left - right, height - top - bottom);
    const x0 = above ? -above.anchorX * width : 0;
    const y0 = above ? -above.anchorY * height : 0;
    node.setPosition(
      this.centerX ? x0 + (width + left - right) / 2 : node.x,
      this.centerY ? y0 + (height + bottom - top) / 2 : node.y,
    );
  }
}

registerComponent('Alignment', Alignment);
