/*
 * Lets views be built from package components by running GComponent through packageView, and gives
 * access to the rules for releasing packages. The static methods hold no counts of their own: they
 * read and change the shared packageReferences, so a setting made through one subclass holds for
 * all views. Only bAssetReferenceEnable is kept on the class itself.
 */
import { GComponent } from '../../platform/toolkit/GComponent';
import type { PackageItem } from '../../platform/toolkit/PackageItem';
import { packageReferences } from './packageReferences';
import { packageView } from './packageView';
import { requireResourceLoaded, requireValue } from './requireResourceLoaded';
import type { ViewContext } from './viewTypes';

/** Base of all that is built from a component of a package. */
export class FguiViewBase extends packageView(GComponent) {
  static readonly requireResourceLoaded = requireResourceLoaded;
  static readonly requireAsyncValue = requireValue;
  /** Whether views count the assets that they load. */
  static bAssetReferenceEnable = false;

  constructor(context?: ViewContext | null) {
    super(context);
  }

  /** How many live views hold each package. */
  static get _countGUIPackageReference(): Record<string, number> {
    // A fresh copy with each read, so changing it leaves the real counts alone.
    return Object.fromEntries(packageReferences.counts);
  }
  static get bRealAutoReleaseGUIPackage(): boolean {
    return packageReferences.releaseAll;
  }
  static set bRealAutoReleaseGUIPackage(on: boolean) {
    packageReferences.releaseAll = on;
  }
  /** Releases packages that no view holds; those listed stay for good. */
  static openGUIPackageAutoRelease(paths: readonly string[]): void {
    // Listing paths also switches the release on; paths from earlier calls stay listed.
    packageReferences.enabled = true;
    for (const path of paths) packageReferences.lasting.set(path, true);
  }
  static letPackageNotAutoRelease(path: string, keep = true): void {
    // Overrides an earlier setting for the path; with keep = false the entry remains, holding
    // false.
    packageReferences.lasting.set(path, keep);
  }
  static markOutKeepGUIPackage(paths: readonly string[]): void {
    // Marks add up over several calls, and nothing in this class takes one back.
    for (const path of paths) packageReferences.kept.add(path);
  }
  static swapGUIPackageAutoRelease(on: boolean): void {
    packageReferences.enabled = on;
  }
  static isGUIPackageAutoRelease(): boolean {
    return packageReferences.enabled;
  }
  static swapAssetReferenceEnable(on: boolean): void {
    // Names the class instead of using this, so a call through a subclass does not create a second
    // flag there.
    FguiViewBase.bAssetReferenceEnable = on;
  }
  static addPackageReference(item: PackageItem | undefined): void {
    packageReferences.add(item);
  }
  static remPackageReference(item: PackageItem | undefined): void {
    packageReferences.remove(item);
  }
  static addPackageReferenceByName(name: string): void {
    packageReferences.addByName(name);
  }
  static remPackageReferenceByName(name: string): void {
    packageReferences.removeByName(name);
  }
  static remPackageNoneReferenced(): void {
    packageReferences.removeUnreferenced();
  }
  static preloadPackageNoneReferenced(): void {
    packageReferences.preloadUnreferenced();
  }
}
