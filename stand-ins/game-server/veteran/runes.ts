import { CORES, runeIdOf } from '../../../content/cores';
import { GEM_TYPES, gemIdOf } from '../../../content/gems';
import { asStacks } from '../Call';
import type { Start } from '../Commands';

/** How many he holds of each quality from the first on; the kinds take these in turn. */
const HOARDS = [
  [9, 4, 1, 3, 0, 0, 0, 1],
  [5, 3, 2, 0, 1],
  [2, 1, 0, 1, 0, 3, 0, 1],
  [4, 0, 3],
];

const hoard = (kinds: readonly string[], idOf: (kind: string, quality: number) => string) =>
  asStacks(
    kinds.flatMap((kind, i) =>
      HOARDS[i % HOARDS.length].map((amount, q) => [idOf(kind, q + 1), amount] as const),
    ),
  );

export const gemVeteran: Start = (call) => {
  call.grant(hoard(Object.keys(GEM_TYPES), gemIdOf));
};

/** A swordsman with runes in his core, one resonance, and more of both to choose from. */
export const runeVeteran: Start = (call) => {
  const [first, second, third, fourth, fifth] = CORES.core_1.runes;
  call.grant(hoard([...CORES.core_1.runes.slice(0, 8), ...CORES.core_2.runes.slice(0, 3)], runeIdOf));
  Object.assign(call.record('mgrRole', {}), {
    profession: 'profession_1_1',
    core2runeIds: { core_1: [runeIdOf(first, 5), runeIdOf(second, 3), runeIdOf(third, 2), null] },
  });
  call.record('mgrRuneExtraction', {
    extractionRuneIds: { [first]: 1, [fourth]: 2, [fifth]: 1 },
    usingRuneCategorys: [fourth, null, null],
  });
};
