/*
 * Lets a component be used like a single text and picture by passing its title, icon, colours and
 * font size on to two children. The children are looked up by name once, during construction, and
 * each may be missing: getters then give a neutral value, and setters drop it but still tell the
 * gears where the value has a slot. Text properties go through `getTextField`, which descends
 * through nested titles to the real text.
 */
import { Color } from '../math/Color';
import type { BlockReader } from './BlockReader';
import { GComponent } from './GComponent';
import type { GObject, ObjectProp } from './GObject';
import { GEAR_SLOT } from './gears';
import { TextBase } from './TextBase';

/** What buttons and labels share: they speak for their children "title" and "icon", and do without either. */
export class TitledComponent extends GComponent {
  protected _titleObject: GObject | undefined;
  protected _iconObject: GObject | undefined;

  protected override constructExtension(reader: BlockReader): void {
    super.constructExtension(reader);
    // The base call has to come first, as the children are looked up right after it. One that is
    // added or renamed later is not picked up.
    this._titleObject = this.getChild('title');
    this._iconObject = this.getChild('icon');
  }

  get title(): string | undefined {
    return this._titleObject?.text;
  }
  set title(value: string | undefined) {
    if (this._titleObject) this._titleObject.text = value;
    this.notifyGear(GEAR_SLOT.text);
    // Runs even without a title child, after the child has its text, so a subclass can react to
    // the final state.
    this.handleTitleSet();
  }
  override get text(): string | undefined {
    return this.title;
  }
  override set text(value: string | undefined) {
    this.title = value;
  }
  override get icon(): string | undefined {
    return this._iconObject?.icon;
  }
  override set icon(value: string | undefined) {
    if (this._iconObject) this._iconObject.icon = value;
    this.notifyGear(GEAR_SLOT.icon);
  }

  get titleColor(): Readonly<Color> {
    return this.getTextField()?.color ?? Color.WHITE;
  }
  set titleColor(value: Readonly<Color>) {
    // Undefined also when the title exists but is no text, for example a loader; the colour is
    // then dropped.
    const field = this.getTextField();
    if (field) field.color = value;
    this.notifyGear(GEAR_SLOT.color);
  }
  get titleStrokeColor(): Readonly<Color> {
    return this.getTextField()?.strokeColor ?? Color.WHITE;
  }
  set titleStrokeColor(value: Readonly<Color>) {
    const field = this.getTextField();
    if (field) field.strokeColor = value;
    this.notifyGear(GEAR_SLOT.color);
  }
  get titleFontSize(): number {
    // 0 stands for "no text to ask".
    return this.getTextField()?.fontSize ?? 0;
  }
  set titleFontSize(value: number) {
    const field = this.getTextField();
    if (field) field.fontSize = value;
  }

  /** The text that shows the title; it may lie inside a title that is a label itself. */
  getTextField(): TextBase | undefined {
    const title = this._titleObject;
    // For a button whose title is a label whose title is a text, this returns the innermost text.
    if (title instanceof TitledComponent) return title.getTextField();
    return title instanceof TextBase ? title : undefined;
  }

  override getProp(prop: ObjectProp): any {
    if (prop === 'Color') return this.titleColor;
    // Gives 0, not the white of `titleStrokeColor`, when there is no text. The colour gear skips
    // falsy values when it writes, so no outline colour is stored as if it were real.
    if (prop === 'OutlineColor') return this.getTextField()?.strokeColor ?? 0;
    if (prop === 'FontSize') return this.titleFontSize;
    return super.getProp(prop);
  }
  override setProp(prop: ObjectProp, value: any): void {
    if (prop === 'Color') this.titleColor = value;
    else if (prop === 'OutlineColor') this.titleStrokeColor = value;
    else if (prop === 'FontSize') this.titleFontSize = value;
    else super.setProp(prop, value);
  }

  protected handleTitleSet(): void {}
}
