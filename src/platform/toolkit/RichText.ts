import { Camera } from '../engine/Camera';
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
import { parseRichText, type TextLook, type TextRun } from './richTextTags';

/** Gives the pictures that `img` tags name. */
export interface ImageAtlas {
  getSpriteFrame(name: string): SpriteFrame | null;
}

/** One run, or the part of it that stands on one line. */
interface Piece {
  text: string;
  look: TextLook;
  picture?: SpriteFrame | null;
  x: number;
  width: number;
  height: number;
}
interface Line {
  pieces: Piece[];
  width: number;
  height: number;
}

const WORDS = /\s+|[^\s\u2e80-\uffff]+|[\u2e80-\uffff]/gu;
const CLOSING = /^[，。！？；：、）》」』】…,.!?;:)\]}%]/u;
const ALIGN_SHARE = { left: 0, center: 0.5, right: 1, top: 0, bottom: 1 } as const;

/** Text with tags (see `parseRichText`), laid out in the setter. Each piece of one look is a child node. */
export class RichText extends Component {
  /** The atlas that `img` tags ask. */
  imageAtlas: ImageAtlas | null = null;
  /** Own touch handling is left to the toolkit, which hands over the ends of touches. */
  handleTouchEvent = false;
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
  private old = false;
  private runs: readonly TextRun[] = [];
  private segments: { node: SceneNode; piece: Piece }[] = [];
  private readonly spare: SceneNode[] = [];

  get string(): string {
    return this._string;
  }
  set string(value: string) {
    if (value === this._string) return;
    this._string = value;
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
  /** Of text outside any colour tag. */
  get color(): Readonly<Color> {
    return this._color;
  }
  set color(value: Readonly<Color>) {
    this._color = new Color().copy(value);
    for (const { node, piece } of this.segments) {
      const label = piece.look.color ? null : node.getComponent(Label);
      if (label) label.color = this._color;
    }
  }

  /** Changes inside `change` are laid out once, at its end or, with `later`, with the next change. */
  withoutLayout(change: () => void, later = false): void {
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

  /** Tells the tag under the end of a touch, by the `onClicked` of the components beside it. */
  handleTouchEnd(event: TouchNodeEvent): boolean {
    const camera = Camera.rendering(this.node);
    const at = camera ? camera.screenToWorld(event.location) : event.location;
    const hit = this.segments.find(
      ({ node, piece }) => piece.look.click && node.transform2D!.hits(at.x, at.y),
    );
    if (!hit) return false;
    for (const component of this.node.components) {
      (component as { onClicked?: (event: TouchNodeEvent, param: string) => void }).onClicked?.(
        event,
        hit.piece.look.click!.param,
      );
    }
    return true;
  }

  /** Lays the text out anew. */
  refresh(): void {
    this.old = true;
    if (this.suspended || !this.node) return;
    this.old = false;
    const lines = this.breakLines();
    const natural = Math.max(0, ...lines.map((line) => line.width));
    const width = this._maxWidth || natural;
    const height = lines.reduce((sum, line) => sum + line.height, 0);
    const transform = this.node.transform2D!;
    const left = -transform.anchorX * width;
    let top = (1 - transform.anchorY) * height;
    this.clearSegments();
    for (const line of lines) {
      const indent = left + ALIGN_SHARE[this._horizontalAlign] * (width - line.width);
      for (const piece of line.pieces) {
        const down = ALIGN_SHARE[this._verticalAlign] * Math.max(0, line.height - piece.height);
        this.addSegment(piece, indent + piece.x, top - down);
      }
      top -= line.height;
    }
    transform.setContentSize(width, height);
  }

  /** The anchor of the node has changed. */
  anchorChanged(): void {
    this.refresh();
  }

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

  private breakLines(): Line[] {
    if (!this.runs.length) return [];
    const lines: Line[] = [];
    let line: Line = { pieces: [], width: 0, height: this._lineHeight };
    const end = () => {
      lines.push(line);
      line = { pieces: [], width: 0, height: this._lineHeight };
    };
    const limit = this._maxWidth;
    for (const run of this.runs) {
      if (run.text === '\n') {
        end();
        continue;
      }
      if (run.picture !== undefined) {
        const picture = this.imageAtlas?.getSpriteFrame(run.picture) ?? null;
        const { width = 0, height = 0 } = picture?.originalSize ?? {};
        if (limit && line.pieces.length && line.width + width > limit) end();
        line.pieces.push({ text: '', look: run.look, picture, x: line.width, width, height });
        line.width += width;
        line.height = Math.max(line.height, height);
        continue;
      }
      const style = this.styleOf(run.look);
      const height = Math.max(style.fontSize, this._lineHeight - (this._fontSize - style.fontSize));
      const whole = measureText(run.text, style);
      let piece: Piece | undefined;
      const add = (text: string, width: number) => {
        if (!piece) {
          piece = { text: '', look: run.look, x: line.width, width: 0, height };
          line.pieces.push(piece);
        }
        piece.text += text;
        piece.width += width;
        line.width += width;
      };
      const wrap = () => {
        end();
        piece = undefined;
      };
      if (!limit || line.width + whole <= limit) {
        add(run.text, whole);
        continue;
      }
      for (const word of run.text.match(WORDS) ?? []) {
        const width = measureText(word, style);
        if (line.width && line.width + width > limit && !CLOSING.test(word)) {
          if (!word.trim()) continue;
          wrap();
        }
        if (width <= limit) {
          if (word.trim() || line.width || !lines.length) add(word, width);
          continue;
        }
        for (const sign of word) {
          const signWidth = measureText(sign, style);
          if (line.width && line.width + signWidth > limit) wrap();
          add(sign, signWidth);
        }
      }
    }
    end();
    return lines;
  }

  private addSegment(piece: Piece, x: number, y: number): void {
    const node = piece.picture === undefined ? this.labelNode(piece) : pictureNode(piece.picture);
    node.layer = this.node.layer;
    node.transform2D!.setContentSize(piece.width, piece.height);
    node.setPosition(x, y);
    if (!node.parent) this.node.addChild(node);
    this.segments.push({ node, piece });
  }

  private labelNode({ text, look }: Piece): SceneNode {
    let node = this.spare.pop();
    if (!node) {
      node = new SceneNode('text');
      node.addComponent(Transform2D).setAnchorPoint(0, 1);
      const made = node.addComponent(Label);
      made.horizontalAlign = 'left';
      made.verticalAlign = 'center';
      made.overflow = 'clamp';
      made.wrap = false;
    }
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
    for (const { node, piece } of this.segments) {
      if (piece.picture === undefined) {
        node.active = false;
        this.spare.push(node);
      } else node.destroy();
    }
    this.segments = [];
  }
}

function pictureNode(picture: SpriteFrame | null): SceneNode {
  const node = new SceneNode('picture');
  node.addComponent(Transform2D).setAnchorPoint(0, 1);
  node.addComponent(Sprite).spriteFrame = picture;
  return node;
}

registerComponent('RichText', RichText);
