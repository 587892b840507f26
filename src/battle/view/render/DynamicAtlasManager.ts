/*
 * Moves the frames of sprites onto a shared atlas and gives them their own textures back when
 * nobody shows them. Packing changes the frame object itself, so each sprite that uses it sees the
 * atlas. What the frame was before is kept in `sources`, which all managers share. Uses are
 * counted in a chain: sprites hold frames, and frames hold textures. When a count reaches zero,
 * the automatic release undoes the packing and frees the block.
 */
import type { Sprite } from '../../../platform/engine/Sprite';
import type { SpriteFrame } from '../../../platform/engine/SpriteFrame';
import type { Texture } from '../../../platform/engine/Texture';
import { Rect } from '../../../platform/math/Rect';
import type { Size } from '../../../platform/math/Size';
import { DynamicAtlas } from './DynamicAtlas';

/**
 * What a frame needs to become itself again.
 */
interface Source {
  texture: Texture;
  rect: Rect;
}

/** The original texture of each frame that now shows a part of an atlas. */
const sources = new WeakMap<SpriteFrame, Source>();

/** Lets sprites with small pictures share one texture, so that they are drawn together. */
export class DynamicAtlasManager {
  private static background: DynamicAtlasManager | undefined;
  private static game: DynamicAtlasManager | undefined;

  static get insBg(): DynamicAtlasManager {
    // Without automatic release, its frames stay on the atlas until `reset`.
    DynamicAtlasManager.background ??= new DynamicAtlasManager('背景', true, false);
    return DynamicAtlasManager.background;
  }
  static get insGame(): DynamicAtlasManager {
    DynamicAtlasManager.game ??= new DynamicAtlasManager('游戏', true);
    return DynamicAtlasManager.game;
  }

  /**
   * Made when the first frame is packed, and dropped by `reset`.
   */
  private _atlas: DynamicAtlas | undefined;
  /** Side of the atlas. */
  textureSize = 2048;
  /** Bigger textures stay alone. */
  maxFrameSize = 256;
  /**
   * Here `refCount` is the number of packed frames cut from the texture, not of sprites.
   */
  private readonly _activityTextures = new Map<string, { texture: Texture; refCount: number }>();
  /**
   * Here `refCount` is the number of recorded sprites that use the frame.
   */
  private readonly _activityFrames = new Map<string, { frame: SpriteFrame; refCount: number }>();
  /**
   * The frame that each sprite was last recorded with, so that its old use can be taken back when
   * it changes.
   */
  private readonly _activitySprites = new Map<string, { sprite: Sprite; frame: SpriteFrame }>();

  constructor(
    readonly name = '',
    private _enabled = false,
    /** Whether frames that no shown sprite uses are taken out before others come in. */
    public bAutoRelease = true,
  ) {}

  get enabled(): boolean {
    return this._enabled;
  }
  set enabled(value: boolean) {
    if (value === this._enabled) return;
    // Both switching on and switching off start from nothing, with the recorded frames back on
    // their own textures.
    this.reset();
    this._enabled = value;
  }

  newAtlas(): DynamicAtlas {
    this._atlas = new DynamicAtlas(this.textureSize, this.textureSize);
    return this._atlas;
  }

  reset(): void {
    this._atlas?.destroy();
    this._atlas = undefined;
    // The records are the only list of the frames to restore, so they are cleared after this.
    for (const { frame } of this._activityFrames.values()) restore(frame);
    this._activityFrames.clear();
    this._activityTextures.clear();
    this._activitySprites.clear();
  }

