import type { AssetDoor } from '../engine/doors';
import { MissingAssetError } from '../engine/MissingAssetError';
import { Texture } from '../engine/Texture';
import type { Manifest, ManifestEntry } from './Manifest';
import { missingPicture } from './missingPicture';
import { rasterise } from './rasterise';

type Answer = (error: Error | null, raw?: unknown) => void;
type Progress = (done: number, total: number) => void;

/** Tries of a download before it counts as failed. */
const TRIES = 3;

/** Loads the packed content over the network. */
export class BrowserAssets implements AssetDoor {
  private manifest: Promise<Manifest> | null = null;
  private readonly pictures = new Map<string, WeakRef<LoadingPicture>>();

  constructor(
    /** Folder of the content. */
    private readonly base: string,
    private readonly decodeSound: (bytes: ArrayBuffer) => Promise<AudioBuffer>,
  ) {}

  load(path: string, kind: string, answer: Answer, progress?: Progress): void {
    this.find(path, kind, progress).then(
      // Outside the promise, so that what the program throws is not taken for a failed load.
      (raw) => setTimeout(() => answer(null, raw), 0),
      (error) => setTimeout(() => answer(error instanceof Error ? error : new Error(String(error))), 0),
    );
  }

  private async find(path: string, kind: string, progress?: Progress): Promise<unknown> {
    if (kind === 'bundle') return null;
    const name = path.replace(/\/(spriteFrame|texture)$/, '');
    const isPicture = kind === 'spriteFrame' || kind === 'texture';
    if (isPicture && /^(https?:|data:)/.test(name)) return pictureOf(await loadImage(name));
    const { assets } = await (this.manifest ??= this.loadManifest());
    const entry = Object.hasOwn(assets, name) ? assets[name] : null;
    if (!entry) return standIn(name, kind);
    if (isPicture) return this.picture(entry, kind);
    const response = await fetchAgain(this.base + entry.file, progress);
    switch (kind) {
      case 'text':
        return response.text();
      case 'binary':
        return new Uint8Array(await response.arrayBuffer());
      case 'audio': {
        const source = await this.decodeSound(await response.arrayBuffer());
        return { duration: source.duration, source };
      }
      case 'any':
        return entry.file.endsWith('.json') ? response.json() : new Uint8Array(await response.arrayBuffer());
      default:
        return response.json();
    }
  }

  private async loadManifest(): Promise<Manifest> {
    try {
      return await (await fetchAgain(`${this.base}manifest.json`)).json();
    } catch (error) {
      this.manifest = null;
      throw error;
    }
  }

  /** Parts of one picture share its texture. */
  private async picture({ file, size, rect, insets }: ManifestEntry, kind: string): Promise<unknown> {
    let loading = this.pictures.get(file)?.deref();
    if (!loading) {
      const source = loadImage(this.base + file).then((image) => (size ? rasterise(image, size) : image));
      loading = { texture: source.then((one) => new Texture(...(size ?? [one.width, one.height]), one)) };
      this.pictures.set(file, new WeakRef(loading));
      loading.texture.catch(() => this.pictures.delete(file));
    }
    const texture = await loading.texture;
    // As long as the texture lives, so does the way to it.
    holders.set(texture, loading);
    if (kind === 'texture') return texture;
    const { width, height } = texture;
    return {
      width,
      height,
      source: texture,
      rect: rect && { x: rect[0], y: rect[1], width: rect[2], height: rect[3] },
      insets,
    };
  }
}

interface LoadingPicture {
  texture: Promise<Texture>;
}
const holders = new WeakMap<Texture, LoadingPicture>();

/** In place of what the content lacks; not everything can be made up. */
function standIn(name: string, kind: string): unknown {
  if (kind === 'spriteFrame' || kind === 'texture') return pictureOf(missingPicture(name));
  if (kind === 'material') return {};
  if (kind === 'font') return { family: '' };
  throw new MissingAssetError(name);
}

function pictureOf(source: HTMLImageElement | HTMLCanvasElement): unknown {
  return { width: source.width, height: source.height, source };
}

async function loadImage(url: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = url;
  await image.decode();
  return image;
}

async function fetchAgain(url: string, progress?: Progress): Promise<Response> {
  for (let attempt = 1; ; attempt++) {
    try {
      const response = await fetch(url);
      if (response.ok) return progress ? await counted(response, progress) : response;
      if (response.status < 500 || attempt >= TRIES) throw new NotThere(`${url}: ${response.status}`);
    } catch (error) {
      if (error instanceof NotThere || attempt >= TRIES) throw error;
    }
    await new Promise((resolve) => setTimeout(resolve, 300 * attempt));
  }
}
class NotThere extends Error {}

/** The same answer, after telling how it came in. */
async function counted(response: Response, progress: Progress): Promise<Response> {
  const total = Number(response.headers.get('content-length')) || 0;
  if (!response.body || !total) return response;
  const parts: Uint8Array<ArrayBuffer>[] = [];
  let done = 0;
  const reader = response.body.getReader();
  for (;;) {
    const { done: over, value } = await reader.read();
    if (over) break;
    parts.push(value);
    done += value.length;
    // A packed answer unpacks to more than was announced.
    progress(Math.min(done, total), total);
  }
  return new Response(new Blob(parts));
}
