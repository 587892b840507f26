import { Rect } from '../math/Rect';
import { Size } from '../math/Size';
import { Asset } from './Asset';
import { AudioClip, BinaryAsset, JsonAsset, TextAsset } from './dataAssets';
import { doors } from './doors';
import { EventHub } from './EventHub';
import { Font } from './Font';
import { frame } from './frame';
import { guard } from './guard';
import { Material } from './Material';
import { Prefab } from './Prefab';
import { SkeletonData } from './SkeletonData';
import { SpriteFrame } from './SpriteFrame';
import { Texture } from './Texture';

/** What each kind of path gives. 'any' tells a document from bytes by what comes back. */
export interface AssetKinds {
  json: JsonAsset;
  text: TextAsset;
  binary: BinaryAsset;
  prefab: Prefab;
  /** The path of the picture, followed by "/spriteFrame". */
  spriteFrame: SpriteFrame;
  texture: Texture;
  skeleton: SkeletonData;
  material: Material;
  audio: AudioClip;
  font: Font;
  any: JsonAsset | BinaryAsset;
}
export type AssetKind = keyof AssetKinds;

type Answer<T> = (error: Error | null, asset: T | null) => void;
type Progress = (done: number, total: number) => void;

interface Loading {
  readonly answers: Answer<any>[];
  readonly progress: Progress[];
}

/** What the host hands over for a picture: its size, the picture itself, and, for a part of it, which. */
interface RawPicture {
  width: number;
  height: number;
  source?: unknown;
  rect?: { x: number; y: number; width: number; height: number };
  originalSize?: { width: number; height: number };
  insets?: [number, number, number, number];
}

const MAKERS: { readonly [K in AssetKind]: (raw: any, path: string) => AssetKinds[K] } = {
  json: (raw) => new JsonAsset(raw),
  text: (raw) => new TextAsset(raw),
  binary: (raw) => new BinaryAsset(raw),
  prefab: (raw) => new Prefab(raw),
  texture: ({ width, height, source }: RawPicture) => new Texture(width, height, source),
  spriteFrame: (raw: RawPicture) => makeFrame(raw),
  skeleton: (raw) => new SkeletonData(raw),
  material: (raw, path) => makeMaterial(raw, path),
  audio: (raw) => new AudioClip(raw?.duration ?? 0, raw?.source),
  font: (raw) => Object.assign(new Font(raw?.family ?? ''), { signs: raw?.signs ?? {} }),
  any: (raw) => (raw instanceof Uint8Array ? new BinaryAsset(raw) : new JsonAsset(raw)),
};

/** Loads each path of a kind once, keeps it, and gives the same object to all who ask. */
class Assets {
  /** 'dropped' with each asset that leaves the cache. */
  readonly events = new EventHub();
  private readonly held = new Map<string, Asset>();
  private readonly loading = new Map<string, Loading>();
  private readonly unused = new Set<Asset>();

  /** Loads are waiting for the network to come back. */
  get bOffline(): boolean {
    return !!doors.assets.bOffline;
  }

  /** Answers once and never inside the call, with the asset or with the error. */
  load<K extends AssetKind>(
    path: string,
    kind: K,
    answer?: Answer<AssetKinds[K]>,
    progress?: Progress,
  ): void {
    const key = `${kind}:${path}`;
    const known = this.loading.get(key);
    if (known) {
      if (answer) known.answers.push(answer);
      if (progress) known.progress.push(progress);
      return;
    }
    const loading: Loading = { answers: answer ? [answer] : [], progress: progress ? [progress] : [] };
    this.loading.set(key, loading);
    const finish = (error: Error | null, asset: Asset | null): void => {
      if (this.loading.get(key) !== loading) return;
      this.loading.delete(key);
      if (asset) {
        asset.path = path;
        asset.name ||= path.slice(path.lastIndexOf('/') + 1);
        this.held.set(key, asset);
      }
      for (const one of loading.answers) guard(() => one(error, asset));
    };
    const held = this.held.get(key);
    if (held) {
      setTimeout(() => finish(null, held), 0);
      return;
    }
    doors.assets.load(
      path,
      kind,
      (error, raw) => {
        if (error) finish(error, null);
        else this.make(raw, kind, path, finish);
      },
      (done, total) => {
        for (const one of loading.progress) guard(() => one(done, total));
      },
    );
  }

