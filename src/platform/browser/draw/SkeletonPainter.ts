/*
 * Draws a skeleton's slots as textured quads in slot order. `shape` poses the skeleton, collects
 * the visible slots and cuts them into runs of one texture, and `write` moves the corners of each
 * run by its bones. Where a picture hangs on its bone is worked out once for each attachment and
 * remembered until its frame or the shape pages change. Before the patches are put, `paintBehind`
 * adds a rim if the material asks for one.
 */
import type { Texture } from 'pixi.js';
import type { Skeleton, Slot } from '../../engine/Skeleton';
import type { Attachment } from '../../engine/SkeletonData';
import type { Canvas } from './Layers';
import { Painter } from './Painter';
import { Patch } from './Patch';
import { pictures } from './Pictures';
import { Rim } from './Rim';
import type { Shapes } from './Shapes';

/** A picture as it hangs on a bone: its corners there, and its place on the texture. */
interface Hanging {
  texture: Texture;
  /** x and y of the four corners, from the upper left one clockwise. */
  corners: readonly number[];
  uvs: readonly number[];
}

const RADIANS = Math.PI / 180;
/** The drawn slots of the present skeleton, and their pictures. The next skeleton fills both lists anew. */
const shown: Slot[] = [];
/**
 * Neither list is ever shortened: entries from `count` on are left over from earlier skeletons and
 * must not be read.
 */
const shownHangings: Hanging[] = [];

/** One patch for each run of slots whose pictures lie on one texture. */
export class SkeletonPainter extends Painter<Skeleton> {
  /**
   * Has to be set before the first skeleton is painted, because `source` reads it each time.
   */
  static shapes: Shapes;
  private rim: Rim | undefined;
  private rimMaterial: Skeleton['drawnMaterial'] | undefined;
  /**
   * Patches are kept here when fewer runs are needed, and used again later.
   */
  private readonly pool: Patch[] = [];

  protected override paintBehind(canvas: Canvas): void {
    const material = this.renderer.drawnMaterial;
    // The rim is looked up only when the material is another object; a material without a rim is
    // remembered in the same way.
    if (material !== this.rimMaterial) this.rim = Rim.of((this.rimMaterial = material));
    this.rim?.paint(this.patches, canvas);
  }

  protected override source(): number {
    // New pages move the shapes on their textures, so the corners have to be written again. The
    // base class stores the value read before `shape` ran, so a change during it leads to another
    // pass at the next paint.
    return SkeletonPainter.shapes.generation;
  }

  protected shape(): void {
    const { renderer, pool } = this;
    // Comes first, because slots and bones are read below.
    renderer.pose();
    let runs = 0;
    let from = 0;
    let count = 0;
    for (const slot of renderer.slots) {
      // Written this way round, the test also drops an alpha that is not a number.
      if (!(slot.alpha > 0) || !slot.attachment || !slot.bone.shown) continue;
      shown[count] = slot;
      shownHangings[count++] = hangingOf(slot.attachment);
    }
    while (from < count) {
      const { texture } = shownHangings[from];
      let to = from + 1;
      // Only neighbours are joined, since slots must stay in order: textures A, A, B, A give three
      // patches, not two.
      while (to < count && shownHangings[to].texture === texture) to++;
      const patch = (pool[runs] ??= new Patch(texture));
      patch.texture = texture;
      this.write(patch, from, to);
      runs++;
      from = to;
    }
    // `patches` is the start of `pool`, whose entries stay in place, so an equal length means the
    // same patches.
    if (this.patches.length !== runs) this.patches = pool.slice(0, runs);
  }

