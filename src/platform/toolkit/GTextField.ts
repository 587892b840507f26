/*
 * Shows one string in a single engine label and keeps the object's size in step with what the
 * label measures. With the auto sizes "both" and "height", a change of text or style only marks
 * the size as old. The label is measured in followText, which runs when width or height is read,
 * or at once when something depends on the size.
 */
import { Label } from '../engine/Label';
import type { BlockReader } from './BlockReader';
import { LabelText } from './LabelText';
import { expandTemplate, parseMarkup } from './markup';
import { UI_EVENT } from './uiEvents';

/** A plain text of one look. */
export class GTextField extends LabelText {
  /** Rewrites every text that is shown; set once at start-up. */
  static rewrite: ((text: string) => string) | undefined;

  protected readonly labels: readonly Label[];
  private _singleLine = false;
  private sizeOld = false;

  constructor() {
    super();
    this.touchable = false;
    const label = this.node.addComponent(Label);
    label.horizontalAlign = 'left';
    label.verticalAlign = 'top';
    label.overflow = 'clamp';
    // Must be set before applyFontSize, which loops over it.
    this.labels = [label];
    this.applyFontSize();
  }

  get label(): Label {
    return this.labels[0];
  }

  get singleLine(): boolean {
    return this._singleLine;
  }
  set singleLine(value: boolean) {
    this._singleLine = value;
    this.applyAutoSize();
  }

  override get width(): number {
    this.followText();
    return this._width;
  }
  /**
   * An accessor that overrides only the getter would hide the inherited setter, so this one passes
   * the value on.
   */
  override set width(value: number) {
    super.width = value;
  }
  override get height(): number {
    this.followText();
    return this._height;
  }
  override set height(value: number) {
    super.height = value;
  }

  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    // styleChanged does not measure while the object is under construction, so a size that others
    // depend on is taken here.
    if (this.isSizeNeeded) this.followText();
  }

  protected updateText(): void {
    // The rewriter gets the raw text, with template variables and markup still in it. Variables
    // are filled in before the markup is stripped, so markup inside their values goes too.
    let text = GTextField.rewrite ? GTextField.rewrite(this._text) : this._text;
    if (this._templateVars) text = expandTemplate(text, this._templateVars);
    if (this._ubbEnabled) text = parseMarkup(text, { strip: true });
    this.label.text = text;
    this.styleChanged();
  }

  protected override applyAutoSize(): void {
    const { label } = this;
    label.wrap = !this._singleLine;
    label.overflow = OVERFLOW[this._autoSize];
    this.styleChanged();
  }

  /** The size follows only when somebody asks for it, or depends on it. */
  protected override styleChanged(): void {
    if (this._autoSize !== 'both' && this._autoSize !== 'height') return;
    this.sizeOld = true;
    // When nobody needs the size yet, the parent is only told that its bounds may have changed.
    if (this.isSizeNeeded && !this.underConstruct) this.followText();
    else this.parent?.boundsChanged();
  }
  private get isSizeNeeded(): boolean {
    const placedBySize = this.pivotX || this.pivotY || this.maxWidth;
    return !!(placedBySize || this.followers || this.group) || this.hasListener(UI_EVENT.SIZE_CHANGED);
  }

  private followText(): void {
    if (!this.sizeOld || !this.node) return;
    // Cleared first, so that a read of width or height during the steps below returns at once
    // instead of starting over.
    this.sizeOld = false;
    const { label, _transform: transform } = this;
    if (this._autoSize === 'both') {
      // Wrapping to the limit is undone first, to get the natural width. With maxWidth 200, a text
      // 300 wide is then fixed at 200 and grows in height, while one of 150 stays as it is.
      label.overflow = 'none';
      if (this.maxWidth > 0 && transform.width > this.maxWidth) {
        label.overflow = 'resizeHeight';
        transform.setContentSize(this.maxWidth, transform.height);
      }
    }
    const { width, height } = transform;
    if (width !== this._width || height !== this._height) this._takeSize(width, height);
  }

  protected override handleSizeChanged(): void {
    if (this._autoSize === 'both') return;
    // With "height" only the width is imposed; the label keeps its own height, which is marked old
    // below because a new width can break lines differently.
    const height = this._autoSize === 'height' ? this._transform.height : this._height;
    this._transform.setContentSize(this._width, height);
    if (this._autoSize === 'height') this.styleChanged();
  }
}

/**
 * From auto size to label overflow. The names cross: auto size "none" clamps the text to its box,
 * while "both" lets the label grow freely.
 */
const OVERFLOW = { none: 'clamp', both: 'none', height: 'resizeHeight', shrink: 'shrink' } as const;
