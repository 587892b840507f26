import { Rect } from '../math/Rect';
import { Size } from '../math/Size';
import { Asset } from './Asset';
import type { Texture } from './Texture';

/** A part of a texture. */
export class SpriteFrame extends Asset {
  /** Counts the changes, so that whoever draws it sees them. */
  version = 0;
  /** Widths of the edges that a sliced sprite doesn't stretch: left, top, right, bottom. */
  insets: readonly [number, number, number, number] = [0, 0, 0, 0];
  private _texture: Texture | null = null;
  private _rect = new Rect();
  private _originalSize = new Size();

  /** The whole texture, unless a part of it is given. */
  constructor(texture: Texture | null = null, rect?: Rect, originalSize?: Size) {
    super();
    if (texture) this.reset(texture, rect, originalSize);
  }

  get texture(): Texture | null {
    return this._texture;
  }
  set texture(value: Texture | null) {
    this.reset(value);
  }
  /** In pixels from the texture's top left corner. */
  get rect(): Readonly<Rect> {
    return this._rect;
  }
  set rect(value: Readonly<Rect>) {
    this._rect.copy(value);
    this.version++;
  }
  /** The size before its empty edges were cut away. */
  get originalSize(): Readonly<Size> {
    return this._originalSize;
  }
  get width(): number {
    return this._rect.width;
  }
  get height(): number {
    return this._rect.height;
  }

  reset(texture: Texture | null, rect?: Rect, originalSize?: Size): void {
    this._texture = texture;
    this._rect.copy(rect ?? new Rect(0, 0, texture?.width ?? 0, texture?.height ?? 0));
    this._originalSize.copy(originalSize ?? this._rect);
    this.version++;
  }
}
