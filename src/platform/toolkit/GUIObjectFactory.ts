import type { GObject } from './GObject';
import { classOfKind, extensions, type ObjectClass, type ObjectKind } from './kinds';
import type { ChildPlan } from './layoutOf';
import type { ComponentForm } from './PackageForm';
import type { PackageItem } from './PackageItem';
import { findItem } from './packages';

/** Makes the objects that packages describe. */
export class GUIObjectFactory {
  /** Own classes by the address of their component, "ui://package/item". Fill it before the first package is loaded. */
  static readonly extensions = extensions;

  /** The registered class by id address, then by name address, else the plain class of the kind. */
  static classOf(item: PackageItem): ObjectClass {
    if (item.kind !== 'component') return classOfKind(item.kind === 'movieclip' ? 'movieclip' : 'image');
    return (
      GUIObjectFactory.extensions.get(item.idUrl) ??
      GUIObjectFactory.extensions.get(item.url) ??
      classOfKind((item.form as ComponentForm).type ?? 'component')
    );
  }

  static newObject(kind: ObjectKind): GObject {
    return new (classOfKind(kind))();
  }

  /** `data` is the text that belongs to this one object; it is there while the object builds itself. */
  static fromItem(item: PackageItem, data?: unknown): GObject {
    const object = new (GUIObjectFactory.classOf(item))();
    object.packageItem = item;
    if (data !== undefined) object.data = data;
    object.constructFromResource();
    return object;
  }

  /** By address; none when there is no such item. `anyPackage`: views of packages that are not loaded come as placeholders. */
  static fromUrl(url: string, anyPackage = false): GObject | undefined {
    const item = findItem(url, anyPackage);
    return item && GUIObjectFactory.fromItem(item);
  }

  static fromPlan({ form, kind, item: skin }: ChildPlan): GObject {
    const item = form.src ? findItem(form.src, true) : skin;
    return item
      ? GUIObjectFactory.fromItem(item, form.data)
      : GUIObjectFactory.newObject(kind ?? 'component');
  }
}