  /** Loads it for later; the answer carries only the error. */
  preload(path: string, kind: AssetKind, answer?: (error: Error | null) => void): void {
    this.load(path, kind, (error) => answer?.(error));
  }

  /** What is held already, or none. */
  get<K extends AssetKind>(path: string, kind: K): AssetKinds[K] | null {
    return (this.held.get(`${kind}:${path}`) as AssetKinds[K] | undefined) ?? null;
  }

  /** Takes an asset out of the cache; those who hold it can go on using it. */
  drop(asset: Asset): void {
    for (const [key, held] of this.held) {
      if (held !== asset) continue;
      this.held.delete(key);
      this.events.emit('dropped', asset);
    }
  }
  dropPath(path: string, kind: AssetKind): void {
    const asset = this.get(path, kind);
    if (asset) this.drop(asset);
  }

  /** All that is held, with kind and path. */
  forEach(visit: (asset: Asset, kind: AssetKind, path: string) => void): void {
    for (const [key, asset] of [...this.held]) {
      const at = key.indexOf(':');
      visit(asset, key.slice(0, at) as AssetKind, key.slice(at + 1));
    }
  }

  reset(): void {
    this.events.offAll();
    this.held.clear();
    this.loading.clear();
    this.unused.clear();
  }

  /** Called when a count falls back to 0. */
  _noteUnused(asset: Asset): void {
    if (!this.unused.size) frame.atEnd(() => this.dropUnused());
    this.unused.add(asset);
  }

  private dropUnused(): void {
    for (const asset of this.unused) if (asset.refCount === 0) this.drop(asset);
    this.unused.clear();
  }

  private make(raw: unknown, kind: AssetKind, path: string, finish: Answer<Asset>): void {
    let asset: Asset;
    try {
      // A host may hand over a ready asset.
      asset = raw instanceof Asset ? raw : MAKERS[kind](raw, path);
    } catch (error) {
      finish(error instanceof Error ? error : new Error(String(error)), null);
      return;
    }
    if (asset instanceof Prefab) this.loadReferences(asset, finish);
    else if (asset instanceof SkeletonData) this.loadPictures(asset, finish);
    else finish(null, asset);
  }

  /** A prefab is ready once all that it speaks of is there; what cannot be loaded stays away. */
  private loadReferences(prefab: Prefab, finish: Answer<Asset>): void {
    const references = prefab.references;
    let left = references.length;
    if (!left) finish(null, prefab);
    for (const reference of references) {
      this.load(reference.__path__, reference.__kind__ as AssetKind, (error, asset) => {
        if (asset) prefab.assets.set(Prefab.assetKey(reference), asset);
        else console.warn(`Prefab "${prefab.path}" lacks "${reference.__path__}":`, error?.message);
        if (--left === 0) finish(null, prefab);
      });
    }
  }

  private loadPictures(data: SkeletonData, finish: Answer<Asset>): void {
    const shown = data.skins.flatMap((skin) =>
      [...skin.attachments.values()].flatMap((slot) => [...slot.values()]),
    );
    const pictured = shown.filter((attachment) => attachment.form.picture);
    let left = pictured.length;
    if (!left) finish(null, data);
    for (const attachment of pictured) {
      this.load(`${attachment.form.picture}/spriteFrame`, 'spriteFrame', (_error, picture) => {
        attachment.frame = picture;
        if (--left === 0) finish(null, data);
      });
    }
  }
}

function makeFrame(raw: RawPicture): SpriteFrame {
  const texture = raw.source instanceof Texture ? raw.source : new Texture(raw.width, raw.height, raw.source);
  const rect = raw.rect && new Rect(raw.rect.x, raw.rect.y, raw.rect.width, raw.rect.height);
  const size = raw.originalSize && new Size(raw.originalSize.width, raw.originalSize.height);
  const made = new SpriteFrame(texture, rect, size);
  if (raw.insets) made.insets = raw.insets;
  return made;
}

function makeMaterial(raw: Record<string, unknown> | null, path: string): Material {
  const material = new Material(path);
  for (const [name, value] of Object.entries(raw ?? {})) material.setProperty(name, value);
  return material;
}

export const assets = new Assets();
Asset.onUnused = (asset) => assets._noteUnused(asset);
