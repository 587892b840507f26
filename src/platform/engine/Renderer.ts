import { Color } from '../math/Color';
import { Component } from './Component';
import type { Material } from './Material';
import { drawnMembers, stored } from './stored';

/**
 * Base of all that is drawn: plain data. `version` counts every change, so a screen that remembers it
 * writes only what is new.
 */
export class Renderer extends Component {
  version = 0;
  declare grayscale: boolean;
  private readonly _color = new Color();
  private _shared: Material | null = null;
  private _own: Material | null = null;

  get color(): Readonly<Color> {
    return this._color;
  }
  @stored
  set color(value: Readonly<Color>) {
    if (this._color.equals(value)) return;
    this._color.copy(value);
    this.version++;
  }
  /** Only the alpha, 0 to 255. */
  get alpha(): number {
    return this._color.a;
  }
  set alpha(value: number) {
    if (this._color.a === value) return;
    this._color.a = value;
    this.version++;
  }

  /** The material that it shares with others; none draws plain. */
  get sharedMaterial(): Material | null {
    return this._shared;
  }
  @stored
  set sharedMaterial(value: Material | null) {
    if (this._shared === value && !this._own) return;
    this._shared = value;
    this._own = null;
    this.version++;
  }
  setSharedMaterial(material: Material | null, _index = 0): void {
    this.sharedMaterial = material;
  }

  /** Its own copy of the shared material, made when first asked for; settings written there change nobody else. */
  get material(): Material | null {
    if (!this._own && this._shared) {
      this._own = this._shared.clone();
      this.version++;
    }
    return this._own;
  }
  getMaterialInstance(_index = 0): Material | null {
    return this.material;
  }
  /** What is drawn with: its own copy when there is one. */
  get drawnMaterial(): Material | null {
    return this._own ?? this._shared;
  }
}

drawnMembers(Renderer, {
  grayscale: false,
});
