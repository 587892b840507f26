import type { AudioClip } from '../../platform/engine/dataAssets';
import { Color } from '../../platform/math/Color';
import type { BlockReader } from '../../platform/toolkit/BlockReader';
import { GComponent } from '../../platform/toolkit/GComponent';
import type { GObject, ObjectProp } from '../../platform/toolkit/GObject';
import { GRoot } from '../../platform/toolkit/GRoot';
import { GTextField } from '../../platform/toolkit/GTextField';
import { COMPONENT_KIND } from '../../platform/toolkit/kinds';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import { GEvent } from './GEvent';
import { GTextInput } from './GTextInput';

/** A component with a title and an icon. */
export class GLabel extends GComponent {
  protected _titleObject: GObject | undefined;
  protected _iconObject: GObject | undefined;
  private _sound: string | undefined;
  private _soundVolumeScale: number | undefined;

  protected override constructExtension(reader: BlockReader): void {
    super.constructExtension(reader);
    this._titleObject = this.getChild('title');
    this._iconObject = this.getChild('icon');
  }

  get title(): string | undefined {
    return this._titleObject?.text;
  }
  /** "title-changed" comes with every set, also of the same text. */
  set title(value: string | undefined) {
    if (this._titleObject) this._titleObject.text = value;
    this.notifyGear(6);
    this.emit(GEvent.TITLE_CHANGE, this);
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
  get titleStoke(): number {
    return this.getTextField()?.stroke ?? 0;
  }
  set titleStoke(value: number) {
    const field = this.getTextField();
    if (field) field.stroke = value;
    this.notifyGear(4);
  }
  get titleStrokeColor(): Readonly<Color> {
    return this.getTextField()?.strokeColor ?? Color.WHITE;
  }
  set titleStrokeColor(value: Readonly<Color>) {
    const field = this.getTextField();
    if (field) field.strokeColor = value;
    this.notifyGear(4);
  }
  get titleFontSize(): number {
    return this.getTextField()?.fontSize ?? 0;
  }
  set titleFontSize(value: number) {
    const field = this.getTextField();
    if (field) field.fontSize = value;
  }
  /** Only of a title that can be typed into. */
  get editable(): boolean {
    return this._titleObject instanceof GTextInput && this._titleObject.editable;
  }
  set editable(value: boolean) {
    if (this._titleObject instanceof GTextInput) this._titleObject.editable = value;
  }

  getTextField(): GTextField | GTextInput | undefined {
    const title = this._titleObject as (GObject & { getTextField?: () => any }) | undefined;
    if (title instanceof GTextField || title instanceof GTextInput) return title;
    return title?.getTextField?.();
  }

  override getProp(prop: ObjectProp): any {
    if (prop === 'Color') return this.titleColor;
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

  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    if (!reader.seek(6) || reader.byte() !== COMPONENT_KIND.label) return;
    const title = reader.string();
    if (title !== undefined) this.title = title;
    const icon = reader.string();
    if (icon !== undefined) this.icon = icon;
    if (reader.bool()) this.titleColor = reader.color();
    const fontSize = reader.int32();
    if (fontSize) this.titleFontSize = fontSize;
    if (reader.bool()) {
      const field = this.getTextField();
      if (field instanceof GTextInput) field.readInputSettings(reader);
      else reader.skip(GTextInput.INPUT_SETTINGS);
    }
    this._sound = reader.string();
    if (this._sound === undefined) return;
    if (reader.bool()) this._soundVolumeScale = reader.float();
    this.on(GEvent.CLICK, this.playSound, this);
  }

  private playSound(): void {
    const clip = UIPackage.getItemByURL(this._sound)?.asset as AudioClip | undefined;
    if (clip) GRoot.inst.playOneShotSound(clip, this._soundVolumeScale);
  }
}
