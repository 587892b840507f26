import { type DigestKind, nativeFiles } from '../../platform/engine/nativeFiles';

export interface Patch {
  pid: number;
  hash?: string;
  size?: number;
}

/** Has the same form in the package and on the patch host. */
export interface PatchInfo {
  P_ID?: number | string;
  CHANNEL?: string;
  HOST?: string;
  /** The host of the archives, if that is another. */
  HOST_CDN?: string;
  PATCH_PATH?: string;
  APP?: string;
  PATCH_LIST?: Patch[];
}

/** By the length of a digest in hex. */
const DIGEST_KINDS: Readonly<Record<number, DigestKind>> = { 32: 'md5', 40: 'sha1', 64: 'sha256' };

/** 0 for what is no whole number. */
export const wholeOf = (value: unknown): number => Number.parseInt(String(value), 10) || 0;

/** Throws for a text that is no JSON, and gives null for JSON that holds no object. */
export function parsePatchInfo(text: string): PatchInfo | null {
  const info = JSON.parse(text);
  return typeof info === 'object' ? info : null;
}

/** The address ends in "/". */
export function folderUrlOf(host: unknown, { PATCH_PATH, APP, CHANNEL }: PatchInfo): string {
  const url = [host, PATCH_PATH, APP, CHANNEL, ''].join('/');
  return url.startsWith('http') ? url : `http://${url}`;
}

/** The patches keep the order of the list, which need not be that of their ids. */
export function patchesAbove(level: number, { PATCH_LIST }: PatchInfo): Patch[] {
  const listed = Array.isArray(PATCH_LIST) ? PATCH_LIST : [];
  return listed.map((patch) => ({ ...patch, pid: wholeOf(patch?.pid) })).filter(({ pid }) => pid > level);
}

export const sizeOf = (patches: readonly Patch[]): number =>
  patches.reduce((sum, { size }) => sum + (Number(size) || 0), 0);

/** A patch without a hash matches no archive: its code would run unchecked. */
export function matchesHash(archive: Uint8Array, { hash }: Patch): boolean {
  const wanted = typeof hash === 'string' ? hash.toLowerCase() : '';
  const kind = DIGEST_KINDS[wanted.length];
  return !!kind && nativeFiles.digest(kind, archive) === wanted;
}
