import type { Asset } from '../engine/Asset';
import type { SpriteFrame } from '../engine/SpriteFrame';
import type { AssetForm, ComponentForm } from './PackageForm';

export interface PackageOwner {
  readonly name: string;
  readonly id: string;
  readonly dependencies: readonly { readonly name: string }[];
}

/** One entry of a package. */
export class PackageItem {
  /** The loaded picture, font or sound. */
  asset: Asset | undefined;
  /** Movie clip: its pictures; those that could not be loaded are left out. */
  frames: SpriteFrame[] = [];
  /** What `layoutOf` worked out. */
  _layout: unknown;

  constructor(
    readonly owner: PackageOwner,
    readonly form: ComponentForm | AssetForm,
  ) {}

  get name(): string {
    return this.form.name;
  }
  get id(): string {
    return this.form.id ?? this.form.name;
  }
  get kind(): 'component' | AssetForm['kind'] {
    return this.form.kind ?? 'component';
  }
  get width(): number {
    return this.form.size?.[0] ?? 0;
  }
  get height(): number {
    return this.form.size?.[1] ?? 0;
  }
  /** The address made of names. */
  get url(): string {
    return `ui://${this.owner.name}/${this.name}`;
  }
  /** The address made of ids. */
  get idUrl(): string {
    return `ui://${this.owner.id}${this.id}`;
  }
  /** The picture, or the first one of a movie clip. */
  get spriteFrame(): SpriteFrame | undefined {
    return this.kind === 'image' ? (this.asset as SpriteFrame | undefined) : this.frames[0];
  }
}