  private write(patch: Patch, from: number, to: number): void {
    // Without an array here `setQuads` would make no room for colours.
    patch.colors ??= new Uint32Array(0);
    patch.setQuads(to - from);
    const { positions, uvs, colors } = patch;
    for (let i = 0; i < to - from; i++) {
      const { bone, alpha } = shown[from + i];
      const { corners, uvs: places } = shownHangings[from + i];
      for (let j = 0; j < 8; j += 2) {
        const x = corners[j];
        const y = corners[j + 1];
        positions[i * 8 + j] = bone.a * x + bone.c * y + bone.worldX;
        positions[i * 8 + j + 1] = bone.b * x + bone.d * y + bone.worldY;
        uvs[i * 8 + j] = places[j];
        uvs[i * 8 + j + 1] = places[j + 1];
      }
      // White with the slot's alpha in the highest byte: 0.5 becomes 128, so 0x80ffffff. The shift
      // can make the number negative; `>>> 0` turns it back.
      const color = (0xffffff | (Math.round(Math.max(0, Math.min(1, alpha)) * 255) << 24)) >>> 0;
      for (let corner = i * 4; corner < i * 4 + 4; corner++) colors![corner] = color;
    }
  }
}

const hangings = new WeakMap<Attachment, { hanging: Hanging; generation: number; version: number }>();

function hangingOf(attachment: Attachment): Hanging {
  const { generation } = SkeletonPainter.shapes;
  const version = attachment.frame?.version ?? -1;
  const known = hangings.get(attachment);
  // A picture depends only on the version of its frame; a shape, which has no frame, also on the
  // generation of the pages. `form` is not compared, so it counts as fixed.
  if (known && known.version === version && (attachment.frame || known.generation === generation)) {
    return known.hanging;
  }
  const hanging = attachment.frame ? ofPicture(attachment) : ofShape(attachment);
  hangings.set(attachment, { hanging, generation, version });
  return hanging;
}

function ofPicture(attachment: Attachment): Hanging {
  const frame = attachment.frame!;
  const { texture, rect } = frame;
  const { width = frame.originalSize.width, height = frame.originalSize.height } = attachment.form;
  // A missing or zero size becomes 1, which keeps the division below finite.
  const [w, h] = [texture?.width || 1, texture?.height || 1];
  return {
    texture: pictures.of(texture),
    corners: cornersOf(attachment, width, height),
    uvs: boxUvs(rect.x / w, rect.y / h, (rect.x + rect.width) / w, (rect.y + rect.height) / h),
  };
}

function ofShape(attachment: Attachment): Hanging {
  const { region, width, height, x, y } = SkeletonPainter.shapes.of(attachment.form);
  const { page } = region;
  return {
    texture: page.texture,
    corners: cornersOf(attachment, width, height, x, y),
    uvs: boxUvs(
      region.x / page.width,
      region.y / page.height,
      (region.x + region.width) / page.width,
      (region.y + region.height) / page.height,
    ),
  };
}

/**
 * The same order as in `cornersOf`, from the upper left clockwise; a different order in one of
 * them would turn or mirror the pictures.
 */
const boxUvs = (left: number, top: number, right: number, bottom: number): number[] => [
  left,
  top,
  right,
  top,
  right,
  bottom,
  left,
  bottom,
];

function cornersOf({ form }: Attachment, width: number, height: number, middleX = 0, middleY = 0): number[] {
  const { x = 0, y = 0, rotation = 0 } = form;
  const sin = Math.sin(rotation * RADIANS);
  const cos = Math.cos(rotation * RADIANS);
  const corners = [-1, 1, 1, 1, 1, -1, -1, -1];
  const out: number[] = [];
  for (let i = 0; i < 8; i += 2) {
    // The middle is added before turning, so an off-centre shape swings around the attachment's
    // origin. With width 10, height 4, x 3 and a rotation of 90 degrees, the upper left corner
    // (-5, 2) ends at (1, -5).
    const cx = middleX + (corners[i] * width) / 2;
    const cy = middleY + (corners[i + 1] * height) / 2;
    out.push(x + cos * cx - sin * cy, y + sin * cx + cos * cy);
  }
  return out;
}
