import { GLoader } from '../../platform/toolkit/GLoader';
import type { PackageItem } from '../../platform/toolkit/PackageItem';
import { UIPackage } from '../../platform/toolkit/UIPackage';

const FOLDER = 'fgui';
const pathOf = (name: string): string => `${FOLDER}/${name}`;

/** Which packages live views hold. One that no view holds is released, unless it is marked to stay. */
export const packageReferences = {
  /** Counting is on. */
  enabled: false,
  /** Packages that stay after their last view are released too. */
  releaseAll: false,
  counts: new Map<string, number>(),
  /** By path: never released. */
  lasting: new Map<string, boolean>(),
  /** By path: they stay until a battle begins. */
  kept: new Set<string>(),

  add(item: PackageItem | undefined): void {
    for (const name of namesOf(item)) this.addByName(name);
  },
  remove(item: PackageItem | undefined): void {
    for (const name of namesOf(item)) this.removeByName(name);
  },
  addByName(name: string): void {
    if (this.enabled) this.counts.set(name, (this.counts.get(name) ?? 0) + 1);
  },
  removeByName(name: string): void {
    const count = this.counts.get(name);
    if (!this.enabled || !count) return;
    this.counts.set(name, count - 1);
    if (count > 1 || this.lasting.get(pathOf(name))) return;
    if (this.releaseAll || !this.kept.has(pathOf(name))) UIPackage.removePackage(name);
  },

  /** Frees all that no view holds, also what is kept outside battles. */
  removeUnreferenced(): void {
    if (!this.enabled) return;
    for (const [name, count] of this.counts) {
      if (!count && !this.lasting.get(pathOf(name))) UIPackage.removePackage(name);
    }
  },
  /** Brings back what is kept outside battles. */
  preloadUnreferenced(): void {
    if (!this.enabled) return;
    for (const [name, count] of this.counts) {
      if (!count && this.kept.has(pathOf(name)) && !UIPackage.getByName(name))
        UIPackage.loadPackage(pathOf(name));
    }
  },
};

function namesOf(item: PackageItem | undefined): string[] {
  return item ? [item.owner.name, ...item.owner.dependencies.map(({ name }) => name)] : [];
}

// Loaders hold the packages that they brought in.
GLoader.onPackageHeld = (name, held) => {
  if (held) packageReferences.addByName(name);
  else packageReferences.removeByName(name);
};
