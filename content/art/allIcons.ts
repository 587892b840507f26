import { exportsNamed, joined } from '../../src/core/helpers/gather';
import type { Icons } from './iconKit';

/** Icons join the content by being there: in a file of `icons/`, exported as `icons`. */
const sets = exportsNamed<Icons>(import.meta.glob('./icons/*.ts', { eager: true }), /^icons$/);

/** Several files may add to one folder. */
export const ICONS: Icons = Object.fromEntries(
  [...new Set(sets.flatMap(Object.keys))].map((folder) => [
    folder,
    joined(
      `icons in ${folder}`,
      sets.map((set) => set[folder] ?? {}),
    ),
  ]),
);
