import { unzipSync } from 'fflate';
import { guard } from './guard';
import { nativeFiles } from './nativeFiles';

export const PATCH_EVENT = {
  NEW_VERSION_FOUND: 3,
  UPDATE_PROGRESSION: 5,
  ASSET_UPDATED: 6,
  ERROR_UPDATING: 7,
  UPDATE_FINISHED: 8,
  UPDATE_FAILED: 9,
  ERROR_DECOMPRESS: 10,
} as const;

export interface PatchEvent {
  name: keyof typeof PATCH_EVENT;
  code: number;
  /** From 0 to 1. */
  byteShare: number;
  fileShare: number;
}

export interface PatchPlan {
  /** The address of the archive's folder, ending in "/". */
  packageUrl: string;
  archive: string;
  /** The folder that it is unpacked into, ending in "/". */
  storagePath: string;
  /** Asked before anything is unpacked. */
  verify(archive: Uint8Array): boolean;
}

/** Downloads one archive and unpacks it. It works, and tells of it, only inside `update`. */
export class PatchAssets {
  onEvent: ((event: PatchEvent) => void) | null = null;
  private step: (() => void) | null = () => this.begin();
  private giveUp: (() => void) | undefined;
  private byteShare = 0;

  constructor(private readonly plan: PatchPlan) {}

  update(): void {
    const { step } = this;
    this.step = null;
    step?.();
  }

  release(): void {
    this.onEvent = this.step = null;
    this.giveUp?.();
  }

  private begin(): void {
    const { packageUrl, archive } = this.plan;
    this.tell('NEW_VERSION_FOUND');
    this.giveUp = nativeFiles.download(
      packageUrl + archive,
      (share) => {
        this.byteShare = share;
        this.step ??= () => this.tell('UPDATE_PROGRESSION');
      },
      (bytes) => {
        this.step = () => this.take(bytes);
      },
    );
  }

  private take(archive: Uint8Array | null): void {
    if (!archive || !this.plan.verify(archive)) {
      this.tell('ERROR_UPDATING');
      return;
    }
    const files = unpack(archive);
    if (!files) this.tell('ERROR_DECOMPRESS');
    else if (!install(files, this.plan.storagePath)) this.tell('UPDATE_FAILED');
    else {
      this.tell('ASSET_UPDATED', 1);
      this.tell('UPDATE_FINISHED', 1);
    }
  }

  private tell(name: PatchEvent['name'], fileShare = 0): void {
    this.onEvent?.({ name, code: PATCH_EVENT[name], byteShare: this.byteShare, fileShare });
  }
}

type Files = (readonly [name: string, bytes: Uint8Array])[];

/** None for an archive that is damaged, or that has an entry whose name leads out of the folder. */
function unpack(archive: Uint8Array): Files | null {
  let files: Files;
  try {
    files = Object.entries(unzipSync(archive)).map(([name, bytes]) => [name.replaceAll('\\', '/'), bytes]);
  } catch (error) {
    console.warn('The patch cannot be unpacked:', error);
    return null;
  }
  const leaves = (name: string): boolean => /^\/|[:\0]/.test(name) || name.split('/').includes('..');
  return files.some(([name]) => leaves(name)) ? null : files.filter(([name]) => !name.endsWith('/'));
}

/**
 * Everything is written beside the folder first, so that a full disk leaves no half of a patch in it. The files that
 * the patch replaces are put aside, and go back if one of the moves fails.
 */
function install(files: Files, storagePath: string): boolean {
  const staging = `${storagePath.slice(0, -1)}_temp/`;
  const moved: [from: string, to: string][] = [];
  const move = (from: string, to: string): void => {
    nativeFiles.move(from, to);
    moved.unshift([from, to]);
  };
  try {
    for (const [name, bytes] of files) nativeFiles.write(`${staging}new/${name}`, bytes);
    for (const [name] of files) {
      if (nativeFiles.exists(storagePath + name)) move(storagePath + name, `${staging}old/${name}`);
      move(`${staging}new/${name}`, storagePath + name);
    }
    return true;
  } catch (error) {
    console.warn('The patch cannot be written:', error);
    for (const [from, to] of moved) guard(() => nativeFiles.move(to, from));
    return false;
  } finally {
    guard(() => nativeFiles.removeFolder(staging));
  }
}
