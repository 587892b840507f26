import type { AssetDoor } from '../engine/doors';
import { MissingAssetError } from '../engine/MissingAssetError';
import { SceneNode } from '../engine/SceneNode';
import type { SkeletonForm } from '../engine/SkeletonData';

/**
 * Assets by path: a document, bytes, `{width, height}` for a picture, `{duration}` for a sound, a node for a prefab.
 * A function makes the asset when it is first asked for. A path that isn't there is an error, but for scenes, which
 * are then empty.
 */
export class HeadlessAssets implements AssetDoor {
  /** Paths asked for, in order. */
  readonly requests: string[] = [];
  /** Makes up every picture, material, sound, prefab and skeleton that is missing. */
  makeUp = false;
  private readonly files: Map<string, unknown>;
  private readonly failing = new Map<string, string>();
  private readonly delays = new Map<string, number>();
  private readonly held = new Map<string, (() => void)[]>();

  constructor(files: Readonly<Record<string, unknown>>) {
    this.files = new Map(Object.entries(files));
  }

  add(path: string, file: unknown): void {
    this.files.set(path, file);
  }
  remove(path: string): void {
    this.files.delete(path);
  }
  fail(path: string, message = `Cannot load ${path}`): void {
    this.failing.set(path, message);
  }
  /** Loads well again, without delay. */
  mend(path: string): void {
    this.failing.delete(path);
    this.delays.delete(path);
  }
  delay(path: string, seconds: number): void {
    this.delays.set(path, seconds);
  }
  /** No answer for this path until `release`: so tests choose the order of answers. */
  hold(path: string): void {
    if (!this.held.has(path)) this.held.set(path, []);
  }
  release(path: string): void {
    const waiting = this.held.get(path) ?? [];
    this.held.delete(path);
    for (const answer of waiting) setTimeout(answer, 0);
  }

  load(path: string, kind: string, answer: (error: Error | null, raw?: unknown) => void): void {
    this.requests.push(path);
    const respond = (): void => {
      const message = this.failing.get(path);
      const raw = message === undefined ? this.find(path, kind) : undefined;
      if (raw !== undefined) answer(null, raw);
      else answer(message === undefined ? new MissingAssetError(path) : new Error(message));
    };
    const waiting = this.held.get(path);
    if (waiting) waiting.push(respond);
    else setTimeout(respond, (this.delays.get(path) ?? 0) * 1000);
  }

  private find(path: string, kind: string): unknown {
    const place = this.files.has(path) ? path : path.replace(/\/(spriteFrame|texture)$/, '');
    let file = this.files.get(place);
    if (typeof file === 'function') {
      file = file();
      this.files.set(place, file);
    }
    if (file !== undefined) return file;
    if (kind === 'bundle') return null;
    if (path.startsWith('scenes/')) return new SceneNode(path.slice('scenes/'.length));
    return this.makeUp ? madeUp(path, kind) : undefined;
  }
}

function madeUp(path: string, kind: string): unknown {
  if (kind === 'spriteFrame' || kind === 'texture') return { width: 64, height: 64 };
  if (kind === 'material') return {};
  if (kind === 'audio') return { duration: 1 };
  if (kind === 'prefab') return new SceneNode(path.slice(path.lastIndexOf('/') + 1));
  if (kind === 'skeleton') return skeletonForm({ id: path });
  return undefined;
}

/** A skeleton of one bone and slot, with the clips named and their seconds. */
export function skeletonForm({
  id = 'skeleton',
  clips = { idle: 1 } as Readonly<Record<string, number>>,
  skins = ['normal'] as readonly string[],
  slots = ['body'] as readonly string[],
} = {}): SkeletonForm {
  const attachments = Object.fromEntries(
    slots.map((slot) => [slot, { [slot]: { shape: 'rect' as const, width: 10, height: 10 } }]),
  );
  return {
    id,
    bones: [{ name: 'root' }],
    slots: slots.map((name) => ({ name, bone: 'root', attachment: name })),
    skins: skins.map((name) => ({ name, attachments })),
    animations: Object.entries(clips).map(([name, duration]) => ({ name, duration })),
  };
}
