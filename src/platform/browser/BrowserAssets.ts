import type { AssetDoor } from '../engine/doors';
import { downloader } from '../engine/downloader';
import { MissingAssetError } from '../engine/MissingAssetError';
import { Texture } from '../engine/Texture';
import type { Manifest, ManifestEntry } from './Manifest';
import { missingPicture } from './missingPicture';
import { rasterise } from './rasterise';

type Answer = (error: Error | null, raw?: unknown) => void;
type Progress = (done: number, total: number) => void;

/** Tries of a download before the server counts as broken, or the network as gone. */
const TRIES = 3;
const PAUSE_MS = 300;
const LONGEST_PAUSE_MS = 2000;

/**
 * Loads the packed content over the network. A download that the network fails is tried until the network is back:
 * those who ask for a ground, a figure or a package ask only once.
 */
export class BrowserAssets implements AssetDoor {
  private stalledDownloads = 0;
  private runningFetches = 0;
  private readonly waitingFetches: (() => void)[] = [];
  private manifest: Promise<Manifest> | null = null;
  private readonly pictures = new Map<string, WeakRef<LoadingPicture>>();

  constructor(
    /** Folder of the content. */
    private readonly base: string,
    private readonly decodeSound: (bytes: ArrayBuffer) => Promise<AudioBuffer>,
  ) {}

  get bOffline(): boolean {
    return this.stalledDownloads > 0;
  }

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
    const found = lookUp(await (this.manifest ??= this.loadManifest()), name);
    if (!found) return standIn(name, kind);
    if (isPicture) return this.picture(found, kind);
    const file = await this.download(found.file, progress);
    switch (kind) {
      case 'text':
        return file.text();
      case 'binary':
        return new Uint8Array(await file.arrayBuffer());
      case 'audio': {
        const source = await this.decodeSound(await file.arrayBuffer());
        return { duration: source.duration, source };
      }
      case 'any':
        return found.file.endsWith('.json')
          ? JSON.parse(await file.text())
          : new Uint8Array(await file.arrayBuffer());
      default:
        return JSON.parse(await file.text());
    }
  }

  private async loadManifest(): Promise<Manifest> {
    try {
      return JSON.parse(await (await this.download('manifest.json')).text());
    } catch (error) {
      this.manifest = null;
      throw error;
    }
  }

  /** Parts of one picture share its texture. */
  private async picture({ file, size, place }: FoundAsset, kind: string): Promise<unknown> {
    let loading = this.pictures.get(file)?.deref();
    if (!loading) {
      const source = this.download(file)
        .then(decodeImage)
        .then((image) => (size ? rasterise(image, size) : image));
      loading = { texture: source.then((one) => new Texture(...(size ?? [one.width, one.height]), one)) };
      this.pictures.set(file, new WeakRef(loading));
      loading.texture.catch(() => this.pictures.delete(file));
    }
    const texture = await loading.texture;
    // The entry in `pictures` has to last for as long as its texture is in use.
    holders.set(texture, loading);
    if (kind === 'texture') return texture;
    const { width, height } = texture;
    const frame = { width, height, source: texture };
    if (!place) return frame;
    const [x, y, partWidth, partHeight, ...insets] = place;
    return {
      ...frame,
      rect: { x, y, width: partWidth, height: partHeight },
      insets: insets.length ? insets : undefined,
    };
  }

  /** None when the network fails. */
  private async fetchInTurn(url: string, progress?: Progress): Promise<Blob | number | null> {
    while (this.runningFetches >= downloader.maxConcurrency)
      await new Promise<void>((wake) => this.waitingFetches.push(wake));
    this.runningFetches++;
    const answer = await fetchWhole(url, progress).catch(() => null);
    this.runningFetches--;
    for (const wake of this.waitingFetches.splice(0)) wake();
    return answer;
  }

  private async download(file: string, progress?: Progress): Promise<Blob> {
    const url = this.base + file;
    let bStalled = false;
    let serverFaults = 0;
    try {
      for (let attempt = 1; ; attempt++) {
        const answer = await this.fetchInTurn(url, progress);
        if (answer instanceof Blob) return answer;
        if (answer && (answer < 500 || ++serverFaults >= TRIES)) throw new Error(`${url}: ${answer}`);
        if (!bStalled && attempt >= TRIES) {
          bStalled = true;
          if (this.stalledDownloads++ === 0) console.warn(`${url} waits for the network`);
        }
        await new Promise((resolve) => setTimeout(resolve, Math.min(PAUSE_MS * attempt, LONGEST_PAUSE_MS)));
      }
    } finally {
      if (bStalled) this.stalledDownloads--;
    }
  }
}

interface LoadingPicture {
  texture: Promise<Texture>;
}
const holders = new WeakMap<Texture, LoadingPicture>();

interface FoundAsset extends Pick<ManifestEntry, 'size'> {
  /** The whole name of the file, as it is downloaded. */
  file: string;
  /** Where the picture lies in the file, when it is only a part of it. */
  place?: readonly number[];
}

function lookUp(manifest: Manifest, name: string): FoundAsset | null {
  const entryOf = (path: string) => (Object.hasOwn(manifest, path) ? manifest[path] : undefined);
  const own = entryOf(name);
  if (own) return { file: name + own.file, size: own.size };
  for (let end = name.lastIndexOf('/'); end > 0; end = name.lastIndexOf('/', end - 1)) {
    const path = name.slice(0, end);
    const { file, size, parts } = entryOf(path) ?? {};
    const part = name.slice(end + 1);
    if (parts && Object.hasOwn(parts, part)) return { file: path + file, size, place: parts[part] };
  }
  return null;
}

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

async function decodeImage(file: Blob): Promise<HTMLImageElement> {
  const url = URL.createObjectURL(file);
  try {
    return await loadImage(url);
  } finally {
    URL.revokeObjectURL(url);
  }
}

/** The file, or the status with which the server refuses it. Rejects when the network fails, also half way. */
async function fetchWhole(url: string, progress?: Progress): Promise<Blob | number> {
  const response = await fetch(url);
  if (!response.ok) return response.status;
  const total = Number(response.headers.get('content-length')) || 0;
  if (!progress || !response.body || !total) return response.blob();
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
  return new Blob(parts);
}
