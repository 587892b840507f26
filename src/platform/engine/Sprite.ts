import { Vec2 } from '../math/Vec2';
import { registerComponent } from './componentRegistry';
import { Renderer } from './Renderer';
import type { SpriteFrame } from './SpriteFrame';
import { drawnMembers, stored } from './stored';

export type SpriteType = 'simple' | 'sliced' | 'filled';
export type FillType = 'horizontal' | 'vertical' | 'radial';

/** Shows a picture on the whole rectangle of its node. */
export class Sprite extends Renderer {
  declare type: SpriteType;
  declare flipX: boolean;
  declare flipY: boolean;
  declare fillType: FillType;
  /** The middle of a radial filling, as fractions of the size. */
  declare fillCenter: Readonly<Vec2>;
  declare fillStart: number;
  /** −1 to 1; the sign gives the direction. */
  declare fillRange: number;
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

drawnMembers(Sprite, {
  type: 'simple',
  flipX: false,
  flipY: false,
  fillType: 'horizontal',
  fillCenter: new Vec2(0.5, 0.5),
  fillStart: 0,
  fillRange: 1,
});
registerComponent('Sprite', Sprite);
