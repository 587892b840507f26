import { type Bounds, ExtensionType, type InstructionSet, type Renderer, ViewContainer } from 'pixi.js';
import type { Patch } from './Patch';

/** Patches in the order in which they are drawn: the one thing that PixiJS has to look after between two masks. */
export class Sheet extends ViewContainer {
  override readonly renderPipeId = 'sheet';
  override batched = true;
  readonly patches: Patch[] = [];
  /** Patches that have to be packed again in this frame. */
  readonly changed: Patch[] = [];
  /** Where the next patch goes in `patches`. */
  private at = 0;
  private reordered = false;

  constructor(private readonly isMask = false) {
    super({ label: 'sheet' });
  }

  begin(): void {
    this.at = 0;
    this.reordered = false;
  }
  put(patch: Patch): void {
    const { patches } = this;
    if (patches[this.at] !== patch) {
      patches[this.at] = patch;
      this.reordered = true;
    }
    this.at++;
    if (this.isMask && !patch.cutout) {
      patch.cutout = true;
      patch.dirty = true;
    }
    if (!patch.dirty) return;
    patch.dirty = false;
    this.changed.push(patch);
  }
  end(): void {
    if (this.at !== this.patches.length) {
      this.patches.length = this.at;
      this.reordered = true;
    }
    if (this.reordered && this.parentRenderGroup) this.parentRenderGroup.structureDidChange = true;
    if (this.reordered || this.changed.length) this.onViewUpdate();
  }

  protected override updateBounds(): void {
    const bounds = this._bounds as Bounds;
    bounds.clear();
    bounds.addFrame(-1e6, -1e6, 1e6, 1e6);
  }
}

/** How PixiJS draws a sheet. */
export class SheetPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'sheet' } as const;

  constructor(private readonly renderer: Renderer) {}

  addRenderable(sheet: Sheet, instructions: InstructionSet): void {
    const { batch } = this.renderer.renderPipes;
    for (const patch of sheet.patches) {
      patch.resized = false;
      if (patch.indexSize) batch.addToBatch(patch, instructions);
    }
    sheet.changed.length = 0;
  }

  /** Whether the batches have to be put together anew. */
  validateRenderable(sheet: Sheet): boolean {
    for (const patch of sheet.changed) {
      if (patch.resized) return true;
      if (patch.indexSize && !patch._batcher.checkAndUpdateTexture(patch, patch.texture)) return true;
    }
    return false;
  }
  updateRenderable(sheet: Sheet): void {
    for (const patch of sheet.changed) if (patch.indexSize) patch._batcher.updateElement(patch);
    sheet.changed.length = 0;
  }
  destroy(): void {}
}
