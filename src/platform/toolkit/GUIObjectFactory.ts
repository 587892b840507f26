import type { GComponent } from './GComponent';
import type { GObject } from './GObject';
import { classOfKind, extensions, type ObjectClass, type ObjectKind } from './kinds';
import type { ChildPlan } from './layoutOf';
import type { ComponentForm } from './PackageForm';
import type { PackageItem } from './PackageItem';
import { items } from './packages';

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
  static fromItem(item: PackageItem, data?: unknown, writtenIn?: GComponent): GObject {
    const object = new (GUIObjectFactory.classOf(item))();
    object.packageItem = item;
    if (data !== undefined) object.data = data;
    if (writtenIn) (object as GComponent)._writtenIn = writtenIn;
    object.constructFromResource();
    return object;
  }

  /** By address; none when there is no such item. */
  static fromUrl(url: string): GObject | undefined {
    const item = items.get(url);
    return item && GUIObjectFactory.fromItem(item);
  }

  static fromPlan({ form, kind, item: skin }: ChildPlan, owner: GComponent): GObject {
    const item = form.src ? items.get(form.src) : skin;
    return item
      ? GUIObjectFactory.fromItem(item, form.data, form.children && owner)
      : GUIObjectFactory.newObject(kind ?? 'component');
  }
}
