/*
 * Shows formatted text through a `RichText` on an inner node. A text that is set passes through
 * `rewrite`, is stored, and goes through `updateText`, which fills in template variables, parses
 * markup, wraps the result in style tags and hands it to the inner component. Sizes travel both
 * ways: the field gives the inner node its width, and the laid-out text gives the field its size.
 * `_updatingSize` keeps these two from calling each other in a circle.
 */
import { Font } from '../../platform/engine/Font';
import type { HorizontalAlign, LabelCacheMode, VerticalAlign } from '../../platform/engine/Label';
import { NODE_EVENT } from '../../platform/engine/NODE_EVENT';
import { Opacity2D } from '../../platform/engine/Opacity2D';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { Transform2D } from '../../platform/engine/Transform2D';
import type { Color } from '../../platform/math/Color';
import { Vec2 } from '../../platform/math/Vec2';
import type { BlockReader } from '../../platform/toolkit/BlockReader';
import { greyOf } from '../../platform/toolkit/greyOf';
import { expandTemplate, parseMarkup } from '../../platform/toolkit/markup';
import { PartNode } from '../../platform/toolkit/PartNode';
import { RichText } from '../../platform/toolkit/RichText';
import { TextBase } from '../../platform/toolkit/TextBase';
import { GRichTextImageAtlas } from './GRichTextImageAtlas';
import { GUIConfig } from './GUIConfig';
import { readSortingOrder } from './readSortingOrder';

/**
 * `matchAll` requires the g flag and throws without it.
 */
const SIZE_TAG = /<size=(\d+)>/g;
/**
 * Shared by all fields.
 */
const atlas = new GRichTextImageAtlas();

/** A text with colours, sizes, pictures and clickable words inside. Its style is put around the whole text as tags. */
export class GRichTextField extends TextBase {
  /** Rewrites every text that is set, before it is stored; set once at start-up. */
  static rewrite: ((text: string, field: GRichTextField) => string) | undefined;
  /** Called after every set, with the text shown; set once at start-up. */
  static onTextSet: ((field: GRichTextField) => void) | undefined;

  readonly _nodeRichText: SceneNode;
  readonly _richText: RichText;
  linkUnderline: boolean = GUIConfig.linkUnderline;
  linkColor: Readonly<Color> | undefined;
  private _outlineColor: Color | undefined;
  private _outlineWidth = 0;
  private _verticalAlign: VerticalAlign = 'top';
  private _bold = false;
  private _italics = false;
  private _underline = false;
  /**
   * The largest size named by a tag in the current text, or −1 if there is none.
   */
  private _ubbMaxSize = -1;
  /**
   * True while the field takes over the size of its text; `handleSizeChanged` then does nothing.
   */
  private _updatingSize = false;
  private _sorting2DOrder: number | undefined;

  constructor() {
    super();
    const node = new PartNode('NodeRichText');
    // Anchored at its top left corner, so that the text grows downwards. `_updateVerticalAlign`
    // changes this for other alignments.
    node.addComponent(Transform2D).setAnchorPoint(0, 1);
    node.addComponent(Opacity2D);
    this._nodeRichText = node;
    this._richText = node.addComponent(RichText);
    this._richText.imageAtlas = atlas;
    this.node.addChild(node);
    this.updateFontSize();
    node.on(NODE_EVENT.SIZE_CHANGED, this._updateSize, this);
    if (GUIConfig.isSupportSorting2D) this.setSorting2DOrder(0);
  }

  override get text(): string {
    return this._text;
  }
  override set text(value: string | number | undefined | null) {
    const text = value === undefined || value === null ? '' : String(value);
    // The rewritten text is what gets stored, so the getter returns that and not what was passed
    // in.
    super.text = GRichTextField.rewrite ? GRichTextField.rewrite(text, this) : text;
    GRichTextField.onTextSet?.(this);
  }

  get align(): HorizontalAlign {
    return this._richText.horizontalAlign;
  }
  set align(value: HorizontalAlign) {
    this._richText.horizontalAlign = value;
  }
  get verticalAlign(): VerticalAlign {
    return this._verticalAlign;
  }
  set verticalAlign(value: VerticalAlign) {
    this._verticalAlign = value;
    this._richText.verticalAlign = value;
    // While the field is being built this can wait, as `setup_afterAdd` aligns the text at its
    // end.
    if (!this.underConstruct) this._updateVerticalAlign();
  }
  /**
   * Letter spacing, single line and shadow have no effect on rich texts: reading gives a constant,
   * and writing is accepted and ignored.
   */
  get letterSpacing(): number {
    return 0;
  }
  set letterSpacing(_value: number) {}
  get singleLine(): boolean {
    return false;
  }
  set singleLine(_value: boolean) {}
  get shadowOffset(): Readonly<Vec2> {
    return Vec2.ZERO;
  }
  set shadowOffset(_value: Readonly<Vec2>) {}

