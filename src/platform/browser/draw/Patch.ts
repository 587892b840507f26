import type { Batch, Batcher, Texture } from 'pixi.js';

const NOTHING = new Float32Array(0);
const NO_TRIANGLES = new Uint16Array(0);

/**
 * Triangles that show one picture: what PixiJS gathers into its batches. Each renderer has one or a few, and writes
 * them only when something has changed.
 */
export class Patch {
  readonly batcherName = 'paint';
  readonly packAsQuad = false;
  readonly topology = 'triangle-list';
  readonly blendMode = 'normal';
  readonly indexOffset = 0;
  readonly attributeOffset = 0;

  /** Place in the world. */
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;
  /** Multiplies the picture: red in the lowest byte, alpha in the highest. */
  color = 0xffffffff;
  /** Red, green and blue to add, and in the highest byte how much of the picture's own colour goes. */
  glow = 0;
  /** How grey it is, 0 to 255. */
  grey = 0;
  /** In a mask, only the opaque points of the picture count. */
  cutout = false;
  /** Its corners lie on whole pixels, which keeps texts sharp. */
  snap = false;

  /** x and y of each corner. */
  positions: Float32Array = NOTHING;
  /** Places on the texture, 0 to 1. */
  uvs: Float32Array = NOTHING;
  /** A colour for each corner, or none. */
  colors: Uint32Array | null = null;
  indices: Uint16Array = NO_TRIANGLES;
  attributeSize = 0;
  indexSize = 0;

  /** Has to be packed into its batch again. */
  dirty = true;
  /** Needs another number of corners than it has in the batch. */
  resized = true;

  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher: Batcher = null as never;
  _batch: Batch = null as never;

  constructor(public texture: Texture) {}

  /** Makes room for so many quads; the corners are to be written afterwards. */
  setQuads(count: number): void {
    this.setShape(count * 4, quadIndices(count));
  }
  setShape(corners: number, indices: Uint16Array): void {
    this.dirty = true;
    if (corners * 2 !== this.positions.length) {
      this.positions = new Float32Array(corners * 2);
      this.uvs = new Float32Array(corners * 2);
      if (this.colors) this.colors = new Uint32Array(corners);
    }
    this.indices = indices;
    if (corners === this.attributeSize && indices.length === this.indexSize) return;
    this.attributeSize = corners;
    this.indexSize = indices.length;
    this.resized = true;
  }
}

const quadIndexSets: Uint16Array[] = [];

function quadIndices(count: number): Uint16Array {
  let set = quadIndexSets[count];
  if (!set) {
    set = new Uint16Array(count * 6);
    for (let i = 0; i < count; i++) {
      const first = i * 4;
      set.set([first, first + 1, first + 2, first, first + 2, first + 3], i * 6);
    }
    quadIndexSets[count] = set;
  }
  return set;
}
