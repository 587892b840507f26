import { Color } from '../math/Color';
import type { BlockReader } from './BlockReader';
import { GComponent } from './GComponent';
import type { GController } from './GController';
import type { GObject, ObjectProp } from './GObject';
import { TextBase } from './TextBase';
import { UI_EVENT } from './uiEvents';

/** Its controller "button" shows the page "down" while it is pressed, and "disabled" while it is greyed. */
export class GButton extends GComponent {
  protected _titleObject: GObject | undefined;
  protected _iconObject: GObject | undefined;
  private state: GController | undefined;

  protected override constructExtension(reader: BlockReader): void {
    super.constructExtension(reader);
    this._titleObject = this.getChild('title');
    this._iconObject = this.getChild('icon');
    this.state = this.getController('button');
    if (!this.state) return;
    this.on(UI_EVENT.TOUCH_BEGIN, this.press, this);
    this.on(UI_EVENT.TOUCH_END, this.release, this);
    this.on(UI_EVENT.ROLL_OUT, this.release, this);
  }
  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    const { text, icon, color, fontSize } = reader.form;
    if (text !== undefined) this.title = text;
    if (icon !== undefined) this.icon = icon;
    if (color) this.titleColor = Color.fromHex(color);
    if (fontSize) this.titleFontSize = fontSize;
  }

  get title(): string | undefined {
    return this._titleObject?.text;
  }
  set title(value: string | undefined) {
    if (this._titleObject) this._titleObject.text = value;
    this.notifyGear(6);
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
    this.notifyGear(7);
  }
  get titleColor(): Readonly<Color> {
    return this.getTextField()?.color ?? Color.WHITE;
  }
  set titleColor(value: Readonly<Color>) {
    const field = this.getTextField();
    if (field) field.color = value;
    this.notifyGear(4);
  }
  get titleFontSize(): number {
    return this.getTextField()?.fontSize ?? 0;
  }
  set titleFontSize(value: number) {
    const field = this.getTextField();
    if (field) field.fontSize = value;
  }
  getTextField(): TextBase | undefined {
    return this._titleObject instanceof TextBase ? this._titleObject : undefined;
  }

  override getProp(prop: ObjectProp): any {
    if (prop === 'Color') return this.titleColor;
    if (prop === 'OutlineColor') return this.getTextField()?.strokeColor;
    if (prop === 'FontSize') return this.titleFontSize;
    return super.getProp(prop);
  }
  override setProp(prop: ObjectProp, value: any): void {
    const field = this.getTextField();
    if (prop === 'Color') this.titleColor = value;
    else if (prop === 'FontSize') this.titleFontSize = value;
    else if (prop === 'OutlineColor') {
      if (field) field.strokeColor = value;
    } else super.setProp(prop, value);
  }

  private press(): void {
    if (!this.isGrey) this.state!.selectedPage = 'down';
  }
  private release(): void {
    this.state!.selectedPage = this.isGrey && this.state!.hasPage('disabled') ? 'disabled' : 'up';
  }
  protected override handleGreyedChanged(): void {
    if (this.state?.hasPage('disabled')) this.release();
    else super.handleGreyedChanged();
  }
}