  get bold(): boolean {
    return this._bold;
  }
  set bold(value: boolean) {
    if (value === this._bold) return;
    this._bold = value;
    // The style is part of the string, so any change of it builds the whole text anew.
    this.updateText();
  }
  get italic(): boolean {
    return this._italics;
  }
  set italic(value: boolean) {
    if (value === this._italics) return;
    this._italics = value;
    this.updateText();
  }
  get underline(): boolean {
    return this._underline;
  }
  set underline(value: boolean) {
    if (value === this._underline) return;
    this._underline = value;
    this.updateText();
  }
  get stroke(): number {
    return this._outlineWidth;
  }
  set stroke(value: number) {
    if (value === this._outlineWidth) return;
    this._outlineWidth = value;
    this.updateText();
  }
  get cacheMode(): LabelCacheMode {
    return this._richText.cacheMode;
  }
  set cacheMode(value: LabelCacheMode) {
    if (!this.isHarmonyWeixinMiniGame) this._richText.cacheMode = value;
  }

  setSorting2DOrder(order: number): void {
    if (!GUIConfig.isSupportSorting2D) return;
    this._sorting2DOrder = order;
    this.applySortingOrder();
  }
  private applySortingOrder(): void {
    if (this._sorting2DOrder === undefined) return;
    // The order sits on the segment nodes and not on the field. A new text may bring other
    // segments, so `updateText` applies it again.
    for (const node of this._richText.segmentNodes) node.zIndex = this._sorting2DOrder;
  }

  // ---- text ----

  protected updateText(): void {
    let text = this._text;
    // Comes before the markup is parsed, so the values of variables may contain markup too.
    if (this._templateVars) text = expandTemplate(text, this._templateVars);
    if (this._ubbEnabled) {
      text = parseMarkup(text, { linkUnderline: this.linkUnderline, linkColor: this.linkColor });
    }
    // Taken from the parsed text, because parsing can produce size tags. The font is set up again
    // only if the largest size has changed.
    const largest = largestSize(text);
    if (largest !== this._ubbMaxSize) {
      this._ubbMaxSize = largest;
      this.updateFontSize();
    }
    // An empty text stays empty and gets no tags around it.
    this.showString(text && this.withStyle(text));
    this.applySortingOrder();
  }

  private withStyle(text: string): string {
    let styled = text;
    // Wraps from the inside out: bold, italics, underline, colour, outline. Tags within the text
    // lie inside all of these, so a colour given there applies to its words in place of the
    // field's own.
    if (this._bold) styled = `<b>${styled}</b>`;
    if (this._italics) styled = `<i>${styled}</i>`;
    if (this._underline) styled = `<u>${styled}</u>`;
    const color = this.isGrey ? greyOf(this._color) : this._color;
    styled = `<color=${color.toHex()}>${styled}</color>`;
    // An outline needs both a width and a colour; with only one of them there is none.
    if (!this._outlineWidth || !this._outlineColor) return styled;
    return `<outline width=${this._outlineWidth} color=${this._outlineColor.toHex()}>${styled}</outline>`;
  }

  /** A text that follows its content is laid out once, and again only when it is wider than it may be. */
  private showString(text: string): void {
    const { _richText: rich } = this;
    if (this._autoSize !== 'both') {
      rich.string = text;
      return;
    }
    // Lifts the old limit first, or the measured width would be that of a wrapped text.
    rich.withoutLayout(() => (rich.maxWidth = 0), true);
    rich.string = text;
    // The width read next is valid only after this layout. With a limit of 300, a text 420 wide is
    // then wrapped at 300, and one of 200 keeps its width.
    rich.ensureLayout();
    if (this.maxWidth && this._nodeRichText.width > this.maxWidth) rich.maxWidth = this.maxWidth;
  }

  private updateFontSize(): void {
    const { _realFont: font, _richText: rich } = this;
    const bitmap = font instanceof Font && font.isBitmap ? font : undefined;
    // A bitmap font that cannot be resized dictates its own size, whatever the field asks for.
    const size = bitmap && !bitmap.canResize ? bitmap.size : this._fontSize;
    // Size 20 with a leading of 3 gives lines of 23, or 27 with a bitmap font.
    const lineHeight = size + this._leading + (bitmap ? 4 : 0);
    rich.withoutLayout(() => {
      rich.fontSize = size;
      if (this._ubbMaxSize > size) {
        rich.lineHeight = this._ubbMaxSize;
        rich.verticalAlign = 'bottom';
      } else rich.lineHeight = lineHeight;
    }, this.underConstruct);
  }

