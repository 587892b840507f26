/*
 * Packs textures into one large texture and keeps track of which cells are taken. An insertion
 * looks the texture up by its uuid, and only if it is new searches for room, copies the pixels and
 * marks the cells. Deleting works out the same cells again from the texture's size, so a texture
 * must keep its size while it is here. Callers get back a place in pixels, while everything inside
 * counts in cells.
 */
import { DYNAMIC_ATLAS_GRID_SIZE } from '../../../config/Const';
import type { SpriteFrame } from '../../../platform/engine/SpriteFrame';
import type { Texture } from '../../../platform/engine/Texture';
import { DynamicAtlasTexture } from './DynamicAtlasTexture';

/**
 * `row` and `col` name the block's first cell. Its extent isn't stored but follows from the
 * texture.
 */
interface Block {
  row: number;
  col: number;
  texture: Texture;
}
export interface AtlasPlace {
  x: number;
  y: number;
  texture: DynamicAtlasTexture;
}

/** Many small textures on a big one, each on a block of square cells. */
export class DynamicAtlas {
  /** Drawn over freed blocks, by their size in cells ("1x2"); without one the old pixels stay until new ones come. */
  static readonly blankImages = new Map<string, Texture>();

  readonly _texture = new DynamicAtlasTexture();
  readonly _rowMax: number;
  readonly _colMax: number;
  readonly _location = { row: 0, col: 0 };
  /**
   * One flat list, row after row. A cell that was never marked is undefined and counts as free.
   */
  private _gridMap: boolean[] = [];
  private readonly _innerTextureInfos = new Map<string, Block>();

  constructor(
    readonly _width: number,
    readonly _height: number,
    readonly _gridSize = DYNAMIC_ATLAS_GRID_SIZE,
  ) {
    this._texture.initWithSize(_width, _height);
    // The highest index, not the number of rows: a height of 100 with cells of 32 holds 3 rows, so
    // this is 2. The 4 pixels left over are not used.
    this._rowMax = Math.floor(_height / _gridSize) - 1;
    this._colMax = Math.floor(_width / _gridSize) - 1;
  }

  /** Nothing when there is no room for the frame's texture. */
  insertSpriteFrame(frame: SpriteFrame): AtlasPlace | undefined {
    const { texture } = frame;
    if (!texture) return undefined;
    // Frames cut from the same texture share one block, so the pixels are copied once.
    let block = this._innerTextureInfos.get(texture.uuid);
    if (!block) {
      const { rows, cols } = this.sizeOf(texture);
      if (!this.findLocation(rows, cols)) return undefined;
      // Copied, because the next search overwrites `_location`.
      block = { ...this._location, texture };
      this._texture.drawTextureAt(texture, block.col * this._gridSize, block.row * this._gridSize);
      this._innerTextureInfos.set(texture.uuid, block);
      this.mark(block, true);
    }
    // The frame's own offset inside its texture is added to the block's corner. With cells of 32,
    // a block in column 2 and a frame at x 5 give 69.
    return {
      x: block.col * this._gridSize + frame.rect.x,
      y: block.row * this._gridSize + frame.rect.y,
      texture: this._texture,
    };
  }

  /** The first free block, row by row; `_location` then says where. */
  findLocation(rows: number, cols: number): boolean {
    // The last row of the block must still be on the grid: with `_rowMax` 2, a block of 2 rows can
    // start at row 0 or 1. One that is too big for the atlas never enters the loop.
    for (let row = 0; row + rows - 1 <= this._rowMax; row++) {
      for (let col = 0; col + cols - 1 <= this._colMax; col++) {
        if (!this.isFree(row, col, rows, cols)) continue;
        Object.assign(this._location, { row, col });
        return true;
      }
    }
    return false;
  }
  private isFree(row: number, col: number, rows: number, cols: number): boolean {
    for (let r = row; r < row + rows; r++) {
      for (let c = col; c < col + cols; c++) if (this._gridMap[this.cell(r, c)]) return false;
    }
    return true;
  }

  deleteInnerTexture(texture: Texture): boolean {
    const block = this._innerTextureInfos.get(texture.uuid);
    if (!block) return false;
    this.mark(block, false);
    const { rows, cols } = this.sizeOf(texture);
    // Rows come first in the key. The blank is drawn at the size of the texture, not of its cells.
    const blank = DynamicAtlas.blankImages.get(`${rows}x${cols}`);
    const { _gridSize: size } = this;
    const { width, height } = texture;
    if (blank) this._texture.drawTextureAt(blank, block.col * size, block.row * size, width, height);
    this._innerTextureInfos.delete(texture.uuid);
    return true;
  }

  /** Deletes the texture that has been there longest. */
  clearOne(): void {
    // A map runs through its entries in the order of insertion, so the first one is the oldest.
    for (const { texture } of this._innerTextureInfos.values()) {
      this.deleteInnerTexture(texture);
      return;
    }
  }

  isEmpty(): boolean {
    return this._innerTextureInfos.size === 0;
  }
  /**
   * Forgets the blocks but leaves the pixels; new textures are drawn over them.
   */
  reset(): void {
    this._innerTextureInfos.clear();
    this._gridMap = [];
  }
  destroy(): void {
    this.reset();
    this._texture.destroy();
  }

  private cell(row: number, col: number): number {
    // With `_colMax` 2 a row has 3 cells, so row 1, column 2 is cell 5.
    return row * (this._colMax + 1) + col;
  }
  private sizeOf({ width, height }: Texture): { rows: number; cols: number } {
    // Rounded up, since a block takes whole cells: 33 pixels on cells of 32 take 2.
    return { rows: Math.ceil(height / this._gridSize), cols: Math.ceil(width / this._gridSize) };
  }
  private mark({ row, col, texture }: Block, used: boolean): void {
    const { rows, cols } = this.sizeOf(texture);
    for (let r = row; r < row + rows; r++) {
      for (let c = col; c < col + cols; c++) this._gridMap[this.cell(r, c)] = used;
    }
  }
}
