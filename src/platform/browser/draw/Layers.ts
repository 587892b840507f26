import { Container } from 'pixi.js';
import type { Patch } from './Patch';
import { Sheet } from './Sheet';

/** Takes what is drawn, in its order. */
export interface Canvas {
  put(patch: Patch): void;
}

/** Sheets and masked layers on top of each other, kept from frame to frame. */
export class Layers implements Canvas {
  readonly container = new Container();
  private readonly sheets: Sheet[] = [];
  private usedSheets = 0;
  private open: Sheet | null = null;
  private readonly items: Container[] = [];
  private at = 0;
  private changed = false;

  begin(): void {
    this.usedSheets = 0;
    this.at = 0;
    this.open = null;
    this.changed = false;
  }
  put(patch: Patch): void {
    (this.open ?? this.openSheet()).put(patch);
  }
  /** Puts other layers on top of what there is; later patches come above them. */
  add(layers: Layers): void {
    this.closeSheet();
    this.place(layers.container);
  }
  end(): void {
    this.closeSheet();
    const { items, container } = this;
    if (this.at !== items.length) {
      items.length = this.at;
      this.changed = true;
    }
    if (!this.changed) return;
    for (const child of [...container.children]) {
      if (!this.isLasting(child) && !items.includes(child)) container.removeChild(child);
    }
    for (const item of items) container.addChild(item);
  }

  destroy(): void {
    this.container.removeFromParent();
    for (const sheet of this.sheets) sheet.destroy();
    this.container.destroy();
  }

  protected isLasting(_child: Container): boolean {
    return false;
  }

  private place(item: Container): void {
    if (this.items[this.at] !== item) {
      this.items[this.at] = item;
      this.changed = true;
    }
    this.at++;
  }
  private openSheet(): Sheet {
    const index = this.usedSheets++;
    const sheet = (this.sheets[index] ??= new Sheet());
    sheet.begin();
    this.place(sheet);
    this.open = sheet;
    return sheet;
  }
  private closeSheet(): void {
    this.open?.end();
    this.open = null;
  }
}

/** Layers of which only what lies inside a shape is seen, or only what lies outside. */
export class MaskedLayers extends Layers {
  readonly shape = new Sheet(true);
  private inverse = false;

  constructor() {
    super();
    this.container.addChild(this.shape);
    this.container.setMask({ mask: this.shape, inverse: false });
  }

  set inverted(value: boolean) {
    if (value === this.inverse) return;
    this.inverse = value;
    this.container.setMask({ inverse: value });
  }

  override destroy(): void {
    this.container.mask = null;
    super.destroy();
    this.shape.destroy();
  }

  protected override isLasting(child: Container): boolean {
    return child === this.shape;
  }
}
