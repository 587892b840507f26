/*
 * Turns a sprite into quads of one patch. A curtain or a palette asked for by the material comes
 * first and needs no picture; otherwise the frame is measured into one rectangle, which is then
 * drawn whole, cut into nine or filled in part. That rectangle is a single object shared by all
 * painters of this kind, so it has to be measured anew right before it is written.
 */
import type { Sprite } from '../../engine/Sprite';
import type { SpriteFrame } from '../../engine/SpriteFrame';
import { coverShape } from './coverShape';
import type { NodeView } from './NodeView';
import { Painter } from './Painter';
import { pictures } from './Pictures';
import { paletteOf, paletteShape } from './paletteShape';
import { plainPatch } from './plainPatch';
import { writeBox, writeUvs } from './writeBox';
import { writeRadial } from './writeRadial';

/** The rectangle that is filled, and what it shows of the texture. */
export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
  /**
   * Shares of the texture's size. A flip swaps two of them, so left may be greater than right.
   */
  left: number;
  top: number;
  right: number;
  bottom: number;
}

const area: Area = { x: 0, y: 0, width: 0, height: 0, left: 0, top: 0, right: 1, bottom: 1 };

export class SpritePainter extends Painter<Sprite> {
  protected override readonly patches = [plainPatch()];

  protected override source(): number {
    const { spriteFrame, drawnMaterial: material } = this.renderer;
    // Only these two settings of a material change the shape.
    const cover = material?.getProperty('mainColor')
      ? material.version
      : (material?.getProperty<number>('_transition') ?? 0);
    // With frame version 3, texture version 2 and a transition of 0.5 this gives 5.5. No frame
    // gives -1.
    return spriteFrame ? spriteFrame.version + (spriteFrame.texture?.version ?? 0) + cover : -1;
  }

  protected shape(view: NodeView): void {
    const { renderer } = this;
    const patch = this.patches[0];
    const { spriteFrame: frame, type } = renderer;
    const transition = renderer.drawnMaterial?.getProperty<number>('_transition');
    const transform = view.node.transform2D;
    const { width = 0, height = 0, anchorX = 0.5, anchorY = 0.5 } = transform ?? {};
    // A missing transform counts as width 0, so it never gets here. A transition of 0 does, and
    // yields diamonds of no size.
    if (transition !== undefined && width > 0) {
      coverShape(patch, transition, -anchorX * width, -anchorY * height, width, height);
      return;
    }
    const palette = paletteOf(renderer.drawnMaterial);
    if (palette) {
      paletteShape(patch, palette, { x: -anchorX * width, y: -anchorY * height, width, height });
      return;
    }
    if (!frame?.texture || !transform) {
      // Without this the quads of an earlier picture would stay in the patch.
      patch.setQuads(0);
      return;
    }
    patch.texture = pictures.of(frame.texture);
    this.measure(frame, -anchorX * width, -anchorY * height, width, height);
    if (type === 'sliced') this.slice(frame);
    else if (type === 'filled') this.fillPart();
    else {
      patch.setQuads(1);
      write(patch, 0, area);
    }
  }

  private measure(frame: SpriteFrame, x: number, y: number, width: number, height: number): void {
    const { rect, originalSize } = frame;
    const texture = frame.texture!;
    // What was trimmed away lay evenly around the picture.
    const shownX = originalSize.width ? rect.width / originalSize.width : 1;
    const shownY = originalSize.height ? rect.height / originalSize.height : 1;
    // A picture 80 wide, trimmed from 100, on a node 200 wide becomes 160 wide and starts 20
    // further in.
    area.width = width * shownX;
    area.height = height * shownY;
    area.x = x + (width - area.width) / 2;
    area.y = y + (height - area.height) / 2;
    area.left = rect.x / texture.width;
    area.right = (rect.x + rect.width) / texture.width;
    area.top = rect.y / texture.height;
    area.bottom = (rect.y + rect.height) / texture.height;
    // Only the texture's edges change places; the rectangle stays where it is.
    if (this.renderer.flipX) [area.left, area.right] = [area.right, area.left];
    if (this.renderer.flipY) [area.top, area.bottom] = [area.bottom, area.top];
  }

  private slice(frame: SpriteFrame): void {
    const patch = this.patches[0];
    const [left, top, right, bottom] = frame.insets;
    const { rect } = frame;
    patch.setQuads(9);
    // A sprite smaller than its own edges squeezes them.
    const squeezeX = Math.min(1, area.width / (left + right || 1));
    const squeezeY = Math.min(1, area.height / (top + bottom || 1));
    // Edges of 20 and 20 on a width of 30 are squeezed by 0.75, which gives 0, 15, 15, 30: the
    // middle column vanishes and the edges do not overlap.
    const xs = [0, left * squeezeX, area.width - right * squeezeX, area.width];
    const ys = [0, bottom * squeezeY, area.height - top * squeezeY, area.height];
    // These are not squeezed, so a narrowed edge still shows its whole part of the picture.
    const us = [0, left / rect.width, 1 - right / rect.width, 1].map(
      (part) => area.left + (area.right - area.left) * part,
    );
    const vs = [0, bottom / rect.height, 1 - top / rect.height, 1].map(
      (part) => area.bottom + (area.top - area.bottom) * part,
    );
    for (let row = 0; row < 3; row++) {
      for (let column = 0; column < 3; column++) {
        const quad = row * 3 + column;
        const [x0, x1] = [xs[column], xs[column + 1]];
        const [y0, y1] = [ys[row], ys[row + 1]];
        writeBox(patch.positions, quad, area.x + x0, area.y + y0, x1 - x0, y1 - y0);
        writeUvs(patch.uvs, quad, us[column], vs[row + 1], us[column + 1], vs[row]);
      }
    }
  }

  private fillPart(): void {
    const { fillType, fillStart, fillRange } = this.renderer;
    const patch = this.patches[0];
    if (fillType === 'radial') {
      writeRadial(patch, area, this.renderer);
      return;
    }
    const end = fillStart + fillRange;
    // A negative range runs backward, so the ends are sorted as well as clipped: start 0.75 with
    // range -0.5 fills from 0.25 to 0.75.
    const from = Math.max(0, Math.min(1, fillStart, end));
    const to = Math.min(1, Math.max(0, fillStart, end));
    // Copied first, because the lines below overwrite the area while they still need its old
    // values.
    const { x, y, width, height, left, right, top, bottom } = area;
    if (fillType === 'horizontal') {
      area.x = x + width * from;
      area.width = width * (to - from);
      area.left = left + (right - left) * from;
      area.right = left + (right - left) * to;
    } else {
      area.y = y + height * from;
      area.height = height * (to - from);
      // The fill rises from the bottom, so the texture is measured from its bottom edge too and
      // the picture is cut, not squashed.
      area.bottom = bottom + (top - bottom) * from;
      area.top = bottom + (top - bottom) * to;
    }
    patch.setQuads(1);
    write(patch, 0, area);
  }
}

function write(patch: { positions: Float32Array; uvs: Float32Array }, quad: number, on: Area): void {
  writeBox(patch.positions, quad, on.x, on.y, on.width, on.height);
  writeUvs(patch.uvs, quad, on.left, on.top, on.right, on.bottom);
}
