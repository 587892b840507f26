/*
 * Holds the state that text controls share and leaves the drawing to subclasses. A setter stores
 * its value, tells the gears where text or colour is concerned, and then calls the abstract or
 * empty member that brings the change to the screen. Setup runs in two steps: `setup_beforeAdd`
 * reads the look from block 5 and `setup_afterAdd` reads the text from block 6, so the text
 * arrives when font, markup and variables are in place. Fonts are resolved once, when they are
 * set, into `_realFont`, which `shownColor` also consults.
 */
import { Font } from '../engine/Font';
import type { HorizontalAlign, LabelCacheMode, VerticalAlign } from '../engine/Label';
import { Color } from '../math/Color';
import { Vec2 } from '../math/Vec2';
import type { BlockReader } from './BlockReader';
import { GObject, type ObjectProp } from './GObject';
import { GEAR_SLOT } from './gears';
import { greyOf } from './greyOf';
import { items } from './packages';
import { settings } from './settings';

/** How the box follows the text: not at all, both ways, its height only, or the text shrinks into it. */
export type AutoSize = 'none' | 'both' | 'height' | 'shrink';

/**
 * Each list is indexed by the byte in the block, so its order has to match the numbers in
 * `blocksOf`: byte 2 gives 'right' here, as `ALIGN.right` is 2 there.
 */
const ALIGNS: readonly HorizontalAlign[] = ['left', 'center', 'right'];
/**
 * Index 1 is 'center' here, while the form calls the same value 'middle'.
 */
const VERTICAL_ALIGNS: readonly VerticalAlign[] = ['top', 'center', 'bottom'];
const AUTO_SIZES: readonly AutoSize[] = ['none', 'both', 'height', 'shrink'];

/** The cache mode of every text whose user data names none. */
export const getDefaultCacheMode = (): LabelCacheMode => 'none';

/**
 * What all texts have in common: font, size, colours, markup and variables.
 * A control overrides the `apply…` members, which bring a change to what it draws with.
 */
export abstract class TextBase extends GObject {
  /**
   * `declare` makes these type-only: no field is emitted, so the constructor is what creates them.
   * Those it leaves out, such as the font and the outline colour, read as undefined until they are
   * first set.
   */
  declare protected _text: string;
  declare protected _font: string | undefined;
  declare protected _realFont: Font | string | undefined;
  declare protected _fontSize: number;
  declare protected readonly _color: Color;
  declare protected _strokeColor: Color | undefined;
  declare protected _shadowColor: Color | undefined;
  declare protected _leading: number;
  declare protected _ubbEnabled: boolean;
  declare protected _templateVars: Record<string, string> | undefined;
  declare protected _autoSize: AutoSize;

  constructor() {
    super();
    // The defaults go straight to the fields, not through the setters, so no `apply…` member of a
    // subclass runs before that subclass has finished its own constructor.
    this._text = '';
    this._fontSize = 12;
    this._color = new Color();
    this._leading = 3;
    this._ubbEnabled = false;
    this._autoSize = 'none';
  }

  /** Shows the text again after markup or variables changed. */
  protected abstract updateText(): void;
  /** The resolved font is `_realFont`. */
  protected abstract applyFont(): void;
  /** Font size and line height. */
  protected abstract applyFontSize(): void;
  protected abstract applyColor(): void;
  protected abstract applyStrokeColor(): void;
  protected applyShadowColor(): void {}
  protected applyAutoSize(): void {}

  abstract align: HorizontalAlign;
  abstract verticalAlign: VerticalAlign;
  abstract letterSpacing: number;
  abstract bold: boolean;
  abstract italic: boolean;
  abstract underline: boolean;
  abstract singleLine: boolean;
  /** Width of the outline; 0: none. */
  abstract stroke: number;
  abstract shadowOffset: Readonly<Vec2>;
  abstract cacheMode: LabelCacheMode;