  protected applyFontSize(): void {
    this.updateFontSize();
  }
  protected applyFont(): void {
    const { _realFont: font, _richText: rich } = this;
    rich.withoutLayout(() => {
      // A string is the name of a font family, and then the font object has to be cleared.
      rich.font = font instanceof Font ? font : null;
      if (typeof font === 'string') rich.fontFamily = font;
    }, this.underConstruct);
    // Comes after the font is set, since a bitmap font has a say in size and line height.
    this.updateFontSize();
  }
  protected applyColor(): void {
    this._richText.color = this.shownColor(this._color);
    // The colour also stands in a tag around the text, which has to be written again.
    this.updateText();
  }
  protected applyStrokeColor(): void {
    if (!this._strokeColor) return;
    this._outlineColor = this.isGrey ? greyOf(this._strokeColor) : this._strokeColor;
    this.updateText();
  }
  protected override applyAutoSize(): void {
    // Zero means no limit, so that the text can be as wide as its content.
    this._richText.maxWidth = this._autoSize === 'both' ? 0 : this._width;
  }

  // ---- package ----

  protected override get logName(): string {
    return 'GRichTextField';
  }

  override readUserData(): void {
    super.readUserData();
    const order = readSortingOrder(this.data, this.logName);
    if (order !== undefined) this.setSorting2DOrder(order);
  }
  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    // Size events are ignored while the field is being built, so the layout is forced here and its
    // size taken by hand.
    this._richText.ensureLayout();
    this.takeChildSize();
  }

  // ---- size ----

  protected override handleSizeChanged(): void {
    if (this._updatingSize) return;
    const { _richText: rich, _nodeRichText: node, _width: width, _height: height } = this;
    this._transform.setContentSize(width, height);
    if (this._autoSize === 'both') rich.maxWidth = 0;
    else {
      rich.maxWidth = width;
      // Here only the width is imposed; the height comes from the text.
      if (this._autoSize === 'height') node.width = width;
      else node.transform2D!.setContentSize(width, height);
    }
    this._updateVerticalAlign();
  }
  protected override handleAnchorChanged(): void {
    this._updateVerticalAlign();
  }

  private _updateSize(): void {
    if (!this.isDisposed && !this.underConstruct) this.takeChildSize();
  }
  private takeChildSize(): void {
    const { width, height } = this._nodeRichText;
    const fixed = this._autoSize === 'none' || this._autoSize === 'shrink';
    // A fixed field does not shrink to its text but does grow with it: in a field 100 high, a text
    // of 30 leaves 100 and one of 130 makes it 130.
    const full = fixed ? Math.max(height, this._height) : height;
    // `setSize` would otherwise lead to `handleSizeChanged`, which sets the size of the inner node
    // again.
    this._updatingSize = true;
    this._transform.setContentSize(width, full);
    this.setSize(width, full);
    this._updatingSize = false;
    this._updateVerticalAlign();
  }

  private _updateVerticalAlign(): void {
    const { _nodeRichText: node, _width: width, _height: height } = this;
    const x = -this.pivotX * width;
    const y = this.pivotY * height;
    const fixed = this._autoSize === 'none' || this._autoSize === 'shrink';
    // The share of the height by which the text is moved down. A field that follows its text has
    // no room to spare, so there it is always 0.
    const down = !fixed || this._verticalAlign === 'top' ? 0 : this._verticalAlign === 'center' ? 0.5 : 1;
    const transform = node.transform2D!;
    // Checked first because a changed anchor costs a refresh of the whole text.
    if (transform.anchorX !== 0 || transform.anchorY !== 1 - down) {
      transform.setAnchorPoint(0, 1 - down);
      this._richText.refresh();
    }
    // In a field 80 high with its pivot at 0, centred text has its anchor at 0.5 and sits at −40,
    // and bottom text has its anchor at 0 and sits at −80.
    node.setPosition(x, y - down * height);
  }
}

function largestSize(text: string): number {
  // Below any real size, so a text without size tags does not raise the line height.
  let largest = -1;
  if (text.includes('<size=')) {
    for (const [, size] of text.matchAll(SIZE_TAG)) largest = Math.max(largest, Number(size));
  }
  return largest;
}
