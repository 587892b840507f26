import type { PackageItem } from './PackageItem';
import type { UIPackage } from './UIPackage';

/** Every loaded package, and each of its items under both addresses. */
export const loaded = new Map<string, UIPackage>();
export const items = new Map<string, PackageItem>();

/** The package in an address made of names, "ui://package/item"; none for any other text. */
export function packageNameOf(url: string | undefined): string | undefined {
  return /^ui:\/\/([^/]+)\/./.exec(url ?? '')?.[1];
}
