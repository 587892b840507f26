export type DigestKind = 'md5' | 'sha1' | 'sha256';

/** What a native build can do with files. A path without a folder of the device in front is one of the package. */
export interface NativeFiles {
  /** The folder that the game may write in. */
  writablePath: string;
  exists(path: string): boolean;
  /** None when it cannot be read. */
  readText(path: string): string | null;
  /** With the folders above it; false when that fails. */
  createFolder(path: string): boolean;
  /** With all that is in it. */
  removeFolder(path: string): void;
  /** Makes the folders on the way, as `move` does. Both throw when they fail. */
  write(path: string, bytes: Uint8Array): void;
  /** Replaces a file that is already there. */
  move(from: string, to: string): void;
  /** In lower-case hex. */
  digest(kind: DigestKind, bytes: Uint8Array): string;
  /** Answers once and never inside the call: with no bytes when it fails or stalls. Returns what gives it up. */
  download(
    url: string,
    progress: (share: number) => void,
    answer: (bytes: Uint8Array | null) => void,
  ): () => void;
  /** Runs the program again from its start scene, with the files of the patch folder ahead of the package's. */
  restart(): void;
}

function none(): never {
  throw new Error('No native files');
}

/** Filled by the host of a native build. */
export const nativeFiles: NativeFiles = {
  writablePath: '',
  exists: () => false,
  readText: () => null,
  createFolder: () => false,
  removeFolder: none,
  write: none,
  move: none,
  digest: none,
  download: none,
  restart: none,
};
