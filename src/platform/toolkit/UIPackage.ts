import { assets } from '../engine/assets';
import type { JsonAsset } from '../engine/dataAssets';
import { guard } from '../engine/guard';
import type { SpriteFrame } from '../engine/SpriteFrame';
import type { GObject } from './GObject';
import { GUIObjectFactory } from './GUIObjectFactory';
import type { AssetForm, ChildForm, ComponentForm, PackageForm } from './PackageForm';
import { PackageItem, type PackageOwner } from './PackageItem';
import { findItem, hasBindings, items, loaded } from './packages';

type Answer = (error: Error | null) => void;

const loading = new Map<string, Answer[]>();
const SOUND_OR_FONT = { sound: 'audio', font: 'font' } as const;

/** A package of components and pictures, loaded as a whole. */
export class UIPackage implements PackageOwner {
  readonly name: string;
  readonly id: string;
  readonly dependencies: readonly { readonly name: string }[];
  readonly items: readonly PackageItem[];

  private constructor(
    /** Where it was loaded from. */
    readonly path: string,
    form: PackageForm,
  ) {
    this.name = form.name;
    this.id = form.id ?? form.name;
    this.dependencies = dependenciesOf(form).map((name) => ({ name }));
    this.items = form.items.map((item) => new PackageItem(this, item));
  }

  /** The item at an address, at once; none when its package is not loaded. */
  static getItemByURL(url: string | undefined | null): PackageItem | undefined {
    return url ? findItem(url) : undefined;
  }
  static getByName(name: string): UIPackage | undefined {
    return loaded.get(name);
  }
  static createObjectFromURL(url: string): GObject | undefined {
    return GUIObjectFactory.fromUrl(url);
  }
  static createObject(packageName: string, itemName: string): GObject | undefined {
    return GUIObjectFactory.fromUrl(`ui://${packageName}/${itemName}`);
  }

  /** Takes a package that is at hand. */
  static add(form: PackageForm, path = `fgui/${form.name}`): UIPackage {
    UIPackage.removePackage(form.name);
    const made = new UIPackage(path, form);
    loaded.set(made.name, made);
    for (const item of made.items) {
      items.set(item.url, item);
      items.set(item.idUrl, item);
    }
    return made;
  }

  /** From a resource path such as "fgui/base"; its pictures, fonts and sounds are then there too. */
  static loadPackage(path: string, answer?: Answer): void {
    const waiting = loading.get(path);
    if (waiting) {
      if (answer) waiting.push(answer);
      return;
    }
    const answers = answer ? [answer] : [];
    loading.set(path, answers);
    const finish: Answer = (error) => {
      loading.delete(path);
      for (const one of answers) guard(() => one(error));
    };
    const name = path.slice(path.lastIndexOf('/') + 1);
    if (loaded.has(name)) {
      setTimeout(() => finish(null), 0);
      return;
    }
    assets.load(path, 'json', (error, asset) => {
      if (asset) {
        assets.drop(asset);
        try {
          loadAssets(UIPackage.add((asset as JsonAsset).json, path), () => finish(null));
        } catch (fault) {
          finish(fault as Error);
        }
        return;
      }
      if (!hasBindings()) {
        finish(error ?? new Error(`No package at ${path}`));
        return;
      }
      console.warn(`No layouts at ${path}: its views are built from their bindings`);
      UIPackage.add({ name, items: [] }, path);
      finish(null);
    });
  }

  /** The package, and all that it depends on. */
  static loadPackageAndDependPackageFromResource(folder: string, name: string, answer?: Answer): void {
    const asked = new Set<string>();
    let left = 0;
    let failure: Error | null = null;
    const ask = (wanted: string, needed: boolean) => {
      if (asked.has(wanted)) return;
      asked.add(wanted);
      left++;
      UIPackage.loadPackage(`${folder}/${wanted}`, (error) => {
        if (error && needed) failure = error;
        else if (error) console.warn(`Package "${name}" lacks "${wanted}":`, error.message);
        for (const dependency of loaded.get(wanted)?.dependencies ?? []) ask(dependency.name, false);
        if (--left === 0) answer?.(failure);
      });
    };
    ask(name, true);
  }

  /** Also forgets what is being loaded. */
  static removeAllPackages(): void {
    loading.clear();
    for (const name of [...loaded.keys()]) UIPackage.removePackage(name);
  }
  /** What is shown of it stays on the screen. */
  static removePackage(name: string): void {
    const old = loaded.get(name);
    if (!old) return;
    loaded.delete(name);
    const prefix = `ui://${name}/`;
    for (const url of [...items.keys()]) if (url.startsWith(prefix)) items.delete(url);
    for (const item of old.items) {
      items.delete(item.idUrl);
      for (const asset of [item.asset, ...item.frames]) asset?.decRef();
    }
  }
}

function loadAssets(owner: UIPackage, done: () => void): void {
  let left = 1;
  const finish = () => {
    if (--left === 0) done();
  };
  for (const item of owner.items) {
    const { file, frames, kind } = item.form as AssetForm;
    if (item.kind === 'component' || (!file && !frames)) continue;
    if (kind === 'sound' || kind === 'font') {
      left++;
      assets.load(file!, SOUND_OR_FONT[kind], (_error, asset) => {
        item.asset = asset?.addRef();
        finish();
      });
      continue;
    }
    const paths = frames ?? [file!];
    const pictures: SpriteFrame[] = [];
    paths.forEach((path, index) => {
      left++;
      assets.load(`${path}/spriteFrame`, 'spriteFrame', (_error, picture) => {
        if (picture) {
          picture.addRef();
          const { slice } = item.form as AssetForm;
          if (slice) picture.insets = slice;
          pictures[index] = picture;
          if (frames) item.frames = pictures.filter(Boolean);
          else item.asset = picture;
        }
        finish();
      });
    });
  }
  finish();
}

/** Those that it names, and those whose addresses its components use. */
function dependenciesOf(form: PackageForm): string[] {
  const names = new Set(form.dependencies);
  const look = (child: ChildForm): void => {
    for (const url of [child.src, child.url, child.icon, child.row, child.font]) {
      const name = /^ui:\/\/([^/]+)\//.exec(url ?? '')?.[1];
      if (name) names.add(name);
    }
    child.children?.forEach(look);
  };
  for (const item of form.items) (item as ComponentForm).children?.forEach(look);
  names.delete(form.name);
  return [...names];
}