  packToDynamicAtlas(sprite: Sprite, frame: SpriteFrame | null | undefined): void {
    if (!this._enabled || !frame) return;
    // The texture of a packed frame is the atlas itself, which at the default sizes would fail the
    // size check below. This must come first, or the new use would go uncounted.
    if (sources.has(frame)) {
      this.recordPackagedSpriteFrame(sprite, frame);
      return;
    }
    const { texture } = frame;
    if (!texture || !(texture.width > 0 && texture.height > 0)) return;
    // The size of the whole texture decides, not that of the frame: a frame of 40 by 40 from a
    // texture of 512 stays alone. A side of exactly `maxFrameSize` still goes in.
    if (Math.max(texture.width, texture.height) > this.maxFrameSize) return;
    // Done before the insertion, so that the cells it frees can be used for this frame.
    if (this.bAutoRelease) this.autoReleaseAtlas();
    const place = (this._atlas ?? this.newAtlas()).insertSpriteFrame(frame);
    // When there is no room the frame keeps its own texture and nothing is recorded.
    if (!place) {
      console.error('Error packToDynamicAtlas Failed!!!');
      return;
    }
    const { width, height } = frame.rect;
    // Must come before the recording, which looks here for the texture to count. The rectangle is
    // cloned to keep the values from before the packing.
    sources.set(frame, { texture, rect: (frame.rect as Rect).clone() });
    frame.reset(place.texture, new Rect(place.x, place.y, width, height), frame.originalSize as Size);
    this.recordPackagedSpriteFrame(sprite, frame);
  }

  recordPackagedSpriteFrame(sprite: Sprite, frame: SpriteFrame): void {
    if (!this._activityFrames.has(frame.uuid)) {
      this._activityFrames.set(frame.uuid, { frame, refCount: 0 });
      // A texture is counted once for each of its frames, when the frame is first recorded: two
      // frames of one texture make 2, however many sprites show them.
      const texture = sources.get(frame)?.texture;
      if (texture) {
        const record = this._activityTextures.get(texture.uuid) ?? { texture, refCount: 0 };
        record.refCount++;
        this._activityTextures.set(texture.uuid, record);
      }
    }
    // The same frame again counts nothing. A sprite that changes from one frame to another takes
    // one use from the old and adds one to the new.
    const known = this._activitySprites.get(sprite.uuid);
    if (known?.frame === frame) return;
    if (known) this.countFrame(known.frame, -1);
    this.countFrame(frame, 1);
    this._activitySprites.set(sprite.uuid, { sprite, frame });
  }

  /**
   * Sprites go first, because their leaving is what brings the counts of frames down to zero. A
   * sprite that is merely hidden loses its use too. Deleting from a map while running through it
   * is allowed.
   */
  autoReleaseAtlas(): void {
    for (const [uuid, { sprite, frame }] of this._activitySprites) {
      if (sprite.isValid && sprite.node.activeInHierarchy) continue;
      this._activitySprites.delete(uuid);
      this.countFrame(frame, -1);
    }
    for (const [uuid, { frame, refCount }] of this._activityFrames) {
      if (refCount > 0) continue;
      this._activityFrames.delete(uuid);
      // Read before `restore`, which deletes the entry.
      const texture = sources.get(frame)?.texture;
      restore(frame);
      if (texture) this.releaseTexture(texture);
    }
  }

  private countFrame(frame: SpriteFrame, by: number): void {
    const record = this._activityFrames.get(frame.uuid);
    if (record) record.refCount += by;
  }
  private releaseTexture(texture: Texture): void {
    const record = this._activityTextures.get(texture.uuid);
    // The block stays while another frame of the texture is still packed.
    if (!record || --record.refCount > 0) return;
    this._activityTextures.delete(texture.uuid);
    this._atlas?.deleteInnerTexture(texture);
  }

  // For the developer's console.

  _debugClearOne(): void {
    for (const { texture } of this._activityTextures.values()) {
      this._atlas?.deleteInnerTexture(texture);
      return;
    }
  }
  /** The sprite recorded last. */
  get sprite(): Sprite | undefined {
    return [...this._activitySprites.values()].at(-1)?.sprite;
  }
  /**
   * Hidden sprites no longer hold their frames, so the next automatic release takes those out.
   */
  allSetFalse(): void {
    for (const { sprite } of this._activitySprites.values()) if (sprite.isValid) sprite.node.active = false;
  }
}

/**
 * Deleting the entry also lets the frame be packed anew. A frame without one is left alone.
 */
function restore(frame: SpriteFrame): void {
  const source = sources.get(frame);
  if (!source) return;
  sources.delete(frame);
  frame.reset(source.texture, source.rect, frame.originalSize as Size);
}
