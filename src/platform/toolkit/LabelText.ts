/*
 * Hands the style of a text on to its engine labels. Setters write to every label and most getters
 * read the first one back, so the list must not be empty, and a label added later has to be styled
 * separately. Font, size and colours come from fields of the text through the apply methods.
 * Changes that can alter the measured size end in styleChanged, which does nothing here and is
 * meant for subclasses.
 */
import { Font } from '../engine/Font';
import type { HorizontalAlign, Label, LabelCacheMode, VerticalAlign } from '../engine/Label';
import type { Color } from '../math/Color';
import { Vec2 } from '../math/Vec2';
import { greyOf } from './greyOf';
import { TextBase } from './TextBase';

/** A text that is drawn with engine labels, each of the same style. */
export abstract class LabelText extends TextBase {
  /**
   * Kept with y running down, as the caller gave it; the labels get the flipped one.
   */
  protected _shadowOffset: Vec2 | undefined;
  /** The first one shows the text and answers for the style. */
  protected abstract readonly labels: readonly Label[];
  /** Called after each change that may change the size. */
  protected styleChanged(): void {}

  protected applyFont(): void {
    for (const label of this.labels) this.giveFont(label);
    this.applyColor();
    this.styleChanged();
  }
  protected giveFont(label: Label): void {
    const { _realFont: font } = this;
    if (font instanceof Font) label.font = font;
    else {
      // The font asset is cleared before a family name is set. With no font at all, the label
      // keeps its earlier family name.
      label.font = null;
      if (font) label.fontFamily = font;
    }
  }
  protected applyFontSize(): void {
    for (const label of this.labels) {
      label.fontSize = this._fontSize;
      // The leading is added to the font size: 20 with a leading of 4 gives lines of 24, so a
      // change of either has to come through here.
      label.lineHeight = this._fontSize + this._leading;
    }
    this.styleChanged();
  }
  protected applyColor(): void {
    const color = this.shownColor(this._color);
    for (const label of this.labels) label.color = color;
  }
  protected applyStrokeColor(): void {
    // Without a stroke colour the labels keep the outline colour they have.
    if (!this._strokeColor) return;
    const color = this.copyShown(this._strokeColor);
    for (const label of this.labels) label.outlineColor = color;
  }
  protected override applyShadowColor(): void {
    // Nothing is written while the shadow is off; the shadowOffset setter calls this again when it
    // turns the shadow on.
    if (!this.labels[0].shadow) return;
    const color = this.copyShown(this.shadowColor);
    for (const label of this.labels) label.shadowColor = color;
  }
  private copyShown(color: Readonly<Color>): Color {
    // The clone keeps the labels from sharing a colour object with the text's own field.
    return this.isGrey ? greyOf(color) : (color as Color).clone();
  }

  get align(): HorizontalAlign {
    return this.labels[0].horizontalAlign;
  }
  set align(value: HorizontalAlign) {
    for (const label of this.labels) label.horizontalAlign = value;
  }
  get verticalAlign(): VerticalAlign {
    return this.labels[0].verticalAlign;
  }
  set verticalAlign(value: VerticalAlign) {
    for (const label of this.labels) label.verticalAlign = value;
  }
  get letterSpacing(): number {
    return this.labels[0].letterSpacing;
  }
  set letterSpacing(value: number) {
    for (const label of this.labels) label.letterSpacing = value;
    this.styleChanged();
  }
  get underline(): boolean {
    return this.labels[0].underline;
  }
  set underline(value: boolean) {
    // Unlike bold and italic, this does not report a style change, so the size is not measured
    // again.
    for (const label of this.labels) label.underline = value;
  }
  get bold(): boolean {
    return this.labels[0].bold;
  }
  set bold(value: boolean) {
    for (const label of this.labels) label.bold = value;
    this.styleChanged();
  }
  get italic(): boolean {
    return this.labels[0].italic;
  }
  set italic(value: boolean) {
    for (const label of this.labels) label.italic = value;
    this.styleChanged();
  }
  get stroke(): number {
    return this.labels[0].outlineWidth;
  }
  set stroke(value: number) {
    // The colour is given when a stroke first appears, from 0 to 2 but not from 2 to 3. It must
    // come before the loop, because the old width is read from the first label.
    if (value && !this.stroke) this.applyStrokeColor();
    for (const label of this.labels) label.outlineWidth = value;
    this.styleChanged();
  }
  get shadowOffset(): Readonly<Vec2> {
    return this._shadowOffset ?? Vec2.ZERO;
  }
  /** y runs down, as in all of the toolkit; no offset means no shadow. */
  set shadowOffset(value: Readonly<Vec2>) {
    // A copy, so later changes to the caller's vector have no effect here.
    this._shadowOffset = new Vec2(value.x, value.y);
    const on = value.x !== 0 || value.y !== 0;
    // The y is negated for the engine: (2, 3) here becomes (2, -3) on the label.
    const offset = new Vec2(value.x, -value.y);
    for (const label of this.labels) {
      label.shadow = on;
      if (on) label.shadowOffset = offset;
    }
    // Has to follow the loop, since applyShadowColor returns early unless the first label already
    // has its shadow on.
    if (on) this.applyShadowColor();
  }
  get cacheMode(): LabelCacheMode {
    return this.labels[0].cacheMode;
  }
  set cacheMode(value: LabelCacheMode) {
    for (const label of this.labels) label.cacheMode = value;
  }
}
