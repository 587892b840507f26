/*
 * Shows tagged text as a row of child nodes for each line, labels for words and sprites for
 * pictures. Setting `string` parses it into runs; `refresh` breaks the runs into lines, places the
 * pieces and sets the node's size from the result. Most setters lead to `refresh`, which
 * `withoutLayout` can hold back; `old` then remembers that a layout is due. The boxes kept in
 * `segments` also serve to find the tag under a tap.
 */
import { Component } from '../engine/Component';
import { registerComponent } from '../engine/componentRegistry';
import type { Font } from '../engine/Font';
import { type HorizontalAlign, Label, type LabelCacheMode, type VerticalAlign } from '../engine/Label';
import type { TouchNodeEvent } from '../engine/PointerEvents';
import { SceneNode } from '../engine/SceneNode';
import { Sprite } from '../engine/Sprite';
import type { SpriteFrame } from '../engine/SpriteFrame';
import { Transform2D } from '../engine/Transform2D';
import { measureText, type TextStyle } from '../engine/textLayout';
import { Color } from '../math/Color';
import type { Point } from '../math/points';
import { Rect } from '../math/Rect';
import { breakRuns, type Piece, widthOf } from './richTextLines';
import { parseRichText, type TextLook, type TextRun } from './richTextTags';

/** Gives the pictures that `img` tags name. */
export interface ImageAtlas {
  /**
   * With null the piece has no size and shows nothing.
   */
  getSpriteFrame(name: string): SpriteFrame | null;
}

type LinkListener = { onClicked?(event: TouchNodeEvent, param: string): void };

/** A piece as it is shown. */
interface Segment {
  readonly node: SceneNode;
  readonly run: TextRun;
  /** In the space of the text's own node. */
  readonly box: Rect;
}

/**
 * Share of the free room that goes before a piece: a centred line of 120 in a width of 200 starts
 * at 40.
 */
const ALIGN_SHARE = { left: 0, center: 0.5, right: 1, top: 0, bottom: 1 } as const;

/**
 * Text with tags (see `parseRichText`), laid out in the setter. Each piece of one look is a child node.
 * It takes no touches by itself: the toolkit hands over the taps.
 */
export class RichText extends Component {
  /** The atlas that `img` tags ask. */
  imageAtlas: ImageAtlas | null = null;
  /**
   * A plain field, as `imageAtlas` is: a new value shows only with the next layout.
   */
  cacheMode: LabelCacheMode = 'none';
  private _string = '';
  private _maxWidth = 0;
  private _fontSize = 40;
  private _lineHeight = 40;
  private _font: Font | null = null;
  private _fontFamily = 'sans-serif';
  private _horizontalAlign: HorizontalAlign = 'left';
  private _verticalAlign: VerticalAlign = 'top';
  private _color: Readonly<Color> = Color.WHITE;
  private suspended = false;
  /**
   * True while the pieces on show lag behind the settings.
   */
  private old = false;
  private runs: readonly TextRun[] = [];
  private segments: Segment[] = [];
  /**
   * Label nodes out of use. They stay inactive children of this node and are taken again before a
   * new one is made.
   */
  private readonly spare: SceneNode[] = [];