  override get text(): string {
    return this._text;
  }
  /** Null and undefined become the empty text. */
  override set text(value: string | number | undefined | null) {
    // Zero is kept: 0 becomes "0", since only null and undefined count as empty.
    this._text = value === undefined || value === null ? '' : String(value);
    // A gear that stores the new value reads it back from the object, so `_text` has to be set
    // before this.
    this.notifyGear(GEAR_SLOT.text);
    this.updateText();
  }

  /** A registered name, a family of the system or the address of a package's font. */
  get font(): string | undefined {
    return this._font;
  }
  set font(value: string | undefined) {
    // The shortcut is for non-empty names only. An empty or undefined font goes on even when
    // unchanged, so a text that never had a font still gets the default one resolved and applied.
    if (value === this._font && value) return;
    this._font = value;
    const { defaultFont } = settings();
    const name = value || defaultFont;
    // An address yields the font asset of its package item. If the item or its asset is not there,
    // the default font's name is used instead, so the result is either a font object or a name.
    this._realFont = name.startsWith('ui://')
      ? ((items.get(name)?.asset as Font | undefined) ?? defaultFont)
      : name;
    // A name that `fontByName` knows is replaced by its font; another stays a string and is taken
    // as a system family. A missing package font passes here too, under the default name.
    if (typeof this._realFont === 'string')
      this._realFont = settings().fontByName(this._realFont) ?? this._realFont;
    this.applyFont();
  }

  get fontSize(): number {
    return this._fontSize;
  }
  set fontSize(value: number) {
    // Negative sizes are ignored and the old size stays; 0 is accepted.
    if (value < 0 || value === this._fontSize) return;
    this._fontSize = value;
    this.applyFontSize();
  }
  /** Extra space between lines. */
  get leading(): number {
    return this._leading;
  }
  set leading(value: number) {
    if (value === this._leading) return;
    this._leading = value;
    // Line height depends on the leading, so this shares `applyFontSize` with the font size.
    this.applyFontSize();
  }

  get color(): Readonly<Color> {
    return this._color;
  }
  set color(value: Readonly<Color>) {
    // The value is copied into the text's own colour object, so the caller may go on changing the
    // one passed in. There is no check for an equal colour: each assignment tells the gear and
    // applies again.
    this._color.copy(value);
    this.notifyGear(GEAR_SLOT.color);
    this.applyColor();
  }
  get strokeColor(): Readonly<Color> {
    // Created as black on first reading and then kept, so reading it leaves a colour object behind
    // but applies nothing.
    return (this._strokeColor ??= new Color(0, 0, 0));
  }
  set strokeColor(value: Readonly<Color>) {
    (this._strokeColor ??= new Color()).copy(value);
    this.notifyGear(GEAR_SLOT.color);
    this.applyStrokeColor();
  }
  get shadowColor(): Readonly<Color> {
    return (this._shadowColor ??= new Color(0, 0, 0));
  }
  set shadowColor(value: Readonly<Color>) {
    (this._shadowColor ??= new Color()).copy(value);
    // No gear is told, because the colour slot keeps only the main and the outline colour.
    this.applyShadowColor();
  }

  /** Whether bracket markup is read. */
  get ubbEnabled(): boolean {
    return this._ubbEnabled;
  }
  set ubbEnabled(value: boolean) {
    if (value === this._ubbEnabled) return;
    this._ubbEnabled = value;
    this.updateText();
  }
  get autoSize(): AutoSize {
    return this._autoSize;
  }
  set autoSize(value: AutoSize) {
    if (value === this._autoSize) return;
    this._autoSize = value;
    this.applyAutoSize();
  }

  get templateVars(): Record<string, string> | undefined {
    return this._templateVars;
  }
  set templateVars(value: Record<string, string> | undefined) {
    // Only clearing what is already clear is skipped. Setting the same record again still
    // refreshes the text, which helps after its entries were changed in place.
    if (!value && !this._templateVars) return;
    this._templateVars = value;
    this.flushVars();
  }
  /** Call `flushVars` after the last one. */
  setVar(name: string, value: string | number): this {
    // Writes into the record at hand, which may be the very object given to `templateVars`. The
    // text is not refreshed here, so several variables cost one update.
    (this._templateVars ??= {})[name] = String(value);
    return this;
  }
  flushVars(): void {
    this.updateText();
  }

