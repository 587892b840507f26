import { assets } from '../engine/assets';
import { guard } from '../engine/guard';
import type { SpriteFrame } from '../engine/SpriteFrame';
import type { GObject } from './GObject';
import { GUIObjectFactory } from './GUIObjectFactory';
import type { AssetForm, ChildForm, ComponentForm, PackageForm } from './PackageForm';
import { PackageItem, type PackageOwner } from './PackageItem';
import { items, loaded, packageNameOf } from './packages';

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
    return url ? items.get(url) : undefined;
  }
  static getByName(name: string): UIPackage | undefined {
    return loaded.get(name);
  }
  static createObjectFromURL(url: string): GObject | undefined {
    return GUIObjectFactory.fromUrl(url);
  }

  /** Whether a package is there with all that it needs, however indirectly. */
  static isComplete(name: string): boolean {
    return neededBy(name).every((needed) => loaded.has(needed));
  }

  /** Takes a package that is at hand. */
  static add(form: PackageForm, path = `fgui/${form.name}`): UIPackage {
    return new UIPackage(path, form).publish();
  }

  /** From a resource path such as "fgui/base". Nobody finds it before its pictures, fonts and sounds are there too. */
  static loadPackage(path: string, answer?: Answer): void {
    const waiting = loading.get(path);
    if (waiting) {
      if (answer) waiting.push(answer);
      return;
    }
    const name = path.slice(path.lastIndexOf('/') + 1);
    if (loaded.has(name)) {
      // Before the answer the package may be unloaded, along with its last view.
      setTimeout(
        () => (loaded.has(name) ? guard(() => answer?.(null)) : UIPackage.loadPackage(path, answer)),
        0,
      );
      return;
    }
    const answers = answer ? [answer] : [];
    loading.set(path, answers);
    const finish: Answer = (error) => {
      loading.delete(path);
      for (const one of answers) guard(() => one(error));
    };
    assets.load(path, 'json', (error, asset) => {
      if (asset) {
        assets.drop(asset);
        UIPackage.unpack(asset.json, path, finish);
      } else finish(error);
    });
  }

  /** The package, and all that it depends on. Only its own failure is an error: the others leave gaps in its views. */
  static loadPackageAndDependPackageFromResource(folder: string, name: string, answer?: Answer): void {
    const pending = new Set<string>();
    const failures = new Map<string, Error>();
    const ask = (wanted: string): void => {
      if (pending.has(wanted) || failures.has(wanted)) return;
      pending.add(wanted);
      UIPackage.loadPackage(`${folder}/${wanted}`, (error) => {
        pending.delete(wanted);
        if (!loaded.has(wanted)) failures.set(wanted, error ?? new Error(`No package "${wanted}"`));
        if (error && wanted !== name) console.warn(`Package "${name}" lacks "${wanted}":`, error.message);
        // Looked up after every load: while one package is on the way, another may go with its last view.
        for (const needed of neededBy(name)) if (!loaded.has(needed)) ask(needed);
        if (!pending.size) answer?.(failures.get(name) ?? null);
      });
    };
    ask(name);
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

  private static unpack(form: PackageForm, path: string, answer: Answer): void {
    let made: UIPackage;
    try {
      made = new UIPackage(path, form);
    } catch (fault) {
      answer(fault as Error);
      return;
    }
    loadAssets(made, () => {
      made.publish();
      answer(null);
    });
  }

  private publish(): this {
    UIPackage.removePackage(this.name);
    loaded.set(this.name, this);
    for (const item of this.items) {
      items.set(item.url, item);
      items.set(item.idUrl, item);
    }
    return this;
  }
}

/** A package and all that it depends on, as far as those that are loaded tell. */
function neededBy(name: string): string[] {
  const names = new Set([name]);
  for (const one of names)
    for (const dependency of loaded.get(one)?.dependencies ?? []) names.add(dependency.name);
  return [...names];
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

/** The packages that the form names, and those whose addresses its components use. */
function dependenciesOf(form: PackageForm): string[] {
  const names = new Set(form.dependencies);
  const look = (child: ChildForm): void => {
    const bars =
      typeof child.scroll === 'object' ? [child.scroll.verticalBar, child.scroll.horizontalBar] : [];
    for (const url of [child.src, child.url, child.icon, child.row, child.font, ...bars]) {
      const name = packageNameOf(url);
      if (name) names.add(name);
    }
    child.children?.forEach(look);
  };
  for (const { scroll, children } of form.items as ComponentForm[]) look({ scroll, children });
  names.delete(form.name);
  return [...names];
}
