import { Vec2 } from '../math/Vec2';
import { registerComponent } from './componentRegistry';
import { Renderer } from './Renderer';
import type { SpriteFrame } from './SpriteFrame';
import { drawn, stored } from './stored';

export type SpriteType = 'simple' | 'sliced' | 'filled';
export type FillType = 'horizontal' | 'vertical' | 'radial';

/** Shows a picture on the whole rectangle of its node. */
export class Sprite extends Renderer {
  @drawn accessor type: SpriteType = 'simple';
  @drawn accessor flipX = false;
  @drawn accessor flipY = false;
  @drawn accessor fillType: FillType = 'horizontal';
  /** Of a radial filling, as fractions of the size. */
  @drawn accessor fillCenter: Readonly<Vec2> = new Vec2(0.5, 0.5);
  @drawn accessor fillStart = 0;
  /** −1 to 1; the sign gives the direction. */
  @drawn accessor fillRange = 1;
  /** 'frame': the node takes the frame's untrimmed size; 'custom': it keeps its own. */
  @stored sizeMode: 'frame' | 'custom' = 'custom';
  private _frame: SpriteFrame | null = null;

  get spriteFrame(): SpriteFrame | null {
    return this._frame;
  }
  @stored
  set spriteFrame(value: SpriteFrame | null) {
    if (this._frame === value) return;
    this._frame = value;
    this.version++;
    this.fitSize();
  }

  override onLoad(): void {
    this.fitSize();
  }

  private fitSize(): void {
    const size = this._frame?.originalSize;
    if (size && this.sizeMode === 'frame') this.node?.transform2D?.setContentSize(size.width, size.height);
  }
}

registerComponent('Sprite', Sprite);
