/*
 * Paints a label in one of two ways. With a font of pictures each sign becomes a quad of its own.
 * Otherwise the whole text is one quad that shows a strip, a drawn text on a shared page. source
 * decides how finely strips are drawn, and shape then takes one at that scale and places it by the
 * label's alignment and the node's anchor. LabelPainter.strips is shared by all labels and must be
 * set before the first is painted.
 */
import type { Label } from '../../engine/Label';
import { screen } from '../../engine/screen';
import type { NodeView } from './NodeView';
import { Painter } from './Painter';
import { pictures } from './Pictures';
import { plainPatch } from './plainPatch';
import { isBaked, type Strip, type Strips } from './Strips';
import { writeBox, writeUvs } from './writeBox';

/** How much larger than life texts are drawn, at most. */
const LARGEST = 3;

export class LabelPainter extends Painter<Label> {
  static strips: Strips;
  protected override readonly patches = [plainPatch()];
  /**
   * Held from one shaping to the next, so that the old strip can be given back once another is
   * taken, or on release.
   */
  private strip: Strip | null = null;
  private enlarged = 1;

  protected override get isColored(): boolean {
    return !this.renderer.font?.glyphs && isBaked(this.renderer);
  }

  /**
   * Gives a number that changes when the strips' generation, the enlargement or the screen scale
   * does. The enlargement only grows: from 1, a scale of 1.3 changes nothing, while 1.5 is above
   * 1.4 and gives ceil(3) / 2 = 1.5. The factor of a million keeps generations apart from scales.
   */
  protected override source(view: NodeView): number {
    const scale = Math.hypot(view.a, view.b);
    // Drawn again only when it is much too coarse; a text that pops up for a moment may be soft.
    if (scale > this.enlarged * 1.4) this.enlarged = Math.min(LARGEST, Math.ceil(scale * 2) / 2);
    return LabelPainter.strips.generation * 1e6 + this.enlarged * screen.scale;
  }

  protected shape(view: NodeView): void {
    const patch = this.patches[0];
    const label = this.renderer;
    if (label.font?.glyphs) {
      this.showGlyphs(view);
      return;
    }
    const { strips } = LabelPainter;
    const strip = strips.take(label, screen.scale * this.enlarged);
    strips.leave(this.strip);
    this.strip = strip;
    if (!strip) {
      patch.setQuads(0);
      return;
    }
    const { page, x: left, y: top, width: columns, height: rows } = strip.region;
    patch.texture = page.texture;
    // Rounding to whole pixels keeps a text sharp at its own size, but would make one that grows
    // or turns tremble.
    patch.snap = this.enlarged === 1 && view.b === 0 && view.a === 1;
    patch.setQuads(1);
    const corner = this.corner(view);
    const box = {
      x: corner.x + strip.x,
      y: corner.y - strip.y - strip.height,
      width: strip.width,
      height: strip.height,
    };
    const uv = {
      left: left / page.width,
      top: top / page.height,
      right: (left + columns) / page.width,
      bottom: (top + rows) / page.height,
    };
    // Has to come before the writing, as it changes box and uv in place.
    if (label.overflow === 'clamp') this.cut(view, box, uv);
    writeBox(patch.positions, 0, box.x, box.y, box.width, box.height);
    writeUvs(patch.uvs, 0, uv.left, uv.top, uv.right, uv.bottom);
  }

  override release(): void {
    LabelPainter.strips.leave(this.strip);
    this.strip = null;
  }

  /** Upper left corner of the block of lines. */
  private corner({ node }: NodeView): { x: number; y: number } {
    const { layout, horizontalAlign, verticalAlign } = this.renderer;
    const {
      width = layout.width,
      height = layout.height,
      anchorX = 0.5,
      anchorY = 0.5,
    } = node.transform2D ?? {};
    // The share of the spare room that lies before the text. In a node 100 wide with anchor 0.5, a
    // centred block of 60 starts at -50 + 40 * 0.5 = -30, and one aligned right at -10.
    const freeX = horizontalAlign === 'left' ? 0 : horizontalAlign === 'right' ? 1 : 0.5;
    const freeY = verticalAlign === 'top' ? 0 : verticalAlign === 'bottom' ? 1 : 0.5;
    return {
      x: -anchorX * width + (width - layout.width) * freeX,
      y: (1 - anchorY) * height - (height - layout.height) * freeY,
    };
  }

  /** Nothing is seen outside the node's own rectangle. */
  private cut(
    { node }: NodeView,
    box: { x: number; y: number; width: number; height: number },
    uv: { left: number; top: number; right: number; bottom: number },
  ): void {
    // How far the box sticks out on each side, 0 where it does not. With a node 100 wide, anchor
    // 0.5, and a box from -60 to 60, left and right are both 10.
    const { width, height, anchorX, anchorY } = node.transform2D!;
    const left = Math.max(0, -anchorX * width - box.x);
    const right = Math.max(0, box.x + box.width - (1 - anchorX) * width);
    const bottom = Math.max(0, -anchorY * height - box.y);
    const top = Math.max(0, box.y + box.height - (1 - anchorY) * height);
    // Texture per unit of length, taken before box and uv change. If u runs from 0 to 0.6 over a
    // width of 120, cutting 10 moves an edge by 0.05.
    const perX = (uv.right - uv.left) / box.width;
    const perY = (uv.bottom - uv.top) / box.height;
    uv.left += left * perX;
    uv.right -= right * perX;
    uv.top += top * perY;
    uv.bottom -= bottom * perY;
    box.x += left;
    box.y += bottom;
    // A box wholly outside would get a negative width and turn over.
    box.width = Math.max(0, box.width - left - right);
    box.height = Math.max(0, box.height - top - bottom);
  }

  /** A font of pictures; they all lie on one texture. */
  private showGlyphs(view: NodeView): void {
    const patch = this.patches[0];
    const label = this.renderer;
    const font = label.font!;
    const { layout, letterSpacing, horizontalAlign } = label;
    const ratio = font.canResize && font.size ? layout.fontSize / font.size : 1;
    const corner = this.corner(view);
    const freeX = horizontalAlign === 'left' ? 0 : horizontalAlign === 'right' ? 1 : 0.5;
    // Spreading counts whole signs as the loop below does, while length would count an emoji twice
    // and leave quads unwritten.
    patch.setQuads(layout.lines.reduce((sum, line) => sum + [...line.text].length, 0));
    let quad = 0;
    for (const [i, line] of layout.lines.entries()) {
      let x = corner.x + (layout.width - line.width) * freeX;
      const top = corner.y - i * layout.lineHeight;
      for (const sign of line.text) {
        const glyph = font.glyphs!.get(sign);
        const frame = glyph?.frame;
        if (glyph && frame?.texture) {
          const { texture, rect } = frame;
          patch.texture = pictures.of(texture);
          const height = glyph.height * ratio;
          writeBox(
            patch.positions,
            quad,
            x + glyph.x * ratio,
            top - glyph.y * ratio - height,
            glyph.width * ratio,
            height,
          );
          writeUvs(
            patch.uvs,
            quad,
            rect.x / texture.width,
            rect.y / texture.height,
            (rect.x + rect.width) / texture.width,
            (rect.y + rect.height) / texture.height,
          );
        } else writeBox(patch.positions, quad, 0, 0, 0, 0);
        // A sign without a glyph takes up only the letter spacing. Its quad is written empty, so
        // that nothing from an earlier text stays there.
        x += (glyph?.advance ?? 0) * ratio + letterSpacing;
        quad++;
      }
    }
  }
}
