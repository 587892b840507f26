import { BlockReader } from './BlockReader';
import { blocksOf, componentBlocks } from './blocksOf';
import type { ObjectKind } from './kinds';
import type { ChildForm, ComponentForm } from './PackageForm';
import { PackageItem } from './PackageItem';
import { skinOf } from './skins';

export interface ChildPlan {
  readonly form: ChildForm;
  /** None: the kind of what `src` names. */
  readonly kind: ObjectKind | undefined;
  readonly reader: BlockReader;
  /** The look of a control that names no component. */
  readonly item: PackageItem | undefined;
}

/** A component ready to be built as often as it is needed. */
export interface ComponentLayout {
  readonly form: ComponentForm;
  readonly reader: BlockReader;
  readonly children: readonly ChildPlan[];
  readonly data: string | undefined;
}

const PLAIN = { name: '', id: '', dependencies: [] };

/** Worked out once for each component; none for pictures and sounds. */
export function layoutOf(item: PackageItem): ComponentLayout | undefined {
  if (item.kind !== 'component') return undefined;
  return (item._layout ??= compile(item)) as ComponentLayout;
}

function compile(item: PackageItem): ComponentLayout {
  const form = item.form as ComponentForm;
  return {
    form,
    reader: new BlockReader(componentBlocks(form)),
    data: textOf(form.data),
    children: (form.children ?? []).map(planOf),
  };
}

function planOf(child: ChildForm): ChildPlan {
  const form = { ...child, data: textOf(child.data) };
  const kind = form.kind ?? (form.src ? undefined : form.text === undefined ? 'component' : 'text');
  // What a component of the package becomes is known only once it is built, so its texts serve every kind.
  const blocks = blocksOf(form, kind ?? ((form.value ?? form.max) === undefined ? 'label' : 'progress'));
  const skin = form.src ? undefined : skinOf(kind!, form);
  return { form, kind, reader: new BlockReader(blocks, form), item: skin && new PackageItem(PLAIN, skin) };
}

/** For a list whose row nobody has drawn. */
export function plainRow(width: number): PackageItem {
  return new PackageItem(PLAIN, skinOf('label', { box: [0, 0, width, 48], fill: '#ffffff14' })!);
}

function textOf(data: unknown): string | undefined {
  return data === undefined || typeof data === 'string' ? data : JSON.stringify(data);
}
