/*
 * Lets the player type into a text control by pairing it with an edit box on the same node. Text
 * set by code goes through `updateText` into the box, and typed text comes back through
 * `TEXT_CHANGE` into `_text`. The box creates two labels, one for the text and one for the prompt,
 * and the input keeps both in `labels` and styles the prompt from its own markup. Sizes travel
 * both ways between control and node, with `_updatingSize` breaking the circle.
 */
import type { Label } from '../../platform/engine/Label';
import { NODE_EVENT } from '../../platform/engine/NODE_EVENT';
import { Color } from '../../platform/math/Color';
import type { BlockReader } from '../../platform/toolkit/BlockReader';
import { EditBox } from '../../platform/toolkit/EditBox';
import { LabelText } from '../../platform/toolkit/LabelText';
import { expandTemplate, lastMarkup, parseMarkup } from '../../platform/toolkit/markup';
import { GEvent } from './GEvent';

/**
 * The code here tells only `ANY` from the rest: it wraps and may have several lines, while the
 * other modes count as single-line.
 */
export const GTextInputMode = {
  ANY: 0,
  EMAIL_ADDR: 1,
  NUMERIC: 2,
  PHONE_NUMBER: 3,
  URL: 4,
  DECIMAL: 5,
  SINGLE_LINE: 6,
} as const;

/** Distance of the text from the left edge. */
const INDENT = 2;

/** The edit box of a text input. The input opens it, so it takes no touches of its own. */
export class GTextInputEditBox extends EditBox {
  /**
   * Set by the input after `addComponent` has returned, so it is still undefined while the
   * component is being added.
   */
  _fguiTextInput!: GTextInput;

  openKeyboard(): void {
    this.beginEditing();
  }

  protected override _registerEvent(): void {}

  override _updateTextLabel(): void {
    // Created at the first call and reused afterwards. The input's constructor calls this early to
    // get hold of the label.
    this.textLabel ??= this.plainLabel('TEXT_LABEL');
    this.textLabel.wrap = this.inputMode === GTextInputMode.ANY;
    this.textLabel.text = this.shownString;
  }
  override _updatePlaceholderLabel(): void {
    this.placeholderLabel ??= this.plainLabel('PLACEHOLDER_LABEL');
    this.placeholderLabel.wrap = this.inputMode === GTextInputMode.ANY;
    this.placeholderLabel.text = this.placeholder;
  }
  protected override _updateLabelPosition(width: number, height: number): void {
    const { anchorX, anchorY } = this.node.transform2D!;
    for (const label of [this.textLabel, this.placeholderLabel]) {
      if (!label) continue;
      label.node.transform2D!.setContentSize(Math.max(0, width - INDENT), height);
      // The labels are anchored at their top left corner, so this is the corner of the box moved
      // in by the indent. A 200 by 40 box anchored at its middle gets labels of 198 by 40 at (-98,
      // 20).
      label.node.setPosition(-anchorX * width + INDENT, -anchorY * height + height);
      label.wrap = this.inputMode === GTextInputMode.ANY;
    }
  }
  /** Called when the node's size or anchor has changed. */
  placeLabels(): void {
    const { width, height } = this.node.transform2D!;
    this._updateLabelPosition(width, height);
  }

  private plainLabel(name: string): Label {
    const label = this.makeLabel(name);
    label.node.transform2D!.setAnchorPoint(0, 1);
    label.overflow = 'clamp';
    return label;
  }
}

/** A text that the player types. Its style reaches the text and the prompt alike. */
export class GTextInput extends LabelText {
  /** Number of values that `readInputSettings` takes. */
  static readonly INPUT_SETTINGS = 5;

  readonly _editBox: GTextInputEditBox;
  protected readonly _label: Label;
  protected readonly _placeholderLabel: Label;
  protected readonly labels: readonly Label[];
  private _updatingSize = false;
  /**
   * The prompt as it was given, markup included; the edit box holds the stripped one.
   */
  private _promptText: string | undefined;

  constructor() {
    super();
    this._editBox = this.node.addComponent(GTextInputEditBox);
    this._editBox._fguiTextInput = this;
    // Both labels must exist before they are read below, and before the style setters further down
    // are used.
    this._editBox._updateTextLabel();
    this._editBox._updatePlaceholderLabel();
    this._label = this._editBox.textLabel!;
    this._placeholderLabel = this._editBox.placeholderLabel!;
    this.labels = [this._label, this._placeholderLabel];
    this.node.on(GEvent.TEXT_CHANGE, this.onTyped, this);
    this.on(GEvent.CLICK, this.openKeyboard, this);
    this.align = 'left';
    this.verticalAlign = 'top';
    this.singleLine = false;
    this.applyFontSize();
    this.node.on(NODE_EVENT.SIZE_CHANGED, this.onNodeSize, this);
  }