  get string(): string {
    return this._string;
  }
  set string(value: string) {
    if (value === this._string) return;
    this._string = value;
    // Parsed even while layout is held back, so that a later `refresh` finds the runs of the
    // newest text.
    this.runs = parseRichText(value);
    this.refresh();
  }
  /** 0: lines break only where the text says so. */
  get maxWidth(): number {
    return this._maxWidth;
  }
  set maxWidth(value: number) {
    if (value === this._maxWidth) return;
    this._maxWidth = value;
    this.refresh();
  }
  get fontSize(): number {
    return this._fontSize;
  }
  set fontSize(value: number) {
    if (value === this._fontSize) return;
    this._fontSize = value;
    this.refresh();
  }
  get lineHeight(): number {
    return this._lineHeight;
  }
  set lineHeight(value: number) {
    if (value === this._lineHeight) return;
    this._lineHeight = value;
    this.refresh();
  }
  get font(): Font | null {
    return this._font;
  }
  set font(value: Font | null) {
    if (value === this._font) return;
    this._font = value;
    this.refresh();
  }
  get fontFamily(): string {
    return this._fontFamily;
  }
  set fontFamily(value: string) {
    if (value === this._fontFamily) return;
    this._fontFamily = value;
    this.refresh();
  }
  get horizontalAlign(): HorizontalAlign {
    return this._horizontalAlign;
  }
  set horizontalAlign(value: HorizontalAlign) {
    if (value === this._horizontalAlign) return;
    this._horizontalAlign = value;
    this.refresh();
  }
  /** Where pieces lower than their line stand in it. */
  get verticalAlign(): VerticalAlign {
    return this._verticalAlign;
  }
  set verticalAlign(value: VerticalAlign) {
    if (value === this._verticalAlign) return;
    this._verticalAlign = value;
    this.refresh();
  }
  /** The colour of text outside any colour tag. */
  get color(): Readonly<Color> {
    return this._color;
  }
  set color(value: Readonly<Color>) {
    // A copy, so a later change to the caller's colour has no effect here. Colour doesn't alter
    // any size, so the labels are recoloured in place; those with a colour tag keep theirs.
    this._color = new Color().copy(value);
    for (const { node, run } of this.segments) {
      const label = run.look.color ? null : node.getComponent(Label);
      if (label) label.color = this._color;
    }
  }

  /** Changes inside `change` are laid out once, at its end or, with `later`, with the next change. */
  withoutLayout(change: () => void, later = false): void {
    // Calls may be nested: an inner one puts back `true`, its own `refresh` then only marks the
    // layout as due, and the outermost call does the work.
    const outer = this.suspended;
    this.suspended = true;
    change();
    this.suspended = outer;
    if (!later && this.old) this.refresh();
  }

  /** Does what a change without layout has left over. */
  ensureLayout(): void {
    if (this.old) this.refresh();
  }

  /** The nodes of the pieces. */
  get segmentNodes(): SceneNode[] {
    return this.segments.map((segment) => segment.node);
  }

  /** Tells the tag at a place of the world, by the `onClicked` of the components beside it. */
  handleTap(event: TouchNodeEvent, place: Point): boolean {
    // Brings the place into the space in which the segment boxes were laid out.
    const link = this.linkAt(this.node.convertToNodeSpaceAR(place));
    if (!link) return false;
    for (const component of this.node.components) (component as LinkListener).onClicked?.(event, link.param);
    return true;
  }

  /** Lays the text out anew. */
  refresh(): void {
    // Set before the test, so that a layout skipped here is made up for by `ensureLayout` or the
    // next change.
    this.old = true;
    if (this.suspended || !this.node) return;
    this.old = false;
    const lines = breakRuns(this.runs, this._maxWidth, (run, text) => this.measure(run, text));
    // Only pictures raise a line: with a line height of 40, a picture of 60 makes it 60, while
    // larger text leaves it at 40.
    const heights = lines.map((line) =>
      Math.max(this._lineHeight, ...line.map(({ run }) => this.pictureOf(run)?.originalSize.height ?? 0)),
    );
    // A set `maxWidth` is the width even if every line is shorter. Otherwise the widest line
    // counts, and the 0 covers a text without lines.
    const width = this._maxWidth || Math.max(0, ...lines.map(widthOf));
    const height = heights.reduce((sum, one) => sum + one, 0);
    const transform = this.node.transform2D!;
    // y runs up from the anchor, so lines are placed from the top edge downwards: anchor 0.5 and
    // height 80 start at 40.
    let top = (1 - transform.anchorY) * height;
    // Comes before the new pieces are added, so that they can reuse the labels set free here.
    this.clearSegments();
    for (const [i, line] of lines.entries()) {
      let x = ALIGN_SHARE[this._horizontalAlign] * (width - widthOf(line)) - transform.anchorX * width;
      for (const piece of line) {
        const own = this.heightOf(piece.run);
        // A piece higher than its line gets no shift and hangs out below it.
        const down = ALIGN_SHARE[this._verticalAlign] * Math.max(0, heights[i] - own);
        // The box's y is its lower edge: a piece of 20 centred in a line of 40 lies from `top -
        // 30` to `top - 10`.
        this.addSegment(piece, new Rect(x, top - down - own, piece.width, own));
        x += piece.width;
      }
      top -= heights[i];
    }
    transform.setContentSize(width, height);
  }

