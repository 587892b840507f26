import { Rect } from '../math/Rect';
import { EventHub } from './EventHub';

export type DesignPolicy = 'fixedWidth' | 'fixedHeight' | 'showAll';

/** The window in pixels, and the design units that the game is laid out in. */
class Screen {
  /** 'canvas-resize', 'design-resolution-changed' and 'orientation-change', each with one argument. */
  readonly events = new EventHub();
  windowWidth = 720;
  windowHeight = 1280;
  designWidth = 720;
  designHeight = 1280;
  policy: DesignPolicy = 'showAll';
  /** In pixels of the window, or none. */
  safeArea: Rect | null = null;
  /** The whole visible screen in design units, as the view manager works it out: `gx` and `gy` count from its middle. */
  fullWidth = 720;
  fullHeight = 1280;
  orientation: 'portrait' | 'landscape' | 'auto' = 'auto';

  /** Pixels of one design unit. */
  get scale(): number {
    const x = this.windowWidth / this.designWidth;
    const y = this.windowHeight / this.designHeight;
    if (this.policy === 'fixedWidth') return x;
    if (this.policy === 'fixedHeight') return y;
    return Math.min(x, y);
  }
  /** The window in design units. */
  get visibleWidth(): number {
    return this.windowWidth / this.scale;
  }
  get visibleHeight(): number {
    return this.windowHeight / this.scale;
  }
  /** The pixels that the design area takes, in the middle of the window. */
  get viewport(): Rect {
    const width = this.designWidth * this.scale;
    const height = this.designHeight * this.scale;
    return new Rect((this.windowWidth - width) / 2, (this.windowHeight - height) / 2, width, height);
  }
  get portrait(): boolean {
    return this.windowHeight >= this.windowWidth;
  }

  setDesignSize(width: number, height: number, policy: DesignPolicy): void {
    if (width === this.designWidth && height === this.designHeight && policy === this.policy) return;
    this.designWidth = width;
    this.designHeight = height;
    this.policy = policy;
    this.events.emit('design-resolution-changed', { width, height });
  }

  /** The host tells of the window. */
  setWindowSize(width: number, height: number): void {
    if (width === this.windowWidth && height === this.windowHeight) return;
    const wasPortrait = this.portrait;
    this.windowWidth = width;
    this.windowHeight = height;
    this.events.emit('canvas-resize', { width, height });
    if (wasPortrait !== this.portrait)
      this.events.emit('orientation-change', this.portrait ? 'portrait' : 'landscape');
  }

  reset(): void {
    this.events.offAll();
    this.windowWidth = this.designWidth = this.fullWidth = 720;
    this.windowHeight = this.designHeight = this.fullHeight = 1280;
    this.policy = 'showAll';
    this.safeArea = null;
    this.orientation = 'auto';
  }
}

export const screen = new Screen();