  private onTyped(): void {
    // Stored directly, without `updateText`, so the box isn't written to while the player is
    // typing in it.
    this._text = this._editBox.string;
  }
  private openKeyboard(): void {
    this._editBox.openKeyboard();
  }

  get singleLine(): boolean {
    return this._editBox.inputMode !== GTextInputMode.ANY;
  }
  set singleLine(value: boolean) {
    this._editBox.inputMode = value ? GTextInputMode.SINGLE_LINE : GTextInputMode.ANY;
    // Placing the labels also sets their wrapping from the mode that has just changed.
    this._editBox.placeLabels();
  }
  get editable(): boolean {
    return this._editBox.enabled;
  }
  set editable(value: boolean) {
    this._editBox.enabled = value;
  }
  /**
   * Gives the box's own value: after 0 has been set, this returns -1.
   */
  get maxLength(): number {
    return this._editBox.maxLength;
  }
  /** 0: no limit. */
  set maxLength(value: number) {
    this._editBox.maxLength = value === 0 ? -1 : value;
  }
  get password(): boolean {
    return this._editBox.password;
  }
  set password(value: boolean) {
    this._editBox.password = value;
    this._editBox._updateTextLabel();
  }
  get restrict(): string {
    return '';
  }
  set restrict(_value: string | undefined) {}

  get promptText(): string | undefined {
    return this._promptText;
  }
  /** Markup colours and sizes the prompt as a whole. */
  set promptText(value: string | undefined) {
    this._promptText = value;
    this._editBox.placeholder = parseMarkup(value ?? '', { strip: true });
    this.stylePrompt();
  }

  requestFocus(): void {
    this._editBox.focus();
  }

  protected updateText(): void {
    let text = this._text;
    // Variables are filled in before markup is stripped, so markup inside their values goes too.
    // `_text` itself keeps its raw form.
    if (this._templateVars) text = expandTemplate(text, this._templateVars);
    if (this._ubbEnabled) text = parseMarkup(text, { strip: true });
    this._editBox.string = text;
  }

  protected override applyColor(): void {
    super.applyColor();
    this.stylePrompt();
  }
  protected override applyFontSize(): void {
    super.applyFontSize();
    this.stylePrompt();
  }
  private stylePrompt(): void {
    if (!this._promptText) return;
    // Called for its side effect: it fills the shared `lastMarkup`, which must be read before
    // anything else is parsed.
    parseMarkup(this._promptText, { strip: true });
    const { color, size } = lastMarkup;
    this._placeholderLabel.color = this.shownColor(color ? Color.fromHex(color) : this._color);
    // A size that is missing, zero or not a number falls back to the font size of the input.
    this._placeholderLabel.fontSize = (size && Number.parseInt(size, 10)) || this._fontSize;
  }

  /** The settings of a typed text, here and in a label: prompt, restriction, greatest length, an unused number, password. */
  readInputSettings(reader: BlockReader): void {
    this.promptText = reader.string();
    this.restrict = reader.string();
    // A stored 0 leaves the present limit alone, and likewise a false below doesn't switch
    // `password` off.
    const maxLength = reader.int32();
    if (maxLength) this.maxLength = maxLength;
    reader.skip(1);
    if (reader.bool()) this.password = true;
  }
  override setup_beforeAdd(reader: BlockReader): void {
    super.setup_beforeAdd(reader);
    if (reader.seek(4)) this.readInputSettings(reader);
  }

  /**
   * With 'height' only the width is passed to the node, and with 'both' nothing is, because there
   * the node's size decides and `onNodeSize` brings it back.
   */
  protected override handleSizeChanged(): void {
    if (this._updatingSize) return;
    const { _transform: transform, _autoSize: autoSize } = this;
    if (autoSize === 'none' || autoSize === 'shrink') super.handleSizeChanged();
    else if (autoSize === 'height') transform.setContentSize(this._width, transform.height);
  }
  protected override handleAnchorChanged(): void {
    this._editBox.placeLabels();
  }
  private onNodeSize(): void {
    if (this.isDisposed) return;
    // The labels follow the node in every sizing mode, also during construction; taking over the
    // size is left to the modes below.
    this._editBox.placeLabels();
    if (this.underConstruct || (this._autoSize !== 'both' && this._autoSize !== 'height')) return;
    // While this is set, `handleSizeChanged` returns at once, so the size just taken from the node
    // isn't written back to it.
    this._updatingSize = true;
    this.setSize(this._transform.width, this._transform.height);
    this._updatingSize = false;
  }
}
