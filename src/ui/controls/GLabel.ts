/*
 * A component whose title and icon are filled in from its package data when it is added. The data
 * may also style the title, configure it as an input field and name a sound, which is then played
 * on each click. Style access goes through `getTextField`, so it does nothing for a title that is
 * no `LabelText`.
 */
import type { AudioClip } from '../../platform/engine/dataAssets';
import type { BlockReader } from '../../platform/toolkit/BlockReader';
import { GRoot } from '../../platform/toolkit/GRoot';
import { GEAR_SLOT } from '../../platform/toolkit/gears';
import { COMPONENT_KIND } from '../../platform/toolkit/kinds';
import { LabelText } from '../../platform/toolkit/LabelText';
import { TitledComponent } from '../../platform/toolkit/TitledComponent';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import { GEvent } from './GEvent';
import { GTextInput } from './GTextInput';

/** A component with a title and an icon. */
export class GLabel extends TitledComponent {
  private _sound: string | undefined;
  private _soundVolumeScale: number | undefined;

  get titleStoke(): number {
    return this.getTextField()?.stroke ?? 0;
  }
  set titleStoke(value: number) {
    const field = this.getTextField();
    if (field) field.stroke = value;
    this.notifyGear(GEAR_SLOT.color);
  }
  /** True only for a title that can be typed into. */
  get editable(): boolean {
    return this._titleObject instanceof GTextInput && this._titleObject.editable;
  }
  set editable(value: boolean) {
    if (this._titleObject instanceof GTextInput) this._titleObject.editable = value;
  }

  /** Rich texts are left out: they keep their own look. */
  override getTextField(): LabelText | undefined {
    const field = super.getTextField();
    return field instanceof LabelText ? field : undefined;
  }

  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    // The fields below lie one behind the other, so the order of the reads must not change, and
    // each optional part is preceded by its flag.
    if (!reader.seek(6) || reader.byte() !== COMPONENT_KIND.label) return;
    const title = reader.string();
    if (title !== undefined) this.title = title;
    const icon = reader.string();
    if (icon !== undefined) this.icon = icon;
    if (reader.bool()) this.titleColor = reader.color();
    const fontSize = reader.int32();
    // Zero means that the title keeps the size it has.
    if (fontSize) this.titleFontSize = fontSize;
    // Input settings have to be passed over even if the title takes no input, or the sound would
    // be read from the wrong place.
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

  /** Tells the listeners also when the text stays the same. */
  protected override handleTitleSet(): void {
    this.emit(GEvent.TITLE_CHANGE, this);
  }

  private playSound(): void {
    // Looked up at each click, and silently skipped while the item or its asset is absent.
    const clip = UIPackage.getItemByURL(this._sound)?.asset as AudioClip | undefined;
    if (clip) GRoot.inst.playOneShotSound(clip, this._soundVolumeScale);
  }
}
