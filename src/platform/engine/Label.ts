import { Color } from '../math/Color';
import { Vec2 } from '../math/Vec2';
import { registerComponent } from './componentRegistry';
import type { Font } from './Font';
import { Renderer } from './Renderer';
import { drawnMembers } from './stored';
import { layoutText, type TextLayout, type TextStyle } from './textLayout';

export type HorizontalAlign = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'center' | 'bottom';
/** 'none': the node takes the size of the text; 'resizeHeight': its height only. */
export type LabelOverflow = 'none' | 'clamp' | 'shrink' | 'resizeHeight';
export type LabelCacheMode = 'none' | 'bitmap' | 'char';

/** A text. Its node's size is right whenever it is read; the lines are worked out only then, or for drawing. */
export class Label extends Renderer implements TextStyle {
  declare text: string;
  declare fontSize: number;
  /** 0: the font's own. */
  declare lineHeight: number;
  declare font: Font | null;
  /** A family of the system, used without a font asset. */
  declare fontFamily: string;
  declare horizontalAlign: HorizontalAlign;
  declare verticalAlign: VerticalAlign;
  declare overflow: LabelOverflow;
  declare wrap: boolean;
  declare letterSpacing: number;
  declare bold: boolean;
  declare italic: boolean;
  declare underline: boolean;
  declare outlineColor: Readonly<Color>;
  /** 0: no outline. */
  declare outlineWidth: number;
  declare shadowColor: Readonly<Color>;
  declare shadowOffset: Readonly<Vec2>;
  declare shadowBlur: number;
  declare shadow: boolean;
  declare cacheMode: LabelCacheMode;

  private layoutVersion = -1;
  private layoutSize = '';
  private _layout: TextLayout | null = null;
  private laying = false;

  override _attached(): void {
    this.node.sizer = this;
  }
  override onDestroy(): void {
    if (this.node.sizer === this) this.node.sizer = null;
  }

  /** The lines as they are drawn. */
  get layout(): TextLayout {
    this.applyLayout();
    return this._layout!;
  }

  /** Brings the lines, and the node's size where the text decides it, up to date. */
  applyLayout(): void {
    const transform = this.node?.transform2D;
    if (this.laying) return;
    this.laying = true;
    const { width = 0, height = 0 } = transform ?? {};
    const size = this.overflow === 'none' ? '' : `${width}/${this.overflow === 'resizeHeight' ? '' : height}`;
    if (this.layoutVersion !== this.version || size !== this.layoutSize) {
      this.layoutVersion = this.version;
      this.layoutSize = size;
      const maxWidth = this.overflow === 'none' ? 0 : width;
      this._layout = layoutText(
        this.font?.spell(this.text) ?? this.text,
        this,
        this.wrap ? maxWidth : 0,
        this.overflow === 'shrink' ? { width, height } : undefined,
      );
      if (this.overflow === 'none') transform?.setContentSize(this._layout.width, this._layout.height);
      else if (this.overflow === 'resizeHeight') transform?.setContentSize(width, this._layout.height);
    }
    this.laying = false;
  }
}

drawnMembers(Label, {
  text: '',
  fontSize: 40,
  lineHeight: 0,
  font: null,
  fontFamily: 'sans-serif',
  horizontalAlign: 'center',
  verticalAlign: 'center',
  overflow: 'none',
  wrap: true,
  letterSpacing: 0,
  bold: false,
  italic: false,
  underline: false,
  outlineColor: Color.BLACK,
  outlineWidth: 0,
  shadowColor: Color.BLACK,
  shadowOffset: new Vec2(2, -2),
  shadowBlur: 0,
  shadow: false,
  cacheMode: 'none',
});
registerComponent('Label', Label);