  get textWidth(): number {
    return this._transform.width;
  }

  override getProp(prop: ObjectProp): any {
    // The colour gear reads and writes through these names, without knowing the class of the
    // control. The colour handed out is the live object, so whoever keeps it has to clone it.
    if (prop === 'Color') return this.color;
    if (prop === 'OutlineColor') return this.strokeColor;
    if (prop === 'FontSize') return this.fontSize;
    return super.getProp(prop);
  }
  override setProp(prop: ObjectProp, value: any): void {
    if (prop === 'Color') this.color = value;
    else if (prop === 'OutlineColor') this.strokeColor = value;
    else if (prop === 'FontSize') this.fontSize = value;
    else super.setProp(prop, value);
  }

  // ---- package ----

  /** Name of the control in the log. */
  protected get logName(): string {
    return 'GTextField';
  }

  readUserData(): void {
    const data = this.parseUserData();
    // An unknown or absent mode falls back to the default, so bad user data cannot put an
    // unsupported value into `cacheMode`.
    this.cacheMode = ['none', 'bitmap', 'char'].includes(data.cacheMode)
      ? data.cacheMode
      : getDefaultCacheMode();
  }
  protected parseUserData(): Record<string, any> {
    if (!this.data) return {};
    try {
      // The JSON text "null" parses to null without an error, and the fallback turns it into an
      // empty record so that callers can read entries from it.
      return JSON.parse(this.data) ?? {};
    } catch (error) {
      // Malformed user data is logged and then treated as empty; setup goes on.
      console.error(`异常 ${this.logName} readUserData:`, error);
      return {};
    }
  }

  override setup_beforeAdd(reader: BlockReader): void {
    super.setup_beforeAdd(reader);
    this.readUserData();
    // Without block 5 the defaults of the constructor stay. The reads below have no names to go
    // by: their order and widths have to match `textBlock` entry by entry, or everything after the
    // first mismatch is misread.
    if (!reader.seek(5)) return;
    this.font = reader.string();
    this.fontSize = reader.int16();
    this.color = reader.color();
    // A byte beyond the list gives undefined, hence the fallback.
    this.align = ALIGNS[reader.byte()] ?? 'left';
    this.verticalAlign = VERTICAL_ALIGNS[reader.byte()] ?? 'top';
    this.leading = reader.int16();
    this.letterSpacing = reader.int16();
    // Set on the field, so `updateText` does not run yet; the text that follows in
    // `setup_afterAdd` brings it.
    this._ubbEnabled = reader.bool();
    this.autoSize = AUTO_SIZES[reader.byte()] ?? 'none';
    this.underline = reader.bool();
    this.italic = reader.bool();
    this.bold = reader.bool();
    this.singleLine = reader.bool();
    // Optional parts start with a flag, and their values are in the data only when it is true:
    // [true, colour, 2] for an outline of 2, [false] for none.
    if (reader.bool()) {
      this.strokeColor = reader.color();
      this.stroke = reader.float();
    }
    if (reader.bool()) {
      this.shadowColor = reader.color();
      const x = reader.float();
      this.shadowOffset = new Vec2(x, reader.float());
    }
    if (reader.bool()) this._templateVars = {};
  }
  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    reader.seek(6);
    // Goes through the setter, which runs `updateText` with all the settings read before.
    this.text = reader.string();
  }

  protected override handleGreyedChanged(): void {
    // The stored colours stay as they are; applying them again lets `shownColor` choose between
    // grey and full colour.
    this.applyColor();
    this.applyStrokeColor();
  }

  /** The colour as it is drawn: white for a font that takes no tint, grey for a greyed control. */
  protected shownColor(color: Readonly<Color>): Readonly<Color> {
    // This test comes first, so a font without tint is white even on a greyed control. A font that
    // is still only a name counts as tintable.
    if (this._realFont instanceof Font && !this._realFont.canTint) return Color.WHITE;
    return this.isGrey ? greyOf(color) : color;
  }
}
