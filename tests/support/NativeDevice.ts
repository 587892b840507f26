import { createHash } from 'node:crypto';
import { posix } from 'node:path';
import { strFromU8, strToU8, zipSync } from 'fflate';
import type { Patch } from '../../src/login/update/patchList';
import type { DigestKind, NativeFiles } from '../../src/platform/engine/nativeFiles';

/** A phone's files in memory, and the host that it downloads archives from. A download takes two seconds, and tells its last progress after its answer. */
export class NativeDevice {
  readonly files = new Map<string, Uint8Array>();
  /** By their addresses. */
  readonly archives = new Map<string, Uint8Array>();
  readonly downloads: string[] = [];
  restarts = 0;
  /** The disk is full after so many more files. */
  room = Number.POSITIVE_INFINITY;

  /** No file can be moved to this path. */
  blocked = '';

  readonly native: NativeFiles = {
    writablePath: '/data',
    exists: (path) => this.under(path).length > 0,
    readText: (path) => (this.files.has(path) ? strFromU8(this.files.get(path)!) : null),
    createFolder: () => true,
    removeFolder: (path) => {
      for (const file of this.under(path)) this.files.delete(file);
    },
    write: (path, bytes) => {
      if (this.room-- <= 0) throw new Error('The disk is full');
      this.files.set(posix.normalize(path), bytes);
    },
    move: (from, to) => {
      if (to === this.blocked || !this.files.has(posix.normalize(from)))
        throw new Error('The file cannot be moved');
      this.files.set(posix.normalize(to), this.files.get(posix.normalize(from))!);
      this.files.delete(posix.normalize(from));
    },
    digest: (kind, bytes) => createHash(kind).update(bytes).digest('hex'),
    download: (url, progress, answer) => {
      this.downloads.push(url);
      const timers = [
        setTimeout(() => progress(0.5), 1000),
        setTimeout(() => {
          answer(this.archives.get(url) ?? null);
          progress(1);
        }, 2000),
      ];
      return () => timers.forEach(clearTimeout);
    },
    restart: () => void this.restarts++,
  };

  put(path: string, text: string): void {
    this.files.set(path, strToU8(text));
  }

  /** Puts an archive of these texts, or these very bytes, on the host, and answers its line for the list. */
  publish(
    folderUrl: string,
    pid: number,
    content: Record<string, string> | Uint8Array,
    kind: DigestKind = 'md5',
  ): Patch {
    const archive =
      content instanceof Uint8Array
        ? content
        : zipSync(Object.fromEntries(Object.entries(content).map(([name, text]) => [name, strToU8(text)])));
    this.archives.set(`${folderUrl}${pid}.zip`, archive);
    return { pid, size: archive.length, hash: this.native.digest(kind, archive) };
  }

  /** Every file outside the package, with its text. */
  written(): Record<string, string> {
    return Object.fromEntries(this.under('/').map((path) => [path, strFromU8(this.files.get(path)!)]));
  }

  private under(path: string): string[] {
    const folder = path.endsWith('/') ? path : `${path}/`;
    return [...this.files.keys()].filter((file) => file === path || file.startsWith(folder));
  }
}
