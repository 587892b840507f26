import { box, line, type Part, part, path, shade, shine, soft } from '../drawing';
import { scarfOf } from './hero';
import { SKIN_PARTS } from './skins';

const blade = (outline: string, steel: string, grip: string, marks?: string) => ({
  weapon: part(
    [-18, -114, 42, 134],
    path(outline, steel) +
      (marks ? line(marks, '#fffbe0', 2) : '') +
      box(-11, -11, 22, 7, 3, '#b9812f') +
      box(-3.5, -4, 7, 21, 3, grip),
  ),
});

/** A scarf of fire, in the pictures that follow one another. */
const flames = (tips: readonly string[]): Record<string, Part> =>
  Object.fromEntries(
    tips.map((tip, i) => [
      `flame0${i + 1}`,
      part(
        [-58, -22, 66, 58],
        path(`M4,-6 C-10,-14 -22,-6 ${tip} C-26,24 -10,14 6,6Z`, '#f2552c') +
          soft(path('M2,-3 C-12,-8 -22,0 -36,8 C-24,12 -10,9 4,3Z', '#ffc23d')),
      ),
    ]),
  );

/** What is worn, by the name of its skeleton. Parts are called after the slots that they cover. */
export const CLOTHES: Readonly<Record<string, Readonly<Record<string, Part>>>> = {
  ...SKIN_PARTS,
  skin_2: {
    ...SKIN_PARTS.skin_2,
    ...flames([
      '-40,-14 L-34,2 L-54,6 L-36,16 L-46,30',
      '-30,-18 L-32,0 L-54,-2 L-38,12 L-52,24',
      '-46,-8 L-32,4 L-48,16 L-32,18 L-38,32',
    ]),
    tail2: scarfOf('#f2552c'),
  },
  /** A blade of dragon bone, cold as ice. */
  weapon_1: {
    weapon: part(
      [-16, -104, 34, 124],
      path(
        'M-5,-8 C-9,-30 -4,-44 -8,-58 C0,-62 2,-84 12,-100 C15,-74 6,-60 12,-50 C8,-34 8,-22 6,-8Z',
        '#dff6ff',
      ) +
        soft(
          path(
            'M-1,-10 C-4,-34 2,-50 0,-60 C5,-66 7,-80 10,-90 C9,-70 4,-58 8,-48 C5,-34 4,-22 3,-10Z',
            '#6fc7ee',
          ),
        ) +
        box(-10, -11, 20, 7, 3, '#8fa6c4') +
        box(-3.5, -4, 7, 21, 3, '#33405e'),
    ),
  },
  /** The fire dragon's tongue. */
  wuhun_1: blade(
    'M-7,-8 C-14,-30 -4,-38 -11,-58 L-4,-54 C-6,-76 2,-92 14,-110 C12,-88 20,-74 12,-58 C16,-40 8,-26 7,-8Z',
    '#f2552c',
    '#5e1620',
    'M0,-16 C-4,-40 8,-56 8,-86',
  ),
  /** The demon blade, with lightning in its edge. */
  wuhun_2: blade(
    'M-6,-8 C-10,-48 -4,-84 16,-112 C14,-76 10,-44 6,-8Z',
    '#7a3fd0',
    '#c2283c',
    'M0,-16 L-3,-38 L4,-46 L1,-66 L9,-90',
  ),
  /** As broad as a door. */
  weapon_2: {
    weapon: part(
      [-20, -108, 44, 128],
      path('M-12,-10 L-14,-86 L10,-104 L18,-88 L14,-10Z', '#9aa3b5') +
        shade('M-12,-10 L-14,-86 L-6,-92 L-4,-10Z', 0.25) +
        shine('M10,-12 L12,-90 L16,-86 L13,-12Z', 0.5) +
        line('M-2,-24 L-2,-74', '#d9543a', 4) +
        box(-15, -12, 31, 8, 2, '#b9812f') +
        box(-4, -4, 8, 22, 3, '#4a2d25'),
    ),
  },
  /** Thin as a needle. */
  weapon_3: blade('M-3,-8 C-5,-50 -2,-84 7,-110 C8,-80 6,-44 4,-8Z', '#f4f6fb', '#d9543a'),
  /** A dark sickle. */
  weapon_4: blade('M-5,-8 C-14,-46 -8,-84 20,-102 C6,-76 4,-44 6,-8Z', '#6d5a8c', '#2c2140'),
  /** Jagged bone. */
  weapon_5: blade(
    'M-6,-8 L-11,-34 L-5,-38 L-11,-60 L-4,-63 L-6,-82 L10,-104 C13,-70 10,-36 7,-8Z',
    '#eadfc8',
    '#5b3a82',
  ),
  /** Straight jade, with runes along it. */
  weapon_6: blade(
    'M-8,-8 V-88 L0,-104 L8,-88 V-8Z',
    '#7fe3d0',
    '#b9812f',
    'M0,-20 V-84 M-4,-36 L4,-44 M4,-58 L-4,-66',
  ),
};
