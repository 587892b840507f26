import type { PackageForm } from '../../src/platform/toolkit/PackageForm';
import type { PackedResource } from '../PackedResource';
import type { Sheet } from './pictures';
import { SKIN } from './skin';

const files = import.meta.glob<{ default: PackageForm; sheet?: Sheet }>('./packages/*.ts', { eager: true });

/** The game loads these before it needs them, so they are there also while nothing is drawn in them. */
const LOADED_AHEAD = ['itemEff2'];

/** Each file in `packages` holds one package, or a part of one that several features share. */
export function packUI(): PackedResource[] {
  const packages = new Map<string, PackageForm>(LOADED_AHEAD.map((name) => [name, { name, items: [] }]));
  for (const { default: form } of Object.values(files)) {
    const known = packages.get(form.name);
    packages.set(
      form.name,
      known
        ? {
            ...known,
            items: [...known.items, ...form.items],
            dependencies: [...(known.dependencies ?? []), ...(form.dependencies ?? [])],
          }
        : form,
    );
  }
  const resources = [...packages.values()].map(
    (form): PackedResource => ({ path: `fgui/${form.name}`, kind: 'json', data: form }),
  );
  const sheets = [SKIN, ...Object.values(files).flatMap(({ sheet }) => sheet ?? [])];
  return [...sheets.map(({ resource }) => resource), ...resources];
}