  private linkAt({ x, y }: Point): TextLook['click'] {
    // Edges count as hit, so where two tagged boxes touch, the earlier piece wins.
    const hit = this.segments.find(
      ({ run, box }) => run.look.click && x >= box.x && x <= box.xMax && y >= box.y && y <= box.yMax,
    );
    return hit?.run.look.click;
  }

  private pictureOf({ picture }: TextRun): SpriteFrame | null {
    return picture === undefined ? null : (this.imageAtlas?.getSpriteFrame(picture) ?? null);
  }
  private measure(run: TextRun, text: string): number {
    if (run.picture === undefined) return measureText(text, this.styleOf(run.look));
    return this.pictureOf(run)?.originalSize.width ?? 0;
  }
  private heightOf(run: TextRun): number {
    if (run.picture !== undefined) return this.pictureOf(run)?.originalSize.height ?? 0;
    const size = run.look.size ?? this._fontSize;
    // Smaller or larger text keeps the same extra room as the normal size: font size 40, line
    // height 50 and a piece of size 20 give 30. The result is at least the size itself.
    return Math.max(size, this._lineHeight - (this._fontSize - size));
  }

  /**
   * Outline and underline are left out, so they don't push the following pieces along.
   */
  private styleOf(look: TextLook): TextStyle {
    return {
      fontSize: look.size ?? this._fontSize,
      lineHeight: 0,
      font: this._font,
      fontFamily: this._fontFamily,
      letterSpacing: 0,
      bold: look.bold ?? false,
      italic: look.italic ?? false,
      outlineWidth: 0,
    };
  }

  /** Placed by its middle, and not cut: outlines and slanted signs reach beyond the piece. */
  private addSegment({ run, text }: Piece, box: Rect): void {
    const node =
      run.picture === undefined ? this.labelNode(text, run.look) : pictureNode(this.pictureOf(run), box);
    node.layer = this.node.layer;
    node.setPosition(box.centerX, box.centerY);
    // Labels taken from `spare` are still children; only new nodes have to be added.
    if (!node.parent) this.node.addChild(node);
    this.segments.push({ node, run, box });
  }

  private labelNode(text: string, look: TextLook): SceneNode {
    let node = this.spare.pop();
    if (!node) {
      node = new SceneNode('text');
      node.addComponent(Transform2D);
      node.addComponent(Label);
    }
    // A reused label still has the look of its last piece, so whatever a tag can change must be
    // set or reset here each time. The outline colour may stay, as a width of 0 goes with it.
    node.active = true;
    const label = node.getComponent(Label)!;
    label.text = text;
    label.font = this._font;
    label.fontFamily = this._fontFamily;
    label.fontSize = look.size ?? this._fontSize;
    label.bold = look.bold ?? false;
    label.italic = look.italic ?? false;
    label.underline = look.underline ?? false;
    label.outlineWidth = look.outline?.width ?? 0;
    if (look.outline) label.outlineColor = Color.fromHex(look.outline.color);
    label.color = look.color ? Color.fromHex(look.color) : this._color;
    label.cacheMode = this.cacheMode;
    return node;
  }

  /** Labels are kept for the next text: texts of rows change all the time. */
  private clearSegments(): void {
    for (const { node, run } of this.segments) {
      if (run.picture === undefined) {
        node.active = false;
        this.spare.push(node);
      } else node.destroy();
    }
    this.segments = [];
  }
}

function pictureNode(picture: SpriteFrame | null, { width, height }: Rect): SceneNode {
  const node = new SceneNode('picture');
  node.addComponent(Transform2D).setContentSize(width, height);
  node.addComponent(Sprite).spriteFrame = picture;
  return node;
}

registerComponent('RichText', RichText);
